/**
 * The language of special effects. Gear of the catalogue carries its effects as one line of text, cut into
 * clauses; everybody who reads or ticks a clause goes through here, so that no two lists drift apart.
 */

export type EffectClause =
  /** "+Skill: Herald's Muster" for the hero, "+Follower/Summon Spell: …" for those who fight beside him. */
  | { form: "skill"; name: string; forAllies: boolean; condition?: string }
  /** "+Weapon Proficiency" */
  | { form: "gift"; name: string }
  /** "Ward Start: +1 turn": a number that is no share. */
  | { form: "amount"; name: string; value: number; condition?: string }
  /** "Crit Chance: +5% (PvE)": the value is a share. */
  | { form: "share"; name: string; value: number; condition?: string };

const SKILL = /^\+(follower\/summon )?(?:skill|spell):\s*(.+?)\s*(?:\(([^)]*)\))?$/i;
const GIFTS = ["Weapon Proficiency", "Instrument Proficiency", "Arch-Alchemy"];
const SHARE = /^(.+?):\s*([+-]?\d+(?:\.\d+)?)%\s*(?:\(([^)]*)\))?$/;

/** The amounts, each with its own form; `#` is the number, and anything may follow. */
const AMOUNTS: [name: string, form: string][] = [
  ["Ward Start", "# turns?"],
  ["Ward Recovery/Turn", "#"],
  ["Status Effect Duration", "# turns?"],
  ["Summon Turns", "#"],
  ["Stat Bonus", "#%/Anguish Level"],
  ["Bonus Shackled Ascension Levels", "#"],
  ["Bestial Bond", "Level #"],
  ["Sprite Size", "#x"],
  ["Damage Protect", "100% Max HP Damage(?: \\(#% chance\\))?"],
];
const AMOUNT_FORMS = AMOUNTS.map(([name, form]) => {
  const value = form.replaceAll(" ", "\\s*").replace("#", "([+-]?\\d+(?:\\.\\d+)?)");
  return { name, pattern: new RegExp(`^${name}:\\s*${value}(?:\\s*\\(([^)]*)\\))?`, "i") };
});

/** What a share can raise or lower; "…" stands for any text. */
export const SHARES = [
  // Statuses and buffs.
  ...["Status Protection", "Status Effect Chance", "Status Effect Duration", "Status Reflection"],
  ...["Ally Effect Chance", "Disperse Status Effect Chance", "Turn Delay Chance", "Buff Duration"],
  "Debuff Fade",
  // Critical hits and healing.
  ...["Crit Damage", "Crit Chance", "Critical Chain", "Crit Chain … Avidity Chance", "Healing"],
  // Summons and followers.
  ...["Summon Stats", "Summon Protection", "Summon Pact Power", "Instant Summon Chance"],
  ...["Double Summon Chance", "Summon Spell Start", "Follower/Summon Damage Taken", "Follower/Summon AI"],
  ...["Follower Stats", "Follower Act", "Follower Turn Chance", "Bestial Bond"],
  "Player … Follower Ability Chance",
  // Mana, accuracy and dodging.
  ...["Mana Reduction", "Multi-target Mana Reduction", "Mana Overspend Chance", "Accuracy", "Dodge Chance"],
  // Ward.
  ...["Ward Recovery", "Ward Power", "Ward Absorption", "Ward Bypass", "Damage to Ward"],
  ...["HP-Ward Recovery", "Mana-Ward Recovery"],
  // Damage.
  ...["Chain Damage Chance", "Collateral Chance", "Collateral Damage"],
  ...["Spiked Shield Collateral Chance / Damage", "Multi-target Damage", "Effect Damage"],
  ...["Extra Damage per Debuff", "Def/Res Penetration", "Two-handed Power", "Hybrid Damage"],
  ...["Faction Element Damage", "Faction Element Resistance", "Elemental Weaknesses"],
  ...["Elemental Damage Taken", "Damage Limit Break", "Weapon Power", "Attack from Low Defense"],
  ...["Low HP … Stats", "Low Mana … Stats", "Damage per Turn … Stats", "Damage to Damage per Turn", "Frenzy"],
  // Apex and flasks.
  ...["Apex Power", "Apex Rate", "Apex Start", "Apex Saver Chance", "Manaflask Charge", "Manaflask Power"],
  ...["Flask Saver Chance", "Flask Charge on Defeat"],
  // Defence, regeneration and turns.
  ...["Ult Defense", "Defend Power", "Self Damage Reduction", "HP Regen", "Mana Regen", "Life Siphon"],
  ...["Avidity Chance", "Max Avidity", "Act First Chance…", "Kharos Ritual Chance", "Turn Reduction"],
  ...["Battle Animation Time", "Settlement/Area Defense", "No Follower Bonus", "Swap Defense/Resistance"],
  // Gains, the world and what people do in it.
  ...["Luck", "Exp", "Experience", "Gold", "Gnosis", "Keis"].map((gain) => `${gain} Bonus`),
  ...["View Distance", "Monster Encounters", "Berserk Encounters", "Monster Power", "Dungeon Horde Bonus"],
  ...["Dungeon Cooldown", "Item Drop Quality Bonus", "Memory Hunting Rewards", "Tower Shards"],
  ...["Quest Rewards", "Fishing Line Catches", "Shackled Rewards"],
  // Elements.
  ..."Fire Water Lightning Earthen Earth Holy Dark Arcane Dragon Physical"
    .split(" ")
    .flatMap((element) => ["Damage", "Res", "Resistance"].map((what) => `${element} ${what}`)),
];
const KNOWN_SHARE = new RegExp(`^(?:${SHARES.join("|").replaceAll("…", ".*")})$`, "i");

/** Takes one clause apart; null when it has no form that the game knows. */
export function readEffect(clause: string): EffectClause | null {
  const text = clause.trim();
  const skill = SKILL.exec(text);
  if (skill) return { form: "skill", name: skill[2], forAllies: !!skill[1], condition: skill[3] };
  const gift = GIFTS.find((name) => text.toLowerCase() === `+${name.toLowerCase()}`);
  if (gift) return { form: "gift", name: gift };
  for (const { name, pattern } of AMOUNT_FORMS) {
    const amount = pattern.exec(text);
    if (amount) return { form: "amount", name, value: Number(amount[1] ?? 100), condition: amount[2] };
  }
  const share = SHARE.exec(text);
  if (!share) return null;
  return { form: "share", name: share[1].trim(), value: Number(share[2]) / 100, condition: share[3] };
}

/** Whether anything in the game applies a share of this name. */
export function isKnownShare(name: string) {
  return KNOWN_SHARE.test(name);
}
