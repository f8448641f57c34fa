/** The Sanctum of Visions: its rite may yield a Clouded Remembrance, and its oracles fuse what hunts have left. */

import { payOut, payoutIn } from "../../bag/payouts";
import { chance } from "../../basics/chance";
import { fmt, round } from "../../basics/numbers";
import { entriesOf, own } from "../../basics/own-rows";
import { h } from "../../basics/page-elements";
import { HOUR, hoursAndMinutes, MINUTE } from "../../basics/time";
import { G } from "../../registry";
import type { Building } from "../../save/save-record";
import { button, buttonRow, facts, glory, picture, rubric, section, tabs, timeUntil } from "../../ui/parts";
import { levelOf } from "../building-looks";
import { front, openHouse } from "../building-window";
import { buildingOf, isOwn } from "../town-record";
import { type FusionChoice, memoryFusion, nothingChosen } from "./memory-fusion";

declare module "../../registry" {
  interface Registry {
    /** How likely the rite of a Sanctum succeeds. */
    echoRitualChance(sanctum: Pick<Building, "level">): number;
    openEchoTemple(sanctum: Building): void;
  }
  // Both fields live in G.ui and not in the drawn elements, because each rerender builds the
  // window anew and a choice kept in the page would be lost with it.
  interface Ui {
    /** What the oracles are asked for, and the charms that are laid out for them. */
    _echoTempleSub: keyof typeof WORKS;
    _fusion: FusionChoice;
  }
}

/**
 * The keys are the only values `_echoTempleSub` can hold, so a new work needs just a row here.
 * Each draw is handed the sanctum; the fusion ignores it and reads `G.ui._fusion` at the moment of
 * drawing, since that field is not filled before install has run.
 */
const WORKS = {
  concurrence: { label: "Resonance Rite", icon: "aeon/portal", draw: rite },
  recollection: { label: "Memory Fusion", icon: "aeon/flame", draw: () => memoryFusion(G.ui._fusion) },
};
/**
 * The window and the tap that attempts the rite both hand this to payoutIn, so they agree on when
 * the rite is open again.
 */
const PAUSE = 23 * HOUR;
/** Times the level that it has. */
const UPGRADE_GOLD = 100_000;

export function install() {
  // Level 1 gives 0.19, level 5 gives 0.55 and level 10 exactly 1, where the cap holds it for
  // higher levels. A building without a level counts as level 1.
  G.echoRitualChance = ({ level = 1 }) => Math.min(1, 0.1 + 0.09 * level);
  // This must be set before the first drawing, because `draw` looks up its work by this key
  // without a fallback.
  Object.assign(G.ui, { _echoTempleSub: "concurrence", _fusion: nothingChosen() });
  G.openEchoTemple = openEchoTemple;
  G.townUI.echo = (sanctum) => G.openEchoTemple(sanctum);
}

function openEchoTemple(sanctum: Building) {
  // Inside this function the name hides the imported `tabs`, which `draw` uses for the inner
  // choice of works.
  const tabs = [
    { key: "sanctum", label: "⛩ Sanctum", draw },
    { key: "conclave", label: "👁 Conclave", draw: conclave },
    { key: "options", label: "⚙ Options", draw: options },
  ];
  openHouse(sanctum, tabs, { title: "Sanctum of Visions", sub: "Conclave of Visions" });
}

function draw(sanctum: Building) {
  const works = entriesOf(WORKS);
  const choose = (work: keyof typeof WORKS) => {
    G.ui._echoTempleSub = work;
    G.ui.rerender();
  };
  // A player without such a row has no sigils, so the line shows 0.
  const sigils = own(G.state.proofs, "remembrance") ?? 0;
  // Level 3 has a chance of 0.37 and is shown as 37%.
  const percent = round(G.echoRitualChance(sanctum) * 100);
  return [
    front(
      sanctum,
      "You asked me that tomorrow already. The answer will be yes.",
      "Sanctum of Visions",
      `Oracle Sigils: ${sigils} · Resonance chance: ${percent}%`,
    ),
    tabs(
      works.map(([key, { label, icon }]) => ({ key, label, image: picture(icon) })),
      G.ui._echoTempleSub,
      choose,
    ),
    WORKS[G.ui._echoTempleSub].draw(sanctum),
  ];
}

/**
 * Only the id is taken from the building that was drawn; the attempt looks the building up again,
 * so its level at the moment of the tap decides the odds.
 */
function rite({ id }: Building) {
  const wait = payoutIn("rite", PAUSE);
  const attempt = () => {
    const sanctum = buildingOf(id);
    // The button was drawn earlier, so both conditions are asked again: the sanctum may be gone,
    // or the rite may have been held since. Then the window is only redrawn and nothing is rolled.
    if (!sanctum || payoutIn("rite", PAUSE)) return G.ui.rerender();
    const succeeds = chance(G.echoRitualChance(sanctum));
    // A failed rite is paid out as well, with nothing in it, so that it is entered under "rite"
    // just like a success and the pause holds for both.
    payOut("rite", succeeds ? { consumables: { mnemonic: 1 } } : {});
    G.save();
    G.ui.rerender();
    if (succeeds) G.toast("Resonance Rite succeeded: +1 Clouded Remembrance!", "good");
    else G.toast("The ritual is silent this time. Upgrade the Sanctum to raise odds.", "warn");
  };
  const { filter } = G.CONSUMABLES.mnemonic;
  return h(
    "div",
    { class: "rite" },
    glory(picture(G.consumableIconSrc("mnemonic"), [], filter), "rgb(120 180 255 / 0.8)"),
    rubric("RESONANCE RITE"),
    h(
      "p",
      {},
      "Oracles seldomly distill passing astral memories into Clouded Remembrances every 23h. Upgrading the Sanctum guarantees success at Level 10.",
    ),
    button("ATTEMPT RITE", !wait && attempt, "gold wide"),
    wait > 0 && timeUntil(Date.now() + wait, tellWait),
  );
}

function tellWait(left: number) {
  // Begun minutes are cut off: 90 seconds left are told as 1 minute.
  return `The rite can be performed again in: ${hoursAndMinutes(Math.floor(left / MINUTE), ", ")}`;
}

function conclave() {
  return [drawnBy((body) => G.guilds.renderHallTabs(body, "seer")), drawnBy(G.renderEchoes)];
}

/**
 * Some renderers fill an element they are given and return nothing of use here. This hands them an
 * empty one and returns it, so their work can stand in a list of children.
 */
function drawnBy(render: (body: HTMLElement) => void) {
  const body = h("div");
  render(body);
  return body;
}

function options(sanctum: Building) {
  const { id } = sanctum;
  const { level, levels } = levelOf(sanctum);
  // A level above the maximum counts as highest too, so no price and no upgrade button appear for
  // it.
  const isHighest = level >= levels;
  // The step from level 3 to 4 costs 300,000. `raise` works out the same product again, so the two
  // formulas must change together.
  const gold = level * UPGRADE_GOLD;
  return [
    front(sanctum, "A larger dome would let in more of yesterday."),
    section(
      "Building Options",
      facts([
        ["LEVEL", [level, " (", `Max: ${levels}`, ")"]],
        ["COST TO UPGRADE", isHighest ? "MAX" : `${fmt(gold)} gold`],
      ]),
    ),
    isOwn(sanctum) &&
      buttonRow(
        button("DESTROY", () => G.demolishBuilding(id), "danger"),
        button("MOVE", () => G.moveBuilding(id)),
        !isHighest && button("UPGRADE", !G.shortOf({ gold }) && (() => raise(sanctum, gold)), "gold"),
      ),
  ];
}

/** For gold alone. */
function raise({ id }: Building, gold: number) {
  const sanctum = buildingOf(id);
  const next = (sanctum?.level ?? 1) + 1;
  // A button drawn at level 3 carries 300,000 gold. If the sanctum has reached level 4 by the time
  // of the tap, `next` is 5 and the price 400,000, so nothing is paid and the window is redrawn.
  if (!sanctum || gold !== (next - 1) * UPGRADE_GOLD) return G.ui.rerender(); // changed on another device
  // The level rises only after the payment has gone through; a refused payment leaves the sanctum
  // as it was.
  if (!G.pay({ gold }, `${id} level ${next}`)) return G.ui.rerender();
  sanctum.level = next;
  G.save();
  G.ui.rerender();
  G.toast(`Sanctum of Visions upgraded to Level ${next}!`, "good");
}
