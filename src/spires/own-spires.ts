/** Spires of the hero's own: he raises them in his town, floor by floor, and climbs them for free. */

import type { Amounts } from "../bag/purse";
import { fmt, round } from "../basics/numbers";
import { own } from "../basics/own-rows";
import { h } from "../basics/page-elements";
import type { BuildingDef } from "../data/buildings";
import type { TowerDef } from "../data/spires";
import { G, provide } from "../registry";
import type { Building, Counts } from "../save/save-record";
import { isFoundation } from "../town/building-looks";
import { isOwn, townChanged } from "../town/town-record";
import { button, dot, niche, picture, WITH_WAY_OUT } from "../ui/parts";
import { sitePopup } from "../world/sites/site-popup";

declare module "../registry" {
  interface Tower {
    /** The foot of a spire of the hero's own, or the foundation that waits for its heart. */
    openOwn(building: Building): void;
  }
  interface TowerBuild {
    /** Wakes a foundation, with a heart that the hero owns or with one that he pays for. */
    bindHeart(building: Building, isOwned: boolean, then?: () => void): void;
    /**
     * `then` runs only once the floor is paid for and raised; a refusal ends in a toast.
     */
    buildNextFloor(building: Building, then?: () => void): void;
    /** Adds what can be built at a spire now; `refresh` shows its foot again. */
    ownActions(container: HTMLElement, building: Building, refresh: () => void): void;
  }
}

declare module "../save/save-record" {
  interface SaveState {
    /** Aeon Hearts that are not bound yet, by the id of their spire. */
    towerCores: Counts;
    /** Ascension Stones. */
    towerPlanes: number;
  }
  interface Building {
    /** A spire has its heart. */
    coreBound?: boolean;
  }
}

declare module "../bag/purse" {
  interface Amounts {
    towerCores?: Counts;
    towerPlanes?: number;
  }
}

/**
 * Multiplied by the number of the floor: the fifth costs 1,250,000.
 */
const GOLD_PER_FLOOR = 250_000;
const FLOOR_MATS = { stone: 25, crystal: 5 };
/**
 * The gold for the first floor above OWN_BASE_FLOORS; each further one costs DEEP_GROWTH times the
 * one before.
 */
const DEEP_GOLD = 500_000;
const DEEP_GROWTH = 1.18;

/**
 * The facilities are built here and now, so the spires and their settings must already be in the
 * registry. `townUI.spire` answers to the `ui: "spire"` that each foundation carries.
 */
export function install() {
  Object.assign(G.FACILITIES, Object.fromEntries(G.TOWER_IDS.map((id) => [typeOf(id), foundation(id)])));
  provide(G.tower, { openOwn });
  provide(G.towerBuild, { bindHeart, buildNextFloor, ownActions });
  G.townUI.spire = (building) => G.tower.openOwn(building);
}

/**
 * Links a spire with its building: `spire_dawn` becomes `b_spire_dawn`. Saved buildings carry this
 * type, so another prefix would cut them off from their spires.
 */
export const typeOf = (spireId: string) => `b_${spireId}`;

/**
 * Describes the foundation alone; hearts and floors are paid for separately. The materials are
 * copied so that a change to this definition does not reach the settings.
 */
function foundation(spire: string): BuildingDef {
  const { BUILD_LEVEL, FOUNDATION_GOLD, FOUNDATION_MATS } = G.TOWER_CFG;
  const { name } = G.TOWERS[spire];
  return {
    name: `${name} (Own)`,
    sprite: spire,
    filter: "none",
    cd: 0,
    cost: FOUNDATION_GOLD,
    mats: { ...FOUNDATION_MATS },
    max: 1,
    minLevel: BUILD_LEVEL,
    ui: "spire",
    spire,
    core: spire,
    workshopOnly: true,
    desc: `Construct ${name} piece by piece: Lay Foundation (Lv ${BUILD_LEVEL}) -> Bind Aeon Heart -> Raise Floors 1–50.`,
  };
}

/** As the record has it now: the server's copy may have come since a window was drawn. */
const current = ({ id }: Building) => G.state.buildings.find((building) => building.id === id);

/**
 * Undefined for a building that is no spire, whereupon the callers stop without a word.
 */
function spireOf({ type }: Building): TowerDef | undefined {
  return own(G.TOWERS, G.bldgDef(type)?.spire);
}

/**
 * A spire without a row counts as none, so callers can compare the number directly.
 */
export const heartsOf = (spireId: string) => own(G.state.towerCores, spireId) ?? 0;

/**
 * Comes last, after payment and change of the record, because `then` may draw the window again
 * from that record.
 */
function finish(told: string, then?: () => void) {
  townChanged(); // the height stands on the marker
  G.toast(told, "good");
  then?.();
}

// ---------- The heart ----------

function bindHeart(given: Building, isOwned: boolean, then?: () => void) {
  const { BUILD_LEVEL, CORE_SHARDS } = G.TOWER_CFG;
  // From here on the record in the state is used, not the one handed in: a change to an outdated
  // copy would be lost.
  const building = current(given);
  const spire = building && spireOf(building);
  if (!spire) return;
  // `then` still runs, so that the window shows the spire as it is by now, and nothing is charged.
  if (!isFoundation(building)) return then?.(); // bound meanwhile, on another device
  if (G.state.player.level < BUILD_LEVEL)
    return G.toast(`Requires level ${BUILD_LEVEL} (Tier 9) to bind an Aeon Heart.`, "warn");
  const price: Amounts = isOwned ? { towerCores: { [spire.id]: 1 } } : { towerShards: CORE_SHARDS };
  // Paying is check and charge in one. The building is changed only after it succeeds, so a failed
  // payment leaves a foundation.
  if (!G.pay(price, `heart of ${building.type}`)) {
    if (isOwned) G.toast("No matching Aeon Heart in inventory.", "bad");
    else G.toast(`Need ${fmt(CORE_SHARDS)} Spire Shards.`, "warn");
    return;
  }
  // A foundation at 0 wakes at floor 1, while a record that already holds a greater height keeps
  // it.
  const floors = Math.max(1, building.floors ?? 0);
  Object.assign(building, { stage: "active", coreBound: true, floors });
  finish(`Aeon Heart bound! ${spire.name} now stands at Floor ${floors}!`, then);
}

// ---------- The floors ----------

/** What the next floor costs him now: up to the tenth, a stone stands in for shards and materials that he lacks. */
function priceOfNext(height: number): Amounts {
  const { FLOOR_BASE_SHARDS, OWN_BASE_FLOORS } = G.TOWER_CFG;
  // `height` counts the floors that stand, so height 10 asks for floor 11 at 500,000 gold, and
  // height 13 for 500,000 × 1.18³ = 821,516. Here the stone is a fixed part of the price.
  if (height >= OWN_BASE_FLOORS)
    return { gold: round(DEEP_GOLD * DEEP_GROWTH ** (height - OWN_BASE_FLOORS)), towerPlanes: 1 };
  const gold = GOLD_PER_FLOOR * (height + 1);
  const rest = { towerShards: FLOOR_BASE_SHARDS, mats: FLOOR_MATS };
  // Gold is left out of `rest`, so a stone never makes up for missing gold. Whoever has all shards
  // and materials keeps his stone; one crystal too few, and the stone pays for shards and
  // materials together.
  return G.state.towerPlanes > 0 && G.shortOf(rest) ? { gold, towerPlanes: 1 } : { gold, ...rest };
}

/** Why the next floor can't be raised; nothing when it can. */
function refusal(building: Building, price: Amounts) {
  // The order decides which reason is told: first the state of the spire, then the hero's level,
  // and only then what he lacks.
  const { EXPAND_T10_LEVEL, FLOOR_BASE_SHARDS, MAX_FLOOR, OWN_BASE_FLOORS } = G.TOWER_CFG;
  const { floors = 0 } = building;
  if (isFoundation(building)) return "Bind an Aeon Heart first to raise Floor 1!";
  if (floors >= MAX_FLOOR) return `Spire is already at maximum height (${MAX_FLOOR} floors).`;
  if (floors >= OWN_BASE_FLOORS && G.state.player.level < EXPAND_T10_LEVEL)
    return `Floors 11–50 require Tier 10 (Level ${EXPAND_T10_LEVEL})!`;
  const short = G.shortOf(price);
  if (!short) return "";
  // Only deep floors can end here, since priceOfNext asks for a stone below them only when he has
  // one.
  if (short.towerPlanes) return "Requires 1 Ascension Stone (forge in Aeon Workshop).";
  if (short.gold) return `Requires ${fmt(price.gold!)} gold.`;
  // The stone can be offered as a way out because he has none: otherwise the price would hold it
  // in place of the shards.
  if (short.towerShards) return `Requires ${FLOOR_BASE_SHARDS} Spire Shards (or 1 Ascension Stone).`;
  return `Requires ${FLOOR_MATS.stone} Stone & ${FLOOR_MATS.crystal} Crystal.`;
}

function buildNextFloor(given: Building, then?: () => void) {
  const building = current(given);
  if (!building) return;
  const { type, floors = 0 } = building;
  // Worked out once, so that what is checked is also what is paid. A second call after the payment
  // could choose the other kind of price.
  const price = priceOfNext(floors);
  const why = refusal(building, price);
  if (why) return G.toast(why, "warn");
  const floor = floors + 1;
  // The answer is not looked at, as refusal has just compared this same price with what he has.
  G.pay(price, `floor ${floor} of ${type}`);
  building.floors = floor;
  finish(`Constructed Floor ${floor}!`, then);
}

// ---------- What can be built ----------

function ownActions(container: HTMLElement, given: Building, refresh: () => void) {
  // Looked up anew each time; if the building has gone or is no spire, the container stays as it
  // was.
  const building = current(given);
  const spire = building && spireOf(building);
  if (spire) container.append(nextStep(building, spire, refresh));
}

/**
 * Gives a single element for the stage that the spire has reached: binding, finished, locked by
 * level, or the next floor. Each stage returns early, so the lines below can rely on an awake
 * spire with room above.
 */
function nextStep(building: Building, spire: TowerDef, then: () => void) {
  const { BUILD_LEVEL, CORE_SHARDS, EXPAND_T10_LEVEL, MAX_FLOOR, OWN_BASE_FLOORS } = G.TOWER_CFG;
  const { level } = G.state.player;
  if (isFoundation(building)) {
    const isOwned = heartsOf(spire.id) > 0;
    // Either false or the handler: without a handler the button is disabled. A heart that he owns
    // goes before shards, and the label follows the same choice.
    const canBind = canBindHeart(spire.id) && (() => G.towerBuild.bindHeart(building, isOwned, then));
    const label = isOwned
      ? "🔥 Bind Owned Aeon Heart -> Floor 1"
      : `🔥 Forge & Bind Aeon Heart (✨ ${fmt(CORE_SHARDS)}) -> Floor 1`;
    return button(label, canBind, "wide gold");
  }
  const { floors = 0 } = building;
  if (floors >= MAX_FLOOR)
    return h("p", { class: "dim" }, `✓ Spire completed at maximum height (${MAX_FLOOR} floors)`);
  const next = floors + 1;
  // Compares the floor to come, not the height: with ten base floors, the eleventh is the first
  // deep one.
  const isDeep = next > OWN_BASE_FLOORS;
  if (isDeep && level < EXPAND_T10_LEVEL)
    return button(`🔒 Build Floor ${next} (Requires Lv ${EXPAND_T10_LEVEL} · Tier 10)`, null, "wide");
  // Asks the same refusal as the purchase itself, so the button is open only when its price can be
  // paid at the time of drawing.
  const canBuild = level >= BUILD_LEVEL && !refusal(building, priceOfNext(floors));
  return button(
    isDeep ? deepLabel(next) : baseLabel(next),
    canBuild && (() => G.towerBuild.buildNextFloor(building, then)),
    "wide",
  );
}

/** He may bind a heart, and has one or can pay for it. */
export function canBindHeart(spireId: string) {
  const { BUILD_LEVEL, CORE_SHARDS } = G.TOWER_CFG;
  const { player, towerShards } = G.state;
  return player.level >= BUILD_LEVEL && (heartsOf(spireId) > 0 || towerShards >= CORE_SHARDS);
}

/**
 * priceOfNext takes the height that stands, hence the floor less one: floor 11 is priced from
 * height 10.
 */
function deepLabel(floor: number) {
  const gold = fmt(priceOfNext(floor - 1).gold!);
  return `🧱 Build Floor ${floor} (1 Ascension Stone [${G.state.towerPlanes}] + ${gold}●)`;
}

function baseLabel(floor: number) {
  const { FLOOR_BASE_SHARDS, OWN_BASE_FLOORS } = G.TOWER_CFG;
  const { stone, crystal } = FLOOR_MATS;
  // The gold is the same whether or not a stone stands in for the rest, so it can be read from
  // either price.
  const gold = fmt(priceOfNext(floor - 1).gold!);
  return `🧱 Build Floor ${floor}/${OWN_BASE_FLOORS} (✨ ${FLOOR_BASE_SHARDS} + ${gold}● + ${stone}🪨 + ${crystal}💎)`;
}

/**
 * Sorts out who asks and how far the spire is: a stranger gets a toast, a raised spire opens its
 * hub, and only a foundation goes on to the window below.
 */
function openOwn(building: Building) {
  const spire = spireOf(building);
  if (!spire) return;
  if (!isOwn(building)) return G.toast("Only who has raised this Spire can enter it.", "info");
  if (!isFoundation(building)) return G.tower.openHub(spire.id, { own: building });
  const { id, name, color } = spire;
  const price = heartsOf(id) ? "Owned" : `${fmt(G.TOWER_CFG.CORE_SHARDS)} Spire Shards`;
  const visitWorkshop = () => {
    G.ui.closePopup();
    G.tower.openCelestialSpire("construct");
  };
  const works = h("div", { class: "works" });
  // After a binding this leads back through openOwn, which then finds a raised spire and opens its
  // hub instead of this window. The building is fetched again, as it may have gone in the
  // meantime.
  G.towerBuild.ownActions(works, building, () => {
    const now = current(building);
    if (now) G.tower.openOwn(now);
  });
  sitePopup(
    WITH_WAY_OUT,
    niche(picture(`places/${id}`, "places/light_cathedral", "grayscale(0.5) opacity(0.6)"), { light: color }),
    h("h2", {}, name, dot(), "Foundation"),
    h("p", { class: "level" }, `Stage 1 of 3 · Unbound Foundation (Floor 0 / ${G.TOWER_CFG.MAX_FLOOR})`),
    h("p", {}, `Bind an Aeon Heart (${price}) to awaken Floor 1, then construct Floors 2–50 piece by piece!`),
    works,
    button("⚒️ Open Aeon Workshop", visitWorkshop, "wide"),
  );
}
