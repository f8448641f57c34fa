/*
 * Drives the Order's screens through many of their states and expects `untranslated` to find
 * nothing in the end. `keepAll` first redirects toasts, popups and windows so that their texts
 * pile up in the document. The test then opens the screens twice, once for a new game and once
 * with a raised rank and filled stores, and presses the buttons it finds. The replacements must be
 * in place before the first screen opens, or its texts would be missed.
 */
import { expect, test, vi } from "vitest";
import { newGame } from "../../../tests/new-game";
import { untranslated } from "../../../tests/untranslated";
import type { Child } from "../../basics/page-elements";
import { G } from "../../registry";
import { awaken, slotImprint } from "./sworn-shades";

/** Everything that was ever said stays on the page. */
function keepAll() {
  const keep = (...texts: Child[]) => document.body.append(...texts.map((text) => G.h("p", {}, text)));
  // "East Dale group already defeated today." is kept as "Kenoma group already defeated today."
  G.toast = vi.fn((text) => keep(String(text).replace(/^[A-Z]\w+ [A-Z]\w+(?= group| \(Group)/, "Kenoma"))); // areas keep their names
  G.ui.popup = vi.fn((build) => build(document.body.appendChild(G.h("div"))));
  // Renders all the tabs one after another into the body, where a real window would wait for a
  // click.
  G.ui.modal = (title, tabs) => {
    keep(title, ...tabs.map(({ label }) => (typeof label === "string" ? label : label())));
    for (const { render } of tabs) render(document.body);
  };
  // Taken out before it is replaced; looked up inside the replacement, it would call itself
  // without end.
  const { showQuestCompletedModal } = G.ui;
  G.ui.showQuestCompletedModal = (title, rewards) => {
    showQuestCompletedModal(title, rewards);
    G.$(".velmo-full-overlay")!.id = `said ${title}`;
  };
  G.ui.closeModal = vi.fn();
  return keep;
}

test("what the Order of the Horizon says leaves nothing in English", async () => {
  newGame({ level: 100, chance: 0.3 });
  const keep = keepAll();
  const { traveler } = G.state;
  // The class marks what was already clicked, so that the second round presses only buttons that
  // have appeared since.
  const press = () => {
    for (const button of G.$$("button:not([disabled]):not(.pressed)")) {
      button.classList.add("pressed");
      button.click();
    }
  };
  for (const { tip, buffDesc, title } of [...G.traveler.DAILY_GOALS, G.traveler.WEEKLY_GOAL])
    keep(title, tip, ...buffDesc.map((line) => `✦ ${line}`));
  for (const { name } of G.traveler.ALLEGIANCE_UNLOCKS) keep(name);

  G.traveler.open();
  G.traveler.openHall();
  Object.assign(traveler, { guildLvl: 9, aspectsInv: 20, dailyMeters: 9000, weeklyMeters: 40_000 });
  G.gain({ proofs: { distance: 60 } });
  for (const id of ["a", "b", "c", "d"]) {
    // Slot 0 is filled, charged and emptied four times, each time under another id. The `!` after
    // `awaken(0)` relies on 3000 steps being enough; otherwise the test stops here with an error.
    slotImprint(0, { name: "Focused Monster Aspect", tier: 3, img: "aeon/relic" });
    Object.assign(traveler.slots[0]!, { id, steps: 3000 });
    awaken(0)!();
  }
  // Stays in the slot, so that the picker is later seen for a filled place and for another one.
  slotImprint(0, { name: "Focused Monster Aspect", tier: 3, img: "aeon/relic" });
  for (let i = 0; i < 5; i++) G.traveler.markExplorationCleared(`${i}`, "East Dale", 3);
  G.traveler.open();
  G.traveler.openHall();
  G.traveler.renderShop(document.body);
  G.traveler.renderMilestones(document.body);
  for (const place of [0, 1]) G.traveler.openPicker(place);
  for (const _ of [1, 2]) press();
  for (const shade of traveler.manifests) shade.atk = 1e5;
  traveler.party = traveler.manifests.slice(0, 3).map(({ id }) => id);
  G.traveler.runTrial();
  expect(await untranslated()).toEqual([]);
});
