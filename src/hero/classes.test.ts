/*
 * Checks the class tree and the learning of skills on a whole game from newGame. Old class ids are
 * sent through a real save and load, so that the migration layered on load is what gets tested.
 * The other tests read the finished G.CLASSES, or call learnClassSkills directly and then through
 * gainExp. Expected ids, slots and skill names come from the catalogue, so changes to its rows can
 * break them.
 */
import { expect, test } from "vitest";
import { newGame } from "../../tests/new-game";

test("old saves find their classes on the tree", () => {
  const G = newGame();
  // Gives the class first and the owned ones after it, so a class that is also owned appears
  // twice.
  const moved = (classId: string, ownedClasses: string[], celestialClasses: string[] = []) => {
    Object.assign(G.state.player, { classId, ownedClasses });
    Object.assign(G.state, { celestialClasses });
    G.save({ noSync: true });
    G.load();
    return [G.state.player.classId, ...G.state.player.ownedClasses];
  };
  expect(moved("priest", ["priest", "binder"])).toEqual(["warrior", "warrior", "mage"]);
  // Tier 9 and "knight" are moved one by one; the current class was not among the owned, so it is
  // added at the end.
  expect(moved("warrior_t9", ["knight"])).toEqual(["k_titanguard", "k_footsoldier", "k_titanguard"]);
  expect(moved("nobody", ["k_mage", "nobody"])).toEqual(["warrior", "k_mage", "warrior"]);
  // A damaged save loses what is no class, and stays playable.
  expect(moved(7 as never, ["mage", 7 as never, null as never])).toEqual(["warrior", "mage", "warrior"]);
  // Celestial classes are owned through the spire's list.
  const ursa = "k_gilgamesh_ursa";
  expect(moved("thief", [ursa, "thief"])).toEqual(["thief", "thief"]);
  expect(moved("thief", [ursa, "thief"], [ursa])).toEqual(["thief", ursa, "thief"]);
  // Nine each for warrior, mage and thief, ten for the clerics and ten for the binders.
  expect(Object.keys(G.CLASS_ALIAS)).toHaveLength(47);
  expect(Object.values(G.CLASS_ALIAS).filter((id) => !Object.hasOwn(G.CLASSES, id))).toEqual([]);
  expect(
    ["k_thief", "thief", "assassin", "gilgamesh_ursa", "", "toString"].map((id) => G.classDef(id)?.id),
  ).toEqual(["thief", "thief", "k_scorcher", ursa, undefined, undefined]);
});

test("a class without a profile takes the nearest on its path", () => {
  const G = newGame();
  const cases = {
    k_gladiator: "warrior",
    k_cavalry: "k_atlas_vanguard",
    k_court_mage: "k_archmage",
    k_gaia: "k_taranis",
  };
  for (const [id, nearest] of Object.entries(cases)) {
    // The id stands on both sides so that a failure names the class.
    expect([id, G.CLASSES[id].bonus]).toEqual([id, G.CLASSES[nearest].bonus]);
  }
  expect(G.CLASSES.warrior.bonus.hp).toBe(0.331);
  expect(["k_attuner", "k_summoner_auriga", "k_gladiator"].map((id) => G.CLASSES[id].slots)).toEqual([
    10, 12, 6,
  ]);
  expect(G.CLASSES.k_grand_summoner_hydrus.weapons).toEqual("sword axe mace dagger bow".split(" "));
});

test("heroes learn the skills of all their classes", () => {
  const G = newGame({ hero: "mage", level: 20 });
  const { player } = G.state;
  const toasts: unknown[] = [];
  G.toast = (text) => void toasts.push(text);
  player.learned = [];
  // A class listed twice must not teach twice, and an unknown one must not stop the rest.
  player.ownedClasses = ["mage", "k_archmage", "mage", "nobody"];
  // The Archmagister teaches two skills below the level at which the class can be had.
  expect(G.learnClassSkills()).toEqual(
    "x_flame x_frost x_tremor x_threshold x_spark x_harvest_bonfire x_undertow x_quicklime".split(" "),
  );
  expect(G.learnClassSkills()).toEqual([]);

  // A skill that became due without a level comes with the next gain, also at the highest level.
  player.level = G.MAX_LEVEL;
  // At the highest level gainExp returns early, yet the layer around it still learns and announces
  // what is due.
  expect(G.gainExp(1)).toEqual([]);
  expect(toasts).toEqual(["New skill: Ball Lightning", "New skill: Brushfire", "New skill: Second Page"]);
  expect(G._pendingLevelUp).toBeFalsy();
});
