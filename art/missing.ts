// Finds out which pictures the game asks for and nobody has painted yet.

import { setMaxListeners } from "node:events";
import { existsSync } from "node:fs";
import { Window } from "happy-dom";
import { readLists } from "../catalogue/lines";
import { fetchCatalogue } from "../src/catalogue/rows";
import { joinAll } from "../src/load-order";
import { G } from "../src/registry";
import { askedPictures } from "./asked";
import { ASSETS } from "./picture";

export async function missingPictures() {
  await startGame();
  return [...askedPictures()].filter((file) => !existsSync(`${ASSETS}/${file}`)).sort();
}

/** What the lines of the catalogue say that one sees, by the file of the picture. */
export function sights() {
  const { monsters, followers } = readLists();
  return new Map<string, string | undefined>([
    ...monsters.map(({ key, sight }) => [`monsters/cm_x_${key}.png`, sight] as const),
    ...followers.map(({ key, sight }) => [`monsters/f_${key}.png`, sight] as const),
  ]);
}

/** The whole game, so that also its tables and the catalogue tell what they show; its page is never drawn. */
async function startGame() {
  const page = new Window() as unknown as Record<string, unknown>;
  for (const name of Object.getOwnPropertyNames(page)) {
    if (!(name in globalThis)) Object.assign(globalThis, { [name]: page[name] });
  }
  setMaxListeners(0, G.signal); // every screen listens to it
  G.CODEX = await fetchCatalogue();
  joinAll();
}
