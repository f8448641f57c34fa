// A claimed Royal Bounty: the game pays it out, the server only has to agree.
import { fields, type PlayerCall, player, Refusal } from "./route";

export const routes = [player("POST /api/guilds/watch/bounty", claimBounty)];

function claimBounty({ body }: PlayerCall) {
  const { kind } = fields(body, ["kind"]);
  if (!["level", "gnosis", "gold"].includes(kind)) throw new Refusal(400, "There is no such Bounty.");
  return { ok: true };
}
