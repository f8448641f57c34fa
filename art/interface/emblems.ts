// Emblems of the screens: things that say at a glance where a door leads. They stand around the origin, about 1 high,
// and look to the player (+z).
import sharp from "sharp";
import { LOOK } from "../kit/look";
import { shield } from "../kit/props";
import { sword } from "../kit/weapons";
import type { Picture } from "../picture";
import { BOTH, type Vector } from "../sculptor/maths";
import { Model } from "../sculptor/model";
import { render } from "../sculptor/render";

const CAMERA = { yaw: 0.35, ground: null, margin: 0.05 };

/**
 * Each key becomes the file name, as items becomes ui/items.png, so renaming a key moves the
 * picture. The builders may be named here before they are written because function declarations
 * are hoisted; as const arrows they would fail on load.
 */
const EMBLEMS = { items: satchel, arena: duel, party: standard, codex: tome, kingdom: regalia };

export const emblems: Picture[] = Object.entries(EMBLEMS).map(([screen, build]) => {
  // The same function serves as recipe and as the start of paint. The fingerprint hashes its
  // result as JSON, and `code` names the sculptor alone, so a change to a builder below or to the
  // kit counts just as far as it shows in the model. Every call builds a new Model, so hashing and
  // painting share no state.
  const model = () => {
    const m = new Model();
    build(m);
    return m;
  };
  return {
    file: `ui/${screen}.png`,
    sheet: "emblems",
    code: ["sculptor"],
    recipe: model,
    paint() {
      const { data, size } = render(model(), CAMERA);
      return sharp(data, { raw: { width: size, height: size, channels: 4 } })
        .png({ palette: true, quality: 92, effort: 7 })
        .toBuffer();
    },
  };
});

function satchel(m: Model) {
  m.part("leather #7a4a28", 0.06).box([0, -0.16, 0], [0.36, 0.24, 0.14], { round: 0.1 });
  m.blob([0, -0.26, 0.04], [0.38, 0.18, 0.18]);
  m.part("leather #5c3418", 0.01).tube(
    [
      [-0.36, 0, -0.02],
      [-0.34, 0.36, -0.02],
      [0, 0.56, -0.02],
      [0.34, 0.36, -0.02],
      [0.36, 0, -0.02],
    ],
    0.035,
    18,
  );
  const flap: [number, number][] = [
    [-0.38, 0.1],
    [0.38, 0.1],
    [0.37, -0.1],
    [0.2, -0.24],
    [0, -0.3],
    [-0.2, -0.24],
    [-0.37, -0.1],
  ];
  m.part("leather #8f5a30", 0.05).plate([0, 0, 0.19], flap, { thick: 0.04, bevel: 0.03 });
  m.limb([-0.33, 0.07, 0.13], [0.33, 0.07, 0.13], 0.085).limb([-0.33, 0.1, -0.04], [0.33, 0.1, -0.04], 0.075);
  m.part("gold", 0.01);
  // The first two points are the upper corners, so slicing them off leaves the five of the curved
  // lower edge. Each is drawn inwards: [0, -0.3] becomes [0, -0.265]. A depth of 0.235 puts the
  // seam in front of the flap, which is set at 0.19.
  const seam = flap.slice(2).map(([x, y]): Vector => [x * 0.95, y * 0.95 + 0.02, 0.235]);
  m.tube(seam, 0.014, 16);
  m.box([0, -0.25, 0.26], [0.06, 0.075, 0.03], { round: 0.02 });
  for (const side of BOTH) m.ring([side * 0.36, 0.02, 0], 0.05, 0.016, { turn: [Math.PI / 2, 0, 0] });
  m.part({ is: "gem", colour: "#ffcf6a", glow: 0.8 }).ball([0, -0.25, 0.295], 0.028);
}

function duel(m: Model) {
  // A copy, so the red of this shield does not leak into LOOK, which others share.
  const look = { ...LOOK, shield: "cloth #9c2430" };
  for (const side of BOTH) {
    // The two swords are mirrored, each tilted by 0.76 radians, about 44 degrees. They stand at
    // depth -0.05 and the shield at 0.06, nearer to the player, so it covers the place where they
    // meet.
    m.place([side * 0.36, -0.42, -0.05], [0, 0, side * 0.76], 1.08, () =>
      sword(m, look, { length: 0.98, width: 0.07 }),
    );
  }
  m.place([0, 0.04, 0.06], [], 1, () => shield(m, look, { size: 0.3, form: "round", emblem: "cross" }));
}

function standard(m: Model) {
  m.part("wood", 0.01).limb([0, -0.62, -0.03], [0, 0.6, -0.03], 0.026);
  m.part("gold", 0.01).limb([-0.36, 0.46, 0], [0.36, 0.46, 0], 0.026);
  for (const side of BOTH) m.ball([side * 0.38, 0.46, 0], 0.045);
  m.cone([0, 0.68, -0.03], 0.09, 0.05, 0.004);
  // The outline of the banner, wider by `grow` at the sides and longer below. The upper edge stays
  // at 0.44 whatever `grow` is, so that both layers hang from the crossbar at 0.46.
  const cloth = (grow: number): [number, number][] => [
    [-0.3 - grow, 0.44],
    [0.3 + grow, 0.44],
    [0.3 + grow, -0.3 - grow],
    [0.15, -0.24 - grow],
    [0, -0.46 - grow],
    [-0.15, -0.24 - grow],
    [-0.3 - grow, -0.3 - grow],
  ];
  // Still gold, since no other part has been named. This layer reaches 0.325 to each side and the
  // blue one in front of it 0.288, which leaves a golden hem 0.037 wide.
  m.plate([0, 0, 0.01], cloth(0.025), { thick: 0.016, bevel: 0.02 });
  m.part("cloth #2c4aa8", 0.004).plate([0, 0, 0.025], cloth(-0.012), { thick: 0.02, bevel: 0.03 });
  sun(m, [0, 0.1, 0.06], 0.13);
}

function tome(m: Model) {
  m.part("cloth #2a46a0", 0.004);
  for (const side of BOTH) m.box([0, 0, side * 0.11], [0.36, 0.48, 0.022], { round: 0.02 });
  m.box([-0.35, 0, 0], [0.04, 0.48, 0.12], { round: 0.04 });
  m.part("bone", 0.004).box([0.01, 0, 0], [0.33, 0.45, 0.095], { round: 0.01 });
  m.part("gold", 0.008);
  for (const x of BOTH) {
    for (const y of BOTH) {
      const corner: [number, number][] = [
        [0, 0],
        [-x * 0.15, 0],
        [0, -y * 0.15],
      ];
      // The three points run counterclockwise when x and y have the same sign and clockwise
      // otherwise, so two of the four corners are reversed to give all of them the same direction.
      // Reversing in place is harmless, as the array is made anew for each corner.
      m.plate([x * 0.365, y * 0.485, 0.135], x * y > 0 ? corner : corner.reverse(), {
        thick: 0.02,
        bevel: 0.02,
      });
    }
  }
  for (const y of [-0.22, 0.22]) m.box([0.34, y, 0.02], [0.05, 0.045, 0.13], { round: 0.015 });
  sun(m, [0, 0, 0.14], 0.17);
  m.part("cloth #b0263a", 0.004).box([0.06, -0.54, 0.02], [0.035, 0.09, 0.006], { round: 0.004 });
}

function regalia(m: Model) {
  m.part("cloth #5a2c8c", 0.05).blob([0, -0.36, 0], [0.46, 0.15, 0.36]);
  for (const side of BOTH) {
    for (const depth of BOTH) m.blob([side * 0.34, -0.38, depth * 0.22], [0.15, 0.1, 0.14]);
  }
  m.part("gold", 0.02);
  for (const side of BOTH) {
    for (const depth of BOTH) m.ball([side * 0.47, -0.4, depth * 0.33], 0.05);
  }
  m.ring([0, -0.18, 0], 0.31, 0.045).ring([0, -0.08, 0], 0.315, 0.02);
  const points = 8;
  for (let i = 0; i < points; i++) {
    // The quarter turn added at the end puts point 0 at the front, towards +z. Even points are
    // high and odd ones low, so the number of points must stay even or two high ones would stand
    // side by side.
    const angle = (i / points) * 2 * Math.PI + Math.PI / 2;
    const at = (far: number, y: number): Vector => [Math.cos(angle) * far, y, Math.sin(angle) * far];
    const high = i % 2 ? 0.14 : 0.3;
    m.part("gold", 0.03)
      .limb(at(0.31, -0.16), at(0.36, high), 0.105, 0.014)
      .ball(at(0.375, high + 0.03), 0.04);
    // The foot of a point reaches out to 0.31 + 0.105 = 0.415, so a gem centred at 0.41 sits half
    // sunk in the gold. It begins a new part, which is why gold is named again in each round.
    m.part({ is: "gem", colour: i % 2 ? "#5ad0ff" : "#ff5a6a", glow: 0.5 }).ball(at(0.41, -0.13), 0.045);
  }
  m.part("cloth #8b1f2a", 0.03).blob([0, -0.02, 0], [0.27, 0.2, 0.27]);
}

/** The light behind the page: a small sun with an eye of gold. */
function sun(m: Model, [x, y, z]: Vector, size: number) {
  // A ring lies flat unless turned, like the bands of the crown; the quarter turn about x makes it
  // face the player. All measures follow `size`: at 0.13 a long ray ends 0.2 from the centre. The
  // material is left at the glow, so whoever draws on after a sun must name a part first.
  m.part("gold", 0.004).ring([x, y, z], size, size * 0.1, { turn: [Math.PI / 2, 0, 0] });
  for (let ray = 0; ray < 12; ray++) {
    const angle = (ray / 12) * 2 * Math.PI;
    const at = (far: number): Vector => [
      x + Math.sin(angle) * size * far,
      y + Math.cos(angle) * size * far,
      z,
    ];
    m.limb(at(1), at(ray % 2 ? 1.3 : 1.55), size * 0.08, size * 0.03);
  }
  m.part({ is: "glow", colour: "#ffe9a8", glow: 1 }).blob([x, y, z], [size * 0.5, size * 0.34, size * 0.16]);
}
