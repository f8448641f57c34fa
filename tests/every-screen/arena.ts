/** The arena. */
import type { Screens, Shared } from "./shared";

/**
 * Builds the openers of the arena and Grand Crucible screens. The live windows go through
 * enterArena, which fills in tokens and opponents before switching to a tab. The round result
 * skips that window: it starts a fight through the shared helper, marks the battle as a finished
 * coliseum match and hands made-up rewards to the result window. State written here stays in
 * G.state for screens opened later.
 */
export function arena({ enter, fight, foe, strangers }: Shared): Screens {
  const enterArena = (tab = "sparring") => {
    // The replacement answers just the requests made while the window opens synchronously. The
    // real fetch is put back straight after, before the tab changes, so later requests go out as
    // usual.
    const { fetch } = globalThis;
    globalThis.fetch = async () => Response.json({ challengers: strangers });
    G.state.arenaTokens = 25;
    G.ui.open("arena");
    globalThis.fetch = fetch;
    G.ui.modalTab(tab);
  };

  return {
    "arena with challengers": () => enterArena(),
    "Grand Crucible": () => {
      const replay = {
        woe: false as const,
        win: true,
        foe: strangers[0].name,
        turns: 12,
        rule: "Opening Guard",
      };
      G.state.arena = { rating: 2100, wins: 123, losses: 45, replays: [{ ...replay, at: Date.now() }] };
      G.state.coliseum = { round: 18, gold: 12_345_678, orns: 12_345, seed: "s" };
      // enter returns the building it opened, so its stage can be set on the same object that sits
      // in the buildings list.
      enter("b_keep")().stage = "castle";
      enterArena("crucible");
    },
    "round of the Grand Crucible": () => {
      G.state.coliseum = { round: 18, gold: 12_345_678, orns: 12_345, seed: "s" };
      fight();
      G.battle.opts = { pvp: true, coliseum: true };
      G.battle.active = false;
      const rewards = {
        exp: 12_345,
        gold: 2_345_678,
        orns: 345,
        items: [],
        cons: {},
        mats: {},
        follower: null,
      };
      G.battle._sigils = 2;
      G.ui.battleResult(true, rewards, [], G.battle.opts, foe);
    },
  };
}
