/** What the ten Orders give to those who rise in them, by rank. */

import type { OrderReward } from "./rewards";

/**
 * One step in an Order's list. The lists are found by the keys of `ORDERS`, and an Order without
 * one, such as `watch`, gets an empty list and no milestone section in its hall. Each list runs
 * upward in rank, and the order matters: nothing sorts it later, and the hall shows just the first
 * six entries. No rank here exceeds its Order's `maxLvl`, which is 150 for `monument` and 100 for
 * the others listed. An `id` must stay as it is once players have claimed it, because the claim is
 * stored under it; a renamed one would count as unclaimed.
 */
export interface OrderMilestone {
  /** The rank from which it can be claimed. */
  lvl: number;
  /** In the save record; unique within its Order. */
  id: string;
  /**
   * Shown on the plaque and again in the toast, as in "Claimed milestone: Spire Keys ×3!". The
   * amount in it is plain text, not taken from `grant`, so the two must be changed together:
   * "Fiend Remains ×3" goes with `monster_remains: 3`. Where two things are given, the number
   * holds for each: "Solar & Lunar Ichor ×2" gives two of both kinds. It need not be unique, and
   * `distance` and `falling` both have "Spire Keys ×3". The language test reads every name, alone
   * and within the toast, so a new one needs its translation.
   */
  name: string;
  /**
   * The path that plaque() hands to picture(), with its folder and without a file ending. It is
   * for show only and has no bearing on what is given: `items/gear/key_sealbreaker` stands for
   * tower keys in one entry and for `sealbreaker` consumables in another, and relics appear both
   * as `places/chest` and as `items/helmet`. Entries may share a picture freely.
   */
  img: string;
  /**
   * What claim() in the overview pays, after it has checked the rank and marked the `id` as
   * claimed. The field chosen decides the kind of reward, and one field can hold several things,
   * as `celestial_stardrop: 2, celestial_moondrop: 2` does. A `title` is a pair of its key and the
   * words that are shown; the language test reads the second. Keys under `proofs` are those of an
   * Order's seals: `avarice` is the `altProofKey` of `monument`. `relics` is a list with one
   * object for each relic, and `q` may stand beside further conditions such as `leastTier: 9` or
   * `anguished: true`.
   */
  grant: OrderReward;
}

// biome-ignore format: one milestone a line
export const MILESTONES: Record<string, OrderMilestone[]> = {
  distance: [
    { lvl: 3, id: "t_horizon", name: "Title: Horizon Walker", img: "items/ring", grant: { title: ["wayfarer", "Horizon Walker"] } },
    { lvl: 5, id: "rems_3", name: "Fiend Remains ×3", img: "items/crystal", grant: { consumables: { monster_remains: 3 } } },
    { lvl: 10, id: "wolpertinger", name: "Companion: Horned Hare", img: "items/crystal", grant: { follower: "f_wolpertinger" } },
    { lvl: 15, id: "mnemonic_2", name: "Clouded Remembrance ×2", img: "items/crystal", grant: { consumables: { mnemonic: 2 } } },
    { lvl: 25, id: "farsight_2", name: "Horizon Draught ×2", img: "items/potion_mp", grant: { consumables: { farsight: 2 } } },
    { lvl: 40, id: "traveled_wolp", name: "Wanderer Horned Hare", img: "items/crystal", grant: { follower: "f_traveled_wolpertinger" } },
    { lvl: 60, id: "exp_wolp", name: "Seasoned Horned Hare", img: "items/crystal", grant: { follower: "f_experienced_wolpertinger" } },
    { lvl: 80, id: "spire_keys_3", name: "Spire Keys ×3", img: "items/gear/key_sealbreaker", grant: { towerKeys: 3 } },
    { lvl: 100, id: "worldly_wolp", name: "Astral Horned Hare", img: "items/crystal", grant: { follower: "f_worldly_wolpertinger" } },
  ],
  delve: [
    { lvl: 3, id: "torch_m_2", name: "Violet Crypt Torch ×2", img: "items/staff", grant: { consumables: { u_magenta_spelunking_torch: 2 } } },
    { lvl: 5, id: "t_crypt", name: "Title: Crypt-Warden", img: "items/ring", grant: { title: ["deep_delver", "Crypt-Warden"] } },
    { lvl: 10, id: "seal_5", name: "Sealbreaker Keys ×5", img: "items/gear/key_sealbreaker", grant: { consumables: { sealbreaker: 5 } } },
    { lvl: 15, id: "velue", name: "Companion: Mire-Beast", img: "items/crystal", grant: { follower: "f_velue" } },
    { lvl: 25, id: "dowsing_5", name: "Fortune Diviner ×5", img: "items/staff", grant: { consumables: { u_dowsing_rod: 5 } } },
    { lvl: 40, id: "peluda", name: "Companion: Thorntail", img: "items/crystal", grant: { follower: "f_peluda_poison_quilled" } },
    { lvl: 60, id: "chest_t10", name: "Exalted Crypt Coffer", img: "places/chest", grant: { relics: [{ q: 1.72 }] } },
    { lvl: 80, id: "spire_5", name: "Spire Keys ×5", img: "items/gear/key_sealbreaker", grant: { towerKeys: 5 } },
    { lvl: 100, id: "aura_crypt", name: "Deep Crypt Bundle", img: "items/crystal", grant: { consumables: { sealbreaker: 15 } } },
  ],
  monument: [
    { lvl: 3, id: "t_chron", name: "Title: Chronicle Keeper", img: "items/ring", grant: { title: ["monument_keeper", "Chronicle Keeper"] } },
    { lvl: 5, id: "mon_candle_2", name: "Chronicle Tallow ×2", img: "items/potion_hp", grant: { consumables: { monumental_candle: 2 } } },
    { lvl: 10, id: "mnemonic_e2", name: "Trial Shard ×2", img: "items/crystal", grant: { consumables: { mnemonic_event: 2 } } },
    { lvl: 20, id: "res_boost", name: "Votive Shard Bonus (+10)", img: "items/ring", grant: { proofs: { avarice: 10 } } },
    { lvl: 35, id: "mnem_key_3", name: "Key of Vespera ×3", img: "items/gear/key_sealbreaker", grant: { consumables: { mnemosyne_key: 3 } } },
    { lvl: 50, id: "hyp_tab_3", name: "Solaris Tablet ×3", img: "items/crystal", grant: { consumables: { hyperion_tablet: 3 } } },
    { lvl: 75, id: "myth_ev", name: "Exalted Chronicle Casket", img: "places/chest", grant: { relics: [{ q: 1.9 }] } },
    { lvl: 100, id: "t_archon_mon", name: "Title: Living Chronicle", img: "items/ring", grant: { title: ["living_monument", "Living Chronicle"] } },
    { lvl: 125, id: "avarice_25", name: "25 Votive Shards", img: "items/ore", grant: { proofs: { avarice: 25 } } },
    { lvl: 150, id: "celestial_2", name: "Solar & Lunar Ichor ×2", img: "items/potion_mp", grant: { consumables: { celestial_stardrop: 2, celestial_moondrop: 2 } } },
  ],
  seer: [
    { lvl: 3, id: "t_seer", name: "Title: Vision Seer", img: "items/ring", grant: { title: ["vision_seer", "Vision Seer"] } },
    { lvl: 5, id: "elysian_can", name: "Visionary's Tallow ×2", img: "items/potion_mp", grant: { consumables: { elysian_candle: 2 } } },
    { lvl: 10, id: "elysian_c", name: "Astral Ledger Coin ×1", img: "items/ore", grant: { consumables: { elysian_coin: 1 } } },
    { lvl: 20, id: "mnem_5", name: "Clouded Remembrance ×5", img: "items/crystal", grant: { consumables: { mnemonic: 5 } } },
    { lvl: 35, id: "t_oracle", name: "Title: Pleromic Oracle", img: "items/ring", grant: { title: ["pleromic_oracle", "Pleromic Oracle"] } },
    { lvl: 50, id: "echo_mythic", name: "Mythic Oracle Relic", img: "places/chest", grant: { relics: [{ q: 1.8 }] } },
    { lvl: 75, id: "elysian_c3", name: "Astral Ledger Coin ×3", img: "items/ore", grant: { consumables: { elysian_coin: 3 } } },
    { lvl: 100, id: "mnem_15", name: "15 Remembrances", img: "items/crystal", grant: { consumables: { mnemonic: 15 } } },
  ],
  falling: [
    { lvl: 3, id: "t_colossus", name: "Title: Colossus-Bane", img: "items/ring", grant: { title: ["titan_bane", "Colossus-Bane"] } },
    { lvl: 5, id: "spire_k_3", name: "Spire Keys ×3", img: "items/gear/key_sealbreaker", grant: { towerKeys: 3 } },
    { lvl: 10, id: "aeon_mint_1", name: "Aeon Mint Coin (48h)", img: "items/ore", grant: { consumables: { olympian_coin: 1 } } },
    { lvl: 25, id: "shards_2500", name: "2,500 Spire Shards", img: "items/crystal", grant: { towerShards: 2500 } },
    { lvl: 50, id: "ichor_drop_2", name: "Solar & Lunar Ichor ×2", img: "items/potion_mp", grant: { consumables: { celestial_stardrop: 2, celestial_moondrop: 2 } } },
    { lvl: 75, id: "spire_mythic", name: "Exalted Astral Cache", img: "places/chest", grant: { relics: [{ leastTier: 9, q: 1.9 }] } },
    { lvl: 100, id: "t_spirelord", name: "Title: Spire-Sovereign", img: "items/ring", grant: { title: ["spire_sovereign", "Spire-Sovereign"] } },
  ],
  grace: [
    { lvl: 3, id: "t_blade", name: "Title: Crimson Blade", img: "items/sword", grant: { title: ["crimson_blade", "Crimson Blade"] } },
    { lvl: 5, id: "sigils_25", name: "25 Arena Sigils", img: "items/ring", grant: { arenaTokens: 25 } },
    { lvl: 10, id: "spec_duelist", name: "Spec: Crimson Blade", img: "items/sword", grant: { spec: "sp_blades_grace" } },
    { lvl: 25, id: "sigils_60", name: "60 Arena Sigils", img: "items/ring", grant: { arenaTokens: 60 } },
    { lvl: 50, id: "pvp_mythic", name: "Mythic Gladiator Relic", img: "places/chest", grant: { relics: [{ q: 1.82 }] } },
    { lvl: 75, id: "t_grandduel", name: "Title: Grand Duellist", img: "items/ring", grant: { title: ["grand_duelist", "Grand Duellist"] } },
    { lvl: 100, id: "pvp_perf", name: "Exalted Duellist Relic", img: "places/chest", grant: { relics: [{ q: 1.96 }] } },
  ],
  conquest: [
    { lvl: 3, id: "cg_s_2", name: "Bastion Signet (Bronze) ×2", img: "items/shield", grant: { consumables: { crownguard_s: 2 } } },
    { lvl: 5, id: "t_conq", name: "Title: Bastion Regent", img: "items/ring", grant: { title: ["bastion_regent", "Bastion Regent"] } },
    { lvl: 10, id: "amarok", name: "Companion: Starhound", img: "items/crystal", grant: { follower: "f_amarok" } },
    { lvl: 25, id: "oslo", name: "Companion: Galehawk", img: "items/crystal", grant: { follower: "f_oslo" } },
    { lvl: 45, id: "g_amarok", name: "Elder Starhound", img: "items/crystal", grant: { follower: "f_great_amarok" } },
    { lvl: 65, id: "g_oslo", name: "Elder Galehawk", img: "items/crystal", grant: { follower: "f_great_oslo" } },
    { lvl: 85, id: "cg_e_3", name: "Imperial Bastion Signet ×3", img: "items/shield", grant: { consumables: { crownguard_e: 3 } } },
    { lvl: 100, id: "t_conq_k", name: "Title: Sovereign Regent", img: "items/ring", grant: { title: ["sovereign_regent", "Sovereign Regent"] } },
  ],
  angler: [
    { lvl: 3, id: "t_wharf", name: "Title: Reef-Caster", img: "items/ring", grant: { title: ["reef_caster", "Reef-Caster"] } },
    { lvl: 5, id: "lines_5", name: "Silver Cord ×5", img: "items/staff", grant: { consumables: { line_mighty: 5 } } },
    { lvl: 10, id: "fish_cap", name: "Mariner's Cap", img: "items/helmet", grant: { relics: [{ q: 1.65 }] } },
    { lvl: 25, id: "line_perf", name: "Star-Silk Line ×5", img: "items/staff", grant: { consumables: { line_perfect: 5 } } },
    { lvl: 50, id: "g_fish_cap", name: "Deep-Sea Tricorne", img: "items/helmet", grant: { relics: [{ q: 1.88 }] } },
    { lvl: 75, id: "mnem_10", name: "Clouded Remembrance ×10", img: "items/crystal", grant: { consumables: { mnemonic: 10 } } },
    { lvl: 100, id: "deep_5", name: "Deep Thread ×5", img: "items/staff", grant: { consumables: { line_abyssal: 5 } } },
  ],
  anguish: [
    { lvl: 3, id: "t_torment", name: "Title: Oath-Bound", img: "items/ring", grant: { title: ["oath_bound", "Oath-Bound"] } },
    { lvl: 5, id: "chisel_1", name: "Demiurge's Chisel ×1", img: "items/ore", grant: { consumables: { godmaking_tools: 1 } } },
    { lvl: 10, id: "tor_chest", name: "Mythic Tormented Relic", img: "places/chest", grant: { relics: [{ anguished: true, q: 1.78 }] } },
    { lvl: 25, id: "chisel_3", name: "Demiurge's Chisel ×3", img: "items/ore", grant: { consumables: { godmaking_tools: 3 } } },
    { lvl: 50, id: "t_tormentor", name: "Title: Abyss Tormentor", img: "items/ring", grant: { title: ["abyss_tormentor", "Abyss Tormentor"] } },
    { lvl: 75, id: "tor_myth", name: "Exalted Tormented Spoils", img: "places/chest", grant: { relics: [{ anguished: true, q: 1.92 }] } },
    { lvl: 100, id: "t_altar", name: "Title: Regent of Torment", img: "items/ring", grant: { title: ["regent_of_torment", "Regent of Torment"] } },
  ],
};
