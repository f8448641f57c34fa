/** The fight: its rules, its effects, its screen. */
import type { Steps } from "../registry";
import * as backdrops from "./effects/backdrops";
import * as effects from "./effects/effects";
import * as signatureSpells from "./effects/signature-spells";
import * as staffRig from "./effects/staff-rig";
import * as battleFormulas from "./rules/battle-formulas";
import * as battleEnd from "./rules/end";
import * as foeTurns from "./rules/foe-turns";
import * as followerTurns from "./rules/follower-turns";
import * as hits from "./rules/hits";
import * as battleItems from "./rules/items";
import * as packs from "./rules/packs";
import * as battleRewards from "./rules/rewards";
import * as round from "./rules/round";
import * as battleSetUp from "./rules/set-up";
import * as battleSkills from "./rules/skills";
import * as statSteps from "./rules/stat-steps";
import * as battleSummons from "./rules/summons";
import * as actionPanel from "./screen/action-panel";
import * as battleInfo from "./screen/battle-info";
import * as battleResult from "./screen/battle-result";
import * as fighters from "./screen/fighters";
import * as formation from "./screen/formation";
import * as narration from "./screen/narration";
import * as opening from "./screen/opening";
import * as panelLock from "./screen/panel-lock";
import * as readouts from "./screen/readouts";
import * as spellIcons from "./screen/spell-icons";
import * as stage from "./screen/stage";
import * as stageLayout from "./screen/stage-layout";

/**
 * Names each part of the fight with the function that installs it. The entries are references, so
 * building this table installs nothing. The installers fill the shared registry, and the parts
 * then call one another through it: `renderFoe` from `stage` needs `layoutStage` from
 * `stageLayout`, so both must be installed before the first foe row is drawn. An installer such as
 * that of `stage` also adds to `G.battle` at once, so that object has to exist by then. A new part
 * needs its import and an entry here, while a module like the turn strip, whose functions are
 * imported directly, needs none.
 */
export const battle: Steps = {
  battleFormulas: battleFormulas.install,
  narration: narration.install,
  setUp: battleSetUp.install,
  packs: packs.install,
  summons: battleSummons.install,
  hits: hits.install,
  statSteps: statSteps.install,
  skills: battleSkills.install,
  foeTurns: foeTurns.install,
  followerTurns: followerTurns.install,
  items: battleItems.install,
  rewards: battleRewards.install,
  round: round.install,
  end: battleEnd.install,
  effects: effects.install,
  staffRig: staffRig.install,
  signatureSpells: signatureSpells.install,
  backdrops: backdrops.install,
  spellIcons: spellIcons.install,
  readouts: readouts.install,
  opening: opening.install,
  stageLayout: stageLayout.install,
  stage: stage.install,
  fighters: fighters.install,
  formation: formation.install,
  actionPanel: actionPanel.install,
  panelLock: panelLock.install,
  battleInfo: battleInfo.install,
  battleResult: battleResult.install,
};
