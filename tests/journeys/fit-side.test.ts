import { test } from "vitest";
import { fits } from "../fit";

/** What a thumb would press by mistake. */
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
];

test("on a phone that lies on its side no button lies under another", () =>
  fits({ width: 740, height: 360 }, CROWDED));
