// The Orders that players have founded: who belongs to which, and what their leaders tell of them.
import { randomUUID } from "node:crypto";
import * as v from "valibot";
import { clamp } from "../src/basics/numbers";
import { charter, LONGEST_MOTTO, level, MOST_HELD } from "../src/player-orders/charter";
import type { Data } from "./database";
import { cardOf } from "./players";
import { amount, type PlayerCall, player, Refusal, word } from "./route";

export const tables = `
  CREATE TABLE IF NOT EXISTS playerOrders (
    id TEXT PRIMARY KEY,
    name TEXT NOT NULL,
    el TEXT NOT NULL,
    lang TEXT NOT NULL,
    engagement TEXT NOT NULL,
    minLvl INTEGER NOT NULL,
    motto TEXT NOT NULL DEFAULT '',  -- this and the rest as the leader was synced last
    level INTEGER NOT NULL DEFAULT 1,
    orns INTEGER NOT NULL DEFAULT 0,
    treasury INTEGER NOT NULL DEFAULT 0
  );
  CREATE TABLE IF NOT EXISTS orderMembers ( -- in the order in which they came; the first one leads
    account TEXT PRIMARY KEY REFERENCES accounts ON DELETE CASCADE,
    playerOrder TEXT NOT NULL REFERENCES playerOrders ON DELETE CASCADE,
    benched INTEGER NOT NULL DEFAULT 0,
    contrib INTEGER NOT NULL DEFAULT 0
  );
  CREATE INDEX IF NOT EXISTS orderMembers_of_order ON orderMembers (playerOrder);`;

const SHOWN = 200;

const which = v.object({ orderId: word });

const held = v.fallback(
  v.pipe(
    amount,
    v.transform((sum) => clamp(Math.floor(sum), 0, MOST_HELD)),
  ),
  0,
);
/** What is read out of a member's hero. Whatever is not sound in it, counts as not there. */
const membership = v.object({
  _ext: v.object({
    kingdom: v.object({
      id: word,
      motto: v.fallback(
        v.pipe(
          v.string(),
          v.transform((text) => text.slice(0, LONGEST_MOTTO)),
        ),
        "",
      ),
      level: v.fallback(level, 1),
      orns: held,
      florens: held,
      myContrib: held,
      benched: v.fallback(v.boolean(), false),
    }),
  }),
});

export const routes = [
  player("GET /api/orders", list),
  player("GET /api/orders/:id/roster", roster),
  player("POST /api/orders/create", found, charter),
  player("POST /api/orders/join", join, which),
  player("POST /api/orders/leave", leave),
];

function list({ data }: PlayerCall) {
  const orders = data.rows<object>`
    SELECT o.id, o.name, el, lang, engagement, minLvl AS min_lvl, motto, level, orns, treasury,
      count(*) AS member_count, min(m.rowid) AS first, nickname AS arch_magister_name
    FROM orderMembers m JOIN playerOrders o ON o.id = playerOrder JOIN accounts a ON a.id = account
    GROUP BY o.id ORDER BY member_count DESC, o.rowid LIMIT ${SHOWN}`;
  return { orders: orders.map((order) => ({ ...order, first: undefined, crest: "🏰" })) };
}

interface Member {
  account: string;
  benched: number;
  contrib: number;
}

function roster({ data, now, path: { id } }: PlayerCall) {
  const members = data.rows<Member>`SELECT account, benched, contrib FROM orderMembers
    WHERE playerOrder = ${id} ORDER BY rowid LIMIT ${SHOWN}`;
  return {
    roster: members.map(({ account, benched, contrib }, i) => {
      const { name, level, className = "" } = cardOf(data, account, now);
      const role = i ? "Initiate" : "Arch-Magister";
      return { name, role, lvl: level, cls: className, benched: !!benched, contrib };
    }),
  };
}

function found({ data, account, body }: PlayerCall<typeof charter>) {
  const { name, el, lang, engagement, minLvl } = body;
  // Who has heard no answer sends it again.
  const known = data.row<{
    id: string;
  }>`SELECT o.id FROM playerOrders o JOIN orderMembers m ON playerOrder = o.id
    WHERE account = ${account} AND name = ${name}
      AND m.rowid = (SELECT min(rowid) FROM orderMembers WHERE playerOrder = o.id)`;
  if (known) return { order: known };
  const id = randomUUID();
  data.run`INSERT INTO playerOrders (id, name, el, lang, engagement, minLvl)
    VALUES (${id}, ${name}, ${el}, ${lang}, ${engagement}, ${minLvl})`;
  enter(data, account, id);
  return { order: { id } };
}

function join({ data, account, body: { orderId } }: PlayerCall<typeof which>) {
  const current = data.row<{ playerOrder: string }>`
    SELECT playerOrder FROM orderMembers WHERE account = ${account}`;
  if (current?.playerOrder === orderId) return undefined; // sent twice, or a leader who would lose his place
  if (!data.row`SELECT 1 FROM playerOrders WHERE id = ${orderId}`)
    throw new Refusal(404, "This Order no longer exists.");
  enter(data, account, orderId);
  return undefined;
}

function leave({ data, account }: PlayerCall) {
  data.run`DELETE FROM orderMembers WHERE account = ${account}`;
  forgetEmpty(data);
  return undefined;
}

/** Nobody belongs to two Orders. */
function enter(data: Data, account: string, id: string) {
  data.run`DELETE FROM orderMembers WHERE account = ${account}`;
  data.run`INSERT INTO orderMembers (account, playerOrder) VALUES (${account}, ${id})`;
  forgetEmpty(data);
}

/** Also those whose last member has deleted his account. */
function forgetEmpty(data: Data) {
  data.run`DELETE FROM playerOrders WHERE id NOT IN (SELECT playerOrder FROM orderMembers)`;
}

/** Notes what a member says of himself as he is synced now, and a leader of his Order. */
export function noteMembership(data: Data, account: string, hero: unknown) {
  const { success, output } = v.safeParse(membership, hero);
  if (!success) return;
  const { id, motto, level, orns, florens, myContrib, benched } = output._ext.kingdom;
  data.run`UPDATE orderMembers SET benched = ${Number(benched)}, contrib = ${myContrib}
    WHERE account = ${account} AND playerOrder = ${id}`;
  data.run`UPDATE playerOrders SET motto = ${motto}, level = ${level}, orns = ${orns}, treasury = ${florens}
    WHERE id = ${id} AND ${account} = (SELECT account FROM orderMembers WHERE playerOrder = ${id}
      ORDER BY rowid LIMIT 1)`;
}
