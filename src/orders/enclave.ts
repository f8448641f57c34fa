/** The services of the Chronicle Enclave: relics are given for Votive Shards, and seals forged into keys. */

import { takeFromBag, wornSlot } from "../bag/gear-rules";
import type { Item } from "../bag/item-model";
import { round } from "../basics/numbers";
import { type Child, h } from "../basics/page-elements";
import { timeLeft } from "../basics/time";
import { G } from "../registry";
import { ware } from "../town/windows/wares";
import { button, card, cell, empty, picture, row, timeUntil } from "../ui/parts";
import { held } from "./seals";
import { RESONANCE_LASTS } from "./standing";

/**
 * In percent. An offering at 49 ends at 50, not 51.
 */
const MOST_RESONANCE = 50;
/**
 * Limits only the rows drawn. With 41 relics, the last appears once another has gone and the page
 * is drawn again.
 */
const SHOWN = 40;

interface RelicRecipe {
  /** The consumable, and how many come out. */
  out: string;
  /**
   * One when left out. A number in the name, such as ×2, is plain text and has to be changed along
   * with it.
   */
  n?: number;
  name: string;
  /** Chronicle Seals and Votive Shards. */
  mon: number;
  /**
   * With 0 the row leaves Votive Shards out of the cost it shows.
   */
  av: number;
  img: string;
  desc: string;
}

// biome-ignore format: one recipe a line
export const RECIPES: RelicRecipe[] = [
  { out: "mnemonic_event", name: "Trial Shard", mon: 6, av: 0, img: "items/crystal", desc: "Opens a timed Event Spire encounter during active World Trials." },
  { out: "mnemosyne_key", name: "Key of Vespera", mon: 8, av: 2, img: "items/gear/key_sealbreaker", desc: "Unlocks Vespera's Ascent event Spire challenge." },
  { out: "hyperion_tablet", name: "Solaris Tablet", mon: 12, av: 4, img: "items/crystal", desc: "Calls the Colossus Sovereign boss during Reign of the Colossi." },
  { out: "yelbeghen_key", name: "Ouroboros Key", mon: 10, av: 3, img: "items/gear/key_sealbreaker", desc: "Opens the Spire of Cinder-Wyrms during Serpentfall." },
  { out: "monumental_candle", name: "Chronicle Tallow ×2", mon: 5, av: 1, n: 2, img: "items/potion_hp", desc: "Boosts Trial XP & Chronicle Seal drops for 48h." },
];

const enclave = () => G.guilds.ensure("monument");

/**
 * Only shows the Resonance: the countdown runs to karmaAt + RESONANCE_LASTS, and at 0 a hint takes
 * its place.
 */
export function resonanceCard() {
  const { karma, karmaAt } = enclave();
  return card(
    h("b", { class: "resonance" }, `⚖️ Chronicle Resonance: +${karma}%`),
    karma
      ? timeUntil(karmaAt + RESONANCE_LASTS, (left) => `Decays in ${timeLeft(left)} if inactive`)
      : h("p", { class: "dim" }, "Build via Trials & Offering Relics"),
    h(
      "p",
      { class: "note" },
      "Active Resonance boosts Mythic/Exalted quality rolls inside Chronicle Coffers. Stay active within 7 days to preserve Resonance.",
    ),
  );
}

// ---------- Offerings ----------

export function offerings(): Child[] {
  // Either quality or tier is enough: a plain T7 piece is listed, and so is a T1 piece at 150%.
  // Worn, locked or forging pieces stay out whatever their worth.
  const relics = G.state.inventory.filter(
    (item) => !wornSlot(item) && !item.locked && !item.forging && (item.q >= 1.5 || item.tier >= 7),
  );
  return [
    card(
      h("p", {}, "Offer Renowned / Mythic Artifacts -> Votive Shards + Chronicle Resonance"),
      h("p", { class: "dim" }, `Held Votive Shards: ${held("avarice")} · Resonance: +${enclave().karma}%`),
    ),
    ...relics.slice(0, SHOWN).map(offering),
    !relics.length && empty("No eligible unequipped/unlocked Renowned, Mythic, or T7+ gear found."),
  ];
}

/** In Votive Shards. */
function worthOf({ q, tier }: Item) {
  // The share of the tier grows with quality: T8 at 170% gives 8 * 0.5 = 4. T1 at 150% would round
  // to 0, so the least is 1.
  return Math.max(1, round(tier * (q >= 1.85 ? 0.8 : q >= 1.65 ? 0.5 : 0.25)));
}

function offering(item: Item) {
  const { uid, tier, q } = item;
  const worth = worthOf(item);
  // The worth is fixed when the row is drawn, so the hero gets what the question promised. Only
  // the uid is passed on, and offer looks the item up again after the answer.
  const ask = () =>
    G.ui.confirm(
      `Offer ${G.itemName(item)} for +${worth} Votive Shards and +2% Resonance?`,
      () => offer(uid, worth),
      "Offer",
    );
  const quality = `${G.qualityOf(q).name} ${round(q * 100)}% · T${tier}`;
  return ware(
    item,
    `${quality} · Yields +${worth} Votive Shards & +2% Resonance`,
    button([`+${worth}`, " ", "Shards"], ask, "green"),
  );
}

/**
 * The item leaves the bag before anything is paid, so a second confirmation for the same uid finds
 * nothing and earns nothing.
 */
function offer(uid: string, worth: number) {
  const [item] = takeFromBag([uid]);
  if (!item) return; // given away on another device meanwhile
  const standing = enclave();
  standing.karma = Math.min(MOST_RESONANCE, standing.karma + 2);
  standing.karmaAt = Date.now(); // or whoever comes back after a week would lose it at once
  G.gain({ proofs: { avarice: worth } }, item);
  // Reputation follows the shards, not the item: 4 shards bring 12.
  G.guilds.addXp("monument", 3 * worth);
  G.save();
  G.ui.rerender();
  G.toast(`Offered! +${worth} Votive Shards, +2% Resonance`, "good");
}

// ---------- The forge ----------

export function forge(): Child[] {
  return [
    card(`Chronicle Seals: ${held("monument")} · Votive Shards: ${held("avarice")}`),
    ...RECIPES.map(recipeRow),
  ];
}

function recipeRow({ out, n = 1, name, mon, av, img, desc }: RelicRecipe) {
  const price = { proofs: { monument: mon, avarice: av } };
  const make = () => {
    // The button is dead while the hero is short, but the seals may have been spent since it was
    // drawn. So the price is taken here, and nothing is made unless that succeeds.
    if (!G.pay(price)) return G.toast("Insufficient seals.", "bad");
    G.gain({ consumables: { [out]: n } });
    G.guilds.addXp("monument", 6);
    G.save();
    G.ui.rerender();
    G.toast(`Forged ${name}!`, "good");
  };
  return row({
    image: cell(picture(img)),
    name,
    note: [
      h("p", {}, desc),
      h("p", { class: "gold-sum" }, av ? `Cost: ${mon} Seals + ${av} Votive` : `Cost: ${mon} Seals`),
    ],
    deed: button("Forge", !G.shortOf(price) && make, "green"),
  });
}
