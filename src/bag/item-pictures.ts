/**
 * Which picture stands for a thing that the hero owns. Gear goes by type, words of its name, element and
 * tier, and by a hash that keeps one item's picture for ever. Everything else goes by words of its id, so
 * that rows which join later find a picture too.
 */
import { own } from "../basics/own-rows";
import { G } from "../registry";
import type { Item } from "./item-model";

declare module "../registry" {
  interface Registry {
    itemIconSrc(item?: ItemLook | null): string;
    consumableIconSrc(id?: string | null): string;
    matIconSrc(id?: string | null): string;
    /** Of a rune or a rune key. */
    runeIconSrc(key?: string | null): string;
    adornIconSrc(id?: string | null): string;
  }
}

/** An item, or what a public profile tells of one: there `icon` is the type's picture. */
export type ItemLook = Partial<Item> & { name?: string; icon?: string; slot?: string };

/** What a family's rule looks at. */
interface GearLook {
  /**
   * Already in lower case, as the words of the rules are.
   */
  name: string;
  el: string;
  tier: number;
  /**
   * Never negative, so a remainder of it can serve directly as an offset.
   */
  hash: number;
  family: string;
}

export function install() {
  G.itemIconSrc = itemIconSrc;
  // Whole ids are tried before words: "mnemonic" has a row of its own, while "mnemonic_event" is
  // only found by the word in it. An id that matches nothing still gets a picture, here and in the
  // three resolvers below.
  G.consumableIconSrc = (id) => ofGear(exact(CONSUMABLES, id) ?? byWord(CONSUMABLE_WORDS, id) ?? "cons_hp_s");
  G.matIconSrc = (id) => ofGear(exact(MATERIALS, id) ?? byWord(MATERIAL_WORDS, id) ?? ORE);
  G.runeIconSrc = (key) => ofGear(byWord(RUNE_WORDS, key) ?? "rune_storm");
  G.adornIconSrc = (id) => ofGear(byWord(ADORN_WORDS, id) ?? "adorn_creation");
}

function itemIconSrc(item?: ItemLook | null) {
  if (!item) return "assets/items/sword.png";
  const row = G.itemDef(item);
  const base = own(G.ITEM_TYPES, item.type);
  // The catalogue's name comes first, then the type's, and the item's own name last, which serves
  // looks that have neither a row nor a known type.
  const name = (row?.name ?? base?.name ?? item.name ?? "").toLowerCase();
  const type = item.type ?? row?.ty ?? typeOf(name, item.icon, item.slot);

  // A celestial look is settled before any family rule, by type or by name. A shield called
  // "Colossus Plate" therefore shows cel_greatsword.
  const celestial = Object.entries(CELESTIAL).find(([id, word]) => type === id || name.includes(word));
  if (celestial) return ofGear(celestial[0]);

  // The hash is seeded by the first of these texts that is not empty. Pieces with the same `cid`
  // share their hash, while other pieces differ by `uid`. Changing this order would change the
  // pictures of gear that players already own.
  const look: GearLook = {
    name,
    el: item.el ?? row?.el ?? "",
    tier: item.tier ?? row?.tier ?? 1,
    hash: G.hashStr(item.cid || item.uid || item.name || type),
    family: row?.fam ?? "all",
  };
  const family = familyOf(type, look);
  const rule = own(GEAR, family);
  // A type without a rule shows the icon of its own row, and an unknown type shows the sword.
  return rule ? ofGear(`${family}_${rule(look)}`) : `assets/items/${base?.icon ?? "sword"}.png`;
}

/** For gear without a type, as a public profile tells of it. */
function typeOf(name: string, icon?: string, slot?: string): string {
  // The icon is often the type's id itself, which settles the matter before the slot and the name
  // are searched.
  if (own(G.ITEM_TYPES, icon)) return icon!;
  if (icon === "crystal") return name.includes("sigil") ? "sigil" : "focus";
  if (slot === "head") return "helmet";
  if (slot === "body") return "armor";
  if (slot === "legs") return "legs";
  if (slot === "offhand") {
    if (name.includes("sigil")) return "sigil";
    return has(name, "writ spellbook tome grimoire codex focus scroll") ? "focus" : "shield";
  }
  // Covers "acc1" and "acc2" alike; whatever is not named like a ring becomes an amulet.
  if (slot?.startsWith("acc")) return has(name, "ring signet band loop") ? "ring" : "amulet";
  return "sword";
}

/**
 * Each key is both an item type and the name of its picture; the value is sought in the
 * lower-cased name.
 */
const CELESTIAL = {
  cel_greatsword: "colossus",
  cel_scythe: "reaping",
  cel_bow: "starlight recurve",
  cel_staff: "hierophant",
  cel_aegis: "aegis bastion",
};

/** Some types are drawn in several styles, by the classes that wear them. */
function familyOf(type: string, { name, family }: GearLook) {
  // Sigils may come with the type "focus"; the name sends them to their own family.
  if (type === "focus" && name.includes("sigil")) return "sigil";
  if (type === "helmet") {
    const ofMage = ["mage", "summoner"].includes(family);
    return ofMage || has(name, "capuche diadem cowl mitre crown circlet coronet") ? "helmet_mage" : "helmet";
  }
  // The mage's style is tested first, so a robe of the thief family is still drawn as a mage's.
  // Anything without a match, such as a summoner's "Plate", gets the warrior's style.
  if (type === "armor") {
    if (family === "mage" || has(name, "raiment cassock robe shroud")) return "armor_mage";
    if (family === "thief" || has(name, "attire jerkin pelisse vest leather")) return "armor_thief";
    return "armor_warrior";
  }
  return type;
}

/** The number of the picture within its family: the first rule that fits, else the plain look of the tier. */
const GEAR: Record<string, (look: GearLook) => number> = {
  // Every rule is a chain of ?? in which the first number wins, usually name, then element, then
  // tier. With a hash of 98, a pike gets 6 + 98 % 3 = 8, whatever its element or tier.
  sword: (it) =>
    named(it, "glaive pike halberd", 6 + (it.hash % 3)) ??
    named(it, "claymore greatsword zweihander", 1 + (it.hash % 5)) ??
    named(it, "katana", 22) ??
    named(it, "rapier", 20) ??
    named(it, "scimitar sabre falchion", 21) ??
    named(it, "sickle", 31) ??
    ofElement(it, { fire: 23, water: 24, lightning: 25, dark: 30, holy: 28 }) ??
    ramp(it, upTo(31, 16), 1.6, 3),
  axe: (it) =>
    named(it, "whip", it.el === "fire" ? 10 : 9) ??
    named(it, "scythe reaper", it.el === "fire" ? 14 : 13) ??
    named(it, "ankh", 11) ??
    named(it, "tentacle", 12) ??
    ofElement(it, { fire: 7, water: 8 }) ??
    ramp(it, [1, 2, 3, 4, 5, 6, 15], 0.7, 2),
  // "punchblade" has to stand above "blades", because the plural "punchblades" contains both.
  dagger: (it) =>
    named(it, "claws talons", it.hash % 2 ? 10 : 9) ??
    named(it, "punchblade katar", 11) ??
    named(it, "daggers blades", 7) ??
    named(it, "kris", 5) ??
    ofElement(it, { dark: 15, water: 14, fire: 12, holy: 13 }) ??
    ramp(it, [1, 2, 3, 4, 5, 6, 8, 16], 0.8, 2),
  // Crossbows climb a short list of their own, and slowly: at tier 6 the place is floor(5 * 0.4) =
  // 2, plus 0 or 1 from the hash, so 12 or 15.
  bow: (it) =>
    named(it, "crossbow arbalest siegebow", ramp(it, [4, 7, 12, 15], 0.4, 2)) ??
    ofElement(it, { water: 9, fire: 13, dark: 15 }) ??
    ramp(it, [1, 2, 3, 5, 6, 8, 10, 11, 16], 0.9, 2),
  // The hammer's branch ends in a number for every tier, so the general elements below it do not
  // reach hammers. A fire hammer of tier 6 shows 11, not 13.
  mace: (it) =>
    named(it, "flail", it.el === "holy" ? 7 : 3) ??
    named(it, "hammer pick", ofElement(it, { lightning: 16, holy: 14 }) ?? (it.tier <= 5 ? 2 : 11)) ??
    ofElement(it, { fire: it.tier >= 7 ? 8 : 13, water: 9, dark: 15 }) ??
    ramp(it, [1, 4, 5, 6, 10, 14], 0.6, 2),
  // Rods and wands likewise finish within their own branch: a fire wand shows 11, while other fire
  // staves show 8 up to tier 6 and 13 above.
  staff: (it) =>
    named(it, "lyre", 4) ??
    named(
      it,
      "rod wand baton cane",
      ofElement(it, { fire: 11, water: 6, dark: 3 }) ?? ramp(it, [2, 3, 6, 7, 11, 12], 0.6, 2),
    ) ??
    ofElement(it, { fire: it.tier <= 6 ? 8 : 13, water: 10, dark: 9 }) ??
    ramp(it, [1, 5, 8, 9, 10, 13, 15, 16], 0.8, 2),
  // Bone comes after the elements here. A "Bone Wall" of water shows 9, but a holy one shows 12,
  // since holy has no picture among shields.
  shield: (it) =>
    named(it, "quiver shafts", it.tier <= 5 ? 5 : 6) ??
    named(it, "mirror", it.tier <= 5 ? 7 : it.tier <= 8 ? 8 : 16) ??
    ofElement(it, { water: 9, fire: 10, dark: 15 }) ??
    named(it, "skull bone", 12) ??
    ramp(it, [1, 2, 3, 4, 11, 13], 0.6, 2),
  sigil: () => 1,
  // Books are settled by name before the elements, so a fire tome looks like any other tome.
  focus: (it) =>
    named(it, "writ spellbook tome grimoire codex", ramp(it, [1, 5, 6, 14], 0.4, 2)) ??
    ofElement(it, { fire: 13, water: 12, dark: 15 }) ??
    ramp(it, [2, 3, 4, 7, 8, 9, 10, 16], 0.8, 2),
  helmet: (it) => ofElement(it, { fire: 10, water: 9, dark: 13, holy: 14 }) ?? ramp(it, upTo(16), 1.6, 2),
  // The elemental pictures change above tier 7: a fire helmet goes from 6 to 13, while holy keeps
  // 14.
  helmet_mage: (it) =>
    ofElement(
      it,
      it.tier <= 7 ? { fire: 6, water: 5, dark: 7, holy: 14 } : { fire: 13, water: 12, dark: 11, holy: 14 },
    ) ?? ramp(it, upTo(16), 1.6, 2),
  armor_warrior: (it) =>
    ofElement(it, { fire: 11, water: 13, dark: 15, holy: 14 }) ?? ramp(it, upTo(16), 1.6, 2),
  // With eight pictures the pace is 0.8, half that of the sixteen-picture families, so both climb
  // to their last pictures over about the same tiers.
  armor_mage: (it) => ofElement(it, { water: 4, fire: 3, dark: 5, holy: 7 }) ?? ramp(it, upTo(8), 0.8, 2),
  armor_thief: (it) => ofElement(it, { dark: 3 }) ?? ramp(it, upTo(8), 0.8, 2),
  legs: (it) => ofElement(it, { water: 13, fire: 11, dark: 15, holy: 14 }) ?? ramp(it, upTo(16), 1.6, 2),
  // The hash gives dark rings two looks, 7 when it is odd and 6 when it is even.
  ring: (it) => ofElement(it, { fire: 5, dark: it.hash % 2 ? 7 : 6, holy: 8 }) ?? ramp(it, upTo(16), 1.6, 3),
  amulet: (it) =>
    ofElement(it, { dark: 12, holy: it.hash % 2 ? 6 : 10, fire: 16 }) ?? ramp(it, upTo(16), 1.6, 3),
};

/**
 * Returns undefined and not false for a miss, because ?? would stop at false and the later rules
 * would never be tried.
 */
function named(it: GearLook, words: string, picture: number) {
  return has(it.name, words) ? picture : undefined;
}

function ofElement(it: GearLook, pictures: Record<string, number>) {
  return own(pictures, it.el);
}

/** Rises through `pictures` with the tier; the hash shifts it by up to `spread` - 1. */
function ramp({ tier, hash }: GearLook, pictures: number[], pace: number, spread: number) {
  // At tier 3 with pace 1.6, spread 3 and a hash of 97, the place is floor(3.2) + 1 = 4, the fifth
  // picture. Tiers count from 1; a lower one could lead to a negative place.
  const place = Math.floor((tier - 1) * pace) + (hash % spread);
  // High tiers stay on the last picture instead of running past the end of the list.
  return pictures[Math.min(place, pictures.length - 1)];
}

/**
 * Both ends are included: upTo(31, 16) gives the sixteen numbers from 16 to 31.
 */
function upTo(last: number, first = 1) {
  return Array.from({ length: last - first + 1 }, (_, i) => first + i);
}

/**
 * These whole ids would go astray among the words below. "hp_s" would get the large potion, and
 * "olympian_coin" and "echo_compass" both contain "mp" and would show mana.
 */
const CONSUMABLES = {
  hp_s: "cons_hp_s",
  u_small_health_potion: "cons_hp_s",
  mp_s: "cons_mp_s",
  u_small_mana_potion: "cons_mp_s",
  olympian_coin: "cons_coin_silver",
  mnemonic: "cons_memory",
  echo_compass: "cons_compass",
};

/**
 * The first matching row wins, so narrow words stand above broad ones: "elixir_life" before
 * "elixir", "affinity_candle" before "candle". A new row belongs above any row whose words its ids
 * also contain.
 */
export const CONSUMABLE_WORDS: WordTable = [
  ["hp health cure elixir_life", "cons_hp_l"],
  ["mp mana", "cons_mp_l"],
  ["elixir ambrosia", "cons_elixir"],
  ["panacea antidote remedy nostrum", "cons_panacea"],
  ["exp", "cons_exp"],
  ["gold_coin lucky_coin", "cons_coin_gold"],
  ["silver_coin", "cons_coin_silver"],
  ["luck dowsing", "cons_dowsing"],
  ["affinity_candle", "cons_candle_aff"],
  ["candle", "cons_candle_occ"],
  ["lure censer incense", "cons_censer"],
  ["torch", "cons_torch"],
  ["sealbreaker key", "key_sealbreaker"],
  ["remains", "cons_remains"],
  ["summon scroll writ", "cons_writ"],
  ["whetstone honing hammer anvil", "cons_whetstone"],
  ["scout falcon hawk loupe lens farsight", "cons_falcon"],
  ["mushroom", "cons_mushroom"],
  ["tonic philter brew ichor bestial", "cons_tonic"],
  ["wax", "cons_candle_aff"],
  ["crownguard", "items/shield"],
  ["mnemonic stardrop moondrop", "mat_crystal_purple"],
  ["line_", "mat_thread"],
  ["elysian_coin", "cons_coin_silver"],
  ["godmaking codex_kit", "aeon/tome"],
];

const ORE = "mat_ore_iron";

const MATERIALS = {
  ore: "mat_ore_iron",
  crystal: "mat_crystal_blue",
  wood: "mat_wood",
  stone: "mat_stone",
  hide: "mat_hide",
  fish: "fish_carp",
  fish_carp: "fish_tench",
  fish_crimson: "fish_snapper",
  fish_embered: "fish_pike",
};

/**
 * Order matters most here, since many names contain others. "platinum" contains "tin" and must
 * precede the iron row, "snail_shell" needs "shell" before "nail", and "waterstone" stands above
 * "stone". A space separates alternatives, so "olympic memory" matches an id with either word.
 */
export const MATERIAL_WORDS: WordTable = [
  ["bottle", "mat_phial"],
  ["coral", "mat_amber"],
  ["mandrake", "mat_root"],
  ["dayleaf", "mat_sun"],
  ["silphium", "mat_bells"],
  ["nightshade", "mat_thorn"],
  ["dragon_head", "monsters/f_draconian_lotan"],
  ["olympic memory", "aeon/shard"],
  ["realm runestone", "mat_crystal_purple"],
  ["blood_iron blood_steel", "mat_bars_blood"],
  ["star_iron storm_tin ortanite", "mat_bars_star"],
  ["mythril orichalc adamant", "mat_bars_mythril"],
  ["quicksilver mercury", "mat_drops"],
  ["soul spirit ghost", "mat_soul"],
  ["blood ichor venom", "mat_vial"],
  ["eye", "adorn_eye_beast"],
  ["core engine", "mat_core"],
  ["wing membrane", "mat_wing"],
  ["feather pinion plume", "aeon/feather"],
  ["silk thread web wool", "mat_thread"],
  ["bone skull", "mat_bone"],
  ["horn antler tusk", "mat_horn"],
  ["claw fang tooth talon", "mat_claw"],
  ["chitin shell carapace", "mat_shell"],
  ["nail rivet", "mat_nail"],
  ["scale", "mat_scale"],
  ["hide pelt fur leather", "mat_hide"],
  ["amber resin honey", "mat_amber"],
  ["platinum electrum", "mat_bars_platinum"],
  ["silver", "mat_bars_silver"],
  ["copper bronze brass", "mat_bars_copper"],
  ["gold", "mat_bars_gold"],
  ["iron tin steel lead", "mat_bars_iron"],
  ["waterstone glass crystal ice", "mat_crystal_blue"],
  ["stone basalt marble slate", "mat_stone"],
  ["light star", "mat_light"],
  ["wood bark", "mat_wood"],
  ["leaf herb root petal flower moss", "mat_herb"],
  ["ash dust powder salt", "mat_dust"],
];

/**
 * The words are sought inside the whole key, so "rune_grave:4" finds its picture without being
 * taken apart.
 */
export const RUNE_WORDS: WordTable = [
  ["ash", "rune_ash"],
  ["tide drowned", "rune_tide"],
  ["storm", "rune_storm"],
  ["grave", "rune_grave"],
  ["void", "rune_void"],
  ["light pleroma", "rune_light"],
  ["blood", "rune_blood"],
];

/**
 * "themis_scale" stops at "themis" in the emerald row and does not reach "scale" further down. The
 * row for "eye" uses a function because its picture depends on a second word of the id.
 */
export const ADORN_WORDS: WordTable = [
  ["bloodstone health prom_core red crimson", "adorn_ruby"],
  ["veilglass ward ocean deep blue azure", "adorn_sapphire"],
  ["shade speed emerald green themis", "adorn_emerald"],
  ["creation source spark diamond", "adorn_creation"],
  ["eye", (id) => (id.includes("saturn") ? "adorn_eye_saturn" : "adorn_eye_beast")],
  ["pinion ash", "adorn_pinion_ash"],
  ["feather", "adorn_feather_blue"],
  ["heart", "adorn_heart_ocean"],
  ["contraption", "adorn_contraption"],
  ["arms scale", "adorn_arms_themis"],
  ["scarab selene", "adorn_scarab"],
  ["astrolabe memory mnemosyne", "adorn_astrolabe"],
];

/** Words, any of which may stand anywhere in the id, and the picture. */
type WordTable = [words: string, picture: string | ((id: string) => string)][];

function exact(table: Record<string, string>, id?: string | null) {
  // The id is lower-cased before the lookup, so the keys of the exact tables must be in lower
  // case.
  return own(table, id?.toLowerCase());
}

function byWord(table: WordTable, id?: string | null) {
  const text = (id ?? "").toLowerCase();
  // Without a matching row this is undefined, which lets the caller's ?? supply the default
  // picture.
  const picture = table.find(([words]) => has(text, words))?.[1];
  return typeof picture === "function" ? picture(text) : picture;
}

/**
 * Matches parts of words as well, so "ring" is also found in "string". Short words therefore need
 * care when they join a table.
 */
function has(text: string, words: string) {
  return words.split(" ").some((word) => text.includes(word));
}

/** Among the pictures of gear, unless the picture names another folder. */
function ofGear(picture: string) {
  // "mat_wing" becomes assets/items/gear/mat_wing.png, while "aeon/tome" becomes
  // assets/aeon/tome.png.
  return `assets/${picture.includes("/") ? "" : "items/gear/"}${picture}.png`;
}
