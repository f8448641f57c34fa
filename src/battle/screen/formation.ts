/** Who stands beside the hero: his follower, his summons and other players, each in a place that it keeps. */
import { own } from "../../basics/own-rows";
import { $, $$, h } from "../../basics/page-elements";
import { G, provide } from "../../registry";
import type { FollowerActor, PlayerAlly, SummonActor } from "../rules/actors";
import { fillHpBar, hpBar } from "./hp-bar";
import { allyPlace, stand } from "./places";

/**
 * Keeps one card for each ally beside the hero in step with the state of the fight. renderSummons
 * first gives a slot to whoever lacks one, then removes the cards of those who have gone, adds new
 * ones, and places them all. The slot is stored on the ally itself, so a figure keeps its place
 * from one call to the next, and 0 or nothing means that it has none yet.
 */
declare module "../../registry" {
  interface Battle {
    /** The places around the hero, in the order in which they are taken. */
    SLOT_ORDER: number[];
    /** The first free place, or 0. */
    allocSlot(): number;
    /** Brings the cards beside the hero in line with who is there. */
    renderSummons(): void;
    /** On a lake the fighters have mirror images. */
    updateWaterReflections(): void;
  }
}

type Ally = FollowerActor | SummonActor | PlayerAlly;

/** Other players take the far places first. */
const PLAYER_ORDER = [5, 1, 4, 2, 3];
const LARGEST_SIDE = 6;

export function install() {
  provide(G.battle, { SLOT_ORDER: [1, 5, 2, 4, 3], allocSlot, renderSummons, updateWaterReflections });
}

function allies(): Ally[] {
  const { follower, summons, netAllies } = G.battle;
  return [...(follower ? [follower] : []), ...summons, ...netAllies];
}

function allocSlot() {
  return freeSlot(G.battle.SLOT_ORDER) ?? 0;
}

/**
 * With slots 1 and 5 taken, the order 1, 5, 2, 4, 3 gives 2. When all are taken the result is
 * undefined, which allocSlot turns into 0.
 */
function freeSlot(order: number[]) {
  const taken = allies().map(({ slot }) => slot);
  return order.find((slot) => !taken.includes(slot));
}

const isSummon = (ally: Ally): ally is SummonActor => "isSummon" in ally;
const isPlayer = (ally: Ally): ally is PlayerAlly => G.battle.netAllies.includes(ally as PlayerAlly);
const allyKey = (ally: Ally) => (isSummon(ally) ? `u${ally.uid}` : isPlayer(ally) ? ally.id : "fol");

function renderSummons() {
  const row = $("#summon-wrap");
  if (!row) return;
  const units = allies();
  // The hero counts too: with two allies the side is 3, which decides how close they stand and
  // which `allies-` class is set.
  const side = Math.min(LARGEST_SIDE, 1 + units.length);
  for (const unit of units) {
    // Slots are given one at a time, because each search must see those just handed out. With none
    // free, a player shares slot 5, while another ally stays at 0, is drawn at place 1, and is
    // tried again next time.
    unit.slot ||= isPlayer(unit) ? (freeSlot(PLAYER_ORDER) ?? PLAYER_ORDER[0]) : G.battle.allocSlot();
  }

  const keys = units.map(allyKey);
  // A dying card is spared here so that its animation can end; summonDies removes it afterwards.
  for (const card of $$(".ally:not(.dying)", row)) if (!keys.includes(card.dataset.key!)) card.remove();
  for (const unit of units) {
    let card = $(`[data-key="${allyKey(unit)}"]`, row);
    if (!card) row.append((card = allyCard(unit)));
    // Runs through all the slot classes, so that the one from an earlier place is taken off.
    for (let n = 0; n < LARGEST_SIDE; n++) card.classList.toggle(`slot-${n}`, n === unit.slot);
    stand(card, allyPlace(unit.slot!, side));
    // Only summons have a health bar and can show a ward; the others carry a small label instead.
    if (!isSummon(unit)) continue;
    fillHpBar($(".bar", card)!, unit);
    card.classList.toggle("ward-on", G.battle.wardOn(unit));
  }
  const half = $("#side-me");
  for (let n = 1; n <= LARGEST_SIDE; n++) half?.classList.toggle(`allies-${n}`, n === side);
  G.battle.updateWaterReflections();
}

function allyCard(unit: Ally) {
  const { sprite, filter } = isSummon(unit) ? summonLook(unit) : unit;
  const image = h("img", { alt: "", draggable: "false", style: { filter } });
  G.setSprite(image, isPlayer(unit) ? `assets/heroes/${sprite}_side.png` : `assets/${sprite}.png`, "R");
  const below = isSummon(unit) ? hpBar(unit) : h("small", {}, isPlayer(unit) ? "Party" : "Follower");
  return h(
    "div",
    {
      class: "unit ally",
      "data-key": allyKey(unit),
      "data-name": unit.name,
      "data-uid": isSummon(unit) && unit.uid,
    },
    h("span", { class: "sprite" }, image),
    h(
      "span",
      { class: "under" },
      h("span", { class: "who", "data-noi18n": isPlayer(unit) }, unit.name),
      below,
    ),
  );
}

export function summonLook({ id }: SummonActor) {
  // A summon whose id is not in the table still gets a figure.
  return own(G.SUMMONS, id) ?? { sprite: "monsters/wraith", filter: "" };
}

function updateWaterReflections() {
  $("#battle")?.classList.toggle("theme-carcosa", G.battleBg.theme === "carcosa");
}
