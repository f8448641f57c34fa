/** The followers of the town: what one costs, who lives in the Keep, and who fights beside the hero. */

import type { Amounts } from "../bag/purse";
import { round } from "../basics/numbers";
import { own } from "../basics/own-rows";
import { h } from "../basics/page-elements";
import type { FollowerDef } from "../data/followers";
import { G, provide } from "../registry";
import { button, empty, gallery, niche, picture, section } from "../ui/parts";

declare module "../registry" {
  interface Town {
    /** What it costs to adopt a follower. */
    getFollowerCost(follower: Pick<FollowerDef, "tier">): Amounts;
    /** Takes an adopted follower into battle; who is there already is dismissed. */
    setActiveFollower(id: string): void;
  }
}

/** From this tier on they ask for Gnosis. */
const NOBLE_TIER = 8;

export function install() {
  provide(G.town, { getFollowerCost, setActiveFollower });
}

function getFollowerCost({ tier }: Pick<FollowerDef, "tier">): Amounts {
  if ((tier || 1) === 1) return { gold: 400 };
  return tier < NOBLE_TIER ? { gold: round(1500 * tier ** 2.5) } : { orns: round(600 * tier ** 2.6) };
}

function setActiveFollower(id: string) {
  const { state } = G;
  const row = own(G.FOLLOWERS, id);
  if (!row || !state.followers.includes(id)) return;
  const isDismissed = state.activeFollower === id;
  state.activeFollower = isDismissed ? null : id;
  G.save();
  G.ui.rerender();
  G.toast(
    isDismissed
      ? "Follower dismissed to your menagerie."
      : `${row.name} is now your active battle companion!`,
    "good",
  );
}

export function quarters() {
  const housed = G.state.followers.flatMap((id) => own(G.FOLLOWERS, id) ?? []);
  return section(
    "Followers Housed in the Keep",
    housed.length
      ? gallery(housed.map(lodger))
      : empty("No followers housed in the keep. Visit the Menagerie to adopt companions!"),
  );
}

function lodger({ id, name, tier = 1, el = "physical", desc, sprite, filter }: FollowerDef) {
  const isActive = id === G.state.activeFollower;
  return {
    image: niche(picture(sprite, "monsters/wolf", filter)),
    name,
    badge: isActive && "ACTIVE",
    note: [h("p", {}, `T${tier} · ${own(G.ELEMENTS, el)?.name ?? el}`), h("p", {}, desc)],
    deeds: button(isActive ? "Dismiss" : "Bring to Battle", () => G.town.setActiveFollower(id)),
    look: isActive ? "here" : "",
  };
}
