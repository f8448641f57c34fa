// Starts the local game server for people. Settings: PORT, HOST, HALVENIR_DATA.
import { join } from "node:path";
import { startServer } from "./game-server";

const {
  PORT = "8080",
  HOST = "127.0.0.1",
  HALVENIR_DATA = join(import.meta.dirname, "../data"),
} = process.env;

try {
  const server = await startServer({
    port: Number(PORT),
    host: HOST,
    folder: HALVENIR_DATA,
    log: console.log,
  });
  for (const signal of ["SIGINT", "SIGTERM"]) process.once(signal, () => server.stop());
  // One name for this machine: a save belongs to the name that its page was opened by.
  const url = server.url.replace(/127\.0\.0\.1|0\.0\.0\.0/, "localhost");
  console.log(`Halvenir is ready: ${url}/game.html`);
} catch (error) {
  const { code, message } = error as NodeJS.ErrnoException;
  const known: Record<string, string> = {
    EADDRINUSE: `Port ${PORT} is taken. Stop the other program, or choose another port: PORT=8081 npm start`,
    ERR_SOCKET_BAD_PORT: `PORT is "${PORT}", but must be a number up to 65535.`,
  };
  console.error(known[code!] ?? `The game server cannot start: ${message}`);
  process.exit(1);
}
