// From a line to pieces of gear: the type gives the stats, the archetype the way to fight.

import { hash } from "../../src/basics/chance";
import { clamp, fixed, round } from "../../src/basics/numbers";
import type { Line, Place } from "../lists";
import { report, row, rowsOf } from "../problems";
import { type CodexItemRow, items as form } from "../rows";
import { ARCHETYPES } from "./archetypes";

type Stats = Record<string, number>;
type GearType = CodexItemRow["ty"];
type Rarity = CodexItemRow["rar"];

/** The main stat of a weapon or of body armour, by tier. */
const MAIN = [21, 32, 72, 88, 104, 128, 150, 173, 236, 285];
/** However well things add up, no stat but HP and Mana goes beyond this. */
const MOST = [35, 35, 120, 120, 120, 190, 190, 190, 300, 380];
/**
 * By tier: what armour stops of its main stat, and the HP that it gives besides. In the first sphere foes hit so softly
 * that any guard of a full suit would stop each blow.
 */
const MEASURES: [guard: number, hp: number][] = [
  [0, 2.8],
  [0.6, 1.85],
  [0.93, 0.9],
  [0.77, 0.85],
  [0.77, 0.85],
  [0.96, 0.77],
  [0.87, 0.83],
  [0.8, 0.8],
  [0.95, 0.6],
  [0.9, 0.6],
];
const RARITIES: Record<Rarity, { stats: number; sockets: number }> = {
  Common: { stats: 0.85, sockets: 2 },
  Rare: { stats: 1, sockets: 2 },
  Famed: { stats: 1.1, sockets: 4 },
  Legendary: { stats: 1.2, sockets: 3 },
  Celestial: { stats: 1.27, sockets: 4 },
};

/** Shares of the main stat. */
const TYPES: Record<GearType, Stats> = {
  sword: { att: 1 },
  axe: { att: 1.1, dex: -0.1 },
  mace: { att: 0.95, def: 0.15 },
  dagger: { att: 0.9, dex: 0.1 },
  bow: { att: 0.95, dex: 0.1 },
  staff: { mag: 1, att: 1.1, mp: 0.8 },
  helmet: { def: 0.9, res: 0.4, hp: 0.8 },
  armor: { def: 1, res: 0.5, hp: 1.4 },
  legs: { def: 0.9, res: 0.3, hp: 0.6, dex: 0.45 },
  shield: { def: 1, res: 0.7 },
  focus: { mag: 0.45, def: 0.5, res: 1, mp: 0.6 },
  ring: { att: 0.25, mag: 0.25, dex: 0.15 },
  amulet: { hp: 0.5, res: 0.25 },
};
const WEAPONS = ["sword", "axe", "mace", "dagger", "bow", "staff"];
const JEWELS = ["ring", "amulet"];
const LEAST_ON_JEWELS = 6;
const MOST_ON_JEWELS = 90;
const CASTERS = ["mage", "summoner"];
const HEALTHY_ROBES = 1.7;
const FIRST_SUMMONERS = 6;

/** What a trophy gives besides, and what it takes in return. */
const TROPHY_GIFT = 0.3;
const TROPHY_EFFECTS = 1.5;
const TROPHY_PRICE: Stats = {
  att: -0.4,
  mag: -0.4,
  def: -0.4,
  res: -0.4,
  dex: -0.3,
  hp: -0.8,
  mp: -0.8,
  ward: -0.1,
};

/** Gear that the rules of the battle name by its id. */
const FIXED_IDS: Record<string, string> = {
  heralds_pole: "ca965eef",
  muster_of_dawn: "c9407707",
  saltmarsh_kris: "c980fc47",
};

/** Gear whose stats other texts tell. */
const TOLD_STATS: Record<string, CodexItemRow["st"]> = {
  sung_over_cuirass: { def: 130, res: 40, ward: 0.02 },
  helm_of_the_missing_guest: { att: 44, def: -130, res: -60, dex: 20 },
};

/** Makes gear for the spires; no monster carries it. */
const WORKSHOP = "workshop";

/** So much else does a carrier drop: nobody leaves his treasure after every fight. */
const LEAST_SPOILS = 5;
const SPOILS_FOR_EACH = 2;

/** By monster: the treasures that it alone carries, and other good pieces. */
export type Carried = Map<string, string[]>;

interface Lists {
  houses: Line<"houses">[];
  trophies: Line<"trophies">[];
  treasures: Line<"treasures">[];
  materials: Line<"materials">[];
  monsters: Line<"monsters">[];
}

export function gear({ houses, trophies, treasures, materials, monsters }: Lists) {
  const owners = new Map<string, CodexItemRow[]>();
  const own = (owner: string, item: CodexItemRow) => owners.set(owner, [...(owners.get(owner) ?? []), item]);
  const ownerOf = (line: Place & { carrier: string }) => {
    const { build, tiers } = monsters.find(({ key }) => key === line.carrier)!;
    const [lowest, highest] = tiers;
    if (line.sphere < lowest || line.sphere > highest) {
      report(line, "carrier", line.carrier, `roams the spheres ${lowest} to ${highest}`);
    }
    return build[0];
  };

  const ofHouses = rowsOf(houses, form, ({ pieces, ...house }) => {
    const rarity = house.archetype === "plain" ? "Common" : "Rare";
    return pieces.map((named) => piece({ ...house, ...inHouse(house, named), rarity }, materials));
  });
  const single = rowsOf(treasures, form, ({ carrier, ...line }): CodexItemRow => {
    const item = piece(line, materials);
    if (!carrier) return item;
    if (carrier === WORKSHOP) return { ...item, ex: 1, cel: 1 };
    ownerOf({ ...line, carrier });
    own(carrier, item);
    return { ...item, ex: 1 };
  });
  const ofTrophies = rowsOf(trophies, form, (trophy) => {
    const { pieces, carrier } = trophy;
    const rarity = ownerOf(trophy) === "boss" ? "Famed" : "Legendary";
    return pieces.map((named) => {
      const item = piece({ ...trophy, ...inHouse(trophy, named), rarity }, materials);
      own(carrier, item);
      return { ...item, ex: 1 as const };
    });
  });

  const free = single.filter(({ ex, rar }) => !ex && rar !== "Celestial");
  const carried: Carried = new Map();
  for (const [owner, own] of owners) {
    carried.set(
      owner,
      [...own, ...spoils(owner, free, own)].map(({ id }) => id),
    );
  }
  return { items: [...ofHouses, ...single, ...ofTrophies], carried };
}

/** "Hood", or "Mask/Hood" for what was a Hood first: the id stays. */
function inHouse({ key, name }: { key: string; name: string }, [called, type]: [string, GearType]) {
  const [now, first = now] = called.split("/");
  const own = first.toLowerCase().replace(/[^a-z]+/g, "_");
  return { key: `${key}_${own}`, name: `${name} ${now}`, type };
}

/**
 * The best that can be found in his sphere without him, for the same wearers and for everybody. Each carrier begins
 * at another piece, and so has a handful of his own.
 */
function spoils(owner: string, free: CodexItemRow[], treasures: CodexItemRow[]) {
  const [{ tier, fam }] = treasures;
  const fitting = free.filter((item) => item.tier === tier && ["all", fam].includes(item.fam));
  const count = Math.max(LEAST_SPOILS, treasures.length * SPOILS_FOR_EACH);
  const first = hash("carried", owner) % fitting.length;
  return [...fitting.slice(first), ...fitting.slice(0, first)].slice(0, count);
}

interface PieceLine
  extends Pick<
    Line<"treasures">,
    "at" | "sphere" | "key" | "name" | "type" | "wearer" | "archetype" | "element"
  > {
  rarity: Rarity;
  effects?: string;
  proofs?: string[];
  price?: string;
}

function piece(line: PieceLine, materials: Line<"materials">[]): CodexItemRow {
  const { key, name, type: ty, wearer: fam, rarity: rar, element: el, sphere: tier } = line;
  const { archetype, effects, proofs, price } = line;
  const given = effectsOf(line);
  if (given.some((clause) => effects?.includes(clause.replace(/:.*/, ":")))) {
    report(line, "effects", effects, `repeats what a ${archetype} has`);
  }
  if ([...WEAPONS, "focus"].includes(ty) && price === Object.keys(TYPES[ty])[0]) {
    report(line, "price", price, `is what a ${ty} is for`);
  }
  if (archetype === "elementalist" && !el) report(line, "archetype", archetype, "needs an element");
  if (fam === "summoner" && tier < FIRST_SUMMONERS) {
    report(line, "wearer", fam, `is nobody below sphere ${FIRST_SUMMONERS}`);
  }
  return row<CodexItemRow>({
    id: FIXED_IDS[key] ?? `c${(hash("gear", key) & 0xfffffff).toString(16).padStart(7, "0")}`,
    name,
    tier,
    rar,
    ty,
    fam,
    st: TOLD_STATS[key] ?? statsOf(line),
    ad: (JEWELS.includes(ty) ? 0 : RARITIES[rar].sockets) + (ARCHETYPES[archetype].sockets ?? 0) || undefined,
    el,
    fx: [...given, effects].filter(Boolean).join("; "),
    imm: proofs?.length ? proofs : undefined,
    mat: materials
      .filter(({ smith }) => smith.some(([at, use]) => at === tier && serves(use, ty, fam)))
      .sort((a, b) => b.tier - a.tier)
      .map(({ key }) => key),
  });
}

/** Two of the archetype's three, by type: a half-worn house already plays differently. */
function effectsOf({ archetype, type, element, price, sphere: tier }: PieceLine) {
  const { effects } = ARCHETYPES[archetype];
  const first = Object.keys(TYPES).indexOf(type);
  const chosen = effects.length ? [effects[first % 3], effects[(first + 1) % 3]] : [];
  return chosen.map(([label, low, high]) => {
    const value = round((low + ((high - low) * (tier - 1)) / 9) * (price ? TROPHY_EFFECTS : 1));
    return `${label.replace("<Element>", capital(element ?? ""))}: ${value > 0 ? "+" : ""}${value}%`;
  });
}

function serves(use: string, ty: GearType, fam: string) {
  if (use === "all") return true;
  if (WEAPONS.includes(ty)) return use === "weapon";
  if (JEWELS.includes(ty) || ty === "focus") return use === "jewel";
  return use === (CASTERS.includes(fam) ? "cloth" : "armor");
}

function statsOf({ type, wearer, rarity, archetype, price, sphere: tier }: PieceLine): CodexItemRow["st"] {
  const jewel = JEWELS.includes(type);
  const stats: Stats = {};
  const main = MAIN[tier - 1] * RARITIES[rarity].stats;
  const [guard, hp] = MEASURES[tier - 1];
  const shares: Stats = { ...TYPES[type] };
  if (CASTERS.includes(wearer) && shares.def) {
    // Cloth protects the mind more than the skin, and keeps whoever wears it in good health.
    shares.res = Math.max(shares.res, shares.def * 1.1);
    shares.hp = (shares.hp ?? 0) * HEALTHY_ROBES;
    shares.mp = 0.4;
  }
  const add = (added: Stats) => {
    for (const [stat, share] of Object.entries(added)) {
      if (stat === "crit" || stat === "ward") {
        stats[stat] = fixed((stats[stat] ?? 0) + share * (1 + tier / 10), 3);
      } else shares[stat] = (shares[stat] ?? 0) + share * (jewel ? 0.25 : 1);
    }
  };
  add(ARCHETYPES[archetype].stats ?? {});
  if (price) {
    delete shares[price];
    add({ [CASTERS.includes(wearer) ? "mag" : "att"]: TROPHY_GIFT, [price]: TROPHY_PRICE[price] });
  }
  if (shares.def > 0 && !jewel) {
    shares.hp = (shares.hp ?? 0) + shares.def * hp;
  }
  const factors: Stats = { def: guard, res: guard };
  const points = Object.entries(shares).map(([stat, share]): [string, number] => {
    const value = round(main * share * (factors[stat] ?? 1));
    if (jewel && value > 0) return [stat, clamp(value, LEAST_ON_JEWELS, MOST_ON_JEWELS)];
    return [stat, stat === "hp" || stat === "mp" ? value : Math.min(MOST[tier - 1], value)];
  });
  return { ...Object.fromEntries(points.filter(([, value]) => value)), ...stats };
}

const capital = (word: string) => word.charAt(0).toUpperCase() + word.slice(1);
