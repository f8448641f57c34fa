// Words for colours, so that a recipe paints a creature with one line: "rust bone ember" is its body, what is set off
// from it, and what shines.

const WORDS: Record<string, string> = {
  // whites and greys
  snow: "#eef2f6",
  bone: "#e2d4ae",
  pearl: "#dcd2dc",
  ash: "#a39ca2",
  silver: "#a9b7cc",
  slate: "#5c6880",
  iron: "#565c6e",
  soot: "#3a3640",
  night: "#2b2740",
  // browns
  sand: "#d2b078",
  fawn: "#b88a5a",
  clay: "#a8674a",
  rust: "#a84e2a",
  earth: "#74533c",
  bark: "#5a4030",
  // warm colours
  gold: "#e8a834",
  amber: "#f0a02c",
  ember: "#ff7a24",
  copper: "#c46e3e",
  coral: "#e86a52",
  blood: "#a8222e",
  rose: "#d8587c",
  wine: "#6c1c3c",
  // cold colours
  moss: "#6a8436",
  leaf: "#5c9a38",
  venom: "#a4dc34",
  jade: "#2e9a74",
  sea: "#2a8a96",
  frost: "#9ad8f0",
  sky: "#4a9ae0",
  storm: "#4a5ca8",
  deep: "#1e3c74",
  violet: "#7a4ac0",
  plum: "#5a3064",
  lilac: "#b49ae0",
  // light
  sun: "#ffd84a",
  moon: "#dce8ff",
  soul: "#5affc0",
  hex: "#e05aff",
  red: "#ff4232",
  white: "#ffffff",
};

/** Its body, its second colour, and its light. */
interface Tones {
  main: string;
  second: string;
  glow: string;
}

/** "rust bone ember"; a colour may also be written as #rrggbb. */
export function tones(words: string): Tones {
  const [main, second = main, glow = "#ffc23c"] = words.split(" ").map((word) => {
    const colour = word.startsWith("#") ? word : WORDS[word];
    if (!colour) throw new Error(`No colour is called ${word}`);
    return colour;
  });
  return { main, second, glow };
}

const parts = (colour: string) => [1, 3, 5].map((at) => Number.parseInt(colour.slice(at, at + 2), 16));

/** A colour on its way to another one. */
export function blend(from: string, to: string, share: number) {
  const target = parts(to);
  const mixed = parts(from).map((part, index) => Math.round(part + (target[index] - part) * share));
  return `#${mixed.map((part) => part.toString(16).padStart(2, "0")).join("")}`;
}

/** The same colour in the shade, a little bluer. */
export const shaded = (colour: string, share = 0.6) => blend(colour, "#140c24", share);

/** The same colour in the sun. */
export const lit = (colour: string, share = 0.45) => blend(colour, "#fff0d4", share);
