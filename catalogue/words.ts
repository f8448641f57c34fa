// The words that lines may use. The game's own tables know the same ones; a test holds them against each other.

export const ELEMENTS = [
  "physical",
  "fire",
  "water",
  "lightning",
  "earthen",
  "holy",
  "dark",
  "arcane",
  "dragon",
] as const;
export const FAMILIES = [
  "beast",
  "celestial",
  "construct",
  "cosmic",
  "demon",
  "dragon",
  "giant",
  "humanoid",
  "insect",
  "spirit",
  "undead",
] as const;

export const HARMFUL = [
  "poison",
  "toxic",
  "burn",
  "bleed",
  "rot",
  "frozen",
  "paralyzed",
  "asleep",
  "stasis",
  "blind",
  "lulled",
  "cursed",
  "berserk",
  "wardbreak",
] as const;
export const HELPFUL = ["regen", "target_down", "target_down2"] as const;
/** What gear can be proof against, as its page calls it. */
export const PROOFS = [
  "poisoned",
  "toxic",
  "burning",
  "bleeding",
  "withering",
  "frozen",
  "paralyzed",
  "asleep",
  "stasis",
  "blinded",
  "dazed",
  "cursed",
  "frenzied",
] as const;

/** Stats in points, and those that are shares. */
export const POINTS = ["att", "mag", "def", "res", "dex", "hp", "mp"] as const;
export const SHARES = ["ward", "crit"] as const;
/** Those that a fight raises and lowers by steps. */
export const STEPPED = ["att", "mag", "def", "res", "dex"] as const;

export const GEAR_TYPES = [
  "sword",
  "axe",
  "mace",
  "dagger",
  "bow",
  "staff",
  "helmet",
  "armor",
  "legs",
  "shield",
  "focus",
  "ring",
  "amulet",
] as const;
export const WEARERS = ["all", "melee", "warrior", "thief", "mage", "summoner"] as const;

export const RARITIES = ["Common", "Rare", "Famed", "Legendary", "Celestial"] as const;
export const MONSTER_RARITIES = ["Common", "Rare", "Cryptid"] as const;
export const FOLLOWER_RARITIES = ["Common", "Uncommon", "Rare", "Storied", "Steward", "Cryptid"] as const;

export const PATHS = ["warrior", "mage", "thief", "valhallan", "gods", "elysian"] as const;

/** Supplies of the trades and the hunts that nobody sells. */
export const TOOLS = [
  "galar_hammer",
  "myrkheim_hammer",
  "aaru_anvil",
  "appraiser_loupe",
  "wax_fallen",
] as const;

/** What potions and braziers raise for some hours. */
export const BOOSTS = [
  "exp",
  "gold",
  "orns",
  "luck",
  "enc",
  "mpow",
  "second",
  "raid",
  "dungeon",
  "mats",
  "weapon",
  "smith",
  "folact",
  "horde",
  "quest",
] as const;
