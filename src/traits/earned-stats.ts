/** What worn gear, the class and timed boosts add to the hero's stats. */

import { guarded } from "../basics/guarded";
import { round } from "../basics/numbers";
import { own } from "../basics/own-rows";
import { battleMode, type HeroStats } from "../hero/hero-stats";
import { gearOf, type StatMode } from "../hero/worn-gear";
import { G, layer } from "../registry";
import type { Player } from "../save/save-record";
import { CLASS_PASSIVES } from "./class-passives";
import { ROAD_EFFECTS } from "./gear-effects";
import type { Moments } from "./moments";
import type { GearBonus } from "./records";

const PROFICIENCY = 1.05;
const BODILY: readonly string[] = ["sword", "axe", "mace", "dagger", "bow"];

export function install() {
  layer(G, "calcStats", (earlier) => (player = G.state.player, mode = battleMode()) => {
    // The earlier layers must come first: what follows changes their result in place.
    const stats = earlier(player, mode);
    guarded(() => addGear(stats, player, mode));
    guarded(() => change(stats, CLASS_PASSIVES, G.classPx(player)));
    stats.luck += G.boost("luck");
    stats.expBonus += G.boost("exp");
    stats.goldBonus += G.boost("gold");
    return stats;
  });
}

function addGear(stats: HeroStats, player: Player, mode: StatMode) {
  const bonus = G.gearBonus(player, { mode });
  handleWeapon(stats, player, mode, bonus);
  change(stats, ROAD_EFFECTS, bonus);
}

/** Who knows his weapon strikes harder with it. */
function handleWeapon(stats: HeroStats, player: Player, mode: StatMode, { wepProf, instProf }: GearBonus) {
  const weapon = G.itemByUid(gearOf(player, mode).weapon);
  // An empty hand or an item type without a "wtype" leaves the stats alone.
  const wtype = own(G.ITEM_TYPES, weapon?.type)?.wtype;
  if (!weapon || !wtype) return;
  const known = G.classDef(player.classId)?.weapons.includes(wtype);
  // Instrument proficiency stands in for the class's knowledge with a staff, weapon proficiency
  // with whatever is held.
  if (!known && !wepProf && !(instProf && wtype === "staff")) return;
  const { att = 0, mag = 0 } = G.itemDef(weapon)?.st ?? {};
  // The two checks are independent, so a staff whose item gives att raises both stats.
  if (BODILY.includes(wtype) || att > 0) stats.att = round(stats.att * PROFICIENCY);
  if (wtype === "staff" || mag > 0) stats.mag = round(stats.mag * PROFICIENCY);
}

function change(stats: HeroStats, table: object, numbers: object) {
  const rows = table as Record<string, Moments>;
  // Zeros, and fields without a "stats" step in the table, are passed over. The steps run in the
  // order of the numbers, not of the table, and each sees what the one before has left: def raised
  // by 20% and then swapped differs from def swapped and then raised.
  for (const [field, n] of Object.entries(numbers)) if (n) own(rows, field)?.stats?.(n, stats);
}
