// Messages of the server to single players.
import { type PlayerCall, player } from "./route";

export const tables = `
  CREATE TABLE IF NOT EXISTS messages (
    account TEXT NOT NULL REFERENCES accounts ON DELETE CASCADE,
    type TEXT NOT NULL,
    title TEXT NOT NULL,
    body TEXT NOT NULL,
    at INTEGER NOT NULL
  );
  CREATE INDEX IF NOT EXISTS messages_of_account ON messages (account);`;

export const routes = [player("GET /api/inbox", readInbox)];

function readInbox({ data, account }: PlayerCall) {
  const messages = data.rows<{ type: string; title: string; body: string; at: number }>`
    SELECT type, title, body, at FROM messages WHERE account = ${account} ORDER BY at`;
  return { messages: messages.map(({ type, title, body, at }) => ({ type, t: title, b: body, at })) };
}
