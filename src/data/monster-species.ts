/** The species of monsters. Saves hold their ids. */
import { own } from "../basics/own-rows";
import { G } from "../registry";

/**
 * Types for two members of G that install() fills. Chasms and metrics reach the species through G
 * and not by importing this module, so they depend on install() having run before they ask.
 */
declare module "../registry" {
  interface Registry {
    /**
     * Keyed by species id, with the same id repeated inside the row. These are complete rows:
     * `filter`, `immune` and `sImm` are there even though the source table may leave them out.
     */
    MONSTERS: Record<string, MonsterDef>;
    /**
     * Accepts a missing id, and may answer undefined. Callers have to allow for that, as the codex
     * count does with `monsterDef(species)?.boss`.
     */
    monsterDef(id?: string | null): MonsterDef | undefined;
  }
}

/** Later modules extend it with fields of their own. */
export interface MonsterDef {
  /**
   * Equal to the key in the table. install() copies it in, so that a row handed around on its own
   * still tells which species it is. Chasms use the same ids for their lords, so renaming one
   * means changing both tables as well as what saves refer to.
   */
  id: string;
  /**
   * For display, and free to differ from the id: `slime_g` is shown as "Drowned Thrall" and `rat`
   * as "Sewer Gnawer". Changing a name leaves lookups alone, since they go by id.
   */
  name: string;
  /** The picture's name among the monsters, and its tint. */
  sprite: string;
  /**
   * A CSS filter. The species rows cannot set it, because their type leaves it out, so each
   * species of this table starts with "none" and shows its picture as drawn.
   */
  filter: string;
  /**
   * It has to be read from here and not guessed from the id. `slime_g` is undead while `slime_f`
   * is a humanoid, and both hydras belong to the dragons.
   */
  family: string;
  /** The lowest and the highest tier. */
  tiers: [lowest: number, highest: number];
  /**
   * Besides the seven elements that have a name ending in EL_SUFFIX, species use "physical" and
   * "dragon". A lookup of the ending by this value therefore has to expect undefined, as it would
   * for `rat` or `dragon_a`.
   */
  el: string;
  /**
   * Elements, written in the same words as `el`. In the table below no species lists one element
   * both here and under `resist`, so the order in which the two are tested does not matter for
   * these rows. Keep it so when adding a species, or the outcome will hang on that order.
   */
  weak: string[];
  /**
   * May be empty, as for `rat` and `wolf`, but has to be written in each row, since there is no
   * default for it. The species' own element is not implied: `dragon_a` is of the element
   * "dragon", does not resist it and is even weak to it. A new species that should resist its own
   * element must say so.
   */
  resist: string[];
  /**
   * Separate from `sImm`, which names statuses such as "burn" or "poison". The row type bars this
   * field, so install() starts each species with an empty list of its own, and code that reads it
   * need not test for a missing one.
   */
  immune: string[];
  /** Statuses that never take on it. */
  sImm: string[];
  /** The skills that it uses in a fight. */
  sk: string[];
  /**
   * Left out for ordinary monsters, so it is true or undefined and should be tested for truth, not
   * compared with false. The codex count turns it into a real boolean before passing it on. In the
   * table each raid and titan species sets this flag too, so a test for bosses takes them in.
   */
  boss?: boolean;
  /**
   * An addition to `boss` and no replacement for it: a raid row without `boss` would be missed by
   * code that tests that flag alone. The raid species below all span tiers 6 to 11, and none of
   * them is a titan.
   */
  raid?: boolean;
  /**
   * Like `raid`, it stands beside `boss: true`. The five species that carry it are confined to
   * tiers 10 and 11, and none of them sets `raid`, so in this table the two flags divide the
   * special bosses into separate groups.
   */
  titan?: boolean;
  /** The ground on which it is fought, and the playlist: in place of the usual ones. */
  arena?: string;
  /**
   * Independent of `arena`. `asmodeus` and `lucifer` set both, `leviathan` has a ground of its own
   * but no playlist, and the titans have a playlist but no ground. Code that finds one of the two
   * fields must not assume the other.
   */
  music?: string;
  /** The skill of which it warns on the two turns before. */
  foretells?: string;
  /** HP base, HP a level, scalar of its tier, factor of its defence: in place of the common curves. */
  hpf?: [base?: number | null, perLevel?: number | null, scalar?: number | null, defence?: number | null];
}

/**
 * What a row has to write itself. `id` is left out because the key supplies it, `filter` and
 * `immune` because install() sets them, and `sImm` is made optional because it has a default
 * there. This type and those defaults belong together: a field dropped here without a default in
 * install() would be missing from the finished MonsterDef. Because the omitted fields are unknown
 * to the type, writing `immune` into a row of the table does not compile.
 */
type SpeciesRow = Omit<MonsterDef, "id" | "filter" | "immune" | "sImm"> & { sImm?: string[] };

// biome-ignore format: one row a line
const SPECIES: Record<string, SpeciesRow> = {
  slime_g: { name: "Drowned Thrall", sprite: "thrall", family: "undead", tiers: [1, 2], el: "water", weak: ["fire"], resist: ["water"], sk: ["m_splash"] },
  slime_f: { name: "Ember Cultist", sprite: "cultist", family: "humanoid", tiers: [1, 3], el: "fire", weak: ["water"], resist: ["fire"], sImm: ["burn"], sk: ["m_ember", "m_blind"] },
  slime_d: { name: "Gravemaw Worm", sprite: "worm", family: "undead", tiers: [2, 4], el: "earthen", weak: ["fire"], resist: ["earthen"], sImm: ["blind"], sk: ["m_bite", "m_quake"] },
  slime_k: { name: "Archon Zealot", sprite: "m_slime_k", family: "humanoid", tiers: [3, 5], el: "holy", weak: ["dark"], resist: ["holy"], sk: ["m_radiance", "m_rage"] },
  rat: { name: "Sewer Gnawer", sprite: "rat", family: "beast", tiers: [1, 2], el: "physical", weak: ["fire"], resist: [], sk: ["m_bite"] },
  rat_p: { name: "Plague Gnawer", sprite: "m_rat_p", family: "beast", tiers: [2, 4], el: "earthen", weak: ["fire"], resist: ["earthen"], sImm: ["poison", "toxic"], sk: ["m_bite", "m_toxic"] },
  goblin: { name: "Gutling", sprite: "goblin", family: "humanoid", tiers: [1, 3], el: "physical", weak: ["arcane"], resist: [], sk: ["m_steal", "m_slash"] },
  goblin_s: { name: "Gutling Hexer", sprite: "m_goblin_s", family: "humanoid", tiers: [2, 4], el: "arcane", weak: ["holy"], resist: ["arcane"], sk: ["m_arcbolt", "m_curse"] },
  goblin_w: { name: "Gutling Warlord", sprite: "m_goblin_w", family: "humanoid", tiers: [3, 5], el: "physical", weak: ["arcane"], resist: ["physical"], sk: ["m_slash", "m_warcry", "m_steal"] },
  bat: { name: "Duskwing", sprite: "bat", family: "beast", tiers: [1, 3], el: "dark", weak: ["holy", "lightning"], resist: ["dark"], sk: ["m_bite", "m_gust"] },
  bat_f: { name: "Cinderwing", sprite: "m_bat_f", family: "beast", tiers: [2, 4], el: "fire", weak: ["water"], resist: ["fire"], sImm: ["burn"], sk: ["m_ember", "m_gust"] },
  bat_v: { name: "Bloodwing", sprite: "m_bat_v", family: "beast", tiers: [3, 6], el: "dark", weak: ["holy"], resist: ["dark"], sImm: ["bleed"], sk: ["m_bleedbite", "m_drain"] },
  wolf: { name: "Greymaw", sprite: "wolf", family: "beast", tiers: [2, 5], el: "physical", weak: ["fire"], resist: [], sk: ["m_bleedbite", "m_howl"] },
  wolf_i: { name: "Frostmaw", sprite: "m_wolf_i", family: "beast", tiers: [3, 6], el: "water", weak: ["fire"], resist: ["water"], sk: ["m_frostbite", "m_howl"] },
  wolf_s: { name: "Shademaw", sprite: "m_wolf_s", family: "beast", tiers: [4, 8], el: "dark", weak: ["holy"], resist: ["dark"], sk: ["m_bleedbite", "m_fear", "m_howl"] },
  skel: { name: "Boneguard", sprite: "skeleton", family: "undead", tiers: [2, 4], el: "physical", weak: ["holy", "earthen"], resist: ["dark"], sImm: ["poison", "toxic", "bleed"], sk: ["m_slash", "m_guard"] },
  skel_m: { name: "Bone Conjurer", sprite: "m_skel_m", family: "undead", tiers: [3, 6], el: "dark", weak: ["holy"], resist: ["dark"], sImm: ["poison", "toxic", "bleed"], sk: ["m_shadowbolt", "m_raise"] },
  skel_k: { name: "Dread Knight", sprite: "m_skel_k", family: "undead", tiers: [5, 9], el: "dark", weak: ["holy", "fire"], resist: ["dark", "physical"], sImm: ["poison", "toxic", "bleed"], sk: ["m_heavy", "m_fear", "m_guard"] },
  orc: { name: "Gruk Cleaver", sprite: "orc", family: "humanoid", tiers: [3, 6], el: "physical", weak: ["lightning"], resist: [], sk: ["m_heavy", "m_bleedslash"] },
  orc_b: { name: "Gruk Bloodrager", sprite: "m_orc_b", family: "humanoid", tiers: [5, 9], el: "fire", weak: ["water"], resist: ["fire"], sk: ["m_rage", "m_bleedslash", "m_flame"] },
  spider: { name: "Weaver", sprite: "spider", family: "insect", tiers: [2, 5], el: "earthen", weak: ["fire"], resist: ["earthen"], sImm: ["poison"], sk: ["m_web", "m_poison"] },
  spider_q: { name: "Web Matriarch", sprite: "m_spider_q", family: "insect", tiers: [5, 9], el: "earthen", weak: ["fire"], resist: ["earthen", "dark"], sImm: ["poison", "toxic"], sk: ["m_web", "m_toxic", "m_drain"] },
  ogre: { name: "Thickhide", sprite: "ogre", family: "giant", tiers: [4, 8], el: "earthen", weak: ["fire"], resist: ["earthen"], sk: ["m_heavy", "m_stomp"] },
  ogre_f: { name: "Rimehide", sprite: "m_ogre_f", family: "giant", tiers: [6, 10], el: "water", weak: ["fire"], resist: ["water"], sImm: ["frozen"], sk: ["m_heavy", "m_frostbite"] },
  wraith: { name: "Haunt", sprite: "wraith", family: "spirit", tiers: [4, 8], el: "dark", weak: ["holy"], resist: ["dark", "physical"], sImm: ["poison", "toxic", "bleed"], sk: ["m_drain", "m_fear"] },
  wraith_r: { name: "Crimson Haunt", sprite: "m_wraith_r", family: "spirit", tiers: [6, 10], el: "fire", weak: ["holy", "water"], resist: ["fire", "physical"], sImm: ["poison", "toxic", "bleed", "burn"], sk: ["m_drain", "m_flame", "m_curse"] },
  golem: { name: "Runebreaker", sprite: "golem", family: "construct", tiers: [5, 9], el: "earthen", weak: ["water"], resist: ["earthen", "physical"], sImm: ["poison", "toxic", "bleed", "asleep"], sk: ["m_quake", "m_guard"] },
  golem_l: { name: "Storm Colossus", sprite: "m_golem_l", family: "construct", tiers: [6, 11], el: "lightning", weak: ["earthen"], resist: ["lightning", "physical"], sImm: ["poison", "toxic", "bleed", "asleep", "paralyzed"], sk: ["m_spark", "m_thunder", "m_stomp"] },
  harpy: { name: "Galeclaw", sprite: "harpy", family: "beast", tiers: [4, 8], el: "lightning", weak: ["earthen"], resist: ["lightning"], sk: ["m_gust", "m_bleedslash"] },
  harpy_d: { name: "Nightclaw", sprite: "m_harpy_d", family: "beast", tiers: [6, 10], el: "dark", weak: ["holy", "lightning"], resist: ["dark"], sk: ["m_gust", "m_shadowbolt", "m_blind"] },
  dragon: { name: "Blazewyrm", sprite: "dragon", family: "dragon", tiers: [3, 11], el: "fire", weak: ["water", "dragon"], resist: ["fire", "earthen"], sk: ["m_breath_fire", "m_heavy", "m_roar"], boss: true },
  dragon_i: { name: "Rimeback", sprite: "m_dragon_i", family: "dragon", tiers: [4, 11], el: "water", weak: ["fire", "dragon"], resist: ["water", "earthen"], sImm: ["frozen"], sk: ["m_breath_ice", "m_heavy", "m_roar"], boss: true },
  dragon_v: { name: "Venomcoil", sprite: "m_dragon_v", family: "dragon", tiers: [5, 11], el: "earthen", weak: ["fire", "dragon"], resist: ["earthen", "water"], sImm: ["poison", "toxic"], sk: ["m_breath_poison", "m_poison", "m_roar"], boss: true },
  dragon_a: { name: "Elder Wyrm", sprite: "m_dragon_a", family: "dragon", tiers: [7, 11], el: "dragon", weak: ["dragon"], resist: ["fire", "water", "lightning", "earthen"], sk: ["m_breath_dragon", "m_roar", "m_heavy"], boss: true },
  lich: { name: "Necrolord", sprite: "lich", family: "undead", tiers: [3, 11], el: "dark", weak: ["holy"], resist: ["dark", "water"], sImm: ["poison", "toxic", "bleed", "rot"], sk: ["m_shadowbolt", "m_curse", "m_raise", "m_drain"], boss: true },
  lich_f: { name: "Ashen Necrolord", sprite: "m_lich_f", family: "undead", tiers: [5, 11], el: "fire", weak: ["holy", "water"], resist: ["fire", "dark"], sImm: ["poison", "toxic", "bleed", "burn", "rot"], sk: ["m_flame", "m_curse", "m_raise", "m_meteor"], boss: true },
  demon: { name: "Archfiend", sprite: "demon", family: "demon", tiers: [4, 11], el: "fire", weak: ["holy", "water"], resist: ["fire", "dark"], sImm: ["burn"], sk: ["m_flame", "m_meteor", "m_rage"], boss: true },
  demon_v: { name: "Void Sovereign", sprite: "m_demon_v", family: "demon", tiers: [7, 11], el: "arcane", weak: ["holy"], resist: ["arcane", "dark"], sImm: ["stasis", "blind"], sk: ["m_void", "m_arcbolt", "m_curse"], boss: true },
  hydra: { name: "Tri-Maw", sprite: "hydra", family: "dragon", tiers: [4, 11], el: "water", weak: ["lightning", "dragon"], resist: ["water"], sk: ["m_tri_bite", "m_breath_ice", "m_regen"], boss: true },
  hydra_t: { name: "Rotmaw", sprite: "m_hydra_t", family: "dragon", tiers: [5, 11], el: "earthen", weak: ["fire", "dragon"], resist: ["earthen"], sImm: ["poison", "toxic", "rot"], sk: ["m_tri_bite", "m_breath_poison", "m_regen"], boss: true },
  archon_hierophant: { name: "Archon Hierophant", sprite: "archon_hierophant", family: "celestial", tiers: [6, 11], el: "holy", weak: ["dark", "arcane"], resist: ["holy", "physical", "fire", "water", "lightning", "earthen"], sImm: ["poison", "toxic", "bleed", "blind", "cursed"], sk: ["m_apocalypse_flame", "m_pleroma", "m_glacial_deluge", "m_heaven_thunder", "m_void_rift", "m_earth_shatter", "m_archon_ward"], boss: true, raid: true, foretells: "m_apocalypse_flame" },
  leviathan: { name: "Leviathan, Prince of Envy", sprite: "leviathan", family: "demon", tiers: [6, 11], el: "water", weak: ["holy", "lightning"], resist: ["water", "dark", "fire"], sImm: ["frozen", "poison"], sk: ["m_leviathan_maw", "m_leviathan_envy", "m_leviathan_roar", "m_breath_ice", "m_heavy"], boss: true, raid: true, arena: "hell_leviathan" },
  mammon: { name: "Mammon, Prince of Greed", sprite: "mammon", family: "demon", tiers: [6, 11], el: "earthen", weak: ["holy", "water"], resist: ["earthen", "fire", "physical"], sImm: ["bleed", "cursed"], sk: ["m_mammon_greed", "m_mammon_devour", "m_mammon_ward", "m_flame", "m_stomp"], boss: true, raid: true, arena: "hell_mammon" },
  azazel: { name: "Azazel, Prince of Wrath", sprite: "azazel", family: "demon", tiers: [6, 11], el: "fire", weak: ["holy", "water"], resist: ["fire", "dark", "physical"], sImm: ["lulled", "paralyzed"], sk: ["m_azazel_wrath", "m_azazel_rage", "m_azazel_howl", "m_heavy", "m_bleedslash"], boss: true, raid: true, arena: "hell_azazel" },
  belphegor: { name: "Belphegor, Prince of Sloth", sprite: "belphegor", family: "demon", tiers: [6, 11], el: "earthen", weak: ["holy", "fire"], resist: ["earthen", "dark", "water"], sImm: ["toxic", "poison", "rot"], sk: ["m_belphegor_maw", "m_belphegor_bile", "m_belphegor_lethargy", "m_toxic", "m_regen"], boss: true, raid: true, arena: "hell_belphegor" },
  asmodeus: { name: "Asmodeus, Prince of Lust", sprite: "asmodeus", family: "demon", tiers: [6, 11], el: "fire", weak: ["holy", "water"], resist: ["fire", "dark", "arcane"], sImm: ["blind", "lulled"], sk: ["m_asmodeus_trident", "m_asmodeus_charm", "m_asmodeus_veil", "m_flame", "m_curse"], boss: true, raid: true, arena: "hell_asmodeus", music: "lacrimosa" },
  beelzebub: { name: "Beelzebub, Prince of Gluttony", sprite: "beelzebub", family: "demon", tiers: [6, 11], el: "dark", weak: ["holy", "fire"], resist: ["dark", "earthen", "water"], sImm: ["toxic", "poison", "rot", "bleed"], sk: ["m_beelzebub_flies", "m_beelzebub_devour", "m_beelzebub_hive", "m_toxic", "m_blind"], boss: true, raid: true, arena: "hell_beelzebub" },
  lucifer: { name: "Lucifer, Prince of Pride", sprite: "lucifer", family: "demon", tiers: [6, 11], el: "fire", weak: ["holy"], resist: ["fire", "dark", "arcane", "physical", "lightning", "earthen"], sImm: ["poison", "toxic", "bleed", "blind", "cursed", "lulled", "rot", "paralyzed"], sk: ["m_lucifer_pride", "m_lucifer_eclipse", "m_lucifer_dominion", "m_flame", "m_heavy"], boss: true, raid: true, arena: "hell_lucifer", music: "lacrimosa" },
  fallen_angel: { name: "Fallen Angel", sprite: "fallen_angel", family: "celestial", tiers: [6, 11], el: "dark", weak: ["holy"], resist: ["dark", "physical", "fire", "arcane", "lightning", "earthen"], sImm: ["poison", "toxic", "bleed", "blind", "cursed", "lulled", "rot", "paralyzed", "stasis"], sk: ["m_fallen_angel_wrath", "m_fallen_angel_condemn", "m_fallen_angel_gladius", "m_fallen_angel_aegis", "m_meteor"], boss: true, raid: true },
  king_in_yellow: { name: "The King in Yellow", sprite: "king_in_yellow", family: "cosmic", tiers: [6, 11], el: "dark", weak: ["holy", "fire"], resist: ["dark", "arcane", "physical", "water", "earthen"], sImm: ["poison", "toxic", "bleed", "blind", "cursed", "lulled", "rot", "paralyzed", "stasis"], sk: ["m_yellow_sign", "m_pallid_mask", "m_carcosa_dusk", "m_tattered_mantle", "m_void"], boss: true, raid: true, arena: "carcosa" },
  hildread: { name: "Hildread, The Yellow Herald", sprite: "hildread", family: "cosmic", tiers: [6, 11], el: "dark", weak: ["holy", "fire"], resist: ["dark", "arcane", "physical", "water", "earthen"], sImm: ["poison", "toxic", "bleed", "blind", "cursed", "lulled", "rot", "paralyzed", "stasis"], sk: ["m_yellow_sign", "m_hildread_decree", "m_carcosa_dusk", "m_tattered_mantle", "m_void"], boss: true, raid: true, arena: "carcosa" },
  titan_eos: { name: "Aeon of the Solar Dawn", sprite: "m_titan_eos", family: "celestial", tiers: [10, 11], el: "holy", weak: ["dark"], resist: ["holy", "physical", "fire", "lightning"], sImm: ["blind", "paralyzed", "burn", "cursed", "rot"], sk: ["m_eos_dawn", "m_pleroma", "m_archon_ward", "m_heavy"], boss: true, titan: true, music: "lacrimosa" },
  titan_oceanus: { name: "Titan of the Abyssal Sea", sprite: "m_titan_oceanus", family: "celestial", tiers: [10, 11], el: "water", weak: ["lightning"], resist: ["water", "fire", "earthen", "dark"], sImm: ["frozen", "poison", "toxic", "bleed", "rot"], sk: ["m_oceanus_abyss", "m_glacial_deluge", "m_breath_ice", "m_heavy"], boss: true, titan: true, music: "lacrimosa" },
  titan_prometheus: { name: "Titan of the Primeval Spark", sprite: "m_titan_prometheus", family: "celestial", tiers: [10, 11], el: "fire", weak: ["water"], resist: ["fire", "physical", "lightning", "dark"], sImm: ["burn", "blind", "paralyzed", "rot", "bleed"], sk: ["m_prom_supernova", "m_apocalypse_flame", "m_flame", "m_heavy"], boss: true, titan: true, music: "lacrimosa" },
  titan_themis: { name: "Titaness of Cosmic Law", sprite: "m_titan_themis", family: "celestial", tiers: [10, 11], el: "earthen", weak: ["holy"], resist: ["earthen", "water", "physical", "arcane"], sImm: ["paralyzed", "asleep", "poison", "toxic", "cursed"], sk: ["m_themis_retribution", "m_earth_shatter", "m_archon_ward", "m_heavy"], boss: true, titan: true, music: "lacrimosa" },
  titan_selene: { name: "Titaness of the Astral Veil", sprite: "m_titan_selene", family: "celestial", tiers: [10, 11], el: "dark", weak: ["holy"], resist: ["dark", "arcane", "physical", "water"], sImm: ["stasis", "cursed", "blind", "lulled", "rot"], sk: ["m_selene_eclipse", "m_void_rift", "m_shadowbolt", "m_heavy"], boss: true, titan: true, music: "lacrimosa" },
  tower_sentinel: { name: "Spire Sentinel", sprite: "m_tower_sentinel", family: "construct", tiers: [7, 11], el: "arcane", weak: ["earthen"], resist: ["physical", "arcane"], sk: ["m_stomp", "m_guard", "m_spark"] },
  tower_archon: { name: "Spire Archon", sprite: "m_tower_archon", family: "celestial", tiers: [7, 11], el: "holy", weak: ["dark"], resist: ["holy"], sk: ["m_radiance", "m_heal", "m_guard"] },
  tower_dreadwing: { name: "Spire Dreadwing", sprite: "m_tower_dreadwing", family: "beast", tiers: [7, 11], el: "dark", weak: ["lightning"], resist: ["dark"], sk: ["m_gust", "m_bleedslash", "m_shadowbolt"] },
  tower_guardian: { name: "Gatekeeper of the Spire", sprite: "m_tower_guardian", family: "construct", tiers: [8, 11], el: "holy", weak: ["dark"], resist: ["physical", "holy"], sk: ["m_stomp", "m_radiance", "m_guard"], boss: true },
};

/**
 * Builds the table that the rest of the program reads. It has to run before anything looks up a
 * species, and before later modules add their own fields to the rows. A second run would start
 * again from SPECIES, and such additions would be gone.
 */
export function install() {
  // The deep clone matters because rows hold arrays: with a plain spread, `tiers`, `weak`,
  // `resist` and `sk` would be shared with SPECIES, and a change through G would alter the source.
  // The defaults stand before the row so that its own values win: `slime_f` keeps its "burn",
  // while `slime_g`, which has no `sImm`, gets []. The empty lists are written inside the
  // callback, which gives every species new ones; a shared constant would let a change to one
  // species show in all. Flags that a row leaves out stay absent.
  G.MONSTERS = Object.fromEntries(
    Object.entries(structuredClone(SPECIES)).map(([id, row]) => [
      id,
      { id, filter: "none", immune: [], sImm: [], ...row },
    ]),
  );
  // It goes through G.MONSTERS at each call and not through SPECIES, so it gives finished rows,
  // with `id` and the defaults, and also finds species added to the table later. For `rat` that
  // means a row with id "rat", filter "none" and an empty `sImm`, none of which is written in the
  // source table.
  G.monsterDef = (id) => own(G.MONSTERS, id);
}
