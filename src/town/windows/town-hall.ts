/** The Town Hall: taxes by the hour, a festival for the morale, and the way into every building. */

import { payOut } from "../../bag/payouts";
import { priceButton } from "../../bag/prices";
import { clamp, fmt, round } from "../../basics/numbers";
import { h } from "../../basics/page-elements";
import { distM } from "../../basics/places";
import { dayText, HOUR, knownTime } from "../../basics/time";
import { G, provide } from "../../registry";
import type { Building } from "../../save/save-record";
import { bar, button, card, forToday, niche, row, section } from "../../ui/parts";
import { housePicture, levelOf, nameOf } from "../building-looks";
import { front, openHouse } from "../building-window";
import { renameTown } from "../rename";
import { townName } from "../town-record";
import { growth } from "../upgrades";

declare module "../../registry" {
  interface Town {
    openTownHall(hall: Building): void;
    /** The taxes that a hall of this level can collect now. */
    getTaxDue(level?: number): number;
    /** Collects them; gives how much it was. */
    collectTaxes(level?: number): number;
  }
}

/**
 * For each level of the hall, at a morale of 50%, where the factor is 1. The text in `taxes`
 * spells this figure out by itself and has to be changed along with it.
 */
const TAX_PER_HOUR = 3250;
/**
 * Taxes stop growing after this many hours, so a longer absence brings no more than one full day.
 */
const MOST_HOURS = 24;
const FESTIVAL = 2500;
const FESTIVAL_MORALE = 15;
/** From here on the people are content. */
const GOOD_MORALE = 75;

export function install() {
  provide(G.town, { openTownHall: (hall) => openHouse(hall, draw), getTaxDue, collectTaxes });
  G.townUI.town_hall = (hall) => G.town.openTownHall(hall);
}

/** In percent. */
function morale() {
  // A town without a stored morale counts as 50%, which leaves taxes unchanged, as the factor is
  // then exactly 1.
  return G.town.getState().morale ?? 50;
}

/** What the people's mood makes of taxes and offerings. */
export const moraleFactor = () => 0.5 + morale() / 100;

/**
 * Three hours at level 2 with a morale of 70% give 3 × 3,250 × 2 × 1.2 = 23,400 gold.
 */
function getTaxDue(level = 1) {
  const town = G.town.getState();
  // Asking also writes: a town that never collected gets its clock started now and owes 0 at
  // first. Without storing the time, each call would begin again from the present moment and
  // nothing would ever grow.
  town.lastTax = knownTime(town.lastTax ?? Date.now());
  // A last collection that lies in the future, as after a change of the clock, gives 0 hours and
  // not a negative tax.
  const hours = clamp((Date.now() - town.lastTax) / HOUR, 0, MOST_HOURS);
  return Math.floor(hours * (TAX_PER_HOUR * level * moraleFactor()));
}

function collectTaxes(level = 1) {
  const gold = G.town.getTaxDue(level);
  // The clock is left alone when less than one gold is due, so tapping early does not throw away
  // the time gathered so far.
  if (!gold) {
    G.toast("No taxes collected yet. Come back in a few minutes!", "sys");
    return 0;
  }
  // The clock restarts only after the sum has been worked out; the other way round there would be
  // nothing to collect. Hours beyond the limit and fractions of a gold piece are gone with it.
  G.state.originTown!.lastTax = Date.now();
  payOut("taxes", { gold });
  G.save();
  G.ui.updateHud();
  G.toast(`Collected +${fmt(gold)} gold in settlement taxes!`, "good");
  return gold;
}

/** A friend's hall shows the player's own town, as a hall of its level serves it. */
function draw(hall: Building) {
  const { level } = levelOf(hall);
  return [
    front(
      hall,
      "The ledgers are open and the ink is wet. Shall we count?",
      townName(),
      ["Origin Location:", " ", whereabouts()],
      "Settlement prosperity & treasury taxes scale with Town Hall level.",
    ),
    growth(hall, "Maximum realm prosperity achieved"),
    mood(level),
    taxes(level),
    section(
      "Settlement Administration",
      button("Rename Town", () => renameTown(), "wide"),
    ),
    section(
      "Placed Settlement Facilities",
      G.state.buildings.map((building) => facility(building)),
    ),
  ];
}

function taxes(level: number) {
  // This sum is for show and for enabling the button. Collecting reckons anew, so the gold
  // received can be a little more than the label says if the window stood open for a while.
  const due = G.town.getTaxDue(level);
  const collect = () => {
    G.town.collectTaxes(level);
    G.ui.rerender();
  };
  return h(
    "section",
    { class: "taxes" },
    h("p", {}, `Treasury Taxes (3,250●/lvl/hr × Morale · Level ${level})`),
    h("b", { class: "gold-sum" }, `● ${fmt(due)} gold`),
    button("Collect Taxes", due > 0 && collect, "gold wide"),
  );
}

function mood(level: number) {
  const now = morale();
  // The day of the last festival is kept as text and compared with today's, which allows one
  // festival a day.
  const isHeld = G.town.getState().moraleDay === dayText();
  const price = FESTIVAL * level;
  const inspire = `Inspire (+${FESTIVAL_MORALE}% · ${fmt(price)}●)`;
  const celebrate = () => {
    const town = G.town.getState();
    // Morale is read again at the tap instead of using `now`. From 92% it rises to 100%, not 107%.
    town.morale = Math.min(100, morale() + FESTIVAL_MORALE);
    town.moraleDay = dayText();
    G.toast(`Festival held! Town Morale rose to ${town.morale}%!`, "good");
  };
  // Once the festival is held, or morale is full, a plain button without an action takes the place
  // of the one with a price, so no gold can be spent for nothing.
  return card(
    h("p", {}, `Settlement Morale: ${now}% (boosts Taxes & Citadel Offerings)`),
    bar(now / 100, null, now >= GOOD_MORALE ? "content" : ""),
    isHeld || now >= 100
      ? button(isHeld ? forToday("Boosted Today") : inspire, null, "wide")
      : priceButton(inspire, { gold: price }, celebrate, { look: "wide" }),
  );
}

function whereabouts() {
  const { pos } = G.geo;
  // Without a position from the device there is no distance to tell, so a neutral phrase stands
  // in.
  if (!pos) return "Coordinates set";
  const away = distM(pos, G.getOriginCenter());
  return away < 100 ? "You are here" : `${round(away)} m away`;
}

function facility(building: Building) {
  const { pos } = G.geo;
  // The distance falls back to 0 while the position of the player is unknown.
  const away = pos ? round(distM(pos, building.pos)) : 0;
  return row({
    image: niche(housePicture(building)),
    name: [nameOf(building), " ", h("span", { class: "badge" }, `Lv ${building.level ?? 1}`)],
    note: `${away} m away`,
    deed: button("Enter", () => G.town.openBuilding(building.id)),
  });
}
