/** The five spires of the hero's own: what stands of each, and the next step. */

import { fmt } from "../../basics/numbers";
import { h } from "../../basics/page-elements";
import type { TowerDef } from "../../data/spires";
import { G } from "../../registry";
import type { Building } from "../../save/save-record";
import { isFoundation } from "../../town/building-looks";
import { priceOf } from "../../town/placing";
import { button, row } from "../../ui/parts";
import { canBindHeart, heartsOf, typeOf } from "../own-spires";

/**
 * Gives the Workshop its content for this tab: the rules in one paragraph, then a row per spire.
 * The level limits in the text come from TOWER_CFG, the same values that the rows test.
 */
export function construction() {
  const { BUILD_LEVEL, EXPAND_T10_LEVEL } = G.TOWER_CFG;
  return [
    h("p", {}, [
      "Piece-by-Piece Spire Construction:",
      " ",
      `1) Lay Foundation (Lv ${BUILD_LEVEL}+)`,
      " · ",
      "2) Bind Aeon Heart (Floor 1)",
      " · ",
      `3) Raise Floors 2–10 (Lv ${BUILD_LEVEL}+) & Floors 11–50 (Lv ${EXPAND_T10_LEVEL}+).`,
      " ",
      "Max 1 Spire per Titan.",
    ]),
    G.TOWER_IDS.map((id) => spireRow(G.TOWERS[id])),
  ];
}

function spireRow(spire: TowerDef) {
  const { note, deed } = stepOf(spire);
  return row({
    image: h("i", { class: "sign" }, spire.sigil),
    name: spire.name,
    quality: spire.color,
    note,
    deed,
  });
}

/**
 * The state of a spire is not stored apart but read from the hero's buildings: none of its type
 * means the foundation is next, a foundation waits for its heart, and anything else can be entered
 * and raised. Only the first building of a type is looked at.
 */
function stepOf({ id }: TowerDef) {
  const building = G.state.buildings.find(({ type }) => type === typeOf(id));
  if (!building) return laying(typeOf(id));
  return isFoundation(building) ? binding(id, building) : raising(building);
}

function laying(type: string) {
  const { BUILD_LEVEL } = G.TOWER_CFG;
  const row = G.bldgDef(type)!;
  // The Workshop's popup goes first, and placing begins after it.
  const lay = () => {
    G.ui.closePopup();
    G.placeBuilding(type);
  };
  const cost = [` (${fmt(row.cost)}● + `, G.matsText(row.mats), ")"];
  // Below BUILD_LEVEL the button names the level and has no deed. From that level on it is live
  // only while nothing of the price is short; otherwise the deed is false.
  return {
    note: ["Not built", " · ", "Piece 1: Spire Foundation", ...cost],
    deed:
      G.state.player.level < BUILD_LEVEL
        ? button(`🔒 Lv ${BUILD_LEVEL}`, null, "wide")
        : button("🧱 Lay Foundation", !G.shortOf(priceOf(row)) && lay, "green wide"),
  };
}

/**
 * With a heart in store the label says so and names no price; without one it shows the cost in
 * shards. The same flag is passed to bindHeart, along with a callback that draws the Workshop
 * again, so label and deed agree.
 */
function binding(id: string, foundation: Building) {
  const isOwned = heartsOf(id) > 0;
  const bind = () => G.towerBuild.bindHeart(foundation, isOwned, () => G.tower.openCelestialSpire());
  const label = isOwned ? "🔥 Bind Heart (Owned)" : `🔥 Bind Heart (✨ ${fmt(G.TOWER_CFG.CORE_SHARDS)})`;
  return {
    note: ["Piece 1 Complete: Foundation laid", " · ", "Piece 2: Bind Aeon Heart to awaken Floor 1"],
    deed: button(label, canBindHeart(id) && bind, "green wide"),
  };
}

function raising(spire: Building) {
  const { EXPAND_T10_LEVEL, MAX_FLOOR, OWN_BASE_FLOORS } = G.TOWER_CFG;
  // A building without a floor count is taken as one floor high.
  const { floors = 1 } = spire;
  const enter = () => {
    G.ui.closePopup();
    G.tower.openOwn(spire);
  };
  const height = `Floor ${floors}/${MAX_FLOOR}`;
  if (floors >= MAX_FLOOR)
    return {
      note: ["✓ Completed Masterpiece", " · ", height],
      deed: button(`⚡ Enter (${floors}F)`, enter, "wide"),
    };
  // Reaching OWN_BASE_FLOORS exactly already counts, because it is the next floor that needs the
  // higher level. This only adds a note: the button still opens the spire.
  const isBarred = floors >= OWN_BASE_FLOORS && G.state.player.level < EXPAND_T10_LEVEL;
  return {
    note: ["Active Spire", " · ", height, isBarred && [" · ", `Floors 11+ require Lv ${EXPAND_T10_LEVEL}`]],
    deed: button(`⚡ Open / +Floor (${floors})`, enter, "wide"),
  };
}
