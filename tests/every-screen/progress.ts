/** The long road: quests, companions, the Aeon Tree and the trials. */
import type { Screens } from "./shared";

/**
 * Opens the windows of long-term progress, mostly by writing the state first and then clicking
 * through the real window. The clicks find their targets by selector or by position, so they rely
 * on the markup and on the order of buttons. Story progress and tree nodes are left changed, while
 * the clock and the level are set back.
 */
export function progress(): Screens {
  return {
    companions: () => {
      G.state.profileBadges = ["b_veteran", "b_supporter"];
      G.companions.open();
    },
    "star of the Aeon Tree": () => {
      G.state.player.aeon.nodes = [];
      G.ui.open("aeon");
      // The star is looked up by its reward, so the selector does not depend on a fixed id.
      G.$(`.at-node[data-star="${G.aeon.tree().find(({ rw }) => rw.k === "exalt")!.id}"]`)!.click();
    },
    "gear from a star": () => {
      const star = G.aeon.tree().find(({ rw }) => rw.k === "exalt" || rw.k === "chest")!;
      const { aeon } = G.state.player;
      // Taking the parent node alone leaves the star itself untaken but connected, with seeds and
      // shards at hand to pay for it.
      Object.assign(aeon, { seeds: 99, bonusShards: 99, nodes: [star.parent.id] });
      G.ui.open("aeon");
      G.$(`.at-node[data-star="${star.id}"]`)!.click();
      G.$("#popup .btn.gold")!.click();
    },
    "calendar of the trials": () => {
      G.ui.open("events");
      G.$$(".trial .btn").at(-2)!.click();
    },
    "first day of a Trial Path": () => {
      const { now } = Date;
      const day = 24 * 60 * 60 * 1000;
      // Moves the clock back to the last day whose number divides by 10. On day 20003 the
      // remainder is 3, so three days are taken off and day 20000 is shown, at the same time of
      // day.
      Date.now = () => now() - (Math.floor(now() / day) % 10) * day; // while it is drawn
      G.ui.open("events", "paths");
      Date.now = now;
    },
    "end of a Trial Path": () => {
      G.ui.open("events", "paths");
      G.$$(".trial-path .btn").at(-1)!.click();
    },
    quest: () => G.ui.showQuestCompletedModal("Daily Quests", { gold: 300, exp: 400, orns: 5, seeds: 2 }),
    "middle of the story": () => {
      Object.assign(G.state.progress, { ch: 4, goals: { tier2: true } });
      G.ui.open("quests");
      G.ui.modalTab("goals");
    },
    "end of a chapter": () => {
      Object.assign(G.state.progress, { ch: 7 });
      Object.assign(G.state, { towerBestFloors: { one: 10 }, towerShards: 5000 });
      // The level is raised just for this screen, then set to 112, the level that the shared
      // entities use too.
      G.state.player.level = 175;
      G.ui.open("quests");
      G.ui.modalTab("goals");
      G.$(".page .btn")!.click();
      G.state.player.level = 112;
    },
    "completed quests": () => {
      G.ui.open("quests");
      G.$(".quests .log .btn")!.click();
    },
  };
}
