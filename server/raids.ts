// Raid bosses that players summon for everybody near: the server keeps their health for all who fight them.
import { distM } from "../src/basics/places";
import type { Data } from "./database";
import { type Call, fields, type PlayerCall, player, Refusal, visitor } from "./route";

export const tables = `
  CREATE TABLE IF NOT EXISTS raids (
    id TEXT PRIMARY KEY,
    account TEXT NOT NULL REFERENCES accounts ON DELETE CASCADE,
    site TEXT NOT NULL,              -- what stands on the map
    hp INTEGER NOT NULL,             -- the fallen stay, so that nobody can summon them again
    exp INTEGER NOT NULL             -- when the raid leaves
  );`;

export const routes = [
  player("POST /api/raids/summon", summon),
  player("POST /api/raids/damage", damage),
  visitor("GET /api/raids/nearby", listNearby),
  visitor("GET /api/raids/:id", readRaid),
];

interface Row {
  id: string;
  site: string;
  hp: number;
  exp: number;
}

const stay = 31 * 24 * 3600 * 1000;

function summon({ data, account, now, body }: PlayerCall) {
  const { id, mid, rank, summonerName, level, tier, hp, maxHp, lat, lng } = fields(
    body,
    ["id", "mid", "rank", "summonerName"],
    ["level", "tier", "hp", "maxHp", "lat", "lng"],
  );
  if (!id.startsWith("pub:raid:") || hp <= 0) throw new Refusal(400, "This is no public raid.");
  const raid = { type: "raid", mid, level, tier, rank, maxHp, pos: [lat, lng], summonerName };
  const site = JSON.stringify({ ...raid, public: true, visibility: "public" });
  // The page may send the same raid twice: the first one stands, with the wounds that it has by now.
  data.run`INSERT INTO raids (id, account, site, hp, exp)
    VALUES (${id}, ${account}, ${site}, ${hp}, ${now + stay}) ON CONFLICT DO NOTHING`;
  return { ok: true, raid: toRaid(findRaid(data, id)!) };
}

function damage({ data, now, body }: PlayerCall) {
  const { id, damage } = fields(body, ["id"], ["damage"]);
  if (!Number.isInteger(damage) || damage < 1) throw new Refusal(400, "The damage must be a whole number.");
  const raid = findRaid(data, id);
  if (!raid) throw gone();
  if (raid.hp <= 0) return { gone: true, defeated: true };
  if (raid.exp <= now) return { gone: true, expired: true };
  const hp = Math.max(0, raid.hp - damage);
  data.run`UPDATE raids SET hp = ${hp} WHERE id = ${id}`;
  return { hp, defeated: hp === 0 };
}

function readRaid({ data, now, path }: Call) {
  const raid = findRaid(data, path.id);
  if (!raid || raid.hp <= 0 || raid.exp <= now) throw gone();
  return { raid: toRaid(raid) };
}

function listNearby({ data, now, query }: Call) {
  const [lat, lng, radiusKm] = ["lat", "lng", "radiusKm"].map((name) =>
    Number(query.get(name) || Number.NaN),
  );
  if (![lat, lng, radiusKm].every(Number.isFinite)) throw new Refusal(400, "A position is expected.");
  const alive = data.rows<Row>`SELECT * FROM raids WHERE hp > 0 AND exp > ${now}`.map(toRaid);
  const asked = query.get("ids")?.split(",") ?? [];
  return {
    ok: true,
    raids: alive.filter(({ pos }) => distM(pos, [lat, lng]) <= radiusKm * 1000),
    goneIds: asked.filter((id) => !alive.some((raid) => raid.id === id)),
  };
}

function findRaid(data: Data, id: string) {
  return data.row<Row>`SELECT * FROM raids WHERE id = ${id}`;
}

function toRaid({ id, site, hp, exp }: Row) {
  return { id, ...JSON.parse(site), hp, exp, defeated: hp <= 0 };
}

function gone() {
  return new Refusal(404, "This raid is gone.");
}
