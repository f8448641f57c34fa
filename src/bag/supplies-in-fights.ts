/** Supplies of the catalogue in a fight: what they restore, cure, raise, and ask in return. */
import type { CodexConsumableRow } from "../../catalogue/rows";
import { chance } from "../basics/chance";
import { round } from "../basics/numbers";
import { own } from "../basics/own-rows";
import { G, layer } from "../registry";
import { codexEntry, killsToKnow } from "../save/shared-lookups";
import { stepsText } from "./supplies";

/** What a draught gives more in the hands of an Arch-Alchemist. */
const ALCHEMY = 1.25;

export function install() {
  const { battle } = G;
  // What is refused or belongs to others goes to `earlier` before anything is paid, so this layer
  // takes no supply for it.
  layer(battle, "useItem", (earlier) => (id) => {
    const { opts, me, foe } = battle;
    const row = own(G.CONSUMABLES, id);
    const price = { consumables: { [id]: 1 } };
    const mid = foe.ent.mid;
    if (opts.noItems || opts.pvp) return earlier(id); // which refuses
    // Without a species there is nothing to record, so the kit falls through to `earlier` and
    // isn't paid for here.
    if (id === "codex_kit" && mid) return G.pay(price) && record(mid);
    if (!row?.cx) return earlier(id);
    // `mapOnly` is asked first, since `pay` already takes the supply: a horn tapped in a fight
    // stays in the bag.
    if (row.mapOnly || !G.pay(price)) return;
    // An effect that finds nothing of its own in the row returns something falsy, and no line is
    // said for it.
    for (const effect of EFFECTS) {
      const told = effect(row.cx);
      if (told) battle.say(`You use ${row.name}: ${told}`, "me");
    }
    for (const [status, , turns] of row.cx.selfSt ?? []) {
      if (!own(G.STATUSES, status)) continue;
      // The longer time stays: 9 turns of rot against 3 from the supply remain 9. It is written
      // straight into `st`, without asking what the hero is immune to.
      me.st[status] = Math.max(me.st[status] ?? 0, turns);
      battle.say(`You are ${G.STATUSES[status].name.toLowerCase()}.`, "me");
    }
  });
  // Outside of what gear and class withstand by themselves.
  layer(battle, "applyDamage", (earlier) => (target, damage) => {
    const { me } = battle;
    // Only a blow that would kill counts, and not at 1 HP, where nothing is left to cling to. With
    // 50 HP, a blow of a million is passed on as 49, which leaves 1.
    const odds = target === me && damage >= me.hp && me.hp > 1 ? G.boost("second") : 0;
    if (odds <= 0 || !chance(odds)) return earlier(target, damage);
    battle.say("A second chance! You cling to life.", "sys");
    return earlier(target, me.hp - 1);
  });
  layer(battle, "calcDamage", (earlier) => (attacker, target, skill, options) => {
    const hit = earlier(attacker, target, skill, options);
    const honed = skill.basic && attacker.side === "me" ? G.boost("weapon") : 0;
    // The boost is a share: 0.5 turns a basic hit of 100 into 150.
    if (honed > 0) hit.dmg = round(hit.dmg * (1 + honed));
    return hit;
  });
}

/** The Archivist's Lexicon knows all about a species at once. */
function record(mid: string) {
  const entry = codexEntry(mid);
  // Raises the kills to what full knowledge asks, but doesn't lower a higher count; `seen`
  // likewise keeps a number that it has.
  entry.kills = Math.max(entry.kills, killsToKnow());
  entry.seen ||= 1;
  G.save();
  G.battle.say(`Scholar's Codex Kit recorded complete insights on ${G.monsterName({ mid })}!`, "me");
}

/** In this order; each tells what it has done. */
const EFFECTS: ((row: Partial<CodexConsumableRow>) => string | false | undefined)[] = [
  function heal({ hpN, hpP }) {
    const { battle } = G;
    const { me } = battle;
    if (!hpN && !hpP) return;
    // Fixed points go before a share of the maximum. 500 points become 625 with `archAlch`; mana
    // gets no such bonus.
    const healed = battle.heal(me, (hpN ?? me.maxHp * hpP!) * (me.gear?.archAlch ? ALCHEMY : 1));
    battle.pop(me, `+${healed}`, "heal");
    return `+${healed} HP.`;
  },
  function restoreMana({ mpN, mpP, hpP }) {
    const { me } = G.battle;
    // A row with only `hpP` restores the same share of mana, as its description says. One with
    // only `hpN` comes to 0 and tells nothing.
    const mana = mpN ?? round(me.maxMp * (mpP ?? hpP ?? 0));
    me.mp = Math.min(me.maxMp, me.mp + mana);
    return mana > 0 && `+${mana} Mana.`;
  },
  function cure({ cures = [] }) {
    const { me } = G.battle;
    for (const id of cures) delete me.st[id];
    // "debuffs" is no status but stands for lowered stats, which the loop above can't remove.
    if (cures.includes("debuffs")) G.battle.clearDebuffs(me);
    return cures.length > 0 && "cured.";
  },
  function raise({ buff }) {
    G.battle.applyBuffs(G.battle.me, buff);
    return buff && `${stepsText(buff)}.`;
  },
];
