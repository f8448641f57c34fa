/** The game server in a process of its own, as players have it, and the heroes that it is sent. */
import { spawn } from "node:child_process";
import { once } from "node:events";
import { type Agent, request } from "node:http";

/** Starts it from a checkout of the game, on a free port, for as long as the work takes. */
export async function served<Result>(
  checkout: string,
  folder: string,
  work: (url: string) => Promise<Result>,
) {
  const server = spawn(process.execPath, ["tools/run.mjs", "server/main.ts"], {
    cwd: checkout,
    env: { ...process.env, PORT: "0", HALVENIR_DATA: folder },
    stdio: ["ignore", "pipe", "inherit"],
  });
  try {
    const [line] = await once(server.stdout, "data");
    server.stdout.resume();
    return await work(/http:[^ ]+(?=\/game\.html)/.exec(String(line))![0]);
  } finally {
    server.kill();
    await once(server, "exit");
  }
}

/** A bag of so many letters of JSON. */
export function fullBag(size: number) {
  const inventory: object[] = [];
  for (let length = 0; length < size; ) {
    const uid = Math.random().toString(36).slice(2);
    const kind = { type: "sword", tier: 1 + (length % 9), q: length % 5, lvl: 1 };
    const item = { uid, ...kind, acq: Date.now() - length };
    length += JSON.stringify(item).length + 1;
    inventory.push(item);
  }
  return inventory;
}

/** Gives the status of the answer, or 0 if the line was cut. With a body it is a sync, else a question. */
export function ask(url: string, token: string, agent: Agent, packed?: Buffer) {
  const headers = { Authorization: `Bearer ${token}`, ...(packed && { "Content-Encoding": "gzip" }) };
  const sent = request(url, { method: packed ? "POST" : "GET", headers, agent }).end(packed);
  return new Promise<number>((resolve) => {
    sent.on("error", () => resolve(0));
    sent.on("response", (answer) => {
      answer.resume().on("close", () => resolve(answer.complete ? answer.statusCode! : 0));
    });
  });
}
