// What the clients report about themselves: one line each in the server's own log, without names.
import * as v from "valibot";
import { take } from "./allowances";
import { type PlayerCall, player, word } from "./route";

const report = v.looseObject({ event: word });

export const routes = [player("POST /api/player/log", logEvent, report)];

/** More than one game has to tell, whatever goes wrong in it. */
const reports = { what: "report", atOnce: 60, pause: 60_000 };

function logEvent({ data, now, account, body, log }: PlayerCall<typeof report>) {
  take(data, now, reports, account);
  const { event, level, sync_rev, details } = body;
  log(JSON.stringify({ event, level, sync_rev, details }).slice(0, 500));
  return undefined;
}
