/** The Blacksmith: on his anvil lies what will be done next. */

import type { Item } from "../../bag/item-model";
import { gearPicture } from "../../bag/windows/gear-parts";
import { own } from "../../basics/own-rows";
import { h } from "../../basics/page-elements";
import { G } from "../../registry";
import type { Building } from "../../save/save-record";
import { bar, button, picture, scene, sign, whole, wordOf } from "../../ui/parts";
import { levelOf } from "../building-looks";
import { inHand, openHouse } from "../building-window";
import { forgeJobs } from "../forging";
import { socketedGear } from "../socketed-gear";
import { ofTown } from "../town-record";
import { growth } from "../upgrades";
import { smelter } from "./smelter";
import { smithBench, timeLeft } from "./smith-bench";

/**
 * Declaration merging adds the method to the shared Town type, so that other modules can call
 * G.town.openBlacksmith without importing this one. The method itself exists once install has run.
 */
declare module "../../registry" {
  interface Town {
    openBlacksmith(smithy: Building): void;
  }
}

/** Consumables that hurry the smith, and the boosts that they start. */
const HAMMERS = [
  {
    id: "galar_hammer",
    boost: "forge_galar",
    name: "Hearth-Forger Hammer",
    sign: "🔨",
    title: "Activate Hearth-Forger Hammer (-50% upgrade time for 1h)",
  },
  {
    id: "myrkheim_hammer",
    boost: "forge_myrkheim",
    name: "Abyss-Flame Hammer",
    sign: "⚒",
    title: "Activate Abyss-Flame Hammer (-75% upgrade time for 1h, stacks)",
  },
];

/** How far each of them flies, and since when. */
// biome-ignore format: one line
const SPARKS = [[-96, -64, -0.2], [-62, -108, -0.9], [-118, -18, -1.3], [88, -84, -0.5], [112, -34, -1.1], [46, -126, -0.7], [-28, -138, -1.5], [128, 8, -0.1]];

/**
 * Wording handed to socketedGear for the Adorn tab; the list itself is built there.
 */
const GEM_WORK = {
  set: "Socket / Smelt",
  purge: "Smelt All",
  // Called with numbers, so one filled socket of three reads "1 / 3 slots".
  filled: (gems: number, sockets: number) => [
    "Adornments socketed:",
    " ",
    whole(`${gems} / ${sockets} slots`),
  ],
  none: "No socketable equipment found in your inventory.",
};

/**
 * The townUI entry looks up G.town.openBlacksmith at the moment of the call, so whoever replaces
 * that method later changes both ways in. Each tab brings its own draw function, and the smithy is
 * passed on to openHouse.
 */
export function install() {
  G.townUI.blacksmith = (smithy) => G.town.openBlacksmith(smithy);
  G.town.openBlacksmith = (smithy) =>
    openHouse(smithy, [
      { key: "smith_main", label: "🔨 Smith", draw },
      { key: "smith_adorn", label: "💎 Adorn", draw: setting },
      { key: "smith_smelt", label: "🔥 Smelter", draw: smelter },
    ]);
}

/**
 * The first entry of forgeJobs decides what the scene shows. With time left, the piece glows,
 * sparks fly and a progress bar runs; with left at 0, it lies cold and the button to retrieve it
 * appears; with no job at all, the anvil stays bare. The smith's words follow the same three
 * cases.
 */
function draw(smithy: Building) {
  const { level, levels } = levelOf(smithy);
  const [next] = forgeJobs();
  const word = next?.left
    ? "It is done when it is done. Don't blow on it."
    : next
      ? "Mind your fingers. Steel remembers the fire."
      : "A cold anvil earns nobody his bread. What have you brought?";
  return [
    scene(
      h("span", { class: "hearth" }, picture("aeon/flame")),
      h("span", { class: "anvil" }),
      next && [onAnvil(next.item, next.left > 0), next.left > 0 && sparks()],
      h("div", { class: "hammers" }, HAMMERS.map(hammer)),
      next && (next.left ? inTheFire(next) : finished(smithy)),
    ),
    sign(
      ofTown("Blacksmith"),
      `Level ${level}/${levels}`,
      `Forges gear from Lv 1 to Lv 10 (capped by Blacksmith Lv ${level}).`,
      inHand("gold", "orns", "ore", "crystal"),
    ),
    wordOf(word),
    growth(smithy, "Can upgrade all armaments to maximum Level 10"),
    smithBench(smithy),
  ];
}

/**
 * Pieces that are being forged are left out of the list, so their sockets can't be changed here
 * while the smith has them.
 */
function setting() {
  return [
    wordOf("A stone chooses its steel. I only hold the tongs."),
    h(
      "p",
      { class: "note" },
      "Socket adornments into your weapons and armor to grant bonus stats and effects, or smelt/purge existing adornments from sockets.",
    ),
    socketedGear(
      G.state.inventory.filter(({ forging }) => !forging),
      GEM_WORK,
    ),
  ];
}

/** The part that is still in the fire glows. */
function onAnvil(item: Item, isHot = false) {
  // A second picture of the same piece, laid over the first. It has to be made by a call of its
  // own, because a page element can stand in one place only. Setting className replaces whatever
  // classes the picture came with.
  const heat = gearPicture(item);
  heat.className = "heat";
  const { slot = "" } = own(G.ITEM_TYPES, item.type) ?? {};
  return h("span", { class: `work ${slot}` }, gearPicture(item), isHot && heat);
}

/**
 * Each row of SPARKS becomes three CSS properties: the first gives --x -96px, --y -64px and
 * --since -0.2s. The movement itself is left to the stylesheet, which has to use the same names.
 */
function sparks() {
  const spark = ([x, y, since]: number[]) =>
    h("i", { style: { "--x": `${x}px`, "--y": `${y}px`, "--since": `${since}s` } });
  return h("span", { class: "sparks" }, SPARKS.map(spark));
}

function inTheFire({ item, toLvl, left, startedAt = 0 }: ReturnType<typeof forgeJobs>[number]) {
  // The whole duration is the time already spent plus the time left. Begun 30 minutes ago with 90
  // to go, that is 1 - 90 / 120, a quarter done. The sum isn't zero, since draw comes here only
  // while left is above 0. Without a startedAt the time spent counts from 1970, and the bar looks
  // full.
  const share = 1 - left / (Date.now() + left - startedAt);
  return h(
    "div",
    { class: "job", style: { "--left": `${left}ms`, "--q": G.qualityOf(item.q).color } },
    h("b", { class: "name" }, G.itemName(item)),
    h("span", {}, `Upgrading to Level ${toLvl} · Tier ★${item.tier}`),
    bar(share, h("span", {}, "⏳ Remaining:", " ", timeLeft(left)), "iron"),
  );
}

/**
 * Counts every finished job, not just the one on the anvil, because the button hands the whole
 * smithy to collectForged.
 */
function finished(smithy: Building) {
  const done = forgeJobs().filter(({ left }) => !left).length;
  return h(
    "div",
    { class: "job" },
    h("b", { class: "gain" }, "✓ ", `${done} upgraded item(s) finished forging!`),
    button("Retrieve All", () => G.town.collectForged(smithy), "gold big wide"),
  );
}

/**
 * Draws one hammer as a round button with a caption: the time left while its boost runs, otherwise
 * the number held. It is disabled only when there is neither, so a running hammer can still be
 * tapped to read its time.
 */
function hammer({ id, boost, name, sign, title }: (typeof HAMMERS)[number]) {
  const held = own(G.state.consumables, id) ?? 0;
  const left = hammerTime(boost);
  // A hammer that is neither held nor running is hidden, except the first in HAMMERS. A player
  // with none therefore sees the first one greyed out with x0, and the second not at all.
  if (!held && !left && id !== HAMMERS[0].id) return null;
  const swing = () => {
    // The branch follows the time known when the window was drawn, but the message works it out
    // anew, since the window may have been open for a while.
    if (left) G.toast(`${name} active (${G.town.fmtForgeTime(hammerTime(boost))})`, "info");
    else if (G.useConsumable(id) === true) G.ui.rerender();
  };
  return [
    h("button", { class: left ? "orb live" : "orb", title, disabled: !left && !held, onclick: swing }, sign),
    h("b", {}, left ? timeLeft(left) : `x${held}`),
  ];
}

/** How long it still swings. */
function hammerTime(boost: string) {
  // A boost that was never started counts as ending at 0, and one that has run out would give a
  // negative time; both come out as 0, which the callers read as not running.
  return Math.max(0, (own(G.state.boosts, boost)?.until ?? 0) - Date.now());
}
