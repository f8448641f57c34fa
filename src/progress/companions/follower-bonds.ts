/** Followers grow closer to the hero with every fight that they win together: they act more, and strike harder. */

import { round } from "../../basics/numbers";
import { own } from "../../basics/own-rows";
import type { FollowerActor } from "../../battle/rules/actors";
import { hasBossRank } from "../../bestiary/map-entity";
import { G, layer } from "../../registry";

declare module "../../registry" {
  interface Registry {
    bond: {
      rec(follower: string): BondRecord;
      /** From 1 to 4. */
      level(follower: string): number;
      /** The points that the next level takes; null at the last. */
      next(follower: string): number | null;
      /** What the level makes of its chances to act, and of its power. */
      mult(follower: string): { act: number; pow: number };
      /** What the bond has brought so far, as it is told. */
      perks(follower: string): string[];
      bonus(follower: string): BondBonus;
      /** The caller saves. */
      gain(follower: string, points: number): void;
    };
  }
  interface Battle {
    /** What the bond adds to the spoils of this fight. */
    _bondBonus: BondBonus | null;
  }
}

declare module "../../save/save-record" {
  interface SaveState {
    /** By follower. */
    folBond: Record<string, BondRecord>;
  }
}

export interface BondRecord {
  xp: number;
}

/** Shares. */
type BondBonus = Record<"exp" | "gold" | "orns", number>;

const LEVELS = [
  { name: "Wary", from: 0 },
  { name: "Trusted", from: 40 },
  { name: "Bonded", from: 180 },
  { name: "Soulbound", from: 600 },
];
const MOST_PERKS = 3;
const POINTS = { raid: 8, boss: 3, others: 1 };
const USUAL_POWER = 0.5;
const LEAST_RATE = 0.01;

export function install() {
  G.bond = { rec, level, next, mult, perks, bonus, gain };
  layer(G, "followerAct", (earlier) => (battle, follower) => earlier(battle, bonded(follower)));
  G.bus.on("fightEnd", growCloser);
  layer(G, "boostRewards", (earlier) => (rewards, ...fight) => {
    earlier(rewards, ...fight);
    const shares = G.battle._bondBonus;
    if (!shares) return;
    for (const gain of ["exp", "gold", "orns"] as const) {
      rewards[gain] = round(rewards[gain] * (1 + shares[gain]));
    }
    G.battle._bondBonus = null;
  });
}

function rec(follower: string) {
  const { folBond } = G.state;
  if (!Object.hasOwn(folBond, follower)) folBond[follower] = { xp: 0 };
  return folBond[follower];
}

function level(follower: string) {
  const { xp } = G.bond.rec(follower);
  return LEVELS.filter(({ from }) => xp >= from).length;
}

function next(follower: string) {
  return LEVELS[G.bond.level(follower)]?.from ?? null;
}

function mult(follower: string) {
  const grown = G.bond.level(follower) - 1;
  return { act: 1 + 0.15 * grown, pow: 1 + 0.2 * grown };
}

function perks(follower: string) {
  const unlocked = Math.min(MOST_PERKS, G.bond.level(follower));
  return own(G.FOLLOWERS, follower)?.bond?.slice(0, unlocked) ?? [];
}

/** Only these perks do something; the others are told. */
function bonus(follower: string): BondBonus {
  const texts = G.bond.perks(follower);
  const sum = (label: string) => {
    const clause = new RegExp(`${label} Bonus:\\s*\\+(\\d+(?:\\.\\d+)?)%`, "i");
    return texts.reduce((shares, text) => shares + Number(clause.exec(text)?.[1] ?? 0) / 100, 0);
  };
  return { exp: sum("EXP"), gold: sum("Gold"), orns: sum("(?:Gnosis|Keis)") };
}

function gain(follower: string, points: number) {
  const before = G.bond.level(follower);
  G.bond.rec(follower).xp += points;
  const now = G.bond.level(follower);
  if (now === before) return;
  const name = own(G.FOLLOWERS, follower)?.name ?? "Your follower";
  G.toast(`${name}: bond rises to ${LEVELS[now - 1].name}!`, "good");
}

/** The follower as bond and gear make it for this turn. */
function bonded(follower: FollowerActor): FollowerActor {
  const { rates, sk = [], pow = USUAL_POWER } = follower;
  if (!rates) return follower;
  const { bestial = 0, folAct = 0, folTurnCh = 0, grantSumSkills = [] } = G.battle.me.gear ?? {};
  const { act, pow: power } = G.bond.mult(follower.id);
  const eagerness = act * (1 + bestial);
  const added = G.boost("folact") + folAct + folTurnCh;
  const rateOf = (action: string, rate: number) => {
    if (rate > 0) return Math.max(LEAST_RATE, rate * eagerness + added);
    return action === "att" ? Math.max(0, folTurnCh) : 0;
  };
  const known = Object.entries({ att: 0, ...rates });
  return {
    ...follower,
    sk: [...new Set([...sk, ...grantSumSkills])],
    pow: pow * power * (1 + 0.5 * bestial),
    rates: Object.fromEntries(known.map(([action, rate]) => [action, rateOf(action, rate)])),
  };
}

/** A win pays what the bond was before it. */
function growCloser(win: boolean | null) {
  const { follower, ent } = G.battle;
  G.battle._bondBonus = null;
  if (!win || !follower?.id) return;
  G.battle._bondBonus = G.bond.bonus(follower.id);
  const points = ent.type === "raid" ? POINTS.raid : hasBossRank(ent) ? POINTS.boss : POINTS.others;
  G.bond.gain(follower.id, points);
}
