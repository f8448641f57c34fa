// `npm run careers`: how a Fighter, an Adept and a Rogue fare from level 5 to 300, and where it should be otherwise.
// `npm run careers -- -t Rogue` tells of one of them.

import { beforeAll, test } from "vitest";
import { hash, randInt, rng } from "../../src/basics/chance";
import type { MapEntity, MonsterRank } from "../../src/bestiary/map-entity";
import type { ClassDef } from "../../src/data/classes";
import { G } from "../../src/registry";
import { crypt, fight, type Outcome, openArena } from "./fights";
import { become, classesAt } from "./heroes";
import type { PlayerKind } from "./players";

const HEROES = { Fighter: "warrior", Adept: "mage", Rogue: "thief" };
const LEVELS = [5, 10, 20, 40, 60, 80, 100, 115, 135, 150, 165, 185, 200, 215, 230, 250, 300];
/** From here on the Demonforge makes heroes of another kind, and they turn the Altar of Torment up. */
const LATE = 225;
const TORMENT = 10;
const LIVES = 12;
/** Half a tier after a class can be had. */
const SETTLED = 12;

type Range = [least: number, most: number];
interface Goal {
  won: Range;
  rounds?: Range;
  /** Of his HP. */
  lost?: Range;
}

interface Column {
  name: string;
  fights: number;
  play(level: number): Promise<Outcome>;
  goal?: Goal;
  late?: Goal;
  hasGems?: boolean;
}

const FEW: Goal = { won: [0, 0.4] };
/** By so much chance alone moves the victories of a cell. */
const chanceOf = (fights: number) => 0.5 / Math.sqrt(fights);
/** What seems to lie outside is played so many times as often, before it is called so. */
const SECOND_LOOK = 4;

const foe = (kind: PlayerKind) => (level: number) => fight(kind, roll(level, "normal"));
const group = (kind: PlayerKind) => (level: number) =>
  fight(kind, roll(Math.max(1, level + randInt(-3, 3)), "normal"), { pack: randInt(2, 5) });
const boss = (kind: PlayerKind) => (level: number) => fight(kind, roll(level, "boss"));
const ownCrypt = (kind: PlayerKind) => (level: number) => crypt(kind, G.tierForLevel(level));

const THINKING: Column[] = [
  {
    name: "a foe",
    fights: 24,
    play: foe("wise"),
    goal: { won: [0.95, 1], rounds: [3, 6] },
    late: { won: [0.95, 1], rounds: [3, 6], lost: [0.1, 0.4] },
  },
  { name: "a group", fights: 60, play: group("wise"), goal: { won: [0.6, 0.9] }, late: { won: [0.7, 0.95] } },
  { name: "a boss", fights: 48, play: boss("wise"), goal: { won: [0.6, 0.9] }, late: { won: [0.7, 0.95] } },
  {
    name: "a Crypt",
    fights: 32,
    play: ownCrypt("wise"),
    goal: { won: [0.5, 0.85], rounds: [0, 20] },
    late: { won: [0.7, 0.95], rounds: [0, 20] },
  },
  { name: "without gems", fights: 16, play: ownCrypt("wise"), hasGems: false },
  {
    name: "a tier lower",
    fights: 16,
    play: (level) => crypt("wise", G.tierForLevel(level) - 1),
    goal: { won: [0.9, 1] },
  },
];
const ATTACKING: Column[] = [
  { name: "a foe", fights: 16, play: foe("hasty"), goal: { won: [0.5, 1], lost: [0.1, 1] } },
  { name: "a group", fights: 16, play: group("hasty"), goal: FEW },
  { name: "a boss", fights: 16, play: boss("hasty"), goal: FEW },
  { name: "a Crypt", fights: 8, play: ownCrypt("hasty"), goal: FEW },
];

beforeAll(openArena);

test.each(Object.entries(HEROES))("%s", { timeout: 900_000 }, async (hero, path) => {
  const columns = [...THINKING, ...ATTACKING];
  let outside = 0;
  say(`\n${hero}: won, rounds (in a Crypt: of the last fight), HP. ▲ is too easy, ▼ too hard.`);
  say("level", ...THINKING.map(({ name }) => wide(name)), "who only attacks:");
  say("     ", ...columns.map(({ name }, i) => wide(i < THINKING.length ? "" : name)));
  for (const level of LEVELS) {
    const cells: string[] = [];
    for (const column of columns) {
      if (column.name === "a tier lower" && G.tierForLevel(level) === 1) {
        cells.push(wide("-"));
        continue;
      }
      const classes = classesAt(path, level);
      const goal = (level >= LATE && column.late) || column.goal;
      let outcomes = await meet(classes, level, column);
      if (markOf(outcomes, goal)) {
        outcomes = await meet(classes, level, { ...column, fights: column.fights * SECOND_LOOK });
      }
      const mark = markOf(outcomes, goal);
      if (mark) outside++;
      cells.push(wide(told(outcomes) + mark));
    }
    say(String(level).padStart(5), ...cells);
  }
  say(`${outside} cells lie outside the goals.`);
});

test("Classes", { timeout: 900_000 }, async () => {
  const columns = [
    { name: "a foe", fights: 12, play: foe("wise") },
    { name: "a group", fights: 24, play: group("wise") },
    { name: "a boss", fights: 24, play: boss("wise") },
  ];
  say("\nEvery class, half a tier after it can be had");
  say(wide("", 26), ...columns.map(({ name }) => wide(name)));
  for (const hero of Object.values(G.CLASSES).sort((a, b) => a.tier - b.tier)) {
    const level = G.classUnlockLevel(hero.tier) + SETTLED;
    const cells: string[] = [];
    for (const column of columns) cells.push(wide(told(await meet([hero], level, column))));
    say(wide(`${hero.tier} ${hero.id}`, 26), ...cells);
  }
});

const say = (...cells: string[]) => console.log(cells.join(" | "));
const wide = (text: string, width = 18) => text.padEnd(width);
const mean = (outcomes: Outcome[], of: (outcome: Outcome) => number) =>
  outcomes.reduce((sum, outcome) => sum + of(outcome), 0) / outcomes.length;
const percent = (share: number) => `${Math.round(share * 100)}%`;
const shareWon = (outcomes: Outcome[]) => mean(outcomes, ({ won }) => Number(won));

/** "100%  3.4 -18%": how often he won, in how many rounds, and what it took of his HP. */
function told(outcomes: Outcome[]) {
  const rounds = mean(outcomes, (one) => one.rounds).toFixed(1);
  const lost = percent(mean(outcomes, (one) => -one.lost));
  return `${percent(shareWon(outcomes)).padStart(4)} ${rounds.padStart(4)} ${lost.padStart(5)} `;
}

/** Where a cell lies beside its goal. */
function markOf(outcomes: Outcome[], goal?: Goal) {
  if (!goal) return "";
  const allowed = chanceOf(outcomes.length);
  const hardness: [number, Range, allowance: number][] = [
    [1 - shareWon(outcomes), [1 - goal.won[1], 1 - goal.won[0]], allowed],
    [mean(outcomes, ({ lost }) => lost), goal.lost ?? [0, 1], allowed / 4],
    [mean(outcomes, ({ rounds }) => rounds), goal.rounds ?? [0, Infinity], allowed * 3],
  ];
  if (hardness.some(([is, [, most], allowance]) => is > most + allowance)) return "▼";
  return hardness.some(([is, [least], allowance]) => is < least - allowance) ? "▲" : "";
}

function roll(level: number, rank: MonsterRank): Partial<MapEntity> {
  const tier = G.tierForLevel(level);
  return { ...G.rollMonster(Math.random, level, tier, rank, false), level, tier };
}

/** Heroes of these classes, one after the other, each from another life. The same chance meets them after a change. */
async function meet(classes: ClassDef[], level: number, { name, fights, play, hasGems }: Column) {
  const outcomes: Outcome[] = [];
  for (let i = 0; i < fights; i++) {
    Math.random = rng(hash(name, classes[0].path, level, i));
    G.anguish.set(level < LATE ? 0 : TORMENT);
    become(classes[i % classes.length], level, Math.floor(i / classes.length) % LIVES, hasGems);
    outcomes.push(await play(level));
  }
  return outcomes;
}
