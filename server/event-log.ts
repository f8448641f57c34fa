// What the clients report about themselves: one line each in the server's own log, without names.
import { isRecord, type PlayerCall, player, Refusal } from "./route";

export const routes = [player("POST /api/player/log", logEvent)];

function logEvent({ body, log }: PlayerCall) {
  const { event, level, sync_rev, details } = isRecord(body) ? body : {};
  if (typeof event !== "string") throw new Refusal(400, "An event is expected.");
  log(JSON.stringify({ event, level, sync_rev, details }).slice(0, 500));
  return undefined;
}
