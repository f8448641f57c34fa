// A claimed Royal Bounty: the game pays it out, the server only has to agree.
import * as v from "valibot";
import { player } from "./route";

const bounty = v.object({ kind: v.picklist(["level", "gnosis", "gold"]) });

export const routes = [player("POST /api/guilds/watch/bounty", () => ({ ok: true }), bounty)];
