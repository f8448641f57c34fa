// Lava as it is seen from above: plates of crust that drift on the glow.

import { mix, smoothstep } from "../sculptor/maths";
import { Relief } from "./relief";

export function lava() {
  const relief = new Relief({ width: 384, height: 384, across: 3, down: 3 }, 5);
  const ember = relief.painter({ light: "#d0380c", dark: "#6a1008", grain: 3, rough: 0, glow: 0.25 });
  const fire = relief.painter({ light: "#ffc85a", dark: "#e8540c", grain: 5, rough: 0, glow: 0.12 });
  const crust = relief.painter({ light: "#6a4440", dark: "#1c0f14", grain: 6, rough: 0.1, shine: 0.3 });
  relief.each([0, 0, 3, 3], (x, y, at) => {
    const bend = (relief.grain(x, y, 1.4) - 0.5) * 0.7;
    const plate = relief.cells(x + bend, y - bend, 1.34);
    const cracked = relief.cells(x - bend * 0.4, y + bend * 0.4, 3.1, 5);
    // wide rivers between some of the plates, fine cracks within them
    const drift = smoothstep(0.46, 0.64, relief.grain(x + 0.5, y, 1, 2));
    const river = plate.gap - 0.02 - 0.26 * drift - relief.grain(x, y, 5) * 0.1;
    const edge = Math.min(river, cracked.gap * 0.5 - 0.01);
    // the skin that forms on a river is drawn out by its flow
    const flow = relief.grain(x + bend, y - bend, 2, 3) * 5;
    const skin = 0.5 + 0.5 * Math.sin(flow * 6 + relief.grain(x, y, 9) * 3);
    const heat = smoothstep(0.02, -0.3, river) * mix(0.35, 1, skin);
    ember(x, y, at, 0.3 + 0.4 * skin);
    fire(x, y, at, heat, Math.max(smoothstep(0, 0.6, heat), smoothstep(0.03, 0, edge) * 0.35));
    crust(x, y, at, mix(0.2, 0.7, plate.own), smoothstep(0, 0.06, edge));
    relief.high[at] += 0.06 * smoothstep(0, 0.12, edge);
  });
  return relief;
}
