/** The character hub: the hero in the middle, eight ways to all that he is, and the blessings that run. */

import { clamp, fixed, withCommas } from "../../basics/numbers";
import { own } from "../../basics/own-rows";
import { h, whileOpen } from "../../basics/page-elements";
import { SECOND } from "../../basics/time";
import { G, type Screens } from "../../registry";
import { button, buttonRow, hub, picture, rubric } from "../../ui/parts";
import { type Blessing, runningBlessings } from "../blessings";
import { boostName } from "../timed-boosts";
import { timeTag } from "./blessing-details";

declare module "../../registry" {
  interface Screens {
    character(): void;
  }
}

/** The centre of each way, in percent of the hub. */
const WAYS: [label: string, icon: string, screen: keyof Screens, left: number, top: number][] = [
  ["Status", "items/potion_hp", "status", 50, 9],
  ["Achievements", "places/chest", "achievements", 15, 17],
  ["Party", "ui/party", "party", 85, 17],
  ["Skills", "items/staff", "spells", 13, 47],
  ["Equipment", "items/armor", "equipment", 87, 47],
  ["Codex", "ui/codex", "codex", 20, 73],
  ["Appearance", "items/ring", "appearance", 80, 73],
  ["Change Class", "items/helmet", "classes", 50, 89],
];

/**
 * The chips tell whole minutes, so a quarter of a minute is often enough for their tags and for
 * removing those that ended.
 */
const REDRAW_MS = 15 * SECOND;

export function install() {
  G.screens.character = () => {
    G.ui.modal("Character", [{ key: "hub", label: "Hub", render }], null, { nav: "status" });
  };
}

/**
 * The chips have their own container, so a redraw replaces them alone and leaves the ways and
 * buttons in place.
 */
function render(body: HTMLElement) {
  const chips = h("div", { class: "blessings" });
  const drawChips = () => chips.replaceChildren(...shownBlessings().map(chip));
  drawChips();
  // Tied to the container, so the redraws last only as long as it is open.
  whileOpen(chips, REDRAW_MS, drawChips);
  body.append(
    h(
      "div",
      { class: "character-hub" },
      hub(
        heart(),
        WAYS.map(([label, icon, screen, ...at]) => ({ label, icon, at, go: () => G.ui.open(screen) })),
      ),
      chips,
      buttonRow(
        button("⌂ Main Menu", () => G.ui.open("menu", "main")),
        button("⚙ Options", () => G.ui.open("menu", "set")),
        button("❓ Get help", () => G.ui.open("help")),
      ),
      companions(),
    ),
  );
}

/**
 * The centre of the hub: the figure in its ring of experience, the title badge, the class, the
 * level and the progress in numbers.
 */
function heart() {
  const { level, exp, classId } = G.state.player;
  const hero = G.classDef(classId);
  // A class id without a definition counts as tier 1 and shows no class name.
  const tier = hero?.tier ?? 1;
  const need = G.expForLevel(level);
  // 50 of 200 EXP fill 25 percent. The clamp keeps the ring at 100 when the hero holds more than
  // the level needs.
  const full = fixed(clamp((exp / need) * 100, 0, 100), 1);
  return [
    h("div", { class: "exp-ring", style: { "--full": `${full}%` } }, G.cosm.figure("big")),
    G.cosm.titleBadge(G.cosm.st().title, true),
    h("p", { class: "title" }, hero?.name),
    h(
      "p",
      {},
      `Level ${level} · `,
      h("span", { class: "t-badge", style: { color: G.tierColor(tier) } }, `T${tier}`),
    ),
    h("p", { class: "dim" }, `${withCommas(exp)} / ${withCommas(need)} EXP`),
  ];
}

/** Blessings, then boosts that came without one, then the stars of the Aeon Tree: each thing once. */
function shownBlessings() {
  const running = runningBlessings();
  // A blessing is known by its id, or by its name if it has none. The lists below check against
  // this set, so their order decides which entry survives.
  const seen = new Set(running.map(({ id, name }) => id ?? name));
  // Turns each boost into a blessing with a single stat, so that chips and details can treat it
  // like the others.
  const boosts = Object.entries(G.state.boosts ?? {}).flatMap(([key, { v, until, src }]): Blessing[] => {
    // The source identifies a boost, and without one its key does. A boost from "torch" is skipped
    // while the blessing "torch" runs.
    const id = src || key;
    // A boost whose end is exactly now has ended, as in the live check of the boosts.
    if (until <= Date.now() || seen.has(id)) return [];
    // Several boosts from one source give a single chip, which shows the bonus of the first.
    seen.add(id);
    // If the source is no known supply, the boost's own name and the amulet stand in: a gold boost
    // from "somewhere" appears as "Gold".
    const item = own(G.CONSUMABLES, id);
    const name = item?.name ?? boostName(key);
    const icon = `assets/items/${item?.icon ?? "amulet"}.png`;
    return [{ id, name, buff: { [key]: v }, until, icon }];
  });
  const stars = G.aeon.getBuffObjects().filter(({ id }) => !seen.has(id));
  return [...running, ...boosts, ...stars];
}

/**
 * Passes the blessing itself to the details, not this snapshot, so that the time there can be
 * worked out anew.
 */
function chip(blessing: Blessing) {
  const info = G.getBuffInfo(blessing)!;
  const { title, bonusText, hms, icon, filter } = info;
  return h(
    "button",
    { class: "chip", title: `${title}: ${bonusText} (${hms})`, onclick: () => G.inspectBuff(blessing) },
    picture(icon, [], filter),
    h("span", {}, timeTag(info)),
  );
}

/**
 * Reads the active companion once, when the hub is rendered; the redraw of the chips doesn't touch
 * this card.
 */
function companions() {
  const active = G.companions.active();
  return h(
    "section",
    { class: "card companions" },
    rubric("COMPANIONS"),
    h(
      "p",
      {},
      active
        ? `Active Companion: ${active.name} · Recruit friends & equip badges to earn shared milestones.`
        : "Recruit friends & equip companions to earn milestones and passives together.",
    ),
    button("VIEW COMPANIONS", () => G.companions.open(), "wide"),
  );
}
