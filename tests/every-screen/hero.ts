/** The hero: his spells, classes and levels. */
import type { Screens } from "./shared";

/**
 * Opens the windows for spells, classes and levels, using what the hero has already learned. The
 * level-up data is gathered once, when this function runs, while the skill is looked up when its
 * screen opens.
 */
export function hero(): Screens {
  const skill = () => G.SKILLS[G.state.player.learned[0]];
  const info = {
    oldLevel: 111,
    level: 112,
    deltas: {},
    totals: {},
    learned: G.state.player.learned.slice(0, 2),
  };

  return {
    "spell picker": () => {
      G.ui.open("spells");
      // Chooses the second slot; the state it is written to is expected to exist once the window
      // is open.
      G.ui._spState!.slotIdx = 1;
      G.ui.rerender();
    },
    "skill info": () => G.showSkillInfo(skill()),
    "class page": () => G.openClassPreview(G.TREE_CLASSES.find(({ name }) => name === "Omnimagister")!), // the longest word
    specializations: () => {
      G.setSpec("sp_hunter");
      G.ui.open("classes", "specs");
    },
    "level up": () => G.ui.showLevelUpModal(info),
  };
}
