/** The followers of the catalogue, beside the base ones: tamed monsters, and characters of their own. */

import type { CodexFollowerRow } from "../../catalogue/rows";
import { fixed, round } from "../basics/numbers";
import { own } from "../basics/own-rows";
import type { FollowerDef } from "../data/followers";
import type { MonsterDef } from "../data/monster-species";
import { G } from "../registry";
import { picture } from "../ui/parts";

declare module "../data/followers" {
  interface FollowerDef {
    rar?: string;
    /** The chance of each kind of action in a turn; a follower without them strikes every turn. */
    rates?: CodexFollowerRow["r"];
    /** The skills that it uses. */
    sk?: string[];
    /** What the first levels of its bond bring. */
    bond?: string[];
    /** A second entry under its monster's id, which old saves may name. */
    alias?: boolean;
    /** The picture that it borrows until it has its own. */
    spare?: string;
  }
}

const RATE_NAMES: Record<string, string> = {
  att: "Attack",
  heal: "Heal",
  buff: "Buff",
  debuff: "Debuff",
  spell: "Spell",
  prot: "Protect",
};

export function install() {
  for (const row of G.CODEX.fols) join(followerOf(row), own(G.MONSTERS, row.mid));
  if (G.CODEX.fols.length) return;
  for (const species of Object.values(G.MONSTERS)) {
    if (species.codex && species.fol) join(tamed(species), species);
  }
}

function join(follower: FollowerDef, monster?: MonsterDef) {
  G.FOLLOWERS[follower.id] = follower;
  if (!monster) return;
  G.FOLLOWER_FROM[monster.id] = follower.id;
  const key = `f_${monster.id}`;
  if (key !== follower.id) G.FOLLOWERS[key] = { ...follower, alias: true };
}

/** What a row of the catalogue makes of a follower. */
export function followerOf({
  id,
  name,
  tier = 1,
  rar,
  r = {},
  sk,
  bond,
  mid,
  spr = "wolf",
}: CodexFollowerRow): FollowerDef {
  const monster = own(G.MONSTERS, mid);
  const rates = Object.entries(r).map(([kind, rate]) => `${RATE_NAMES[kind]} ${round(rate * 100)}%`);
  return {
    id,
    name,
    tier,
    rar,
    rates: r,
    bond,
    sprite: `monsters/${monster?.sprite ?? (mid ? spr : id)}`,
    spare: monster ? undefined : `monsters/${spr}`,
    filter: "none",
    pow: powerOf(tier),
    el: monster?.el ?? "physical",
    sk: sk.filter((skill) => own(G.SKILLS, skill)),
    desc: `Tier ${tier} ${rar} follower. ${rates.join(", ") || "Rarely acts."}`,
  };
}

/** Where the catalogue has no rows of followers, monsters that can be tamed strike beside the hero. */
function tamed({ id, name, tiers: [lowest], sprite, el }: MonsterDef): FollowerDef {
  const tier = lowest || 1;
  return {
    id: `f_${id}`,
    name,
    tier,
    sprite: `monsters/${sprite}`,
    filter: "none",
    pow: powerOf(tier),
    el,
    desc: `Strikes foes with ${el} every turn. Tier ${tier}.`,
  };
}

function powerOf(tier: number) {
  return fixed(0.3 + 0.035 * tier, 3);
}

export function followerPicture({ sprite = "monsters/wolf", spare, filter }: FollowerDef) {
  return picture(sprite, [spare ?? [], "monsters/wolf"].flat(), filter);
}

/** Everybody whom the hero has adopted, by the id in his record. */
export function adopted() {
  return G.state.followers.flatMap((id) => {
    const row = own(G.FOLLOWERS, id);
    return row ? { ...row, id } : [];
  });
}
