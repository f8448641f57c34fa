/**
 * What the hero's gear and class do in a fight. These layers lie around its steps, and ask the rows of both tables
 * at their moments.
 */
import { chance } from "../basics/chance";
import { guarded } from "../basics/guarded";
import { clamp, round } from "../basics/numbers";
import { own } from "../basics/own-rows";
import { $ } from "../basics/page-elements";
import type { BattleActor, FoeActor } from "../battle/rules/actors";
import type { HitResult, StrikeDef } from "../battle/rules/battle-formulas";
import { befall } from "../battle/rules/hits";
import { alive, isHelpless } from "../battle/rules/sides";
import { G, layer } from "../registry";
import { asked, factorOf } from "./asked";
import { isElemental } from "./deeds";
import type { Blow, Deed } from "./moments";

declare module "../registry" {
  // The layers below pass these flags to one another on the shared battle object. arm clears the
  // Avidity, Second Chance and Mana Rush flags at the start of each fight.
  interface Battle {
    /** Avidity: the hero acts again before the foes do. This action has it, the one before had it, the next will. */
    _avid: boolean;
    _lastAvid: boolean;
    /**
     * Lasts for one action: act clears it whether or not it was used, so a grant that meets an
     * action right after an extra turn is lost.
     */
    _nextAvid: boolean;
    _avidSaid: boolean;
    /** This skill takes more Mana than it costs, and strikes harder. */
    _mpOver: boolean;
    /** The skill that resolves has landed a critical hit. */
    _pxCrit: boolean;
    /** Second Chance and Mana Rush have been spent. */
    _sc: boolean;
    _rush: boolean;
  }
}

declare module "../battle/rules/actors" {
  interface HeroActor {
    /** Meters from 0 to 1 that fill from blow to blow. */
    apex?: number;
    flask?: number;
    /** Critical hits in a row. */
    _critStreak?: number;
  }
}

/**
 * The cap on gear's Avidity, which maxAvid raises: with avid 0.3 and maxAvid 0.05 the chance is
 * 0.2.
 */
const LIKELIEST_AVIDITY = 0.15;
const LIKELIEST_DODGE = 0.5;
/** What a plain attack with an elemental weapon may leave, and for how many turns. */
const WEAPON_STATUS: Record<string, [status: string, turns: number]> = {
  fire: ["burn", 3],
  water: ["frozen", 1],
  lightning: ["paralyzed", 3],
  earthen: ["rot", 3],
};
const WEAPON_STATUS_CHANCE = 0.15;
const USUAL_SIZE = 1.38;

export function install() {
  const { battle } = G;
  // Has to be taken before the useSkill layer is laid on, or a counter would set off the cast and
  // hurt rows and the weapon's status.
  const plainSkill = battle.useSkill; // a counter brings nothing of what follows
  layer(battle, "start", start);
  layer(battle, "act", act);
  layer(battle, "foeAct", foeAct(plainSkill));
  layer(battle, "calcDamage", calcDamage);
  layer(battle, "dodged", dodged);
  layer(battle, "useSkill", useSkill);
  layer(battle, "applyDamage", applyDamage);
  layer(battle, "startTurn", startTurn);
  layer(battle, "tryStatus", tryStatus);
  layer(battle, "heal", heal);
}

// ---------- A fight begins ----------

function start(earlier: typeof G.battle.start): typeof earlier {
  return (ent, opts) => {
    const { state } = G;
    const { activeFollower } = state;
    // A class that may have no followers fights without one. The follower is put away only while
    // the fight is set up, and finally brings it back even if the setup throws.
    if (G.noFollowers(state.player.classId)) state.activeFollower = null;
    try {
      earlier(ent, opts);
    } finally {
      state.activeFollower = activeFollower;
    }
    if (G.battle.active) guarded(arm);
  };
}

/**
 * Works out the gear once and keeps it on me.gear, from which the other layers read. Until this
 * has run they find no gear and fall back on their defaults.
 */
function arm() {
  const { battle, state } = G;
  const { me, mode, opts } = battle;
  const gear = G.gearCombat(state.player, { pvp: !!opts.pvp, mode });
  me.gear = gear;
  me.statusImmune = [...new Set([...me.statusImmune, ...gear.imm])];
  me.resist = [...new Set([...me.resist, ...gear.elRes])];
  // The better of the hero's own share and the class's or gear's counts, and wardAbsorb is added
  // on top: 0.1 against 0.2 with 0.05 more gives 0.25. The cap of 0.95 keeps a Ward from taking a
  // whole hit by this share.
  me.baseAbsorb = clamp(Math.max(me.baseAbsorb, gear.px.baseAbsorb ?? 0) + gear.wardAbsorb, 0, 0.95);
  Object.assign(battle, { _sc: false, _rush: false, _avid: false, _lastAvid: false, _nextAvid: false });
  standTall(gear.spriteSize);
  // Comes last, so that the rows find the gear in place and the flags cleared.
  for (const begin of asked("begin")) begin();
}

function standTall(size: number) {
  const { style } = $("#side-me .slot-hero") ?? {};
  // Size 1.5 gives 1.38 + 0.07 = 1.45. The addition stops at 0.4, so no size goes beyond 1.78.
  if (size > 1) style?.setProperty("--us", (USUAL_SIZE + Math.min(0.4, (size - 1) * 0.14)).toFixed(2));
  else style?.removeProperty("--us");
}

// ---------- A round ----------

function act(earlier: typeof G.battle.act): typeof earlier {
  return async (kind, arg, options) => {
    const { battle } = G;
    const { me } = battle;
    // Checked before any draw, since a second call during a running action would overwrite _avid
    // while foeAct still needs it.
    if (battle.busy || !battle.active) return;
    const { avid = 0, maxAvid = 0, mpOverspend = 0, px = {} } = me.gear ?? {};
    const eager = Math.min(LIKELIEST_AVIDITY + maxAvid, avid);
    const quick = kind === "attack" || kind === "skill" || kind === "item";
    // An extra turn is never followed by another: _lastAvid holds the previous action's result
    // until the line below replaces it. Other kinds of action give no extra turn, but they do
    // clear the way for the next.
    battle._avid = quick && !battle._lastAvid && (luck(eager) || battle._nextAvid);
    battle._nextAvid = false;
    battle._lastAvid = battle._avid;
    battle._avidSaid = false;
    battle._mpOver = kind === "skill" && luck(mpOverspend);
    const free = kind === "skill" && luck(px.mSiph);

    const before = me.mp;
    await earlier(kind, arg, options);
    // Compares the mana before and after, so a skill that was refused or cost nothing is neither
    // refunded nor charged. If both draws succeeded, the refund wins and no extra is taken.
    if (battle.active && me.mp < before) {
      if (free) returnMana(before);
      else if (battle._mpOver) overspend(before);
    }
    battle._avid = battle._mpOver = false;
  };
}

/** No draw where nothing can be won. */
const luck = (odds = 0) => odds > 0 && chance(odds);

function returnMana(before: number) {
  const { battle } = G;
  battle.me.mp = Math.min(battle.me.maxMp, before);
  battle.say("Mana Siphon: the spell cost no mana.", "sys");
  battle.renderBars();
}

function overspend(before: number) {
  const { battle } = G;
  const { me } = battle;
  // 15% of the mana just spent, but no more than is left: 40 spent costs 6 more, or 4 if only 4
  // remain. A cost that rounds to zero passes without a message.
  const extra = Math.min(me.mp, round((before - me.mp) * 0.15));
  if (extra <= 0) return;
  me.mp -= extra;
  battle.say(`Mana Overspend: +25% Spell Power (-${extra} MP).`, "sys");
  battle.renderBars();
}

function foeAct(plainSkill: typeof G.battle.useSkill) {
  return (earlier: typeof G.battle.foeAct): typeof earlier =>
    async (foe = G.battle.foe) => {
      const { battle } = G;
      if (battle._avid) return passOver();
      // A fallen or helpless foe is not held up by the rows; it goes straight on to the earlier
      // step.
      const able = alive(foe) && !isHelpless(foe);
      if (able && asked("forestall").some((holds) => holds(foe))) return;
      const { hp } = battle.me;
      await earlier(foe);
      // Compares HP before and after the foe's whole turn, so a blow that the Ward took entirely,
      // or that was healed back, brings no counter.
      if (battle.me.hp < hp) await counter(foe, plainSkill);
    };
}

function passOver() {
  const { battle } = G;
  const { me } = battle;
  // foeAct comes here for each foe that is passed over, but one action announces its extra turn
  // once.
  if (battle._avidSaid) return;
  battle._avidSaid = true;
  battle.say("⚡ Avidity! Your speed grants an extra turn before your foes!", "me");
  battle.pop(me, "⚡ EXTRA TURN!", "ward");
  battle.banner(me.name || "Hero", "⚡ Avidity (Extra Turn)");
}

async function counter(foe: FoeActor, plainSkill: typeof G.battle.useSkill) {
  const { me } = G.battle;
  const { ctrC, ctrD = 0 } = me.gear?.px ?? {};
  // The draw stands last, so that none is made when either side has fallen or the fight is against
  // a player.
  if (!alive(me) || !alive(foe) || G.battle.opts.pvp || !luck(ctrC)) return;
  G.battle.say("You counter the attack!", "me");
  const pow = 1 + ctrD;
  // The power of a plain attack counts for nothing, so the arm behind it is stronger.
  const attackValue = G.battle.stat(me, "att") * pow;
  const blow = { name: "Counter", type: "phys", el: "physical", pow, basic: true } as const;
  await plainSkill(me, foe, blow, { attackValue });
}

function startTurn(earlier: typeof G.battle.startTurn): typeof earlier {
  return (unit) => {
    if (unit === G.battle.me) {
      for (const turn of asked("turn")) turn();
      // Runs before the earlier step, so a status that ends here is already gone when that step
      // begins.
      ageStatuses(unit);
    }
    return earlier(unit);
  };
}

/** Harmful statuses fade faster, helpful ones stay longer. */
function ageStatuses({ st, gear }: BattleActor) {
  // Object.keys makes a list of its own, so deleting from st does not disturb the loop. An id
  // without a row in STATUSES counts as helpful.
  for (const id of Object.keys(st)) {
    const harmful = own(G.STATUSES, id)?.neg;
    if (harmful && luck(gear?.dFade)) st[id]--;
    else if (!harmful && luck(gear?.bDur)) st[id]++;
    if (st[id] <= 0) delete st[id];
  }
}

// ---------- A blow ----------

function calcDamage(earlier: typeof G.battle.calcDamage): typeof earlier {
  return (attacker, target, skill, options = {}) => {
    const { me } = G.battle;
    if (!me?.gear) return earlier(attacker, target, skill, options);
    const bySummon = options.isSummon || attacker.isSummon;
    // Only a blow of the hero's own: summons are ruled out, and so is a blow struck under another
    // actor's name.
    const byHero = attacker === me && !bySummon && !options.actorName;
    const { el = {}, elResPct = {}, fol = 0, px = {} } = me.gear;

    // Works out one complete hit with the factors of both sides. It is a function because a blow
    // may have to be worked out a second time as a physical one.
    const strike = (used: StrikeDef, more = options) => {
      const hit = earlier(attacker, target, used, more);
      const blow: Blow = { attacker, target, skill: used, options: more, hit };
      // Resistance of 0.3 leaves 0.7 of the damage, 0.8 leaves the floor of 0.4, and a negative
      // -0.05 raises it to 1.05.
      const kept = isElemental(hit) ? Math.max(0.4, 1 - (elResPct[hit.el!] ?? 0)) : 1;
      if (target === me) scale(hit, () => kept * factorOf("endure", blow));
      if (attacker.side !== "me" || bySummon) return blow;
      const ofElement = 1 + (el[hit.el ?? "physical"] ?? 0);
      // The hero's blow asks the strike rows, while others on his side get the follower bonus
      // instead. Summons have already left above with neither.
      scale(hit, () => ofElement * (byHero ? factorOf("strike", blow) : 1 + fol));
      return blow;
    };

    const blow = strike(skill);
    const { hit } = blow;
    if (!byHero) return hit;
    // When hit.em is zero or absent, the blow is reckoned again as physical without the weapon's
    // element, and a share of that becomes the damage: 200 with immD 0.25 gives 50.
    if (!hit.em && px.immD) {
      const bare = strike({ ...skill, el: "physical" }, { ...options, noWeaponEl: true });
      hit.dmg = Math.max(1, round(bare.hit.dmg * px.immD));
    }
    scale(hit, () => factorOf("press", blow));
    // A skill may land several hits, so one critical hit keeps the flag set until useSkill clears
    // it.
    G.battle._pxCrit ||= hit.crit;
    return hit;
  };
}

/**
 * Takes a function, so that the rows are not asked about a hit without damage. Such a hit stays at
 * zero, and any other keeps at least 1.
 */
function scale(hit: HitResult, factor: () => number) {
  if (hit.dmg > 0) hit.dmg = Math.max(1, round(hit.dmg * factor()));
}

function dodged(earlier: typeof G.battle.dodged): typeof earlier {
  return (attacker, target) => {
    const miss = earlier(attacker, target);
    // Accuracy turns only a dodge into a hit; other kinds of miss stand.
    if (miss === "dodge" && attacker.side === "me" && luck(attacker.gear?.acc)) return false;
    if (miss || target !== G.battle.me) return miss;
    const { dodge = 0, px = {} } = G.battle.me.gear ?? {};
    // Two separate draws: the gear's dodge up to its cap, then maxDodge times the share lost. With
    // maxDodge 0.4 and a quarter of his HP left, the second chance is 0.3. px.feather may name
    // Mana as the measure.
    return (luck(Math.min(LIKELIEST_DODGE, dodge)) || luck((px.maxDodge ?? 0) * lost(px.feather))) && "dodge";
  };
}

/** The share of HP or Mana that the hero has lost. */
function lost(what: "hp" | "mp" = "hp") {
  const { hp, maxHp, mp, maxMp } = G.battle.me;
  // A hero without any Mana counts as having lost all of it, and the fallback of 1 avoids dividing
  // by zero.
  return what === "mp" ? 1 - mp / (maxMp || 1) : 1 - hp / maxHp;
}

function useSkill(earlier: typeof G.battle.useSkill): typeof earlier {
  return async (attacker, target, skill, options = {}) => {
    const { battle } = G;
    battle._pxCrit = false;
    const total = await earlier(attacker, target, skill, options);
    if (attacker !== battle.me || options.actorName || options.isSummon || !battle.active) return total;
    // Copies the critical flag now, because a row that uses another skill would reset it before
    // later rows are asked.
    const deed: Deed = { target, skill, total, crit: battle._pxCrit };
    for (const cast of asked("cast")) cast(deed);
    if (total <= 0) return total;
    leaveWeaponStatus(deed);
    // Awaited one by one, so that each row finishes before the next begins.
    for (const hurt of asked("hurt")) await hurt(deed);
    return total;
  };
}

function leaveWeaponStatus({ target, skill }: Deed) {
  const left = own(WEAPON_STATUS, G.battle.me.weaponEl);
  if (!left || !skill.basic || !alive(target)) return;
  const [status, turns] = left;
  befall(target, status, WEAPON_STATUS_CHANCE, turns);
}

function applyDamage(earlier: typeof G.battle.applyDamage): typeof earlier {
  return (target, damage) => {
    const { me } = G.battle;
    if (target !== me) return earlier(target, damage);
    // At 1 HP there is nothing left to withstand with, so the rows are not asked and cannot spend
    // themselves.
    const deadly = damage >= me.hp && me.hp > 1; // whatever the Ward would take of it
    const withstood = deadly && asked("withstand").some((holds) => holds());
    // The blow is cut rather than cancelled: at 50 HP a hit of 80 becomes 49.
    const wound = earlier(target, withstood ? me.hp - 1 : damage);
    if (wound.absorbed > 0 && alive(me)) for (const warded of asked("warded")) warded(wound.absorbed);
    return wound;
  };
}

// ---------- Statuses and healing ----------

function tryStatus(earlier: typeof G.battle.tryStatus): typeof earlier {
  return (target, id, odds, turns) => {
    const { me, foe, actor } = G.battle;
    const status = own(G.STATUSES, id);
    if (!me?.gear || !status?.neg) return earlier(target, id, odds, turns);
    const { sProt = 0, sReflect, allyEffCh = 0, sCh = 0, sDur = 0, sDurTurns = 0 } = me.gear;
    if (target.side === "me") {
      if (target !== me || !alive(foe) || !luck(sReflect)) {
        // Protection cuts the odds, but never below a twentieth of them: sProt 0.9 turns 0.5 into
        // 0.05.
        return earlier(target, id, odds * Math.max(0.05, 1 - sProt), turns);
      }
      // Goes through the earlier step with full odds, so the hero's own bonuses to chance and
      // duration do not apply. The result is false because the hero himself did not get the
      // status.
      earlier(foe, id, 1, turns);
      G.battle.say(`Status Reflection! ${foe.name} is ${status.name.toLowerCase()}!`, "me");
      return false;
    }
    const byAlly = actor === "fol" || actor.startsWith("s:");
    const likely = odds * (byAlly ? 1 + allyEffCh : 1) * (1 + sCh);
    // The share lengthens first and whole turns are added after: 2 turns with sDur 0.5 and
    // sDurTurns 1 become 3 + 1 = 4.
    return earlier(target, id, Math.min(1, likely), Math.max(1, round(turns * (1 + sDur))) + sDurTurns);
  };
}

function heal(earlier: typeof G.battle.heal): typeof earlier {
  return (target, amount) => {
    // Summons get no bonus from gear, and without one the amount is passed on unrounded.
    const more = target.side === "me" && !target.isSummon && target.gear?.heal;
    return earlier(target, more ? round(amount * (1 + more)) : amount);
  };
}
