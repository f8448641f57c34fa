/** The halls of the Orders, and the ways into them. */

import { fmt } from "../basics/numbers";
import { type Child, h } from "../basics/page-elements";
import { G, provide } from "../registry";
import type { Building } from "../save/save-record";
import { housePicture } from "../town/building-looks";
import { buildingOf, isOwn, townChanged, townName } from "../town/town-record";
import { battlements, button, buttonRow, card, facts, picture, scene, section, tabs } from "../ui/parts";
import { forge, offerings } from "./enclave";
import { goodsOf } from "./shop";

declare module "../registry" {
  interface Guilds {
    /** Opens the hall of an Order; with its building, this can be raised there. */
    openHall(order: string, building?: Building | null, first?: HallTab): void;
    /** All that a hall offers, drawn into a window. */
    renderHallTabs(body: HTMLElement, order: string, first?: HallTab): void;
  }
  interface Ui {
    /** What the open window shows of the Orders. */
    _hall?: { window: unknown; home: string; order: string; tab: HallTab };
  }
}

declare module "../save/save-record" {
  interface Building {
    /** The level of an Order's hall, as the Order counts it. */
    lvl?: number;
  }
}

type HallTab = "hall" | "shop" | "forfeit" | "craft" | "lb";

const HIGHEST_HALL = 10;
/**
 * A step costs this times the level that the hall has now: 100,000 from 1 to 2, 900,000 from 9 to
 * 10, and 4,500,000 for the whole way up.
 */
const GOLD_PER_LEVEL = 100_000;

/** Orders that receive their members elsewhere. */
const ELSEWHERE: Record<string, (building?: Building | null) => void> = {
  distance: (building) => G.traveler.openHall(building),
  watch: () => G.worldHunts.openHall(),
  // Without a building the id of the type stands in for the id of a hut.
  angler: (building) => G.town.openBuilding(building?.id ?? "b_fishing_hut"),
};

export function install() {
  provide(G.guilds, { openHall, renderHallTabs });
  // The Order is read from the definition of the building's type, so a type that is registered
  // with this window must name its guild.
  G.townUI.guild = (hall) => G.guilds.openHall(G.bldgDef(hall.type)!.guild!, hall);
  G.townUI.anguish = (altar) => G.guilds.openHall("anguish", altar);
}

/**
 * Gathers the tabs of the window. The first one holds the rooms of the hall, two Orders add a tab
 * of their own, and the options come last. Without a building the hall can be looked at but not
 * raised.
 */
function openHall(order: string, building?: Building | null, first?: HallTab) {
  // This has to come before the window is built, since these Orders bring their own. Asking for
  // own keys keeps a name such as "constructor" from being taken for an Order.
  if (Object.hasOwn(ELSEWHERE, order)) return ELSEWHERE[order](building);
  if (!Object.hasOwn(G.guilds.GUILDS, order)) return;
  const { name } = G.guilds.GUILDS[order];
  const { id } = building ?? {};
  // The options are left out for a building that is not one's own, so a guest can neither raise
  // nor demolish it.
  const options = building && isOwn(building);
  G.ui.modal(
    name,
    [
      { key: "guild", label: name, render: (body) => G.guilds.renderHallTabs(body, order, first) },
      ...(order === "conquest"
        ? [{ key: "territories", label: "Stronghold & Wards", render: G.renderTerritories }]
        : []),
      ...(order === "grace" ? [{ key: "pvp_rules", label: "Edicts & Arena", render: renderEdicts }] : []),
      ...(options
        ? [
            {
              key: "options",
              label: "Options",
              // The id is handed on and not the record, because the state may have been replaced
              // by the next drawing and the record would then be an old one. It is set here, as
              // this tab exists only with a building.
              render: (body: HTMLElement) => renderOptions(body, order, id!),
            },
          ]
        : []),
    ],
    null,
    { sub: () => !!building && townName() },
  );
}

function renderEdicts(body: HTMLElement) {
  const rules = G.arena.activeHouseRules();
  const enter = () => {
    G.ui.closeModal();
    G.ui.open("arena");
  };
  // A rule is cut behind each colon and space, which stay with the part before: "Edict: text"
  // becomes "Edict: " and "text", and the two reach the paragraph as separate children.
  body.append(
    h(
      "div",
      { class: "house order grace" },
      scene(picture("ui/arena")),
      section("Active Arena Edicts", card(rules.map((rule) => h("p", {}, "⚖️ ", rule.split(/(?<=: )/))))),
      button("⚔ Enter Arena & Grand Crucible", enter, "red wide"),
    ),
  );
}

// ---------- The building ----------

/** What an Order calls the work on its hall. */
interface Works {
  price: string;
  isHighest: string;
  pullDown: string;
  /** Told when it is gone. */
  gone: string;
}

/** A hall as a building: how high it is, and what raises it. Where none stands yet, it shows how one would begin. */
export function hallOptions(
  house: HTMLElement,
  hall: Building | undefined,
  works: Works,
  raised: (level: number) => void,
  more: Parameters<typeof facts>[0] = [],
) {
  // The level is fixed at the time of drawing, and price and button belong to it. A hall not yet
  // built counts as level 1, so the price shown for it is 100,000.
  const level = heightOf(hall);
  const isHighest = level >= HIGHEST_HALL;
  const gold = level * GOLD_PER_LEVEL;
  // Checks, pays, raises, tells the caller and saves, in this order. The building is looked up
  // again by its id, since the one that was drawn may belong to a state that has been replaced.
  const raise = ({ id }: Building) => {
    const building = buildingOf(id);
    // A window drawn at level 2 over a hall that now stands at 7 would otherwise take 200,000 gold
    // and set the hall back to 3. It is drawn again instead, and nothing is paid.
    if (!building || heightOf(building) !== level) return G.ui.rerender(); // changed on another device
    // The text names the hall and the level that is bought, so it reads the same on two devices
    // that pay for the same step.
    if (!G.pay({ gold }, `${id} level ${level + 1}`)) return G.toast("Not enough gold.", "bad");
    Object.assign(building, { lvl: level + 1, level: level + 1 }); // the town counts it, too
    // The caller gives its rewards before the save, so that they are stored together with the new
    // level.
    raised(level + 1);
    G.save();
    G.ui.rerender();
  };
  // Parts that don't apply are left as false or undefined in the list. Without a hall there are no
  // buttons, and at level 10 the price and the upgrade give way to the note.
  return [
    scene(house, battlements(level, HIGHEST_HALL)),
    section(
      "Building Options",
      facts([
        ["LEVEL", `${level} (Max: ${HIGHEST_HALL})`],
        ...more,
        ...(isHighest ? [] : [[works.price, `${fmt(gold)} gold`] as const]),
      ]),
      isHighest && h("p", { class: "note" }, works.isHighest),
    ),
    hall &&
      buttonRow(
        button(works.pullDown, () => pullDown(hall.id, works.gone), "danger"),
        !isHighest && button("UPGRADE", () => raise(hall), "gold"),
      ),
  ];
}

/**
 * The Order's own count goes first. A building with level 3 and no lvl is at 3, and one with
 * neither is at 1.
 */
const heightOf = (hall?: Building) => hall?.lvl ?? hall?.level ?? 1;

function renderOptions(body: HTMLElement, order: string, id: string) {
  const { name } = G.guilds.GUILDS[order];
  const hall = buildingOf(id);
  // The hall may be gone by the time the window is drawn again, and then the tab stays empty.
  if (!hall) return;
  const works = {
    price: "UPGRADE COST",
    isHighest: "Maximum level reached!",
    pullDown: "DEMOLISH",
    gone: `${name} dismantled.`,
  };
  const raised = (level: number) => {
    G.guilds.addXp(order, 10, `${id} level ${level}`);
    G.toast(`${name} Lv ${level}!`, "good");
  };
  body.append(
    h("div", { class: `house order ${order}` }, hallOptions(housePicture(hall), hall, works, raised)),
  );
}

/**
 * Takes the hall out by its id and gives no gold back. An id that is no longer there leaves the
 * list as it was.
 */
function pullDown(id: string, gone: string) {
  G.state.buildings = G.state.buildings.filter((building) => building.id !== id);
  townChanged();
  G.ui.closeModal();
  G.toast(gone, "warn");
}

// ---------- The rooms of a hall ----------

/** Drawn again, the window shows the same room of the same Order. */
function viewOf(home: string, first: HallTab) {
  const window = G.ui._rerender;
  const known = G.ui._hall;
  // Both must match: another window, or another hall in the same one, starts afresh in the room
  // asked for. Otherwise the same record is handed back, so changes written into it outlast the
  // drawing.
  if (known?.window === window && known?.home === home) return known;
  return (G.ui._hall = { window, home, order: home, tab: first });
}

/**
 * Here home is the Order whose hall was opened and order is the one being shown. They part when
 * another Order is picked on the leaderboard, while home goes on finding the view.
 */
function renderHallTabs(body: HTMLElement, home: string, first: HallTab = "hall") {
  const view = viewOf(home, first);
  const { order, tab } = view;
  // The change is written into the kept view first, then the body is emptied, since the drawing
  // only appends and would otherwise leave the old room above the new one.
  const show = (change: Partial<typeof view>) => {
    Object.assign(view, change);
    body.replaceChildren();
    renderHallTabs(body, home);
  };
  const room = h("div", { class: `house order ${order}` });
  body.append(
    tabs(roomsOf(order), tab, (other) => show({ tab: other })),
    room,
  );
  if (tab === "hall") G.guilds.renderHallOverview(room, order);
  else if (tab === "lb") G.guilds.renderLeaderboard(room, order, (other) => show({ order: other }));
  else room.append(h("div", {}, ROOMS[tab](order)));
}

const ROOMS = { shop: goodsOf, forfeit: offerings, craft: forge };

/**
 * The monument has its shop under another name, so it is left out of the general line below, or it
 * would get two tabs with the same key.
 */
function roomsOf(order: string): { key: HallTab; label: string; image: Child }[] {
  const { sprite, filter } = G.guilds.GUILDS[order];
  const shop = (label: string) => ({ key: "shop", label, image: picture("places/chest") }) as const;
  return [
    { key: "hall", label: "Order Hall", image: picture(`places/${sprite}`, [], filter) },
    ...(order === "monument"
      ? ([
          shop("Reliquary Shop"),
          { key: "forfeit", label: "Offer Artifacts", image: picture("items/ring") },
          { key: "craft", label: "Relic Forging", image: picture("items/gear/key_sealbreaker") },
        ] as const)
      : []),
    ...(["monument", "angler", "watch"].includes(order) ? [] : [shop("Order Shop")]),
    { key: "lb", label: "Leaderboard", image: picture("ui/arena") },
  ];
}
