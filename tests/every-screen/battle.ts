/** Fights, and how they end. */
import type { Screens, Shared } from "./shared";

/**
 * Shows a running fight, its panels and its results. The running ones depend on the shared fight
 * helper for units with wards and effects. The results start a fight too, then stop it and call
 * the result window directly, with no turn played.
 */
export function battle({ foe, fight }: Shared): Screens {
  // The outcome has three values: true is a victory, false a defeat and null an escape.
  const ended = (win: boolean | null) => () => {
    fight();
    G.battle.active = false;
    const rewards = { exp: 12_345, gold: 2_345, orns: 34, items: G.state.inventory.slice(0, 2) };
    const rest = { cons: { hp_s: 2 }, mats: { ore: 5 }, adorns: { "source_spark:2": 1 }, follower: null };
    G.ui.battleResult(win, { ...rewards, ...rest }, [112], {}, foe);
  };

  return {
    fight: () => fight(),
    "fight with a pack": () => fight(4),
    "fight with a lord": () => fight(1, undefined, { ...foe, type: "raid", mid: "mammon", rank: "raid" }),
    "spells in a fight": () => fight(1, "skills"),
    "items in a fight": () => fight(1, "items"),
    "battle info": () => {
      fight(4);
      G.battle.openLogModal();
    },
    flight: () => G.ui.fleeConfirm(() => {}),
    victory: ended(true),
    defeat: ended(false),
    escape: ended(null),
  };
}
