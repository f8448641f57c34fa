// `npm run careers`: how heroes of all paths fare on their way from level 1 to 300.

import { test } from "vitest";
import { keysOf } from "../../src/basics/own-rows";
import type { BattleOptions } from "../../src/battle/rules/actors";
import type { MapEntity, MonsterRank } from "../../src/bestiary/map-entity";
import type { ClassDef } from "../../src/data/classes";
import { G } from "../../src/registry";
import { fight, firstLevels, type Outcome, openArena } from "./fights";
import { become, classesAt } from "./heroes";
import { PLAYERS, type PlayerKind } from "./players";

const STARTERS = ["warrior", "mage", "thief"];
const PATHS = ["warrior", "mage", "thief", "valhallan", "gods", "elysian"];
const LEVELS = [5, 10, 15, 24, 25, 37, 50, 62, 75, 100, 125, 150, 175, 200, 225, 250, 300];
const KINDS = keysOf(PLAYERS);
const SEEDS = 4;
const FIGHTS = 9;
const HARD_FIGHTS = 6;
const BOSS_LEAD = 10;
/** Half a tier after a class can be had. */
const SETTLED = 12;

test("careers", { timeout: 300_000 }, async () => {
  openArena();
  await tellBeginnings();
  for (const path of PATHS) await tellPath(path);
  await tellClasses();
});

const say = (...cells: string[]) => console.log(cells.join(" | "));
const mean = (outcomes: Outcome[], of: (outcome: Outcome) => number) =>
  outcomes.reduce((sum, outcome) => sum + of(outcome), 0) / outcomes.length;
const percent = (share: number) => `${Math.round(share * 100)}%`;
const wide = (text: string, width = 17) => text.padEnd(width);

/** "100% 3.4 -18%": how often he won, in how many rounds, and what it took of his HP. */
function told(outcomes: Outcome[]) {
  const won = percent(mean(outcomes, (one) => Number(one.won)));
  const rounds = mean(outcomes, (one) => one.rounds).toFixed(1);
  const lost = percent(mean(outcomes, (one) => -one.lost));
  return wide(`${won.padStart(4)} ${rounds.padStart(4)} ${lost.padStart(5)}`);
}

async function tellBeginnings() {
  say("\nThe first ten levels, a minute of road between two fights");
  say(wide(""), wide("won rounds HP"), "fights lost", "different deeds in a fight");
  for (const hero of STARTERS) {
    for (const kind of KINDS) {
      const careers: Outcome[][] = [];
      for (let seed = 1; seed <= SEEDS; seed++) careers.push(await firstLevels(hero, kind, seed));
      const all = careers.flat();
      const fallen = all.filter(({ won }) => !won).length / SEEDS;
      const deeds = mean(all, (one) => one.deeds).toFixed(1);
      say(wide(`${hero} ${kind}`), told(all), wide(fallen.toFixed(1), 11), deeds);
    }
  }
}

async function tellPath(path: string) {
  say(`\n${path}: won, rounds, HP`);
  say(
    "level",
    ...KINDS.map((kind) => wide(kind)),
    wide("a pack"),
    wide("a boss"),
    wide("far above"),
    "of a raid",
  );
  for (const level of LEVELS) {
    const classes = classesAt(path, level);
    if (!classes.length) continue;
    const ordinary = () => roll(level, "normal");
    const cells: string[] = [];
    for (const kind of KINDS) cells.push(told(await meet(classes, level, kind, FIGHTS, ordinary)));
    const hard = (foe: () => Partial<MapEntity>, opts?: BattleOptions) =>
      meet(classes, level, "wise", HARD_FIGHTS, foe, opts);
    cells.push(told(await hard(ordinary, { pack: 2 })));
    cells.push(told(await hard(() => roll(level, "boss"))));
    cells.push(told(await hard(() => roll(level + BOSS_LEAD, "boss"))));
    const raid = await hard(() => ({ ...roll(level, "raid"), type: "raid" }));
    say(String(level).padStart(5), ...cells, `${((1 - mean(raid, ({ left }) => left)) * 100).toFixed(1)}%`);
  }
}

async function tellClasses() {
  say("\nEvery class, half a tier after it can be had");
  say(wide("", 24), wide("an ordinary foe"), wide("a boss"));
  const classes = Object.values(G.CLASSES).sort((a, b) => a.tier - b.tier);
  for (const hero of classes) {
    const level = G.classUnlockLevel(hero.tier) + SETTLED;
    const meets = (rank: MonsterRank) => meet([hero], level, "wise", HARD_FIGHTS, () => roll(level, rank));
    say(wide(`${hero.tier} ${hero.id}`, 24), told(await meets("normal")), told(await meets("boss")));
  }
}

function roll(level: number, rank: MonsterRank): Partial<MapEntity> {
  const tier = G.tierForLevel(level);
  return { ...G.rollMonster(Math.random, level, tier, rank, false), level, tier };
}

/** Fresh heroes of these classes, one after the other. */
async function meet(
  classes: ClassDef[],
  level: number,
  kind: PlayerKind,
  fights: number,
  foe: () => Partial<MapEntity>,
  opts?: BattleOptions,
) {
  const outcomes: Outcome[] = [];
  for (let i = 0; i < fights; i++) {
    become(classes[i % classes.length], level);
    outcomes.push(await fight(kind, foe(), opts));
  }
  return outcomes;
}
