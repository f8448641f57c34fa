/** What a blessing is, told from the little that its record holds: picture, words, bonus and time left. */

import { round } from "../../basics/numbers";
import { own } from "../../basics/own-rows";
import { h, whileOpen } from "../../basics/page-elements";
import { countdown, MINUTE, SECOND } from "../../basics/time";
import { G, provide } from "../../registry";
import { dialog, niche, picture, WITH_WAY_OUT, wayOut } from "../../ui/parts";
import type { Blessing } from "../blessings";

declare module "../../registry" {
  interface Registry {
    /** Null without a blessing. */
    getBuffInfo(blessing?: Blessing | null): BlessingInfo | null;
    /** Opens a popup with everything about a blessing. */
    inspectBuff(blessing?: Blessing | null): void;
  }
}

declare module "../blessings" {
  // These fields are merged into the stored record and are all optional, so getBuffInfo needs a
  // fallback for each that it reads.
  interface Blessing {
    filter?: string;
    permanent?: boolean;
    /** Of the stars of the Aeon Tree, which bring their own words. */
    isAeon?: boolean;
    /**
     * Only the Aeon branch of lookOf reads the title and the description; other blessings go by
     * their name.
     */
    title?: string;
    desc?: string;
    /**
     * Ready words for the bonus, which win over the text built from the stats.
     */
    bonusText?: string;
  }
}

export interface BlessingInfo extends Look {
  raw: Blessing;
  id?: string;
  bonusText: string;
  /** The bonus of each stat. */
  parts: string[];
  /**
   * A permanent blessing has no time left in numbers: msLeft, minLeft and secLeft are 0, so ask
   * this flag before taking 0 for ended.
   */
  permanent: boolean;
  /**
   * End in milliseconds since the epoch; 0 if the record has none.
   */
  until: number;
  msLeft: number;
  /** Begun minutes and seconds count. */
  minLeft: number;
  secLeft: number;
  hms: string;
}

/**
 * The part of the info that a shrine or a known name may replace. lookOf returns it partially, and
 * what it leaves out keeps the default.
 */
interface Look {
  icon: string;
  filter: string;
  title: string;
  desc: string;
}

/**
 * Short labels for the bonus line. They differ from the boost names in places: "enc" is "Spawns"
 * here.
 */
const STAT_LABELS: Record<string, string> = {
  exp: "EXP",
  luck: "Luck",
  gold: "Gold",
  orns: "Gnosis",
  att: "ATK",
  mag: "MAG",
  def: "DEF",
  res: "RES",
  dex: "DEX",
  fs: "Foresight",
  crit: "Crit",
  hp: "HP",
  mp: "Mana",
  enc: "Spawns",
  ward: "Ward",
  dungeon: "Dungeon Rewards",
  weapon: "ATK & MAG",
  second: "Second Chance",
  all: "All Stats",
};
/** Up to here a number is a share, above it a plain amount. */
const LARGEST_SHARE = 5;

/** What a name tells: its picture, the key of its words, and the supply that they speak of. The first that fits holds. */
const KEYED: [words: RegExp, icon: string, key: string, supply?: string][] = [
  [/torch/, "items/staff", "torch", "torch"],
  [/brazier/, "places/halls", "brazier"],
  [/candle|occult/, "items/potion_mp", "candle", "occult_candle"],
  [/silver/, "items/ore", "silver_coin", "silver_coin"],
  [/coin/, "items/ore", "fortune_coin", "gold_coin"],
  [/dowsing|rod|diviner/, "items/staff", "dowsing", "luck_rod"],
  [/enlightenment|exp_pot/, "items/potion_mp", "exp_pot", "exp_pot"],
];

// biome-ignore format: one row a line
const ELEMENTAL: [words: RegExp, filter: string, title: string, desc: string][] = [
  [/ignis|sunpyre/, "hue-rotate(0deg) saturate(2)", "Blessing of Ignis", "+15% ATK & MAG, +25% EXP."],
  [/gelu|frost/, "hue-rotate(180deg) saturate(1.8)", "Blessing of Gelu", "+15% DEF & RES, +25% Gnosis."],
  [/terra|living stone/, "grayscale(0.6) sepia(0.5)", "Blessing of Terra", "+20% Ward, +15% DEF, +25% Luck."],
  [/tonitrus|tempest/, "hue-rotate(240deg) saturate(2)", "Blessing of Tonitrus", "+10% ATK & MAG, +25% Gold & Gnosis."],
];
/**
 * Shrines and elemental blessings share this picture and are told apart by the colour filter.
 */
const SHRINE = "assets/places/shrine.png";

export function install() {
  provide(G, { getBuffInfo, inspectBuff });
}

/**
 * Takes a snapshot: the time left is worked out at the call, so a running display has to call
 * again. The look is spread over the defaults, hence a shrine or a known name wins over the
 * record's own icon and name.
 */
function getBuffInfo(blessing?: Blessing | null): BlessingInfo | null {
  if (!blessing) return null;
  const name = blessing.name || blessing.id || "Blessing";
  const shrine = shrineOf(blessing, name.toLowerCase());
  const parts = bonusParts(blessing.buff);
  const permanent = !!blessing.permanent;
  const until = blessing.until ?? 0;
  // An ended blessing stays at 0 and never shows negative time.
  const msLeft = permanent ? 0 : Math.max(0, until - Date.now());
  return {
    raw: blessing,
    id: blessing.id,
    title: name,
    desc: G.t("buff_desc_generic"),
    icon: blessing.icon || "assets/items/staff.png",
    filter: blessing.filter || "none",
    ...(shrine
      ? { icon: SHRINE, filter: shrine.filter, title: shrine.name, desc: shrine.desc }
      : lookOf(blessing, name)),
    parts,
    bonusText: blessing.bonusText || parts.join(" · ") || shrine?.desc || "Active",
    permanent,
    until,
    msLeft,
    minLeft: Math.ceil(msLeft / MINUTE),
    secLeft: Math.ceil(msLeft / SECOND),
    hms: permanent ? "Permanent (Always Active)" : countdown(msLeft),
  };
}

/**
 * The id must match exactly, but a name only has to contain the shrine's id or name. The caller
 * passes the name in lower case, which the comparison relies on.
 */
function shrineOf({ id }: Blessing, name: string) {
  return G.SHRINES.find(
    (shrine) => shrine.id === id || name.includes(shrine.id) || name.includes(shrine.name.toLowerCase()),
  );
}

/**
 * Guesses the look from the name, and the order of the checks decides when several fit. "Old
 * Silver" meets the silver row and becomes "Silver Coin"; a name that fits nothing yields an empty
 * object and keeps the defaults.
 */
function lookOf(blessing: Blessing, fullName: string): Partial<Look> {
  const name = fullName.toLowerCase();
  // Many supplies are called coins or candles, and do something else.
  const isSupply = !!own(G.CONSUMABLES, blessing.id);
  // A supply may use a row only if the row names that very supply. So olympian_coin, "Aeon Mint
  // Coin", doesn't get the words of gold_coin although its name contains "coin".
  const keyed = KEYED.find(
    ([words, , , supply]) => words.test(name) && (!isSupply || supply === blessing.id),
  );
  if (keyed) {
    const [, icon, key] = keyed;
    return { icon: `assets/${icon}.png`, title: G.t(`${key}_title`), desc: G.t(`${key}_desc`) };
  }
  const elemental = ELEMENTAL.find(([words]) => words.test(name));
  if (elemental) {
    const [, filter, title, desc] = elemental;
    return { icon: SHRINE, filter, title, desc };
  }
  // Only the picture changes; the title stays the blessing's name.
  if (/potion|elixir|draught|brew/.test(name)) return { icon: "assets/items/potion_hp.png" };
  if (blessing.isAeon || blessing.id?.startsWith("aeon_")) {
    return {
      icon: blessing.icon || "assets/aeon/luck.png",
      title: blessing.title || blessing.name || "Aeon Star Blessing",
      desc: blessing.desc || "A celestial blessing from the Aeon Tree empowering your hero.",
    };
  }
  // A supply with "lure" in its name keeps that name, as the affinity candle does.
  if (name.includes("lure") && !isSupply) {
    return {
      icon: "assets/items/amulet.png",
      title: "Monster Lure",
      desc: "Attracts wild beasts to your location.",
    };
  }
  return {};
}

/**
 * Stats with a value of 0 are left out, and a blessing without stats gives an empty list, so the
 * caller falls back to other words.
 */
function bonusParts(buff: Record<string, number> = {}) {
  return Object.entries(buff)
    .filter(([, value]) => value)
    .map(([stat, value]) => {
      // 0.25 becomes "25%" and 12 stays 12. The limit itself still counts as a share: 5 reads
      // "500%".
      const amount = Math.abs(value) <= LARGEST_SHARE ? `${round(value * 100)}%` : value;
      // Only the plus is added by hand, since a negative number brings its own sign: -0.1 gives
      // "-10% DEF". A stat without a label shows its key in capitals.
      return `${value > 0 ? "+" : ""}${amount} ${own(STAT_LABELS, stat) ?? stat.toUpperCase()}`;
    });
}

/**
 * Title, words and bonus are fixed at opening; only the time line is drawn again.
 */
function inspectBuff(blessing?: Blessing | null) {
  const info = G.getBuffInfo(blessing);
  if (!info) return;
  const { icon, filter, title, desc, bonusText, permanent } = info;
  // Made outside the dialog's content so that drawTime keeps hold of the very element that is
  // shown.
  const time = h("p", { class: "time" });
  const drawTime = () => {
    // The info is fetched anew each time because the one above holds the time left at opening.
    time.textContent = permanent
      ? "✦ Permanent Star Blessing (Always Active)"
      : `Time left: ${G.getBuffInfo(blessing)!.hms}`;
  };
  // Fills the line before the dialog appears; otherwise it would stay empty until the first tick.
  drawTime();
  dialog(
    "blessing-details",
    () => [
      niche(picture(icon, [], filter)),
      h("h2", {}, title),
      h("p", {}, desc),
      time,
      h("b", { class: "chip" }, bonusText),
      wayOut("CLOSE", "wide"),
    ],
    WITH_WAY_OUT,
  );
  // A permanent blessing has nothing to count, so it starts no timer.
  if (!permanent) whileOpen(time, SECOND, drawTime);
}

/** "24m", "1h5m", "2h"; a star for ever. */
export function timeTag({ permanent, minLeft }: Pick<BlessingInfo, "permanent" | "minLeft">) {
  if (permanent) return "★";
  // 65 minutes give "1h5m" and 120 give "2h". With no time left the minutes are still written, so
  // the tag reads "0m" and isn't empty.
  const hours = Math.floor(minLeft / 60);
  const rest = minLeft % 60;
  return (hours ? `${hours}h` : "") + (rest || !hours ? `${rest}m` : "");
}
