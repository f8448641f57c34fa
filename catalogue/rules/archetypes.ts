// The ways to fight that a piece of gear can serve.

type Stats = Record<string, number>;

/**
 * Turns a way to fight into what a piece of gear gains from it, at any tier. `statsOf` adds the
 * shares to those of the type, at a quarter on rings and amulets, while `crit` and `ward` are
 * multiplied by 1 + tier / 10. `effectsOf` takes two neighbours of the three effects, starting at
 * the type's place in `TYPES`, so a list holds three or none. It moves evenly from low to high:
 * "Def/Res Penetration", 2 to 20, gives 2 + 18 * 3 / 9 = 8 at tier 4, and half as much again on a
 * trophy.
 */
export interface Archetype {
  /** Added shares; `crit` and `ward` as they are, and negative ones as a drawback. */
  stats?: Stats;
  /** Label, value at tier 1 and at tier 10. A piece has two of them, by its type. */
  effects: [label: string, low: number, high: number][];
  /** More of them than its rarity gives. */
  sockets?: number;
}

// biome-ignore format: one row a line
export const ARCHETYPES: Record<string, Archetype> = {
  plain: { effects: [] },
  bulwark: { stats: { hp: 0.5 }, effects: [["Defend Power", 8, 60], ["Ward Recovery", 4, 30], ["Ult Defense", 3, 25]] },
  duellist: { stats: { dex: 0.25, crit: 0.01 }, effects: [["Crit Damage", 5, 40], ["Avidity Chance", 1, 8], ["Critical Chain", 2, 10]] },
  reaver: { stats: { att: 0.2, def: -0.35 }, effects: [["Low HP Attack Stats", 5, 50], ["Frenzy", 3, 25], ["Attack from Low Defense", 3, 20]] },
  plague: { stats: { dex: 0.25 }, effects: [["Status Effect Chance", 10, 60], ["Effect Damage", 5, 40], ["Damage to Damage per Turn", 8, 45]] },
  elementalist: { stats: { mag: 0.15 }, effects: [["<Element> Damage", 4, 35], ["<Element> Res", 5, 30], ["Elemental Weaknesses", 3, 20]] },
  wellspring: { stats: { mp: 0.6 }, effects: [["Healing", 4, 25], ["Mana Reduction", 2, 15], ["Manaflask Charge", 5, 40]] },
  conjurer: { stats: { mag: 0.15, ward: 0.04 }, effects: [["Summon Stats", 5, 40], ["Summon Protection", 2, 12], ["Summon Pact Power", 4, 30]] },
  beastfriend: { stats: { hp: 0.4 }, effects: [["Follower Stats", 5, 45], ["Follower Act", 1, 7], ["Bestial Bond", 2, 15]] },
  veilwarden: { stats: { res: 0.2, ward: 0.05 }, effects: [["HP-Ward Recovery", 2, 15], ["Ward Absorption", 2, 15], ["Ward Power", 4, 30]] },
  sentinel: { stats: { res: 0.25 }, effects: [["Status Protection", 5, 35], ["Debuff Fade", 5, 40], ["Status Reflection", 2, 20]] },
  executioner: { stats: { att: 0.15, dex: -0.15 }, effects: [["Def/Res Penetration", 2, 20], ["Two-handed Power", 4, 30], ["Extra Damage per Debuff", 1, 8]] },
  tempest: { stats: { dex: 0.3 }, effects: [["Chain Damage Chance", 3, 25], ["Collateral Chance", 3, 20], ["Collateral Damage", 5, 45]] },
  champion: { stats: { att: 0.1, hp: 0.2 }, effects: [["Apex Rate", 2, 8], ["Apex Power", 5, 40], ["Apex Start", 4, 20]] },
  alchemist: { stats: { mp: 0.4 }, effects: [["Manaflask Power", 5, 40], ["Manaflask Charge", 5, 40], ["Flask Charge on Defeat", 4, 25]] },
  lifedrinker: { stats: { hp: 0.3 }, effects: [["Life Siphon", 1, 4], ["HP Regen", 1, 1], ["Healing", 4, 25]] },
  trickster: { stats: { dex: 0.3 }, effects: [["Dodge Chance", 1, 5], ["Turn Delay Chance", 1, 6], ["Disperse Status Effect Chance", 3, 20]] },
  wardbreaker: { stats: { att: 0.1 }, effects: [["Ward Bypass", 2, 15], ["Damage to Ward", 5, 40], ["Accuracy", 2, 12]] },
  weaponmaster: { stats: { crit: 0.01 }, effects: [["Weapon Power", 4, 25], ["Hybrid Damage", 5, 30], ["Crit Chance", 1, 5]] },
  marshal: { stats: { hp: 0.2 }, effects: [["Follower Stats", 4, 30], ["Buff Duration", 4, 25], ["Follower Turn Chance", 1, 5]] },
  harvester: { stats: { mag: 0.1 }, effects: [["Multi-target Damage", 4, 25], ["Multi-target Mana Reduction", 3, 18], ["Chain Damage Chance", 3, 20]] },
  delver: { effects: [["Dungeon Horde Bonus", 3, 15], ["Item Drop Quality Bonus", 2, 10], ["Memory Hunting Rewards", 3, 15]] },
  jewelled: { stats: { def: -0.2, res: -0.2 }, effects: [], sockets: 3 },
  prospector: { effects: [["Luck Bonus", 3, 15], ["Gold Bonus", 3, 15], ["EXP Bonus", 3, 15]] },
  wayfinder: { stats: { dex: 0.1 }, effects: [["View Distance", 3, 15], ["Dungeon Cooldown", -3, -15], ["Tower Shards", 3, 15]] },
};
