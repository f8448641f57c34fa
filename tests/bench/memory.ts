/**
 * The memory of an hour's play: each minute brings a walk, a fight, and the next few screens of the game, floors of
 * spires and dungeons among them. After ten minutes each has been open once, and nothing more has to be kept but what
 * the hero finds and what the browser compiles. The land under the map has a store of its own, and stays away.
 */
import { MINUTE } from "../../src/basics/time";
import { findChromium } from "../../tools/chromium.mjs";
import { everyScreen } from "../every-screen";
import { closeEverything } from "../every-screen/close";
import type { Screens } from "../every-screen/shared";
import { closeTheHouse, MORNING, newPhone } from "../journeys/phone";

declare global {
  var screens: Screens;
}

const MINUTES = 60;
const FIRST = 10;

process.env.CHROMIUM = findChromium();
try {
  const { page, context } = await newPhone({ time: MORNING });
  await page.goto("/game.html?test=112");
  await page.waitForFunction(() => globalThis.G?.state?._dev && G.map.markers.size > 3);
  await page.evaluate(`globalThis.screens = (${everyScreen})()`);
  const names = await page.evaluate(() => Object.keys(screens));
  const session = await context.newCDPSession(page);

  const used: number[] = [];
  for (let minute = 0; minute < MINUTES; minute++) {
    const part = minute % FIRST;
    const [from, to] = [part, part + 1].map((nth) => Math.round((names.length * nth) / FIRST));
    for (const name of names.slice(from, to)) {
      await page.evaluate((name) => screens[name](), name).catch(() => {}); // some runs are over after the first time
      await page.waitForTimeout(20); // it is painted
      await page.evaluate(closeEverything);
    }
    await page.evaluate(walkAndFight);
    await page.evaluate(closeEverything);
    await page.clock.fastForward(MINUTE);
    await session.send("HeapProfiler.collectGarbage");
    const heap = await session.send("Runtime.getHeapUsage");
    used.push((heap.usedSize + heap.embedderHeapUsedSize + heap.backingStorageSize) / 1e6); // scripts, elements, buffers
  }
  const [early, late] = [used[FIRST - 1], used[MINUTES - 1]];
  const ratio = (late / early).toFixed(2);
  console.log(
    `memory after an hour: ${late.toFixed(1)} MB, after ten minutes ${early.toFixed(1)} MB, ${ratio} times (goal: 1.2)`,
  );
} finally {
  await closeTheHouse();
}

async function walkAndFight() {
  dispatchEvent(new Event("pointerdown")); // somebody plays
  G.state.settings.fastAnim = true;
  for (let step = 0; step < 10; step++) G.geo.setPos(G.offsetM(G.geo.pos!, 8, 0));
  G.battle.start({ id: "m:1", type: "monster", mid: "wolf", level: 60, pos: G.geo.pos! });
  while (G.battle.active) await G.battle.act("attack");
}
