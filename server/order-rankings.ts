// Who stands highest in each Order of the world, as the heroes are synced.
import * as v from "valibot";
import { fmt } from "../src/basics/numbers";
import { ORDERS } from "../src/orders/orders";
import type { Data } from "./database";
import { cardOf } from "./players";
import { amount, type PlayerCall, player } from "./route";

/**
 * The primary key allows one row for each hero and Order, which the upsert in rankInOrders relies
 * on. Rows vanish with their account.
 */
export const tables = `
  CREATE TABLE IF NOT EXISTS orderRanks (
    account TEXT NOT NULL REFERENCES accounts ON DELETE CASCADE,
    guild TEXT NOT NULL,             -- the key of the Order
    rank INTEGER NOT NULL,
    metric TEXT NOT NULL,            -- what he has gathered, in words
    PRIMARY KEY (account, guild)
  ) WITHOUT ROWID;
  CREATE INDEX IF NOT EXISTS orderRanks_by_rank ON orderRanks (guild, rank);`;

export const routes = [player("GET /api/leaderboards/guilds", rankings)];

const SHOWN = 100;

/**
 * A rank outside 1 to 250 is not clipped but falls back to 1: 251 counts as 1, not as 250.
 */
const rank = v.fallback(v.pipe(amount, v.integer(), v.minValue(1), v.maxValue(250)), 1);
const held = v.fallback(v.pipe(amount, v.minValue(0)), 0);
/**
 * The fallback of held works entry by entry: one negative count becomes 0 and the others stay.
 * Only something that is no record at all empties the whole.
 */
const counts = v.fallback(v.record(v.string(), held), {});
const standing = v.fallback(v.object({ lvl: rank }), { lvl: 1 });
const extras = {
  guilds: v.fallback(v.record(v.string(), standing), {}),
  traveler: v.fallback(v.object({ guildLvl: rank }), { guildLvl: 1 }),
  proofs: counts,
  mats: counts,
};
/** What the rankings need of a hero. Whatever is not sound in it, counts as not there. */
const member = v.object({
  stats: v.fallback(v.object({ walked: held }), { walked: 0 }),
  _ext: v.fallback(v.object(extras), { guilds: {}, traveler: { guildLvl: 1 }, proofs: {}, mats: {} }),
});

/** Notes how far a hero has risen, as he is synced now. */
export function rankInOrders(data: Data, account: string, hero: unknown) {
  // The fields have fallbacks but the hero himself has none, so parsing throws if he is not an
  // object.
  const { stats, _ext } = v.parse(member, hero);
  const { guilds, traveler, proofs, mats } = _ext;
  // Writes a row for every Order, also for those the hero has no standing in: they get rank 1 and
  // 0 seals, so he is listed there too.
  for (const [guild, { proofKey, isMatCurrency }] of Object.entries(ORDERS)) {
    const isWalked = guild === "distance";
    const lvl = isWalked ? traveler.guildLvl : (guilds[guild]?.lvl ?? 1);
    const seals = (isMatCurrency ? mats : proofs)[proofKey] ?? 0;
    const metric = isWalked ? `${fmt(Math.round(stats.walked))}m` : `${fmt(seals)} seals`;
    // The last WHERE leaves an unchanged row unwritten, as heroes are synced far more often than
    // they rise.
    data.run`INSERT INTO orderRanks VALUES (${account}, ${guild}, ${lvl}, ${metric})
      ON CONFLICT DO UPDATE SET rank = excluded.rank, metric = excluded.metric
      WHERE rank != excluded.rank OR metric != excluded.metric`;
  }
}

interface Row {
  account: string;
  rank: number;
  metric: string;
}

function rankings({ data, now, query }: PlayerCall) {
  // The level comes from the joined players and breaks ties of rank. An unknown or absent guild
  // matches no row and gives an empty list.
  const best = data.rows<Row>`SELECT account, rank, metric FROM orderRanks JOIN players USING (account)
    WHERE guild = ${query.get("guild")} ORDER BY rank DESC, level DESC LIMIT ${SHOWN}`;
  return {
    rows: best.map(({ account, rank, metric }) => {
      // Rank and metric date from the last sync, while the card is looked up at the time of the
      // request.
      const { id, name, level, classId, className, look, cosm, badges, online } = cardOf(data, account, now);
      const title = className ?? "";
      const figure = { classId, look, cosm, badges, online };
      return { id, name, ...figure, title, playerTitle: cosm?.title, lvl: level, guildLvl: rank, metric };
    }),
  };
}
