/*
 * Opens the windows of quests, achievements and specializations, tab by tab, and gathers the texts
 * that untranslated() finds. A new hero and a seasoned one go the same round, since they may see
 * different texts. The goals tab is then read for each chapter value from 0 to 10.
 */
import { expect, test } from "vitest";
import { newGame } from "../../tests/new-game";
import { untranslated } from "../../tests/untranslated";
import { G } from "../registry";

/** A hero in the middle of his road, who has something of everything. */
function seasonedHero() {
  newGame({ level: 112 });
  const { player, progress } = G.state;
  Object.assign(player, { orns: 60_000, spec: "sp_hunter" });
  Object.assign(player.stats, {
    kills: 2184,
    bosses: 57,
    dungeons: 31,
    walked: 212_340,
    playtimeSec: 175_000,
  });
  Object.assign(progress, { ch: 4, ach: { kills: 4, level: 3, visits: 5 }, goals: { tier2: true } });
}

const WINDOWS = {
  quests: () => G.ui.open("quests"),
  achievements: () => G.ui.open("achievements"),
  specializations: () => G.ui.open("classes", "specs"),
};

test("no window of the road leaves a text in English, for a new hero and for one who has come far", async () => {
  const english = new Set<string>();
  const look = async (name: string) => {
    for (const text of await untranslated()) english.add(`${name}: ${text}`);
  };
  for (const begin of [newGame, seasonedHero]) {
    begin();
    for (const [name, open] of Object.entries(WINDOWS)) {
      open();
      await look(name);
      // The first tab is skipped, as opening the window has been read already.
      for (const tab of G.$$("#modal-tabs button").slice(1)) {
        tab.click();
        await look(name);
      }
    }
  }
  for (let ch = 0; ch <= 10; ch++) {
    G.state.progress.ch = ch;
    G.ui.open("quests");
    G.ui.modalTab("goals");
    await look(`chapter ${ch + 1}`);
  }
  // Each text carries its window or chapter, so a failure tells where to look.
  expect([...english]).toEqual([]);
});
