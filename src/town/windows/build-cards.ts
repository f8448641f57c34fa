/** A card for every building that can be built: white on blue until it stands. */

import { lacks, priceText } from "../../bag/prices";
import { type Child, h } from "../../basics/page-elements";
import type { BuildingDef } from "../../data/buildings";
import { G } from "../../registry";
import { button, buttonRow, card, gallery, plot, section, wayOut } from "../../ui/parts";
import { sitePopup } from "../../world/sites/site-popup";
import { housePicture } from "../building-looks";
import { countOf, priceOf } from "../placing";

/** The windows of halls that stand apart in the directory. */
const GUILD_HALLS = ["guild", "echo", "angler", "anguish"];
/**
 * The split goes by the window that a building opens, not by its type, so a new hall joins the
 * guild section when its ui is added to GUILD_HALLS.
 */
const isGuildHall = ({ ui }: BuildingDef) => GUILD_HALLS.includes(ui);

/**
 * Buildings marked remoteOnly are offered only while the hero is away. All plans are worked out
 * once, then divided between the two sections, so each offered building appears in exactly one of
 * them.
 */
export function buildCards(isAway: boolean) {
  const offered = Object.entries(G.BUILDINGS)
    .filter(([, { remoteOnly }]) => !remoteOnly || isAway)
    .map(([type, row]) => planOf(type, row, isAway));
  const cards = (plans: Plan[]) => gallery(plans.map(buildCard));
  return [
    section("BUILDINGS", cards(offered.filter(({ row }) => !isGuildHall(row)))),
    section("GUILD HALLS", cards(offered.filter(({ row }) => isGuildHall(row)))),
  ];
}

/**
 * What one card needs to know, worked out once by planOf and shared by the card, its buttons and
 * the popup. It is a snapshot: it doesn't follow later changes of gold or buildings.
 */
interface Plan {
  type: string;
  row: BuildingDef;
  count: number;
  isFull: boolean;
  isLocked: boolean;
  /** The hero is away, and this one can't be reached from there. */
  isBlocked: boolean;
  isAffordable: boolean;
  canBuild: boolean;
}

function planOf(type: string, row: BuildingDef, isAway: boolean): Plan {
  // A building without a max can be built without end, since no count reaches infinity; one
  // without a minLevel is open from level 1.
  const { max = Number.POSITIVE_INFINITY, minLevel = 1, remoteAllowed } = row;
  const count = countOf(type);
  const isFull = count >= max;
  const isLocked = G.state.player.level < minLevel;
  const isBlocked = isAway && !remoteAllowed;
  const isAffordable = !G.shortOf(priceOf(row));
  // All four conditions must hold. The single flags are kept beside it, because the card words
  // each obstacle differently.
  const canBuild = isAffordable && !isFull && !isLocked && !isBlocked;
  return { type, row, count, isFull, isLocked, isBlocked, isAffordable, canBuild };
}

/**
 * A locked building gets a single button that names the level and does nothing. Otherwise there is
 * a way in once one stands, and beside it either Build or, when the limit is reached, Move.
 */
function buildCard(plan: Plan) {
  const { type, row, count, isFull, isLocked } = plan;
  return {
    image: plot(housePicture(firstOf(type) ?? { type }), count > 0),
    name: row.name,
    badge: count > 0 && (row.max ? `${count}/${row.max}` : `×${count}`),
    note: [
      h("p", {}, row.desc),
      isFull ? h("p", { class: "built" }, "✓ Constructed in Origin Town") : priceLine(plan),
    ],
    deeds: isLocked
      ? button(`Requires Lv ${row.minLevel}`)
      : [count > 0 && enter(plan), isFull ? move(plan) : build(plan, ["Build", lacks(priceOf(row))])],
    look: isLocked ? "locked" : "",
    // The popup is open to locked buildings too, so their price and description can be read
    // beforehand.
    onTap: () => tellMore(plan),
  };
}

function priceLine({ row, isAffordable }: Plan) {
  return h("p", { class: isAffordable ? "price" : "price short" }, priceText(priceOf(row)));
}

/**
 * With several of one type this is the earliest in the list, so entering or moving from a card
 * concerns that one. It is undefined when none stands; the callers that write ! rely on a count
 * above 0.
 */
const firstOf = (type: string) => G.state.buildings.find((building) => building.type === type);

/**
 * When the building is out of reach, the button gets false in place of an action. The id is looked
 * up at the press, not when the card is drawn.
 */
function enter({ type, isBlocked }: Plan, label = "Enter") {
  return button(label, !isBlocked && (() => G.town.openBuilding(firstOf(type)!.id)));
}

function move({ type, isBlocked }: Plan) {
  return button("Move", !isBlocked && (() => G.moveBuilding(firstOf(type)!.id)));
}

/**
 * "Too Far" takes the place of any label, so distance is named before a lack of resources. The
 * action is there only when canBuild holds.
 */
function build({ type, isBlocked, canBuild }: Plan, label: Child, look = "") {
  return button(isBlocked ? "Too Far" : label, canBuild && (() => G.placeBuilding(type)), look);
}

/**
 * Shows the same plan at greater length. The build button is left out when the building is locked
 * or full, and its label tells whether resources are lacking.
 */
function tellMore(plan: Plan) {
  const { type, row, count, isFull, isLocked, isAffordable } = plan;
  const { name, desc, max, minLevel = 1 } = row;
  sitePopup(
    { dim: true },
    plot(housePicture(firstOf(type) ?? { type }), count > 0),
    h("h2", {}, name),
    h("p", { class: "dim" }, [
      isGuildHall(row) ? "Guild Hall" : "Origin Town Building",
      " · ",
      `Constructed: ${count}${max ? `/${max}` : ""}`,
      " · ",
      `Unlocks at Lv ${minLevel}`,
    ]),
    h("p", {}, desc),
    isFull
      ? h("p", { class: "built" }, "✓ Constructed in your Origin Town")
      : card(h("b", {}, "Construction Requirements:"), priceLine(plan)),
    buttonRow(
      count > 0 && enter(plan, "Enter Building"),
      !isFull && !isLocked && build(plan, isAffordable ? "Build Now" : "Need Resources", "gold"),
      wayOut(),
    ),
  );
}
