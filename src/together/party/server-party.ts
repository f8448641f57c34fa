/** The party on other phones: who belongs to it, and what it brings. The server keeps it. */

import { guarded } from "../../basics/guarded";
import { distM } from "../../basics/places";
import { MINUTE } from "../../basics/time";
import { G, layer, provide } from "../../registry";
import type { PlayerCard } from "../profiles/profile-form";
import { giveExp } from "./exp-shares";
import { canShare } from "./party-limits";
import { NEAR_M, strengthen } from "./party-rules";

declare module "../../registry" {
  interface Social {
    /** The other members, or only those who play now. */
    mates(activeOnly?: boolean): PlayerCard[];
    /** Those of them who stand near the hero. */
    nearMates(): PlayerCard[];
    /** Those who get a share of what the hero wins. */
    sharingMates(): PlayerCard[];
  }
}

/** After such a silence of the server nobody knows who still plays. */
const OUTDATED = 2 * MINUTE;

export function install() {
  provide(G.social, { mates, nearMates, sharingMates });
  const isNear = () => G.social.nearMates().length > 0;
  strengthen(
    () => !G.partyNear().length && isNear(),
    () => !G.state.party && isNear(),
  );
  layer(G, "boostRewards", (earlier) => (rewards, ...fight) => {
    earlier(rewards, ...fight);
    guarded(() => {
      rewards.exp = split(rewards.exp);
    });
  });
}

function mates(activeOnly = false) {
  const { me, party } = G.social.st ?? {};
  return party?.members.filter(({ id, active }) => id !== me && (active || !activeOnly)) ?? [];
}

function nearMates() {
  const { pos } = G.geo;
  if (!pos) return [];
  return G.social
    .mates(true)
    .filter(({ lat, lon }) => lat != null && lon != null && distM(pos, [lat, lon]) <= NEAR_M);
}

function sharingMates() {
  return G.social.mates(true).filter(({ level }) => canShare(level, G.state.player.level));
}

/** What the winner keeps. As much goes to each of the others. */
function split(exp: number) {
  const isOutdated = Date.now() - G.social.lastAnswer > OUTDATED;
  const sharing = isOutdated ? [] : G.social.sharingMates();
  const share = Math.floor(exp / (sharing.length + 1));
  if (!sharing.length || !(share > 0)) return exp;
  giveExp(
    share,
    sharing.map(({ id }) => id),
  );
  return share;
}
