/** What the shops of the Orders sell. */

import { round } from "../basics/numbers";
import { G } from "../registry";
import type { OrderReward } from "./rewards";

/**
 * A good is pure description. Nothing in this module checks the rank, takes the price or hands
 * anything over; whoever sells it reads reqLvl, price and cur for the terms, and buy for what the
 * hero receives. The same thing may be had elsewhere on other terms: the Key of Vespera costs 10
 * seals here from rank 5, while the forge of the Enclave asks 8 seals and 2 Votive Shards. A
 * change of price on one side leaves the other as it was.
 */
export interface OrderShopGood {
  /**
   * Amounts in a name are plain text and are not taken from buy. "Sealbreaker Key ×3" goes with
   * sealbreaker: 3 and "Arena Sigils ×15" with arenaTokens: 15, so both have to be changed
   * together.
   */
  name: string;
  /** From 1 to 10. */
  stars: number;
  /** The rank from which it is sold. */
  reqLvl: number;
  /**
   * A bare number that means nothing without cur. In the conquest shop the Citadel signet costs 12
   * in the main currency, while the Imperial one costs 22 in crown.
   */
  price: number;
  /** What it is paid in, unless in the main currency of the Order. */
  cur?: string;
  /**
   * Several goods share a picture: key_sealbreaker stands for the Sealbreaker, Ouroboros and Spire
   * Keys alike. It therefore cannot tell one good from another.
   */
  img: string;
  /**
   * Written by hand for the fixed goods, so a percentage or duration in it does not follow a
   * change elsewhere. In the Enclave two texts are put together from the Resonance of the moment.
   */
  desc: string;
  /**
   * One field for each kind of reward: consumables by id with their number, plain sums such as
   * towerShards or ichor, a follower or a spec by id, or relics. Relics are a list with one entry
   * for each piece, so the Exalted Chronicle Reliquary has two, at 1.85 and 1.9. An entry may ask
   * for more than quality, as leastTier: 9 does in the Spire-Bane cache.
   */
  buy: OrderReward;
}

// biome-ignore format: one good a line
const GOODS: Record<string, OrderShopGood[]> = {
  delve: [
    { name: "Violet Crypt Torch", stars: 4, reqLvl: 1, price: 3, img: "items/staff", desc: "1h Pact blessing: +50% dungeon horde density & bonus Crypt Seals.", buy: { consumables: { u_magenta_spelunking_torch: 1 } } },
    { name: "Sealbreaker Key", stars: 3, reqLvl: 1, price: 4, img: "items/gear/key_sealbreaker", desc: "Bypass any Labyrinth cooldown or enter Wrath mode.", buy: { consumables: { sealbreaker: 1 } } },
    { name: "Archivist's Lexicon", stars: 4, reqLvl: 5, price: 8, img: "items/ring", desc: "Use in battle to complete Codex records for the active foe.", buy: { consumables: { codex_kit: 1 } } },
    { name: "Fortune Diviner ×2", stars: 4, reqLvl: 10, price: 6, img: "items/staff", desc: "+50% item drop luck for 1 hour.", buy: { consumables: { u_dowsing_rod: 2 } } },
    { name: "Ouroboros Key", stars: 7, reqLvl: 15, price: 15, img: "items/gear/key_sealbreaker", desc: "Unlocks the Spire of Cinder-Wyrms during Serpentfall.", buy: { consumables: { yelbeghen_key: 1 } } },
    { name: "Renowned Vault Reliquary", stars: 8, reqLvl: 25, price: 22, img: "places/chest", desc: "Guarantees a Tier-matched Renowned or Mythic piece of gear.", buy: { relics: [{ q: 1.65 }] } },
    { name: "Pact Tome: Thorntail", stars: 8, reqLvl: 40, price: 30, img: "items/crystal", desc: "Recruits the venomous Thorntail guardian to your roster.", buy: { follower: "f_peluda_poison_quilled" } },
    { name: "Exalted Crypt Reliquary", stars: 10, reqLvl: 60, price: 45, img: "places/chest", desc: "Guarantees a Tier-matched Mythic/Exalted relic.", buy: { relics: [{ q: 1.85 }] } },
  ],
  seer: [
    { name: "Clouded Remembrance", stars: 4, reqLvl: 1, price: 3, img: "items/crystal", desc: "Reveal a Memory Hunt near you to claim Soul-Charms & Gnosis.", buy: { consumables: { mnemonic: 1 } } },
    { name: "Memory Compass ×3", stars: 3, reqLvl: 1, price: 4, img: "items/ring", desc: "Guides you swiftly toward your next unresolved Memory Fragment.", buy: { consumables: { echo_compass: 3 } } },
    { name: "Visionary's Tallow (1h)", stars: 6, reqLvl: 5, price: 8, img: "items/potion_mp", desc: "Lights for 1h: doubles Memory Hunt Gnosis & rare charm chance.", buy: { consumables: { elysian_candle: 1 } } },
    { name: "Astral Ledger Coin (48h)", stars: 8, reqLvl: 10, price: 15, img: "items/ore", desc: "Lasts 48h: +50% Conclave XP & Oracle Sigils from Memories.", buy: { consumables: { elysian_coin: 1 } } },
    { name: "Oracle Reliquary (Mythic)", stars: 9, reqLvl: 25, price: 28, img: "places/chest", desc: "Guarantees a Tier-matched Mythic armor or weapon.", buy: { relics: [{ q: 1.82 }] } },
  ],
  falling: [
    { name: "Aeon Mint Coin (48h)", stars: 8, reqLvl: 1, price: 8, img: "items/ore", desc: "Lasts 48h: +50% Spire Shard gains and bonus Colossus Shards.", buy: { consumables: { olympian_coin: 1 } } },
    { name: "Spire Key ×2", stars: 6, reqLvl: 1, price: 6, img: "items/gear/key_sealbreaker", desc: "Unlocks Spires of Pleroma immediately.", buy: { towerKeys: 2 } },
    { name: "1,500 Spire Shards", stars: 8, reqLvl: 5, price: 10, img: "items/crystal", desc: "Used to raise Spires and Awaken Celestial Classes.", buy: { towerShards: 1500 } },
    { name: "Solar Ichor-Drop", stars: 8, reqLvl: 10, price: 12, img: "items/potion_hp", desc: "1h boost: +50% Attack & Magic vs Spire Colossi.", buy: { consumables: { celestial_stardrop: 1 } } },
    { name: "Lunar Ichor-Drop", stars: 8, reqLvl: 10, price: 12, img: "items/potion_mp", desc: "1h boost: +50% Defense, Resistance & Ward regen in Spires.", buy: { consumables: { celestial_moondrop: 1 } } },
    { name: "Spire-Bane Mythic Cache", stars: 10, reqLvl: 25, price: 25, img: "places/chest", desc: "Guarantees a T9–T10 Mythic (185%+) Spire artifact.", buy: { relics: [{ leastTier: 9, q: 1.85 }] } },
  ],
  grace: [
    { name: "Arena Sigils ×15", stars: 2, reqLvl: 1, price: 4, img: "items/ring", desc: "Entry tokens for the Grand Arena and Grand Crucible.", buy: { arenaTokens: 15 } },
    { name: "Greater Elixir ×5", stars: 4, reqLvl: 5, price: 6, img: "items/potion_hp", desc: "Restores 75% HP & Mana in battle.", buy: { consumables: { u_greater_elixir: 5 } } },
    { name: "Gladiator Mythic Chest", stars: 8, reqLvl: 15, price: 20, img: "places/chest", desc: "Guarantees a Tier-matched Mythic PvP weapon or armor.", buy: { relics: [{ q: 1.78 }] } },
    { name: "Treatise: Crimson Blade", stars: 9, reqLvl: 10, price: 15, img: "items/sword", desc: "Unlocks the Crimson Blade specialization immediately.", buy: { spec: "sp_blades_grace" } },
  ],
  conquest: [
    { name: "Bastion Signet (Bronze)", stars: 4, reqLvl: 1, price: 5, img: "items/shield", desc: "Adds 24h anti-decay fortification to one Stronghold Seat.", buy: { consumables: { crownguard_s: 1 } } },
    { name: "Bastion Signet (Citadel)", stars: 6, reqLvl: 10, price: 12, img: "items/shield", desc: "Adds 72h fortification and restores Astral Proxy HP.", buy: { consumables: { crownguard_c: 1 } } },
    { name: "Bastion Signet (Imperial)", stars: 8, reqLvl: 25, price: 22, cur: "crown", img: "items/shield", desc: "7-day Imperial Ward for all Stronghold Seats in one zone.", buy: { consumables: { crownguard_e: 1 } } },
    { name: "Pact: Starhound", stars: 6, reqLvl: 10, price: 20, img: "items/crystal", desc: "Recruits loyal Starhound to your follower roster.", buy: { follower: "f_amarok" } },
    { name: "Pact: Galehawk", stars: 6, reqLvl: 20, price: 20, img: "items/crystal", desc: "Recruits high-guard Galehawk to your follower roster.", buy: { follower: "f_oslo" } },
    { name: "Dominion Mythic Warchest", stars: 10, reqLvl: 40, price: 30, cur: "crown", img: "places/chest", desc: "Guarantees a Tier-matched Mythic armament.", buy: { relics: [{ q: 1.85 }] } },
  ],
  anguish: [
    { name: "Demiurge's Chisels", stars: 9, reqLvl: 1, price: 8, img: "items/ore", desc: "Infuses Mythic/Masterforged gear with Tormented strength (+3% per Altar Lv) & +5% quality.", buy: { consumables: { godmaking_tools: 1 } } },
    { name: "Great Fiend Remains ×2", stars: 6, reqLvl: 1, price: 4, img: "items/crystal", desc: "Summons Frenzied World Bosses that yield Torment Seals.", buy: { consumables: { great_remains: 2 } } },
    { name: "Sealbreaker Key ×3", stars: 4, reqLvl: 3, price: 5, img: "items/gear/key_sealbreaker", desc: "Enter Tormented Labyrinths without cooldown.", buy: { consumables: { sealbreaker: 3 } } },
    { name: "Tormented Mythic Cache", stars: 10, reqLvl: 10, price: 20, img: "places/chest", desc: "Guarantees a Tier-matched Mythic item bearing the Tormented trait.", buy: { relics: [{ anguished: true, q: 1.82 }] } },
    { name: "50 Cosmetic Starshards", stars: 8, reqLvl: 25, price: 18, img: "items/crystal", desc: "Cosmetic currency for Appearance unlocks.", buy: { ichor: 50 } },
  ],
};

/** The more Chronicle Resonance, the better the relics. */
function goodsOfEnclave(resonance: number): OrderShopGood[] {
  // Resonance comes in percent and raises the base in proportion: 0 gives 1.35, 20 gives 1.35 *
  // 1.2 = 1.62, and 50 gives 1.35 * 1.5 = 2.025. The limit of 0.6 takes hold from 60 on, which
  // offerings do not reach, as they stop at 50.
  const spoils = 1.35 * (1 + Math.min(0.6, resonance * 0.01));
  // Here Resonance is added to the base instead of multiplying it: 0 gives 1.7, 25 gives 1.8 and
  // 50 gives 1.9. The limit of 0.29 would hold it at 1.99, just under 200%. The description and
  // the relic both use this one value, so at 50 the text says 190%+ and the relic is asked for at
  // 1.9; a new formula changes both at once.
  const coffer = 1.7 + Math.min(0.29, resonance * 0.004);
  // biome-ignore format: one good a line
  return [
    { name: "Chronicle Tallow", stars: 4, reqLvl: 1, price: 4, img: "items/potion_hp", desc: "48h boost: +50% World Trial XP & Chronicle Seal drops.", buy: { consumables: { monumental_candle: 1 } } },
    { name: "Sealbreaker Key ×2", stars: 3, reqLvl: 1, price: 6, img: "items/gear/key_sealbreaker", desc: "Unlocks Labyrinths & Trial vaults.", buy: { consumables: { sealbreaker: 2 } } },
    { name: "Key of Vespera", stars: 6, reqLvl: 5, price: 10, img: "items/gear/key_sealbreaker", desc: "Unlocks Vespera's Ascent event Spire gates.", buy: { consumables: { mnemosyne_key: 1 } } },
    { name: "Chronicle Spoils", stars: 6, reqLvl: 10, price: 12, img: "places/chest", desc: `Resonance-blessed reliquary (${resonance}% Resonance -> higher Mythic odds).`, buy: { relics: [{ q: spoils }] } },
    { name: "Votive Mythic Coffer", stars: 10, reqLvl: 15, price: 18, cur: "avarice", img: "places/chest", desc: `Bought with Votive Shards. Current Resonance ensures ${round(100 * coffer)}%+ quality.`, buy: { relics: [{ q: coffer }] } },
    { name: "Aeonic Starshard Cache (+100)", stars: 8, reqLvl: 25, price: 25, cur: "avarice", img: "items/crystal", desc: "Trade Votive Shards for 100 cosmetic Starshards.", buy: { ichor: 100 } },
    { name: "Exalted Chronicle Reliquary", stars: 10, reqLvl: 50, price: 35, cur: "avarice", img: "places/chest", desc: "Two Tier-matched Mythic/Exalted artifacts pushed near 200%.", buy: { relics: [{ q: 1.85 }, { q: 1.9 }] } },
  ];
}

/** The goods of an Order as they are now; undefined when it sells nothing in this way. */
export function shopOf(order: string) {
  // Has to come before the lookup, since the Enclave has no entry in GOODS and would count as
  // selling nothing. The Resonance is read when the returned function is called, not when shopOf
  // is, so a caller that keeps the function sees better relics after an offering. Each call builds
  // new objects, so goods from two calls cannot be compared by identity.
  if (order === "monument") return () => goodsOfEnclave(G.guilds.ensure(order).karma);
  // The other Orders have fixed goods, and each call returns the very same array. Sorting or
  // changing it in place would alter the shop for everyone who asks later. The check comes first
  // so that an Order without goods yields undefined itself, not a function that returns undefined.
  return GOODS[order] && (() => GOODS[order]);
}
