/**
 * The signs of Halvenir: one small drawing for every symbol that the game's texts use, so that no phone puts
 * its own coloured picture there. `npm run signs` makes the font.
 *
 * Every sign is drawn on a square of 24 units (y grows downwards, keep 2 units of air around it).
 */
export interface Sign {
  /** Lines of a broad nib, and of a thin one. */
  pen?: string;
  /**
   * Path data like that of `pen`, so a closed shape given here becomes an outline and not a solid
   * one: "☆" puts `fiveStar` here and shows a hollow star, while "★" gives the same kind of path
   * to `fill`. Every field is optional, and a sign may consist of this one alone, as "○" does.
   */
  fine?: string;
  /** Solid shapes. */
  fill?: string;
  /** Lines scratched out of everything drawn before them. */
  cut?: string;
  /** So many units are taken off both sides, for signs that stand in rows. */
  slim?: number;
}

/**
 * A full circle as two arcs of half a turn, because SVG leaves out an arc that ends where it
 * starts. `ring(12, 12, 9)` starts at 3 12, goes over the top to 21 12 and returns below. Both
 * arcs need the same sweep flag, or the second would run back along the first. Each ring opens
 * with its own M and closes with Z, so rings can be strung together or put before other path data.
 * They all turn the same way, so a hole is made with `cut` and not with a smaller ring in the same
 * field.
 */
const ring = (x: number, y: number, r: number) =>
  `M${x - r} ${y}A${r} ${r} 0 1 1 ${x + r} ${y}A${r} ${r} 0 1 1 ${x - r} ${y}Z`;

/** A four-pointed star with hollow sides. */
const spark = (x: number, y: number, r: number) => {
  // How far the control points of the four sides lie from the middle, across and down. At half of
  // `r` they would lie on the straight line between two tips and give a plain diamond; the smaller
  // the share, the deeper the sides bend in and the thinner the arms. With r = 10 this is 1.6, and
  // the middle of a side comes to 3.3 across and 3.3 down from the centre, where a straight side
  // would have 5 and 5.
  const n = r * 0.16;
  // The outline goes from the top tip to the right, the bottom, the left and back to the top. Only
  // the first piece has an M; the second carries on from the right tip, so the two must be joined
  // in this order and with nothing between them. `spark(12, 9.8, 4)` starts at 12 5.8 and bends by
  // 12.64 9.16 to the right tip at 16 9.8.
  return [
    `M${x} ${y - r}Q${x + n} ${y - n} ${x + r} ${y}`,
    `Q${x + n} ${y + n} ${x} ${y + r}Q${x - n} ${y + n} ${x - r} ${y}Q${x - n} ${y - n} ${x} ${y - r}Z`,
  ].join("");
};

/** A point at an angle and a distance from the middle. */
const point = (angle: number, reach: number) =>
  `${(12 + Math.cos(angle) * reach).toFixed(2)} ${(12 + Math.sin(angle) * reach).toFixed(2)}`;

/** The angles of n equal parts of a turn. */
const around = (n: number, start = 0) => Array.from({ length: n }, (_, i) => start + (i / n) * Math.PI * 2);

/** A star with five points. */
const fiveStar = (outer: number, inner: number) => {
  // Ten corners, 36 degrees apart, take turns between the tips (even `i`) and the notches (odd
  // `i`); the number has to stay even, or two tips would meet where the outline closes. The start
  // at minus a quarter turn puts the first tip on top, since y grows downwards. For
  // `fiveStar(10.6, 4.6)` the first corners are 12.00 1.40 and 14.70 8.28. `point` measures from
  // 12 12, so unlike `spark` this star cannot be placed elsewhere.
  const corners = around(10, -Math.PI / 2).map((angle, i) => point(angle, i % 2 ? inner : outer));
  return `M${corners.join("L")}Z`;
};

/** Lines from the middle outwards. */
const rays = (n: number, from: number, to: number, start = 0) =>
  around(n, start)
    .map((angle) => `M${point(angle, from)}L${point(angle, to)}`)
    .join("");

/** Two short barbs at the end of each ray. */
const barbs = (n: number, from: number, to: number, start = 0) =>
  around(n, start)
    .map((angle) => `M${point(angle - 0.36, to)}L${point(angle, from)}L${point(angle + 0.36, to)}`)
    .join("");

/**
 * Only the outline, mirrored about x = 12; "☠" and "💀" both draw it with the pen and add their own
 * eyes and lines. The jaw ends at y = 18.8, just where the two short lines below "💀" begin, so
 * these have to move along with it.
 */
const skull =
  "M5 11.5C5 6.3 8 3.5 12 3.5S19 6.3 19 11.5C19 13.6 18 15 16.6 15.8V18.8H7.4V15.8C6 15 5 13.6 5 11.5Z";
/**
 * Two arcs between the same two ends: the outer one takes the long way round on the left with
 * radius 9.2, the inner one comes back with radius 8 and bulges the same way, which hollows the
 * shape towards the right. The little cross of "🌙" stands in that hollow. "☽" is this path
 * mirrored (each x taken from 24, the sweep flags swapped) but written out by itself, so a change
 * here does not reach it.
 */
const crescent = "M15.6 3.2A9.2 9.2 0 1 0 20.8 16.4A8 8 0 0 1 15.6 3.2Z";
/**
 * Mirrored about x = 12: every x on the right has its partner at 24 minus x on the left, as 17.6
 * and 6.4, and an edit to one side needs the same on the other. The cross in "🛡" is fitted to this
 * outline, its upright from 3.6 to 20.6 between the tips at 2.8 and 21.4.
 */
const shield =
  "M12 2.8C14.6 4.4 17.4 5 20 5C20.2 12.4 17.6 18 12 21.4C6.4 18 3.8 12.4 4 5C6.6 5 9.4 4.4 12 2.8Z";
/**
 * The belly is an exact half circle: its ends, 18.4 and 5.6, lie 12.8 apart, twice the radius of
 * 6.4, and its lowest point is at 21.2. The sides arrive there upright, so no corner shows; a new
 * width needs a new radius too. "💧" draws this as an outline, "🩸" as a solid shape with a gleam
 * cut out.
 */
const drop = "M12 2.6C15.4 7.4 18.4 10.8 18.4 14.8A6.4 6.4 0 0 1 5.6 14.8C5.6 10.8 8.6 7.4 12 2.6Z";
/**
 * Both "✉" and "📧" hold this very object, so a change to it alters both signs. The flap's lines
 * meet at 12 13, and the seal, centred a little lower with radius 2.7, covers that tip.
 */
const letter = {
  pen: "M3 6H21V18.5H3Z",
  fine: "M3.4 6.6L12 13L20.6 6.6M3.4 18L9.4 11.4M20.6 18L14.6 11.4",
  fill: ring(12, 13.6, 2.7),
};

/**
 * The keys are the characters as they stand in the texts; two that should look alike still need an
 * entry each, as "✕" and "✖" do. The paths are put together once, when the module loads, so the
 * helpers and shared shapes must stand above. Drawings hold no colour: "🟢" and "🔴" are the same
 * disc. `slim` has to leave room for the drawing: "↑" spans 5.8 to 18.2 and keeps 4 to 20. In "💥"
 * every second of sixteen corners is a notch at 4.6, and the others reach 11 and 8.4 in turn.
 */
export const signs: Record<string, Sign> = {
  // money, worth and rank
  "●": { fill: ring(12, 12, 9), cut: ring(12, 12, 6.2) },
  "◆": { fill: "M12 1.8L20.4 12L12 22.2L3.6 12Z", cut: "M12 6.6L16.4 12L12 17.4L7.6 12Z" },
  "✦": { fill: spark(12, 12, 10.4) },
  "✧": { pen: spark(12, 12, 9.4) },
  "✨": { fill: spark(10, 13.4, 8.2) + spark(18.6, 5.6, 4) + spark(19.4, 18.4, 2.6) },
  "★": { fill: fiveStar(10.6, 4.6), slim: 2 },
  "☆": { fine: fiveStar(9.6, 4.2), slim: 2 },
  "👑": { pen: "M4 18.6H20L21.4 7.6L16.2 11.8L12 4.6L7.8 11.8L2.6 7.6Z", fine: "M5 21.6H19" },
  "💎": { pen: "M7 4.4H17L21.6 10L12 20.8L2.4 10Z", fine: "M2.8 10H21.2M9 10L12 19.6L15 10L12 4.8L9 10" },

  // the deeds of a fight
  "⚔": {
    pen: "M3.4 3.2L16.4 16.2M20.6 3.2L7.6 16.2",
    fine: "M18.9 12.7L12.9 18.7M5.1 12.7L11.1 18.7M17 16.8L20.8 20.6M7 16.8L3.2 20.6",
  },
  "🗡": { pen: "M19.8 4.2L9.4 14.6M19.8 4.2L11.8 10.2L8 14", fine: "M5.8 11.8L12.2 18.2M8.2 15.8L3.8 20.2" },
  "🛡": { pen: shield, fine: "M12 3.6V20.6M4.6 10.8H19.4" },
  "🪄": {
    pen: "M3.6 20.4L14.2 9.8",
    fill: spark(16.6, 7.4, 6) + spark(6.2, 7, 2.6) + spark(18.4, 17.6, 2.6),
  },
  "👢": {
    pen: "M8.4 3H15V12.6C15.4 14.8 20.6 15.2 20.6 18.6V20.4H8.4Z",
    fine: "M8.4 6.4H15M8.4 17.6H20M5.6 6.8H2.6M5.6 10.4H3.6M5.6 14H4.6",
  },
  "🍷": {
    pen: "M5.6 3.4H18.4C18.4 9.4 16 12.8 12 12.8S5.6 9.4 5.6 3.4ZM12 12.8V19.6M7 20.4H17",
    fill: "M7.4 6.6H16.6C16 9.6 14.4 11 12 11S8 9.6 7.4 6.6Z",
  },
  "🧪": {
    pen: "M9.6 3V8.6L5 17.2C4 19.2 5.2 21 7.2 21H16.8C18.8 21 20 19.2 19 17.2L14.4 8.6V3M8 3H16",
    fill: "M8 14.4H16L17.6 17.6C18 18.6 17.6 19.4 16.6 19.4H7.4C6.4 19.4 6 18.6 6.4 17.6Z",
  },
  "🎒": {
    pen: "M4.4 8.4H19.6L20.6 18.6C20.8 20.2 19.8 21 18.4 21H5.6C4.2 21 3.2 20.2 3.4 18.6Z",
    fine: "M7 8C7 1.6 17 1.6 17 8M4.4 8.6C5 14.6 8.4 15.4 12 15.4S19 14.6 19.6 8.6",
    fill: ring(12, 15.4, 1.9),
  },
  "🎯": { pen: ring(12, 12, 8.8), fine: ring(12, 12, 5.2), fill: ring(12, 12, 2.2) },
  "🚩": { pen: "M5.4 2.6V21.4M5.4 4H19.6L16.2 8.8L19.6 13.6H5.4" },
  "✚": { fill: "M9.2 3H14.8V9.2H21V14.8H14.8V21H9.2V14.8H3V9.2H9.2Z" },

  // the elements
  "🔥": {
    pen:
      "M12.4 2.4C13.4 7 18.8 9 18.8 14.8A6.8 6.8 0 0 1 5.2 14.8" +
      "C5.2 12 6.4 10.4 7.8 9C8.2 11 9 11.8 10 12C9.4 8.4 10.2 5 12.4 2.4Z",
    fill: "M12.2 12.4C13 14.2 15 15 15 17.2A3 3 0 0 1 9 17.2C9 15 11.4 14.6 12.2 12.4Z",
  },
  "💧": { pen: drop, fine: "M8.8 14.6A3.4 3.4 0 0 0 11.8 18" },
  "⚡": { fill: "M14.4 1.8L4.6 13.6H11L9 22.2L19.4 9.8H12.8Z" },
  "⛰": { pen: "M2 19.6L9 5.6L13 13L15.6 9.2L22 19.6Z", fine: "M6.6 10.6L9 12.4L11 10.2" },
  "☾": { fill: crescent },
  "🐉": {
    pen: "M13.6 5.4A7.8 7.8 0 1 0 19.8 12.6",
    fill: "M11.4 5.2C13 2 17.6 1 22.2 3.2L19.4 5L22 7C19.6 9.8 15 10 11.4 8.6Z",
    fine: "M6.4 7.6L3.4 5.4M4.4 12.6L1.4 12.8M6.6 18L4.4 20.4M12 20.6V23M17.4 18.4L19.6 20.6",
    cut: "M16 5.2H16.2",
  },

  // what may befall a fighter
  "☠": {
    pen: skull,
    fill: ring(9.2, 11.2, 1.9) + ring(14.8, 11.2, 1.9),
    fine: "M5 20L19 23M19 20L5 23M12 13.6V15",
  },
  "💀": {
    pen: skull,
    fill: ring(9.2, 11.2, 2) + ring(14.8, 11.2, 2),
    fine: "M10 18.8V21M14 18.8V21M12 14V15.4",
  },
  "☣": { pen: ring(12, 7.4, 4.2) + ring(7.2, 15.6, 4.2) + ring(16.8, 15.6, 4.2), fill: ring(12, 12.8, 1.9) },
  "🩸": { fill: drop, cut: "M9 14.6A3.2 3.2 0 0 0 11.8 17.8" },
  "🦠": {
    pen: "M12 12C13.6 10.4 15.6 12.6 14 14.4C11.6 17 7.4 14.6 8 11C8.8 6.4 15.4 5.4 17.8 10C20.4 15.2 16 20.4 10.8 20",
  },
  "❄": { pen: rays(6, 0, 9.8, Math.PI / 6), fine: barbs(6, 4.6, 8.4, Math.PI / 6) },
  "💤": { pen: "M4 4.4H12L4 13.4H12M14.6 12.6H20.4L14.6 19.4H20.4" },
  "⏳": {
    pen: "M5 3H19M5 21H19M6.6 3C6.6 8 10.4 9.6 10.4 12S6.6 16 6.6 21M17.4 3C17.4 8 13.6 9.6 13.6 12S17.4 16 17.4 21",
    fill: "M8.2 19.6C8.6 17.4 10.6 16.6 12 14.4C13.4 16.6 15.4 17.4 15.8 19.6Z",
  },
  "🌑": { fill: ring(12, 12, 6.4), fine: ring(12, 12, 9.4) },
  "🌙": { fill: crescent, fine: "M17.6 7.2V11.2M15.6 9.2H19.6" },
  "😡": {
    pen:
      "M5.6 9.2C5.6 15.8 8 20.8 12 20.8S18.4 15.8 18.4 9.2C14.6 8 9.4 8 5.6 9.2Z" +
      "M5.6 9.2C3.6 7.8 3 5.4 3.4 2.8M18.4 9.2C20.4 7.8 21 5.4 20.6 2.8",
    fine: "M7.8 11.4L10.8 13M16.2 11.4L13.2 13M9.6 17.2C11 16.2 13 16.2 14.4 17.2",
  },
  "↑": { pen: "M12 20.6V4.4M5.8 10.6L12 4L18.2 10.6", slim: 4 },
  "↓": { pen: "M12 3.4V19.6M5.8 13.4L12 20L18.2 13.4", slim: 4 },

  // books, letters and keepsakes
  "📜": {
    pen:
      "M6.4 3.4H17.4V17.4" +
      "M6.4 3.4C4.4 3.4 3.4 4.8 3.4 6.6H6.4V18C6.4 19.8 7.6 20.8 9.2 20.8" +
      "H18.4C20 20.8 20.8 19.4 20.8 17.4H11V18.6C11 20 10.2 20.8 9.2 20.8" +
      "M6.4 3.4V7",
    fine: "M9.2 7.4H14.8M9.2 10.6H14.8M9.2 13.8H13",
  },
  "📖": {
    pen:
      "M12 6.4C9.6 4.4 6 4 2.6 4.6V18.8C6 18.2 9.6 18.6 12 20.6" +
      "C14.4 18.6 18 18.2 21.4 18.8V4.6C18 4 14.4 4.4 12 6.4Z",
    fine:
      "M12 6.8V20M5.2 8.6C6.8 8.4 8.2 8.6 9.6 9.2M5.2 12.2C6.8 12 8.2 12.2 9.6 12.8" +
      "M18.8 8.6C17.2 8.4 15.8 8.6 14.4 9.2M18.8 12.2C17.2 12 15.8 12.2 14.4 12.8",
  },
  "✉": letter,
  "📧": letter,
  "🔒": {
    pen: "M4.6 10.8H19.4V21H4.6ZM7.6 10.4V7.6C7.6 1.4 16.4 1.4 16.4 7.6V10.4",
    fill: ring(12, 14.8, 1.7),
    fine: "M12 15V18.4",
  },
  "🔓": {
    pen: "M4.6 10.8H19.4V21H4.6ZM7.6 10.4V7C7.6 1.2 15.2 1 16.2 5.8",
    fill: ring(12, 14.8, 1.7),
    fine: "M12 15V18.4",
  },
  "🗝": { pen: `${ring(7.4, 7.4, 4.4)}M10.6 10.6L20.6 20.6M16.4 16.4L19.4 13.4M19 19L21.4 16.6` },
  "🔮": { pen: `${ring(12, 9.8, 7.4)}M7.6 16.2L5.4 20.8H18.6L16.4 16.2`, fill: spark(12, 9.8, 4) },
  "🔨": {
    pen: "M12.2 9.8L4 20",
    fill: "M8.2 4.4L11.2 1.8L21 9.6L18.6 13L15.8 11.8L12.2 13.2L9 10.4L10.4 7.2Z",
  },
  ᚱ: { pen: "M7.4 2.6V21.4M7.4 3C16.6 3 17 11.4 8 12.2L16.8 21.4" },

  // people, places and ways
  "👥": {
    pen: "M9 3.2C12 3.2 13.4 5.6 13.4 8.6C13.4 11.6 15.6 13 15.6 20.6H2.4C2.4 13 4.6 11.6 4.6 8.6C4.6 5.6 6 3.2 9 3.2Z",
    fine:
      "M14.2 4.6C17.4 3.8 19 6.4 19 9.4C19 12.2 21.6 13.4 21.6 20.6H18.4" +
      "M6.8 8.4C7.2 6.8 10.8 6.8 11.2 8.4C11.2 10.6 10.2 11.8 9 11.8S6.8 10.6 6.8 8.4Z",
  },
  "💬": {
    pen: "M2.8 6.4C8 2.4 13 9.6 21.2 4.6V14.4C13 19.4 8 12.2 2.8 16.2ZM2.8 16.2C4.6 16.4 6 17.6 6 20.6",
    fine: "M6 8.4C10 7.4 13 11 18.2 8.8M6 12C10 11 13 14.6 18.2 12.4",
  },
  "🐾": {
    fill:
      "M12 11.4C15 11.4 18 15 18 17.8C18 20.8 14.4 19.6 12 19.6S6 20.8 6 17.8C6 15 9 11.4 12 11.4Z" +
      ring(4.6, 10.6, 2.2) +
      ring(9, 6, 2.4) +
      ring(15, 6, 2.4) +
      ring(19.4, 10.6, 2.2),
  },
  "⌂": {
    pen: "M4 20.8V11A8 8 0 0 1 20 11V20.8M2.4 20.8H21.6",
    fine: "M8 20.6V12A4 4 0 0 1 16 12V20.6M12 8V20.6",
  },
  "🏛": {
    pen: "M2.8 8.6L12 2.8L21.2 8.6ZM2.8 20.8H21.2",
    fine: "M6 8.8V20.4M10 8.8V20.4M14 8.8V20.4M18 8.8V20.4",
  },
  "🏰": {
    pen: "M4.4 21V3.4H7.4V6.2H10.4V3.4H13.6V6.2H16.6V3.4H19.6V21Z",
    fine: "M9.4 20.8V16A2.6 2.6 0 0 1 14.6 16V20.8M4.8 10.2H19.2",
  },
  "🌳": {
    pen: "M12 21.4V11M12 15.4L7.4 11M12 13.4L16.6 9.4M7.6 21.4H16.4",
    fill: spark(12, 6, 4.6) + ring(6, 9.4, 2) + ring(18, 8, 2) + ring(4.6, 14.4, 1.5) + ring(19.4, 13.4, 1.5),
  },
  "🧭": { pen: ring(12, 12, 9.2), fill: "M16.8 7.2L13.6 13.6L7.2 16.8L10.4 10.4Z", cut: ring(12, 12, 0.7) },
  "🗺": {
    pen: "M12 3.4L21.4 8.2L12 13L2.6 8.2Z",
    fine: "M2.8 12.2L12 16.9L21.2 12.2M2.8 16.2L12 20.9L21.2 16.2",
  },
  "⌖": {
    pen: ring(12, 12, 6.4),
    fine: "M12 1.8V7.4M12 16.6V22.2M1.8 12H7.4M16.6 12H22.2",
    fill: ring(12, 12, 1.8),
  },
  "⚙": { pen: ring(12, 12, 6.2), fine: rays(8, 6.8, 10.2), fill: ring(12, 12, 2.2) },
  "🔍": { pen: `${ring(10.2, 10.2, 6.8)}M15.4 15.4L21.4 21.4` },
  "📡": {
    pen: "M12 21.6V12.4M8.4 21.6H15.6",
    fill: ring(12, 9.6, 2.2),
    fine:
      "M7.4 14.2A6.4 6.4 0 0 1 7.4 5M16.6 14.2A6.4 6.4 0 0 0 16.6 5M4.4 17.2A10.6 10.6 0 0 1 4.4 2" +
      "M19.6 17.2A10.6 10.6 0 0 0 19.6 2",
  },

  // small signs of the interface
  "❓": { pen: "M6.6 7.6C6.6 1 17.8 1.2 17.4 7.8C17.2 11.2 12 11.4 12 15.4", fill: ring(12, 20, 1.7) },
  "⚠": { pen: "M12 3L21.8 20.6H2.2Z", fine: "M12 9.4V14.6", fill: ring(12, 17.4, 1.2) },
  "ⓘ": { fine: `${ring(12, 12, 9.2)}M12 11V17.2`, fill: ring(12, 7.6, 1.4) },
  "✕": { pen: "M5 5L19 19M19 5L5 19" },
  "✖": { pen: "M5 5L19 19M19 5L5 19" },
  "✓": { pen: "M4 12.8L9.6 18.6L20 5.4" },
  "✔": { pen: "M4 12.8L9.6 18.6L20 5.4" },
  "▾": { fill: "M5.4 8.8H18.6L12 16.8Z" },
  "▸": { fill: "M8.4 5.4V18.6L16.8 12Z" },
  "▦": {
    pen: "M3.6 3.6H10.2V10.2H3.6ZM13.8 3.6H20.4V10.2H13.8ZM3.6 13.8H10.2V20.4H3.6ZM13.8 13.8H20.4V20.4H13.8Z",
  },
  "☰": {
    pen: "M8.6 5.6H21M8.6 12H21M8.6 18.4H21",
    fill: ring(4, 5.6, 1.6) + ring(4, 12, 1.6) + ring(4, 18.4, 1.6),
  },
  "○": { fine: ring(12, 12, 8.4) },

  // the account, the settings and the road
  "👤": {
    pen: "M12 3.2C15 3.2 16.4 5.6 16.4 8.6C16.4 11.6 19 13 19 20.6H5C5 13 7.6 11.6 7.6 8.6C7.6 5.6 9 3.2 12 3.2Z",
    fine: "M9.8 8.4C10.2 6.8 13.8 6.8 14.2 8.4C14.2 10.6 13.2 11.8 12 11.8S9.8 10.6 9.8 8.4Z",
  },
  "🚪": {
    pen: "M5.4 20.8V10A6.6 6.6 0 0 1 18.6 10V20.8M3 20.8H21",
    fine: "M8.8 20.4V10.4A3.2 3.2 0 0 1 15.2 10.4V20.4",
    fill: ring(13, 14.6, 1.2),
  },
  "🗑": {
    pen: "M5.4 7.4L7 21H17L18.6 7.4M3.4 7.2H20.6M9 7C9 2.8 15 2.8 15 7",
    fine: "M10 10.6L10.5 17.8M14 10.6L13.5 17.8",
  },
  "🟢": { fill: ring(12, 12, 6.2), slim: 3 },
  "🔴": { fill: ring(12, 12, 6.2), slim: 3 },
  "⚖": {
    pen: "M12 3V20.6M7.4 20.8H16.6M4 6.6H20",
    fine: "M5.4 7L2.4 14.4H8.4ZM18.6 7L15.6 14.4H21.6Z",
    fill: "M2.2 14.4H8.6A3.2 3.2 0 0 1 2.2 14.4ZM15.4 14.4H21.8A3.2 3.2 0 0 1 15.4 14.4Z",
  },
  "🌐": { pen: ring(12, 12, 9), fine: "M3 12H21M12 3C6.6 8 6.6 16 12 21M12 3C17.4 8 17.4 16 12 21" },
  "🛰": {
    pen: "M9.4 11.4L12.6 8.2L15.8 11.4L12.6 14.6Z",
    fine: "M3 8.2L7.2 4L10 6.8L5.8 11ZM15 13L19.2 8.8L22 11.6L17.8 15.8ZM9.6 17A4 4 0 0 1 7 14.4M9 21A8 8 0 0 1 3 15",
  },
  "🛒": { pen: "M2.6 4H5.4L8 15.4H18.6L21 7H6.4", fill: ring(9.4, 19.4, 1.9) + ring(17, 19.4, 1.9) },

  // the sky, the earth and the paths of classes
  "☀": { pen: ring(12, 12, 4.6), fine: rays(8, 7.4, 10.6) },
  "☽": { fill: "M8.4 3.2A9.2 9.2 0 1 1 3.2 16.4A8 8 0 0 0 8.4 3.2Z" },
  "🌟": { fill: fiveStar(8, 3.6), fine: rays(5, 8.6, 11, Math.PI / 2) },
  "☘": {
    fill: ring(12, 6.8, 3.8) + ring(7.2, 12.8, 3.8) + ring(16.8, 12.8, 3.8),
    pen: "M12 11.4C12 15.6 12.8 18.8 15 21.2",
  },
  "⛓": {
    pen: "M6.2 3.4H9.4A3 3 0 0 1 9.4 10H6.2A3 3 0 0 1 6.2 3.4ZM14.6 14H17.8A3 3 0 0 1 17.8 20.6H14.6A3 3 0 0 1 14.6 14Z",
    fine: "M9 6.8L15 17.2",
  },
  "♻": {
    pen: "M4.6 14.6A7.8 7.8 0 0 1 17 6.2M19.4 9.4A7.8 7.8 0 0 1 7 17.8",
    fill: "M14 8.8L20.4 9.2L19 2.8ZM10 15.2L3.6 14.8L5 21.2Z",
  },
  "💥": {
    fill: (() =>
      `M${around(16)
        .map((angle, i) => point(angle, i % 2 ? 4.6 : i % 4 ? 8.4 : 11))
        .join("L")}Z`)(),
    cut: ring(12, 12, 2),
  },
};
