/** What the hero wears: one set of gear a stat mode, each used where he has switched it on. */

import type { Slot } from "../data/gear-quality";
import { G } from "../registry";
import type { Player } from "../save/save-record";

declare module "../registry" {
  interface Registry {
    /** The gear in force for a stat mode. */
    getEquipped(mode?: StatMode): EquipmentMap;
    /** Whether a stat mode uses a set of gear of its own. */
    isPresetActive(mode?: StatMode): boolean;
  }
}

declare module "../save/save-record" {
  interface Player {
    equipped: EquipmentMap;
    /** One set of gear a stat mode; "default" mirrors what is worn. */
    presets?: Partial<Record<StatMode, EquipmentMap>>;
    activePresets?: Partial<Record<StatMode, boolean>>;
  }
}

export type StatMode = "default" | "dungeon" | "raids" | "pvp";
/** Slot to the uid of the item worn there. */
export type EquipmentMap = Partial<Record<Slot, string | null>>;

export function install() {
  G.getEquipped = getEquipped;
  G.isPresetActive = (mode = "default") => mode === "default" || !!G.state.player?.activePresets?.[mode];
}

function getEquipped(mode?: StatMode) {
  return G.state?.player ? gearOf(G.state.player, mode) : {};
}

/** The gear in force on a hero; the first look copies what he wears into the default preset. */
export function gearOf(player: Player, mode: StatMode = "default"): EquipmentMap {
  player.presets ??= {};
  player.presets.default ??= { ...player.equipped };
  const preset = mode !== "default" && G.isPresetActive(mode) ? player.presets[mode] : undefined;
  return preset ? withoutForged(preset) : (player.equipped ?? player.presets.default);
}

/** What lies at a smith's keeps its place in the presets, and helps nobody until it is back. */
function withoutForged(gear: EquipmentMap): EquipmentMap {
  return Object.fromEntries(Object.entries(gear).filter(([, uid]) => !G.itemByUid(uid)?.forging));
}

/** The gear of a preset, to be read and changed by these rules only. The first look copies the default one. */
export function presetGear(preset: StatMode): EquipmentMap {
  const { player } = G.state;
  player.presets ??= {};
  if (preset === "default") return player.equipped;
  player.presets[preset] ??= { ...player.equipped };
  return player.presets[preset];
}

/**
 * Empties a slot; what is no longer worn has none. HP and Mana stay as they are until the next regeneration,
 * unless the caller caps them.
 */
export function takeOff(slot: Slot | undefined, preset: StatMode = "default") {
  if (!slot) return;
  presetGear(preset)[slot] = null;
  if (preset === "default") mirrorDefault();
}

/** The default preset tells what is worn. */
export function mirrorDefault() {
  const { player } = G.state;
  player.presets = { ...player.presets, default: { ...player.equipped } };
  G.map.updatePlayerIcon();
}

/** Cuts HP and Mana to what the gear now allows. */
export function capBars() {
  const { player } = G.state;
  const { maxHp, maxMp } = G.calcStats(player);
  player.hp = Math.min(player.hp, maxHp);
  player.mp = Math.min(player.mp, maxMp);
}
