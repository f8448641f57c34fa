/** The hall of the Order of the Horizon: its counter, its Trials, and the building itself. */

import { type Child, h } from "../../basics/page-elements";
import { G, provide } from "../../registry";
import type { Building } from "../../save/save-record";
import { buildingOf, isOwn, townName } from "../../town/town-record";
import { bar, button, buttonRow, picture, scene, section, tabs, wordOf } from "../../ui/parts";
import { hallOptions } from "../halls";
import { crest, milestones, openMilestones, rankShare } from "./page";
import { shadeList, trialBlock } from "./trials-view";
import { weeklyChallenges } from "./weekly-challenges";

declare module "../../registry" {
  interface Traveler {
    /** With its building, this can be raised there. */
    openHall(building?: Building | null): void;
  }
}

/** Of the steps that an Imprint needs, in percent. */
const REDUCED_PER_LEVEL = 4;
/**
 * Reached at level 10 with 4 percent a level; level 11 would come to 44 and is held at 40.
 */
const MOST_REDUCED = 40;
/**
 * Only for the hall's first tab. "VIEW ALL" opens the dialog that calls `milestones` without a
 * count.
 */
const FIRST_MILESTONES = 6;

/** What the first tab shows. */
interface View {
  /**
   * Which of the three rooms is open. `renderOrder` both reads it and writes it.
   */
  room: "hall" | "shop" | "lb";
}

export function install() {
  provide(G.traveler, { openHall });
}

/**
 * Without a building, or with one that isn't the hero's own, `id` stays undefined, and `options`
 * hands that on to `buildingOf`. The town's name appears below the title for whichever building
 * was given, own or not.
 */
function openHall(building?: Building | null) {
  // Stands before the window is built, so that the tabs draw from the state as this call leaves
  // it.
  G.traveler.syncWalked(true);
  G.traveler.state().opened = true;
  // Made once for each opening, outside the render functions. Made inside them, it would fall back
  // to the hall at every redraw, and a click on another room would have no effect.
  const view: View = { room: "hall" };
  const id = building && isOwn(building) ? building.id : undefined;
  // Takes a function and not finished content: `draw` runs again at each render, so a tab shows
  // the state of that moment and not the one from when the window was opened.
  const tab = (key: string, label: string, draw: () => Child) => ({
    key,
    label,
    render: (body: HTMLElement) => body.append(h("div", { class: "house order distance horizon" }, draw())),
  });
  G.ui.modal(
    "Order of the Horizon Hall",
    [
      { key: "order", label: "Order", render: (body) => renderOrder(body, view) },
      tab("trials", "Trials", () => [trialBlock(), weeklyChallenges()]),
      tab("shades", "Sworn Shades", shadeList),
      tab("options", "Options", () => options(id)),
    ],
    null,
    { sub: () => !!building && townName() },
  );
}

/**
 * A click on a room stores it in `view` and then redraws the window; the redraw comes back here
 * and fills `inside` for the new room. The store must come before the redraw, or the old room
 * would be drawn again.
 */
function renderOrder(body: HTMLElement, view: View) {
  const show = (room: View["room"]) => {
    view.room = room;
    G.ui.rerender();
  };
  const rooms = [
    { key: "hall", label: "Order Hall", image: picture("places/bld_traveler_guild") },
    { key: "shop", label: "Order Exchange", image: picture("places/chest") },
    { key: "lb", label: "Leaderboard", image: picture("ui/arena") },
  ] as const;
  const inside = h("div", { class: "house order distance horizon" });
  body.append(tabs<View["room"]>(rooms, view.room, show), inside);
  // The shop and the leaderboard fill the element they are given, while `overview` returns its
  // parts to be appended.
  if (view.room === "shop") G.traveler.renderShop(inside);
  else if (view.room === "lb") G.guilds.renderLeaderboard(inside, "distance");
  else inside.append(...overview());
}

function overview() {
  const { rank, share, told } = rankShare();
  // The hall is closed before the personal page is opened; the other way round, the closing could
  // hit the new page.
  const leave = () => {
    G.ui.closeModal();
    G.traveler.open();
  };
  return [
    scene(picture("places/bld_traveler_guild"), crest(rank)),
    h("h3", { class: "rank" }, "ORDER RANK"),
    bar(share, `Next rank: ${told} Order EXP`, "exp"),
    wordOf(G.guilds.GUILDS.distance.says),
    h(
      "p",
      { class: "dim" },
      "Your Order Rank determines unlocked Milestones and the Sworn Shade tiers you may awaken.",
    ),
    section("ORDER MILESTONES", milestones(FIRST_MILESTONES)),
    buttonRow(button("VIEW ALL", openMilestones), button("Steps & Imprints", leave, "gold")),
  ];
}

// ---------- The building ----------

function options(id?: string) {
  const hall = buildingOf(id);
  // A level 3 hall gives 12%, level 10 and above 40%, and without a hall level 1 is assumed, so
  // 4%. The result goes nowhere but into the row below, and the constants are private to this
  // file, so changing them changes only the percentage on display.
  const reduced = Math.min(MOST_REDUCED, REDUCED_PER_LEVEL * (hall?.lvl ?? 1));
  const works = {
    price: "COST TO UPGRADE",
    isHighest: "Maximum building level reached!",
    pullDown: "DESTROY",
    gone: "Order of the Horizon removed.",
  };
  const raised = (level: number) => G.toast(`Order of the Horizon upgraded to Level ${level}!`, "good");
  return hallOptions(picture("places/bld_traveler_guild"), hall, works, raised, [
    ["IMPRINT STEP REDUCTION", `-${reduced}%`],
  ]);
}
