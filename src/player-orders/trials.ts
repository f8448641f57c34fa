/** The Order Trials: five guardians in a row, once a day. */

import { hash, rng } from "../basics/chance";
import { type Child, h } from "../basics/page-elements";
import type { MonsterEntity } from "../bestiary/map-entity";
import { heroTier } from "../data/tiers";
import { G } from "../registry";
import { battlements, button, card, picture, scene, section, timeUntil } from "../ui/parts";
import { currentOrder, kFmt, kLeft, type OrderCrucible, type PlayerOrder } from "./record";

/**
 * The last of these floors is the boss. The text of the prize card names the number on its own and
 * has to be changed along with it.
 */
const STAGES = 5;

const newRun = (): OrderCrucible => ({ floor: 1, maxFloor: STAGES, seed: G.uid() });

/**
 * Draws either the wait after a finished run or the current guardian with a button to fight him.
 */
export function trialsTab(order: PlayerOrder): Child[] {
  // An order without a run gets one when the tab is first drawn, so the code below can count on a
  // seed and a floor.
  order.gauntlet ??= newRun();
  const { gauntlet: run, gauntletDoneAt, gauntletClears = 0 } = order;
  const wait = kLeft(gauntletDoneAt);
  if (wait > 0) {
    const tell = (left: number) => `Clears: ${gauntletClears} · Next trial opens in ${kFmt(left)}.`;
    return [
      scene(picture("ui/kingdom"), battlements(STAGES, STAGES)),
      section("Order Trials Completed"),
      h("p", { class: "rest" }, timeUntil(Date.now() + wait, tell)),
    ];
  }
  const { floor, maxFloor } = run;
  const foe = guardianOf(run);
  const { name = "", sprite = "imp" } = G.monsterDef(foe.mid) ?? {};
  return [
    scene(
      picture(`monsters/${sprite}`, "monsters/imp", G.variantFilter(foe)),
      battlements(floor - 1, maxFloor),
    ),
    section(`Order Crucible · Stage ${floor} / ${maxFloor}`),
    h(
      "p",
      { class: "guardian" },
      h("b", {}, `Stage ${floor}:`, " ", h("span", {}, name)),
      " ",
      `Level ${foe.level}`,
    ),
    button(`Fight Stage ${floor}`, () => fight(run, foe), "red wide"),
    card("Defeat 5 Guardians to win +1,500 Order Gnosis & Treasury Gold."),
  ];
}

/** The same one each time, until he has fallen. */
function guardianOf({ seed, floor, maxFloor }: OrderCrucible): MonsterEntity {
  const { level } = G.state.player;
  // With five floors, 1 to 4 give a normal foe and floor 5 a boss.
  const rank = floor >= maxFloor ? "boss" : "normal";
  // Seed and floor alone feed the dice, so drawing the tab again rolls the same numbers, while the
  // next floor or a new run rolls others.
  const r = rng(hash("kgauntlet", `${seed}:${floor}`));
  const roll = G.rollMonster(r, level, G.tierForLevel(level), rank, false);
  return { ...roll, id: `kg_${seed}_${floor}`, type: "monster", pos: G.CONFIG.defaultPos };
}

/**
 * The run is unpacked when the fight starts, so seed and floor stay those of this fight even if
 * the order's record moves on.
 */
function fight({ seed, floor, maxFloor }: OrderCrucible, foe: MonsterEntity) {
  G.ui.closeModal();
  G.battle.start(foe, {
    onWin(rewards) {
      const order = currentOrder();
      if (order?.gauntlet?.seed !== seed || order.gauntlet.floor !== floor) return; // won elsewhere meanwhile
      // Built before gauntletDoneAt is overwritten below, so the key carries the end of the
      // previous run, or 0 in the first one. The same floor of a later run thus gets another key.
      const once = `Order trial ${order.id} ${order.gauntletDoneAt ?? 0} ${floor}`;
      if (floor < maxFloor) {
        order.gauntlet.floor++;
        G.gain({ kingdom: { orns: 150 } }, once);
      } else {
        order.gauntletClears = (order.gauntletClears ?? 0) + 1;
        order.gauntlet = newRun();
        order.gauntletDoneAt = Date.now();
        G.gain({ kingdom: { orns: 1500, florens: 80_000 } }, once);
        // Comes on top of the order's own prize: a hero of tier 3 finds 600 more in the rewards of
        // the battle.
        rewards.orns += 200 * heroTier();
        rewards.once = once;
      }
      G.save();
    },
  });
}
