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
  console.log(`Halvenir is ready: ${server.url}/game.html`);
} catch (error) {
  const { code, message } = error as NodeJS.ErrnoException;
  console.error(
    code === "EADDRINUSE"
      ? `Port ${PORT} is taken. Stop the other program, or choose another port: PORT=8081 npm start`
      : `The game server cannot start: ${message}`,
  );
  process.exit(1);
}
