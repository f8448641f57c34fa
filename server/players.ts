// What players see of each other: taken out of each hero when he is synced, and checked before anybody gets it.
import * as v from "valibot";
import { heroCard, type PublicProfile, publicProfile } from "../src/together/profiles/profile-form";
import type { Data } from "./database";
import { Refusal } from "./route";

export const tables = `
  CREATE TABLE IF NOT EXISTS players (
    account TEXT PRIMARY KEY REFERENCES accounts ON DELETE CASCADE,
    level INTEGER NOT NULL,
    card TEXT NOT NULL,              -- what every list shows
    home TEXT NOT NULL,              -- where he is and lives: only for friends and his party
    profile TEXT NOT NULL            -- empty before the first sync
  );
  CREATE INDEX IF NOT EXISTS players_by_level ON players (level);`;

const MINUTE = 60_000;

interface Row {
  nickname: string;
  badges: string;
  seen: number;
  level: number | null;
  card: string | null;
  home: string | null;
}

/** Shows the hero to the others as he is synced now. Where he tells nothing of himself, what he has told before holds. */
export function show(data: Data, account: string, hero: Record<string, unknown>, place = {}) {
  const { stats, _ext, cosm, ...identity } = v.parse(heroCard, hero);
  const { success, output } = v.safeParse(publicProfile, hero.public);
  const profile: Partial<PublicProfile> = success ? output : profileOf(data, account);
  const { className, tier, look, originTown, buildings } = profile;
  const spire = Math.max(0, ...Object.values(_ext.towerBestFloors));
  const card = { ...identity, className, tier, look, cosm, ...stats, rating: _ext.arena.rating, spire };
  const home = { ...place, originTown, buildings };
  data.run`INSERT OR REPLACE INTO players (account, level, card, home, profile) VALUES (${account},
    ${card.level}, ${JSON.stringify(card)}, ${JSON.stringify(home)}, ${JSON.stringify(profile)})`;
}

/** Empty before the first sync. */
export function profileOf(data: Data, account: string): Partial<PublicProfile> {
  const row = data.row<{ profile: string }>`SELECT profile FROM players WHERE account = ${account}`;
  return JSON.parse(row?.profile ?? "{}");
}

/** A player as every list shows him. Friends and party members also hear where he is and lives. */
export function cardOf(data: Data, account: string, now: number, isFriend = false) {
  const row = data.row<Row>`SELECT nickname, badges, seen, level, card, home FROM accounts
    LEFT JOIN players ON account = id WHERE id = ${account}`;
  if (!row) throw new Refusal(404, "Player not found.");
  return {
    id: account,
    name: row.nickname,
    level: 1,
    ...JSON.parse(row.card ?? "{}"),
    ...(isFriend && JSON.parse(row.home ?? "{}")),
    badges: JSON.parse(row.badges),
    last_seen: row.seen,
    online: isOnline(row.seen, now),
  };
}

function isOnline(seen: number, now: number) {
  return now - seen < MINUTE;
}
