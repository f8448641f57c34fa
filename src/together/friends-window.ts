/** The friends: who they are, the party, and what waits for an answer. */

import { $, type Child, h } from "../basics/page-elements";
import { G } from "../registry";
import { longList } from "../ui/long-list";
import { button, buttonRow, dialog, empty, niche, picture, row, section, typed, wayOut } from "../ui/parts";
import { acceptFriendship, askForFriendship, inviteToParty, isMate } from "./friend-deeds";
import { partyTab, waiting } from "./party/party-tab";
import { calling, playerRow, seen } from "./player-row";
import type { PlayerCard } from "./profiles/profile-form";
import type { SocialState } from "./social";

declare module "../registry" {
  interface Screens {
    friends(tab?: "f" | "p" | "r"): void;
    party(): void;
  }
}

const LONGEST_NAME = 16;
const NOBODY =
  "No friends yet. Add a player by name above. When they accept, you will see when they are online and can invite them to your party.";

export function install() {
  // The party has no window of its own here; it is the "p" tab of the friends.
  G.screens.party = () => G.screens.friends("p");
  // The tabs get functions, not finished content, so each drawing reads the state of that moment.
  G.screens.friends = (tab) => {
    const tabs = [
      { key: "f", label: "Friends", render: draw(friendsTab) },
      { key: "p", label: "Party", render: draw(partyTab) },
      { key: "r", label: requestsLabel, render: draw(requestsTab) },
    ];
    // A tab that is asked for wins. Without one, the window opens on the requests if something is
    // pending, else on the friends.
    G.ui.modal("Friends", tabs, tab ?? (G.social.pending() ? "r" : "f"));
    // The window is already open with the state last known, so nobody waits for the server before
    // seeing it.
    G.social.poll();
  };
}

/**
 * Handed over as a function, so the count isn't fixed at the opening: 3 pending give "Requests
 * (3)", none gives the bare word.
 */
function requestsLabel() {
  const waiting = G.social.pending();
  return waiting ? `Requests (${waiting})` : "Requests";
}

/** Without an answer of the server there is nobody to be shown. */
function draw(tab: (state: SocialState | null) => Child[]) {
  return (body: HTMLElement) => body.append(h("div", { class: "company" }, tab(G.social.st)));
}

function friendsTab(state: SocialState | null) {
  // The field for adding and the hero's own row stand even without a state; only the list of
  // friends gives way to a note.
  return [adding(), ownRow(), state ? friends(state) : empty(waiting("Log in to use friends."))];
}

function adding() {
  const field = h("input", {
    class: "search",
    placeholder: "Player name",
    maxlength: LONGEST_NAME,
    enterkeyhint: "send",
    autocorrect: "off",
    autocapitalize: "off",
    spellcheck: "false",
  });
  const add = async () => {
    const name = field.value.trim();
    // An empty name asks nothing. The field is cleared only after a truthy answer, so otherwise
    // the name stays there to be corrected or sent again.
    if (name && (await askForFriendship(name))) field.value = "";
  };
  const send = (event: Event) => {
    // Without this the browser would submit the form itself and load the page anew, ending the
    // running game.
    event.preventDefault();
    add();
  };
  return h("form", { class: "add", onsubmit: send }, field, h("button", { class: "btn" }, "+ Add"));
}

function ownRow() {
  const { name } = G.state.player;
  return row({
    image: niche(G.cosm.figure()),
    name: typed(name),
    note: h("p", {}, "Your profile · tap to view"),
    // The hero's id on the server is known only from a state; until one is there, "self" stands
    // for it.
    onTap: () => G.social.openProfile(G.social.st?.me ?? "self"),
    look: "soul here",
  });
}

function friends({ friends }: SocialState) {
  const online = friends.filter((friend) => friend.online).length;
  const list = h("div");
  // The list is handed the body of the window as its view, so this has to be drawn while a window
  // is open.
  const body = $("#modal-body")!;
  // Sorts a copy, because sort changes its array and this one belongs to the shared state. Online
  // friends come first, and the sort is stable: A offline, B online, C offline become B, A, C.
  const inOrder = [...friends].sort((a, b) => Number(b.online) - Number(a.online));
  if (friends.length) longList(list, inOrder, friendRow, { view: body });
  return section(
    `Friends (${friends.length})`,
    h("p", { class: "sum" }, `${online} online`),
    friends.length ? list : empty(NOBODY),
  );
}

function friendRow(friend: PlayerCard) {
  const open = () => openDeeds(friend);
  const { name } = friend;
  // The button shows only a plus sign, so the friend's name is its label for screen readers.
  return playerRow(friend, {
    deed: h("button", { class: "orb", "aria-label": name, "data-noi18n": "", onclick: open }, "+"),
  });
}

function openDeeds(friend: PlayerCard) {
  const { id, name } = friend;
  const close = () => G.ui.closePopup();
  // Wraps a deed so that the popup is closed before the deed runs. The other order could close a
  // popup that the deed itself has opened.
  const after = (deed: () => unknown) => () => {
    close();
    deed();
  };
  dialog("friend-deeds", () => [
    G.social.fig(friend, "mid"),
    h("h2", {}, typed(name)),
    h("p", { class: "note" }, calling(friend)),
    button(
      "View profile",
      after(() => G.social.openProfile(id)),
      "wide",
    ),
    !isMate(id) &&
      button(
        "Invite to party",
        after(() => inviteToParty(friend)),
        "gold wide",
      ),
    button("Remove friend", () => askToRemove(friend), "danger wide"),
    wayOut("Close", "wide"),
  ]);
}

/**
 * Only asks; the server hears of it when "Remove" is pressed in the second popup.
 */
function askToRemove({ id, name }: PlayerCard) {
  const remove = () => {
    G.ui.closePopup();
    G.social.act("/social/friends/remove", { id }, "Friend removed");
  };
  G.ui.popup(
    (body) =>
      body.append(
        h("h2", {}, "Remove friend?"),
        h("p", { class: "question" }, typed(name)),
        buttonRow(wayOut("Cancel"), button("Remove", remove, "danger")),
      ),
    { dim: true, over: true },
  );
}

function requestsTab(state: SocialState | null) {
  // No state means that no answer has come, which is told apart from an answer with three empty
  // lists.
  if (!state) return [empty("Connecting…")];
  const { invites, incoming, outgoing } = state;
  if (!invites.length && !incoming.length && !outgoing.length) return [empty("No requests right now.")];
  // The double negation turns a length of 0 into false; a bare 0 would be handed on as a child to
  // be drawn.
  return [
    !!invites.length && section("Party invitations", invites.map(summons)),
    !!incoming.length && section("Friend requests", incoming.map(request)),
    !!outgoing.length && section("Sent requests", outgoing.map(sent)),
  ];
}

/** It hangs from its banner. */
function summons({ party_id, from }: SocialState["invites"][number]) {
  // Both answers go the same way and name the party, not the player who invites. Declining gives
  // no message to show.
  const answer = (accept: boolean, done?: string) =>
    G.social.act("/party/respond", { party_id, accept }, done);
  return h(
    "article",
    { class: "summons" },
    picture("ui/party"),
    niche(G.social.fig(from, "mid")),
    h("div", {}, h("b", {}, typed(from.name)), h("p", {}, calling(from)), seen(from)),
    buttonRow(
      button("Decline", () => answer(false)),
      button("Join", () => answer(true, "You joined the party!"), "gold"),
    ),
  );
}

function request(player: PlayerCard) {
  // The same path as acceptFriendship, with accept set to false.
  const decline = () => G.social.act("/social/friends/respond", { id: player.id, accept: false });
  return playerRow(player, {
    deed: h(
      "div",
      { class: "deeds" },
      button("Decline", decline),
      button("Accept", () => acceptFriendship(player)),
    ),
  });
}

function sent(player: PlayerCard) {
  // A request that was sent is withdrawn by the path that also removes a friend, with the id of
  // the other player.
  const cancel = () => G.social.act("/social/friends/remove", { id: player.id });
  return playerRow(player, { deed: button("Cancel", cancel) });
}
