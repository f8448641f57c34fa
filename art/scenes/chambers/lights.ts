// Lights of the stairs: fires that burn in their bowls, and the whirl of stars behind the gateway.

import sharp from "sharp";
import type { Picture } from "../../picture";
import { between, chance, clamp, light, smoothstep, type Vector } from "../../sculptor/maths";
import { Mesh } from "../engine/mesh";
import { fbm, noise } from "../engine/noise";
import { renderPlace } from "../engine/portrait";
import { brazier } from "../kit/fire";
import { stuff } from "../kit/stuff";

const code = ["scenes/engine", "scenes/kit", "sculptor/maths.ts", "scenes/chambers/lights.ts"];
const sheet = "chambers";

const FRAMES = 12;
const FIRE = { width: 96, height: 120, turn: 0, pitch: 0.3, span: 1.75 };

/**
 * fire() runs while this list is being built and reads `code` and `sheet`, so both must be
 * declared above it. The constants further down are needed only once a picture is painted.
 */
export const lights: Picture[] = [
  fire("left", 3),
  fire("right", 8),
  { file: "tower/stair_galaxy_vortex.png", sheet, code, recipe: () => null, paint: paintGalaxy },
];

/** Twelve moments of a fire; the last leads to the first. */
function fire(side: string, seed: number): Picture {
  return {
    file: `tower/brazier_${side}_anim.webp`,
    sheet,
    code,
    recipe: () => seed,
    paint() {
      const { width, height } = FIRE;
      // The beat runs from 0 to 11/12. A frame for 1 is left out, since it would repeat the first
      // and make the loop stutter. The seed stays the same, so only the beat changes the fire.
      const moments = Array.from({ length: FRAMES }, (_, i) => {
        const mesh = new Mesh();
        brazier(mesh, stuff.iron, { at: [0, 0, 0], size: 0.62, seed, beat: i / FRAMES });
        return renderPlace(mesh, FIRE).data;
      });
      // The frames lie one below the other in a single raw image of 96 by 1440; pageHeight tells
      // sharp to cut it into twelve pages. Each frame must therefore hold exactly 96 × 120 × 4
      // bytes.
      const raw = { width, height: height * FRAMES, channels: 4 as const, pageHeight: height };
      // Twelve frames of 90 ms make a round of 1.08 seconds, and loop 0 repeats it without end.
      return sharp(Buffer.concat(moments), { raw })
        .webp({ quality: 80, effort: 6, loop: 0, delay: moments.map(() => 90) })
        .toBuffer();
    },
  };
}

const SIZE = 224;
const [NIGHT, ARM, CORE]: Vector[] = ["#120a38", "#5c8cff", "#fff0d8"].map(light);
const DUST = light("#c45cff");

/** Two arms of stars wind around a bright heart. */
function paintGalaxy() {
  const random = chance(12);
  const stars = Array.from({ length: 90 }, () => {
    // The square root spreads the stars evenly over the disc; without it they would crowd in the
    // middle.
    const [angle, far] = [random() * Math.PI * 2, Math.sqrt(random()) * 0.85];
    return { at: [Math.cos(angle) * far, Math.sin(angle) * far], size: 0.007 + 0.012 * random() ** 3 };
  });
  const data = Buffer.alloc(SIZE * SIZE * 4);
  for (let row = 0; row < SIZE; row++) {
    for (let column = 0; column < SIZE; column++) {
      // Pixel centres are mapped to -1 to 1, which keeps the picture symmetrical.
      const x = ((column + 0.5) / SIZE) * 2 - 1;
      const y = ((row + 0.5) / SIZE) * 2 - 1;
      const far = Math.hypot(x, y);
      const angle = Math.atan2(y, x);
      // Twice the angle gives two arms and also hides the jump of atan2 at ±π, as the cosine sees
      // a shift of 4π. The logarithm winds the arms, and 0.04 keeps it finite near the centre.
      const wind = angle * 2 + Math.log(far + 0.04) * 5.2;
      const cloud = fbm(x * 5 + 9, y * 5, 3, 5);
      const arm = (0.5 + 0.5 * Math.cos(wind + (cloud - 0.5) * 3)) ** 2.2 * (0.35 + 1.1 * cloud);
      const heart = Math.exp(-((far / 0.17) ** 2)) + 0.35 * Math.exp(-((far / 0.4) ** 2));
      let star = 0;
      for (const { at, size } of stars)
        star += Math.exp(-(((x - at[0]) ** 2 + (y - at[1]) ** 2) / size ** 2));
      const tint = between(ARM, DUST, smoothstep(0.4, 0.62, noise(x * 2.4, y * 2.4, 2)));
      const at = (row * SIZE + column) * 4;
      for (let c = 0; c < 3; c++) {
        const value = NIGHT[c] + tint[c] * arm * 1.3 * (1.1 - far) + CORE[c] * (heart + star * (0.5 + arm));
        // clamp has to come before the power, since a negative value would give NaN, and (1.1 -
        // far) does turn negative in the corners. The exponent brightens for display: 0.5 becomes
        // 186.
        data[at + c] = Math.round(255 * clamp(value) ** (1 / 2.2));
      }
      // The bounds are reversed on purpose: full cover up to 0.72, about half at 0.85 and nothing
      // from 0.98 on, so the square corners disappear.
      data[at + 3] = Math.round(255 * smoothstep(0.98, 0.72, far));
    }
  }
  return sharp(data, { raw: { width: SIZE, height: SIZE, channels: 4 } })
    .png({ palette: true, quality: 80, effort: 10 })
    .toBuffer();
}
