/** What can be put into a slot, to be charged by walking. */

import { fmt, round } from "../../basics/numbers";
import { type Child, h } from "../../basics/page-elements";
import { G, provide } from "../../registry";
import {
  button,
  card,
  cell,
  dialog,
  empty,
  picture,
  row,
  searchField,
  selection,
  WITH_WAY_OUT,
} from "../../ui/parts";
import { holds } from "../../ui/search";
import { heading } from "../overview";
import { type Imprint, slotImprint, takeOut, walkerTier } from "./sworn-shades";

declare module "../../registry" {
  interface Traveler {
    /** For one of the three slots. */
    openPicker(place: number): void;
  }
}

/**
 * Still an Imprint, so `choiceRow` can hand it to `slotImprint` as it is; `desc` is for the row
 * and the search.
 */
interface Choice extends Imprint {
  desc: string;
}

/**
 * What the list is filtered by. One object lives as long as the picker and is changed in place.
 */
interface Sought {
  text: string;
  /** "any" or "tier 3". */
  tier: string;
}

/** From this Order Rank on an Imprint can be tuned. */
const TUNED_FROM = 5;

export function install() {
  provide(G.traveler, { openPicker });
}

/**
 * Both kinds draw on the one store `aspectsInv`, so an empty store offers nothing. The plain one
 * has the tier null, which leaves the Shade to chance; the focused one takes the walker's tier at
 * the moment of the call. At rank 4 only the first is offered, from rank 5 on both.
 */
function choices(): Choice[] {
  const { aspectsInv, guildLvl } = G.traveler.state();
  if (!aspectsInv) return [];
  const any: Choice = {
    name: "Monster Aspect",
    img: "aeon/luck",
    tier: null,
    desc: "Charges by walking to awaken or upgrade a random Sworn Shade.",
  };
  const tuned: Choice = {
    name: "Focused Monster Aspect",
    img: "aeon/relic",
    tier: walkerTier(),
    desc: "Tunes directly to your current maximum tier foes.",
  };
  return guildLvl >= TUNED_FROM ? [any, tuned] : [any];
}

/**
 * The list is one element made outside `draw`, and a search replaces only its children. The search
 * field is not rebuilt by that, so typing in it isn't interrupted.
 */
function openPicker(place: number) {
  const list = h("div");
  const sought: Sought = { text: "", tier: "any" };
  // Each control passes only its own part. Merging it into `sought` keeps the other, so choosing a
  // tier doesn't forget the text.
  const seek = (change: Partial<Sought>) =>
    list.replaceChildren(...found(place, Object.assign(sought, change)));
  // Pairs of value and label, such as "tier 3" and "★ 3". The values must be spelled as `found`
  // builds them, or no tier would ever match.
  const tiers = Array.from({ length: 10 }, (_, i) => [`tier ${i + 1}`, `★ ${i + 1}`]);
  // Fills the list before it is first shown; without this it would stay empty until the first
  // search.
  seek({});
  const draw = () => [
    heading(`Slot #${place + 1}`, "Monster Aspects"),
    h("p", { class: "store" }, picture("aeon/luck"), h("b", {}, `×${G.state.traveler.aspectsInv}`)),
    h(
      "div",
      { class: "sought" },
      searchField("", (text) => seek({ text })),
      selection("★", { any: "All ★", ...Object.fromEntries(tiers) }, "any", (tier) => seek({ tier })),
    ),
    list,
  ];
  dialog("asked order horizon", draw, WITH_WAY_OUT);
}

/**
 * The tier is compared with the walker's own for both choices, including the one whose `tier` is
 * null. For a walker of tier 4, "any" and "tier 4" let them through and "tier 3" leaves the list
 * empty.
 */
function found(place: number, { text, tier }: Sought) {
  const shown = choices().filter(
    ({ name, desc }) => holds([name, desc], text.trim()) && ["any", `tier ${walkerTier()}`].includes(tier),
  );
  // Tells two empty lists apart: there are Imprints but none fits the search, or there are none in
  // store.
  const none = G.state.traveler.aspectsInv
    ? "No matching Path Imprints."
    : "No Path Imprints in inventory. Claim Horizon Objectives or buy one in the Order Exchange!";
  return [...inSlot(place), ...(shown.length ? shown.map((one) => choiceRow(place, one)) : [empty(none)])];
}

/**
 * Stands above the choices whatever is searched for, as the filter never touches it.
 */
function inSlot(place: number) {
  const slot = G.state.traveler.slots[place];
  if (!slot) return [];
  return [
    card(
      h("p", {}, `Active in Slot #${place + 1}: ${slot.name}`),
      h("p", { class: "dim" }, `${fmt(round(slot.steps))} / ${fmt(slot.reqSteps)} steps walked`),
      button("Unequip Imprint (Refund)", () => leave(() => takeOut(place)), "wide"),
    ),
  ];
}

function choiceRow(place: number, choice: Choice) {
  const { aspectsInv, slots } = G.state.traveler;
  const { name, img, desc } = choice;
  const needed = fmt(G.traveler.reqStepsForAspect());
  // The toast depends on what `slotImprint` returns, but `leave` saves and closes the picker
  // either way. A filled slot gets the "Busy" button, which has no deed, so its Imprint must be
  // taken out first.
  const equip = () =>
    leave(() => {
      if (slotImprint(place, choice)) G.toast(`${name} slotted in Slot #${place + 1}!`, "good");
    });
  const notes: Child[] = [`★ ${walkerTier()} · Requires ${needed} steps`, desc];
  return row({
    image: cell(picture(img)),
    name: `${name} (${aspectsInv})`,
    note: notes.map((line) => h("p", {}, line)),
    deed: slots[place] ? button("Busy") : button("Equip", equip, "green"),
  });
}

/** Does something with the slot, and goes back to the page. */
function leave(deed: () => void) {
  // The deed must come before the save, or its change would not be in it. The redraw comes last,
  // so that the page shows the slot as it is now.
  deed();
  G.save();
  G.ui.closePopup();
  G.ui.rerender();
}
