/** The Ore Crucible: ten of one material go in, and two hours later others come out. */

import { priceButton } from "../../bag/prices";
import { pick, randInt } from "../../basics/chance";
import { add, nameIn, own } from "../../basics/own-rows";
import { h } from "../../basics/page-elements";
import { HOUR, knownTime, MINUTE } from "../../basics/time";
import { amountOf } from "../../lang/amounts";
import { G } from "../../registry";
import type { Building, Counts } from "../../save/save-record";
import { bar, button, buttonRow, cell, picture, row, timeUntil } from "../../ui/parts";
import { front, openHouse } from "../building-window";
import { buildingOf, isOwn } from "../town-record";
import { growth } from "../upgrades";

declare module "../../save/save-record" {
  interface Building {
    /** What melts in a crucible. */
    queue?: Batch[];
  }
}

interface Batch {
  /** The material, and how much of it. */
  k: string;
  n: number;
  /** When it is done. */
  at: number;
}

const BATCH = 10;
const MELTS_FOR = 2 * HOUR;
const GOES_IN = ["ore", "wood", "stone", "hide", "crystal", "fish", "coral"];
const COMES_OUT = ["ore", "crystal", "wood", "stone", "hide"];
/** They give twice as much. */
const RARE = ["crystal", "coral"];

export function install() {
  G.townUI.refinery = (crucible) => openHouse(crucible, draw);
}

const spaceIn = ({ level = 1 }: Building) => 2 + level;

function draw(crucible: Building) {
  const { queue = [] } = crucible;
  const space = spaceIn(crucible);
  return [
    front(crucible, "Don't ask me what comes out. Ask me whether you will need it."),
    h("p", { class: "note" }, `Queue ${queue.length}/${space}. Each batch takes 2 h.`),
    queue.map((batch) => melting(crucible, batch)),
    queue.length < space && isOwn(crucible) && fuel(crucible),
    growth(crucible, "No crucible in the land holds more"),
  ];
}

const timeLeft = ({ at }: Batch) => Math.max(0, knownTime(at) - Date.now());

/** How many batches wait for the hero, in all his crucibles. */
export function meltedBatches() {
  return G.state.buildings.flatMap(({ queue = [] }) => queue.filter((batch) => !timeLeft(batch))).length;
}

function melting({ id }: Building, batch: Batch) {
  const { k, n, at } = batch;
  const left = timeLeft(batch);
  const collect = () => {
    const { queue = [] } = buildingOf(id) ?? {};
    const place = queue.findIndex((one) => one.at === at && one.k === k);
    if (place < 0) return G.ui.rerender();
    queue.splice(place, 1);
    const mats = refined(k, n);
    G.gain({ mats }, `batch ${id} ${at}`);
    G.save();
    G.ui.rerender();
    G.toast(h("span", {}, "Refined:", " ", G.matsText(mats)), "good");
  };
  const minutes = (ms: number) => `${Math.ceil(ms / MINUTE)} min`;
  const time = timeUntil(Date.now() + left, minutes);
  return row({
    image: cell(picture(G.matIconSrc(k))),
    name: amountOf(nameIn(G.MATS, k), n),
    note: left > 0 && bar(1 - left / MELTS_FOR, time, "iron"),
    deed: !left && button("Collect", collect, "gold"),
  });
}

/** Before it comes down: what has melted is handed out, and what has not comes back as it went in. */
export function emptyCrucible({ id, queue = [] }: Building) {
  const found: Counts = {};
  for (const batch of queue) {
    const { k, n, at } = batch;
    const mats = timeLeft(batch) ? { [k]: n } : refined(k, n);
    G.gain({ mats }, `batch ${id} ${at}`);
    for (const [material, count] of Object.entries(mats)) add(found, material, count);
  }
  if (queue.length) G.toast(G.matsText(found), "good");
}

/** What comes out of a batch, by chance. */
function refined(material: string, count: number) {
  const draws = Math.ceil(count / 5) * (RARE.includes(material) ? 2 : 1);
  const mats: Counts = {};
  for (let i = 0; i < draws; i++) add(mats, pick(COMES_OUT), randInt(1, 3));
  return mats;
}

/** Not for a guest: he goes home long before his batch is done. */
function fuel({ id }: Building) {
  const held = GOES_IN.filter((material) => (own(G.state.mats, material) ?? 0) >= BATCH);
  const melt = (k: string) => () => {
    const building = buildingOf(id);
    if (building) building.queue = [...(building.queue ?? []), { k, n: BATCH, at: Date.now() + MELTS_FOR }];
  };
  return buttonRow(
    held.map((k) => priceButton(`Smelt ${BATCH} ${G.MATS[k].name}`, { mats: { [k]: BATCH } }, melt(k))),
  );
}
