/** The end of a memory hunt: the hero says how he remembers, and keeps one of three Soul-Charms. */

import { rng } from "../../basics/chance";
import { round } from "../../basics/numbers";
import { h } from "../../basics/page-elements";
import { G } from "../../registry";
import { picture } from "../../ui/parts";
import { isQuiet } from "../../ui/windows/back-stack";
import { sitePopup } from "../../world/sites/site-popup";
import { charmRow } from "./charm-parts";
import { inMemory, type MemoryHunt } from "./memory-hunts";
import { jewelOf, type SoulCharm } from "./soul-charms";

declare module "../../registry" {
  interface Memories {
    /** Asks for what is still to be chosen at the end of the hunt. */
    finish(): void;
  }
}

/** Each leads to other charms. */
const PATHS = [
  ["Path of Light", "You remember the Fullness and walk toward it.", "#ffd36b"],
  ["Path of Shadow", "You embrace the wound that made you.", "#c59cff"],
  ["Path of Silence", "You let the memory speak for itself.", "#bfe0ff"],
];
const OFFERED = 3;
const CHRONICLE_SEALS = 3;

export function install() {
  let asked = 0;
  G.memories.finish = () => {
    const hunt = resolved();
    if (!hunt) return;
    asked = hunt.started;
    if (hunt.path === undefined) askForPath(hunt);
    else offerCharms(hunt, hunt.path);
  };
  // After a fight, after a start, and when another device has resolved the last fragment.
  G.bus.on("beat", () => {
    const hunt = resolved();
    if (hunt && hunt.started !== asked && isQuiet()) G.memories.finish();
  });
}

/** The hunt whose fragments are all resolved. */
export function resolved() {
  const hunt = G.state?.memory && G.memories.active();
  return hunt && !G.memories.left() ? hunt : null;
}

function askForPath(hunt: MemoryHunt) {
  const ways = PATHS.map(([name, told, color], path) => {
    const choose = () => {
      G.ui.closePopup();
      const now = resolved();
      if (now?.started === hunt.started && now.path === undefined) walk(now, path);
      G.memories.finish();
    };
    return h(
      "button",
      { class: "btn wide echo-choice", style: { "--q": color }, onclick: choose },
      h("b", {}, name),
      h("span", {}, told),
    );
  });
  sitePopup(
    { dim: true },
    inMemory(),
    h("h2", {}, "The Last Memory"),
    h("p", {}, "Which path do you walk?"),
    ways,
  );
}

/** The path is what a hunt pays for: once, on whatever device it is chosen. */
function walk(hunt: MemoryHunt, path: number) {
  hunt.path = path;
  const factor = 1 + G.boost("mem_rw") + G.gearBonus().memRewards;
  const sigils = Math.max(1, round(5 * factor));
  const exp = Math.max(5, round(10 * factor));
  const once = `memory ${hunt.started}`;
  G.gain({ proofs: { remembrance: sigils } }, once);
  G.guilds.findSeals("monument", CHRONICLE_SEALS, once);
  G.guilds.addXp("seer", exp, once);
  G.save();
  G.toast(`+${sigils} Oracle Sigils · +${exp} Conclave XP!`, "good");
}

function offerCharms({ seed, started }: MemoryHunt, path: number) {
  const r = rng(seed + 77 + 1009 * path);
  const charms = Array.from({ length: OFFERED }, () => G.rollCharm(r));
  sitePopup(
    { dim: true },
    h("h2", {}, "The Memory Is Restored"),
    h("p", {}, "Choose one Soul-Charm to keep."),
    charms.map((charm) => charmRow(charm, { onTap: () => keep(charm, started), look: "echo-choice" })),
  );
}

/** Named after its hunt: two devices that choose apart have one charm. */
function keep(charm: SoulCharm, started: number) {
  const hunt = resolved();
  G.ui.closePopup();
  if (hunt?.started !== started) return;
  hunt.over = true;
  G.state.echoCharms.push({ ...charm, uid: `memory-${started}` });
  G.save();
  G.ui.showGift(picture(jewelOf(charm)), charm.name, charm.color);
  G.toast(`You keep ${charm.name} (${charm.rar}).`, "good");
  G.ui.rerender(); // he may have asked for it in the window of his charms
  G.map.refreshSpawns(true);
}
