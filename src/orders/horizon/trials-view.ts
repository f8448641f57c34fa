/** The Sworn Shades, and the Trials to which three of them go. */

import { h } from "../../basics/page-elements";
import { G } from "../../registry";
import { button, card, empty, niche, picture, row, scene } from "../../ui/parts";
import type { SwornShade } from "./record";
import { choose, PARTY, party } from "./sworn-shades";

const imageOf = ({ sprite }: SwornShade) => niche(picture(`monsters/${sprite}`, "monsters/dragon"));

/**
 * The button depends on how many Shades are awakened, not on how many are in the party. With three
 * awakened and one left at home it still shows, and runTrial answers with a toast instead of a
 * fight.
 */
export function trialBlock() {
  const { trialStage, manifests } = G.traveler.state();
  const { length: awakened } = manifests;
  return [
    scene(picture("places/bld_traveler_guild")),
    h("h3", { class: "rank" }, `HORIZON TRIALS · STAGE ${trialStage}`),
    h(
      "p",
      { class: "dim" },
      "Command a party of 3 awakened Sworn Shades through Horizon Trials to earn Stride Seals & Order EXP.",
    ),
    ...(awakened < PARTY
      ? [
          card(
            `You must have 3 Sworn Shades awakened to enter Horizon Trials (${awakened}/3 awakened). Charge Path Imprints while walking!`,
          ),
        ]
      : [
          h("div", { class: "three" }, partyPlaces()),
          button(`Challenge Trial Stage ${trialStage}`, challenge, "red big wide"),
        ]),
  ];
}

/**
 * runTrial saves but does not redraw, so the new stage and the wins would stay stale without the
 * second call.
 */
function challenge() {
  G.traveler.runTrial();
  G.ui.rerender();
}

function partyPlaces() {
  const shades = party();
  // Runs over the places rather than the Shades, so a party of one still gives three boxes, two of
  // them with a question mark.
  return Array.from({ length: PARTY }, (_, place) => {
    const shade = shades[place];
    return h(
      "div",
      { class: shade ? "slot lit" : "slot" },
      shade ? imageOf(shade) : h("i", { class: "ring" }, "?"),
      h("b", {}, shade ? `${shade.name} Lv ${shade.lvl}` : "Select in Sworn Shades"),
    );
  });
}

export function shadeList() {
  const { manifests } = G.traveler.state();
  if (!manifests.length)
    return [empty("No Sworn Shades awakened yet. Slot a Path Imprint in the Order of the Horizon and walk!")];
  // party() hands out the very objects that are in manifests, which is why the includes below can
  // compare by identity. A copy of a Shade would never count as a member.
  const members = party();
  return [
    h(
      "p",
      { class: "dim" },
      `Tap a Sworn Shade to add/remove from your 3-Shade Trial Party (${members.length}/3).`,
    ),
    ...manifests.map((shade) => shadeRow(shade, members.includes(shade))),
  ];
}

function shadeRow(shade: SwornShade, isIn: boolean) {
  const { name, tier, lvl, hp, atk, def, wins } = shade;
  // The button needs no redraw of its own: choose saves and rerenders after a change, and only
  // shows a toast when the party is full.
  return row({
    image: imageOf(shade),
    name: `${name} · ★${tier} · Lv ${lvl}`,
    note: `HP ${hp} · ATK ${atk} · DEF ${def} · Wins ${wins}`,
    deed: button(isIn ? "In Party ✓" : "Add to Party", () => choose(shade), isIn ? "red" : "green"),
    look: isIn ? "here" : "",
  });
}
