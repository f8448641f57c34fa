/** What the screens of several rooms are shown with. */
import type { MapEntity } from "../../src/bestiary/map-entity";

/** What opens each screen, by its name. */
export type Screens = Record<string, () => unknown>;

/**
 * Derived from what shared returns, so a helper added there is typed for the rooms without a
 * second declaration.
 */
export type Shared = ReturnType<typeof shared>;

/**
 * Creates the helpers and sample data that the rooms receive as their argument. site and enter
 * return functions, ready to serve as openers, while fight and gear act when called. The helpers
 * work on the live game state, so a building that enter adds remains for later screens.
 */
export function shared() {
  const site =
    (type: MapEntity["type"], more: Partial<MapEntity> = {}) =>
    () =>
      G.ui.openEntity({
        id: `x:${type}`,
        type,
        level: 112,
        tier: 2,
        seed: 7,
        pos: G.geo.pos!,
        born: Date.now() - 9e6,
        exp: Date.now() + 4e8,
        ...more,
      });

  const foe: MapEntity = {
    id: "m:1",
    type: "monster",
    mid: "wolf",
    level: 112,
    tier: 2,
    rank: "normal",
    pos: G.geo.pos!,
  };

  // Starts a battle, then gives both sides effects to display. Only the first foe of a pack is
  // changed. render comes after the changes so that they show, and the panel is opened last.
  const fight = (pack = 1, panel?: "skills" | "items", ent = foe) => {
    G.battle.start(ent, { pack });
    const { me, foes } = G.battle;
    Object.assign(me, { ward: 300, maxWard: 500, wardTurns: 3 });
    for (const unit of [me, foes[0]]) {
      unit.st = { poison: 3, burn: 2, frozen: 1, lulled: 2 };
      Object.assign(unit.buffs, { att: 2, def: -1, mag: -2 });
    }
    G.battle.render();
    if (panel) G.battle.showActions(panel);
  };

  const enter = (type: string) => () => {
    const { buildings } = G.state;
    let house = buildings.find((one) => one.type === type);
    // A missing building is created at the hero's position and kept, so the next call with this
    // type finds it instead of adding another.
    if (!house) buildings.push((house = { id: `x:${type}`, type, pos: G.geo.pos! }));
    G.townUI[G.bldgDef(type)!.ui](house);
    return house;
  };

  // Finds the first item whose uid is in no equipment slot. The result is asserted, so the
  // inventory must hold at least one such item.
  const gear = () =>
    G.state.inventory.find(({ uid }) => !Object.values(G.state.player.equipped).includes(uid))!;

  /** Names as long as they can be. */
  const strangers = Array.from("123456", (id) => {
    const { sprite } = G.heroLook();
    const look = { sprite, filter: "none" };
    const deeds = { exp: 5, rating: 1482, kills: 123_456, bosses: 789, dungeons: 3, spire: 49 };
    const who = { id, name: `Wandering_Anna_${id}`, level: 108 + Number(id), classId: "mage", sprite, look };
    // The ids are compared as strings: 1 to 3 are online, 4 to 6 are not. Their levels run from
    // 109 to 114.
    return { ...who, ...deeds, online: id < "4", title: "deep_delver" };
  });

  return { site, foe, fight, enter, gear, strangers };
}
