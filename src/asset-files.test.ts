/*
 * Compares the files under ASSETS with the pictures that the game asks for, in both directions, so
 * that a missing file fails the test and so does a leftover one.
 */
import { readdirSync } from "node:fs";
import { expect, test } from "vitest";
import { askedPictures } from "../art/asked";
import { ASSETS } from "../art/picture";
import { newGame } from "../tests/new-game";

test("there is a file for every picture that the game can ask for, and no other", () => {
  newGame();
  // Folder and slash are cut off, since the asked names are relative to ASSETS.
  const there = readdirSync(ASSETS, { recursive: true, withFileTypes: true })
    .filter((entry) => entry.isFile())
    .map(({ parentPath, name }) => `${parentPath}/${name}`.slice(ASSETS.length + 1));
  const asked = askedPictures();
  expect([...asked].filter((file) => !there.includes(file))).toEqual([]);
  const isTrack = (file: string) => file.endsWith(".mp3"); // the player numbers them
  expect(there.filter((file) => !asked.has(file) && !isTrack(file))).toEqual([]);
});
