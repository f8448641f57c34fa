/** The long road: what a hero has to look forward to, evening after evening. */

import type { Steps } from "../registry";
import * as achievements from "./achievements/achievements";
import * as achievementsWindow from "./achievements/achievements-window";
import * as playerRecord from "./achievements/player-record";
import * as aeonWindow from "./aeon-tree/aeon-window";
import * as starBlessings from "./aeon-tree/star-blessings";
import * as tree from "./aeon-tree/tree";
import * as companionSpirits from "./companions/companion-spirits";
import * as companionsWindow from "./companions/companions-window";
import * as followerBonds from "./companions/follower-bonds";
import * as followersWindow from "./companions/followers-window";
import * as profileBadges from "./companions/profile-badges";
import * as charmsInFights from "./memories/charms-in-fights";
import * as fragments from "./memories/fragments";
import * as fusion from "./memories/fusion";
import * as lastMemory from "./memories/last-memory";
import * as memoriesWindow from "./memories/memories-window";
import * as memoryHunts from "./memories/memory-hunts";
import * as oracle from "./memories/oracle";
import * as soulCharms from "./memories/soul-charms";
import * as netherRune from "./nether-rune";
import * as chronicle from "./quests/chronicle";
import * as dailyQuests from "./quests/daily-quests";
import * as dailyRewards from "./quests/daily-rewards";
import * as dailyRewardsPage from "./quests/daily-rewards-page";
import * as questCompleted from "./quests/quest-completed";
import * as questsWindow from "./quests/quests-window";
import * as specializationLayers from "./specializations/specialization-layers";
import * as specializations from "./specializations/specializations";
import * as specializationsView from "./specializations/specializations-view";
import * as trialAscent from "./trials/trial-ascent";
import * as trialHub from "./trials/trial-hub";
import * as trialPath from "./trials/trial-path";
import * as worldTrials from "./trials/world-trials";
import * as wraithManors from "./trials/wraith-manors";

/** Followers' bonds, then Soul-Charms: around what the catalogue gives, inside what party, arena and town add. */
export const bonds: Steps = {
  followerBonds: followerBonds.install,
  soulCharms: soulCharms.install,
  charmsInFights: charmsInFights.install,
};

/**
 * The values are the install functions themselves, not calls: loading this file runs none of them,
 * and whoever walks the table decides when they run. A key names the step and may differ from its
 * module, as questSeeds does for dailyQuests. String keys keep the order in which they are
 * written, so a new entry's place in the list is its place in a walk through it. That place can
 * matter: an install may wrap a function that already stands in the registry, as specializations
 * does with gainExp and load, and then the one installed later runs around the earlier one.
 */
export const road: Steps = {
  achievements: achievements.install,
  questSeeds: dailyQuests.install,
  dailyRewards: dailyRewards.install,
  dailyRewardsPage: dailyRewardsPage.install,
  questCompleted: questCompleted.install,
  questsWindow: questsWindow.install,
  chronicle: chronicle.install,
  followersWindow: followersWindow.install,
  achievementsWindow: achievementsWindow.install,
  playerRecord: playerRecord.install,
  memoryHunts: memoryHunts.install,
  fragments: fragments.install,
  lastMemory: lastMemory.install,
  oracle: oracle.install,
  fusion: fusion.install,
  memoriesWindow: memoriesWindow.install,
  wraithManors: wraithManors.install,
  netherRune: netherRune.install,
};

/** The tides of the world and the Aeon Tree, then companion spirits. */
export const sky: Steps = {
  worldTrials: worldTrials.install,
  trialPath: trialPath.install,
  trialAscent: trialAscent.install,
  trialHub: trialHub.install,
  starBlessings: starBlessings.install,
  aeonTree: tree.install,
  aeonWindow: aeonWindow.install,
  companionSpirits: companionSpirits.install,
  profileBadges: profileBadges.install,
  companionsWindow: companionsWindow.install,
};

/** Specializations: measured on all that the others have made of the hero. */
export const callings: Steps = {
  specializations: specializations.install,
  specializationLayers: specializationLayers.install,
  specializationsView: specializationsView.install,
};
