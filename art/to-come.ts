import { FLYERS } from "../src/figures/sprite-tables";

/**
 * Pictures that screens to come will ask for, by folder; a bare name means a PNG. When a screen stands, it asks by
 * itself, and its names may go from here.
 */
const NAMES: Record<string, string> = {
  aeon: "hide portal",
  heroes: "cleric cleric_side",
  monsters: `f_bird_of_paradise f_velue f_peluda_poison_quilled f_amarok f_great_amarok f_oslo f_great_oslo
    cm_x_anubis cm_x_basilisk cm_x_bone_mammoth cm_x_buggane cm_x_chimera cm_x_crow cm_x_fey_dragon cm_x_onryo
    cm_x_reaper cm_x_timber_the_beaver cm_x_tower_guardian cm_x_wolf`,
  places: `bld_haunted_house bld_oracle_temple crawl maze
    spire_dawn spire_tides spire_embers spire_order spire_twilight`,
  tower: `oil_carpet_topdown oil_stairs_up oil_stairs_down tile_stairs_up stair_galaxy_vortex
    brazier_left_anim.webp brazier_right_anim.webp`,
  "tower/props": `skulls bones barrel crate gold urn brazier candles crystal column gargoyle chest_closed chest_open
    tablet rubble demonskull door_guard door_puzzle torch trap`,
  "tower/themes": `dawn_floor dawn_wall tides_floor tides_wall embers_floor embers_wall order_floor order_wall
    twilight_floor twilight_wall`,
  ui: "kingdom emblem.webp",
};

const SPECIALIZATIONS = `apprentice assassin bard beastmaster benefactor berserker brawler cataphract charmer
  chronomancer cleric duelist guardian hunter magus maji oracle pikeman raider ranger scholar sequencer stargazer
  swashbuckler tamer time_mage trickster zwei_fencer`;

/** Creatures that the game knows to hover, also before the catalogue tells of them. */
const HOVERING = FLYERS.filter((key) => /^(cm_x|f)_/.test(key)).map((key) => `monsters/${key}.png`);

const words = (text: string) => text.split(/\s+/);

export const toCome = [
  ...HOVERING,
  ...Object.entries(NAMES).flatMap(([folder, names]) =>
    words(names).map((name) => `${folder}/${name.includes(".") ? name : `${name}.png`}`),
  ),
  ...words(SPECIALIZATIONS).flatMap((id) => [`heroes/sp_${id}.png`, `heroes/sp_${id}_side.png`]),
];
