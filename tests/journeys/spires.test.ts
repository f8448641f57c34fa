/*
 * Climbs spires on a real page: from the entrance to the bank with a restart between, through the
 * five seals, to a death, to the Titan, and in a spire built in the town. Each test makes a hero
 * strong enough, goes in, and moves him by writing his place into G.tower.run and opening the
 * floor again, which spares the walking. The deeds themselves are taps, on popup buttons or on
 * cells reckoned from the middle of the screen. What a climb brought is read through record,
 * mostly after the run has ended.
 */
import { expect, test } from "vitest";
import type { SealKind } from "../../src/data/spires";
import { deed, fightOn, newHero, open, type Phone, stand, told, win } from "./phone";

/** A hero who can climb. */
async function newClimber(isLively = false) {
  const phone = await newHero("Hypatia", { isLively });
  await phone.page.evaluate(() => {
    Object.assign(G.state.player, { level: 230, equipped: {} }); // first gear is drawn by lot, and may bring more shards
  });
  return phone;
}

/** Taps the spire beside the hero, and goes in. */
async function enter(phone: Phone) {
  // Refilled at each entry, since the same hero may come here after dying in an earlier climb.
  await phone.page.evaluate(() => {
    G.state.player.hp = G.calcStats().maxHp;
  });
  await stand(phone, { id: "p:tower:1", type: "tower", towerId: "spire_tides" });
  await tap(phone, "Ascend Spire");
  await tap(phone, "Begin Floor");
  await phone.page.evaluate(() => {
    // Both are set before the floor is opened anew: the seed decides its plan, and with no hero
    // stored he is placed at the entrance.
    Object.assign(G.tower.run!, { seed: 7, hero: null }); // always the same floors
    return G.tower.openFloor(G.tower.run!);
  });
}

/**
 * Looks only inside the open popup, and takes the last button when several bear the label.
 */
const tap = ({ page }: Phone, label: string) =>
  page.locator("#popup.open .btn", { hasText: label }).last().tap();

/** Walks the hero near a thing of the floor without his having to, and taps it. */
async function tapThing({ page }: Phone, kind: string, more = "") {
  const place = await page.evaluate(
    async ([kind, more]) => {
      const { run, M } = G.tower;
      // Takes the first thing not yet cleared whose type, role, direction or puzzle matches both
      // words. ("group", "stairs") thus finds the foes posted at a staircase, and an empty second
      // word matches anything.
      const thing = M!.ents.find((one) => {
        const words: unknown[] = [
          one.t,
          "role" in one && one.role,
          "dir" in one && one.dir,
          "puzzle" in one && one.puzzle,
        ];
        return words.includes(kind) && (!more || words.includes(more)) && !run!.fs.cleared[one.id];
      });
      if (!thing) return null;
      // A door may span several cells, and a free neighbour of any of them will do.
      const cells = thing.t === "door" ? thing.cells : [G.tower.idx(thing.x, thing.y)];
      const near = cells
        .flatMap((cell) => [cell + 64, cell - 1, cell + 1, cell - 64])
        .find(G.tower.passable)!;
      // Cells are numbered row by row, 64 to a row: cell 197 is x 5, y 3, and its neighbours to
      // the north and south are 133 and 261.
      run!.hero = { x: near % 64, y: Math.floor(near / 64) };
      await G.tower.openFloor(run!);
      return { x: thing.x - run!.hero.x, y: thing.y - run!.hero.y };
    },
    [kind, more],
  );
  if (!place) return false;
  const { width, height } = page.viewportSize()!;
  // The hero is drawn in the middle and a cell is 60 pixels wide, so a thing one cell to his left
  // is tapped 60 pixels left of the centre.
  await page.touchscreen.tap(width / 2 + place.x * 60, height / 2 + place.y * 60);
  return true;
}

const record = ({ page }: Phone) =>
  page.evaluate(() => {
    const { towerShards, towerKeys, towerRuns, towerBestFloors } = G.state;
    return {
      shards: towerShards,
      keys: towerKeys,
      runs: Object.keys(towerRuns),
      best: towerBestFloors.spire_tides,
    };
  });

test("a climb from the entrance to the bank, left and taken up again in between", async () => {
  const phone = await newClimber();
  const { page } = phone;
  await enter(phone);
  await page.evaluate(() => {
    G.state.settings.largeText = true; // the floor stays as large as it is
    G.applyPreferences();
  });
  await page.touchscreen.tap(206, 446 - 60); // one step to the north
  await expect.poll(() => page.evaluate(() => G.tower.run!.hero!.y - G.tower.M!.entry.y)).toBe(-1);
  await tapThing(phone, "group", "stairs");
  await tap(phone, "Engage");
  await win(phone);
  await tap(phone, "Return to the Floor");
  await page.locator("#tower-screen .hero").waitFor();
  await page.goBack();
  await told(phone, "Climb paused");
  await open(phone); // the phone was restarted
  await page.evaluate(() => G.tower.openHub("spire_tides"));
  await tap(phone, "Resume Climb (Floor 1)");
  await page.locator("#tower-screen .hero").waitFor();
  await page.evaluate(() => {
    const { run, M } = G.tower;
    // One group has been beaten so far, and its id must have outlived the restart. It picks out
    // the stairs which that group guarded.
    const [guards] = Object.keys(run!.fs.cleared);
    const stairs = M!.ents.find((one) => one.t === "stairs" && one.groupId === guards)!;
    // Placed one cell south of the stairs, so that the tap to the north below leads onto them.
    run!.hero = { x: stairs.x, y: stairs.y + 1 };
    return G.tower.openFloor(run!);
  });
  await page.touchscreen.tap(206, 446 - 60);
  await tap(phone, "Ascend to Floor 2");
  await tap(phone, "Begin Floor");
  // Read before leaving, for the run is gone once it is banked. The hero began with no shards, so
  // the bank must hold exactly this sum.
  const { unbankedShards } = (await page.evaluate(() => G.tower.run))!;
  await page.touchscreen.tap(206, 446 + 60); // back to the stairs behind him
  await tap(phone, "Confirm Exit");
  await tap(phone, "Return to Map");
  expect(await record(phone)).toEqual({ shards: unbankedShards, keys: 5, runs: [], best: 2 });
  expect(unbankedShards).toBeGreaterThan(20);
});

test("each of the five seals is solved by taps", async () => {
  const phone = await newClimber(true); // a chime is seen
  const { page } = phone;
  await enter(phone);
  await page.evaluate(() => {
    const { run, M } = G.tower;
    for (const { id, t } of M!.ents) if (t === "group") run!.fs.cleared[id] = true; // nobody stands before the doors
  });
  const stones = page.locator("#popup .seal .stones button");
  const solved = async (kind: SealKind) => {
    await page.evaluate((puzzle) => {
      // The same door serves for all five seals: it is given the wanted puzzle, and clearing
      // fs.open shuts it again after the seal before.
      const door = G.tower.M!.ents.find((one) => one.t === "door")!;
      if (door.t !== "door") return;
      Object.assign(door, { kind: "puzzle", puzzle, name: G.TOWER_PUZZLES[puzzle].name });
      G.tower.run!.fs.open = {};
      G.tower.rebuildOcc();
    }, kind);
    await tapThing(phone, "door", kind);
    // A riddle shows a question and the other seals show stones, so either one means that the
    // popup is ready.
    await stones.or(page.locator("#popup .question")).first().waitFor();
    await SOLUTIONS[kind]();
    await told(phone, `${await page.evaluate((kind) => G.TOWER_PUZZLES[kind].name, kind)} solved!`);
  };
  /** The touches that light all stones, found on paper. */
  const touch = async (times: number, neighbours: (stone: number, count: number) => number[]) => {
    // Reads how far each stone has turned. Where no --turns is set, a lit stone counts 0 and a
    // dark one 1.
    const turns = await stones.evaluateAll((all) =>
      all.map((stone) => Number(stone.style.getPropertyValue("--turns") || (stone.matches(".lit") ? 0 : 1))),
    );
    for (let way = 0; way < times ** turns.length; way++) {
      // The number of the way, written in base times, gives one digit per stone. With times 4, way
      // 6 means two touches on stone 0, one on stone 1 and none on the rest. More than times - 1
      // touches would only repeat a state, and their order does not matter.
      const touches = turns.map((_, stone) => Math.floor(way / times ** stone) % times);
      const left = [...turns];
      for (const [stone, n] of touches.entries())
        for (const one of neighbours(stone, turns.length)) left[one] += n;
      // Solved when every sum divides by times: a dark light at 1 needs an odd number of touches
      // from itself and its neighbours. Nothing is tapped on the page until such a way is found.
      if (left.some((turn) => turn % times)) continue;
      for (const [stone, n] of touches.entries()) for (let i = 0; i < n; i++) await stones.nth(stone).tap();
      return;
    }
  };
  // Typed by SealKind, so a new kind of seal does not compile until it has a solution here; the
  // loop below then runs it as well.
  const SOLUTIONS: Record<SealKind, () => Promise<void>> = {
    // A touch turns a stone and the next one, and the last stone turns the first. Four quarter
    // steps bring a stone round again.
    runes: () => touch(4, (stone, count) => [stone, (stone + 1) % count]),
    lights: () =>
      touch(2, (stone) =>
        Array.from({ length: 9 }, (_, one) => one).filter((one) => {
          // Column and row distance in a grid of three by three. Stone 0 reaches 0, 1 and 3; stone
          // 4 in the middle reaches 1, 3, 4, 5 and 7.
          const [dx, dy] = [(one % 3) - (stone % 3), Math.floor(one / 3) - Math.floor(stone / 3)];
          return Math.abs(dx) + Math.abs(dy) <= 1;
        }),
      ),
    memory: async () => {
      const listens = page.getByText("Now repeat the sequence.");
      await listens.waitFor();
      // Not awaited yet: the promise settles after five chimes, and these start only with the
      // replay tapped below. The listeners must be in place before that tap, or the first chime
      // could be missed.
      const rung = page.evaluate(
        () =>
          new Promise<number[]>((done) => {
            const all = G.$$("#popup .stones button");
            const heard: number[] = [];
            for (const [i, stone] of all.entries()) {
              stone.addEventListener("animationstart", () => {
                heard.push(i);
                if (heard.length === 5) done(heard);
              });
            }
          }),
      );
      await tap(phone, "Replay the sequence");
      const heard = await rung;
      // The stones are tapped back only when the seal asks for the sequence again, after the
      // replay has ended.
      await listens.waitFor();
      for (const stone of heard) await stones.nth(stone).tap();
    },
    riddle: async () => {
      const question = await page.locator("#popup .question").textContent();
      const right = await page.evaluate(
        (question) => G.RIDDLES.find(([one]) => one === question)![1],
        question,
      );
      // Exact, so that an answer which is merely part of another one is not taken for it.
      await page.locator("#popup .seal").getByText(right, { exact: true }).tap();
    },
    levers: async () => {
      // Tries the orders one after another until the popup reports four correct.
      for (const order of ORDERS) {
        for (const lever of order) await stones.nth(lever).tap();
        if (await page.getByText("4 correct").isVisible()) return;
      }
    },
  };
  // All 24 orders of four levers. The indices 0 to 3 add up to 6, so three different ones fix the
  // last: 0, 2, 3 leaves 1.
  const ORDERS = [0, 1, 2, 3].flatMap((a) =>
    [0, 1, 2, 3].flatMap((b) =>
      [0, 1, 2, 3].flatMap((c) => (new Set([a, b, c]).size === 3 ? [[a, b, c, 6 - a - b - c]] : [])),
    ),
  );
  for (const kind of Object.keys(SOLUTIONS) as SealKind[]) await solved(kind);
  expect(await page.evaluate(() => G.tower.run!.stats.puzzles)).toBe(5);
  await page.evaluate(() => G.tower.fleeAndBank(G.tower.run!));
  await tap(phone, "Return to Map");
});

test("a climb to the death, and one to the Titan", async () => {
  const phone = await newClimber();
  const { page } = phone;
  await enter(phone);
  await page.evaluate(() => {
    G.tower.run!.unbankedShards = 101;
  });
  const { shards } = await record(phone);
  await tapThing(phone, "group", "roam");
  await tap(phone, "Engage");
  // The battle has to be running before its fighters are changed.
  await deed(phone, "attack").waitFor();
  await page.evaluate(() => {
    // With one point of life, no ward and foes this strong, the next blow that lands ends the
    // climb.
    G.battle.me.hp = 1;
    G.battle.me.ward = 0;
    for (const foe of G.battle.foes) foe.att = foe.mag = 1e6;
  });
  await fightOn(phone);
  await tap(phone, "Exit Spire");
  // Death keeps half of the 101 unbanked shards, rounded down to 50, and closes the run.
  expect(await record(phone)).toMatchObject({ shards: shards + 50, runs: [] });

  await enter(phone);
  await page.evaluate(() => {
    // Skips to the Titan's floor; hero is cleared because his old place belongs to another floor.
    Object.assign(G.tower.run!, { floor: 50, hero: null, pendingSummary: true });
    return G.tower.openFloor(G.tower.run!);
  });
  await tap(phone, "Face the Titan");
  await tapThing(phone, "group", "titan");
  await tap(phone, "Engage");
  await win(phone);
  await tap(phone, "Leave the Spire");
  // The 5050 are the 50 saved at the death and 5000 from this climb.
  expect(await record(phone)).toMatchObject({ shards: shards + 5050, runs: [], best: 50 });
  expect(await page.evaluate(() => G.state.adorns!["ocean_pearl:10"])).toBe(1);
});

test("a spire of one's own: raised in the town, climbed to its Titan, and a weapon forged of his shards", async () => {
  const phone = await newClimber();
  const { page } = phone;
  await page.evaluate(() => {
    const { state } = G;
    // The state is filled before G.town.init, so that the town starts out with the keep and the
    // goods. The inventory is emptied so that a Recurve found in it later was not there from the
    // start.
    Object.assign(state, {
      towerShards: 38_000,
      inventory: [],
      mats: { stone: 500, wood: 500, ore: 500, crystal: 99 },
    });
    state.player.gold = 1e8;
    state.buildings = [{ id: "k", type: "b_keep", pos: G.geo.pos!, level: 1 }];
    G.town.init();
    G.tower.openCelestialSpire();
  });
  // This button lies on the game screen and not in a popup, so the tap helper above would not find
  // it.
  const place = page.locator("#game .btn", { hasText: "Place Here" });
  const row = (name: string) => page.locator("#popup.open .row", { hasText: name }).locator(".btn");
  await row("Spire of the Abyssal Tides").tap();
  await place.tap();
  await page.evaluate(() => G.town.openBuilding("b_spire_tides"));
  await tap(phone, "Forge & Bind Aeon Heart");
  await tap(phone, "Ascend Your Spire");
  await tap(phone, "Face the Titan");
  await tapThing(phone, "group", "titan");
  await tap(phone, "Engage");
  await win(phone);
  await tap(phone, "Leave the Spire");
  expect((await record(phone)).shards).toBe(26_000); // 15.0k for the heart, 3000 from the Titan
  await page.evaluate(() => G.tower.openCelestialSpire("forge"));
  await row("Spire Starlight Recurve").tap();
  await expect.poll(() => page.evaluate(() => G.state.inventory.map(G.itemName).join())).toContain("Recurve");
  // Forging took 25,000 of the 26,000 shards.
  expect((await record(phone)).shards).toBe(1000);
  expect(phone.errors).toEqual([]);
});
