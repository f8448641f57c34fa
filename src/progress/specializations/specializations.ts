/** A second calling beside the class: one at a time, with stats, spells and a look of its own. */

import type { CodexSpecRow } from "../../../catalogue/rows";
import { guarded } from "../../basics/guarded";
import { fmt } from "../../basics/numbers";
import { own } from "../../basics/own-rows";
import { announceSkills } from "../../hero/class-skills";
import { G, layer, provide } from "../../registry";
import type { Player } from "../../save/save-record";
import type { ClassPassives } from "../../traits/class-passives";

declare module "../../registry" {
  interface Registry {
    SPECS: Record<string, SpecDef>;
    /** The hero's specialization. */
    specDef(player?: Player): SpecDef | null;
    /** The level from which it can be chosen. */
    specLevel(spec: SpecDef): number;
    specCan(spec: SpecDef, player?: Player): SpecVerdict;
    /** Chooses a specialization, pays for it, and forgets the spells of the one before. */
    setSpec(id: string, player?: Player): boolean;
    /** Learns what is due of its spells, and gives their ids. */
    learnSpecSkills(player?: Player): string[];
  }
}

declare module "../../save/save-record" {
  interface Player {
    spec?: string;
    /** The first choice was made: every other one has its price. */
    specUsed?: boolean;
  }
}

/** The rows of the catalogue, and those that an Order grants. */
export interface SpecDef extends Partial<Omit<CodexSpecRow, "px">> {
  id: string;
  name: string;
  /** Its picture among the heroes. */
  sprite?: string;
  filter?: string;
  px?: ClassPassives;
}

type SpecVerdict = { ok: true; cost: number } | { ok: false; why: string };

/** The price by tier of one that names none. */
const SPEC_COSTS: Record<number, number> = {
  1: 10_000,
  2: 15_000,
  3: 25_000,
  4: 50_000,
  5: 100_000,
  6: 175_000,
  7: 250_000,
  8: 350_000,
  9: 500_000,
  10: 750_000,
};
const USUAL_COST = 50_000;
const USUAL_TIER = 3;

/** What their abilities do. */
const SPEC_PX: Record<string, ClassPassives> = {
  sp_bard: { lull: 0.2 },
  sp_charmer: { lull: 0.3 },
  sp_cataphract: { wardStart: 5, wardRec: 0.03, baseAbsorb: 0.5 },
  sp_benefactor: { sum: 1.3, fastSummon: 0.5 },
  sp_magus: { mpRed: 0.25 },
  sp_maji: { mpRed: 0.5 },
  sp_ranger: { acc: 0.3 },
  sp_time_mage: { stasisCh: 0.12 },
  sp_chronomancer: { stasisCh: 0.2 },
  sp_tamer: { fol: 0.15, folAct: 0.1 },
  sp_beastmaster: { fol: 0.1, folAct: 0.05 },
  sp_assassin: { lowHp: 0.35, sCh: 0.3 },
  sp_duelist: { hybrid: 0.15 },
  sp_zwei_fencer: { spellD: 0.12, hybrid: 0.12 },
};

/** Spells that they teach besides those of the catalogue, with their levels. */
const MORE_SKILLS: Record<string, Record<string, number>> = { sp_bard: { x_appease_ii: 175 } };

export function install() {
  G.SPECS = Object.fromEntries(G.CODEX.specs.map((row) => [row.id, specOf(row)]));
  G.specDef = (player: Player | undefined = G.state?.player) => own(G.SPECS, player?.spec) ?? null;
  G.specLevel = ({ level, tier = USUAL_TIER }) => level ?? G.classUnlockLevel(tier);
  provide(G, { specCan, setSpec, learnSpecSkills });
  layer(G, "gainExp", (earlier) => (...args) => {
    const levels = earlier(...args);
    guarded(() => announceSkills(G.learnSpecSkills()));
    return levels;
  });
  layer(G, "load", (earlier) => () => {
    const state = earlier();
    guarded(() => G.learnSpecSkills());
    return state;
  });
}

function specOf(row: CodexSpecRow): SpecDef {
  const { id, px } = row;
  const skLv = { ...row.skLv, ...MORE_SKILLS[id] };
  const skills = [...new Set([...row.skills, ...Object.keys(skLv)])].filter((skill) => own(G.SKILLS, skill));
  return { ...row, sprite: id, filter: "none", px: { ...px, ...SPEC_PX[id] }, skLv, skills };
}

function specCan(spec: SpecDef, player: Player | undefined = G.state?.player): SpecVerdict {
  if (!player) return { ok: false, why: "No player" };
  const level = G.specLevel(spec);
  if (player.level < level) return { ok: false, why: `Requires level ${level}` };
  if (G.specDef(player)?.id === spec.id) return { ok: false, why: "Active" };
  const cost = player.specUsed ? (spec.cost ?? SPEC_COSTS[spec.tier ?? 0] ?? USUAL_COST) : 0;
  return player.orns < cost ? { ok: false, why: `${fmt(cost)} Gnosis` } : { ok: true, cost };
}

function setSpec(id: string, player: Player | undefined = G.state?.player) {
  const spec = own(G.SPECS, id);
  if (!player || !spec) return false;
  const verdict = G.specCan(spec, player);
  if (!verdict.ok) {
    G.toast(verdict.why, "bad");
    return false;
  }
  G.pay({ orns: verdict.cost }, "specialization"); // once, when two devices choose before they hear of each other
  forgetSkills(player);
  Object.assign(player, { spec: id, specUsed: true, useSpecLook: true });
  G.learnSpecSkills(player);
  G.save();
  G.map.updatePlayerIcon();
  G.toast(`Specialization: ${spec.name}`, "good");
  return true;
}

/** What a class of the hero teaches as well, he keeps. */
function forgetSkills(player: Player) {
  const taught = player.ownedClasses.flatMap((owned) => {
    const { skills = [], skLv } = G.classDef(owned) ?? {};
    return skills.filter((skill) => (own(skLv, skill) ?? 1) <= player.level);
  });
  const forgotten = (G.specDef(player)?.skills ?? []).filter((skill) => !taught.includes(skill));
  player.learned = player.learned.filter((skill) => !forgotten.includes(skill));
  for (const slots of Object.values(player.loadouts ?? {})) {
    for (const [place, skill] of slots.entries()) if (forgotten.includes(skill!)) slots[place] = null;
  }
}

function learnSpecSkills(player: Player | undefined = G.state?.player) {
  const { skills = [], skLv } = (player && G.specDef(player)) ?? {};
  const due = skills.filter(
    (skill) =>
      own(G.SKILLS, skill) && !player!.learned.includes(skill) && (own(skLv, skill) ?? 1) <= player!.level,
  );
  for (const skill of due) {
    player!.learned.push(skill);
    G.autoSlot(skill);
  }
  return due;
}
