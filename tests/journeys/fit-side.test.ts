import { test } from "vitest";
import { fits } from "../fit";

/** What a thumb would press by mistake, what hid a part of itself, and what pushed the game out of the screen. */
const CROWDED = [
  "halls",
  "guardian of the halls",
  "question of an Archon",
  "fight",
  "fight with a pack",
  "spells in a fight",
  "monster",
  "factions",
  "a climb to take up",
  "chat",
  "end of a chapter",
  "a catch",
  "achievements",
];

test("on a phone that lies on its side no button lies under another, and all has its place", () =>
  fits({ width: 740, height: 360 }, CROWDED));

test("on a short phone, too, no thumb that walks meets an answer", () =>
  fits({ width: 360, height: 560 }, ["guardian of the halls", "question of an Archon"]));
