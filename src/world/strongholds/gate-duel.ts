/**
 * The duel at the gate. The Gate-Champion says what he will do. Whether he does it is a matter of his character:
 * every Stronghold has another champion, and whoever comes often gets to know him.
 */

import { chance, pick } from "../../basics/chance";
import { keysOf } from "../../basics/own-rows";
import { h } from "../../basics/page-elements";
import { HOUR, knownTime, MINUTE } from "../../basics/time";
import { G } from "../../registry";
import { lookPicture, picture, section, timeUntil, wordOf } from "../../ui/parts";
import type { SettlementArea } from "./seats";

declare module "../../registry" {
  interface Ui {
    /** The Stronghold last opened, the bracket on show, and what its champion is about to do. */
    _settleNav: { id: string; idx: number; stance?: Stance };
  }
}

declare module "./seats" {
  interface SettlementRecord {
    _lastDuel?: DuelOutcome;
    /** How often the champion has done what he said, and how often something else. */
    kept?: number;
    broken?: number;
  }
}

type Move = keyof typeof MOVES;

interface Stance {
  move: Move;
  says: Move;
}

export interface DuelOutcome {
  my: Move;
  foe: Move;
  res: "win" | "tie" | "loss";
  msg: string;
  at: number;
}

const MOVES = {
  sword: { name: "Blade", sign: "⚔️", beats: "axe", word: "The blade today. You have my word." },
  axe: { name: "Axe", sign: "🪓", beats: "shield", word: "I shall take the axe. I tell everybody." },
  shield: { name: "Shield", sign: "🛡️", beats: "sword", word: "Only the shield. My arm is sore." },
} as const;
const KEYS = keysOf(MOVES);
const HEADLINES = { win: "VICTORY!", tie: "STALEMATE!", loss: "DEFEAT." };
const PRIZE = { proofs: { conquest: 3, crown: 1 } };
/** How often a champion keeps his word, and how he looks. */
const CHAMPIONS = [
  { honesty: 0.8, look: "k_templar" },
  { honesty: 0.5, look: "k_gladiator" },
  { honesty: 0.1, look: "k_shadowmancer" },
];
const REST = 2 * HOUR;
const TOLD_MS = 15_000;
const CLASH_MS = 1000;

const championOf = ({ h }: SettlementArea) => CHAMPIONS[h % CHAMPIONS.length];

export function renderDuelCard(area: SettlementArea) {
  const record = G.settle.rec(area);
  const { _lastDuel: last, kept = 0, broken = 0 } = record;
  const restsUntil = knownTime(record.duelCd);
  const rests = restsUntil > Date.now();
  const says = rests ? "Enough for today. Mind the step." : MOVES[stanceOf(area).says].word;
  return section(
    "Gate-Champion",
    h(
      "div",
      { class: "scene gate" },
      lookPicture(championOf(area).look),
      last && Date.now() - last.at < TOLD_MS && outcome(last),
    ),
    wordOf(says),
    kept + broken > 0 && h("p", { class: "note" }, `Truths: ${kept} · Lies: ${broken}`),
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
  );
}

function nextDuel(left: number) {
  const minutes = Math.ceil(left / MINUTE);
  return `Next duel: ${Math.floor(minutes / 60)}h, ${minutes % 60}m`;
}

/** He has made up his mind before the hero has. */
function stanceOf(area: SettlementArea) {
  const nav = G.ui._settleNav;
  if (!nav.stance) {
    const move = pick(KEYS);
    const others = KEYS.filter((one) => one !== move);
    nav.stance = { move, says: chance(championOf(area).honesty) ? move : pick(others) };
  }
  return nav.stance;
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
  if (knownTime(record.duelCd) > Date.now()) return;
  const { move: foe, says } = stanceOf(area);
  G.ui._settleNav.stance = undefined;
  const trust = foe === says ? "kept" : "broken";
  record[trust] = (record[trust] ?? 0) + 1;

  const [mine, his] = [MOVES[my].name, MOVES[foe].name];
  const tell = (res: DuelOutcome["res"], msg: string) => {
    record._lastDuel = { my, foe, res, msg, at: Date.now() };
  };
  if (my === foe) {
    tell("tie", `Both chose ${mine}. Strike again!`);
    G.toast(`Tie (${mine})! Strike again!`, "info");
    return G.ui.rerender();
  }
  record.duelCd = Date.now() + REST;
  if (MOVES[my].beats === foe) {
    G.gain(PRIZE);
    G.guilds.addXp("conquest", 8);
    tell("win", `${mine} beats ${his} · +3 Dominion Seals, +1 Sovereign Crest`);
    G.toast(`Victory (${mine} beats ${his})! +3 Dominion Seals`, "good");
  } else {
    tell("loss", `${his} beats ${mine}.`);
    G.toast(`Defeat (${his} beats ${mine}). Return in 2 hours.`, "bad");
  }
  G.save();
  G.ui.rerender();
}
