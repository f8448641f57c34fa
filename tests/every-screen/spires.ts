/** The spires: their floors and puzzles, spires of his own, and the Workshop. */
import type { SpireDoor, SpireEntity } from "../../src/spires/floor/floor-map";
import type { Screens, Shared } from "./shared";

/**
 * Opens the screens of the spires in three ways. inSpire starts a run, waits for its floor to open
 * and then acts on it; ownSpires sets up buildings and opens the first of them; puzzles are opened
 * directly with a made-up door. Runs, buildings, currencies and the raised level stay in the state
 * afterwards.
 */
export function spires({ site }: Shared): Screens {
  /** A floor of a spire, and something that stands there. */
  const inSpire = (act: () => unknown, floor = 7) => {
    // The same key names the spire and its run, so each call overwrites the run of the one before.
    const key = "spire_order"; // has the longest name
    const marks = { cleared: {}, open: {}, looted: {}, used: {}, trap: {}, seen: {} };
    const state = { hero: null, heroFloor: 0, fs: marks, stats: { chests: 12, kills: 40, puzzles: 3 } };
    const buffs = G.TOWER_BUFFS.map(({ id, stat }) => ({ id, stat, val: 0.123 }));
    const run = { key, towerId: key, own: null, floor, maxFloor: 8, seed: 7, startedAt: 1, buffs, ...state };
    G.state.towerRuns[key] = { ...run, unbankedShards: 12_345, pendingSummary: false };
    // act waits for the floor to open, because it looks for things on the map or opens windows
    // over it. The promise is returned so that a caller can wait for both.
    return G.tower.openFloor(G.state.towerRuns[key]).then(act);
  };

  // Takes the first thing on the current floor that fits, so it may be called only inside act. The
  // cast to never lets the result pass as any parameter type; if nothing fits, the value is
  // undefined.
  const inFloor = (is: (thing: SpireEntity) => unknown) => G.tower.M!.ents.find(is) as never;

  /** A spire of his own of each kind but one, and the foot of the one with the longest name. */
  const ownSpires = (floors: number) => {
    // The given height goes to the first spire alone. The others are fixed to show a foundation, a
    // tall spire and a small one side by side.
    const heights = { spire_order: floors, spire_tides: 0, spire_embers: 50, spire_twilight: 9 };
    const spires = Object.entries(heights).map(([id, floors]) => {
      // Zero floors means a foundation: spire_tides is always one here, and spire_order becomes
      // one with ownSpires(0), but is active with 9 or 10.
      const stage = floors ? "active" : "foundation";
      return { id, type: `b_${id}`, pos: G.geo.pos!, stage, floors };
    });
    // Earlier spires are filtered out by their type prefix first, so repeated calls do not pile up
    // duplicates. Other buildings stay.
    G.state.buildings = [...G.state.buildings.filter(({ type }) => !type.startsWith("b_spire")), ...spires];
    Object.assign(G.state, { towerShards: 18_000, towerCores: { spire_tides: 1 }, towerPlanes: 2 });
    G.state.player.level = 226;
    // Object.entries keeps the order in which the keys were written, so the first entry is
    // spire_order.
    G.tower.openOwn(spires[0]);
  };

  return {
    "foot of a spire": site("tower", { towerId: "spire_order" }),
    "keys of the spires": () => G.tower.buyKeysModal("spire_order"),
    "a climb to take up": () =>
      inSpire(() => {
        G.tower.closeFloorScreen();
        G.tower.openHub("spire_order");
      }),
    "floor of a spire": () => inSpire(() => {}),
    "floor begun": () => inSpire(() => G.tower.openFloorSummary(G.tower.run!)),
    // Uses the default floor 7, below the run's maxFloor of 8. The Titan screen makes the same
    // search on floor 8, the last one.
    gatekeepers: () => inSpire(() => G.tower.openEncounterPreview(inFloor(({ t }) => t === "group"))),
    "a Titan": () => inSpire(() => G.tower.openEncounterPreview(inFloor(({ t }) => t === "group")), 8),
    "chest of a spire": () => inSpire(() => G.tower.openChest(inFloor(({ t }) => t === "chest"))),
    "altar of boons": () => inSpire(() => G.tower.openAltar({ id: "a", t: "altar", x: 1, y: 1 })),
    "stairs of a spire": () => inSpire(() => G.tower.openAscentModal()),
    "exit of a spire": () => inSpire(() => G.tower.openFleeAndBankModal()),
    "shards in the bank": () => inSpire(() => G.tower.fleeAndBank(G.tower.run!)),
    ...Object.fromEntries(
      Object.entries(G.TOWER_PUZZLES).map(([puzzle, { name }]) => [
        name,
        () =>
          G.towerPuzzle.open(
            { puzzle, leads: "stairs", pseed: 7, id: "d1" } as SpireDoor,
            undefined,
            () => {},
          ),
      ]),
    ),
    "foundation of a spire": () => ownSpires(0),
    "foot of an own spire": () => ownSpires(9),
    "deep floor of an own spire": () => ownSpires(10),
    ...Object.fromEntries(
      (["construct", "forge", "order"] as const).map((tab) => [
        `${tab} of the Workshop`,
        () => {
          // Sets up the spires, shards, cores and level before the Workshop opens over them.
          ownSpires(10);
          G.state.celestialClasses = ["k_gilgamesh_hercules"];
          G.tower.openCelestialSpire(tab);
        },
      ]),
    ),
  };
}
