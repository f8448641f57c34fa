/** The end of a visit: the reward of a finished run, or the way back that stays open. */

import type { Item } from "../bag/item-model";
import { chance } from "../basics/chance";
import { clamp, fmt, GOLD_SCALE, round } from "../basics/numbers";
import { type Child, h } from "../basics/page-elements";
import { HOUR } from "../basics/time";
import { heroTier } from "../data/tiers";
import { G } from "../registry";
import { button, glory, picture, wayOut } from "../ui/parts";
import { placePicture } from "../world/map/site-pictures";
import type { MonumentTheme } from "../world/sites/monument-popup";
import { sitePopup } from "../world/sites/site-popup";
import { lootOf } from "./floors";
import {
  comeTooLate,
  type DungeonRun,
  endRun,
  isCleared,
  keepBest,
  kept,
  onceIn,
  tierOf,
  toMap,
} from "./runs";

declare module "../registry" {
  interface Dungeon {
    /** The hero comes out: with a victory, fallen, or in between. A run that is finished pays once. */
    finish(run: DungeonRun, win: boolean | null): void;
  }
}

declare module "../bestiary/map-entity" {
  interface MapEntity {
    /** A monument's aeon. */
    monTheme?: MonumentTheme;
    /** It is of the hero's own element. */
    matchFac?: boolean;
  }
}

/** What a mode and a kind of dungeon give besides gold. */
const MORE_ITEMS: Partial<Record<string, number>> = { wrath: 2, torment: 1, horde: 1, all: 2, items: 1 };
/**
 * These are chances by mode; a mode that is not listed has 0.25.
 */
const KEY_CHANCE: Partial<Record<string, number>> = { wrath: 0.75, torment: 0.4 };
const RELIQUARIES = [
  ["Reliquary of Bronze", "sepia(0.9) hue-rotate(-18deg) saturate(1.5)"],
  ["Reliquary of Silver", "grayscale(1) brightness(1.25)"],
  ["Reliquary of Gold", "sepia(1) saturate(2.6) brightness(1.1)"],
] as const;

export function install() {
  G.dungeon.finish = finish;
}

function finish(given: DungeonRun, win: boolean | null) {
  // Only a fall is told apart here. Victory and leaving take the same way, and the number of
  // cleared floors decides between a reward and a saved floor.
  if (win === false) return G.dungeon.fail(given);
  // Takes the run as it is kept now, not as the caller holds it. After a payment nothing is kept,
  // so a second call ends here.
  const run = kept(given);
  if (!run) return comeTooLate();
  keepBest(run);
  if (isCleared(run)) reward(run);
  else {
    G.save();
    const name = G.dungeon.dt(run)?.name ?? "Dungeon";
    // The floor to return to is the one after the last cleared: 4 cleared means floor 5.
    G.toast(`${name}: floor ${run.cleared + 1} saved. Tap Continue on the right to return.`, "warn");
  }
  toMap();
}

interface Prize {
  gold: number;
  orns: number;
  items: Item[];
  hasKey: boolean;
  seals: number;
}

function reward(run: DungeonRun) {
  const prize = prizeOf(run);
  const { gold, orns, items, hasKey } = prize;
  // One mark for all that this run brings, passed along with each gain, so that two devices which
  // have finished the same run count it once when their heroes are merged.
  const once = onceIn(run);
  G.gain({ gold, orns, items }, once);
  if (hasKey) G.gain({ consumables: { sealbreaker: 1 } }, once);
  // From here on seals is what was really credited, and the popup shows this number. Zero, for a
  // dungeon that is no monument, skips the call.
  const seals = prize.seals && G.guilds.findSeals("monument", prize.seals, once);
  const theme = run.ent.monTheme;
  if (theme) G.bless({ id: theme.buffName, name: theme.buffName, buff: theme.buff, lasts: 2 * HOUR });
  G.state.player.stats.dungeons++;
  G.questProgress("dungeon");
  // Removes the run, which is what keeps it from paying again. The run object itself is still
  // needed below for the popup.
  endRun(run);
  // Only a place that gave seals closes for six hours.
  if (seals) G.world.markUsed(run.id, 6 * HOUR);
  show(run, { ...prize, seals });
}

/** Gold and Gnosis for so many floors on a level; whoever went down with others gets the same. */
export function completionReward(floors: number, level: number, tier: number) {
  // For 13 floors on level 30 and tier 2, gold is 500 × 13 × 0.6 = 3,900 times the scale, and
  // Gnosis 19.5 × 1.35, rounded to 26. A single floor on tier 1 would round to 2 and is raised to
  // 3.
  return {
    gold: round((50 + level * 15) * floors * 0.6 * GOLD_SCALE),
    orns: Math.max(3, round(floors * 1.5 * (1 + (tier - 1) * 0.35))),
  };
}

function prizeOf(run: DungeonRun): Prize {
  const { floors, bonus = "" } = G.dungeon.dt(run)!;
  const { ent, mode } = run;
  const { gold, orns } = completionReward(floors, ent.level ?? 1, tierOf(run));
  // A kind raises by half the gain it is named for, or every gain if its bonus is "all".
  const ofKind = (gain: string) => (bonus === gain || bonus === "all" ? 1.5 : 1);
  const gnosis = round(orns * ofKind("orns")) * (mode === "wrath" ? 2 : 1);
  // Mode and bonus share one table and add up: wrath with "all" gives 2 + 2 = 4 more items beside
  // the first.
  const more = (MORE_ITEMS[mode] ?? 0) + (MORE_ITEMS[bonus] ?? 0);
  // Longer dungeons draw with more luck: with 7 floors the first item has 1 + 0.7 = 1.7, and the
  // additional ones have 1.6 + 0.7 = 2.3.
  const relic = (luck: number) => find(run, luck + floors * 0.1);
  // The loot factor comes last, on sums that are already rounded. The order matters for the exact
  // numbers that the hero gets.
  return {
    gold: round(round(gold * ofKind("gold")) * lootOf(run)),
    orns: round(gnosis * lootOf(run)),
    items: [relic(1), ...Array.from({ length: more }, () => relic(1.6))],
    hasKey: chance((KEY_CHANCE[mode] ?? 0.25) * (1 + G.events.boosterMul("delve"))),
    seals: ent.dtype === "monument" ? (ent.matchFac ? 8 : 5) : 0,
  };
}

function find({ ent }: DungeonRun, luck: number) {
  // The level of the run sets the tier, but never above the hero's own: whoever goes down with a
  // much stronger party still finds gear of his own tier at most.
  const tier = clamp(G.tierForLevel(ent.level), 1, heroTier());
  return G.makeItem(G.randomItemType(), tier, { luck });
}

function show(run: DungeonRun, prize: Prize) {
  const { hasKey, seals } = prize;
  const kind = G.dungeon.dt(run)!;
  const theme = run.ent.monTheme;
  showPrize(
    placePicture(run.ent),
    `${theme?.name ?? kind.name} cleared!`,
    prize,
    [
      seals > 0 && h("span", {}, `◈ +${seals} Chronicle Seals`),
      hasKey && h("span", {}, "🗝 ", "Sealbreaker Key ×1"),
    ],
    theme && h("p", {}, "✨ ", `${theme.buffName} active for 2 hours!`),
    seals > 0 && reliquaries(run),
  );
}

/** `gains` stand beside the sums, `more` under everything. */
export function showPrize(
  place: HTMLElement,
  title: string,
  { gold, orns, items }: Pick<Prize, "gold" | "orns" | "items">,
  gains: Child[] = [],
  ...more: Child[]
) {
  sitePopup(
    { dim: true },
    glory(place),
    h("h2", {}, title),
    h(
      "p",
      { class: "prizes" },
      h("span", { class: "gold-sum" }, `● ${fmt(gold)} gold`),
      h("span", { class: "gnosis-sum" }, `◆ ${fmt(orns)} Gnosis`),
      gains,
    ),
    h("div", { class: "finds" }, items.map(itemLine)),
    more,
    wayOut("Great!", "gold wide"),
  );
}

function itemLine(item: Item) {
  return G.ui.itemLine(item, () => G.itemPopup(item));
}

/** One of three, and they are all alike. Who leaves without a choice has none. */
function reliquaries(run: DungeonRun) {
  // The item is drawn only when a chest is opened, with the same luck for all three, so the name
  // changes nothing but the text.
  const open = (name: string) => {
    const item = find(run, 2.2);
    // A mark of its own, apart from the run's main reward, since the reliquary is chosen later and
    // is a separate gain.
    const once = onceIn(run, "reliquary");
    G.gain({ items: [item] }, once);
    const seals = G.guilds.findSeals("monument", 3, once);
    G.save();
    const told = `Opened ${name}: +${seals} Chronicle Seals & ${G.itemName(item)}!`;
    // Replacing the content removes all the chests, so no second one can be opened. The constant
    // is declared further down, which works because this runs only on a click.
    choice.replaceChildren(h("p", {}, told), itemLine(item));
  };
  const chests = RELIQUARIES.map(([name, tint]) =>
    button([picture("aeon/chest", [], tint), `🎁 ${name}`], () => open(name)),
  );
  const choice = h(
    "div",
    { class: "reliquaries" },
    h("p", {}, "Choose 1 of 3 Monument Reliquaries:"),
    h("div", { class: "chests" }, chests),
  );
  return choice;
}
