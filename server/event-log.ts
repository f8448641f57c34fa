// What the clients report about themselves: one line each in the server's own log, without names.
import { fields, type PlayerCall, player } from "./route";

export const routes = [player("POST /api/player/log", logEvent)];

function logEvent({ body, log }: PlayerCall) {
  const { event } = fields(body, ["event"]);
  const { level, sync_rev, details } = body as Record<string, unknown>;
  log(JSON.stringify({ event, level, sync_rev, details }).slice(0, 500));
  return undefined;
}
