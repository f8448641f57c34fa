/** The duel at the gate: both choose one of three moves, and each beats one of the others. */

import { pick } from "../../basics/chance";
import { keysOf } from "../../basics/own-rows";
import { h } from "../../basics/page-elements";
import { HOUR, hoursAndMinutes, knownTime, MINUTE } from "../../basics/time";
import { G } from "../../registry";
import { lookPicture, picture, section, timeUntil, wordOf } from "../../ui/parts";
import type { SettlementArea } from "./seats";

declare module "./seats" {
  interface SettlementRecord {
    /**
     * Absent until the first duel here; each further one replaces it.
     */
    _lastDuel?: DuelOutcome;
  }
}

type Move = keyof typeof MOVES;

/**
 * What renderDuelCard shows of a duel. res also serves as a class name and as the key into
 * HEADLINES.
 */
export interface DuelOutcome {
  my: Move;
  foe: Move;
  res: "win" | "tie" | "loss";
  msg: string;
  at: number;
}

/**
 * The three form a ring, each beating exactly one. So a move that neither equals the other nor
 * beats it has lost, and strike needs no third check. A fourth move would break this.
 */
const MOVES = {
  sword: { name: "Blade", sign: "⚔️", beats: "axe" },
  axe: { name: "Axe", sign: "🪓", beats: "shield" },
  shield: { name: "Shield", sign: "🛡️", beats: "sword" },
} as const;
const KEYS = keysOf(MOVES);
const HEADLINES = { win: "VICTORY!", tie: "STALEMATE!", loss: "DEFEAT." };
/**
 * The texts in strike spell out these amounts, and the two hours of REST as well; change them
 * together.
 */
const PRIZE = { proofs: { conquest: 3, crown: 1 } };
/** Every Stronghold has another one. */
const CHAMPIONS = ["k_templar", "k_gladiator", "k_shadowmancer"];
const REST = 2 * HOUR;
const TOLD_MS = 15_000;
const CLASH_MS = 1000;

/**
 * The remainder picks the champion, so a Stronghold keeps its own: h 7 gives 7 % 3 = 1, the
 * gladiator. An outcome older than 15 seconds is left out at the next drawing.
 */
export function renderDuelCard(area: SettlementArea) {
  const record = G.settle.rec(area);
  const { _lastDuel: last } = record;
  const restsUntil = knownTime(record.duelCd);
  const rests = restsUntil > Date.now();
  return section(
    "Gate-Champion",
    h(
      "div",
      { class: "scene gate" },
      lookPicture(CHAMPIONS[area.h % CHAMPIONS.length]),
      last && Date.now() - last.at < TOLD_MS && outcome(last),
    ),
    h(
      "div",
      { class: "moves" },
      KEYS.map((move) => moveButton(area, move, rests)),
    ),
    h(
      "p",
      { class: rests ? "note rests" : "note" },
      rests
        ? timeUntil(restsUntil, nextDuel)
        : "Challenge this Stronghold's Gate-Champion to a duel. Blade beats Axe, Axe beats Shield, Shield beats Blade.",
    ),
    rests && wordOf("Enough for now. Mind the step."),
  );
}

function nextDuel(left: number) {
  // Rounded up, so 61 seconds read as two minutes, and the last moments never as none.
  return `Next duel: ${hoursAndMinutes(Math.ceil(left / MINUTE), ", ")}`;
}

function outcome({ my, foe, res, msg, at }: DuelOutcome) {
  const side = (move: Move, who: string) => h("span", {}, h("i", {}, picture(`items/${move}`)), who);
  return h(
    "div",
    { class: `outcome ${res} ${Date.now() - at < CLASH_MS ? "clash" : ""}`.trim() },
    h("div", { class: "blows" }, side(my, "You"), side(foe, "Gate-Champion")),
    h("b", {}, HEADLINES[res]),
    h("p", {}, msg),
  );
}

function moveButton(area: SettlementArea, move: Move, rests: boolean) {
  const { name, sign } = MOVES[move];
  return h(
    "button",
    { class: "btn", disabled: rests, "data-move": move, onclick: () => strike(area, move) },
    picture(`items/${move}`),
    `${sign} ${name}`,
  );
}

function strike(area: SettlementArea, my: Move) {
  const record = G.settle.rec(area);
  // The button may have been drawn before the rest began, so its disabled state is not enough.
  if (knownTime(record.duelCd) > Date.now()) return;
  const foe = pick(KEYS);
  const [mine, his] = [MOVES[my].name, MOVES[foe].name];
  const tell = (res: DuelOutcome["res"], msg: string) => {
    record._lastDuel = { my, foe, res, msg, at: Date.now() };
  };
  // A tie costs no rest and wins nothing, so the hero may strike again at once.
  if (my === foe) {
    tell("tie", `Both chose ${mine}. Strike again!`);
    G.toast(`Tie (${mine})! Strike again!`, "info");
    return G.ui.rerender();
  }
  // Has to be built before duelCd is overwritten. A first duel gives "duel settle:4171:996 0" on
  // both devices; from the new time, their names would differ and no longer mark the prize as the
  // same.
  const once = `duel ${area.id} ${record.duelCd ?? 0}`; // two devices that duel apart come from the same rest
  record.duelCd = Date.now() + REST;
  if (MOVES[my].beats === foe) {
    G.gain(PRIZE, once);
    G.guilds.addXp("conquest", 8, once);
    tell("win", `${mine} beats ${his} · +3 Dominion Seals, +1 Sovereign Crest`);
    G.toast(`Victory (${mine} beats ${his})! +3 Dominion Seals`, "good");
  } else {
    tell("loss", `${his} beats ${mine}.`);
    G.toast(`Defeat (${his} beats ${mine}). Return in 2 hours.`, "bad");
  }
  // One save for the rest and the prize together.
  G.save();
  G.ui.rerender();
}
