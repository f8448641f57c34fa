/** Turns new drops up to a chosen quality into materials, before the result of the fight shows them. */
import { $, h } from "../../basics/page-elements";
import { heroTier } from "../../data/tiers";
import { G, layer, provide } from "../../registry";
import type { Counts } from "../../save/save-record";
import { takeFromBag } from "../gear-rules";
import type { Item } from "../item-model";
import type { Rewards } from "../purse";

declare module "../../registry" {
  interface Registry {
    /** Whether this piece of gear is to be dismantled now. */
    autoDismantleCheck(item?: Item | null): boolean;
    /** Appends the card with its settings. */
    renderAutoDismantle(body: HTMLElement): void;
  }
}

declare module "../../save/save-record" {
  interface Settings {
    autoDis?: AutoDismantleSetting;
  }
}

declare module "../purse" {
  interface Rewards {
    /**
     * Set once something has left the bag; `mats` then holds no zero counts.
     */
    _dismantled?: { n: number; mats: Counts };
  }
}

interface AutoDismantleSetting {
  /** The place of the best quality to dismantle in `G.QUALITIES`; -1 is off. */
  max: number;
  /** Only tiers below the hero's own. */
  lowerOnly: boolean;
}

/** The best two qualities always stay. */
const CHOICES = 5;
const CRYSTAL_CHANCE = 0.3;

export function install() {
  provide(G, { autoDismantleCheck, renderAutoDismantle });
}

/** Outermost around the result of a fight. */
export function joinResult() {
  layer(G.ui, "battleResult", (earlier) => (win, rewards, ups, options, ent) => {
    // This comes before `earlier`, which draws `rewards.items`, because `dismantleDrops` puts a
    // shorter list on that same object. The note has to wait until after it, when the popup with
    // the reward list exists.
    const gone = rewards && dismantleDrops(rewards);
    earlier(win, rewards, ups, options, ent);
    if (!gone) return;
    const told = [`♻ Auto-dismantled ${gone.n} item(s)`, ": ", G.matsText(gone.mats)];
    $("#popup-body .reward-list")?.append(h("p", { class: "dim" }, told));
  });
}

function setting() {
  // The first call stores the default in the settings, so callers get the object that is saved and
  // can change it in place.
  return (G.state.settings.autoDis ??= { max: -1, lowerOnly: true });
}

function autoDismantleCheck(item?: Item | null) {
  const { max, lowerOnly } = setting();
  if (!item || max < 0 || item.locked || item.celestial) return false;
  // Places are compared, so `G.QUALITIES` must run from the lowest quality to the best.
  if (G.QUALITIES.indexOf(G.qualityOf(item.q ?? 1)) > max) return false;
  // For a hero of tier 10 with `lowerOnly` on, tier 9 goes and tier 10 stays.
  return !lowerOnly || (item.tier ?? 1) < heroTier();
}

/** Only what really leaves the bag is paid for. */
function dismantleDrops(rewards: Rewards) {
  const chosen = (rewards.items ?? []).filter((item) => G.autoDismantleCheck(item));
  if (!chosen.length) return undefined;
  // A drop that has already left the bag is not among `taken`, so the same rewards shown twice pay
  // once.
  const taken = takeFromBag(chosen.map(({ uid }) => uid));
  if (!taken.length) return undefined;
  // Each id that `materialsOf` can give needs its zero here, or the sum becomes NaN.
  const tally: Counts = { ore: 0, stone: 0, crystal: 0 };
  for (const item of taken) for (const [id, count] of materialsOf(item)) tally[id] += count;
  // Without the zeros, neither the gain nor the note names a material that did not come.
  const mats = Object.fromEntries(Object.entries(tally).filter(([, count]) => count));
  G.gain({ mats });
  rewards.items = rewards.items.filter((item) => !chosen.includes(item));
  rewards._dismantled = { n: taken.length, mats };
  G.save();
  return rewards._dismantled;
}

/**
 * Tier 9 gives 1 + 4 = 5 ore, a stone and, on a lucky roll, a crystal; tier 3 gives 2 ore and
 * nothing else.
 */
function materialsOf({ tier = 1 }: Item): [id: string, count: number][] {
  // Below tier 8 no random number is drawn.
  const crystal = tier >= 8 && Math.random() < CRYSTAL_CHANCE;
  return [
    ["ore", 1 + Math.floor(tier / 2)],
    ["stone", Number(tier >= 4)],
    ["crystal", Number(crystal)],
  ];
}

function renderAutoDismantle(body: HTMLElement) {
  const { max, lowerOnly } = setting();
  // Gives back a click handler. It asks for `setting()` again at the click, so the change lands in
  // the state of that moment, and redraws so that the marked button follows.
  const choose = (change: Partial<AutoDismantleSetting>) => () => {
    Object.assign(setting(), change);
    G.save();
    G.ui.rerender();
  };
  const button = (label: string, on: boolean, change: Partial<AutoDismantleSetting>) =>
    h("button", { class: on ? "btn small on" : "btn small", onclick: choose(change) }, label);
  // The list of choices is cut from the start of `G.QUALITIES`, so `i` is the place there and can
  // be stored as `max`.
  body.append(
    h(
      "div",
      { class: "card auto-dismantle" },
      h("h3", {}, "Auto-dismantle"),
      h("p", { class: "dim" }, "New drops up to the chosen quality are turned into materials at once."),
      h(
        "div",
        { class: "choices" },
        button("Off", max < 0, { max: -1 }),
        G.QUALITIES.slice(0, CHOICES).map(({ name }, i) => button(`≤ ${name}`, i === max, { max: i })),
      ),
      button(lowerOnly ? "✓ Only tiers below mine" : "All tiers", lowerOnly, { lowerOnly: !lowerOnly }),
    ),
  );
}
