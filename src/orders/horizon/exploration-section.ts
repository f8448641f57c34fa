/** The groups that roam around the hero today, and the way to each of them. */

import { h } from "../../basics/page-elements";
import { G } from "../../registry";
import { dialog, picture, section, wayOut } from "../../ui/parts";
import { fight } from "../../world/sites/monster-popup";
import { clearedGroups, type ExplorationNode, siteOf } from "./exploration-groups";

/** From the middle of a group's ring to its arrow. */
const ARROW_PX = 38;

/**
 * The cleared groups are read once for the whole drawing, and each group finds its own entry by
 * `key`. A group without an entry gives undefined, which `groupPlace` treats as not cleared.
 */
export function explorationSection() {
  const cleared = clearedGroups();
  const groups = G.traveler.nearbyExplorationNodes(G.state.traveler.day);
  return section(
    [
      "🧭 EXPLORATION",
      h("button", { class: "orb", "aria-label": "EXPLORATION · MONSTER GROUPS", onclick: tellOfGroups }, "?"),
    ],
    h(
      "div",
      { class: "three groups" },
      groups.map((group) => groupPlace(group, cleared[group.key])),
    ),
  );
}

/**
 * Cleared wins over in range, in the class, the badge and the line of text alike. A beaten group
 * that is still within reach therefore shows its tick and not the swords.
 */
function groupPlace(group: ExplorationNode, isCleared: boolean) {
  const { areaName, dist, dir, inRange, packN, sprite, tier, ent } = group;
  const way = `${dist} meters ${dir}`;
  return h(
    "button",
    { class: `group ${isCleared ? "cleared" : inRange ? "near" : ""}`, onclick: () => visit(group) },
    h(
      "span",
      { class: "ring" },
      picture(`monsters/${sprite}`, "monsters/goblin", G.variantFilter(ent)),
      isCleared ? h("i", {}, "✓") : inRange ? inReach() : arrow(group),
    ),
    h("b", { "data-noi18n": true }, areaName),
    h("span", {}, isCleared ? "Cleared today" : inRange ? "In range · Tap to battle" : way),
    h("small", { style: { color: G.tierColor(tier) } }, `Group of ${packN} · ★ ${tier}`),
  );
}

const inReach = () => h("i", { title: "In range! Tap to battle group" }, "⚔");

function arrow({ rad, deg, dist, dir }: ExplorationNode) {
  // The angle becomes a shift in whole pixels. At `rad` 0 the arrow moves by (38, 0), to the
  // right; at a quarter turn by (0, 38), which is downwards, as y grows down the page. The
  // translation stands before the rotation, so turning the arrow doesn't turn its shift.
  const [x, y] = [Math.cos(rad), Math.sin(rad)].map((share) => Math.round(ARROW_PX * share));
  return h(
    "i",
    { title: `${dist}m ${dir}`, style: { transform: `translate(${x}px, ${y}px) rotate(${deg}deg)` } },
    "→",
  );
}

/**
 * Asks for the cleared groups again, since the button may have been drawn before the group was
 * beaten.
 */
function visit(group: ExplorationNode) {
  const { key, areaName, packN, dist, dir, inRange } = group;
  if (clearedGroups()[key]) return G.toast(`${areaName} group already defeated today.`, "good");
  if (!inRange) {
    // With a range of 50, a group at 120 m asks for 70 m. The floor of 1 keeps the message from
    // asking for 0 m or less.
    const need = Math.max(1, dist - G.CONFIG.interactRange);
    return G.toast(
      `${areaName} (Group of ${packN}) — travel ${need}m ${dir} to encounter this group!`,
      "warn",
    );
  }
  // Closing comes first, so that it can't shut anything that `fight` puts up.
  G.ui.closeModal();
  fight(siteOf(group));
}

function tellOfGroups() {
  dialog("asked order horizon", () => [
    h("h2", {}, "EXPLORATION · MONSTER GROUPS"),
    h(
      "p",
      {},
      "Wild monster groups (never bosses) roam nearby areas each day. Follow each arrow's direction to move into range and battle the group for Stride Seals, 13× Gold, and Monster Aspects!",
    ),
    wayOut("Got it", "gold wide"),
  ]);
}
