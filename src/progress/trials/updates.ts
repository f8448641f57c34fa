/** What is new in the game. */

interface GameUpdate {
  /**
   * Free text in the form "v1.2.32 (Build 59)", with version and build in one string. Nothing here
   * parses, compares or sorts it, so the order of the list depends solely on where an entry is
   * written.
   */
  ver: string;
  /**
   * A label, not a calendar date: the first entry says "Current Update", and those built by
   * `since` say "Previous Update".
   */
  date: string;
  /**
   * One string for each piece of news, in the order in which they are written; the entries below
   * carry one to three.
   */
  notes: string[];
}

/**
 * Builds an entry that is no longer the current one. The first argument is the version and the
 * rest are gathered into `notes`, so a call with the version alone gives an empty list. When a new
 * entry goes on top as a literal, the former first one has to become a `since` call, or two
 * entries would both claim to be the current update.
 */
const since = (ver: string, ...notes: string[]): GameUpdate => ({ ver, date: "Previous Update", notes });

/** Newest first. */
export const GAME_UPDATES: GameUpdate[] = [
  {
    ver: "v1.2.32 (Build 59)",
    date: "Current Update",
    notes: [
      "The Aeon Tree blooms: four constellations grow out of one seed. Light their stars, for on Saturday the sky forgets them.",
      "World Trials: every ten days the Kenoma asks something else of you. The answer is usually a sword.",
    ],
  },
  since(
    "v1.2.31 (Build 58)",
    "The long road: ten chapters of your story are written. You only have to survive them.",
    "Second callings: twenty-eight specializations wait for heroes who are no longer content with one.",
  ),
  since(
    "v1.2.30 (Build 57)",
    "Strongholds: five Seats crown every bastion, and all of them are taken. Ask politely, or with an axe.",
  ),
  since(
    "v1.2.29 (Build 56)",
    "The Forsaken Catacombs: bring a torch, and an answer for the Archons. Some of those who went in still look for the way out.",
  ),
  since(
    "v1.2.28 (Build 55)",
    "Halls and labyrinths: dungeons can be walked now, step by step. So can the things that live in them.",
    "Levers: they open something. Nobody promised that it is a door.",
  ),
  since(
    "v1.2.27 (Build 54)",
    "Friends and parties: share the road, the danger and the loot. The blame stays with whoever said that it would be easy.",
  ),
  since(
    "v1.2.26 (Build 53)",
    "Your own town: found it where you like to be, and it grows while you walk.",
    "The Blacksmith: leave a sword, come back for a better one. He does not like to be watched.",
    "The Menagerie: companions can be hired. Most of them do not bite their master.",
  ),
  since(
    "v1.2.25 (Build 52)",
    "Raids: a lord of the abyss stands on the map, and his wounds stay. What you begin today, a friend may end tomorrow.",
  ),
  since(
    "v1.2.24 (Build 51)",
    "Auras and titles: the wardrobe is open. Even the Archons turn their heads now.",
    "Shrines: kneel for a moment, and carry their blessing for half an hour.",
  ),
  since(
    "v1.2.23 (Build 50)",
    "Weather: every hour the Kenoma has another sky. Some monsters have waited for theirs.",
  ),
  since(
    "v1.2.22 (Build 49)",
    "Followers: you need not fight alone any longer. They ask for no pay, only for your victories.",
    "The codex: whoever beats a creature often enough learns where it hurts.",
  ),
  since(
    "v1.2.21 (Build 48)",
    "The Kenoma opens: monsters, caches and gates lie on the streets that you know. Take your boots, and mind the traffic.",
  ),
];
