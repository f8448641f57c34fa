/** The followers: who fights beside the hero, who waits in the Keep, and the way to both houses. */
import { own } from "../../basics/own-rows";
import { h } from "../../basics/page-elements";
import { adopted, followerPicture } from "../../bestiary/followers";
import type { FollowerDef } from "../../data/followers";
import { inOwnWords, type OwnText } from "../../lang/own-texts";
import { G } from "../../registry";
import { button, buttonRow, empty, niche, row, rubric } from "../../ui/parts";

declare module "../../registry" {
  interface Screens {
    followers(): void;
  }
}

/** Gear is put on, a follower is not. */
const WORDS = {
  take: ["Equip", "Zabierz", "Взять", "带上"],
  active: ["Active", "przy tobie", "с тобой", "随行"],
} satisfies Record<string, OwnText>;

/**
 * The window has a single tab, and render builds it from G.state on each call, so a change of
 * follower needs a rerender to show.
 */
export function install() {
  G.screens.followers = () => G.ui.modal("Followers", [{ key: "active", label: "Companion", render }]);
}

function render(body: HTMLElement) {
  const { followers, player } = G.state;
  // Classes for which noFollowers holds may look at their roster, but get neither the active card
  // nor a button to take anyone along.
  const summoner = G.noFollowers(player.classId);
  // The save holds just an id. When it yields no row, the window falls back to the empty card.
  const active = own(G.FOLLOWERS, G.state.activeFollower);
  // The heading's count and the choice between list and empty text go by the saved followers; the
  // rows themselves come from adopted().
  body.append(
    h(
      "div",
      { class: "followers-window" },
      buttonRow(house("🐾 Adopt at Menagerie", "b_bestiary"), house("🏰 Manage at Keep", "b_keep")),
      summoner && notice(),
      rubric("Active Companion"),
      active && !summoner ? activeCard(active) : emptyCard(summoner),
      rubric(`Roster (${followers.length})`),
      followers.length
        ? h(
            "div",
            {},
            adopted().map((row) => rosterRow(row, summoner)),
          )
        : empty("You have not adopted any companions yet. Visit the Menagerie to adopt companions!"),
    ),
  );
}

function house(label: string, building: string) {
  // The building is opened on the tap, by its id, so drawing the window touches nothing in the
  // town.
  return button(label, () => G.town.openBuilding(building));
}

function notice() {
  return h(
    "p",
    { class: "card" },
    h("b", {}, "Summoner path: "),
    "Your summons fight at full power (up to 5 in solo battles). Followers rest in your Keep while you walk this path.",
  );
}

/**
 * Null sends the follower away. There is one id for the whole party, so choosing another replaces
 * the former without a dismissal. The state must change before the save and the redraw, as both
 * would otherwise carry the old choice.
 */
function follow(id: string | null) {
  G.state.activeFollower = id;
  G.save();
  G.ui.rerender();
}

function activeCard(row: FollowerDef) {
  // A row without a tier counts as tier 1. An element that has no entry of its own is shown by its
  // raw key, and an empty description gives way to the stock sentence.
  const { name, tier = 1, el, desc } = row;
  return h(
    "div",
    { class: "card active" },
    niche(followerPicture(row)),
    h(
      "div",
      {},
      h("b", { class: "name" }, name),
      " ",
      h("span", { class: "t-badge", style: { color: G.tierColor(tier) } }, `T${tier}`),
      el && h("p", {}, `Element: ${own(G.ELEMENTS, el)?.name ?? el}`),
      h("p", { class: "dim" }, desc || "Fights beside you in battle."),
    ),
    button("Dismiss", () => follow(null), "danger wide"),
  );
}

/**
 * Serves two cases: nobody is chosen, or the class fights without followers. Just the explanation
 * differs.
 */
function emptyCard(summoner: boolean) {
  return h(
    "div",
    { class: "card nobody" },
    h("i", {}, "🐾"),
    h("b", {}, "No Active Follower"),
    h(
      "p",
      { class: "dim" },
      summoner
        ? "Companions do not battle for Summoners."
        : "Visit the Menagerie in your Origin Town to adopt a battle companion.",
    ),
  );
}

function rosterRow(follower: FollowerDef, summoner: boolean) {
  const { id, name, tier = 1, desc = "" } = follower;
  // Compared by id with the saved choice, so the mark moves as soon as follow() redraws the
  // window.
  const active = id === G.state.activeFollower;
  const words = inOwnWords(WORDS);
  // The button is left out for the follower who is already active and for summoners; dismissing is
  // done on the active card above.
  return row({
    image: niche(followerPicture(follower)),
    name: [name, active && h("span", { class: "now" }, ` ● ${words.active}`)],
    note: `T${tier} · ${desc}`,
    deed: !summoner && !active && button(words.take, () => follow(id)),
    look: active ? "here" : "",
  });
}
