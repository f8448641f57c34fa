/** Chests: the finer one is, the more lies in it. */

import { type Finds, wasGiven } from "../bag/purse";
import { hash, pick, type Random, randInt, rng, weighted } from "../basics/chance";
import { fmt, GOLD_SCALE, round } from "../basics/numbers";
import { h } from "../basics/page-elements";
import { hurt } from "../dungeons/floor-screen";
import { G, provide } from "../registry";
import type { SpireRun } from "../save/save-record";
import { picture, WITH_WAY_OUT, wayOut } from "../ui/parts";
import { sitePopup } from "../world/sites/site-popup";
import { boonShare, shareText } from "./boons";
import { climbing } from "./climbs";
import { redraw } from "./figures";
import type { SpireChest } from "./floor/floor-map";

declare module "../registry" {
  interface Tower {
    openChest(chest: SpireChest): void;
    /** Draws what a chest holds, and gives it. */
    rollChest(chest: SpireChest): Find[];
  }
}

/**
 * One line of the chest's popup. `style` becomes the CSS class of its paragraph. By the time a
 * find exists its effect has already been applied, so the text only reports it.
 */
interface Find {
  style: "boon" | "shard" | "item" | "heal" | "trap" | "plain";
  text: string;
}

interface Tier {
  name: string;
  finds: number;
  /** Factor on all amounts. */
  much: number;
  /** How often gear and a needle are among them. */
  item: number;
  trap: number;
  /** The quality of its gear. */
  q: number;
  /**
   * Added to the number of potions that is drawn: a drawn 2 becomes 3 in a gold chest.
   */
  potions: number;
}

const TIERS: Record<SpireChest["tier"], Tier> = {
  wood: { name: "Spire Chest", finds: 1, much: 1, item: 8, trap: 4, q: 1.35, potions: 0 },
  silver: { name: "Silver Chest", finds: 2, much: 1.7, item: 11, trap: 0, q: 1.35, potions: 0 },
  gold: { name: "★ Gilded Relic Chest", finds: 3, much: 2.6, item: 17, trap: 0, q: 1.6, potions: 1 },
};

/**
 * The draw goes by position with the chest's own random numbers, so a changed order or length
 * changes what a given chest yields.
 */
export const POTIONS = ["hp_m", "mp_m", "elixir", "hp_l", "mp_l", "ward_p", "panacea"];

const NEEDLE_SHARE = 0.07;

export function install() {
  provide(G.tower, { openChest, rollChest });
}

function openChest(chest: SpireChest) {
  const run = climbing();
  if (!run) return;
  // The floor's own mark knows what was opened in this record; `wasGiven` also knows a gift booked
  // under the same key by another device.
  if (run.fs.looted[chest.id] || wasGiven(onceOf(run, chest))) return G.tower.say("The chest is empty.");
  // Mark and count are set before the roll and saved after it, so that the save holds them
  // together with the finds.
  run.fs.looted[chest.id] = true;
  run.stats.chests++;
  const finds = G.tower.rollChest(chest);
  G.save();
  redraw(chest);
  G.tower.updateHUDShards();
  G.tower.updateBars();
  G.tower.drawMinimap();
  sitePopup(
    WITH_WAY_OUT,
    picture("tower/props/chest_open", "places/chest"),
    h("h2", {}, TIERS[chest.tier].name),
    h(
      "div",
      { class: "finds spire-finds" },
      finds.map(({ style, text }) => h("p", { class: style }, text)),
    ),
    G.tower.boonChips(run),
    wayOut("Continue", "gold wide"),
  );
}

/** Two devices on one climb open the same chests. */
const onceOf = ({ startedAt, floor }: SpireRun, { id }: SpireChest) => `climb ${startedAt} ${floor} ${id}`;

/**
 * Seed, floor and chest id fix the random sequence, so the same chest draws the same numbers
 * whenever it is rolled. A climb must be going on, which `openChest` has checked.
 */
function rollChest(chest: SpireChest) {
  const run = climbing()!;
  const r = rng(hash(run.seed, run.floor, chest.id));
  const tier = TIERS[chest.tier];
  const opened: Opened = { ...tier, run, r, gain: (finds) => G.gain(finds, onceOf(run, chest)) };
  const outcomes: { w: number; again?: boolean; give(chest: Opened): Find }[] = [
    { w: 34, again: true, give: boon },
    { w: 18, give: shards },
    { w: 12, give: gold },
    { w: 12, give: materials },
    { w: tier.item, give: gear },
    { w: 10, give: potion },
    { w: 5, give: health },
    { w: tier.trap, give: needle },
  ];
  return Array.from({ length: tier.finds }, () => {
    const outcome = weighted(outcomes, r);
    // Whatever is not marked `again` can come once per chest: a gold chest may hold three boons,
    // but not two lots of potions. The list is built anew for each roll, so the removal touches no
    // other chest.
    if (!outcome.again) outcomes.splice(outcomes.indexOf(outcome), 1);
    return outcome.give(opened);
  });
}

// ---------- What lies in them ----------

interface Opened extends Tier {
  run: SpireRun;
  r: Random;
  gain(finds: Finds): void;
}

/**
 * The tier's factor is spread by 0.85 to 1.15, for a gold chest from 2.21 to 2.99. The text shows
 * what `addBoon` really added, which is less than the draw near the limit; at the limit the find
 * is used up without effect.
 */
function boon({ run, much, r }: Opened): Find {
  const found = pick(G.TOWER_BUFFS, r);
  const { icon, name, lbl } = found;
  const added = G.tower.addBoon(run, found, boonShare(found, run, much * (0.85 + r() * 0.3)));
  if (!added) return { style: "plain", text: `${icon} ${name} is already at its limit.` };
  return { style: "boon", text: `${icon} ${name}: ${shareText(added)} ${lbl} (this climb)` };
}

/**
 * Floor 10 in a silver chest gives (18 + 24) × 1.7 = 71.4, so 71 shards. They join the shards at
 * risk, not the hero's purse.
 */
function shards({ run, much }: Opened): Find {
  const count = round((18 + run.floor * 2.4) * much * (run.own ? G.TOWER_CFG.OWN_SHARD_MUL : 1));
  run.unbankedShards += count;
  return { style: "shard", text: `✨ +${count} Spire Shards` };
}

function gold({ run, much, r, gain }: Opened): Find {
  const found = round(randInt(900, 2600, r) * run.floor * much * GOLD_SCALE);
  gain({ gold: found });
  return { style: "plain", text: `● ${fmt(found)} gold` };
}

/**
 * The floor plays no part here, only the tier: in a gold chest a drawn 3 becomes 8 (7.8 rounded)
 * and a drawn 5 becomes 13.
 */
function materials({ much, r, gain }: Opened): Find {
  const [ore, crystal] = [round(randInt(3, 7, r) * much), round(randInt(1, 3, r) * much)];
  gain({ mats: { ore, crystal } });
  return { style: "plain", text: `⛏️ ${ore} Ore, 💠 ${crystal} Power Crystal` };
}

function gear({ q, r, gain }: Opened): Find {
  const found = G.makeItem(G.randomItemType(r), 10, { q, r });
  gain({ items: [found] });
  return { style: "item", text: `🎁 ${G.itemName(found)}` };
}

function potion({ potions, r, gain }: Opened): Find {
  const id = pick(POTIONS, r);
  const count = randInt(1, 2, r) + potions;
  gain({ consumables: { [id]: count } });
  return { style: "plain", text: `🧪 ${G.CONSUMABLES[id].name} ×${count}` };
}

/**
 * Half of the maximum is added, not set, and capped: 30 of 100 HP becomes 80, and 80 becomes 100.
 * It is the same in every tier.
 */
function health(): Find {
  const { player } = G.state;
  const { maxHp, maxMp } = G.calcStats();
  player.hp = Math.min(maxHp, round(player.hp + maxHp / 2));
  player.mp = Math.min(maxMp, round(player.mp + maxMp / 2));
  return { style: "heal", text: "💚 A soothing light restores 50% HP & MP" };
}

/**
 * Only wood chests give this a weight above zero. The gold grows with the floor: 2000 on floor 4.
 */
function needle({ run, gain }: Opened): Find {
  const damage = hurt(NEEDLE_SHARE);
  gain({ gold: 500 * run.floor });
  return { style: "trap", text: `☠️ A needle trap! -${fmt(damage)} HP (but also some gold)` };
}
