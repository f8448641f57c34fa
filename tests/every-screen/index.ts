import { arena } from "./arena";
import { bag } from "./bag";
import { battle } from "./battle";
import { codex } from "./codex";
import { dungeons } from "./dungeons";
import { hero } from "./hero";
import { memories } from "./memories";
import { orders } from "./orders";
import { playerOrders } from "./player-orders";
import { progress } from "./progress";
import { shared } from "./shared";
import { spires } from "./spires";
import { strongholds } from "./strongholds";
import { together } from "./together";
import { town } from "./town";
import { ui } from "./ui";
import { windows } from "./windows";
import { world } from "./world";

/** In the order in which they are opened: what one screen leaves behind, the next ones find. */
const rooms = [
  windows,
  town,
  bag,
  hero,
  world,
  dungeons,
  memories,
  orders,
  playerOrders,
  spires,
  strongholds,
  codex,
  progress,
  battle,
  together,
  arena,
  ui,
];

/**
 * What opens each screen of the game, by its name: windows by themselves, and by hand what needs to be told what
 * to show. It runs inside the page, in a game that has everything (`?test=60`), and goes there as text; so each
 * function of this folder uses only `G` and what it is given.
 */
export const everyScreen = `() => {
  const shared = (${shared})();
  return Object.assign({}, ...[${rooms}].map((room) => room(shared)));
}`;
