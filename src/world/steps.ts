/** The map and what stands on it. */

import type { Steps } from "../registry";
import * as factions from "./factions";
import * as quarry from "./hunts/quarry";
import * as vanguardHall from "./hunts/vanguard-hall";
import * as vigils from "./hunts/vigils";
import * as dayNightDial from "./map/day-night-dial";
import * as groundPatterns from "./map/ground-patterns";
import * as mapGestures from "./map/map-gestures";
import * as mapLayers from "./map/map-layers";
import * as mapStyle from "./map/map-style";
import * as mapView from "./map/map-view";
import * as rangeRing from "./map/range-ring";
import * as roomForTaps from "./map/room-for-taps";
import * as safeTap from "./map/safe-tap";
import * as scouting from "./map/scouting";
import * as siteMarkers from "./map/site-markers";
import * as sitePictures from "./map/site-pictures";
import * as positionEngine from "./position-engine";
import * as bazaar from "./sites/bazaar";
import * as chestPopup from "./sites/chest-popup";
import * as exploreWindow from "./sites/explore-window";
import * as hellChasmPopup from "./sites/hell-chasm-popup";
import * as monsterPopup from "./sites/monster-popup";
import * as monumentPopup from "./sites/monument-popup";
import * as nodePopup from "./sites/node-popup";
import * as raidQuestion from "./sites/raid-question";
import * as scriptorium from "./sites/scriptorium";
import * as shrinePopup from "./sites/shrine-popup";
import * as travellingShop from "./sites/travelling-shop";
import * as waysideInn from "./sites/wayside-inn";
import * as calledFoes from "./spawns/called-foes";
import * as discoveries from "./spawns/discoveries";
import * as mapContents from "./spawns/map-contents";
import * as pointsOfInterest from "./spawns/points-of-interest";
import * as sharedRaids from "./spawns/shared-raids";
import * as siteSpreading from "./spawns/site-spreading";
import * as spawnCells from "./spawns/spawn-cells";
import * as usedSites from "./spawns/used-sites";
import * as claims from "./strongholds/claims";
import * as proxies from "./strongholds/proxies";
import * as seatFight from "./strongholds/seat-fight";
import * as seats from "./strongholds/seats";
import * as strongholdWindow from "./strongholds/stronghold-window";
import * as tributeChoice from "./strongholds/tribute-choice";
import * as tributes from "./strongholds/tributes";
import * as wards from "./strongholds/wards";
import * as weather from "./weather";

/**
 * Each entry is the install function itself, not a call, so importing this list sets nothing up.
 * The keys keep their written order when the object is walked, and where one step wraps what
 * another provides, that order decides who is outside and who is inside; the two notes in the list
 * mark such places. A step may also lean on what is already there: claims.install, for one, reads
 * G.settle and G.bus at once, so both must exist before its turn. Add a new step after those it
 * needs, and move an old one only after checking what it wraps.
 */
export const world: Steps = {
  weather: weather.install, // the outermost around who comes out
  factions: factions.install,
  positionEngine: positionEngine.install,
  spawnCells: spawnCells.install,
  discoveries: discoveries.install,
  usedSites: usedSites.install,
  calledFoes: calledFoes.install,
  siteSpreading: siteSpreading.install,
  mapContents: mapContents.install,
  mapStyle: mapStyle.install,
  groundPatterns: groundPatterns.install,
  rangeRing: rangeRing.install,
  safeTap: safeTap.install,
  mapGestures: mapGestures.install,
  mapView: mapView.install,
  sitePictures: sitePictures.install,
  siteMarkers: siteMarkers.install,
  sharedRaids: sharedRaids.install, // the innermost around what the map shows: it also hides
  pointsOfInterest: pointsOfInterest.install,
  seats: seats.install,
  vigils: vigils.install,
  quarry: quarry.install,
  vanguardHall: vanguardHall.install,
  roomForTaps: roomForTaps.install,
  scouting: scouting.install,
  mapLayers: mapLayers.install,
  dayNightDial: dayNightDial.install,
  monsterPopup: monsterPopup.install,
  raidQuestion: raidQuestion.install,
  shrinePopup: shrinePopup.install,
  chestPopup: chestPopup.install,
  nodePopup: nodePopup.install,
  travellingShop: travellingShop.install,
  hellChasmPopup: hellChasmPopup.install,
  waysideInn: waysideInn.install,
  bazaar: bazaar.install,
  scriptorium: scriptorium.install,
  monumentPopup: monumentPopup.install,
  exploreWindow: exploreWindow.install,
  claims: claims.install,
  tributes: tributes.install,
  tributeChoice: tributeChoice.install,
  proxies: proxies.install,
  strongholdWindow: strongholdWindow.install,
  wards: wards.install,
};

/**
 * A list of its own, so that this step can be installed at another moment than the map's, or be
 * left out. It is not part of world, and whoever installs only that list goes without it. Don't
 * name a step in both lists: where both are run, it would be installed twice. What that does can
 * be seen in claims.install, which would then listen twice to the beat and to other games, and
 * would replace its messenger by a second one with a queue of its own.
 */
export const seatFights: Steps = {
  seatFight: seatFight.install,
};
