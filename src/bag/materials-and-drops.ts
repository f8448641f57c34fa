/** The Blacksmith's materials, and what a beaten monster carries besides gear. */
import type { CodexMaterialRow } from "../../catalogue/rows";
import { chance, pick, randInt } from "../basics/chance";
import { round } from "../basics/numbers";
import { add, own } from "../basics/own-rows";
import type { MapEntity, MonsterRank } from "../bestiary/map-entity";
import { G, layer } from "../registry";
import type { Counts } from "../save/save-record";
import type { Rewards } from "./purse";

declare module "../registry" {
  interface Registry {
    /** Adds what the beaten monster carries, in place. */
    codexMatDrops(ent: Partial<MapEntity>, rank: MonsterRank, mats: Counts, rewards?: Rewards): void;
  }
}

/** The most of a material, and the chances of a consumable and of a gem. */
interface Luck {
  most: number;
  item: number;
  gem: number;
}
const LUCK: Partial<Record<MonsterRank, Luck>> = {
  normal: { most: 1, item: 0.12, gem: 0.05 },
  boss: { most: 3, item: 0.35, gem: 0.2 },
  dungeonBoss: { most: 3, item: 0.35, gem: 0.2 },
  raid: { most: 5, item: 0.6, gem: 0.5 },
};
const OTHER_LUCK: Luck = { most: 2, item: 0.35, gem: 0.2 };

export function install() {
  for (const [key, row] of Object.entries(G.CODEX.mats)) G.MATS[`cm_${key}`] = materialOf(key, row);
  G.codexMatDrops = codexMatDrops;
  layer(G, "upgradeCost", (earlier) => (it) => {
    const cost = earlier(it);
    const row = G.itemDef(it);
    const needed = (row?.mat ?? []).filter((key) => own(G.MATS, `cm_${key}`));
    if (!row || !needed.length) return cost;
    const count = smithAsks(Math.ceil((it.lvl ?? 1) * (0.5 + row.tier / 10)));
    return { ...cost, mats: Object.fromEntries(needed.map((key) => [`cm_${key}`, count])) };
  });
}

function materialOf(key: string, { name, x }: CodexMaterialRow) {
  const hash = G.hashStr(key);
  // Ores are told apart by their hue alone; what has a picture keeps its nature.
  const isOre = G.matIconSrc(key) === G.matIconSrc("ore");
  return {
    name,
    icon: "ore",
    filter: isOre
      ? `hue-rotate(${hash % 360}deg) saturate(1.6)`
      : `sepia(0.35) hue-rotate(${(hash % 50) - 25}deg) saturate(1.3)`,
    desc: x ? "A rare material carried by certain monsters." : "Blacksmith material for upgrading gear.",
  };
}

function codexMatDrops(ent: Partial<MapEntity>, rank: MonsterRank, gained: Counts, rewards?: Rewards) {
  const { most, item, gem } = own(LUCK, rank) ?? OTHER_LUCK;
  const carried = (mark: string, table: object | undefined, prefix = "") =>
    (G.monsterDef(ent.mid)?.dr ?? [])
      .filter((entry) => entry.startsWith(mark))
      .map((entry) => prefix + entry.slice(mark.length))
      .filter((id) => table && Object.hasOwn(table, id));

  const ownMats = carried("m:", G.MATS, "cm_");
  if (ownMats.length && chance(0.6)) add(gained, pick(ownMats), randInt(1, most + 1));
  if (chance(0.35)) {
    const found = commonMats((ent.tier ?? 1) + 1);
    if (found.length) add(gained, pick(found), randInt(1, most));
  }
  if (!rewards) return;
  const items = carried("u:", G.CONSUMABLES);
  if (items.length && chance(item)) add(rewards.cons, pick(items), 1);
  const gems = carried("a:", G.ADORNS);
  if (gems.length && chance(gem)) {
    const id = pick(gems);
    rewards.adorns ??= {};
    add(rewards.adorns, `${id}:${G.ADORNS[id].t}`, 1);
  }
}

/** What any monster may carry, up to a tier. */
function commonMats(highest: number) {
  return Object.entries(G.CODEX.mats).flatMap(([key, { tier = 1, x }]) =>
    x || tier > highest ? [] : `cm_${key}`,
  );
}

/** A number of materials as the Blacksmith asks for it: a boost can make him modest. */
export function smithAsks(count: number) {
  return count && Math.max(1, round(count * (1 + G.boost("smith"))));
}
