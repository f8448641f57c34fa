/** The window of memories: the hunt that runs, and the Soul-Charms of those that were walked to their end. */

import { own } from "../../basics/own-rows";
import { h } from "../../basics/page-elements";
import { distM } from "../../basics/places";
import { MINUTE } from "../../basics/time";
import { G } from "../../registry";
import { button, buttonRow, card, empty, picture, section, timeUntil } from "../../ui/parts";
import { wearButton } from "../wear-button";
import { charmRow } from "./charm-parts";
import { resolved } from "./last-memory";
import type { MemoryFragment, MemoryHunt } from "./memory-hunts";
import type { SoulCharm } from "./soul-charms";

declare module "../../registry" {
  interface Registry {
    /** The hunt and the Soul-Charms, drawn into a window. */
    renderEchoes(body: HTMLElement): void;
  }
}

export function install() {
  G.renderEchoes = (body) => {
    // Reading the hunt comes first, because a hunt whose time has passed fades at this very call,
    // with its toast and its save. The row of fragments, the button for the last memory and the
    // two tools are then all drawn from the state after that.
    const hunt = G.memories.active();
    const { echoCharms } = G.state;
    body.append(
      h(
        "div",
        { class: "memories" },
        hunt ? trail(hunt) : card(h("p", {}, "No memory hunt. Use a Clouded Remembrance on the map.")),
        resolved() && button("The Last Memory", () => G.memories.finish(), "gold wide"),
        buttonRow(tool("Use Remembrance", "mnemonic", !hunt), tool("Memory Compass", "echo_compass", !!hunt)),
        section("Soul-Charms", echoCharms.length ? echoCharms.map(ownCharm) : empty("No charms yet.")),
      ),
    );
  };
}

/** The fragments in a row: whoever has been in one leaves it dark. */
function trail({ echoes, until }: MemoryHunt) {
  // Minutes are rounded up, so 61 seconds still read as 2 min.
  const fades = (ms: number) => `fades in ${Math.ceil(ms / MINUTE)} min`;
  return card(
    h("div", { class: "trail" }, echoes.map(step)),
    h(
      "p",
      {},
      `Memory hunt: ${G.memories.left()} / ${echoes.length} Fragments left`,
      " · ",
      timeUntil(until, fades),
    ),
  );
}

/**
 * Without a known position of the hero, an open fragment shows its picture alone, with no
 * distance.
 */
function step({ done, pos }: MemoryFragment) {
  const hero = G.geo.pos;
  return h(
    "span",
    { class: done && "lit" },
    picture("dungeon/portal"),
    done ? "✓" : hero && `${Math.round(distM(hero, pos))} m`,
  );
}

/**
 * The count is shown in either case, but the button gets its action only while the tool fits the
 * hunt and at least one is left; otherwise it gets false.
 */
function tool(label: string, id: string, fits: boolean) {
  const count = own(G.state.consumables, id) ?? 0;
  return button(`${label} (${count})`, fits && count > 0 && (() => G.useConsumable(id)));
}

function ownCharm({ uid, locked, ...charm }: SoulCharm) {
  const isWorn = uid === G.state.echoEquipped;
  // The change is made first, then saved, then drawn: the new row has to read what the tap has
  // just altered.
  const change = (act: () => void) => () => {
    act();
    G.save();
    G.ui.rerender();
  };
  // A single uid is stored, so putting on one charm takes off the other, and a tap on the worn one
  // clears it.
  const wear = change(() => {
    G.state.echoEquipped = isWorn ? null : uid;
  });
  // The row holds only values taken from the charm, so the charm itself is looked up again by its
  // uid. If it has gone since the window was drawn, nothing is changed.
  const lock = change(() => {
    const kept = G.state.echoCharms.find((one) => one.uid === uid);
    if (kept) kept.locked = !locked;
  });
  return charmRow(
    { uid, ...charm },
    {
      deed: h(
        "div",
        { class: "deeds" },
        wearButton(isWorn, wear),
        button(locked ? "🔒 Locked" : "🔓 Lock", lock, locked ? "on" : ""),
      ),
      look: isWorn ? "here" : "",
    },
  );
}
