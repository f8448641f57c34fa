/** What the hero finds on his way: chests, the lever, the open exit. */
import { wasGiven } from "../../bag/purse";
import { chance } from "../../basics/chance";
import { GOLD_SCALE, round } from "../../basics/numbers";
import { G, provide } from "../../registry";
import { floorLayer, say } from "../floor-screen";
import { type DungeonRun, onceIn, tierOf } from "../runs";
import { type CatacombEntity, CELL, type ExitKind } from "./floor";

declare module "../../registry" {
  interface Crawl {
    /** The hero stands where a chest or the exit is. */
    arrive(found: CatacombEntity): void;
    /** Pulls the lever, which opens the vault. */
    pull(): void;
  }
}

interface Passage {
  told: string;
  /** How the view moves into it. */
  look?: "suck" | "gatein";
  isDark?: boolean;
}

const PASSAGES: Record<ExitKind, Passage> = {
  gate: { told: "You step through the gate of light...", look: "gatein" },
  up: { told: "You climb the stairs into the light..." },
  down: { told: "You descend the stairs into the deep...", isDark: true },
  portal: { told: "The portal swallows you in a storm of light...", look: "suck" },
  abyss: {
    told: "The vortex seizes you... you are torn down into the next depth!",
    look: "suck",
    isDark: true,
  },
};
const PASSAGE_MS = 820;
const LUCK = 1.3;

export function install() {
  provide(G.crawl, { arrive, pull });
}

/** What the depth of a run makes of its gold. */
export function goldOf({ ent }: DungeonRun, factor: number) {
  return round((20 + 6 * (ent.level ?? 1)) * factor * GOLD_SCALE);
}

/** Names what somebody or something gives at its place. */
export function onceAt(run: DungeonRun, { x, y }: CatacombEntity) {
  return onceIn(run, run.crawl!.floor, x, y);
}

function arrive(found: CatacombEntity) {
  if (found.k === "c") openChest(found);
  else goThroughExit();
}

function openChest(chest: CatacombEntity) {
  const run = G.crawl.run!;
  chest.done = 1;
  const once = onceAt(run, chest);
  if (wasGiven(once)) return say("crawl", "The chest is empty.");
  const gold = goldOf(run, 0.8 + 0.5 * Math.random());
  const items = chance(0.6) ? [G.makeItem(G.randomItemType(), tierOf(run), { luck: LUCK })] : [];
  G.gain({ gold, items }, once);
  G.save();
  const found = [`Treasure! +${G.fmt(gold)} gold`, ...items.map((item) => G.itemName(item))].join(" + ");
  say("crawl", found);
  G.toast(found, "good");
}

/** The floor counts at once; the next one is shown when the light is gone. */
function goThroughExit() {
  const run = G.crawl.run!;
  const { floor, exit } = run.crawl!;
  const { told, look, isDark } = PASSAGES[exit.kind];
  provide(G.crawl, { blocked: true, want: null });
  run.cleared = floor;
  G.save();
  say("crawl", told);
  if (look) floorLayer("crawl")!.querySelector(".view")?.classList.add(look);
  G.crawl.flash(isDark ? "#000" : exit.col);
  setTimeout(() => {
    if (G.crawl.run === run) G.crawl.open(run);
  }, PASSAGE_MS);
}

function pull() {
  const floor = G.crawl.run!.crawl!;
  const { g, lever, vault, vaultGoal, vaultKind, seen } = floor;
  if (lever === null || g[lever] !== CELL.lever) return;
  g[lever] = CELL.pulled;
  g[vault] = CELL.open;
  for (const cell of [vault, vaultGoal]) if (!seen.includes(cell)) seen.push(cell);
  G.save();
  G.crawl.relight();
  G.crawl.updSeals();
  const opened = vaultKind === "door" ? "a heavy iron door grinds open!" : "a hidden wall crumbles to dust!";
  say("crawl", `You pull the lever... far away ${opened}`);
  G.crawl.flash("#ffb04a", 700);
}
