// Finds out which pictures the game asks for, or soon will, and nobody has painted yet.

import { setMaxListeners } from "node:events";
import { existsSync } from "node:fs";
import { Window } from "happy-dom";
import { fetchCatalogue } from "../src/catalogue/rows";
import { joinAll } from "../src/load-order";
import { G } from "../src/registry";
import { askedPictures } from "./asked";
import { ASSETS } from "./picture";
import { toCome } from "./to-come";

export async function missingPictures() {
  await startGame();
  const asked = [...new Set([...askedPictures(), ...toCome])];
  return asked.filter((file) => !existsSync(`${ASSETS}/${file}`)).sort();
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
