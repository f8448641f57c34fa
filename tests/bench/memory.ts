/**
 * The memory of an hour's play: ten minutes, in which each screen of the game is opened once, floors of spires and
 * dungeons among them, and the rest of the hour, in which all are opened again. A walk and a fight come in between.
 * Nothing more has to be kept in the end but what the hero finds. The land under the map has a store of its own, and
 * stays away.
 */
import type { CDPSession } from "playwright-core";
import { MINUTE } from "../../src/basics/time";
import { findChromium } from "../../tools/chromium.mjs";
import { everyScreen } from "../every-screen";
import { closeEverything } from "../every-screen/close";
import type { Screens } from "../every-screen/shared";
import { closeTheHouse, MORNING, newPhone, openTheHouse } from "../journeys/phone";

declare global {
  var screens: Screens;
}

const ROUNDS = 10;

process.env.CHROMIUM = findChromium();
await openTheHouse();
try {
  const { page, context } = await newPhone({ time: MORNING });
  await page.goto("/game.html?test=112");
  await page.waitForFunction(() => globalThis.G?.state?._dev && G.map.markers.size > 3);
  await page.evaluate(`globalThis.screens = (${everyScreen})()`);
  const names = await page.evaluate(() => Object.keys(screens));
  const session = await context.newCDPSession(page);

  const play = async (minutes: number) => {
    for (let round = 0; round < ROUNDS; round++) {
      const [from, to] = [round, round + 1].map((nth) => Math.round((names.length * nth) / ROUNDS));
      for (const name of names.slice(from, to)) {
        await page.evaluate((name) => screens[name](), name).catch(() => {}); // some runs are over after the first time
        await page.waitForTimeout(20); // it is painted
        await page.evaluate(closeEverything);
      }
      await page.evaluate(walkAndFight);
      await page.evaluate(closeEverything);
      await page.clock.fastForward((minutes / ROUNDS) * MINUTE);
    }
    return held(session);
  };

  const early = await play(10);
  const late = await play(50);
  const ratio = (late / early).toFixed(2);
  console.log(
    `memory after an hour: ${late.toFixed(1)} MB, after ten minutes ${early.toFixed(1)} MB, ${ratio} times (goal: 1.05)`,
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

/** What the game keeps, in MB, without what the browser has compiled and noted, above all of each request. */
async function held(session: CDPSession) {
  const parts: string[] = [];
  const listen = ({ chunk }: { chunk: string }) => void parts.push(chunk);
  session.on("HeapProfiler.addHeapSnapshotChunk", listen);
  await session.send("HeapProfiler.takeHeapSnapshot");
  session.off("HeapProfiler.addHeapSnapshotChunk", listen);

  const { snapshot, nodes, strings } = JSON.parse(parts.join(""));
  const { node_fields: fields, node_types: types } = snapshot.meta;
  const [type, name, size] = ["type", "name", "self_size"].map((field) => fields.indexOf(field));
  let bytes = 0;
  for (let at = 0; at < nodes.length; at += fields.length) {
    const isOurs =
      types[type][nodes[at + type]] !== "code" && !strings[nodes[at + name]].startsWith("blink::");
    if (isOurs) bytes += nodes[at + size];
  }
  return bytes / 1e6;
}
