/**
 * How the game is put together: the order between the rooms. Each room lists its own steps in `steps.ts`.
 * A layer goes around what joined before it; who lies around what stands in `layers.txt`.
 */

import { arena } from "./arena/steps";
import * as bag from "./bag/steps";
import { basics } from "./basics/steps";
import { battle } from "./battle/steps";
import * as bestiary from "./bestiary/steps";
import * as catalogue from "./catalogue/steps";
import { codex } from "./codex/steps";
import { tables } from "./data/steps";
import * as dungeons from "./dungeons/steps";
import { figures } from "./figures/steps";
import { begin as beginWingFlaps } from "./figures/wing-flaps";
import * as hero from "./hero/steps";
import { openFromMap } from "./hud/location-window";
import { hud } from "./hud/steps";
import { lang } from "./lang/steps";
import * as online from "./online/steps";
import { orders } from "./orders/steps";
import { playerOrders } from "./player-orders/steps";
import * as progress from "./progress/steps";
import { G, type Steps } from "./registry";
import { save } from "./save/steps";
import * as saveRows from "./save-rows";
import { spires } from "./spires/steps";
import { start } from "./start/steps";
import { prepare as prepareTitle } from "./start/title-screen";
import * as together from "./together/steps";
import { town } from "./town/steps";
import { traits } from "./traits/steps";
import { ui } from "./ui/steps";
import { seatFights, world } from "./world/steps";

export const order: Steps[] = [
  basics,
  lang,
  tables,
  { saveRows: saveRows.install }, // before anything reads a record
  save,
  together.channel, // every room may listen to it
  bag.rules,
  hero.rules,
  bestiary.rules,
  ui,
  hud,
  figures,
  battle,
  catalogue.tables, // around the balance of the base game
  traits, // innermost around the fight
  hero.catalogued,
  bestiary.catalogued,
  bag.catalogued,
  catalogue.ready,
  progress.bonds,
  hero.windows,
  bag.windows,
  codex,
  together.party, // inside of what dungeons, town and arena put around fights and rewards
  arena, // inside of what the town makes of monsters and rewards
  world,
  dungeons.below,
  town,
  orders,
  playerOrders,
  seatFights, // around what a class has gained by its ascensions
  progress.sky, // around the hero's stats, inside what friends and specializations add
  together.friends, // the party on other phones is the outermost around rewards
  online.account,
  progress.road,
  dungeons.inStep, // hears when a copy of the server has come into the record
  spires, // the same
  start,
  bag.results, // outermost around the result of a fight
  online.log, // outermost around the start of a fight
  progress.callings, // outermost around the hero's stats
];

/** When the page's document is ready, in this order. */
const readySteps = [prepareTitle, beginWingFlaps, () => G.main.boot(), openFromMap];

/** Puts a whole game on the registry. */
export function joinAll() {
  for (const room of order) for (const install of Object.values(room)) install();
}

export function startWhenReady() {
  const start = () => {
    for (const step of readySteps) step();
  };
  if (document.readyState === "loading") document.addEventListener("DOMContentLoaded", start, { once: true });
  else start();
}
