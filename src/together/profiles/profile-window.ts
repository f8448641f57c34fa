/** The profile of any player: his picture, his gear and his deeds. */

import * as v from "valibot";
import { type ServerId, word } from "../../basics/forms";
import { fmt, round, several } from "../../basics/numbers";
import { own } from "../../basics/own-rows";
import { h } from "../../basics/page-elements";
import { askServer } from "../../online/ask-server";
import { G } from "../../registry";
import { button, buttonRow, dialog, empty, section, typed, wayOut } from "../../ui/parts";
import { redrawWith } from "../../ui/windows/window-shell";
import { acceptFriendship, askForFriendship, inviteToParty, isMate } from "../friend-deeds";
import { seen } from "../player-row";
import { everyCard } from "../social";
import { deedsTab } from "./deeds-tab";
import { dollTab } from "./paper-doll";
import { LONGEST_NOTE, type PlayerProfile, type PublicProfile, playerProfile } from "./profile-form";

declare module "../../registry" {
  interface Social {
    /** Opens a player's profile by his id on the server; "self" is the player's own, as this phone knows it. */
    openProfile(id: ServerId): Promise<void>;
    /** The same by its other name. */
    profile(id: ServerId): Promise<void>;
  }
}

/**
 * The order matters, because the first form that fits wins. An answer with an error is read as
 * one, a sound profile comes next, and the last form takes whatever is left and turns it into an
 * error too. So find has just two shapes to tell apart.
 */
const inspected = v.union([
  v.object({ error: word }),
  playerProfile,
  v.pipe(
    v.unknown(),
    v.transform(() => ({ error: "Profile unavailable." })),
  ),
]);

/**
 * The sheet follows this order. The element is missing here because it is a word and not a number;
 * sheet adds it at the end.
 */
const STATS = {
  hp: "HP",
  mp: "MANA",
  att: "ATTACK",
  def: "DEFENSE",
  mag: "MAGIC",
  res: "RESISTANCE",
  dex: "DEXTERITY",
  ward: "WARD",
  crit: "CRIT",
};

export function install() {
  G.social.profile = (id) => G.social.openProfile(id);
  G.social.openProfile = async (id) => {
    // Remembered before the wait, so that a window opened in the meantime can be noticed
    // afterwards. The cards are renewed before that check, so the lists gain from the answer even
    // when no profile opens.
    const { _lastModal: asked } = G.ui;
    const profile = await find(id);
    if (!profile) return;
    renewCards(profile);
    if (G.ui._lastModal !== asked) return; // the player has gone on meanwhile
    G.ui.modal(
      profile.name,
      [
        { key: "pr", label: "Profile", render: draw(profile, person) },
        { key: "eq", label: "Equipment", render: draw(profile, dollTab) },
        { key: "ac", label: "Achievements", render: draw(profile, deedsTab) },
      ],
      "pr",
      { isName: true },
    );
  };
}

/**
 * Each call runs the tab again on the same profile object. That is why editNote and deed change
 * the object itself before they ask for a redraw.
 */
const draw = (profile: PlayerProfile, tab: (profile: PlayerProfile) => unknown[]) => (body: HTMLElement) =>
  body.append(h("div", { class: "public-profile" }, tab(profile) as Node[]));

/**
 * "self" is answered from this phone without asking the server. The player's own server id is
 * asked for when he is signed in, and falls back to the local profile if that fails. For anybody
 * else a failure ends in a toast and null, which openProfile takes as a reason to stop.
 */
async function find(id: ServerId): Promise<PlayerProfile | null> {
  const isOwn = id === "self" || id === G.social.st?.me;
  const isSignedIn = !!G.auth.getToken();
  if (id === "self" || (isOwn && !isSignedIn)) return ownProfile();
  try {
    // Thrown inside the try, so that a missing sign-in ends in the same toast as a failed request.
    // The player's own profile has already been returned by then.
    if (!isSignedIn) throw new Error("Sign in to inspect other players.");
    const answer = await askServer(`/social/profile/${encodeURIComponent(id)}`, inspected);
    if ("error" in answer) throw new Error(answer.error);
    return answer;
  } catch (error) {
    if (isOwn) return ownProfile();
    G.toast((error as Error).message, "warn");
    return null;
  }
}

/** Without the server. */
function ownProfile(): PlayerProfile {
  // The snapshot is spread first, so the fields named after it win. The day of joining is cut from
  // an ISO string and is therefore the day in UTC.
  const { player, cosm, profileBadges, created } = G.state;
  const { me = "self", friends = [] } = G.social.st ?? {};
  return {
    ...G.social.snapshot(),
    id: me,
    name: player.name || "Halvenir",
    level: player.level,
    classId: player.classId,
    cosm,
    badges: profileBadges,
    friends: friends.length,
    joined: created ? new Date(created).toISOString().slice(0, 10) : null,
    bio: "",
    online: true,
    relation: "self",
  };
}

/** The lists know him from an earlier answer. */
function renewCards({ id, level, tier, classId, className, online, last_seen }: PlayerProfile) {
  const told = Object.entries({ level, tier, classId, className, online, last_seen });
  // Object.assign would copy undefined over what a card already knows, so such fields are dropped.
  // False and null are news and stay, for example online = false.
  const news = Object.fromEntries(told.filter(([, value]) => value !== undefined));
  // There is no early end to the loop, since the same player can have a card in more than one
  // list.
  for (const card of [...everyCard(), ...(G._leaderboardCache ?? [])]) {
    if (card.id === id) Object.assign(card, news);
  }
}

function person(profile: PlayerProfile) {
  return [icon(profile), note(profile), deed(profile), section("Stats", sheet(profile.stats))];
}

/** As a saint on gold ground. */
function icon(profile: PlayerProfile) {
  const { name, level, classId, className, spec, tier = 1, title, faction, friends, relation } = profile;
  const calling = [className ?? G.classDef(classId)?.name ?? classId, spec, G.stars(tier)];
  // The player's own profile is shown as online whatever last_seen says.
  const isOwn = relation === "self";
  return h(
    "header",
    { class: "icon" },
    G.social.fig(profile, "big"),
    G.cosm.titleBadge(title ?? profile.cosm?.title),
    h("h3", { class: "leaf" }, typed(name)),
    h("p", {}, calling.filter(Boolean).join(" · ")),
    h(
      "div",
      { class: "about" },
      h("em", { class: "badge" }, `Level ${level}`),
      seen(isOwn ? { online: true } : profile),
      !!faction && faction !== "None" && h("em", { class: "badge" }, faction),
      h("em", { class: "badge" }, several(friends, "friend")),
      G.companions.badgesOf(profile).map(({ icon, name }) => h("em", { class: "badge" }, `${icon} ${name}`)),
    ),
  );
}

function note(profile: PlayerProfile) {
  const isOwn = profile.relation === "self";
  const nothing = isOwn ? "Tap Edit to write something about yourself." : "—";
  return h(
    "blockquote",
    {},
    h("small", {}, "Note"),
    h("p", {}, profile.bio ? typed(profile.bio) : nothing),
    isOwn && button("Edit", () => editNote(profile)),
  );
}

function editNote(profile: PlayerProfile) {
  // Made once, outside the function that fills the dialog, so that the same field with its text is
  // used whenever the dialog is drawn.
  const field = h("textarea", { rows: 3, maxlength: LONGEST_NOTE, class: "search" }, profile.bio);
  const save = async () => {
    const answer = await G.social.act("/social/bio", { bio: field.value }, "Note saved");
    // Without an answer the dialog and the old note stay as they are, and the text can be sent
    // again.
    if (!answer) return;
    // The player may have closed the dialog while the answer was on its way. Without this test
    // closePopup could close another popup.
    if (field.closest(".open")) G.ui.closePopup();
    // The server's wording goes before the typed one, as it may differ. It must be set before the
    // redraw, which reads it from the profile.
    profile.bio = answer.bio ?? field.value;
    redrawWith(".public-profile");
  };
  dialog("own-note", () => [
    h("h2", {}, "Your note"),
    field,
    h("p", { class: "note" }, "Up to 160 characters. Your friends see it on your profile."),
    buttonRow(wayOut("Cancel"), button("Save", save, "gold")),
  ]);
}

/** What the player can do next with him. */
function deed(profile: PlayerProfile) {
  const { id, name, relation } = profile;
  // The relation decides which button deed returns, so changing it and drawing again moves the
  // player on to the next step, from "none" to "sent" for instance.
  const become = (next: PlayerProfile["relation"]) => {
    profile.relation = next;
    redrawWith(".public-profile");
  };
  const ask = async () => {
    const answer = await askForFriendship(name);
    // An accepted request makes the two friends at once; any other status leaves it waiting as
    // "sent".
    if (answer) become(answer.status === "accepted" ? "friend" : "sent");
  };
  const accept = async () => {
    if (await acceptFriendship(profile)) become("friend");
  };
  if (relation === "none") return button("+ Add friend", ask, "gold wide");
  if (relation === "sent") return h("p", { class: "standing" }, "Request sent");
  if (relation === "received") return button("Accept friend", accept, "gold wide");
  // Covers the player himself and a relation that the server did not tell: neither gets a button.
  if (relation !== "friend") return null;
  return isMate(id)
    ? h("p", { class: "standing" }, "In your party")
    : button("Invite to party", () => inviteToParty(profile), "gold wide");
}

function sheet(stats: PublicProfile["stats"] = {}) {
  const rows = Object.entries(STATS).flatMap(([stat, label]) => {
    // Only a missing value drops its row, so a stat of 0 is still listed. Crit is a fraction here
    // too: 0.05 becomes "5%".
    const value = own(stats, stat) as number | undefined;
    return value === undefined ? [] : [[label, stat === "crit" ? `${round(value * 100)}%` : fmt(value)]];
  });
  if (stats.el) rows.push(["ELEMENT", stats.el]);
  // Tested after the element is added, so a profile with nothing but an element still gets a
  // sheet.
  if (!rows.length) return empty("This player has not synced a profile yet.");
  return h(
    "dl",
    { class: "figures" },
    rows.map(([label, value]) => h("div", {}, h("dt", {}, label), h("dd", {}, value))),
  );
}
