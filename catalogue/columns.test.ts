/*
 * Feeds cells to the columns of LISTS and compares what comes out: the value for the rules when a
 * cell is right, the messages when it is wrong. One test goes further and hands the parsed cells
 * to spells, to see how ranks are made of a line. The words that lines may name are put into KNOWN
 * first, since the columns look them up while they read.
 */
import * as v from "valibot";
import { expect, test } from "vitest";
import { type Column, KNOWN } from "./columns";
import { LISTS, type Line, type ListName } from "./lists";
import { spells } from "./rules/spells";

KNOWN.set("spells", new Set(["crush", "tremor"]));
KNOWN.set("materials", new Set(["hide"]));
// An effect that grants a skill is in force only if the skill is named here, which is why Tremor
// VI fails below.
KNOWN.set("skills", new Set(["Tremor III"]));

/**
 * Gives the value, or one message for each fault with the faulty word in front. What follows the
 * first semicolon, such as the list of allowed words, is cut off.
 */
const read = (list: ListName, column: string, cell: string) => {
  const { output, issues } = v.safeParse((LISTS[list] as Record<string, Column>)[column], cell);
  return issues?.map(({ input, message }) => `${input} ${message}`.split(";")[0]) ?? output;
};

// Cells and results pair up by their place. A rank written as - becomes an empty list, a skill
// without @ gets 0, and an empty element gives undefined.
test("a cell gives what the rules need", () => {
  expect([
    read("monsters", "build", "boss shell"),
    read("monsters", "build", "raid 1.2"),
    read("monsters", "drops", "m:hide"),
    read("spells", "effects", "burn 20% 2; self att +1 def -1; cleanse / - / pact rhada"),
    read("houses", "pieces", "Gnawed Greaves=legs  Kris=dagger"),
    read("classes", "skills", "crush tremor@100"),
    read("classes", "passives", "avid 15 causes burn:5,rot:5 feather hp"),
    read("treasures", "effects", "Crit Damage: +5%;+Skill: Tremor III"),
    read("houses", "element", ""),
  ]).toEqual([
    ["boss", "shell"],
    ["raid", 1.2],
    [["m", "hide"]],
    [
      [
        ["burn", [0.2, 2]],
        ["self", { att: 1, def: -1 }],
        ["cleanse", ""],
      ],
      [],
      [["pact", ["rhada", undefined]]],
    ],
    [
      ["Gnawed Greaves", "legs"],
      ["Kris", "dagger"],
    ],
    [
      ["crush", 0],
      ["tremor", 100],
    ],
    {
      avid: 15,
      causes: [
        ["burn", 5],
        ["rot", 5],
      ],
      feather: "hp",
    },
    "Crit Damage: +5%; +Skill: Tremor III",
    undefined,
  ]);
});

test("a rank has its own part of the line, or grows from the last one", () => {
  const cells = { key: "wall", name: "Wall", form: "ward", tiers: "2 4 6 8", desc: "It stands." };
  // Each cell goes through its own column, as the rules expect values and not text; at and sphere
  // are no cells and are added by hand.
  const ranksOf = (effects: string) => {
    const line = Object.entries({ ...cells, effects }).map(([column, cell]) => [
      column,
      read("spells", column, cell),
    ]);
    return spells([{ at: "", sphere: 1, ...Object.fromEntries(line) } as Line<"spells">]).get("wall");
  };
  // Four tiers make four ranks, but the line describes only two. The third and fourth keep the
  // ward of the second, while their def goes from 1 to 2. Only the fields named here are compared.
  expect(ranksOf("ward 10% 3 50%; cast 3 / ward 30% 4 60%; self def +1")).toMatchObject([
    { id: "x_wall", ward: 0.1, turns: 3, absorb: 0.5, cast: 3 },
    { id: "x_wall_ii", ward: 0.3, turns: 4, absorb: 0.6, self: { def: 1 } },
    { id: "x_wall_iii", ward: 0.3, turns: 4, absorb: 0.6, self: { def: 2 } },
    { id: "x_wall_iv", ward: 0.3, turns: 4, absorb: 0.6, self: { def: 2 } },
  ]);
});

// biome-ignore format: one case a line
test.each<[ListName, string, string, string[]]>([
  ["monsters", "family", "beats", ["beats is not known here (beast?)"]],
  ["monsters", "skills", "crsh tremor zz", ["crsh is not among the spells (crush?)", "zz is not among the spells"]],
  ["monsters", "drops", "m:hyde x:hide", ["hyde is not among the materials (hide?)", "x is not known here (m?)"]],
  ["monsters", "build", "brute extra", ["extra is one word too many"]],
  ["monsters", "tiers", "3-11", ["11 is not a whole number from 1 to 10"]],
  ["spells", "effects", "burn 15%; self atk +1", ["15% is not written like burn 20% 2", "atk is not known here (att?)"]],
  ["houses", "pieces", "Kris=dager Hood", ["dager is not known here (dagger?)", "Hood is not written like Kris=dagger"]],
  ["treasures", "effects", "Crit Damge: +5%; +Skill: Tremor VI", ["Crit Damge: +5% does nothing (Crit Damage?)", "+Skill: Tremor VI does nothing"]],
  ["gems", "stats", "att constructor", ["constructor is not a whole number from -300 to 450"]],
])("%s %s: %s is wrong", (list, column, cell, told) => {
  // Right words go unmentioned, like tremor between crsh and zz. A guess may be two letters off,
  // or a third of the word if that is more: beats is two changes from beast, but zz is too far
  // from any spell.
  expect(read(list, column, cell)).toEqual(told);
});
