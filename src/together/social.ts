/** What the server knows of the hero's friends and of his party on other phones. */

import { $ } from "../basics/page-elements";
import { SECOND } from "../basics/time";
import type { HeroLook } from "../figures/hero-look";
import { askServer } from "../online/ask-server";
import { G, layer, provide } from "../registry";
import type { Building, CosmeticsState } from "../save/save-record";
import { creditExp, deliverExp } from "./party/exp-shares";

declare module "../registry" {
  interface Social {
    /** The server's last answer; null until the first. */
    st: SocialState | null;
    /** When it was asked, and when it has answered last. */
    lastPoll: number;
    lastAnswer: number;
    /** Asks the server, when it is time. */
    tick(): void;
    /** Asks the server now, unless it is being asked. */
    poll(): Promise<void>;
    /** One deed of the player: tells him how it went, and shows it. Null when the server has refused it. */
    act<Answer = object>(
      path: string,
      body: object,
      done?: string | ((answer: Answer) => string),
    ): Promise<Answer | null>;
    /** Requests and invitations that wait for an answer. */
    pending(): number;
    /** Shows on the button of the friends what waits there. */
    badge(): void;
  }
}

export interface SocialState {
  /** The player's own id. */
  me: string;
  friends: PlayerCard[];
  /** Who asks to become a friend, and whom the player has asked. */
  incoming: PlayerCard[];
  outgoing: PlayerCard[];
  invites: { party_id: string; from: PlayerCard }[];
  party: ServerParty | null;
  /** What members have won for the hero. */
  exp?: { id?: number; exp: number; from: string }[];
}

export interface ServerParty {
  leader: string;
  max: number;
  /** The player included. */
  members: PlayerCard[];
  invited: PlayerCard[];
}

/** Another player, as every list shows him. */
export interface PlayerCard {
  id: string;
  name: string;
  level: number;
  classId?: string;
  className?: string;
  tier?: number;
  online?: boolean;
  /** In milliseconds. */
  last_seen?: number | null;
  look?: HeroLook | null;
  cosm?: Partial<Pick<CosmeticsState, "outfit" | "aura" | "mani" | "mani2" | "title">> | null;
  /** What he wears on his profile, by their ids. */
  badges?: string[];
  /** Of a party member: he counts for its bonuses. */
  active?: boolean;

  // Only friends and party members hear where somebody is and lives.
  lat?: number | null;
  lon?: number | null;
  originTown?: { name?: string; lat?: number; lng?: number } | null;
  buildings?: Building[];
}

const PAUSE = { open: 6 * SECOND, closed: 25 * SECOND };

export function install() {
  let running: Promise<void> | undefined;
  const never = Number.NEGATIVE_INFINITY;
  provide(G.social, { st: null, lastPoll: never, lastAnswer: never, tick, pending, badge });
  provide(G.social, {
    async poll() {
      if (running || !G.auth.getToken() || !G.state?.player) return;
      G.social.lastPoll = Date.now();
      running = ask().finally(() => {
        running = undefined;
      });
      await running;
    },
    async act<Answer>(path: string, body: object, done?: string | ((answer: Answer) => string)) {
      try {
        const answer = await askServer<Answer>(path, body);
        if (done) G.toast(typeof done === "string" ? done : done(answer), "good");
        await running; // it may have been answered before the deed
        await G.social.poll();
        G.ui.rerender();
        return answer;
      } catch (error) {
        G.toast((error as Error).message, "warn");
        return null;
      }
    },
  });
  layer(G, "isPerson", (earlier) => (name) => {
    return earlier(name) || everyCard().some((card) => card.name === name);
  });
  G.bus.on("beat", () => G.social.tick());
  document.addEventListener("visibilitychange", () => document.hidden || G.social.poll(), {
    signal: G.signal,
  });
}

function tick() {
  const pause = isWatched() ? PAUSE.open : PAUSE.closed;
  if (!document.hidden && Math.abs(Date.now() - G.social.lastPoll) >= pause) G.social.poll();
}

/** The player looks at his friends: he wants to know more often. */
function isWatched() {
  return !!$("#modal.open :is(.company, .public-profile)");
}

/** What is drawn anew under a finger would lose the tap, and a field its text. */
function isTouched() {
  return !!$("#modal :active, #modal :is(input, textarea):focus");
}

/** Without an answer, what was known before still holds. */
async function ask() {
  try {
    await deliverExp().catch(() => {}); // the server takes only so many at once
    const before = G.social.st;
    const now = await askServer<SocialState>(`/social/state?paid=${G.state.expPaid ?? 0}`);
    if (!G.state?.player) return; // somebody has signed out meanwhile
    provide(G.social, { st: now, lastAnswer: Date.now() });
    creditExp(now.exp);
    if (before) tellNews(before, now);
    G.social.badge();
    if (isWatched() && !isTouched()) G.ui.rerender();
  } catch {}
}

function tellNews(before: SocialState, now: SocialState) {
  const asked = new Set(before.incoming.map(({ id }) => id));
  for (const { id, name } of now.incoming) {
    if (!asked.has(id)) G.toast(`${name} wants to be your friend`, "gold");
  }
  const invited = new Set(before.invites.map(({ party_id }) => party_id));
  for (const { party_id, from } of now.invites) {
    if (!invited.has(party_id)) G.toast(`${from.name} invites you to a party`, "gold");
  }
  const online = new Set(before.friends.filter((friend) => friend.online).map(({ id }) => id));
  for (const { id, name, online: isOnline } of before.friends.length ? now.friends : []) {
    if (isOnline && !online.has(id)) G.toast(`${name} is online`, "good");
  }
}

/** Of all the players that the lists know. */
export function everyCard() {
  const { friends = [], incoming = [], outgoing = [], invites = [], party } = G.social.st ?? {};
  return [friends, incoming, outgoing, invites.map(({ from }) => from), party?.members ?? []].flat();
}

function pending() {
  const { incoming = [], invites = [] } = G.social.st ?? {};
  return incoming.length + invites.length;
}

function badge() {
  const badge = $("#party-n");
  if (!badge || !G.social.st) return;
  const waiting = G.social.pending();
  const online = G.social.st.friends.filter((friend) => friend.online).length;
  badge.textContent = waiting ? `!${waiting}` : String(online);
  badge.classList.toggle("alert", waiting > 0);
  badge.hidden = false;
}
