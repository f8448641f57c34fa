/** What a player waits for in the browser, each beside the least that it could take. */
import type { CDPSession } from "playwright-core";
import { type BenchOptions, beforeAll, describe, bench as measure } from "vitest";
import { newHero, open, type Phone } from "../journeys/phone";

let phone: Phone;
beforeAll(async () => {
  phone = await newHero("Chronos", { isLively: true });
});

const few = { iterations: 3, warmupIterations: 1, time: 0, warmupTime: 0 };

/** What isn't `async` would be played twice more, to find that out. */
const bench = (name: string, work: () => Promise<unknown>, options: BenchOptions) =>
  measure(name, async () => void (await work()), options);

/** A measure that begins after something, which is done once. */
const after = (prepare: () => Promise<unknown>) => ({
  ...few,
  // Setup is called before the warm-up and again before the measured runs. Preparing only for the
  // first lets the measured runs go on from the state that the warm-up left.
  async setup(_task: unknown, part?: "warmup" | "run") {
    if (part === "warmup") await prepare();
  },
});

async function openEmptyPage() {
  await phone.page.goto("/privacy.html");
}

/** The splash may still lie over it: who waits for that, waits for a clip. */
async function openMap() {
  await phone.page.goto(phone.address);
  await phone.page.locator("#game.active").waitFor();
}

describe("start of the game", () => {
  bench("from the document to the map", openMap, few);
  bench("an empty page", openEmptyPage, few);
});

describe("20 saves with 2,000 items in the bag", () => {
  const prepared = after(async () => {
    await open(phone);
    await phone.page.evaluate(() => {
      while (G.state.inventory.length < 2000) G.state.inventory.push(G.makeItem("sword", 5));
      G.save({ noSync: true });
    });
  });
  const withFullBag = { ...prepared, iterations: 40, warmupIterations: 5 }; // they are short, and differ much
  // Playwright sends the source of such a function to the page, so it can use G and the browser
  // but nothing of this file. Values from here have to come as arguments.
  const save = () => {
    for (let i = 0; i < 20; i++) G.save({ noSync: true });
  };
  const write = () => {
    const bytes = localStorage.getItem(G.CONFIG.saveKey)!;
    // The number at the end makes each value differ from the one before. Storage does nothing when
    // it is given the value that it already holds.
    for (let i = 0; i < 20; i++) localStorage.setItem("bytes", bytes + i);
  };
  const tell = () => {
    for (let i = 0; i < 20; i++) localStorage.setItem("bytes", JSON.stringify(G.state));
  };
  bench("G.save", () => phone.page.evaluate(save), withFullBag);
  bench("the whole record as JSON, written", () => phone.page.evaluate(tell), withFullBag);
  bench("the same bytes alone", () => phone.page.evaluate(write), withFullBag);
});

describe("the inventory opened and painted 10 times: it shows as many things of a large bag as of a small one", () => {
  const withItems = (count: number) =>
    after(async () => {
      await open(phone);
      await phone.page.evaluate((count) => {
        G.state.inventory = Array.from({ length: count }, (_, i) => G.makeItem("sword", 1 + (i % 10)));
        G.state.seenHints!.item_bag = true;
      }, count);
    });
  const openBag = async () => {
    for (let i = 0; i < 10; i++) {
      G.ui.open("inventory");
      // Frame callbacks run before the browser paints. The timeout set in one ends after that, so
      // the painting is done before the modal closes.
      await new Promise((drawn) => requestAnimationFrame(() => setTimeout(drawn)));
      G.ui.closeModal();
    }
  };
  bench("20 items", () => phone.page.evaluate(openBag), withItems(20));
  bench("2,000 items", () => phone.page.evaluate(openBag), withItems(2000));
});

describe("the codex: 10 searches drawn and painted, then 60 frames of a long way down", () => {
  const openAt = (cat: string, most = Number.POSITIVE_INFINITY) =>
    after(async () => {
      await open(phone);
      await phone.page.evaluate(
        ([cat, most]) => {
          for (const id of Object.keys(G.MONSTERS)) G.state.codex[id] = { seen: 1, kills: 1 };
          // This shortens the list in the page itself. The measure of all gear that follows
          // depends on open to bring the full list again.
          G.CODEX.items = G.CODEX.items.slice(0, most);
          Object.assign(G._cx, { cat, page: 99 });
          G.ui.open("codex");
        },
        [cat, most] as const,
      );
    });
  const leaf = async () => {
    const frame = () => new Promise((drawn) => requestAnimationFrame(() => setTimeout(drawn)));
    for (const q of ["a", "as", "ash", "as", "a", "", "r", "ri", "r", ""]) {
      Object.assign(G._cx, { q, top: 0 });
      G.renderCodexBrowser(G.$("#modal-body")!);
      await frame();
    }
    for (let i = 0; i < 60; i++) {
      G.$(".codex .things")!.scrollTop += 60;
      await frame();
    }
  };
  bench("60 pieces of gear", () => phone.page.evaluate(leaf), openAt("gear", 60));
  bench("all gear", () => phone.page.evaluate(leaf), openAt("gear"));
  bench("all monsters", () => phone.page.evaluate(leaf), openAt("monsters"));
});

/**
 * Resolves in the 60th frame: the first call sees 60 and asks for a frame, the call in the 60th
 * sees 0. On a screen with 60 frames a second this takes about a second however little there is to
 * do.
 */
const frames = () =>
  new Promise<void>((resolve) => {
    let left = 60;
    const count = () => (left-- ? requestAnimationFrame(count) : resolve());
    count();
  });

const watch = () => phone.page.evaluate(frames);

describe("60 frames of a fight in hell: each frame that is dropped makes them longer", () => {
  const inHell = after(async () => {
    await open(phone);
    await phone.page.evaluate(() => {
      G.battle.start({ id: "m:1", type: "monster", pos: [0, 0], mid: "lucifer", level: 1, rank: "boss" });
    });
  });
  const splendid = () => void G.cosm.attach(G.$("#hero-fighter")!, "storm", ["halo", "sparks"]);
  const burning = () => void G.fx.apocalypseFlame("me");
  bench("the Apocalypse Flame falls", () => phone.page.evaluate(burning).then(watch), inHell);
  bench("the hero wears an aura and two add-ons", () => phone.page.evaluate(splendid).then(watch), inHell);
  bench("nobody acts", watch, inHell);
});

let processor: CDPSession | undefined;
async function slowDown(rate: number) {
  processor ??= await phone.context.newCDPSession(phone.page);
  await processor.send("Emulation.setCPUThrottlingRate", { rate });
}

/** When all is ready, the processor is a quarter as fast. It stays so: only blocks that use this come after the first. */
const slowed = (prepare: () => Promise<unknown>) =>
  after(async () => {
    // The measure before may have left the processor slow, which would only make the preparation
    // longer.
    await slowDown(1);
    await prepare();
    await slowDown(4);
  });

const inSpire = slowed(async () => {
  await open(phone);
  await phone.page.evaluate(async () => {
    G.tower.startRun("spire_order");
    await G.tower.openFloor(G.tower.run!);
    G.ui.closePopup();
  });
});

describe("60 frames of a walk below, on a processor a quarter as fast", () => {
  /** So many boards lie behind one another; the hero's own column is free. */
  const onBoard = (dtype: string, boards = 1) =>
    slowed(async () => {
      await open(phone);
      const given = [dtype, boards] as const;
      await phone.page.evaluate(async ([dtype, boards]) => {
        const site = { id: dtype, type: "dungeon" as const, dtype, seed: 1, level: 9, pos: G.geo.pos! };
        G.dungeon.run(site);
        const board = G.dgx.run!.maze!;
        // Each board gets cells of its own, so a change to one doesn't show in the others. The
        // rows have to grow by the same factor as the cells.
        board.cells = Array.from({ length: boards }, () => structuredClone(board.cells)).flat();
        board.rows *= boards;
        // The cells lie row by row, so steps of one row's length stay in the column. With 7
        // columns and the hero at 45 these are 3, 10, 17 and so on.
        for (let at = board.pos % board.cols; at < board.cells.length; at += board.cols) {
          board.cells[at] = { t: "f" };
        }
        await G.dgx.build();
      }, given);
    });
  const walk = () =>
    phone.page.evaluate(() => {
      const { maze } = G.dgx.run!;
      // Each run starts in the last row of the hero's column. With 49 cells in 7 columns and the
      // hero at 10 that is 49 - 7 + 3 = 45.
      maze!.pos = maze!.cells.length - maze!.cols + (maze!.pos % maze!.cols);
      G.dgx.hold("u");
    });
  bench("halls", () => walk().then(watch), onBoard("halls"));
  bench("halls four times as long", () => walk().then(watch), onBoard("halls", 4));
  bench("labyrinth", () => walk().then(watch), onBoard("maze"));

  const walkFar = () =>
    phone.page.evaluate(() => {
      const { x, y } = G.tower.run!.hero!;
      const here = G.tower.idx(x, y);
      const reached: number[] = [];
      // Push gives the new length, which is never 0, so the condition never holds and the search
      // goes on through all that it can reach. The last cell noted becomes the goal of a second
      // search, whose result is the way to walk.
      G.tower.bfs(here, (cell) => !reached.push(cell));
      G.tower.walk(G.tower.bfs(here, (cell) => cell === reached.at(-1))!);
    });
  bench("spire", () => walkFar().then(watch), inSpire);
  bench("an empty page", watch, slowed(openEmptyPage));
});

describe("60 frames of a look around the catacombs, on a processor a quarter as fast: a floor may hold more, its frames stay", () => {
  const frames = (count: number) =>
    new Promise<void>((resolve) => {
      const look = () => {
        // Asked for again as soon as no animation runs, so the view doesn't rest. On the map alone
        // there is no run, and the frames are only counted.
        if (G.crawl.run && !G.crawl.anim) G.crawl.hold("r");
        if (count--) requestAnimationFrame(look);
        else resolve();
      };
      look();
    });
  const below = (figures: number) =>
    slowed(async () => {
      await open(phone);
      await phone.page.evaluate((figures) => {
        const { level } = G.state.player;
        const ent = { id: "p:1", type: "dungeon", dtype: "crawl", pos: G.geo.pos!, seed: 17, level } as const;
        G.dungeon.run(ent);
        const floor = G.crawl.run!.crawl!;
        Object.assign(floor, { x: 5, y: 5 });
        const monsters = floor.ents.filter(({ k }) => k === "m");
        floor.ents = floor.ents.filter(({ k }) => k === "statue" || k === "s");
        // The same monsters are put in again and again, not copies: with 8 of them, figure 8 is
        // monster 0 once more. The floor needs at least one, or undefined would be put in.
        for (let i = 0; i < figures; i++) floor.ents.push(monsters[i % monsters.length]);
      }, figures);
      // Earlier than slowed would do it, so that the 240 frames already run at the speed of the
      // measure.
      await slowDown(4);
      await phone.page.evaluate(frames, 240); // finds out how finely it can draw
    });
  const lookAround = () => phone.page.evaluate(frames, 60);
  bench("a floor with 10 monsters", lookAround, below(10));
  bench("a floor with 100 monsters", lookAround, below(100));
  bench(
    "the map alone",
    lookAround,
    slowed(() => open(phone)),
  );
});

describe("60 frames of the Aeon Tree, on a processor a quarter as fast", () => {
  const openTree = slowed(async () => {
    await open(phone);
    await phone.page.evaluate(() => {
      G.state.player.aeon.nodes = G.aeon.tree().flatMap(({ id, depth }) => (depth < 5 ? id : []));
      G.ui.open("aeon");
    });
  });
  /** `fingers` tells where they are, by a phase that runs around a circle. */
  const touched = async (fingers: (phase: number) => [x: number, y: number][]) => {
    const hand = await phone.context.newCDPSession(phone.page);
    // The place in the list is the finger's id, so the fingers have to come in the same order each
    // time. A touchEnd must have no points, which the default provides.
    const touch = (type: "touchStart" | "touchMove" | "touchEnd", points: [number, number][] = []) =>
      hand.send("Input.dispatchTouchEvent", {
        type,
        touchPoints: points.map(([x, y], id) => ({ x, y, id })),
      });
    let isOver = false;
    // Not awaited yet: the frames run while the loop below sends touches, and the flag ends the
    // loop when they are over.
    const watched = watch().then(() => {
      isOver = true;
    });
    await touch("touchStart", fingers(0));
    for (let step = 1; !isOver; step++) await touch("touchMove", fingers(step / 15));
    await touch("touchEnd");
    await watched;
  };
  const drag = () => touched((phase) => [[200 + 150 * Math.sin(phase), 450 + 150 * Math.sin(phase / 2)]]);
  // The fingers lie opposite each other around 200, 450. Their distance starts at 200 pixels and
  // swings between 60 and 340.
  const pinch = () =>
    touched((phase) => [-1, 1].map((side) => [200 + side * (100 + 70 * Math.sin(phase)), 450]));
  bench("a finger drags it", drag, openTree);
  bench("two fingers zoom it", pinch, openTree);
  bench("nobody touches it", watch, openTree);
  bench("an empty page", watch, slowed(openEmptyPage));
});

describe("a floor of a spire, painted on a processor a quarter as fast, and 60 frames meanwhile", () => {
  const paint = () => {
    G.tower._cache = null;
    return G.tower.openFloor(G.tower.run!);
  };
  bench("the floor", () => phone.page.evaluate(paint), inSpire);
  // Sent as text with void before the call, so the page hands back no promise. The evaluation
  // doesn't wait for the floor, and the frames are counted while it is being painted.
  bench("frames meanwhile", () => phone.page.evaluate(`void (${paint})()`).then(watch), inSpire);
  bench("frames alone", watch, inSpire);
});
