// A way through, or a memory that has come up from the ground: light that whirls in a broken ring of stone.

import type { Vector } from "../../sculptor/maths";
import { material } from "../engine/materials";
import * as patterns from "../engine/patterns";
import { stuff as s } from "../kit/stuff";
import type { Places } from "../places/place";

/** The game turns its colour: all of it is blue, the stone a little. */
const stone = material({ light: "#a4b4cc", dark: "#44506c", shine: 0.15, varied: 0.5 });
const depth = material({
  light: "#2c78dc",
  dark: "#0a1c64",
  pattern: patterns.flesh,
  size: 0.9,
  glow: 0.3,
  noShadow: true,
});
/**
 * Glow climbs from 0.3 in the disc to 0.9 here and 1.2 in the heart, so brightness gathers towards
 * the middle.
 */
const stream = material({ light: "#7cd4ff", glow: 0.9, noShadow: true });
const heart = material({ light: "#e4f8ff", glow: 1.2, noShadow: true });

export const portals: Places = {
  portal: {
    view: { width: 224, height: 256, turn: 0, pitch: 0.12 },
    build(mesh) {
      // u runs round the disc and v from the centre outwards. Both ripples use whole multiples of
      // the angle, 5 and 11, so the rim meets itself where u passes from 1 to 0.
      mesh.paint(depth).sheet(60, 12, (u, v) => {
        const angle = u * Math.PI * 2;
        const far = v * (1 + 0.05 * Math.sin(angle * 5) + 0.04 * Math.sin(angle * 11 + 1));
        return [Math.cos(angle) * far * 1.36, 2.1 + Math.sin(angle) * far * 1.75, 0];
      });
      for (let arm = 0; arm < 5; arm++) {
        const path = Array.from({ length: 10 }, (_, i): Vector => {
          // 1.2566 is a fifth of a full turn, which spaces the five arms evenly. Over its ten
          // points an arm winds 3.24 radians, a little more than half a turn.
          const angle = arm * 1.2566 + i * 0.36;
          const far = 0.1 + (i / 9) ** 1.2 * 1.15;
          return [Math.cos(angle) * far, 2.1 + Math.sin(angle) * far * 1.3, -0.02];
        });
        mesh.paint(stream).tube(path, [0.05, 0.16, 0.13, 0.02], 7, 30);
      }
      mesh.paint(heart).rock([0, 2.1, -0.1], [0.26, 0.34, 0.1], { rough: 0, cuts: 0, detail: 12 });
      const stones = 13;
      for (let i = 0; i < stones; i++) {
        // The half step puts a joint, not a stone, at the lowest point, while stone 6 lands
        // exactly on top: 6.5 / 13 of a turn less a quarter is a quarter turn.
        const angle = ((i + 0.5) / stones) * Math.PI * 2 - Math.PI / 2;
        // what broke out drifts away from the ring
        const loose = i % 4 === 1 ? 1.17 : 1.02;
        const at: Vector = [Math.cos(angle) * 1.62 * loose, 2.1 + Math.sin(angle) * 2.02 * loose, -0.05];
        // Leaning by the ring angle keeps the long side along the ring; stones 1, 5 and 9 twist
        // 0.35 further.
        mesh.at({ at, lean: angle + (loose > 1.1 ? 0.35 : 0) }, () => {
          mesh
            .paint(stone, (i * 0.37) % 1)
            .rock([0, 0, 0], [0.4, 0.56, 0.4], { seed: i, cuts: 9, rough: 0.2 });
          if (i % 2) mesh.paint(s.cyan).box([-0.02, 0, -0.36], [0.035, 0.12, 0.03], 0);
        });
      }
      for (const [x, y, size] of [
        [-1.9, 3.9, 0.16],
        [2.1, 3.3, 0.13],
        [1.85, 0.35, 0.15],
        [-2.15, 1.1, 0.12],
      ])
        mesh.paint(stone, 0.6).rock([x, y, 0], [size, size, size], { seed: x, detail: 7 });
    },
  },
};
