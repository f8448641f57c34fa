import { readdirSync } from "node:fs";
import { expect, test } from "vitest";
import { askedPictures } from "../art/asked";
import { ASSETS } from "../art/picture";
import { toCome } from "../art/to-come";
import { newGame } from "../tests/new-game";

test("there is a file for every picture that the game can ask for, and no other", () => {
  const G = newGame();
  const there = readdirSync(ASSETS, { recursive: true, withFileTypes: true })
    .filter((entry) => entry.isFile())
    .map(({ parentPath, name }) => `${parentPath}/${name}`.slice(ASSETS.length + 1))
    .filter((file) => !file.endsWith(".mp3"));
  const asked = askedPictures();
  // Creatures are written before they are painted; until then another picture stands in for them.
  const borrowers = Object.values(G.FOLLOWERS).flatMap(({ sprite, spare }) => (spare ? `${sprite}.png` : []));
  const unpainted = (file: string) => /^monsters\/cm_x_|\.mp3$/.test(file) || borrowers.includes(file);
  const missing = [...asked].filter((file) => !there.includes(file) && !unpainted(file));
  expect(missing).toEqual([]);
  expect(there.filter((file) => !asked.has(file) && !toCome.includes(file))).toEqual([]);
});
