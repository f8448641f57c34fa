/** The ten Orders of the world, as the game and its server know them. */

export interface OrderRow {
  /**
   * For the eye only, and shown in capitals above the rank. Code finds an Order by its key in
   * `ORDERS`, so "Crypt-Wardens' Pact" is `delve` in the milestones, in the state and in requests
   * to the server.
   */
  name: string;
  /** The highest rank. */
  maxLvl: number;
  /** What the Order pays and takes, by its name in the record. */
  proofKey: string;
  /**
   * The words for the seals that `proofKey` counts. That key often differs from the Order's own:
   * `seer` counts `remembrance` and shows "Oracle Sigils", and `angler` counts `coral` and shows
   * "Reef Amber". One can't be derived from the other.
   */
  proofName: string;
  /** It is a material. */
  isMatCurrency?: boolean;
  /**
   * A second kind of seal, which `monument`, `watch` and `conquest` have. Milestones can pay it by
   * this key, as those of `monument` do with `avarice`.
   */
  altProofKey?: string;
  /**
   * Goes with `altProofKey`: an Order here has both or neither, so code that reads one must be
   * ready for undefined.
   */
  altProofName?: string;
  /** How seals are earned. */
  earnHint: string;
  /** Its hall among the places, and the word of who keeps it. */
  sprite: string;
  /**
   * A CSS filter laid over the picture of the hall. Only `anguish` sets one: it turns the hue by
   * 350 degrees, doubles the saturation and lowers the brightness to 70 percent. Without it the
   * picture is drawn with no filter given.
   */
  filter?: string;
  /**
   * Shown in the hall below the seals. The language test covers it, so a new saying needs its
   * translation too.
   */
  says: string;
}

// biome-ignore format: four lines an Order
export const ORDERS: Record<string, OrderRow> = {
  distance: { name: "Order of the Horizon", maxLvl: 100,
    sprite: "bld_traveler_guild", says: "Your boots know the way. We only keep the count.",
    proofKey: "distance", proofName: "Stride Seals",
    earnHint: "Earned by completing Daily & Weekly Stride Objectives, Order Challenges, and charging Soul Imprints while walking." },
  delve: { name: "Crypt-Wardens' Pact", maxLvl: 100,
    sprite: "bld_spelunking_guild", says: "We lock from outside. Usually.",
    proofKey: "delve", proofName: "Crypt Seals",
    earnHint: "Earned from clearing Catacomb chambers and slaying Labyrinth Bosses (+1 per clear, +3 per Boss). Violet torches raise rare boss odds." },
  monument: { name: "Chronicle Enclave", maxLvl: 150,
    sprite: "bld_monumental_guild", says: "Give it here. We shall remember it better than you do.",
    proofKey: "monument", proofName: "Chronicle Seals", altProofKey: "avarice", altProofName: "Votive Shards",
    earnHint: "Earn Chronicle Seals from World Trials, Wraith Manors, Summit clears, and Memory Hunts. Offer Artifacts here for Votive Shards & Enclave Resonance." },
  watch: { name: "Vanguard of the Crown", maxLvl: 150,
    sprite: "bld_kings_guard", says: "The king is dead. The hunt did not get the letter.",
    proofKey: "watch_beast", proofName: "Wild Hunt Tally", altProofKey: "watch_arisen", altProofName: "Arch-Foe Tally",
    earnHint: "Earned at Quarry Beacons and by slaying Starlit monsters on the world map. Light Tallow Vigils to attract rare targets." },
  seer: { name: "Conclave of Visions", maxLvl: 100,
    sprite: "bld_oracle_temple", says: "We saw you coming. We always say that.",
    proofKey: "remembrance", proofName: "Oracle Sigils",
    earnHint: "Earned from completing Memory Hunts, Resonance Rites, and fusing 3+ unused Soul-Charms via Memory Fusion at the Sanctum of Visions." },
  falling: { name: "Spire-Bane Order", maxLvl: 100,
    sprite: "bld_titanfelled_guild", says: "The bigger they are, the longer we charge for parking.",
    proofKey: "falling", proofName: "Colossus Shards",
    earnHint: "Earned inside Spires of Pleroma from defeating Spire Guardians (+1 per guardian, +3 upper floor, +8 on Summit Colossus clear)." },
  grace: { name: "Crimson Duellists", maxLvl: 100,
    sprite: "bld_blades_guild", says: "First blood is free. After that you pay in marks.",
    proofKey: "grace", proofName: "Duelist Marks",
    earnHint: "Earned by winning Practice Arena, Grand Crucible rounds (+2), and Live Duels. Active weekly Arena Edicts shape PvP combat." },
  conquest: { name: "Dominion Citadel", maxLvl: 100,
    sprite: "bld_conqueror_guild", says: "Wipe your feet. Somebody has to hold this castle tomorrow.",
    proofKey: "conquest", proofName: "Dominion Seals", altProofKey: "crown", altProofName: "Sovereign Crests",
    earnHint: "Earned by conquering Stronghold Seats, maintaining Bastion Wards, besting Gate-Champions, and claiming daily Proxy Tributes." },
  angler: { name: "Drowned Wharf", maxLvl: 100,
    sprite: "bld_fishing_hut", says: "Speak softly. The fish have heard about you.",
    proofKey: "coral", proofName: "Reef Amber", isMatCurrency: true,
    earnHint: "Cast a fishing cord at the Drowned Wharf, haul in rare catches, and trade fish for Reef Amber & Wharf XP." },
  anguish: { name: "Altar of Torment", maxLvl: 100,
    sprite: "crypt", filter: "hue-rotate(350deg) saturate(2) brightness(.7)", says: "More? They always say more. Put your hand here.",
    proofKey: "anguish", proofName: "Torment Seals",
    earnHint: "Raise Altar Torment intensity (1–10), defeat bosses of equal or higher tier, and infuse relics with Demiurge's Chisels." },
};

/** Also of an Order that only a newer version of the game knows. */
export function topRank(order: string) {
  // `monument` and `watch` give 150 and the other eight give 100. An unknown key gives 100 as
  // well, where reading `maxLvl` without the `?.` would throw.
  return ORDERS[order]?.maxLvl ?? 100;
}
