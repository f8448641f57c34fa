/** What tests do to the server's data, and no client can ask for. */
import { storedCharacter } from "../server/characters";
import type { Data } from "../server/database";

/** The character as another device of the player has sent it meanwhile. */
export function playElsewhere(data: Data, nickname: string, change: object) {
  const { account } = data.row<{ account: string }>`SELECT account FROM characters WHERE name = ${nickname}`!;
  const sent = JSON.stringify({ data: { ...storedCharacter(data, account).character, ...change } });
  data.run`UPDATE characters SET revision = revision + 1, nonces = '[]', sent = ${sent}
    WHERE name = ${nickname}`;
  if ("inventory" in change) {
    data.run`UPDATE characters SET inventoryTime = ${Date.now()} WHERE name = ${nickname}`;
  }
}

/** The next sync is answered with this correction; `outcome` are the character's fields after it. */
export function correctNext(data: Data, nickname: string, guard: object, outcome: object) {
  data.run`INSERT INTO corrections SELECT account, ${JSON.stringify(guard)}, ${JSON.stringify(outcome)}
    FROM characters WHERE name = ${nickname}`;
}

export function sendMessage(
  data: Data,
  nickname: string,
  { type = "system", t = "", b = "", at = Date.now() },
) {
  data.run`INSERT INTO messages SELECT account, ${type}, ${t}, ${b}, ${at}
    FROM characters WHERE name = ${nickname}`;
}

/** What the Android app is told about its newest version. */
export function setVersion(data: Data, info: object) {
  data.run`DELETE FROM versions`;
  data.run`INSERT INTO versions VALUES (${JSON.stringify(info)})`;
}
