/** What single effects of gear do in a fight. Their rows in `gear-effects.ts` say when. */
import { chance } from "../basics/chance";
import { round } from "../basics/numbers";
import { own } from "../basics/own-rows";
import type { BattleActor } from "../battle/rules/actors";
import type { Fighter, HitResult } from "../battle/rules/battle-formulas";
import { isWardBroken } from "../battle/rules/hits";
import { alive } from "../battle/rules/sides";
import { G } from "../registry";
import type { Blow, Deed } from "./moments";

/**
 * The cap also bounds the factor of `critChain`: with n = 0.2 it grows no further than 1 + 0.2 × 5
 * × 0.5 = 1.5.
 */
const LONGEST_CRIT_CHAIN = 5;
/** The part of the damage that goes on to others. */
const COLLATERAL = 0.25;
/**
 * Shares of the damage: `next` for another foe, `same` where the target stands alone.
 */
const CHAIN = { next: 0.25, same: 0.2 };
const LIKELIEST_CHAIN = 0.75;

/**
 * A function, so that each call reads the gear of the fight going on. The empty object lets
 * callers give every number its own default.
 */
const gear = () => G.battle.me.gear ?? {};
const statusName = (id: string) => own(G.STATUSES, id)?.name.toLowerCase() ?? id;

// ---------- Questions about a blow ----------

export function isElemental({ el }: HitResult): boolean {
  return !!el && el !== "physical";
}

export function offhandIsFree(): boolean {
  // An unarmed hero does not count: a weapon is needed as well as the empty hand.
  const { weapon, offhand } = G.getEquipped(G.battle.mode);
  return !!weapon && !offhand;
}

export function suffers({ st }: Fighter): boolean {
  return Object.keys(st).some((id) => own(G.STATUSES, id)?.dot);
}

/** Harmful statuses, and stats that are lowered. */
export function afflictions({ st, buffs }: Fighter): number {
  // A lowered stat counts once, however far it is lowered: one harmful status with { def: -2, att:
  // 1 } makes 2.
  const statuses = Object.keys(st).filter((id) => own(G.STATUSES, id)?.neg);
  return statuses.length + Object.values(buffs).filter((steps) => steps < 0).length;
}

export function manaSpent(): number {
  const { mp, maxMp } = G.battle.me;
  // From 0 when full to 1 when empty: 30 of 100 gives 0.7. Without any maximum it is 0, which
  // avoids dividing by zero.
  return maxMp > 0 ? 1 - mp / maxMp : 0;
}

// ---------- While the hero strikes ----------

export function luckyStrike(n: number, { hit, options }: Blow): number {
  // 1 leaves the damage as it is. A blow that is critical already is not raised a second time.
  if (hit.crit || options.noCrit || !chance(n)) return 1;
  // Written to the shared hit, so whatever reads it afterwards treats the blow as critical.
  hit.crit = true;
  // `critD` may be negative: 0.3 gives 1.8, while -0.5 would give 1.0 and is lifted to 1.1.
  return Math.max(1.1, 1.5 + (gear().critD ?? 0));
}

export function critChain(n: number, { hit }: Blow): number {
  const { me } = G.battle;
  // The streak counts this blow too, and any blow that is not critical sets it back to 0. At n =
  // 0.2 the third critical blow in a row gives 1 + 0.2 × 3 × 0.5 = 1.3.
  me._critStreak = hit.crit ? Math.min(LONGEST_CRIT_CHAIN, (me._critStreak ?? 0) + 1) : 0;
  return 1 + n * me._critStreak * 0.5;
}

export function chainedTurn(n: number): number {
  // Reads the streak that `critChain` keeps. The effect is the flag for an extra action; the 1
  // returned changes no damage.
  if ((G.battle.me._critStreak ?? 0) >= 2 && chance(n)) G.battle._nextAvid = true;
  return 1;
}

// ---------- Meters that fill from blow to blow ----------

const fill = (meter: "apex" | "flask", by: number) => {
  const { me } = G.battle;
  // A meter not yet begun counts as 0, and a full one stays at 1.
  me[meter] = Math.min(1, (me[meter] ?? 0) + by);
};

export function fillApex(n: number, { skill }: Deed): void {
  if ((skill.pow ?? 0) > 0 && !chance(gear().apexSaver ?? 0)) fill("apex", n);
}

export function bringFlask(n: number): void {
  fill("flask", n * 0.4);
}

export function fillFlask(n: number, { skill }: Deed): void {
  if (skill.type === "mag" && !chance(gear().flaskSaver ?? 0)) fill("flask", n * 0.15);
}

export function drainFallen(n: number, { target }: Deed): void {
  if (!alive(target)) fill("flask", n * 0.5);
}

// ---------- What comes of a blow ----------

export function siphonLife(n: number, { total }: Deed): void {
  // Half of the blows give nothing. Otherwise 200 damage at n = 0.1 asks for 20 HP.
  if (chance(0.5)) gainHp("Life Siphon", total * n);
}

export function openVein(n: number, { target }: Deed): void {
  // The order matters: no status is tried on a fallen target or after a failed draw, and the line
  // is told only if it took hold.
  if (alive(target) && chance(n) && G.battle.tryStatus(target, "bleed", 1, 3)) {
    G.battle.say(`${target.name} begins bleeding from the strike!`, "sys");
  }
}

export function stagger(n: number, { target }: Deed): void {
  if (alive(target) && chance(n) && G.battle.tryStatus(target, "paralyzed", 1, 1)) {
    G.battle.say(`Turn Delay! ${target.name} is staggered!`, "me");
  }
}

export function spreadStatus(n: number, { target }: Deed): void {
  const { battle } = G;
  if (battle.foes.length < 2 || !chance(n)) return;
  // Only one status spreads, the first harmful one in the order of the keys, and the others are
  // given the target's own number for it.
  const first = Object.keys(target.st).find((id) => own(G.STATUSES, id)?.neg);
  const others = othersThan(target);
  if (!first || !others.length) return;
  for (const foe of others) battle.tryStatus(foe, first, 1, target.st[first]);
  battle.say(`Status Dispersal spreads ${statusName(first)}!`, "me");
}

export function kharosRitual(n: number): void {
  const { battle } = G;
  const { me } = battle;
  if (!me.maxWard || !chance(n)) return;
  // `||` also replaces a `baseAbsorb` of 0, which `??` would keep.
  const gained = battle.activateWard(me, 0.1, 2, me.baseAbsorb || 0.35);
  battle.applyBuffs(me, { att: 1, mag: 1 }, "Kharos Ritual", 3);
  if (gained) battle.say(`Kharos Ritual restores ${G.fmt(gained)} Ward and empowers you!`, "me");
}

/** Also skills that draw on the Ward can reach the others, where the shield has spikes. */
export function collateral(n: number, { target, skill, total }: Deed): void {
  const { colD = 0, spikedCol = 0 } = gear();
  const spikes = skill.scale === "ward" ? spikedCol : 0;
  // One draw serves all the other foes. Spikes raise the chance and the damage alike: n = 0.2 with
  // spikes of 0.1 gives a chance of 0.3.
  if (skill.aoe || n + spikes <= 0 || !chance(n + spikes)) return;
  for (const foe of othersThan(target)) {
    // With `colD` 0.15 and spikes of 0.1, the share is 0.25 + 0.15 + 0.1 = 0.5, so 200 damage
    // passes on 100 to each.
    const damage = pass(foe, total * (COLLATERAL + colD + spikes));
    G.battle.say(`Collateral damage: ${foe.name} takes ${damage}.`, "me");
  }
  G.battle.renderBars();
}

export function chain(n: number, { target, skill, total }: Deed): void {
  if (skill.aoe || !chance(Math.min(LIKELIEST_CHAIN, n))) return;
  // The first other foe alive is chosen; the target is hit again only if it stands alone. Of 200
  // damage that is 50 or 40.
  const next = othersThan(target)[0] ?? (alive(target) ? target : undefined);
  if (!next) return;
  const damage = pass(next, total * (next === target ? CHAIN.same : CHAIN.next));
  G.battle.say(`⚡ Chain Damage: ${next.name} takes ${damage}!`, "me");
  G.battle.renderBars();
}

function othersThan(target: BattleActor) {
  return G.battle.foes.filter((foe) => foe !== target && alive(foe));
}

function pass(foe: BattleActor, share: number) {
  // Even the smallest share costs 1 HP. The number is returned so that the line tells what was
  // dealt.
  const damage = Math.max(1, round(share));
  G.battle.applyDamage(foe, damage);
  G.battle.pop(foe, String(damage), "foe-hit");
  return damage;
}

export async function followUp(n: number, { target }: Deed): Promise<void> {
  const { follower } = G.battle;
  // Awaited, so the promise settles only after the follower's turn is over.
  if (follower && alive(target) && chance(n)) await G.battle.followerTurn(follower);
}

// ---------- What comes back ----------

export function mendWard(n: number): void {
  const { me } = G.battle;
  // Mends a Ward that is up, but neither raises a lapsed one nor restores a broken one.
  if (n <= 0 || !G.battle.wardOn(me) || isWardBroken(me)) return;
  // With 200 as the maximum, n = 0.05 and a boost of 0.5, the gain is 200 × 0.05 × 1.5 = 15.
  const gain = Math.max(1, round(me.maxWard * n * (1 + (gear().wardRecBoost ?? 0))));
  me.ward = Math.min(me.maxWard, me.ward + gain);
}

export function regainHp(n: number): void {
  // Without the test, the minimum of 1 would heal even at n = 0.
  if (n > 0) gainHp("HP Regen", Math.max(1, round(G.battle.me.maxHp * n)));
}

export function regainMana(n: number): void {
  if (n > 0) gainMana("Mana Regen", G.battle.me.maxMp * n);
}

export function wardToHp(n: number, absorbed: number): void {
  if (n > 0) gainHp("HP-Ward Recovery", round(absorbed * n));
}

export function wardToMana(n: number, absorbed: number): void {
  if (n > 0) gainMana("Mana-Ward Recovery", absorbed * n);
}

function gainHp(source: string, hp: number) {
  const gain = G.battle.heal(G.battle.me, hp);
  if (gain) G.battle.say(`${source}: +${gain} HP.`, "me");
}

function gainMana(source: string, mana: number) {
  const { me } = G.battle;
  // Rounded up to at least 1, then held to the room left: at 95 of 100, a gain of 8 becomes 5. At
  // full Mana nothing is told.
  const gain = Math.min(me.maxMp - me.mp, Math.max(1, round(mana)));
  if (gain <= 0) return;
  me.mp += gain;
  G.battle.say(`${source}: +${gain} MP.`, "me");
}

export function damageProtect(n: number): boolean {
  // Keeps no mark in the battle, unlike `secondChance`, so every call draws anew.
  if (!chance(n)) return false;
  G.battle.say("Damage Protect! You survive the lethal blow.", "sys");
  return true;
}

// ---------- When a fight begins ----------

export function raiseWard(turns: number): void {
  const { me } = G.battle;
  if (turns <= 0 || !me.maxWard) return;
  // The better of the hero's own absorption and his class's counts, with 0.5 standing in where the
  // class names none.
  G.battle.activateWard(me, 1, round(turns), Math.max(me.baseAbsorb, me.gear?.px?.baseAbsorb ?? 0.5));
  G.battle.renderBars();
}

export function callFirst(n: number): void {
  const { battle, state } = G;
  if (!G.isSummonerClass(state.player.classId) || battle.opts.pvp || !battle.summonRoom() || !chance(n)) {
    return;
  }
  const [first] = battle.collectEquippedSummonSkills();
  // Silent, because the line below tells of the arrival in its own words.
  const called = battle.spawnSummon(first, { silent: true });
  if (!called) return;
  battle.renderSummons();
  battle.say(`Summon Spell Start: ${called.name} joins immediately!`, "me");
}
