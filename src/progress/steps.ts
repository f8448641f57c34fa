/** The long road: what a hero has to look forward to, evening after evening. */

import type { Steps } from "../registry";
import * as achievements from "./achievements";
import * as aeonWindow from "./aeon-tree/aeon-window";
import * as starBlessings from "./aeon-tree/star-blessings";
import * as tree from "./aeon-tree/tree";
import * as companionSpirits from "./companion-spirits";
import * as dailyQuests from "./daily-quests";
import * as dueRewards from "./due-rewards";
import * as followerBonds from "./follower-bonds";
import * as charmsInFights from "./memories/charms-in-fights";
import * as fragments from "./memories/fragments";
import * as fusion from "./memories/fusion";
import * as lastMemory from "./memories/last-memory";
import * as memoriesWindow from "./memories/memories-window";
import * as memoryHunts from "./memories/memory-hunts";
import * as oracle from "./memories/oracle";
import * as soulCharms from "./memories/soul-charms";
import * as netherRune from "./nether-rune";
import * as profileBadges from "./profile-badges";
import * as specializationLayers from "./specialization-layers";
import * as specializations from "./specializations";
import * as trialAscent from "./trials/trial-ascent";
import * as trialHub from "./trials/trial-hub";
import * as trialPath from "./trials/trial-path";
import * as worldTrials from "./trials/world-trials";
import * as achievementsWindow from "./windows/achievements-window";
import * as chronicle from "./windows/chronicle";
import * as companionsWindow from "./windows/companions-window";
import * as playerRecord from "./windows/player-record";
import * as questsWindow from "./windows/quests-window";
import * as specializationsView from "./windows/specializations-view";
import * as wraithManors from "./wraith-manors";

/** Followers' bonds, then Soul-Charms: around what the catalogue gives, inside what party, arena and town add. */
export const bonds: Steps = {
  followerBonds: followerBonds.install,
  soulCharms: soulCharms.install,
  charmsInFights: charmsInFights.install,
};

export const road: Steps = {
  achievements: achievements.install,
  questSeeds: dailyQuests.install,
  dueRewards: dueRewards.install,
  questsWindow: questsWindow.install,
  chronicle: chronicle.install,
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
