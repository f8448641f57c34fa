/** The followers of the town: what one costs, who lives in the Keep, and who fights beside the hero. */

import type { Amounts } from "../bag/purse";
import { round } from "../basics/numbers";
import { nameIn, own } from "../basics/own-rows";
import { type Child, h } from "../basics/page-elements";
import { adopted, followerPicture } from "../bestiary/followers";
import type { FollowerDef } from "../data/followers";
import { G, provide } from "../registry";
import { button, empty, gallery, niche, section } from "../ui/parts";

declare module "../registry" {
  interface Town {
    /** What it costs to adopt a follower. */
    getFollowerCost(follower: Partial<Pick<FollowerDef, "tier">>): Required<Pick<Amounts, "gold" | "orns">>;
    /** Takes an adopted follower into battle; who is there already is dismissed. */
    setActiveFollower(id: string): void;
  }
}

/** From this tier on they ask for Gnosis. */
const NOBLE_TIER = 8;

export function install() {
  provide(G.town, { getFollowerCost, setActiveFollower });
}

function getFollowerCost({ tier = 1 }: Partial<Pick<FollowerDef, "tier">>) {
  if (tier < 2) return { gold: 400, orns: 0 };
  return tier < NOBLE_TIER
    ? { gold: round(1500 * tier ** 2.5), orns: 0 }
    : { gold: 0, orns: round(600 * tier ** 2.6) };
}

function setActiveFollower(wanted: string) {
  const { state } = G;
  const row = own(G.FOLLOWERS, wanted);
  const id = [wanted, row?.id].find((one) => state.followers.includes(one!)); // old names lead to their follower
  if (!row || !id) return;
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
  const housed = adopted();
  return section(
    "Followers Housed in the Keep",
    housed.length
      ? gallery(housed.map((follower) => beast(follower, choice(follower, "Bring to Battle"))))
      : empty("No followers housed in the keep. Visit the Menagerie to adopt companions!"),
  );
}

/** A follower in his arch, and what can be done with him. */
export function beast(follower: FollowerDef, deeds: Child, ...more: Child[]) {
  const { id, name, tier = 1, el = "physical", desc } = follower;
  const isActive = id === G.state.activeFollower;
  return {
    image: niche(followerPicture(follower)),
    name,
    badge: isActive && "ACTIVE",
    note: [h("p", {}, `T${tier} · ${nameIn(G.ELEMENTS, el)}`), h("p", {}, desc), more],
    deeds,
    look: isActive ? "here" : "",
  };
}

export function choice({ id }: FollowerDef, call: string) {
  const label = id === G.state.activeFollower ? "Dismiss" : call;
  return button(label, () => G.town.setActiveFollower(id));
}
