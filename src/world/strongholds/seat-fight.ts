/** The fight for a Seat: without class and jewellery, and at no higher level than the bracket allows. */

import { clamp, round } from "../../basics/numbers";
import { fightOnce } from "../../battle/rules/one-fight";
import { battleMode } from "../../hero/hero-stats";
import { gearOf, type StatMode } from "../../hero/worn-gear";
import { G, layer } from "../../registry";
import type { Player } from "../../save/save-record";
import { ensureProxy, type ProxyLoadout } from "./proxies";
import {
  type BracketDef,
  guardNow,
  holderId,
  type SettlementArea,
  type SettlementSlot,
  seatIn,
  topLevel,
} from "./seats";

declare module "../../registry" {
  interface Settle {
    fight(area: SettlementArea, bracket: BracketDef): void;
  }
}

declare module "../../battle/rules/actors" {
  interface BattleOptions {
    /** A fight for the Seat of a Stronghold. */
    othersoul?: SeatTerms;
  }
}

interface SeatTerms {
  cap: number;
  a: SettlementArea;
  br: BracketDef;
  os: ProxyLoadout;
}

const WEAKEST = { challenged: 0.05, crowned: 0.25 };
const OFFER_MS = 900;

export function install() {
  /** While the fight is set up, and until its end begins. */
  let terms: SeatTerms | undefined;
  // Every reckoning of the hero's stats passes through here, so the battle needs no rules of its
  // own for Seats. A fight in another mode, or a player object other than the hero's own, is
  // reckoned as before.
  layer(G, "calcStats", (earlier) => (player = G.state.player, mode = battleMode()) => {
    const isBound = terms && mode === "pvp" && player === G.state.player;
    return earlier(isBound ? underTerms(terms!, mode) : player, mode);
  });

  G.settle.fight = (a, br) => {
    const seat = seatIn(a, br);
    // Set before fightOnce, because the hero's stats are already needed while the battle is being
    // built.
    terms = { cap: topLevel(br), a, br, os: ensureProxy(br) };
    const begun = fightOnce(defenderOf(a, br, seat), { pvp: true, othersoul: terms }, (win) => {
      // Dropped before the outcome is dealt with, so that what follows sees the hero at full
      // strength again.
      terms = undefined;
      if (win) takeSeat(a, br);
      else keepWound(a, br);
    });
    // A fight that did not begin has no end to clear the terms, and they would bind the hero's
    // next pvp fight.
    if (begun) prepare(seat);
    else terms = undefined;
  };
}

/** The hero as his bracket sees him. */
function underTerms({ cap }: SeatTerms, mode: StatMode): Player {
  const { player } = G.state;
  const equipped = { ...gearOf(player, mode), acc1: null, acc2: null };
  // A copy, so the hero's real level, class and jewellery stay untouched.
  return { ...player, level: Math.min(player.level, cap), classId: "__none__", equipped, presets: {} };
}

/** A construct bears the name of who holds the Seat; each Seat has its own. */
export function defenderOf(
  { id, pos }: SettlementArea,
  bracket: BracketDef,
  { name, level }: SettlementSlot,
) {
  return { ...G.arenaChampion(Math.min(level, topLevel(bracket)), id + bracket.k), name, pos };
}

function prepare({ hp, guard }: SettlementSlot) {
  const [foe] = G.battle.foes;
  const firmness = 1 + (guard && guard.until > Date.now() ? guard.v : 0);
  for (const stat of ["def", "res"] as const) foe[stat] = round(foe[stat] * firmness);
  // A share of 0 counts as full health, and others are held between 0.05 and 1. With 0.4 left of
  // 1000 the foe starts at 400.
  foe.hp = Math.max(1, round(foe.maxHp * clamp(hp || 1, WEAKEST.challenged, 1)));
  G.battle.render();
}

function keepWound(area: SettlementArea, bracket: BracketDef) {
  const [{ hp, maxHp }] = G.battle.foes;
  // The wound stays for the next challenge, but never below 5%.
  seatIn(area, bracket).hp = Math.max(WEAKEST.challenged, hp / maxHp);
  G.save();
}

function takeSeat(area: SettlementArea, bracket: BracketDef) {
  const { player, heldAs } = G.state;
  const { hp, maxHp } = G.battle.me;
  const owner = holderId();
  // Kept so that isOwn still knows the Seat when holderId later gives another name.
  if (!heldAs.includes(owner)) heldAs.push(owner);
  // The slot is replaced whole, so the former holder's ward and last tribute day go with him.
  G.settle.rec(area).slots[bracket.k] = {
    owner,
    name: ensureProxy(bracket).name || player.name,
    level: Math.min(player.level, topLevel(bracket)),
    hp: Math.max(WEAKEST.crowned, hp / maxHp),
    since: Date.now(),
    visit: Date.now(),
    guard: guardNow(),
    reward: null,
    offers: null,
  };
  G.gain({ proofs: { conquest: 3, crown: bracket.main ? 2 : 1 } });
  player.stats.conquests++;
  G.guilds.addXp("conquest", 12);
  G.settle.syncSettlementSlot(area.id, bracket.k);
  G.save();
  setTimeout(() => G.settle.chooseReward(area, bracket), OFFER_MS);
}
