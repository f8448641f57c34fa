/** Who bars the hero's way in the catacombs, and the fights with them. */
import { pick, randInt } from "../../basics/chance";
import { G, provide } from "../../registry";
import { fightOnFloor, onFloorAfter } from "../floor-fights";
import { alarm, say } from "../floor-screen";
import { species } from "../floors";
import type { CatacombEntity } from "./floor";

declare module "../../registry" {
  interface Crawl {
    /** The hero walks into a monster or the boss. */
    encounter(foe: CatacombEntity): void;
    fight(foe: CatacombEntity): void;
    /** The wardens of the vault's Archon; their fall never fells him. */
    fightWardens(statue: CatacombEntity, isPack: boolean): void;
  }
}

const ALERT_MS = 700;

export function install() {
  provide(G.crawl, { encounter, fight, fightWardens });
}

function encounter(foe: CatacombEntity) {
  if (foe.ask) {
    say("crawl", "An Archon of the deep bars your way and demands an answer...");
    return G.crawl.riddle(foe);
  }
  G.crawl.blocked = true;
  alarm("crawl", ALERT_MS);
  say(
    "crawl",
    foe.k === "b" ? "The guardian of the depths rises!" : "A creature lunges out of the darkness!",
  );
  onFloorAfter(ALERT_MS, "crawl", () => {
    G.crawl.blocked = false;
    G.crawl.fight(foe);
  });
}

function fight({ k, x, y, mid }: CatacombEntity) {
  const isLord = k === "b";
  fightOnFloor("crawl", {
    place: placeOf(x, y),
    mid: mid!,
    rank: isLord ? "dungeonBoss" : undefined,
    above: isLord ? 2 : 0,
    final: isLord,
    won({ crawl }) {
      const fallen = crawl?.ents.find((one) => one.k === k && one.x === x && one.y === y);
      if (fallen) fallen.done = 1;
    },
  });
}

function fightWardens({ x, y }: CatacombEntity, isPack: boolean) {
  fightOnFloor("crawl", {
    place: placeOf(x, y),
    mid: pick(species(false)).id,
    rank: "berserk",
    above: 2,
    options: { pack: isPack ? randInt(3, 4) : 1, lootMul: 1.5 },
    won: () => {
      G.crawl.asksAgain = true;
    },
  });
}

const placeOf = (x: number, y: number) => `c${G.crawl.run!.crawl!.floor}:${x}:${y}`;
