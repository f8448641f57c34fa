// Raid bosses that players summon for everybody near: the server keeps their health for all who fight them.
import * as v from "valibot";
import { foeLevel, foeRank, place, tier } from "../src/basics/forms";
import { distM } from "../src/basics/places";
import { raidHp } from "../src/bestiary/raid-hp";
import { askingAccount } from "./accounts";
import { take } from "./allowances";
import type { Data } from "./database";
import { amount, type Call, type PlayerCall, player, Refusal, visitor, word } from "./route";

export const tables = `
  CREATE TABLE IF NOT EXISTS raids (
    id TEXT PRIMARY KEY,
    account TEXT NOT NULL REFERENCES accounts ON DELETE CASCADE,
    site TEXT NOT NULL,              -- what stands on the map
    hp INTEGER NOT NULL,             -- the fallen stay, so that nobody can summon them again
    exp INTEGER NOT NULL,            -- when the raid leaves
    lat REAL NOT NULL DEFAULT 0
  );
  CREATE INDEX IF NOT EXISTS raids_by_place ON raids (lat);
  CREATE INDEX IF NOT EXISTS raids_of_account ON raids (account);
  CREATE TABLE IF NOT EXISTS lastBlows (
    session TEXT NOT NULL REFERENCES sessions ON DELETE CASCADE,
    raid TEXT NOT NULL REFERENCES raids ON DELETE CASCADE,
    blow TEXT NOT NULL,              -- who has heard no answer sends it again
    PRIMARY KEY (session, raid)
  );
  CREATE INDEX IF NOT EXISTS lastBlows_of_raid ON lastBlows (raid);`;

/** The mightiest raid that can be called has 84 million; the weakest of a tier is not far from the usual one. */
const MOST_HEALTH = 1e8;
const leastHealth = (tier: number) => 0.75 * raidHp(tier);

const called = v.pipe(
  v.object({
    id: v.pipe(word, v.startsWith("pub:raid:")),
    mid: word,
    rank: foeRank,
    rune: v.optional(word, ""),
    // What its fall pays grows with both, on the phones of all who fight it.
    level: foeLevel,
    tier,
    hp: v.pipe(amount, v.gtValue(0)),
    maxHp: v.pipe(amount, v.maxValue(MOST_HEALTH)),
    lat: place.items[0],
    lng: place.items[1],
  }),
  v.check(({ hp, maxHp }) => hp <= maxHp, "Nobody has more health than he can have."),
  v.check(({ hp, tier }) => hp >= leastHealth(tier), "Nobody is called who is as good as beaten."),
);
const blow = v.object({ id: word, damage: v.pipe(amount, v.integer(), v.minValue(1)) });

export const routes = [
  player("POST /api/raids/summon", summon, called),
  player("POST /api/raids/damage", damage, blow),
  visitor("GET /api/raids/nearby", listNearby),
  visitor("GET /api/raids/:id", readRaid),
];

interface Row {
  id: string;
  account: string;
  site: string;
  hp: number;
  exp: number;
}

const stay = 31 * 24 * 3600 * 1000;
/** What one player may have on the map at a time, and call before the first of them would have left. */
const most = { alive: 5, called: 100 };
/**
 * Counted in whole raids: what a player may take from all of them together. An honest last blow may tell of all that he
 * has done to one offline.
 */
const blows = { what: "raid", atOnce: 10, pause: 30 * 60_000 };
/** A phone is told of its player's own raids, and of the nearest ones. */
const SHOWN = 20;
const SIGHT_KM = 15;

function summon({ data, account, now, body: { id, hp, lat, lng, ...seen } }: PlayerCall<typeof called>) {
  // The page may send the same raid twice: the first one stands, with the wounds that it has by now.
  const known = findRaid(data, id);
  if (known) return { ok: true, raid: toRaid(known, now) };
  data.run`DELETE FROM raids WHERE account = ${account} AND exp <= ${now}`;
  const own = data.rows<Row>`SELECT hp FROM raids WHERE account = ${account}`;
  if (own.length >= most.called || own.filter((raid) => raid.hp > 0).length >= most.alive) {
    throw new Refusal(429, "Your other raids still wait for heroes.");
  }
  const { summonerName } = data.row<{ summonerName: string }>`
    SELECT nickname AS summonerName FROM accounts WHERE id = ${account}`!;
  const shared = { summoned: true, public: true, visibility: "public" };
  const site = { type: "raid", ...seen, summonerName, pos: [lat, lng], born: now, ...shared };
  data.run`INSERT INTO raids (id, account, site, hp, exp, lat)
    VALUES (${id}, ${account}, ${JSON.stringify(site)}, ${hp}, ${now + stay}, ${lat})`;
  return { ok: true, raid: toRaid(findRaid(data, id)!, now) };
}

function damage({ data, account, now, session, header, body: { id, damage } }: PlayerCall<typeof blow>) {
  const raid = findRaid(data, id);
  if (!raid) throw gone();
  if (raid.hp <= 0) return { gone: true, defeated: true };
  if (raid.exp <= now) return { gone: true, expired: true };
  const key = header("idempotency-key").slice(0, 100);
  if (key && isCounted(data, session, id, key)) return { ok: true, hp: raid.hp };
  const hp = Math.max(0, raid.hp - damage);
  take(data, now, blows, account, (raid.hp - hp) / JSON.parse(raid.site).maxHp);
  data.run`UPDATE raids SET hp = ${hp} WHERE id = ${id}`;
  data.run`INSERT OR REPLACE INTO lastBlows (session, raid, blow) VALUES (${session}, ${id}, ${key})`;
  return hp ? { ok: true, hp } : { hp, defeated: true };
}

function isCounted(data: Data, session: string, raid: string, blow: string) {
  return !!data.row`
    SELECT 1 FROM lastBlows WHERE session = ${session} AND raid = ${raid} AND blow = ${blow}`;
}

function readRaid({ data, now, path }: Call) {
  const raid = findRaid(data, path.id);
  if (!raid || raid.hp <= 0 || raid.exp <= now) throw gone();
  return { raid: toRaid(raid, now) };
}

function listNearby({ data, now, query, header }: Call) {
  const [lat, lng, radiusKm] = ["lat", "lng", "radiusKm"].map((name) =>
    Number(query.get(name) || Number.NaN),
  );
  if (![lat, lng, radiusKm].every(Number.isFinite)) throw new Refusal(400, "A position is expected.");
  const sightKm = Math.min(radiusKm, SIGHT_KM);
  const far = sightKm / 111; // in degrees
  const near = data.rows<Row>`
    SELECT * FROM raids WHERE lat BETWEEN ${lat - far} AND ${lat + far} AND hp > 0 AND exp > ${now}`;
  const asked = query.get("ids")?.split(",").slice(0, 100) ?? [];
  const asking = askingAccount(data, header("authorization"));
  const known = near.map((row) => {
    const raid = toRaid(row, now);
    return { raid, turn: row.account === asking ? 0 : 1, away: distM(raid.pos, [lat, lng]) };
  });
  const isGone = (id: string) => !data.row`SELECT 1 FROM raids WHERE id = ${id} AND hp > 0 AND exp > ${now}`;
  return {
    ok: true,
    raids: known
      .filter(({ away }) => away <= sightKm * 1000)
      .sort((a, b) => a.turn - b.turn || a.away - b.away)
      .slice(0, SHOWN)
      .map(({ raid }) => raid),
    goneIds: asked.filter(isGone),
  };
}

function findRaid(data: Data, id: string) {
  return data.row<Row>`SELECT * FROM raids WHERE id = ${id}`;
}

function toRaid({ id, site, hp, exp }: Row, now: number) {
  return { id, ...JSON.parse(site), hp, exp, defeated: hp <= 0, expired: exp <= now };
}

function gone() {
  return new Refusal(404, "This raid is gone.");
}
