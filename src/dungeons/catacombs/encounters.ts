/** Who bars the hero's way in the catacombs, and the fights with them. */
import { G, provide } from "../../registry";
import { fightOnFloor, onFloorAfter } from "../floor-fights";
import { alarm, say } from "../floor-screen";
import type { CatacombEntity } from "./floor";

declare module "../../registry" {
  interface Crawl {
    /** The hero walks into a monster or the boss. */
    encounter(foe: CatacombEntity): void;
    /** Wardens come for the Archon of the vault; their fall never fells him. */
    fight(foe: CatacombEntity, isWarden?: boolean, options?: WardenOptions): void;
  }
}

interface WardenOptions {
  /** The Archon who has called them. */
  warden?: CatacombEntity;
  /** How many they are; 0 for one. */
  pack?: number;
}

const ALERT_MS = 700;

export function install() {
  provide(G.crawl, { encounter, fight });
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

function fight({ k, x, y, mid }: CatacombEntity, isWarden = false, { pack }: WardenOptions = {}) {
  const isLord = k === "b";
  fightOnFloor("crawl", {
    place: `c${G.crawl.run!.crawl!.floor}:${x}:${y}`,
    mid: mid!,
    rank: isWarden ? "berserk" : isLord ? "dungeonBoss" : undefined,
    above: isWarden || isLord ? 2 : 0,
    final: isLord,
    options: isWarden ? { pack: pack || 1, lootMul: 1.5 } : undefined,
    won({ crawl }) {
      if (isWarden) G.crawl.asksAgain = true;
      const fallen = !isWarden && crawl?.ents.find((one) => one.k === k && one.x === x && one.y === y);
      if (fallen) fallen.done = 1;
    },
  });
}
