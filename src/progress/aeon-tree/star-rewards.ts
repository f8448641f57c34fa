/** What a star gives to who lights it, and how that is told. */

import type { Item } from "../../bag/item-model";
import { chance, hash, pick, rng } from "../../basics/chance";
import { fmt, round } from "../../basics/numbers";
import { add, own } from "../../basics/own-rows";
import { G } from "../../registry";
import type { FoundCard } from "../../ui/windows/celebrations";
import { AEON_META, addStarBoost } from "./star-blessings";
import { type GearOptions, gearTier, starGear } from "./star-gear";
import type { AeonReward, BoostKey } from "./star-gifts";

/**
 * Turns a star's reward into goods and into words. KINDS has a row for each kind of reward, and
 * the exported functions look up the row by the reward's k. A grant credits the hero at once and
 * returns what to show: the item itself for gear, cards for the rest. The star's name runs through
 * it all: it marks the gain, seeds the chance and becomes the uid of gear, so that a second device
 * arrives at the same gift.
 */
export type AeonGrantResult = { item: Item } | { items: FoundCard[] };

interface Kind {
  icon(reward: AeonReward): string;
  label(reward: AeonReward): string;
  /** Where the label does not say it all. */
  describe?(reward: AeonReward): string;
  /** `star` names the gift for all devices: what two of them give is the same, and counts once. */
  grant(reward: AeonReward, star: string): AeonGrantResult;
}

/** What a label says of a blessing. */
const WORDS: Record<BoostKey, string> = {
  gold: "Gold",
  exp: "EXP",
  dungeon: "Dungeon",
  luck: "Luck",
  weapon: "ATK & MAG",
  second: "Second Chance",
};
/**
 * Luck of a relic whose draw for the best quality failed.
 */
const RELIC_LUCK = 2.5;
const BEST_QUALITY = 2;
const POTION = /^(hp|mp)_/;
const [GOLD, SKY, VELLUM, GREEN] = ["#ffd36b", "#8fd3ff", "#e6d8c3", "#7df9a0"];

/**
 * A missing share reads as 0, and 0.15 as 15.
 */
const percent = (share = 0) => round(share * 100);
const capital = (word = "") => word.charAt(0).toUpperCase() + word.slice(1);
const ofTree = (name: string) => `assets/aeon/${name}.png`;
/** Chance that falls alike on every device. */
const fate = (star: string) => rng(hash(star, G.state.created));

const KINDS: Record<AeonReward["k"], Kind> = {
  gold: {
    icon: () => ofTree("gold"),
    label: ({ n = 0, rare }) => `${rare ? "Gold hoard" : "Gold"} (${fmt(n)})`,
    grant: ({ n = 0 }, star) => {
      G.gain({ gold: n }, star);
      return found(ofTree("gold"), `+${fmt(n)} Gold`, "Added to your treasury", GOLD);
    },
  },
  orns: {
    icon: () => ofTree("gnosis"),
    label: ({ n = 0 }) => `Gnosis (${fmt(n)})`,
    grant: ({ n = 0 }, star) => {
      G.gain({ orns: n }, star);
      return found(ofTree("gnosis"), `+${fmt(n)} Gnosis`, "Added to your Gnosis", SKY);
    },
  },
  mats: {
    // The pictures of ore and crystal lie with the items, those of the other materials with the
    // tree.
    icon: ({ m = "" }) => (/^(ore|crystal)$/.test(m) ? `assets/items/${m}.png` : ofTree(m)),
    label: ({ m, n }) => `${capital(m)} (${n})`,
    grant: (reward, star) => {
      // The reward is kept whole because icon() below needs its k to find the row.
      const { m = "", n = 0 } = reward;
      G.gain({ mats: { [m]: n } }, star);
      return found(icon(reward), `${n}x ${own(G.MATS, m)?.name ?? capital(m)}`, "Crafting Material", VELLUM);
    },
  },
  boost: {
    // The boost maker in star-gifts.ts sets both b and v, and the marks of certainty in this row
    // lean on that. A new source of such rewards must set them too.
    icon: ({ b }) => AEON_META[b!].icon,
    label: ({ b, v }) => `+${percent(v)}% ${WORDS[b!]} (3h)`,
    describe: ({ b, v }) => AEON_META[b!].desc(percent(v)),
    grant: ({ b, v }, star) => {
      const { title, short, icon } = AEON_META[b!];
      // The sum that runs after this gift, not the gift alone: 10% still running and a star of 15%
      // are told as 25%. The label above names just the star's own share.
      const total = percent(addStarBoost(star, b!, v!));
      const sub = `Now active: +${total}% ${short} for 3 hours (visible in Character Menu & Map HUD)`;
      return found(icon, title, sub, GREEN);
    },
  },
  chest: {
    icon: () => ofTree("chest"),
    label: () => "Item chest",
    describe: () =>
      `Opens a chest containing Tier ${Math.max(1, gearTier() - 1)}–${gearTier()} equipment (at most 1 tier below your current tier, max Tier 10).`,
    grant: ({ luck }, star) => giveGear({ luck }, star),
  },
  exalt: {
    icon: () => ofTree("relic"),
    label: () => "Exalted relic",
    describe: ({ p }) =>
      `Always grants Tier ${gearTier()} equipment (maximum tier you can currently use, capped at Tier 10) with a ${percent(p)}% chance of Exalted quality (the highest quality).`,
    grant: ({ p = 0 }, star) => {
      // Seeded apart from the gear, under the star's name with " quality" added. Drawn from the
      // bare name, it would repeat the first number that giveGear uses for the item. A hit fixes
      // the quality; a miss passes luck instead, so starGear gets one or the other.
      const isBest = chance(p, fate(`${star} quality`));
      return giveGear({ exalt: true, ...(isBest ? { q: BEST_QUALITY } : { luck: RELIC_LUCK }) }, star);
    },
  },
  key: {
    icon: () => ofTree("key"),
    label: () => "Sealbreaker key",
    describe: () => "Grants 1 Sealbreaker Key to unlock sealed dungeons.",
    grant: (_, star) => {
      G.gain({ consumables: { sealbreaker: 1 } }, star);
      return found(ofTree("key"), "Sealbreaker Key", "Opens sealed dungeons in hard mode", GOLD);
    },
  },
  cons: {
    icon: () => "assets/items/potion_hp.png",
    label: ({ n }) => `Potions (${n})`,
    grant: ({ n = 0 }, star) => givePotions(n, star),
  },
};

export const icon = (reward: AeonReward) => KINDS[reward.k].icon(reward);
export const label = (reward: AeonReward) => KINDS[reward.k].label(reward);
/**
 * Kinds without a description show their label as a sentence, such as "Potions (3)."
 */
export const describe = (reward: AeonReward) => KINDS[reward.k].describe?.(reward) ?? `${label(reward)}.`;
/** The caller saves. */
export const grant = (reward: AeonReward, star: string) => KINDS[reward.k].grant(reward, star);

function found(ico: string, label: string, sub: string, color: string) {
  return { items: [{ ico, label, sub, color }] };
}

function giveGear(options: GearOptions, star: string) {
  // A star named "star 2900 wealtht3" gives the uid "star-2900-wealtht3". Here the uid carries the
  // name that other grants hand to G.gain as a second argument, so it must stay the same on each
  // device.
  const item: Item = { ...starGear(options, fate(star)), uid: star.replaceAll(" ", "-") };
  G.gain({ items: [item] });
  return { item };
}

function givePotions(count: number, star: string) {
  // The draws pick by place in this list, so its order has to match between devices for the same
  // star to give the same potions.
  const kinds = Object.keys(G.CONSUMABLES).filter((id) => POTION.test(id));
  const r = fate(star);
  const drawn: Record<string, number> = {};
  // The same potion can be drawn again and is then counted up: three draws may end as two of one
  // kind and one of another, shown on two cards.
  for (let i = 0; i < count; i++) add(drawn, pick(kinds, r));
  G.gain({ consumables: drawn }, star);
  return {
    items: Object.entries(drawn).map(([id, n]) => {
      const { name, desc = "Consumable potion" } = G.CONSUMABLES[id];
      return { ico: G.consumableIconSrc(id), label: `${n}x ${name}`, sub: desc, color: GREEN };
    }),
  };
}
