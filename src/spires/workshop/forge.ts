/** What the Workshop makes for shards: hearts, stones, keys, gems, elixirs and Celestial weapons. */

import { pick } from "../../basics/chance";
import { fmt } from "../../basics/numbers";
import { type Child, h } from "../../basics/page-elements";
import { G } from "../../registry";
import { button, cell, picture, row, section } from "../../ui/parts";
import { heartsOf } from "../own-spires";

/**
 * What offerRow needs for one row. The image, name and note go to the row as they are, while the
 * price, the gift and the lock shape its button.
 */
interface Offer {
  image: Child;
  name: Child;
  note: Child;
  shards: number;
  /** Gives it, and tells so. */
  grant(): void;
  /**
   * Left out, the price alone decides whether the offer can be bought.
   */
  isLocked?: boolean;
}

/** The rows of the catalogue that only the Workshop makes, by their gear type. */
const CELESTIAL_GEAR: Record<string, string> = {
  cel_greatsword: "c833a021",
  cel_staff: "ceb50e17",
  cel_scythe: "c0104db3",
  cel_bow: "cc9f6961",
  cel_aegis: "cc0fdd96",
};
const GEAR_QUALITY = 1.3;

/**
 * Everything is built anew at each opening, so owned counts, locks and affordable prices follow
 * the state of that moment.
 */
export function forge() {
  const { CEL_WEAPON_SHARDS } = G.TOWER_CFG;
  // The catalogue decides which weapons are offered. A new celestial type also needs its entry in
  // CELESTIAL_GEAR, or forgeGear would hand makeItem an undefined cid.
  const celestial = Object.entries(G.ITEM_TYPES).filter(([, type]) => type.celestial);
  return [
    G.TOWER_IDS.map(heart),
    goods().map(offerRow),
    section(
      "CELESTIAL WEAPONS",
      celestial.map(([id, { name, slot }]) =>
        offerRow({
          image: cell(picture(G.itemIconSrc({ type: id })), G.RARITY.Celestial.color),
          name,
          note: [
            slot === "offhand" ? "Tier 10 Celestial off-hand" : "Tier 10 Celestial weapon",
            " · ",
            "5 gem sockets",
          ],
          shards: CEL_WEAPON_SHARDS,
          grant: () => forgeGear(id),
        }),
      ),
    ),
  ];
}

/**
 * Locked strictly below BUILD_LEVEL: where that is 200, a hero of level 199 sees the requirement
 * and a dead button, however many shards he has.
 */
function heart(id: string) {
  const { BUILD_LEVEL, CORE_SHARDS } = G.TOWER_CFG;
  const { name, sigil } = G.TOWERS[id];
  const isLocked = G.state.player.level < BUILD_LEVEL;
  return offerRow({
    image: h("i", { class: "sign" }, sigil),
    name: ["Aeon Heart", " · ", name],
    note: [
      isLocked ? `Requires level ${BUILD_LEVEL} (Tier 9)` : "Piece 2 for Spire Foundations",
      " · ",
      `owned: ${heartsOf(id)}`,
    ],
    shards: CORE_SHARDS,
    isLocked,
    grant() {
      // Hearts are counted per spire, under the spire's id, so one bought here serves no other
      // spire.
      G.gain({ towerCores: { [id]: 1 } });
      G.toast(`Acquired the ${name} Aeon Heart!`, "good");
    },
  });
}

function goods(): Offer[] {
  return [
    {
      image: cell(picture("aeon/stone")),
      name: "Ascension Stone",
      note: ["+1 floor for one of your own spires", " · ", `owned: ${G.state.towerPlanes}`],
      shards: 2000,
      // Ascension Stones are kept as towerPlanes, the same count that the note shows as owned.
      grant: () => G.gain({ towerPlanes: 1 }),
    },
    {
      image: cell(picture("aeon/key")),
      name: "Spire Key",
      note: "One ascent of a wild Spire",
      shards: 400,
      grant: () => G.gain({ towerKeys: 1 }),
    },
    {
      image: cell(picture(G.adornIconSrc(G.TOWERS.spire_dawn.coreId))),
      name: "Random Aeon Gem",
      note: "A Tier 10 Titan gem (+HP / ATK / MAG / DEF / DEX)",
      shards: 35_000,
      grant() {
        // The gem is drawn at the purchase, from the spires' core gems. The picture in the row is
        // always that of the Dawn spire and foretells nothing.
        const gem = G.TOWERS[pick(G.TOWER_IDS)].coreId;
        G.addAdorn(gem, 10);
        G.toast(`Received ${G.ADORNS[gem].name}!`, "good");
      },
    },
    {
      image: cell(picture(G.consumableIconSrc("elixir_life"))),
      name: "Elixir of Life ×3",
      note: "Restores HP, MP, Ward and cleanses",
      shards: 1500,
      grant: () => G.gain({ consumables: { elixir_life: 3 } }),
    },
  ];
}

function forgeGear(type: string) {
  const item = G.makeItem(type, 10, { q: GEAR_QUALITY, cid: CELESTIAL_GEAR[type] });
  // Set before the item is handed to gain, so it is already marked when it reaches the bag.
  item.celestial = true;
  G.gain({ items: [item] });
  G.toast(`Forged ${G.itemName(item)}!`, "good");
}

/**
 * Shared by every offer, so grant() needs no payment, save or redraw of its own.
 */
function offerRow({ shards, grant, isLocked, ...words }: Offer) {
  const price = { towerShards: shards };
  // Payment comes first and a refusal stops everything. The save comes after the gift, so price
  // and goods are written together. The redraw then tests all prices again: 35,000 shards spent on
  // a gem leave 0, and the Spire Key at 400 is closed.
  const buy = () => {
    if (!G.pay(price)) return;
    grant();
    G.save();
    G.tower.openCelestialSpire();
    G.ui.updateHud();
  };
  return row({
    ...words,
    deed: button(`✨ ${fmt(shards)}`, !isLocked && !G.shortOf(price) && buy, "green"),
  });
}
