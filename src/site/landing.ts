/** The landing page: four languages of its own, the guides for installing, and an emblem that is alive. */
import { texts } from "./landing-texts";
import { all, find, offerLanguages } from "./languages";
import { type Fall, fall, moteCount, type Size } from "./motes";

/** In per cent of the emblem; every third is gold. */
const STARS = [
  [30, 22],
  [70, 21],
  [22, 36],
  [79, 37],
  [26, 66],
  [74, 66],
  [38, 78],
  [62, 79],
  [50, 88],
  [17, 52],
  [84, 53],
  [41, 17],
  [59, 16],
  [33, 30],
  [67, 31],
  [45, 70],
  [57, 69],
];

/**
 * Expects the body to be in place already, since each step looks up its elements at once. The
 * languages come first, so the page is translated before anything starts to move.
 */
export function open() {
  offerLanguages(texts);
  guide();
  for (const link of all<HTMLAnchorElement>(".download")) link.addEventListener("click", download);
  reveal();
  lightStars();
  setTimeout(blink, untilBlink());
  lightMotes(find<HTMLCanvasElement>("#embers"));
}

/** How to install it, for the phone in the hand. */
function guide() {
  // Buttons carry `data-p` and panes `data-pane`; one pass marks the chosen pair and clears the
  // others.
  const choose = (platform: string) => {
    for (const part of all("[data-p], [data-pane]")) {
      part.classList.toggle("on", platform === (part.dataset.p ?? part.dataset.pane));
    }
  };
  for (const button of all("[data-p]")) button.addEventListener("click", () => choose(button.dataset.p!));
  find("#iosln").addEventListener("click", (event) => {
    event.preventDefault();
    find("#install").scrollIntoView({ behavior: "smooth" });
    setTimeout(() => choose("ios"), 50);
  });
  const { userAgent, platform, maxTouchPoints } = navigator;
  // An iPad may call itself "MacIntel"; a real Mac reports no more than one touch point, so the
  // count tells them apart.
  const isApple = /iPhone|iPad|iPod/.test(userAgent) || (platform === "MacIntel" && maxTouchPoints > 1);
  choose(isApple || location.hash === "#ios" ? "ios" : "android");
}

/** Where no package lies beside the page, the game opens in the browser. */
async function download(event: MouseEvent) {
  // Has to happen before the first `await`: afterwards the browser would already have followed the
  // link. `currentTarget` is likewise only set while the event is being handled.
  event.preventDefault();
  const link = event.currentTarget as HTMLAnchorElement;
  // HEAD asks whether the package is there without loading it. A failed request becomes `null` and
  // is treated like a missing file.
  const found = await fetch(link.href, { method: "HEAD" }).catch(() => null);
  if (!found?.ok) return location.assign("./game.html");
  // Without this the click below would come back to this function and ask again without end. With
  // the listener gone the browser handles the link itself, and the listener returns for the next
  // click.
  link.removeEventListener("click", download);
  link.click();
  link.addEventListener("click", download);
}

function reveal() {
  const watcher = new IntersectionObserver(
    (seen) => {
      // An element is shown once 15% of it is in view, and is then no longer watched, so it does
      // not hide again on scrolling back.
      for (const { isIntersecting, target } of seen) {
        if (!isIntersecting) continue;
        target.classList.add("in");
        watcher.unobserve(target);
      }
    },
    { threshold: 0.15 },
  );
  for (const element of all(".reveal")) watcher.observe(element);
}

function lightStars() {
  const between = (from: number, to: number, digits: number) =>
    (from + Math.random() * (to - from)).toFixed(digits);
  const stars = STARS.map(([x, y], i) => {
    const star = document.createElement("i");
    if (i % 3 === 0) star.className = "gold";
    const size = `${between(1.5, 3.5, 1)}px`;
    Object.assign(star.style, { left: `${x}%`, top: `${y}%`, width: size, height: size });
    star.style.animationDuration = `${between(4.5, 9.5, 2)}s`;
    // A negative delay starts the animation somewhere in its course, so the stars do not all begin
    // in step.
    star.style.animationDelay = `-${between(0, 9, 2)}s`;
    return star;
  });
  find(".twinkles").append(...stars);
}

/**
 * Between 2.6 and 6.8 seconds.
 */
const untilBlink = () => 2600 + Math.random() * 4200;

function blink() {
  closeEyes();
  // One time in four a second blink follows. It starts at 1300 ms, after the first has ended at
  // 560, and is over by 1860, before the next round can begin at 2600.
  if (Math.random() < 0.25) setTimeout(closeEyes, 1300);
  setTimeout(blink, untilBlink());
}

function closeEyes() {
  const { classList } = find("#sigil");
  classList.add("blink");
  // The class has to go again, or adding it for the next blink would change nothing.
  setTimeout(() => classList.remove("blink"), 560);
}

function lightMotes(canvas: HTMLCanvasElement) {
  // Capped at 2: a screen with ratio 3 is drawn at 2, which saves more than half of the pixels.
  const ratio = Math.min(2, window.devicePixelRatio || 1);
  const size = (): Size => [canvas.clientWidth * ratio, canvas.clientHeight * ratio];
  // The count is fixed by the width at opening; a later resize changes the canvas but not the
  // number of motes.
  const order = { count: moteCount(window.innerWidth), ratio, size: size() };
  const fit = fallBeside(canvas, order) ?? fall(canvas, order);
  window.addEventListener("resize", () => fit(size()));
}

/** Nothing where a browser or a page from a file allows no such thread. */
function fallBeside(canvas: HTMLCanvasElement, order: Fall) {
  try {
    // Created before the canvas is handed over: if this throws, the canvas still belongs to the
    // page and `fall` can draw on it there.
    const painter = new Worker(new URL("./motes-beside-page.ts", import.meta.url), { type: "module" });
    const surface = canvas.transferControlToOffscreen();
    painter.postMessage({ ...order, canvas: surface }, [surface]);
    // A bare size has no `canvas` key, which is how the other side tells it from the first order.
    return (size: Size) => painter.postMessage(size);
  } catch {
    return undefined;
  }
}
