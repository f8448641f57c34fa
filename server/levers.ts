// What tests do to the server's data, and no client can ask for.
import type { Data } from "./database";

/** The character as another device of the player has sent it meanwhile. */
export function playElsewhere(data: Data, nickname: string, change: object) {
  const { record } = data.row<{ record: string }>("SELECT record FROM characters WHERE name = ?", nickname)!;
  data.run(
    `UPDATE characters SET revision = revision + 1, nonces = '[]', record = ?,
       inventoryTime = iif(?, ?, inventoryTime) WHERE name = ?`,
    ...[
      JSON.stringify({ ...JSON.parse(record), ...change }),
      "inventory" in change ? 1 : 0,
      Date.now(),
      nickname,
    ],
  );
}

/** The next sync is answered with this correction; `outcome` are the character's fields after it. */
export function correctNext(data: Data, nickname: string, guard: object, outcome: object) {
  data.run(
    "INSERT INTO corrections SELECT account, ?, ? FROM characters WHERE name = ?",
    ...[JSON.stringify(guard), JSON.stringify(outcome), nickname],
  );
}
