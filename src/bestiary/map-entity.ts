/** The one record shape of every site on the map, and of the foe with which a fight starts. */
import type { Position } from "../basics/places";

export type SiteType =
  | "monster"
  | "raid"
  | "town"
  | "shrine"
  | "cache"
  | "node"
  | "dungeon"
  | "tower"
  | "hell_chasm"
  | "building"
  | "inn"
  | "bazaar"
  | "arcanist"
  | "monument"
  | "settlement"
  | "hunting_site"
  | "echo"
  | "haunted_house";

export type MonsterRank = "normal" | "berserk" | "risen" | "boss" | "dungeonBoss" | "raid";

/** Who sees a called raid boss. */
export type Visibility = "public" | "private";

/** Modules extend it with the fields of the sites that they make. */
export interface MapEntity {
  id: string;
  /** Selects the screen `ent_<type>` and the look of the marker. */
  type: SiteType;
  pos: Position;
  /** Where it stood before sites were spread apart. */
  _origPos?: Position;
  /** A monster of the hero's own circle, which it never leaves. */
  _inCircle?: boolean;
  /** A path below assets/ when it contains "/", else a name among the places. */
  sprite?: string;
  filter?: string;
  glow?: string;
  label?: string;
  name?: string;
  /** From which its contents are drawn. */
  seed?: number;
  /** Stored sites: when it was made, when it goes, whether it is used up. */
  born?: number;
  exp?: number;
  done?: boolean;
  /** Raised by a player's item, not by the world. */
  summoned?: boolean;

  // Monsters and raids.
  mid?: string;
  level?: number;
  tier?: number;
  rank?: MonsterRank;
  variant?: string | null;
  element?: string;
  hp?: number;
  maxHp?: number;
  summonerName?: string;
  visibility?: Visibility;
  public?: boolean;
  /** The foe of a dungeon's last floor. */
  final?: boolean;

  // The other kinds.
  /** A shrine's kind. */
  shrine?: string;
  /** What a node yields, and how much is left. */
  node?: "ore" | "crystal";
  left?: number;
  /** A dungeon's kind. */
  dtype?: string;
  towerId?: string;
  /** A building's type and id. */
  btype?: string;
  bid?: string;
}

/** What is rolled of a monster. */
export type MonsterEntity = MapEntity & {
  mid: string;
  level: number;
  tier: number;
  rank: MonsterRank;
};

/** The lord of a place, or of a dungeon. */
export function hasBossRank({ rank }: { rank?: string }) {
  return rank === "boss" || rank === "dungeonBoss";
}
