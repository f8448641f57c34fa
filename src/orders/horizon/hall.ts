/** The hall of the Order of the Horizon: its counter, its Trials, and the building itself. */
import type { Amounts } from "../../bag/purse";
import { fmt } from "../../basics/numbers";
import { type Child, h } from "../../basics/page-elements";
import { G, provide } from "../../registry";
import type { Building } from "../../save/save-record";
import { wordOf } from "../../town/building-window";
import { buildingOf, isOwn, townName } from "../../town/town-record";
import { bar, battlements, button, buttonRow, facts, picture, scene, section, tabs } from "../../ui/parts";
import { priceButton } from "../../ui/prices";
import { pullDown } from "../halls";
import { crest, milestones, openMilestones, rankShare } from "./page";
import { shadeList, trialBlock } from "./trials-view";
import { weeklyChallenges } from "./weekly-challenges";

declare module "../../registry" {
  interface Traveler {
    /** With its building, this can be raised there. */
    openHall(building?: Building | null): void;
  }
}

const HIGHEST_HALL = 10;
const GOLD_PER_LEVEL = 100_000;
/** Of the steps that an Imprint needs, in percent. */
const REDUCED_PER_LEVEL = 4;
const MOST_REDUCED = 40;
const FIRST_MILESTONES = 6;

/** What the first tab shows, and whose ranking. */
interface View {
  room: "hall" | "shop" | "lb";
  order: string;
}

export function install() {
  provide(G.traveler, { openHall });
}

function openHall(building?: Building | null) {
  G.traveler.syncWalked(true);
  G.traveler.state().opened = true;
  const view: View = { room: "hall", order: "distance" };
  const id = building && isOwn(building) ? building.id : undefined;
  const tab = (key: string, label: string, draw: () => Child) => ({
    ...{ key, label },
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

function renderOrder(body: HTMLElement, view: View) {
  const show = (change: Partial<View>) => {
    Object.assign(view, change);
    G.ui.rerender();
  };
  const rooms = [
    { key: "hall", label: "Order Hall", image: picture("places/bld_traveler_guild") },
    { key: "shop", label: "Order Exchange", image: picture("places/chest") },
    { key: "lb", label: "Leaderboard", image: picture("ui/arena") },
  ] as const;
  const inside = h("div", { class: "house order distance horizon" });
  body.append(
    tabs<View["room"]>(rooms, view.room, (room) => show({ room })),
    inside,
  );
  if (view.room === "shop") G.traveler.renderShop(inside);
  else if (view.room === "lb") G.guilds.renderLeaderboard(inside, view.order, (order) => show({ order }));
  else inside.append(...overview());
}

function overview() {
  const { rank, share, told } = rankShare();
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

/** Who has come without a building sees how it would begin. */
function options(id?: string): Child {
  const hall = buildingOf(id);
  const level = hall?.lvl ?? 1;
  const isHighest = level >= HIGHEST_HALL;
  const price: Amounts = { gold: level * GOLD_PER_LEVEL };
  const raise = () => {
    Object.assign(buildingOf(id) ?? {}, { lvl: level + 1, level: level + 1 }); // the town counts it, too
    G.toast(`Order of the Horizon upgraded to Level ${level + 1}!`, "good");
  };
  return [
    scene(picture("places/bld_traveler_guild"), battlements(level, HIGHEST_HALL)),
    section(
      "Building Options",
      facts([
        ["LEVEL", `${level} (Max: ${HIGHEST_HALL})`],
        ["IMPRINT STEP REDUCTION", `-${Math.min(MOST_REDUCED, REDUCED_PER_LEVEL * level)}%`],
        ...(isHighest ? [] : [["COST TO UPGRADE", `${fmt(price.gold!)} gold`] as const]),
      ]),
      isHighest && h("p", { class: "note" }, "Maximum building level reached!"),
    ),
    hall &&
      buttonRow(
        button("DESTROY", () => pullDown(hall.id, "Order of the Horizon removed.")),
        !isHighest && priceButton("UPGRADE", price, raise, { look: "gold", refusal: "Not enough gold." }),
      ),
  ];
}
