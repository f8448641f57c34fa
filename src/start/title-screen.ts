/** The title screen around its menu: splash, row of languages, and a size that fits the window. */

import { fixed } from "../basics/numbers";
import { $, h, onTap } from "../basics/page-elements";
import { G } from "../registry";

declare module "../registry" {
  interface Main {
    /** Shows the splash and takes it away. */
    initSplash(): void;
  }
}

/** The clip lasts about 8 s; a splash without one is short. */
const LONGEST_SPLASH_MS = 9000;
const SHORT_SPLASH_MS = 1200;
const FADE_MS = 300;
const MARGIN_PX = 20;

export function install() {
  G.main.initSplash = initSplash;
}

/** When the page is ready, before the boot. */
export function prepare() {
  drawLanguages();
  keepFitting();
}

function initSplash() {
  const splash = $("#splash-screen");
  if (!splash) return;
  let gone = false;
  const dismiss = () => {
    if (gone) return;
    gone = true;
    splash.classList.add("fade-out");
    setTimeout(() => splash.remove(), FADE_MS);
  };
  onTap(splash, dismiss); // and the tap does not reach the languages beneath
  const clip = $<HTMLVideoElement>("#splash-video");
  if (clip) playClip(clip, dismiss);
  setTimeout(dismiss, clip ? LONGEST_SPLASH_MS : SHORT_SPLASH_MS);
}

async function playClip(clip: HTMLVideoElement, dismiss: () => void) {
  clip.addEventListener("ended", dismiss);
  clip.addEventListener("error", dismiss);
  const tooSlow = setTimeout(dismiss, SHORT_SPLASH_MS); // on a bad line the game comes first
  clip.addEventListener("playing", () => clearTimeout(tooSlow));
  clip.addEventListener("play", () => {
    clip.muted ||= !!G.state?.musicOff; // by now the record is read
  });
  clip.volume = 1;
  try {
    await clip.play();
  } catch {
    clip.muted = true; // browsers refuse sound before the first tap
    clip.play().catch(() => setTimeout(dismiss, 800));
  }
}

/** The current language shines. */
export function drawLanguages() {
  const row = $("#title-lang");
  if (!row || !G.LANGS) return;
  if (!row.firstChild) row.append(...G.LANGS.map(languageButton));
  for (const [i, [code]] of G.LANGS.entries()) row.children[i].classList.toggle("on", code === G.curLang());
}

function languageButton([code]: (typeof G.LANGS)[number]) {
  const button = h("button", {}, G.langLabel(code));
  onTap(button, () => {
    G.setLanguage(code);
    drawLanguages();
  });
  return button;
}

/** A small window shows the whole title, scaled down. */
function keepFitting() {
  let scale = 0;
  const fit = () => {
    const inner = $("#title.active .title-inner");
    if (!inner || document.activeElement?.matches("input, textarea")) return; // the keyboard shrinks the window
    Object.assign(inner.style, { position: "relative", marginInline: "auto", transformOrigin: "center" });
    if (!inner.offsetHeight || !inner.offsetWidth) return;
    const fitting = Math.min(1, (innerHeight - MARGIN_PX) / inner.offsetHeight);
    if (Math.abs(fitting - scale) < 0.01) return;
    scale = fixed(fitting, 3);
    inner.style.transform = scale < 1 ? `scale(${scale})` : "";
  };
  const timer = setInterval(() => ($("#game.active") ? clearInterval(timer) : fit()), 1000);
  addEventListener("resize", fit, { signal: G.signal });
  const inner = $(".title-inner");
  if (inner && globalThis.ResizeObserver) new ResizeObserver(fit).observe(inner);
  fit();
}
