/**
 * How the game is put together, step by step. This is the one place that knows the order: a layer goes
 * around what stands above it. Where the place of a step matters, the reason stands beside it.
 */

import * as actionPanel from "./battle/action-panel";
import * as backdrops from "./battle/backdrops";
import * as battleInfo from "./battle/battle-info";
import * as bloodDrips from "./battle/blood-drips";
import * as effects from "./battle/effects";
import * as battleEnd from "./battle/end";
import * as foeTurns from "./battle/foe-turns";
import * as followerTurns from "./battle/follower-turns";
import * as formation from "./battle/formation";
import * as hits from "./battle/hits";
import * as battleItems from "./battle/items";
import * as narration from "./battle/narration";
import * as packs from "./battle/packs";
import * as readouts from "./battle/readouts";
import * as round from "./battle/round";
import * as battleSetUp from "./battle/set-up";
import * as signatureSpells from "./battle/signature-spells";
import * as battleSkills from "./battle/skills";
import * as spellIcons from "./battle/spell-icons";
import * as sprites from "./battle/sprites";
import * as staffRig from "./battle/staff-rig";
import * as stage from "./battle/stage";
import * as stageLayout from "./battle/stage-layout";
import * as statSteps from "./battle/stat-steps";
import * as battleSummons from "./battle/summons";
import * as wingFlaps from "./battle/wing-flaps";
import * as catalogue from "./codex/catalogue";
import * as loadCatalogue from "./codex/load-catalogue";
import * as timedBoosts from "./codex/timed-boosts";
import * as autoHeal from "./core/auto-heal";
import * as battleFormulas from "./core/balance/battle-formulas";
import * as experienceCurve from "./core/balance/experience-curve";
import * as heroStats from "./core/balance/hero-stats";
import * as monsterStats from "./core/balance/monster-stats";
import * as skillScale from "./core/balance/skill-scale";
import * as blessings from "./core/blessings";
import * as chance from "./core/chance";
import * as classChange from "./core/class-change";
import * as consumableUse from "./core/consumable-use";
import * as dailyQuests from "./core/daily-quests";
import * as dailyRewards from "./core/daily-rewards";
import * as eventBus from "./core/event-bus";
import * as experience from "./core/experience";
import * as itemDescription from "./core/item-description";
import * as itemModel from "./core/item-model";
import * as itemPictures from "./core/item-pictures";
import * as mainLoop from "./core/main-loop";
import * as monsterLookup from "./core/monster-lookup";
import * as numbers from "./core/numbers";
import * as pageElements from "./core/page-elements";
import * as places from "./core/places";
import * as preferences from "./core/preferences";
import * as regeneration from "./core/regeneration";
import * as saveRecord from "./core/save-record";
import * as saveRepair from "./core/save-repair";
import * as settings from "./core/settings";
import * as sharedLookups from "./core/shared-lookups";
import * as skillDescription from "./core/skill-description";
import * as spellLoadouts from "./core/spell-loadouts";
import * as startUp from "./core/start-up";
import * as titleFlow from "./core/title-flow";
import * as titleScreen from "./core/title-screen";
import * as baseBuildings from "./data/base-buildings";
import * as classPathTable from "./data/class-paths";
import * as classes from "./data/classes";
import * as consumables from "./data/consumables";
import * as cosmetics from "./data/cosmetics";
import * as dungeonTypes from "./data/dungeon-types";
import * as elements from "./data/elements";
import * as followers from "./data/followers";
import * as gearQuality from "./data/gear-quality";
import * as gearTypes from "./data/gear-types";
import * as hellChasms from "./data/hell-chasms";
import * as lore from "./data/lore";
import * as materials from "./data/materials";
import * as monsterSkills from "./data/monster-skills";
import * as monsterSpecies from "./data/monster-species";
import * as monsterVariants from "./data/monster-variants";
import * as pathSkills from "./data/path-skills";
import * as runes from "./data/runes";
import * as shrines from "./data/shrines";
import * as skills from "./data/skills";
import * as statuses from "./data/statuses";
import * as summons from "./data/summons";
import * as tiers from "./data/tiers";
import * as titles from "./data/titles";
import * as dictionaries from "./lang/dictionaries";
import * as keyedTexts from "./lang/keyed-texts";
import * as languageSwitch from "./lang/language-switch";
import * as languages from "./lang/languages";
import * as pageTranslation from "./lang/page-translation";
import * as translator from "./lang/translator";
import * as battleLog from "./online/battle-log";
import * as cloudSync from "./online/cloud-sync";
import * as onePage from "./online/one-page";
import * as profile from "./online/profile";
import * as saveReconciliation from "./online/save-reconciliation";
import * as serverCorrections from "./online/server-corrections";
import * as session from "./online/session";
import * as signInWindow from "./online/sign-in-window";
import * as starterLore from "./online/starter-lore";
import * as syncRequest from "./online/sync-request";
import { G } from "./registry";
import * as addOns from "./ui/add-ons";
import * as auras from "./ui/auras";
import * as autoDismantle from "./ui/auto-dismantle";
import * as backStack from "./ui/back-stack";
import * as battleResult from "./ui/battle-result";
import * as blessingDetails from "./ui/blessing-details";
import * as celebrations from "./ui/celebrations";
import * as characterHub from "./ui/character-hub";
import * as classPage from "./ui/class-page";
import * as classPaths from "./ui/class-paths";
import * as cosmeticCanvas from "./ui/cosmetic-canvas";
import * as cosmeticStrokes from "./ui/cosmetic-strokes";
import * as dailyRewardsPage from "./ui/daily-rewards";
import * as equipment from "./ui/equipment";
import * as followersWindow from "./ui/followers-window";
import * as guideHints from "./ui/guide-hints";
import * as heroLook from "./ui/hero-look";
import * as holdToConfirm from "./ui/hold-to-confirm";
import * as hud from "./ui/hud";
import * as hudTools from "./ui/hud-tools";
import * as inbox from "./ui/inbox";
import * as inventory from "./ui/inventory";
import * as itemLine from "./ui/item-line";
import * as itemPopup from "./ui/item-popup";
import * as itemsDrawer from "./ui/items-drawer";
import * as lostPictures from "./ui/lost-pictures";
import * as mainMenu from "./ui/main-menu";
import * as mapScreens from "./ui/map-screens";
import * as music from "./ui/music";
import * as spellsWindow from "./ui/spells-window";
import * as statusWindow from "./ui/status-window";
import * as wardrobe from "./ui/wardrobe";
import * as windowKeys from "./ui/window-keys";
import * as windowLayout from "./ui/window-layout";
import * as windowShell from "./ui/window-shell";
import * as buildingPopup from "./world/building-popup";
import * as chestPopup from "./world/chest-popup";
import * as codexPopup from "./world/codex-popup";
import * as dayNightDial from "./world/day-night-dial";
import * as discoveries from "./world/discoveries";
import * as groundPatterns from "./world/ground-patterns";
import * as hellChasmPopup from "./world/hell-chasm-popup";
import * as locationWindow from "./world/location-window";
import * as mapContents from "./world/map-contents";
import * as mapGestures from "./world/map-gestures";
import * as mapLayers from "./world/map-layers";
import * as mapStyle from "./world/map-style";
import * as mapView from "./world/map-view";
import * as monsterPopup from "./world/monster-popup";
import * as nodePopup from "./world/node-popup";
import * as paintedLand from "./world/painted-land";
import * as positionEngine from "./world/position-engine";
import * as rangeRing from "./world/range-ring";
import * as safeTap from "./world/safe-tap";
import * as shrinePopup from "./world/shrine-popup";
import * as siteMarkers from "./world/site-markers";
import * as sitePictures from "./world/site-pictures";
import * as siteSpreading from "./world/site-spreading";
import * as spawnCells from "./world/spawn-cells";
import * as travellingShop from "./world/travelling-shop";
import * as usedSites from "./world/used-sites";

const steps = [
  settings.install,
  profile.install, // before anything reads the record
  numbers.install,
  chance.install,
  places.install,
  pageElements.install,
  eventBus.install,

  languages.install,
  keyedTexts.install,
  dictionaries.install,
  translator.install,
  pageTranslation.install,
  languageSwitch.install,

  elements.install,
  statuses.install,
  gearQuality.install,
  tiers.install,
  shrines.install,
  gearTypes.install,
  classes.install,
  baseBuildings.install,
  lore.install,
  dungeonTypes.install,
  skills.install,
  summons.install,
  monsterSkills.install,
  monsterVariants.install,
  monsterSpecies.install,
  hellChasms.install,
  consumables.install,
  materials.install,
  runes.install,
  followers.install,
  titles.install,
  cosmetics.install,

  itemModel.install,
  itemPictures.install,
  saveRecord.install,
  saveRepair.install,
  preferences.install,
  sharedLookups.install,
  blessings.install,
  experience.install,
  regeneration.install,
  dailyQuests.install,
  dailyRewards.install,
  monsterLookup.install,
  spellLoadouts.install,
  consumableUse.install,
  autoHeal.install,
  skillDescription.install,
  itemDescription.install,

  experienceCurve.install,
  heroStats.install,
  experienceCurve.scaleQuestRewards, // around the base rewards
  battleFormulas.install,
  monsterStats.install,
  skillScale.install, // the skills so far: all that join later stand in the present scale
  pathSkills.install,

  windowShell.install,
  windowLayout.install,
  backStack.install, // around the drawing of the window
  windowKeys.install,
  lostPictures.install,
  heroLook.install,
  cosmeticCanvas.install,
  cosmeticStrokes.install,
  auras.install,
  addOns.install,
  hud.install,
  hudTools.install, // around the base HUD
  mapScreens.install,
  music.install,
  mainMenu.install,
  wardrobe.install,
  holdToConfirm.install,
  guideHints.install,
  blessingDetails.install,
  characterHub.install,
  statusWindow.install,
  spellsWindow.install,
  followersWindow.install,
  dailyRewardsPage.install,
  inbox.install,
  inventory.install,
  itemPopup.install,
  equipment.install,
  autoDismantle.install,
  itemsDrawer.install,

  bloodDrips.install,
  effects.install,
  staffRig.install,
  signatureSpells.install,
  backdrops.install,
  sprites.install,
  spellIcons.install,
  wingFlaps.install,

  narration.install,
  battleSetUp.install,
  packs.install,
  battleSummons.install,
  hits.install,
  statSteps.install,
  battleSkills.install,
  foeTurns.install,
  followerTurns.install,
  battleItems.install,
  round.install,
  battleEnd.install,
  readouts.install,
  stageLayout.install,
  stage.install,
  formation.install,
  actionPanel.install,
  battleInfo.install,
  itemLine.install,
  battleResult.install,
  celebrations.install,

  timedBoosts.install,
  catalogue.install,
  loadCatalogue.install, // around the balance of the base game, and innermost around the fight

  classPathTable.install, // it names skills of the catalogue
  classChange.install,
  classPaths.install,
  classPage.install,

  positionEngine.install,
  spawnCells.install,
  discoveries.install,
  usedSites.install,
  siteSpreading.install,
  mapContents.install,
  mapStyle.install,
  groundPatterns.install,
  rangeRing.install,
  safeTap.install,
  mapGestures.install,
  mapView.install,
  sitePictures.install,
  siteMarkers.install,
  mapLayers.install,
  dayNightDial.install,
  monsterPopup.install,
  codexPopup.install,
  shrinePopup.install,
  chestPopup.install,
  nodePopup.install,
  buildingPopup.install,
  travellingShop.install,
  hellChasmPopup.install,
  locationWindow.install,

  session.install,
  starterLore.install,
  signInWindow.install,
  saveReconciliation.install,
  serverCorrections.install,
  syncRequest.install,
  cloudSync.install,
  onePage.install, // around saving and syncing

  autoDismantle.joinResult, // outermost around the result of a fight

  titleScreen.install,
  titleFlow.install,
  mainLoop.install,
  startUp.install,
  battleLog.install, // outermost around the start and the end of a fight
];

/** When the page's document is ready, in this order. */
const readySteps = [
  titleScreen.prepare,
  wingFlaps.begin,
  () => G.main.boot(),
  locationWindow.openFromDial,
  paintedLand.fetchLibrary,
];

/** Puts a whole game on the registry. */
export function joinAll() {
  for (const join of steps) join();
}

export function startWhenReady() {
  const start = () => {
    for (const step of readySteps) step();
  };
  if (document.readyState === "loading") document.addEventListener("DOMContentLoaded", start, { once: true });
  else start();
}
