// The signs of the spells: bright shapes that stand out on an orb of their own colour, also at 32 pixels.
import sharp from "sharp";
import type { Picture } from "../picture";

const SIZE = 96;

/** The game shows each on an orb of this colour. The shapes are from Game Icons. */
const SPELLS = {
  physical: { colour: "#e2e8f0", shape: "crossed-swords" },
  fire: { colour: "#fb7185", shape: "flame" },
  water: { colour: "#38bdf8", shape: "big-wave" },
  earthen: { colour: "#a3e635", shape: "peaks" },
  lightning: { colour: "#c084fc", shape: "power-lightning" },
  holy: { colour: "#fcd34d", shape: "sun" },
  dark: { colour: "#a78bfa", shape: "death-skull" },
  arcane: { colour: "#818cf8", shape: "polar-star" },
  dragon: { colour: "#f97316", shape: "spiked-dragon-head" },
  ward: { colour: "#a855f7", shape: "checked-shield" },
  ward_mend: { colour: "#c4b5fd", shape: "healing-shield" },
  buff: { colour: "#ffd36b", shape: "upgrade" },
  debuff: { colour: "#f87171", shape: "cracked-shield" },
  heal: { colour: "#4ade80", shape: "heart-plus" },
  drain: { colour: "#f43f5e", shape: "fangs" },
  banner: { colour: "#fbbf24", shape: "knight-banner" },
  summon: { colour: "#c084fc", shape: "wolf-head" },
  all: { colour: "#ffd36b", shape: "heptagram" },
};

export const spellIcons: Picture[] = Object.entries(SPELLS).map(([kind, icon]) => ({
  file: `icons/spells/${kind}.png`,
  sheet: "spells",
  code: ["interface/spell-icons.ts"],
  recipe: () => icon,
  async paint() {
    const { icons } = await import("@iconify-json/game-icons");
    return sharp(Buffer.from(draw(icons.icons[icon.shape].body, icon.colour)))
      .png({ palette: true, quality: 95, effort: 10 })
      .toBuffer();
  },
}));

/** Ivory above, its own colour below, in a line of ink, and a little light around it. */
function draw(shape: string, colour: string) {
  return `<svg xmlns="http://www.w3.org/2000/svg" width="${SIZE}" height="${SIZE}" viewBox="-34 -34 580 580">
    <defs>
      <linearGradient id="gilt" gradientUnits="userSpaceOnUse" x1="0" y1="40" x2="0" y2="500">
        <stop offset="0" stop-color="#fffdf4"/>
        <stop offset="0.45" stop-color="#fff0d2"/>
        <stop offset="1" stop-color="${colour}"/>
      </linearGradient>
      <filter id="soft" x="-20%" y="-20%" width="140%" height="140%"><feGaussianBlur stdDeviation="16"/></filter>
    </defs>
    <g color="${colour}" opacity="0.7" filter="url(#soft)">${shape}</g>
    <g color="#140c1e" stroke="#140c1e" stroke-width="34" stroke-linejoin="round">${shape}</g>
    <g fill="url(#gilt)" stroke="url(#gilt)" stroke-width="5">${shape.replaceAll("currentColor", "url(#gilt)")}</g>
  </svg>`;
}
