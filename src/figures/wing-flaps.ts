/** Winged monsters flap wherever they are on show: their two frames take turns. */
import { $$ } from "../basics/page-elements";
import { G } from "../registry";

declare module "../registry" {
  interface Registry {
    /** Milliseconds of a whole beat. */
    FLAP: Record<string, number>;
  }
}

const FRAME_MS = 220;
const FLAPPING = ["bat", "harpy", "dragon"].map((name) => `img[src*="monsters/${name}"]`).join();
const FRAME = /^(.*monsters\/)(bat|harpy|dragon)(_f2)?\.png$/;
const UNSEEN = "#battle:not(.active), #modal:not(.open), #game:is(.dim, .covered)";

export function install() {
  G.FLAP = { bat: 300, harpy: 440, dragon: 620 };
}

/** On the page, for as long as the game lives. */
export function begin() {
  const phases = new WeakMap<HTMLImageElement, number>();
  let isFlapping = false;
  G.bus.on("beat", () => {
    if (!isFlapping) next();
  });

  function next() {
    isFlapping = !G.signal.aborted && flap();
    if (isFlapping) setTimeout(next, FRAME_MS);
  }

  /** Tells whether anybody flaps. */
  function flap() {
    let flapping = false;
    if (document.hidden || G.map._isDragging || G.map._isZooming) return flapping;
    for (const img of $$<HTMLImageElement>(FLAPPING)) {
      const [, folder, name] = FRAME.exec(img.getAttribute("src")!) ?? [];
      if (!name || img.closest(UNSEEN)) continue;
      flapping = true;
      const period = G.FLAP[name];
      if (!phases.has(img)) {
        phases.set(img, Math.random() * period);
        new Image().src = `assets/monsters/${name}_f2.png`; // it is here when the wings first go down
      }
      const wingsUp = (performance.now() + phases.get(img)!) % period < period / 2;
      const frame = `${folder}${name}${wingsUp ? "" : "_f2"}.png`;
      if (img.getAttribute("src") !== frame) img.setAttribute("src", frame);
    }
    return flapping;
  }
}
