/** Draughts, boosts, relics, keys and everything else that is used up. */
import { own } from "../basics/own-rows";
import { HOUR } from "../basics/time";
import { G } from "../registry";

declare module "../registry" {
  interface Registry {
    CONSUMABLES: Record<string, ConsumableDef>;
    /** Keys are spent by the place that they open, never by hand. */
    isKeyConsumable(id: string): boolean;
    isBattleOnlyConsumable(id: string): boolean;
    /** Whether the bag offers to use it. */
    canUseConsumableInWorld(id: string): boolean;
    /** Whether it does anything in a fight; what does not must cost neither itself nor the turn there. */
    canUseConsumableInBattle(id: string): boolean;
  }
}

/** Later modules extend it with fields of their own. */
export interface ConsumableDef {
  name: string;
  desc: string;
  /** A picture of last resort; `G.consumableIconSrc` knows the right one. */
  icon?: string;
  /** Tells rows apart that share a picture. */
  filter?: string;
  /** In gold, where shops offer it. */
  price?: number;
  /** The highest tier of what it calls. */
  tier?: number;

  // Effects. `heal` and `mana` are shares of the maximum.
  heal?: number;
  mana?: number;
  ward?: number;
  cleanse?: boolean;
  /** Adds to the chance that a long summoning answers at once. */
  bind?: number;
  boost?: { key: string; val: number; duration: number };
  /** The kind of monster that it calls. */
  summon?: string;
  lure?: boolean;
  scouthawk?: boolean;
  /** The level to which it sharpens the worn weapon. */
  whetstone?: 2 | 3;
  /** Finishes the smith's work. */
  anvil?: boolean;
  /** Shows the exact quality of a piece of gear. */
  loupe?: boolean;

  /** Can be used from the bag though it has no common effect. */
  use?: boolean;
  battleOnly?: boolean;
  mapOnly?: boolean;
  key?: boolean;
  passive?: boolean;
  noDrop?: boolean;
  noShop?: boolean;
}

/** What fills one bar, the weakest first. */
export const DRAUGHTS = { hp: ["hp_s", "hp_m", "hp_l"], mp: ["mp_s", "mp_m", "mp_l"] };

// biome-ignore format: one row a line
const CONSUMABLES: Record<string, ConsumableDef> = {
  hp_s: { name: "Minor Health Draught", heal: 0.35, price: 30, icon: "potion_hp", desc: "Heals 35% HP" },
  hp_m: { name: "Health Draught", heal: 0.65, price: 80, icon: "potion_hp", desc: "Heals 65% HP" },
  hp_l: { name: "Major Health Draught", heal: 1, price: 160, icon: "potion_hp", filter: "saturate(1.6) brightness(1.15)", desc: "Heals 100% HP" },
  mp_s: { name: "Minor Mana Draught", mana: 0.35, price: 30, icon: "potion_mp", desc: "Restores 35% Mana" },
  mp_m: { name: "Mana Draught", mana: 0.65, price: 80, icon: "potion_mp", desc: "Restores 65% Mana" },
  mp_l: { name: "Major Mana Draught", mana: 1, price: 160, icon: "potion_mp", filter: "saturate(1.6) brightness(1.2)", desc: "Restores 100% Mana" },
  elixir: { name: "Elixir", heal: 0.5, mana: 0.5, price: 100, icon: "potion_hp", desc: "Restores 50% HP & 50% Mana" },
  panacea: { name: "Panacea", cleanse: true, heal: 0.5, mana: 0.5, price: 220, icon: "potion_hp", desc: "Cures all status ailments and restores 50% HP & MP" },
  elixir_life: { name: "Elixir of Life", heal: 1, mana: 1, ward: 1, cleanse: true, price: 450, icon: "potion_hp", filter: "hue-rotate(45deg) brightness(1.3)", desc: "Miraculous draught: restores 100% HP, MP, Ward and cleanses debuffs" },
  cure: { name: "Panacea", heal: 1, mana: 1, cleanse: true, price: 180, icon: "potion_hp", filter: "hue-rotate(110deg) brightness(1.5)", desc: "Completely restores HP & Mana, and cleanses all negative statuses." },
  ward_p: { name: "Barrier Tonic", ward: 1, price: 120, icon: "potion_mp", filter: "hue-rotate(200deg) brightness(1.2)", desc: "Restores 100% Ward" },
  bind_i: { name: "Binding Incense", bind: 0.25, battleOnly: true, price: 90, icon: "potion_mp", filter: "hue-rotate(280deg)", desc: "This battle: +25% chance that a multi-turn summon answers in a single turn" },
  exp_pot: { name: "Elixir of Enlightenment", boost: { key: "exp", val: 0.5, duration: HOUR }, price: 300, icon: "potion_mp", desc: "+50% EXP from all battles for 1 hour" },
  gold_coin: { name: "Fortune Coin", boost: { key: "gold", val: 0.5, duration: HOUR }, price: 250, icon: "ore", desc: "+50% Gold from monsters and quests for 1 hour" },
  luck_rod: { name: "Sophic Fortune Diviner", boost: { key: "luck", val: 0.5, duration: HOUR }, price: 350, icon: "staff", desc: "+50% Item drop luck for 1 hour" },
  affinity_candle: { name: "Hylic Lure Candle", boost: { key: "mpow", val: 0.5, duration: HOUR }, price: 300, icon: "potion_mp", desc: "Draws powerful and berserk monsters around your tier for 1 hour" },
  torch: { name: "Watchman's Torch", boost: { key: "enc", val: 0.25, duration: HOUR }, price: 100, icon: "staff", use: true, mapOnly: true, desc: "Illuminates the dark: +25% monster spawns and view clarity for 1 hour" },
  occult_candle: { name: "Aeonic Spirit Candle", boost: { key: "enc", val: 1, duration: HOUR }, price: 600, icon: "potion_mp", use: true, mapOnly: true, desc: "+100% monster spawn density for 1 hour" },
  silver_coin: { name: "Pleromic Silver Coin", boost: { key: "orns", val: 1, duration: HOUR }, price: 500, icon: "ore", use: true, mapOnly: true, desc: "+100% Gnosis from all battles for 1 hour" },
  galar_hammer: { name: "Hearth-Forger Hammer", boost: { key: "forge_galar", val: 0.5, duration: HOUR }, tier: 4, icon: "cons_whetstone", filter: "sepia(1) saturate(3) hue-rotate(-20deg)", use: true, mapOnly: true, noShop: true, desc: "Reduces Smithy upgrade durations by 50% for 1 hour." },
  myrkheim_hammer: { name: "Abyss-Flame Hammer", boost: { key: "forge_myrkheim", val: 0.75, duration: HOUR }, tier: 10, icon: "cons_whetstone", filter: "sepia(1) saturate(3) hue-rotate(230deg)", use: true, mapOnly: true, noShop: true, desc: "Reduces Smithy upgrade durations by 75% for 1 hour. Stacks with Hearth-Forger Hammer." },
  farsight: { name: "Horizon Draught", boost: { key: "view", val: 0.35, duration: HOUR }, tier: 5, icon: "potion_mp", filter: "hue-rotate(150deg)", use: true, mapOnly: true, noShop: true, desc: "A clarified tonic that expands map view distance by +35% for 1 hour." },
  wax_fallen: { name: "Tallow Vigil: Dusk", boost: { key: "watch_fallen", val: 1, duration: HOUR }, tier: 3, icon: "potion_mp", filter: "hue-rotate(240deg) brightness(0.85)", use: true, mapOnly: true, noShop: true, desc: "Immediate 1h blessing: +100% visible world monsters, more Quarry Beacons & Starlit spawn chance." },
  wax_arisen: { name: "Tallow Vigil: Overlord", boost: { key: "watch_arisen", val: 1, duration: HOUR }, tier: 5, icon: "potion_mp", filter: "hue-rotate(320deg) saturate(1.7)", use: true, mapOnly: true, noShop: true, desc: "Immediate 1h blessing: attracts Arch-Foe Quarry Beacons & horde encounters." },
  wax_scarce: { name: "Tallow Vigil: Starlit", boost: { key: "watch_scarce", val: 1, duration: HOUR }, tier: 8, icon: "potion_mp", filter: "hue-rotate(200deg) brightness(1.35)", use: true, mapOnly: true, noShop: true, desc: "Immediate 1h blessing: +10% rare encounters, more Quarry Beacons & +1 Starlit Tally on drop." },
  royal_decree: { name: "Royal Tracking Decree", boost: { key: "watch_decree", val: 1, duration: HOUR }, tier: 4, icon: "crystal", filter: "hue-rotate(45deg) brightness(1.3)", use: true, mapOnly: true, noShop: true, desc: "Refreshes nearby Quarry Beacons and draws rare monsters for 1 hour." },
  elysian_candle: { name: "Visionary's Tallow", boost: { key: "mats", val: 0.35, duration: HOUR }, tier: 3, icon: "potion_mp", filter: "hue-rotate(90deg) brightness(1.15)", use: true, mapOnly: true, noShop: true, desc: "Grants +35% bonus material drops and higher Memory Hunt rewards for 1 hour." },
  elysian_coin: { name: "Astral Ledger Coin", boost: { key: "mem_rw", val: 0.5, duration: 48 * HOUR }, tier: 4, icon: "ore", filter: "sepia(1) saturate(1.8) hue-rotate(190deg)", use: true, mapOnly: true, noShop: true, desc: "Aged Pleroma coin. Increases Memory Hunt rewards by +50% for 48 hours." },
  monumental_candle: { name: "Chronicle Tallow", boost: { key: "event_enc", val: 0.5, duration: 48 * HOUR }, tier: 4, icon: "potion_mp", filter: "sepia(0.8) saturate(1.7)", use: true, mapOnly: true, noShop: true, desc: "Draws monsters tied to active World Trials (+50% event encounters for 48 hours)." },
  olympian_coin: { name: "Aeon Mint Coin", boost: { key: "spire_rw", val: 0.5, duration: 48 * HOUR }, tier: 10, icon: "ore", filter: "sepia(1) saturate(2.4)", use: true, mapOnly: true, noShop: true, desc: "Increases Spire Shards and Colossus Shard rewards by +50% for 48 hours." },
  crownguard_s: { name: "Bastion Signet (Bronze)", boost: { key: "crownguard", val: 0.15, duration: 6 * HOUR }, tier: 2, icon: "shield", filter: "sepia(1) saturate(1.8) hue-rotate(-15deg)", use: true, mapOnly: true, noShop: true, desc: "+15% Astral Proxy bastion defense & reduces decay for 24 hours." },
  crownguard_c: { name: "Bastion Signet (Citadel)", boost: { key: "crownguard", val: 0.3, duration: 24 * HOUR }, tier: 4, icon: "shield", use: true, mapOnly: true, noShop: true, desc: "+30% Astral Proxy bastion defense & heals Proxy HP for 72 hours." },
  crownguard_e: { name: "Bastion Signet (Imperial)", boost: { key: "crownguard", val: 0.5, duration: 24 * HOUR }, tier: 6, icon: "shield", filter: "sepia(1) saturate(3) brightness(1.2)", use: true, mapOnly: true, noShop: true, desc: "+50% Bastion Ward across every Stronghold Seat in one zone for 7 days." },
  lure: { name: "Siren Censer", lure: true, price: 250, icon: "potion_mp", use: true, mapOnly: true, desc: "Use on the map (Explore): draws a large group of monsters to you. Double loot for defeating it." },
  scouthawk: { name: "Scout Falcon", scouthawk: true, price: 450, icon: "amulet", use: true, mapOnly: true, desc: "Scouts the surrounding region and reveals the nearest Dungeon, Spire, Boss, and Bazaar" },
  whetstone: { name: "Honing Stone", whetstone: 2, price: 800, icon: "ore", use: true, mapOnly: true, desc: "Sharpens your equipped weapon to Level 2 instantly (cannot be smelted below Lv 2)" },
  fine_whetstone: { name: "Fine Honing Stone", whetstone: 3, price: 2400, icon: "ore", filter: "sepia(1) saturate(1.6) hue-rotate(170deg)", use: true, mapOnly: true, desc: "Sharpens your equipped weapon from Level 2 to Level 3 instantly (cannot be smelted below Lv 3)" },
  aaru_anvil: { name: "Solar Plinth Anvil", anvil: true, tier: 6, icon: "cons_whetstone", filter: "sepia(1) saturate(2.5) brightness(1.25)", use: true, mapOnly: true, noShop: true, desc: "Sacred solar anvil. Instantly completes all active item upgrades at your Smithy." },
  appraiser_loupe: { name: "Relic Lens", loupe: true, tier: 4, icon: "cons_falcon", filter: "sepia(1) saturate(2)", mapOnly: true, noShop: true, desc: "Permanently reveals and stamps the exact quality percentage onto an unassessed piece of gear." },
  monster_remains: { name: "Fiend Remains", summon: "boss", price: 1500, icon: "crystal", use: true, mapOnly: true, desc: "Summons a Boss of your tier beside you on the map" },
  great_remains: { name: "Great Fiend Remains", summon: "great_boss", price: 5000, icon: "crystal", filter: "hue-rotate(320deg) saturate(2)", use: true, mapOnly: true, noShop: true, desc: "Summons a Berserk Boss of your tier beside you on the map" },
  summon_scroll: { name: "Summoning Writ", summon: "raid", price: 15000, icon: "crystal", use: true, mapOnly: true, noShop: true, desc: "Summons a World Raid Boss beside you for 31 days (Public or Private)" },
  hyperion_tablet: { name: "Solaris Tablet", summon: "hyperion", tier: 10, icon: "crystal", filter: "sepia(1) saturate(5) brightness(1.25)", use: true, mapOnly: true, noShop: true, desc: "Tier 10+ relic calling the Colossus Sovereign raid boss." },
  celestial_stardrop: { name: "Solar Ichor-Drop", summon: "event_giant", tier: 6, icon: "crystal", filter: "hue-rotate(130deg) brightness(1.3)", use: true, mapOnly: true, noShop: true, desc: "+50% Attack & Magic vs Spire Colossi for 1 hour." },
  celestial_moondrop: { name: "Lunar Ichor-Drop", summon: "event_titan", tier: 8, icon: "crystal", filter: "hue-rotate(-70deg) brightness(1.2)", use: true, mapOnly: true, noShop: true, desc: "+50% Defense, Resistance & Ward regen in Spires for 1 hour." },
  mnemonic_event: { name: "Trial Shard", tier: 4, icon: "crystal", use: true, mapOnly: true, noShop: true, desc: "Opens a timed Event Spire encounter during active World Trials." },
  sealbreaker: { name: "Sealbreaker Key", price: 2500, icon: "crystal", mapOnly: true, key: true, passive: true, noDrop: true, desc: "Automatically consumed at dungeon entrances (bypasses cooldown and opens Wrath mode), Monuments, or Bazaars. Cannot be used manually." },
  mnemosyne_key: { name: "Key of Vespera", tier: 9, icon: "crystal", filter: "hue-rotate(200deg)", key: true, passive: true, noDrop: true, noShop: true, desc: "Opens the Vespera's Ascent event Spire challenge for Tier 9+ heroes." },
  yelbeghen_key: { name: "Ouroboros Key", tier: 10, icon: "crystal", filter: "hue-rotate(80deg)", key: true, passive: true, noDrop: true, noShop: true, desc: "Opens the Spire of Cinder-Wyrms during Serpentfall." },
  godmaking_tools: { name: "Demiurge's Chisels", tier: 10, icon: "ore", filter: "hue-rotate(320deg) saturate(1.6)", noShop: true, desc: "Infuses a Mythic/Masterforged item inside the Altar of Torment with Tormented might." },
  codex_kit: { name: "Archivist's Lexicon", tier: 3, icon: "crystal", battleOnly: true, noShop: true, desc: "Use in battle to instantly record complete Codex records on your foe." },
  line_string: { name: "Hemp Twine", price: 20, noDrop: true, desc: "Basic fishing twine. 4 casts before fraying." },
  line_strong: { name: "Braided Sinew", filter: "sepia(1) saturate(1.6)", noDrop: true, noShop: true, desc: "Sturdy sinew line for 8 casts and +12% rare catches." },
  line_mighty: { name: "Silver Cord", filter: "grayscale(1) brightness(1.3)", noDrop: true, noShop: true, desc: "Reinforced cord for 14 casts and +24% rare catches." },
  line_perfect: { name: "Star-Silk Line", filter: "sepia(1) saturate(1.8) hue-rotate(180deg) brightness(1.2)", noDrop: true, noShop: true, desc: "Master line: 22 casts and +36% rare catch chance." },
  line_abyssal: { name: "Deep Thread", filter: "sepia(1) saturate(2.5) hue-rotate(220deg) brightness(0.7)", noDrop: true, noShop: true, desc: "Abyss-spun filament: 35 casts and +52% rare catches." },
  mnemonic: { name: "Clouded Remembrance", price: 0, icon: "crystal", use: true, mapOnly: true, noShop: true, desc: "Somebody has wept into this crystal, and it may have been you. Hold it to the light: for 12 hours Memory Fragments rise within about 1 km. Reach each one (250 m), and a Soul-Charm is yours." },
  echo_compass: { name: "Memory Compass", price: 400, icon: "crystal", use: true, mapOnly: true, desc: "Points you to the nearest unresolved Memory Fragment of your memory hunt." },
};

export function install() {
  G.CONSUMABLES = structuredClone(CONSUMABLES);
  G.isKeyConsumable = (id) => id === "sealbreaker" || !!(rowOf(id).key || rowOf(id).passive);
  G.isBattleOnlyConsumable = (id) => !!rowOf(id).battleOnly;
  G.canUseConsumableInWorld = canUseInWorld;
  G.canUseConsumableInBattle = canUseInBattle;
}

function rowOf(id: string): Partial<ConsumableDef> {
  return own(G.CONSUMABLES, id) ?? {};
}

function canUseInWorld(id: string) {
  if (G.isKeyConsumable(id) || G.isBattleOnlyConsumable(id)) return false;
  const { heal, mana, cleanse, ward, use, boost } = rowOf(id);
  return !!(heal || mana || cleanse || ward || use || boost);
}

function canUseInBattle(id: string) {
  const { heal, mana, cleanse, ward, bind, battleOnly } = rowOf(id);
  return !!(heal || mana || cleanse || ward || bind || battleOnly);
}
