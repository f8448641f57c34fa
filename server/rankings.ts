// Who stands highest among all players, and whom a player could meet in the arena.
import { openedSession } from "./accounts";
import { cardOf } from "./players";
import { type Call, visitor } from "./route";

export const routes = [
  visitor("GET /api/leaderboard", leaderboard),
  visitor("GET /api/arena/ranked", challengers),
];

const SHOWN = 200;
const CHALLENGERS = 10;
const LEVELS_APART = 25;
const FIRST_RATING = 1000;

interface Row {
  account: string;
}

function leaderboard({ data, now }: Call) {
  const best = data.rows<Row>`SELECT account FROM players ORDER BY level DESC LIMIT ${SHOWN}`;
  return {
    players: best.map(({ account }) => {
      const { last_seen, ...card } = cardOf(data, account, now);
      return { ...card, title: card.cosm?.title };
    }),
  };
}

/** Everybody near the level, the nearest by rating first. A guest is nobody's match in particular. */
function challengers({ data, now, query, header }: Call) {
  const authorization = header("authorization");
  const account = authorization ? openedSession(data, authorization, now).account : "";
  const level = Number(query.get("level")) || 1;
  const rating = account ? cardOf(data, account, now).rating : FIRST_RATING;
  const near = data.rows<Row>`SELECT account FROM players
    WHERE level BETWEEN ${level - LEVELS_APART} AND ${level + LEVELS_APART} AND account != ${account}
    ORDER BY abs((card ->> '$.rating') - ${rating}) LIMIT ${CHALLENGERS}`;
  return {
    challengers: near.map((row) => {
      const { id, name, level, look, classId, rating } = cardOf(data, row.account, now);
      return { id, name, level, sprite: look?.sprite, classId, rating };
    }),
  };
}
