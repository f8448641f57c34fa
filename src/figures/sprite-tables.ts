/** How every figure was painted: where it looks, how far its feet are from the edge, who hovers. */

/** Towards the left or the right edge of the screen, or to the front. */
export type Facing = "L" | "R" | "F";

/** A figure in three pictures, so that a cast swings only the staff. Points are shares of the picture. */
export interface Rig {
  body: string;
  staff: string;
  hand: string;
  /** The hand that holds the staff. */
  pivot: Point;
  /** The top of the staff's head. */
  tip: Point;
}

interface Point {
  x: number;
  y: number;
}

const words = (text: string) => text.trim().split(/\s+/);

function byValue<V>(table: [V, string][]): Record<string, V> {
  return Object.fromEntries(table.flatMap(([value, keys]) => words(keys).map((key) => [key, value])));
}

export const FACINGS = byValue<Facing>([
  ["R", "archon_hierophant warrior_side mage_side thief_side cleric_side outfit_boneknight_side"],
  [
    "F",
    `bat bat_f2 warrior mage thief cleric leviathan mammon azazel belphegor asmodeus beelzebub lucifer
    fallen_angel king_in_yellow hildread`,
  ],
  [
    "L",
    `cultist demon dragon dragon_f2 goblin golem harpy harpy_f2 hydra lich lumen ogre orc rat skeleton spider
    thrall wolf worm wraith sp_bard sp_berserker sp_chronomancer sp_duelist outfit_boneknight`,
  ],
]);

/** For pictures without a row of their own. */
export const FACINGS_BY_PREFIX: Record<string, Facing> = {
  k: "R",
  sp: "R",
  outfit: "R",
  m: "L",
  cm: "L",
  f: "L",
  fol: "L",
};

/** The share of the height that is empty under the feet. */
export const GROUNDS = byValue([
  [
    0,
    `archon_hierophant leviathan mammon azazel belphegor asmodeus beelzebub lucifer fallen_angel king_in_yellow
    hildread`,
  ],
  [0.016, "lich ogre skeleton thrall mage mage_side thief"],
  [
    0.019,
    `cultist demon dragon dragon_f2 goblin golem harpy harpy_f2 lumen orc worm wraith cleric cleric_side
    thief_side warrior warrior_side`,
  ],
  [0.023, "hydra"],
  [0.035, "bat_f2"],
  [0.051, "bat"],
  [0.086, "wolf"],
  [0.098, "spider"],
  [0.113, "rat"],
]);

/** Of pictures that have only a prefix. */
export const USUAL_GROUND = 0.019;

export const FLYERS = [
  ...words("bat bat_f2 harpy harpy_f2 lumen wraith"),
  ...words(`
    agathodaemon ancient_gazer ancient_jinn ankou arcane_dragon arcane_flame arisen_phoenix
    arisen_rift_judgement ascended_pledge ashen_phoenix balor_assassin balor_flame banshee bat beithir
    blue_flame buzzard camazotz carman carman_s_gargoyle carrion_crow cave_bat coral_serpent crimson_gazer
    cthulhu dark_basilisk dark_dragon dark_pegasus darkrift_counsel disciple_of_oceans_combined
    disciple_of_tempests_abound drake earth_core elite_balor_flame enlightened_prince enlightened_queen
    evil_eye evil_eyes failed_phoenix fairy fallen_ashen_phoenix fallen_crescent_fencer fallen_deity
    fey_gazer fey_merrow fey_selkie fey_spiritgarm firefly flame flame_core flames frost_core gargoyle gazer
    gheist ghost gnat gorynych_son_of_mountains great_ancient_dragon great_anguish great_eel great_gazer
    great_jinn great_pegasus great_phoenix_pledge great_wyvern green_tatzelwurm gull harpy hawk immortal
    immortal_lord immortal_magus imp jelly large_wisp lesser_sluagh little_wisp lost_memory midnight_gazer
    midnight_imp mighty_slime murk_incarnate nidhogg pegasus phoenix phoenix_pledgeling poison_wyvern
    quetzalcoatl_feathered_one raven red_basilisk red_tatzelwurm sea_wyvern shade_of_charon_grand_summoner
    shade_of_mnemosyne shade_of_neith shade_of_osiris shade_of_ptah shade_of_rhada_the_great_shield
    sister_badb sister_macha sister_neman sluagh small_dragon sphinx_cub sphinx_kit spooky_ghost storm_core
    stray_tatzelwurm succubus terrifying_ghost tiamat turul twilight_wisp typhon will_o_the_wisp wisp
    yelbeghen ymir_amphiptere zaltys_friendly_one zu
  `).map((id) => `cm_x_${id}`),
  ...words(`
    archimedes ashenphoenix breathing_armor breathing_dagger breathing_hammer breathing_sword brooooooooooom
    cruel_banshee cupid elysian_memories eye fae great_elysian_memories heartbreaker_cupid heartmender_cupid
    living_arch_armor living_arsenal living_dagger living_hammer living_sword specdrake steward_gazer
    surtr_s_flame
  `).map((id) => `f_${id}`),
  ...words("m_bat_f m_bat_v m_harpy_d m_lich_f m_titan_eos m_tower_archon m_wraith_r"),
];

export const RIGS: Record<string, Rig> = {
  archon_hierophant: {
    body: "archon_hierophant_body",
    staff: "archon_hierophant_staff",
    hand: "archon_hierophant_hand",
    pivot: { x: 185 / 256, y: 118 / 256 },
    tip: { x: 195 / 256, y: 40 / 256 },
  },
};
