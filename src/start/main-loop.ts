/** The game runs: map, position, HUD, and the beat of one second. */

import { $, h, onTap } from "../basics/page-elements";
import { every, SECOND } from "../basics/time";
import { G } from "../registry";
import { wayHome } from "../town/visits";
import { isMapCovered } from "../ui/windows/window-shell";

declare module "../registry" {
  interface Main {
    /** Opens the map and starts everything that runs on it. `isNew` greets a hero made just now. */
    startGame(isNew: boolean): void;
  }
}

const DAILY_CHECK_BEATS = 5;
const SAVE_BEATS = 10;

const WELCOME = [
  "This world is the Kenoma, a prison of matter forged by Yaldabaoth, the Blind Demiurge. Walk the world and awaken your Gnosis.",
  "• Creatures of the Archons appear around you. Walk close (inside the glowing circle) and tap them to fight.",
  "• Caches, ore veins and Archon Gates appear as you explore new places and stay for 7 days.",
  "• Enclaves (towns) are permanent havens: shop, rest, upgrade, learn skills and change class.",
];

export function install() {
  // All calls of `startGame` share this flag, so a second call shows the map again without adding
  // another beat, more bus listeners or more save handlers.
  let running = false;
  G.main.startGame = (isNew) => {
    showMap();
    if (!running) run();
    running = true;
    if (isNew) setTimeout(welcome, 800);
    else setTimeout(() => G.checkAutoDailyReward(), 1100);
  };
}

function showMap() {
  $("#title")?.classList.remove("active");
  $("#game")?.classList.add("active");
}

function run() {
  G.applyPreferences();
  G.music.sync();
  G.tower.init();
  G.renewQuests();
  G.world.cleanup();
  G.tickRegen();
  // The saved place stands in only while there is no position, or just the default one. It must be
  // set before the map opens two lines further down, so that the map can begin there.
  if (G.geo.savedPos && (!G.geo.pos || G.geo.isWarsawDefault(G.geo.pos))) G.geo.pos = G.geo.savedPos();
  showPositionStatus();
  G.map.init();
  G.geo.start();
  G.ui.updateHud();
  G.map.updatePlayerIcon();
  startBeat();
  saveWhenHidden();
}

function showPositionStatus() {
  // Does nothing until there is a status. The empty string takes the place of a missing way home,
  // because `replaceChildren` would write null out as text.
  const show = () => {
    if (!G.geo.status) return;
    $("#gps-chip")?.replaceChildren(G.geo.status, G.state.visitingTown ? wayHome("") : "");
  };
  G.bus.on("geostatus", show);
  G.bus.on("geomode", show);
}

function startBeat() {
  let beats = 0;
  // Regeneration goes on under a covering window; only the HUD waits. Beat 5 checks the daily
  // reward, beat 10 does that and saves too, and beat 11 does neither.
  every(SECOND, () => {
    beats++;
    G.tickRegen();
    if (!isMapCovered()) G.ui.updateHud();
    if (beats % DAILY_CHECK_BEATS === 0) G.checkAutoDailyReward();
    if (beats % SAVE_BEATS === 0) {
      G.questProgress("walk", G.state.player.stats.walked);
      G.save({ noSync: true }); // the sync has a rhythm of its own
      G.auth._prepareKeepaliveGz();
    }
    // Sent last, so listeners find this second's regeneration done. The channel between games also
    // joins on this event.
    G.bus.emit("beat", beats);
  });
}

/** The server has been told by then. */
function saveWhenHidden() {
  // Leaving the page and merely hiding it both save, since a phone may drop a hidden page without
  // a `pagehide`.
  const keep = () => G.save({ noSync: true });
  addEventListener("pagehide", keep, { signal: G.signal });
  document.addEventListener("visibilitychange", () => document.hidden && keep(), { signal: G.signal });
}

function welcome() {
  G.ui.popup((body: HTMLElement) => {
    const go = h("button", { class: "btn gold wide" }, "Go forth");
    onTap(go, () => {
      G.ui.closePopup();
      G.checkAutoDailyReward();
    });
    body.append(
      h("h2", {}, "You have awakened"),
      h(
        "div",
        { class: "story" },
        WELCOME.map((text) => h("p", {}, text)),
        h("small", {}, "Keep the app open while walking."),
      ),
      go,
    );
  });
}
