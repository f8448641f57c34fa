/** Where the buildings stand: building, moving and demolishing them, and the town's whole layout. */

import type { Amounts } from "../bag/purse";
import { fmt } from "../basics/numbers";
import { own } from "../basics/own-rows";
import { h } from "../basics/page-elements";
import { distM, type Position } from "../basics/places";
import type { BuildingDef } from "../data/buildings";
import { G, provide } from "../registry";
import type { Building } from "../save/save-record";
import { here } from "../world/position-engine";
import { nameOf } from "./building-looks";
import { emptyForge } from "./forging";
import { arrange, isInside } from "./ground-plan";
import { keepOfTown, settleAt, townChanged } from "./town-record";
import { emptyCrucible } from "./windows/ore-crucible";

declare module "../registry" {
  interface Registry {
    /** The player chooses the spot of a new building. */
    placeBuilding(type: string): void;
    /** Puts down what is being placed. */
    confirmBuildLocation(): void;
    moveBuilding(id: string): void;
    /** Asks first, then gives back half of the materials. */
    demolishBuilding(id: string): void;
    /** All buildings at once. */
    rearrangeTown(): void;
  }
}

/**
 * Counts all types together. A new building is refused when the town already has this many: the
 * 40th may still be placed, the 41st not.
 */
export const MOST_BUILDINGS = 40;
/** So far outside the circle the hero may stand and still build. */
const RIM_M = 30;
/** Near the middle a new building starts beside the hero. */
const NEAR_M = 20;
/**
 * About five and a half metres to the north, and to the east less than that the farther the town
 * lies from the equator.
 */
const NEXT_TO_DEGREES = 0.00005;

export function install() {
  provide(G, { placeBuilding, confirmBuildLocation, moveBuilding, demolishBuilding, rearrangeTown });
}

/**
 * The check before placing, the one at confirmation and the payment itself all take their sum from
 * here, so they can't differ. A price without Gnosis leaves `orns` out altogether.
 */
export function priceOf({ cost, orns, mats }: BuildingDef): Amounts {
  return { gold: cost, ...(orns && { orns }), mats };
}

export function countOf(type: string) {
  return G.state.buildings.filter((building) => building.type === type).length;
}

const hasAll = (type: string, { max }: BuildingDef) => !!max && countOf(type) >= max;

const fromTown = () => distM(here(), G.getOriginCenter());
const isFarAway = () => fromTown() > G.ORIGIN_RADIUS_M + RIM_M;
const nextTo = ([lat, lon]: Position): Position => [lat + NEXT_TO_DEGREES, lon + NEXT_TO_DEGREES];

const lacksKeep = (type: string) =>
  type !== "b_keep" && !keepOfTown() && "You must first build The Keep to establish your Origin Town!";

/** Why a building can't be built now. */
function refusal(type: string, row: BuildingDef) {
  const { name, minLevel = 1, remoteAllowed } = row;
  const { buildings, player } = G.state;
  if (hasAll(type, row)) return `You can have at most ${row.max} ${name}.`;
  if (player.level < minLevel) return `Requires level ${minLevel}.`;
  if (lacksKeep(type)) return lacksKeep(type);
  if (buildings.length >= MOST_BUILDINGS) return `Structure limit reached (${MOST_BUILDINGS}).`;
  if (G.shortOf(priceOf(row))) return unpaid(row, `Not enough gold (${fmt(row.cost)} required).`);
  // Without a Keep there is no town to be away from, so distance counts only once one stands.
  // Thanks to the rim of 30 m, a hero 20 m outside the circle may still build.
  if (keepOfTown() && !remoteAllowed && isFarAway())
    return "You are outside your Origin Town! Walk back to your Origin Town or use Area Details > Make Origin Town to move your town here.";
}

/** What is missing of its price, in the words of the builders. */
function unpaid({ cost, mats, orns }: BuildingDef, noGold: string) {
  // Gold is looked at first, then the materials. When both suffice, only the Gnosis can be short,
  // since this is called after `shortOf` has found the whole price unpaid.
  if (G.shortOf({ gold: cost })) return noGold;
  return G.hasMats(mats)
    ? `Not enough Gnosis (${orns} required).`
    : `Not enough materials: ${G.matsText(mats)}`;
}

function placeBuilding(type: string) {
  const row = G.bldgDef(type);
  if (!row) return;
  const reason = refusal(type, row);
  if (reason) return G.toast(reason, "bad");
  // Fixed when the placing starts, whereas the next two are asked anew while the hero walks: on
  // new ground the circle goes with him, and it returns to the town's centre when he comes back
  // within reach.
  const isFounding = !keepOfTown();
  const isNewGround = () => isFounding || (!!row.remoteAllowed && isFarAway());
  const centre = () => (isNewGround() ? here() : G.getOriginCenter());
  // In a circle of 100 m the ghost would start beside the hero up to 80 m from the centre. Farther
  // out, but not on new ground, it starts beside the centre.
  const beside = isNewGround() || fromTown() <= G.ORIGIN_RADIUS_M - NEAR_M ? here() : centre();
  arrange(centre, [{ type, pos: nextTo(beside) }], {
    title: row.name,
    aside: h("span", { class: "gold-sum" }, `Cost: ${fmt(row.cost)}●`),
    done: "Place Here",
    confirm: () => G.confirmBuildLocation(),
  });
  // Must follow `arrange`, which first cancels whatever was being placed and so sets `placing`
  // back to null. Without it `confirmBuildLocation` would find no ghost.
  G.placing = type;
}

function confirmBuildLocation() {
  const ghost = G.placing && G.groundPlan?.ghosts[0];
  if (!ghost) return;
  if (!isInside(ghost)) return G.toast(`Must be placed inside your ${G.ORIGIN_RADIUS_M} m circle!`, "bad");
  if (ghost.id) moveTo(ghost.id, ghost.pos);
  else build(ghost.type, ghost.pos);
}

function build(type: string, pos: Position) {
  const row = G.bldgDef(type)!;
  // Another device may have built the last one meanwhile.
  const isOver =
    lacksKeep(type) ||
    (hasAll(type, row) && `You can only build ${row.max} ${row.name} in your Origin Town.`);
  if (isOver) G.cancelPlacing();
  // The gold may have been spent since the ghost appeared. When only the price is short, the ghost
  // stays and can be confirmed again later.
  if (isOver || G.shortOf(priceOf(row))) return G.toast(isOver || unpaid(row, "Not enough gold."), "bad");
  G.pay(priceOf(row), row.max === 1 ? `built ${type}` : undefined); // two devices build it once, too
  const foundation = row.spire && { stage: "foundation", coreBound: false, floors: 0 };
  G.state.buildings.push({ id: G.uid(), type, pos, level: 1, last: 0, ...foundation });
  if (type === "b_keep") settleAt(pos);
  G.cancelPlacing();
  townChanged();
  const told = row.spire
    ? `🧱 ${row.name} Foundation laid! Open Aeon Workshop or tap it to bind an Aeon Heart.`
    : `${row.name} constructed!`;
  G.toast(
    type === "b_keep" ? "🏰 The Keep constructed! Your Origin Town is now established here!" : told,
    "good",
  );
}

/** One of the player's own. */
const ownBuilding = (wanted: string) => G.state.buildings.find(({ id }) => id === wanted);

function moveBuilding(id: string) {
  const building = ownBuilding(id);
  if (!building) return;
  const centre = G.getOriginCenter();
  const isWithin = distM(centre, building.pos) <= G.ORIGIN_RADIUS_M;
  // The ghost is a copy, so that dragging leaves the building where it is until `moveTo`. One that
  // lies outside the circle starts beside the centre instead.
  arrange(G.getOriginCenter, [{ ...building, pos: isWithin ? building.pos : nextTo(centre) }], {
    title: `Move ${nameOf(building)}`,
    aside: "Free",
    done: "Move Here",
    confirm: () => G.confirmBuildLocation(),
  });
  Object.assign(G, { placing: building.type, movingBuilding: building });
}

function moveTo(id: string, pos: Position) {
  const building = ownBuilding(id);
  G.cancelPlacing();
  if (!building) return;
  building.pos = pos;
  if (building.type === "b_keep") settleAt(pos);
  townChanged();
  G.toast(`${nameOf(building)} moved!`, "good");
}

/** Houses that hold what is the hero's. */
const EMPTIED: Record<string, (house: Building) => void> = {
  b_refinery: emptyCrucible,
  b_blacksmith: emptyForge,
};

function demolishBuilding(id: string) {
  const building = ownBuilding(id);
  if (!building) return;
  if (building.type === "b_keep")
    return G.toast(
      "The Keep cannot be demolished! To move your Origin Town when far away, use Area Details > Make Origin Town.",
      "bad",
    );
  const name = nameOf(building);
  const demolish = () => {
    // The question may still stand open when the building has already gone; then nothing is given
    // back.
    if (!ownBuilding(id)) return;
    // Runs while the building is still in the list, with the record found now and not the one from
    // before the question.
    own(EMPTIED, building.type)?.(ownBuilding(id)!);
    const mats = Object.entries(G.bldgDef(building.type)?.mats ?? {});
    // Rounded down, but at least one: of 5 come back 2, of 1 comes back 1.
    const half = (count: number) => Math.max(1, Math.floor(count / 2));
    const rubble = Object.fromEntries(mats.map(([mat, count]) => [mat, half(count)]));
    G.gain({ mats: rubble }, `${id} demolished`);
    G.state.buildings = G.state.buildings.filter((one) => one.id !== id);
    townChanged();
    G.ui.closeModal();
    G.toast(`${name} demolished. Materials recovered.`, "sys");
    // A climb under way in this very building is ended with it.
    const climb = Object.values(G.state.towerRuns).find((run) => run.own === id);
    if (climb) queueMicrotask(() => G.tower.fleeAndBank(climb)); // its popup comes after the question
  };
  const question = `Are you sure you want to demolish ${name}? (You will recover 50% materials)`;
  G.ui.confirm(question, demolish, "Demolish");
}

function rearrangeTown() {
  const { buildings } = G.state;
  if (!buildings.length) return G.toast("No buildings to reposition yet.", "warn");
  if (isFarAway()) return G.toast("Return to your Origin Town first to reposition its layout.", "bad");
  // Copies, so that cancelling leaves every building where it was.
  const ghosts = buildings.map((building) => ({ ...building }));
  arrange(G.getOriginCenter, ghosts, {
    title: "Shift Origin Town Layout",
    hint: `Drag any of your ${buildings.length} buildings inside the gold circle, then Save.`,
    done: "💾 Save Layout",
    confirm() {
      // Sifted before `cancelPlacing`, because `isInside` measures from the centre in the ground
      // plan, which is then gone. A building outside the circle keeps its old place and isn't
      // counted in the message.
      const placed = ghosts.filter(isInside);
      for (const { id, pos } of placed) {
        const building = ownBuilding(id);
        if (building) building.pos = pos;
        if (building?.type === "b_keep") settleAt(pos);
      }
      G.cancelPlacing();
      townChanged();
      G.toast(`Saved Origin Town layout (${placed.length} structures positioned).`, "good");
    },
  });
}
