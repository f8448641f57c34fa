// What the clients report about themselves: one line each in the server's own log, without names.
import * as v from "valibot";
import { type PlayerCall, player, word } from "./route";

const report = v.looseObject({ event: word });

export const routes = [player("POST /api/player/log", logEvent, report)];

function logEvent({ body: { event, level, sync_rev, details }, log }: PlayerCall<typeof report>) {
  log(JSON.stringify({ event, level, sync_rev, details }).slice(0, 500));
  return undefined;
}
