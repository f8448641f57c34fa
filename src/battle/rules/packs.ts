/** The foes of one fight: how many they are, who they are, and what happens when one of them falls. */
import { chance, randInt } from "../../basics/chance";
import { clamp, round } from "../../basics/numbers";
import type { MapEntity } from "../../bestiary/map-entity";
import { tierOf } from "../../bestiary/monster-stats";
import { G, provide } from "../../registry";
import type { BattleOptions, FoeActor } from "./actors";
import { alive } from "./sides";

declare module "../../registry" {
  interface Battle {
    packSize(ent: MapEntity, opts: BattleOptions): number;
    /** The monster at a place of the pack, 1 to 5. */
    packMember(ent: MapEntity, place: number): Partial<MapEntity>;
    /** Notices who has fallen and moves the target. Gives whether the whole pack is down. */
    checkFoes(): boolean;
  }
}

const LARGEST_PACK = 6;
/** Below each of these draws a dungeon's pack has 1, 2, 3 or 4 foes, above all of them 5. */
const DUNGEON_PACKS = [0.3, 0.6, 0.82, 0.95];
const WEAKENED_HP = 0.8;
const SPIRE_TIER = 10;

export function install() {
  provide(G.battle, { packSize, packMember, checkFoes });
}

function packSize(ent: MapEntity, { pack, dungeon }: BattleOptions) {
  if (pack) return clamp(round(pack), 1, LARGEST_PACK);
  if (!dungeon) return 1;
  if ((ent.rank ?? "normal") !== "normal") return 1 + escort(ent);
  const roll = Math.random();
  return 1 + DUNGEON_PACKS.filter((limit) => roll >= limit).length;
}

/** Who comes with the lord of a floor. */
function escort(ent: MapEntity) {
  const tier = tierOf(ent);
  const lord = ent.rank === "dungeonBoss";
  if (!chance(lord ? 0.3 + 0.04 * tier : 0.25)) return 0;
  return randInt(1, lord && tier >= 5 ? 3 : 2);
}

function packMember(ent: MapEntity, place: number): Partial<MapEntity> {
  const listed = G.battle.opts.tower?.group?.[place];
  if (listed) {
    const { mid, level, rank = "normal", element } = listed;
    return { mid, level, tier: SPIRE_TIER, rank, variant: null, element };
  }
  const led = ent.level ?? 1;
  const tier = tierOf(ent);
  const rolled = G.rollMonster(Math.random, led, tier, "normal");
  const below = (ent.rank ?? "normal") === "normal" ? 0 : 3;
  return { ...rolled, rank: "normal", level: Math.max(1, led + randInt(-1, 1) - below) };
}

/** Many ordinary foes in a dungeon are each weaker. */
export function weakenPack(foes: FoeActor[]) {
  const share = foes.length ** -0.5;
  for (const foe of foes.filter(({ rank }) => rank === "normal")) {
    foe.hp = foe.maxHp = Math.max(1, round(foe.maxHp * WEAKENED_HP));
    foe.att = round(foe.att * share);
    foe.mag = round(foe.mag * share);
  }
}

function checkFoes() {
  const { foes } = G.battle;
  const standing = foes.filter(alive);
  for (const foe of foes.filter((one) => !alive(one) && !one.dead)) {
    foe.dead = true;
    if (foes.length === 1) continue;
    G.battle.say(`${foe.name} is defeated!`, "sys");
    // The last one to fall dies with the victory.
    if (standing.length || foe !== G.battle.foe) G.battle.foeDies(foe);
  }
  if (!standing.length) return true;
  if (!alive(G.battle.foe)) {
    G.battle.foe = standing[0];
    G.battle.markTarget();
    G.battle.render();
  } else G.battle.updatePack();
  return false;
}
