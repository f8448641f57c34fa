/** The spirits that may walk with the hero, and the badges of his profile. */

import { h } from "../../basics/page-elements";
import { inOwnWords, type OwnText } from "../../lang/own-texts";
import { G } from "../../registry";
import { button, gallery, medal, niche, picture } from "../../ui/parts";
import { wearButton } from "../wear-button";
import type { CompanionDef } from "./companion-spirits";
import { type BadgeDef, isEarned, isWorn, MOST_WORN, turnBadge } from "./profile-badges";

/** A deed, not a creature. */
const WORDS = {
  summon: ["Summon", "Przywołaj", "Призвать", "召唤"],
  active: ["Active", "Przy tobie", "С тобой", "随行"],
} satisfies Record<string, OwnText>;

declare module "../../registry" {
  interface Companions {
    open(tab?: "comp" | "badges"): void;
  }
}

/**
 * Puts the window on G.companions, where other code can open it at either tab; without an argument
 * it shows the spirits. The renderers are handed over uncalled, and they read the state when they
 * run, so a redraw shows what has changed since.
 */
export function install() {
  G.companions.open = (tab = "comp") =>
    G.ui.modal(
      "Companion & Profile Badges",
      [
        { key: "comp", label: "Companions", render: renderSpirits },
        { key: "badges", label: "Public Badges", render: renderBadges },
      ],
      tab,
    );
}

function renderSpirits(body: HTMLElement) {
  const { COMPANIONS } = G.companions;
  body.append(
    h("p", { class: "choose" }, "Select an accompanying Halvenir Spirit for passive field bonuses:"),
    gallery(Object.entries(COMPANIONS).map(([id, row]) => spirit(id, row))),
  );
}

/**
 * Describes one spirit for the gallery. Whether it is the active one is settled here, at drawing;
 * the active spirit gets a button without a deed, so it cannot be summoned twice.
 */
function spirit(id: string, { name, img, desc }: CompanionDef) {
  const isActive = id === G.state.companions.active;
  const words = inOwnWords(WORDS);
  // The new id must be set before the redraw, as the plates on screen still hold the old choice.
  // The bonus needs no step of its own: companion-spirits.ts looks up the active spirit each time
  // it is asked.
  const summon = () => {
    G.state.companions.active = id;
    G.save();
    G.ui.rerender();
    G.toast(`Active Companion: ${name}`, "good");
  };
  return {
    image: niche(picture(img, "monsters/wolf")),
    name: [h("span", {}, name), isActive && " ✓"],
    note: desc,
    deeds: isActive ? button(words.active) : button(words.summon, summon),
    look: isActive ? "here" : "",
  };
}

function renderBadges(body: HTMLElement) {
  const { BADGES, equippedBadges } = G.companions;
  const worn = equippedBadges().length;
  body.append(
    h(
      "p",
      { class: "choose" },
      `Equip up to ${MOST_WORN} earned Badges on your Hero Profile & Order Leaderboards (${worn}/${MOST_WORN}):`,
    ),
    gallery(BADGES.map(badgePlate)),
  );
}

/**
 * The medal fills by progress: 20 reached of a goal of 50 gives 0.4, and anything beyond the goal
 * stays at 1. A badge without a goal is shown full. An unearned badge passes false in place of a
 * deed, and being worn goes before being locked in the look.
 */
function badgePlate(badge: BadgeDef) {
  const { name, icon, metal, goal, reached } = badge;
  const earned = isEarned(badge);
  const worn = isWorn(badge);
  return {
    image: medal(icon, metal, goal ? Math.min(1, reached() / goal) : 1),
    name,
    note: earned ? "Unlocked" : "Complete milestone to unlock",
    deeds: wearButton(worn, earned && (() => turnBadge(badge))),
    look: worn ? "here" : earned ? "" : "locked",
  };
}
