/** What the server knows of the hero's friends and of his party on other phones. */

import * as v from "valibot";
import { count, ifSound, listOf, serverId, shownName, soundParts, word } from "../basics/forms";
import { guarded } from "../basics/guarded";
import { $, show } from "../basics/page-elements";
import { SECOND } from "../basics/time";
import { askServer, tryServer } from "../online/ask-server";
import { G, layer, provide } from "../registry";
import { redrawUntouched, redrawWith } from "../ui/windows/window-shell";
import { creditExp, deliverExp } from "./party/exp-shares";
import { MOST_MEMBERS } from "./party/party-limits";
import { playerCard } from "./profiles/profile-form";

declare module "../registry" {
  interface Social {
    /** The server's last answer; null until the first. */
    st: SocialState | null;
    /** When it was asked, and when it has answered last. */
    lastPoll: number;
    lastAnswer: number;
    /** Once there is somebody to ask for: from then on the server is asked again and again. */
    start(): void;
    /** Asks the server, when it is time. */
    tick(): void;
    /** Asks the server now, unless it is being asked, and ends with its answer. */
    poll(): Promise<void>;
    /** One deed of the player: tells him how it went, and shows it. Null when the server has refused it. */
    act(path: string, body: object, done?: string | ((answer: Outcome) => string)): Promise<Outcome | null>;
    /** Requests and invitations that wait for an answer. */
    pending(): number;
    /** Shows on the button of the friends what waits there. */
    badge(): void;
  }
}

export type SocialState = v.InferOutput<typeof socialState>;
export type ServerParty = NonNullable<SocialState["party"]>;

const cards = v.fallback(listOf(playerCard), []);
const socialState = v.object({
  /** The player's own id. */
  me: serverId,
  friends: cards,
  /** Who asks to become a friend, and whom the player has asked. */
  incoming: cards,
  outgoing: cards,
  invites: v.fallback(listOf(v.object({ party_id: serverId, from: playerCard })), []),
  party: v.fallback(
    v.nullable(
      v.object({
        leader: v.fallback(v.nullable(serverId), null),
        max: v.fallback(count, MOST_MEMBERS),
        /** The player included. */
        members: listOf(playerCard),
        invited: cards,
      }),
    ),
    null,
  ),
  /** What members have won for the hero. */
  exp: ifSound(listOf(v.object({ id: ifSound(count), exp: count, from: v.fallback(shownName, "") }))),
});

type Outcome = v.InferOutput<typeof outcome>;

/** What a deed has come to, where that is open. Of most nobody reads an answer. */
const outcome = v.fallback(
  soundParts({
    /** Of a request: "accepted", or it waits. */
    status: word,
    /** The player's note, as it is kept. */
    bio: word,
  }),
  {},
);

/** Where the player looks at others. */
const WATCHED = ":is(.company, .public-profile)";
const PAUSE = { open: 6 * SECOND, closed: 25 * SECOND };

export function install() {
  let hasStarted = false;
  let running: Promise<void> | undefined;
  /** A second tap asks for nothing new. */
  const underWay = new Map<string, ReturnType<typeof act>>();
  const never = Number.NEGATIVE_INFINITY;
  provide(G.social, { st: null, lastPoll: never, lastAnswer: never, tick, pending, badge });
  provide(G.social, {
    start() {
      if (hasStarted) return;
      hasStarted = true;
      G.bus.on("beat", () => G.social.tick());
      document.addEventListener("visibilitychange", () => document.hidden || G.social.poll(), {
        signal: G.signal,
      });
      G.auth.syncProgress(); // the others see him as he is now
      G.social.poll();
    },
    async poll() {
      if (!running) {
        if (!G.auth.getToken() || !G.state?.player) return;
        G.social.lastPoll = Date.now();
        running = ask().finally(() => {
          running = undefined;
        });
      }
      await running;
    },
    act(path, body, done) {
      const deed = JSON.stringify([path, body]);
      const begun = underWay.get(deed) ?? act(path, body, done).finally(() => underWay.delete(deed));
      underWay.set(deed, begun);
      return begun;
    },
  });
  layer(G, "isPerson", (earlier) => (name) => {
    return earlier(name) || everyCard().some((card) => card.name === name);
  });
  G.bus.on("beat", () => G.auth.getToken() && G.state?.player && G.social.start());

  async function act(...[path, body, done]: Parameters<typeof G.social.act>) {
    try {
      const answer = await askServer(path, outcome, body);
      await running; // it may have been answered before the deed
      if (done) G.toast(typeof done === "string" ? done : done(answer), "good");
      await G.social.poll();
      redrawWith(WATCHED);
      return answer;
    } catch (error) {
      G.toast((error as Error).message, "warn");
      return null;
    }
  }
}

function tick() {
  const pause = isWatched() ? PAUSE.open : PAUSE.closed;
  if (!document.hidden && Math.abs(Date.now() - G.social.lastPoll) >= pause) G.social.poll();
}

/** The player looks at his friends: he wants to know more often. */
function isWatched() {
  return !!$(`#modal.open ${WATCHED}`);
}

/** Without an answer, what was known before still holds. */
async function ask() {
  await deliverExp();
  const now = await tryServer(`/social/state?paid=${G.state?.expPaid ?? 0}`, socialState);
  if (now && G.state?.player) guarded(() => takeIn(now)); // unless somebody has signed out meanwhile
}

function takeIn(now: SocialState) {
  const before = G.social.st;
  provide(G.social, { st: now, lastAnswer: Date.now() });
  creditExp(now.exp);
  if (before) tellNews(before, now);
  G.social.badge();
  if (isWatched()) redrawUntouched();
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
  for (const { id, name, online: isOnline } of now.friends) {
    if (isOnline && !online.has(id) && before.friends.length) G.toast(`${name} is online`, "good");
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
  show(badge, waiting ? `!${waiting}` : String(online));
  badge.classList.toggle("alert", waiting > 0);
  badge.hidden = false;
}
