import { G } from "../src/registry";
import type { SpireRun } from "../src/save/save-record";
import type { SpireEntity, SpireFloorMap } from "../src/spires/floor/floor-map";
import { newGame, play } from "./new-game";

/** A climb of a spire as the record keeps it, on its first floor. */
export function newClimb(more: Partial<SpireRun> = {}): SpireRun {
  return {
    key: "spire_dawn",
    towerId: "spire_dawn",
    own: null,
    floor: 1,
    maxFloor: 50,
    seed: 1,
    unbankedShards: 0,
    buffs: [],
    hero: null,
    heroFloor: 0,
    startedAt: 1,
    pendingSummary: false,
    fs: { cleared: {}, open: {}, looted: {}, used: {}, trap: {}, seen: {} },
    stats: { chests: 0, kills: 0, puzzles: 0 },
    ...more,
  };
}

const wolf = { mid: "wolf", level: 201, rank: "normal" as const, element: "physical" };
const group = { t: "group" as const, members: [wolf], shards: 20, name: "Spire Sentinels" };

/** What the letters of a drawn floor stand for; the letter is its id. */
const THINGS: Record<string, object> = {
  c: { t: "chest", tier: "wood" },
  C: { t: "chest", tier: "gold" },
  f: { t: "spring" },
  a: { t: "altar" },
  m: { ...group, role: "roam" },
  g: { ...group, role: "stairs", stairId: "st0" },
  w: { ...group, role: "door", doorId: "D" },
  T: { ...group, role: "titan", members: [{ ...wolf, rank: "boss" }], shards: 5000 },
  "^": { t: "stairs", dir: "up", stairId: "st0", groupId: "g" },
  v: { t: "stairs", dir: "down" },
  D: { t: "door", kind: "guard", dir: "ew", leads: "vault", roomTo: 0, groupId: "w", name: "Guarded Door" },
  P: { t: "door", kind: "puzzle", dir: "ew", leads: "vault", roomTo: 0, puzzle: "runes", name: "Rune Seal" },
};

/**
 * A hero on the floor of a spire that the test has drawn, without a picture of it: "#" rock, "x" spikes, "@" the hero,
 * and the things above. Everything around is rock.
 */
export async function newSpireFloor(rows: string[], more: Partial<SpireRun> = {}) {
  newGame({ level: 230, catalogue: {} });
  G.battle.sleep = async () => {};
  const map = G.towerGen.build("spire_dawn", 1, 1, 50);
  const { cols, grid, decor } = map;
  grid.fill(G.TG.WALL);
  Object.assign(map, {
    ents: [],
    rooms: [{ ...map.rooms[0], x0: 0, y0: 0, x1: 60, y1: 40, name: "Hall of Radiance" }],
  });
  decor.traps = [];
  for (const [row, letters] of rows.entries()) {
    for (const [column, letter] of [...letters].entries()) {
      const [x, y] = [column + 1, row + 1];
      const cell = y * cols + x;
      const { UP, DOWN, FLOOR, WALL } = G.TG;
      grid[cell] = ({ "^": UP, v: DOWN, "#": WALL } as Record<string, number>)[letter] ?? FLOOR;
      if (letter === "@") map.entry = { x, y };
      if (letter === "x") decor.traps.push({ x, y });
      if (THINGS[letter])
        map.ents.push({ id: letter, x, y, cells: [cell], ...THINGS[letter] } as SpireEntity);
    }
  }
  G.towerGen.build = () => structuredClone(map) as SpireFloorMap;
  const climb = newClimb(more);
  G.state.towerRuns[climb.key] = climb;
  await G.tower.openFloor(climb);
  return {
    G,
    climb,
    /** A tap on a thing, and the walk to it. */
    async tap(letter: string) {
      G.tower.figures.get(letter)!.click();
      await play(2000);
    },
    words: () => G.$$("#tower-screen .words").at(-1)?.textContent,
    popup: () => G.$("#popup.open h2")?.textContent,
    async press(label: string) {
      const buttons = G.$$("#popup.open .btn").filter(({ textContent }) => textContent?.includes(label));
      buttons.at(-1)!.click();
      await play(100);
    },
    /** Ends the fight. */
    async fight(win: boolean | null) {
      if (win) for (const foe of G.battle.foes) foe.hp = 0;
      if (win === false) G.battle.me.hp = 0;
      await Promise.all([G.battle.end(win), play(1000)]);
    },
  };
}
