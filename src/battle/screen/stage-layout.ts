/** Fits the fight between the header and the panel, and the fighters onto the painted floor. */
import { round } from "../../basics/numbers";
import { $ } from "../../basics/page-elements";
import { G, provide } from "../../registry";

declare module "../../registry" {
  interface Battle {
    /** Measures the header and the panel, and writes where the arena lies. */
    layoutStage(): void;
    /** Fits the formation onto the floor of the backdrop. */
    layoutGround(screen: HTMLElement, stageTop: number, stageBottom: number): void;
    /** What the action panel shows. */
    _panelMode: string;
  }
}

const USUAL = { panel: 230, header: 70, raidBar: 22 };
const FEED_ROOM = 42;
/** The floor band is at least this high, and keeps this much free under it for names and bars. */
const BAND = { least: 88, below: 22 };

export function install() {
  const panelHeight = panelMeasure();
  const watch = sizeWatcher();
  const layoutStage = () => {
    const screen = $("#battle");
    if (!screen) return;
    arrange(screen, panelHeight());
    watch(screen);
  };
  provide(G.battle, { layoutStage, layoutGround, _panelMode: "main" });
}

/** A list lies over the arena: only the main panel moves it, unless it stands beside. */
function panelMeasure() {
  let last = 0;
  return () => {
    const panel = $("#battle-actions");
    if (!panel) return USUAL.panel;
    if (G.battle._panelMode !== "main" && last) return last;
    last = panel.offsetLeft ? 0 : panel.offsetHeight;
    return last;
  };
}

function sizeWatcher() {
  let watcher: ResizeObserver | undefined;
  G.signal.addEventListener("abort", () => watcher?.disconnect());
  return (screen: HTMLElement) => {
    if (watcher || !globalThis.ResizeObserver) return;
    watcher = new ResizeObserver(() => {
      if (G.battle.active) G.battle.layoutStage();
    });
    // The header grows when its texts are translated, after they were written.
    for (const part of [screen, $("#battle-actions"), $(".battle-top")]) if (part) watcher.observe(part);
  };
}

function arrange(screen: HTMLElement, panelHeight: number) {
  // The header and the panel grow with larger text, the stage does not: all lengths here are the stage's.
  const enlarged = enlargement();
  const height = (screen.clientHeight || innerHeight) * enlarged;
  const panel = panelHeight * enlarged;
  const header = bottomOf(".battle-top") ?? USUAL.header;
  const raidBar = $("#raid-bar.on");

  let top = round(header + 4);
  if (raidBar) {
    write(screen, "--raid-top", top / enlarged);
    top += (raidBar.offsetHeight || USUAL.raidBar) * enlarged + 4;
  }
  const feed = raidBar ? top : Math.max((bottomOf("#turn-order") ?? header) + 4, 52);
  write(screen, "--feed-top", feed / enlarged);
  write(screen, "--turn-top", (raidBar ? top : header + 4) / enlarged);
  top = Math.max(top + FEED_ROOM, (bottomOf("#battle-log") ?? 0) + 4);
  top = Math.max(top + 4, 0.08 * height);
  const least = Math.min(340, Math.max(290, 0.46 * height));
  if (height - top - panel < least) top = Math.max(0.06 * height, height - panel - least);

  write(screen, "--stage-top", top);
  write(screen, "--stage-bottom", panel);
  G.battle.layoutGround(screen, top, height - panel);
  const hand = $("#foe-row .target-hand");
  if (hand) requestAnimationFrame(() => G.battle.placeHand(hand.parentElement, hand));
}

function write(screen: HTMLElement, name: string, pixels: number) {
  screen.style.setProperty(name, `${round(pixels)}px`);
}

/** Of the whole page, by the setting of larger text. */
function enlargement() {
  return Number(getComputedStyle(document.documentElement).zoom) || 1;
}

/** From the top of the screen, for what is on show. */
function bottomOf(selector: string) {
  const { bottom, height } = $(selector)?.getBoundingClientRect() ?? { bottom: 0, height: 0 };
  return height ? bottom - $("#battle")!.getBoundingClientRect().top : undefined;
}

function layoutGround(screen: HTMLElement, stageTop: number, stageBottom: number) {
  const arena = stageBottom - stageTop;
  const floor = G.battleBg.groundPx();
  if (!(arena > 0) || !floor) return;
  const [back, front] = [floor.y0, floor.y1].map((y) => y * enlargement() - stageTop);
  let top = round(Math.max(0, back));
  const bottom = round(Math.min(arena - BAND.below, front));
  const height = Math.max(BAND.least, bottom - top);
  if (top + height > arena - BAND.below) top = Math.max(0, arena - BAND.below - height);
  write(screen, "--grid-top", top);
  write(screen, "--grid-h", height);
}
