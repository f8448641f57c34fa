/** What the phone computes again and again. The measures of one block are compared with each other. */
import { bench, describe, vi } from "vitest";
import { type Catalogue, fetchCatalogue } from "../../src/catalogue/rows";
import type { Slot } from "../../src/data/gear-quality";
import { fetchPhrases } from "../../src/lang/dictionaries";
import { joinAll } from "../../src/load-order";
import { G, openRegistry } from "../../src/registry";
import { newFight } from "../new-fight";
import { newGame } from "../new-game";

const FULL_SET: Record<Slot, string> = {
  weapon: "sword",
  head: "helmet",
  body: "armor",
  legs: "legs",
  offhand: "shield",
  acc1: "ring",
  acc2: "amulet",
};

let game: ReturnType<typeof newGame>;

describe("the hero's stats in a full set of gear", () => {
  for (const items of [100, 2000]) {
    bench(`${items} items in the bag`, () => void game.calcStats(), { setup: () => heroWith(items) });
  }
});

describe("a round without a screen", () => {
  bench("a hero, two companions and a pack of three", () => round(), {
    setup: () => {
      const { G, battle, hero } = newFight({ level: 100, follower: "f_wisp", opts: { pack: 3 } });
      game = G;
      document.body.replaceChildren();
      battle.spawnSummon(G.SKILLS.s_sum_wolf);
      // So much life keeps the fight going through as many rounds as the measure plays. The
      // companion has to be summoned before this, or it would keep its own few points.
      for (const unit of [hero, ...battle.foes, ...battle.summons]) unit.hp = unit.maxHp = 1e12;
      vi.useRealTimers();
    },
  });
});

describe("the catalogue", () => {
  let text: string;
  const setup = async () => {
    newGame({ hero: null });
    text = JSON.stringify(await fetchCatalogue());
    vi.useRealTimers();
  };
  bench("its text is read", () => void JSON.parse(text), { setup });
  // The parsed object itself goes into the registry, so each run reads the text again and joins
  // around a fresh one. The measure above tells how much of the time is the reading.
  bench("a whole game joins around it", () => join(JSON.parse(text)), { setup });
});

function join(catalogue: Catalogue) {
  openRegistry();
  G.CODEX = catalogue;
  joinAll();
}

describe("a new text in Polish", () => {
  const texts = {
    "a countdown": (n: number) => `3d ${n}h left`,
    "a blow": (n: number) => `Greymaw uses Fireball: ${n} CRITICAL!`,
    "what no phrase fits": (n: number) => `Nobody has written this for ${n} years`,
  };
  // Goes on through the warm-up, the runs and all three texts, so no text comes twice: 3d 0h left,
  // then 3d 1h left. A translation kept from an earlier call can't help.
  let n = 0;
  for (const [name, text] of Object.entries(texts)) {
    bench(name, () => void game.tr(text(n++), "pl"), {
      setup: async () => {
        game = newGame({ hero: null });
        await fetchPhrases("pl");
        vi.useRealTimers();
      },
    });
  }
});

async function round() {
  await game.battle.act("attack");
  // Emptied after each round, so that a late round doesn't carry the history of all before it.
  game.battle.history.length = 0;
}

/** The worn gear lies at the end of the bag. */
function heroWith(items: number) {
  game = newGame({ level: 100 });
  const { inventory, player } = game.state;
  // Leaves room for the seven worn pieces: a bag of 100 is filled up to 93 here.
  while (inventory.length < items - Object.keys(FULL_SET).length) inventory.push(game.makeItem("sword", 5));
  for (const [slot, type] of Object.entries(FULL_SET)) {
    const item = game.makeItem(type, 5);
    inventory.push(item);
    // The slot holds only the uid, and the item itself stays in the bag.
    player.equipped[slot as Slot] = item.uid;
  }
  // Comes last, so that the measure runs on the real clock.
  vi.useRealTimers();
}
