/** The lairs of the great lords. */
import { own } from "../basics/own-rows";
import { G } from "../registry";

/**
 * Merging into Registry gives G the types of these two members and no values. Both are set by
 * install(), so code that reads them must run after it.
 */
declare module "../registry" {
  interface Registry {
    /**
     * Keyed by the species id of the lord. The ids are the same as in MONSTERS, so one id leads to
     * both the lair and the monster.
     */
    HELL_CHASMS: Record<string, HellChasmDef>;
    /**
     * A lord may be null or left out, and the answer may be undefined, so callers have to handle a
     * species without a chasm.
     */
    hellChasmDef(lord?: string | null): HellChasmDef | undefined;
  }
}

interface HellChasmDef {
  /** The lord's species; the picture is `chasm_<mid>` among the places. */
  mid: string;
  name: string;
  /**
   * Text of its own, not read from the species. It repeats the name in the monster table, such as
   * "Mammon, Prince of Greed", so a renaming has to be done in both places.
   */
  lord: string;
  /** Colour of the ring around it. */
  glow: string;
  desc: string;
}

/** The seven whose chasms open anywhere; the order is part of the world. */
export const PRINCES = ["leviathan", "mammon", "azazel", "belphegor", "asmodeus", "beelzebub", "lucifer"];

// biome-ignore format: one row a line
const HELL_CHASMS: Record<string, Omit<HellChasmDef, "mid">> = {
  leviathan: { name: "Abyss of Envy", lord: "Leviathan, Prince of Envy", glow: "rgba(0, 180, 255, 0.75)", desc: "A dark trench torn into the bedrock, boiling with blood and abyssal ocean currents. In the depths lurks Leviathan." },
  mammon: { name: "Abyss of Greed", lord: "Mammon, Prince of Greed", glow: "rgba(255, 200, 30, 0.85)", desc: "A cavernous chasm shimmering with bubbling liquid gold and burning coins. Gilded fumes betray the hoard of Mammon." },
  azazel: { name: "Abyss of Wrath", lord: "Azazel, Prince of Wrath", glow: "rgba(255, 40, 20, 0.9)", desc: "Shattered volcanic earth roaring with furious red hellfire and brimstone. The hunting grounds of Azazel." },
  belphegor: { name: "Abyss of Sloth", lord: "Belphegor, Prince of Sloth", glow: "rgba(40, 230, 60, 0.8)", desc: "A rotting sinkhole lined with bones, seeping virulent acid and noxious green miasma. The pit of Belphegor." },
  asmodeus: { name: "Abyss of Lust", lord: "Asmodeus, Prince of Lust", glow: "rgba(255, 140, 30, 0.85)", desc: "A hellish fissure radiating white-hot solar flares and burning embers of infernal desire. The lair of Asmodeus." },
  beelzebub: { name: "Abyss of Gluttony", lord: "Beelzebub, Prince of Gluttony", glow: "rgba(180, 40, 80, 0.8)", desc: "A gaping fleshy maw carved into the blighted soil, surrounded by swarming plague flies and dark bile. The den of Beelzebub." },
  lucifer: { name: "Abyss of Pride", lord: "Lucifer, Prince of Pride", glow: "rgba(255, 215, 60, 0.95)", desc: "A majestic rift into the core of Hell, framed by golden runes and a dark celestial eclipse. Throne of the Fallen Morningstar." },
  fallen_angel: { name: "Sanctum of the Fallen Emperor", lord: "Fallen Angel", glow: "rgba(255, 200, 50, 0.9)", desc: "The ancient throne room of a marble emperor fallen from grace. Shattered bronze columns, cracked dais, and the unyielding aura of broken majesty." },
  king_in_yellow: { name: "Shores of Lake Hali", lord: "The King in Yellow", glow: "rgba(235, 195, 45, 0.9)", desc: "Along the shore the cloud waves break, the twin suns sink behind the lake, the shadows lengthen in Carcosa. Strange is the night where black stars rise." },
  hildread: { name: "Imperial Spire of Carcosa", lord: "Hildread, The Yellow Herald", glow: "rgba(255, 215, 30, 0.9)", desc: "The gilded imperial spire of the Last Dynasty. Here echoes the mad whisper of the Yellow Sign." },
};

export function install() {
  // The key of a row becomes its `mid`, so that the id is written once and the two cannot drift
  // apart. Each row becomes a new object, and changes made through G leave the constant as it was.
  G.HELL_CHASMS = Object.fromEntries(Object.entries(HELL_CHASMS).map(([mid, row]) => [mid, { mid, ...row }]));
  // The table is looked up at each call, so rows put into G.HELL_CHASMS after install() are found
  // too.
  G.hellChasmDef = (lord) => own(G.HELL_CHASMS, lord);
}
