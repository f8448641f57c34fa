/** What the Order of the Horizon gives at some ranks, by itself. */

export interface HorizonMilestone {
  /** The rank. */
  lvl: number;
  /**
   * Only a label. "Path Imprint Slot #2" has nothing but `proofsDist` in its reward, so the slot
   * itself does not come from this table.
   */
  name: string;
  /**
   * The path of a picture. In the rows with a follower it repeats the follower's id after
   * "monsters/", so the two should be changed together.
   */
  img: string;
  /**
   * Read together with `lvl`: the save remembers paid milestones by rank alone, so two rows with
   * one rank could not be told apart.
   */
  rw: MilestoneReward;
}

/**
 * A field that is left out means that nothing of that kind is given. Rank 10 brings a follower, 2
 * `aspects` and 5 `proofsDist`, and no seeds, keys or supplies.
 */
interface MilestoneReward {
  /** Path Imprints, Stride Seals, Aeon Seeds and Sealbreaker Keys. */
  aspects?: number;
  /**
   * In each row but the one for rank 2, from 2 at rank 3 up to 50 at rank 100.
   */
  proofsDist?: number;
  /**
   * Starts with 3 at rank 15 and never falls from one such row to the next, up to 10 at rank 100.
   */
  seeds?: number;
  /**
   * Only at ranks 12 and 40, with 2 and 3.
   */
  keys?: number;
  /**
   * The id of one follower, at ranks 5, 10, 20 and 50.
   */
  follower?: string;
  /** Supplies, by their ids. */
  cons?: Record<string, number>;
}

// biome-ignore format: one milestone a line
export const HORIZON_MILESTONES: HorizonMilestone[] = [
  { lvl: 2, name: "Fortune Diviner & Imprint", img: "aeon/luck", rw: { aspects: 1, cons: { luck_rod: 1 } } },
  { lvl: 3, name: "Path Imprint Slot #2", img: "aeon/relic", rw: { proofsDist: 2 } },
  { lvl: 5, name: "Horned Hare & Slot #3", img: "monsters/f_wolpertinger", rw: { follower: "f_wolpertinger", proofsDist: 3 } },
  { lvl: 7, name: "Temporal Imprint Pack", img: "aeon/hourglass", rw: { aspects: 2, proofsDist: 3 } },
  { lvl: 10, name: "Roving Horned Hare", img: "monsters/f_traveled_wolpertinger", rw: { follower: "f_traveled_wolpertinger", aspects: 2, proofsDist: 5 } },
  { lvl: 12, name: "Treasure Keys Kit", img: "aeon/key", rw: { keys: 2, proofsDist: 4 } },
  { lvl: 15, name: "Aeon Cache", img: "aeon/seed", rw: { seeds: 3, proofsDist: 5 } },
  { lvl: 20, name: "Seasoned Horned Hare", img: "monsters/f_experienced_wolpertinger", rw: { follower: "f_experienced_wolpertinger", aspects: 3, proofsDist: 6 } },
  { lvl: 25, name: "Horizon Vigil Cache", img: "aeon/chest", rw: { seeds: 4, proofsDist: 8, aspects: 2 } },
  { lvl: 30, name: "Skyward Shades Bundle", img: "aeon/tome", rw: { aspects: 4, proofsDist: 10 } },
  { lvl: 35, name: "Aeon Conduit Boon", img: "aeon/seed", rw: { seeds: 5, proofsDist: 10 } },
  { lvl: 40, name: "Master Cartographer Cache", img: "items/ring", rw: { aspects: 4, proofsDist: 12, keys: 3 } },
  { lvl: 45, name: "Horizon Crown Cache", img: "aeon/gnosis", rw: { seeds: 6, proofsDist: 14 } },
  { lvl: 50, name: "Elder Horned Hare", img: "monsters/f_worldly_wolpertinger", rw: { follower: "f_worldly_wolpertinger", proofsDist: 20, seeds: 6 } },
  { lvl: 60, name: "Arch-Strider Reliquary", img: "aeon/relic", rw: { aspects: 5, proofsDist: 20 } },
  { lvl: 75, name: "Astral Horizon Tribute", img: "aeon/seed", rw: { seeds: 8, proofsDist: 25 } },
  { lvl: 90, name: "Eternal Strider Cache", img: "aeon/tome", rw: { aspects: 6, proofsDist: 30 } },
  { lvl: 100, name: "Seal of the Unbound Horizon", img: "places/bld_traveler_guild", rw: { proofsDist: 50, seeds: 10, aspects: 5 } },
];
