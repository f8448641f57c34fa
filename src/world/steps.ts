/** The map and what stands on it. */

import type { Steps } from "../registry";
import * as dayNightDial from "./map/day-night-dial";
import * as groundPatterns from "./map/ground-patterns";
import * as mapGestures from "./map/map-gestures";
import * as mapLayers from "./map/map-layers";
import * as mapStyle from "./map/map-style";
import * as mapView from "./map/map-view";
import * as rangeRing from "./map/range-ring";
import * as roomForTaps from "./map/room-for-taps";
import * as safeTap from "./map/safe-tap";
import * as siteMarkers from "./map/site-markers";
import * as sitePictures from "./map/site-pictures";
import * as positionEngine from "./position-engine";
import * as chestPopup from "./sites/chest-popup";
import * as hellChasmPopup from "./sites/hell-chasm-popup";
import * as locationWindow from "./sites/location-window";
import * as monsterPopup from "./sites/monster-popup";
import * as nodePopup from "./sites/node-popup";
import * as raidQuestion from "./sites/raid-question";
import * as shrinePopup from "./sites/shrine-popup";
import * as travellingShop from "./sites/travelling-shop";
import * as calledFoes from "./spawns/called-foes";
import * as discoveries from "./spawns/discoveries";
import * as mapContents from "./spawns/map-contents";
import * as sharedRaids from "./spawns/shared-raids";
import * as siteSpreading from "./spawns/site-spreading";
import * as spawnCells from "./spawns/spawn-cells";
import * as usedSites from "./spawns/used-sites";

export const world: Steps = {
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
  roomForTaps: roomForTaps.install,
  mapLayers: mapLayers.install,
  dayNightDial: dayNightDial.install,
  monsterPopup: monsterPopup.install,
  raidQuestion: raidQuestion.install,
  shrinePopup: shrinePopup.install,
  chestPopup: chestPopup.install,
  nodePopup: nodePopup.install,
  travellingShop: travellingShop.install,
  hellChasmPopup: hellChasmPopup.install,
  locationWindow: locationWindow.install,
};
