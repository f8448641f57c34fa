/** The short lists of skills with which a hero fights, one a stat mode. */

import { own } from "../basics/own-rows";
import { G, provide } from "../registry";
import type { Player } from "../save/save-record";
import type { StatMode } from "./worn-gear";

declare module "../registry" {
  interface Registry {
    /** The names of the loadouts, in the order of their tabs. */
    LOADOUTS: Record<StatMode, string>;
    skillSlots(player?: Player): number;
    /** Whether a stat mode uses a loadout of its own. */
    isSpellLoadoutActive(mode?: StatMode): boolean;
    /** The stored list itself, null for an empty slot; the caller writes into it and saves. */
    loadout(key: StatMode): (string | null)[];
    /** What can be cast in the present fight, in the order of the slots. */
    battleLoadout(): string[];
    /** Puts a newly learned skill into the first empty slot. */
    autoSlot(id: string): void;
  }
}

declare module "../save/save-record" {
  interface Player {
    activeSpells?: Partial<Record<StatMode, boolean>>;
    loadouts?: Partial<Record<StatMode, (string | null)[]>>;
  }
}

const STORED_SLOTS = 12;
const DEFAULT_SLOTS = 5;
/** So many spells a fight keeps under the thumb. */
export const AT_HAND = 4;

export function install() {
  G.LOADOUTS = { default: "Default", dungeon: "Dungeon", pvp: "PvP", raids: "Raids" };
  G.isSpellLoadoutActive = (mode = "default") => mode === "default" || !!G.state.player?.activeSpells?.[mode];
  provide(G, { skillSlots, loadout, battleLoadout, autoSlot });
}

function skillSlots(player: Player | undefined = G.state?.player) {
  if (!player) return DEFAULT_SLOTS;
  const hero = G.classDef(player.classId);
  const spec = G.specDef(player);
  const slots = hero?.slots || G.CLASS_SLOTS[hero?.tier ?? 0] || DEFAULT_SLOTS;
  return Math.max(1, slots + (spec?.slots ?? 0));
}

function loadout(key: StatMode) {
  const { player } = G.state;
  player.loadouts ??= {
    default: player.learned.filter((id) => own(G.SKILLS, id)).slice(0, STORED_SLOTS),
  };
  player.loadouts[key] ??= [...(player.loadouts.default ?? [])];
  const list = player.loadouts[key];
  while (list.length < STORED_SLOTS) list.push(null);
  return list;
}

function battleLoadout() {
  const mode = G.battle.mode ?? "default";
  const listed = castable(mode !== "default" && G.isSpellLoadoutActive(mode) ? mode : "default");
  return listed.length ? listed : castable("default");
}

function castable(key: StatMode) {
  const { learned } = G.state.player;
  return G.loadout(key)
    .slice(0, G.skillSlots())
    .filter((id): id is string => !!own(G.SKILLS, id) && learned.includes(id!));
}

function autoSlot(id: string) {
  const list = G.loadout("default");
  const free = list.slice(0, G.skillSlots()).indexOf(null);
  if (free < 0 || list.includes(id)) return;
  list[free] = id;
}
