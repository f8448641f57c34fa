/** The Keep: the hero's own house, which grows into a Fortress and a Castle. */

import { isPaidToday, payOut, payoutIn } from "../../bag/payouts";
import { priceTag } from "../../bag/prices";
import { fmt } from "../../basics/numbers";
import { h } from "../../basics/page-elements";
import { HOUR, knownTime, MINUTE } from "../../basics/time";
import { heroTier } from "../../data/tiers";
import { G } from "../../registry";
import type { Building } from "../../save/save-record";
import { button, buttonRow, forToday, niche, picture, row, rubric, sign, timeUntil } from "../../ui/parts";
import { levelOf, STAGES, stageOf } from "../building-looks";
import { front, openHouse } from "../building-window";
import { quarters } from "../companions";
import { buildingOf, isOwn, townChanged } from "../town-record";
import { treasury } from "../treasury";
import { growth } from "../upgrades";

declare module "../../registry" {
  interface Town {
    openKeep(keep: Building): void;
  }
}

/**
 * Kept on the building and not on the player, so the pause after a rest belongs to this Keep.
 */
declare module "../../save/save-record" {
  interface Building {
    /** When the hero has last rested in this Keep. */
    lastRest?: number;
  }
}

/**
 * These sums don't grow with the hero's tier. The note and the toast of the tribute spell them out
 * as text, so a change here needs the same change there.
 */
const TRIBUTE = { gold: 1_300_000, orns: 100 };
const INTEREST = 0.01;
/**
 * An hour short of a day, so that lighting the brazier at the same time each day isn't pushed
 * later and later.
 */
const BRAZIER_PAUSE = 23 * HOUR;
const REST_PAUSE = HOUR;

/** By stage. */
const SENESCHAL: Record<string, string> = {
  keep: "The gate is barred, the soup is hot. Nobody asks you for anything here.",
  fortress: "Twelve men on the wall, my lord, and a thirteenth whom nobody has hired.",
  castle: "They can see our lamps from three valleys away. Let them.",
};

export function install() {
  G.town.openKeep = (keep) => openHouse(keep, draw);
  G.townUI.keep = (keep) => G.town.openKeep(keep);
}

/**
 * A Keep without a stage counts as "keep", here as in stages. The stage picks the seneschal's
 * greeting and decides which facilities are shown.
 */
function draw(keep: Building) {
  const { stage = "keep" } = keep;
  const { level, levels } = levelOf(keep);
  return [
    front(keep, SENESCHAL[stage]),
    stages(keep),
    tribute(),
    brazier(),
    facilities(stage),
    sign(
      "The Keep",
      `Level ${level}/${levels}`,
      "Personal fortress. Deposit gold securely in the treasury vault, house followers, and take a restorative rest.",
      [`Wallet: ${fmt(G.state.player.gold)}●`, " · ", `Vault: ${fmt(G.town.vault())}●`],
    ),
    growth(keep, "Maximum fortress capacity"),
    treasury(),
    rest(keep),
    quarters(),
  ];
}

/**
 * One percent, rounded down: 12,345 gold in the vault give 123, and less than 100 gives nothing.
 */
const interestDue = () => Math.floor(G.town.vault() * INTEREST);

function tribute() {
  const isTaken = isPaidToday("tribute");
  return row({
    image: picture("aeon/gold"),
    name: "Daily Keep Tribute:",
    note: `+1,300,000● Gold, +100◆ Gnosis & 1% vault interest (+${fmt(interestDue())}●)`,
    deed: isTaken
      ? button(forToday("Collected today"), null, "wide")
      : button("Collect daily tribute & interest", collectTribute, "gold wide"),
  });
}

/**
 * Checks again at the press, because the row may have been drawn before the tribute was taken.
 */
function collectTribute() {
  if (isPaidToday("tribute")) return;
  // Worked out before payOut, which receives it as vaultGold. The toast thus names the sum that
  // was paid, not one percent of a vault that has changed since.
  const interest = interestDue();
  payOut("tribute", { ...TRIBUTE, vaultGold: interest });
  G.save();
  G.ui.rerender();
  const more = interest > 0 ? ` & +${fmt(interest)}● vault interest` : "";
  G.toast(`Keep Tribute collected: +1,300,000●, +100◆${more}!`, "good");
}

/** Three stages of one house; those to come are still dark. */
function stages(keep: Building) {
  // The order of the keys in STAGES is the order of growth, so moving an entry there would change
  // what a Keep evolves into.
  const order = Object.keys(STAGES);
  const now = order.indexOf(keep.stage ?? "keep");
  // Undefined at the last stage, and then no evolution is offered.
  const next = order[now + 1];
  const { level, levels } = levelOf(keep);
  return [
    rubric(`${stageOf(keep.stage).name} · Level ${level}/${levels}`),
    h(
      "ol",
      { class: "stages" },
      Object.values(STAGES).map(({ name, sprite }, i) =>
        h("li", { class: i <= now && "on" }, niche(picture(`places/${sprite}`)), name),
      ),
    ),
    next && isOwn(keep) && evolution(keep, next),
  ];
}

/**
 * Evolving needs the top level of the present stage, the hero's tier and the Gnosis. Until all
 * three are met the button has no action, while the text above it names the conditions.
 */
function evolution(keep: Building, next: string) {
  const { name, orns, tier } = STAGES[next];
  const { id, stage } = keep;
  const { level, levels } = levelOf(keep);
  const isReady = level >= levels && heroTier() >= tier && !G.shortOf({ orns });
  const evolve = () => {
    // Looked up anew by id, since the object the window was drawn with may no longer be the one in
    // the save. The check on the stage also keeps an old window from paying twice for one step.
    const building = buildingOf(id);
    if (!building || building.stage !== stage) return G.ui.rerender(); // changed on another device
    if (!G.pay({ orns }, next)) return G.toast(`Not enough Gnosis (${fmt(orns)} required).`, "bad");
    // The level starts over, because each stage is climbed from 1. This follows the payment, so a
    // refusal leaves the house as it was.
    Object.assign(building, { stage: next, level: 1 });
    townChanged();
    G.toast(`Your stronghold rises as ${name}!`, "good");
    // Opens the house again with the new stage, so that greeting, facilities and next step all
    // match it.
    G.town._reopen(building);
  };
  const condition = tier > 1 ? " (Tier 10)" : "";
  return h(
    "div",
    { class: "evolution" },
    h("p", {}, `Evolve into ${name}: needs level ${levels} and ${fmt(orns)} Gnosis${condition}.`),
    button([`Evolve into ${name}`, priceTag({ orns })], isReady && evolve, "wide"),
  );
}

/**
 * The blessing lasts one hour, the pause 23, both counted from the lighting.
 */
function brazier() {
  const wait = payoutIn("brazier", BRAZIER_PAUSE);
  const light = () => {
    if (payoutIn("brazier", BRAZIER_PAUSE)) return;
    // Called without any finds: it gives nothing, but records the time that payoutIn measures the
    // pause from.
    payOut("brazier");
    const buff = { mpow: 0.5, enc: 0.25 };
    G.bless({ id: "keep_brazier", name: "Keep Brazier", lasts: HOUR, buff, boosts: { mpow: 0.5 } });
    G.save();
    G.ui.rerender();
    G.toast("Keep Brazier lit! Monster Affinity active for 1 hour.", "good");
  };
  // The wait is rounded up to full hours, so 90 minutes read as 2h.
  return row({
    image: picture("aeon/flame"),
    name: "Keep Brazier:",
    note: "lights a 1-hour Monster Affinity beacon (once every 23 hours).",
    deed: wait
      ? button(`Brazier Cooldown (${Math.ceil(wait / HOUR)}h)`, null, "wide")
      : button("🔥 Light Keep Brazier (1h Affinity)", light, "wide"),
  });
}

/**
 * The first stage has none, a Fortress gets the dungeon and the alchemist, and a Castle has these
 * and two more. These inner rooms are opened by their type, whereas the other windows pass the id
 * of a building that stands in the town.
 */
function facilities(stage: string) {
  if (stage === "keep") return null;
  const enter = (type: string) => () => G.town.openBuilding(type);
  return h(
    "div",
    { class: "facilities" },
    h("p", {}, "Fortress Facilities: Private Dungeon & Inner Alchemist (Masterforge Lv 10 -> 11)."),
    buttonRow(
      button("🕳️ Private Dungeon", () => G.town.privateDungeon()),
      button("⚗️ Enter Alchemist", enter("b_alchemist")),
    ),
    stage === "castle" && [
      h("p", {}, "Castle Facilities: Inner Demonforge (Lv 11–12) & Grand Crucible."),
      buttonRow(
        button("🔥 Enter Demonforge", enter("b_demonforge")),
        button("⚔️ Grand Crucible", () => G.coliseum.open()),
      ),
    ],
  );
}

function rest({ id, lastRest = 0 }: Building) {
  // A Keep in which the hero has never rested has no lastRest and counts from 0.
  const readyAt = knownTime(lastRest) + REST_PAUSE;
  const isReady = readyAt <= Date.now();
  const lieDown = () => {
    const { player } = G.state;
    const { maxHp, maxMp } = G.calcStats();
    // With both bars full it stops before the time is written, so a needless tap doesn't cost the
    // hour's pause.
    if (player.hp >= maxHp && player.mp >= maxMp) return G.toast("HP and Mana are already full!", "info");
    Object.assign(player, { hp: maxHp, mp: maxMp });
    // Written to the building as the save holds it now, not to the one drawn. Should it be gone,
    // the empty object takes the write and the rest still succeeds.
    Object.assign(buildingOf(id) ?? {}, { lastRest: Date.now() });
    G.save();
    G.ui.rerender();
    G.toast("Fully rested in The Keep! 100% HP & MP restored.", "good");
  };
  return row({
    image: picture("items/potion_hp"),
    name: "Fortress Rest & Recovery",
    note: isReady
      ? "Rest freely in the fortress. Fully restores 100% HP & MP."
      : timeUntil(readyAt, (left) => `Rest available in ${Math.ceil(left / MINUTE)} min`),
    deed: button("Rest", isReady && lieDown),
  });
}
