/**
 * How the game is put together, step by step. This is the one place that knows the order: a layer goes
 * around what stands above it. Where the place of a step matters, the reason stands beside it.
 */

import * as autoHeal from "./bag/auto-heal";
import * as consumableUse from "./bag/consumable-use";
import * as itemDescription from "./bag/item-description";
import * as itemModel from "./bag/item-model";
import * as itemPictures from "./bag/item-pictures";
import * as autoDismantle from "./bag/windows/auto-dismantle";
import * as equipment from "./bag/windows/equipment";
import * as inventory from "./bag/windows/inventory";
import * as itemLine from "./bag/windows/item-line";
import * as itemPopup from "./bag/windows/item-popup";
import * as itemsDrawer from "./bag/windows/items-drawer";
import * as chance from "./basics/chance";
import * as eventBus from "./basics/event-bus";
import * as numbers from "./basics/numbers";
import * as pageElements from "./basics/page-elements";
import * as places from "./basics/places";
import * as settings from "./basics/settings";
import * as backdrops from "./battle/effects/backdrops";
import * as effects from "./battle/effects/effects";
import * as signatureSpells from "./battle/effects/signature-spells";
import * as staffRig from "./battle/effects/staff-rig";
import * as battleFormulas from "./battle/rules/battle-formulas";
import * as battleEnd from "./battle/rules/end";
import * as foeTurns from "./battle/rules/foe-turns";
import * as followerTurns from "./battle/rules/follower-turns";
import * as hits from "./battle/rules/hits";
import * as battleItems from "./battle/rules/items";
import * as packs from "./battle/rules/packs";
import * as round from "./battle/rules/round";
import * as battleSetUp from "./battle/rules/set-up";
import * as battleSkills from "./battle/rules/skills";
import * as statSteps from "./battle/rules/stat-steps";
import * as battleSummons from "./battle/rules/summons";
import * as actionPanel from "./battle/screen/action-panel";
import * as battleInfo from "./battle/screen/battle-info";
import * as battleResult from "./battle/screen/battle-result";
import * as formation from "./battle/screen/formation";
import * as narration from "./battle/screen/narration";
import * as readouts from "./battle/screen/readouts";
import * as spellIcons from "./battle/screen/spell-icons";
import * as stage from "./battle/screen/stage";
import * as stageLayout from "./battle/screen/stage-layout";
import * as codexPopup from "./bestiary/codex-popup";
import * as monsterLookup from "./bestiary/monster-lookup";
import * as monsterStats from "./bestiary/monster-stats";
import * as catalogue from "./catalogue/catalogue";
import * as loadCatalogue from "./catalogue/load-catalogue";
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
import * as addOns from "./figures/add-ons";
import * as auras from "./figures/auras";
import * as cosmeticCanvas from "./figures/cosmetic-canvas";
import * as cosmeticStrokes from "./figures/cosmetic-strokes";
import * as heroLook from "./figures/hero-look";
import * as sprites from "./figures/sprites";
import * as wardrobe from "./figures/wardrobe";
import * as wingFlaps from "./figures/wing-flaps";
import * as blessings from "./hero/blessings";
import * as classChange from "./hero/class-change";
import * as dailyQuests from "./hero/daily-quests";
import * as dailyRewards from "./hero/daily-rewards";
import * as experience from "./hero/experience";
import * as experienceCurve from "./hero/experience-curve";
import * as heroStats from "./hero/hero-stats";
import * as regeneration from "./hero/regeneration";
import * as skillDescription from "./hero/skill-description";
import * as skillScale from "./hero/skill-scale";
import * as spellLoadouts from "./hero/spell-loadouts";
import * as timedBoosts from "./hero/timed-boosts";
import * as blessingDetails from "./hero/windows/blessing-details";
import * as characterHub from "./hero/windows/character-hub";
import * as classPage from "./hero/windows/class-page";
import * as classPaths from "./hero/windows/class-paths";
import * as dailyRewardsPage from "./hero/windows/daily-rewards-page";
import * as followersWindow from "./hero/windows/followers-window";
import * as spellsWindow from "./hero/windows/spells-window";
import * as statusWindow from "./hero/windows/status-window";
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
import * as preferences from "./save/preferences";
import * as saveRecord from "./save/save-record";
import * as saveRepair from "./save/save-repair";
import * as sharedLookups from "./save/shared-lookups";
import * as mainLoop from "./start/main-loop";
import * as startUp from "./start/start-up";
import * as titleFlow from "./start/title-flow";
import * as titleScreen from "./start/title-screen";
import * as backStack from "./ui/back-stack";
import * as bloodDrips from "./ui/blood-drips";
import * as celebrations from "./ui/celebrations";
import * as guideHints from "./ui/guide-hints";
import * as holdToConfirm from "./ui/hold-to-confirm";
import * as hud from "./ui/hud";
import * as hudTools from "./ui/hud-tools";
import * as inbox from "./ui/inbox";
import * as lostPictures from "./ui/lost-pictures";
import * as mainMenu from "./ui/main-menu";
import * as mapScreens from "./ui/map-screens";
import * as music from "./ui/music";
import * as windowKeys from "./ui/window-keys";
import * as windowLayout from "./ui/window-layout";
import * as windowShell from "./ui/window-shell";
import * as dayNightDial from "./world/map/day-night-dial";
import * as groundPatterns from "./world/map/ground-patterns";
import * as mapGestures from "./world/map/map-gestures";
import * as mapLayers from "./world/map/map-layers";
import * as mapStyle from "./world/map/map-style";
import * as mapView from "./world/map/map-view";
import * as paintedLand from "./world/map/painted-land";
import * as rangeRing from "./world/map/range-ring";
import * as safeTap from "./world/map/safe-tap";
import * as siteMarkers from "./world/map/site-markers";
import * as sitePictures from "./world/map/site-pictures";
import * as positionEngine from "./world/position-engine";
import * as buildingPopup from "./world/sites/building-popup";
import * as chestPopup from "./world/sites/chest-popup";
import * as hellChasmPopup from "./world/sites/hell-chasm-popup";
import * as locationWindow from "./world/sites/location-window";
import * as monsterPopup from "./world/sites/monster-popup";
import * as nodePopup from "./world/sites/node-popup";
import * as shrinePopup from "./world/sites/shrine-popup";
import * as travellingShop from "./world/sites/travelling-shop";
import * as discoveries from "./world/spawns/discoveries";
import * as mapContents from "./world/spawns/map-contents";
import * as siteSpreading from "./world/spawns/site-spreading";
import * as spawnCells from "./world/spawns/spawn-cells";
import * as usedSites from "./world/spawns/used-sites";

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
