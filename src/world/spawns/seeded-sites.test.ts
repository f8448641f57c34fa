/*
 * Works out from the seeds where sites must stand and compares that with what `entitiesAround`
 * returns at stop after stop of a walk. The rules are written out here a second time in plain
 * numbers, so a changed cell size, margin, chance or order of draws in the game shows as a
 * difference. The cells around a stop are gone through row by row, and the lists must agree in
 * that order too.
 */
import { expect, test } from "vitest";
import { newGame } from "../../../tests/new-game";
import { hash, rng } from "../../basics/chance";
import { distM, type Position } from "../../basics/places";
import { HOUR } from "../../basics/time";

/** Walks of 80 stops: in Europe, in South America, and where the hemispheres meet. */
const WALKS: Position[] = [
  [50.0616, 19.9373],
  [-12.0464, -77.0428],
  [-0.05, 0.05],
];

/**
 * Each stop lies about 1 km further north and a little further west. The third walk passes the
 * equator after `i` = 5 (-0.005, then 0.004), where cutting off decimals instead of `Math.floor`
 * would give other cells.
 */
function walk([lat, lon]: Position) {
  return Array.from({ length: 80 }, (_, i): Position => [lat + i * 0.009, lon - i * 0.004]);
}

/**
 * Nine decimals still tell tenths of a millimetre apart, but hide the last digits in which two
 * ways of multiplying may differ.
 */
const told = (id: string, pos: Position) => [id, ...pos.map((degrees) => degrees.toFixed(9))].join(" ");

test.each(WALKS)(
  "inns, bazaars, scriptoria and monuments stand where their week puts them: %f %f",
  (...start) => {
    const G = newGame({ now: "2026-05-04T08:00:00Z" });
    const week = Math.floor(Date.now() / 604_800_000);
    const kinds = new Set<string>();
    for (const [lat, lon] of walk(start)) {
      const expected: string[] = [];
      for (let i = -2; i <= 2; i++) {
        for (let j = -2; j <= 2; j++) {
          const x = Math.floor(lat / 0.004) + i;
          const y = Math.floor(lon / 0.0064) + j;
          const seed = hash("poi", x, y, week);
          const luck = seed % 1000;
          // The bounds add up: of 1000 values 6 give a bazaar, 10 an arcanist, 8 a monument, 35 an
          // inn and 941 nothing. A luck of 16 is already a monument.
          const kind =
            luck < 6 ? "bazaar" : luck < 16 ? "arcanist" : luck < 24 ? "monument" : luck < 59 ? "inn" : "";
          if (!kind) continue;
          const r = rng(seed);
          const pos: Position = [(x + 0.2 + r() * 0.6) * 0.004, (y + 0.2 + r() * 0.6) * 0.0064];
          if (distM([lat, lon], pos) <= 1500) expected.push(told(`poi:${kind}:${x}:${y}:${week}`, pos));
          // Counts a site beyond 1500 m as well, so the check at the end is about the cells that
          // were met, not about what was shown.
          kinds.add(kind);
        }
      }
      const places = G.world.entitiesAround([lat, lon]).filter(({ id }) => id.startsWith("poi:"));
      expect(places.map(({ id, pos }) => told(id, pos))).toEqual(expected);
    }
    expect(kinds.size).toBe(4);
  },
);

test.each(WALKS)("Quarry Beacons stand where their hour puts them: %f %f", (...start) => {
  const G = newGame({ now: "2026-05-04T08:00:00Z", level: 60 });
  const hour = Math.floor(Date.now() / HOUR);
  const kinds = new Set<string | undefined>();
  for (const vigil of [null, "arisen", "scarce"] as const) {
    G.state.hunting.candles = vigil ? { [vigil]: Date.now() + HOUR } : {};
    for (const [lat, lon] of walk(start).slice(0, 30)) {
      const expected: string[] = [];
      for (let i = -1; i <= 1; i++) {
        for (let j = -1; j <= 1; j++) {
          const x = Math.floor(lat / 0.0022) + i;
          const y = Math.floor(lon / 0.0033) + j;
          const seed = hash("hunt_site", x, y, hour);
          // The same seed decides in each round: a remainder of 300 gives a beacon only under
          // `arisen`, one of 279 under all three.
          if (seed % 1000 >= (vigil === "arisen" ? 450 : 280)) continue;
          const r = rng(seed);
          const pos: Position = [(x + 0.18 + r() * 0.64) * 0.0022, (y + 0.18 + r() * 0.64) * 0.0033];
          if (distM([lat, lon], pos) > 450) continue;
          let kind = "beast";
          // `&&` skips the draw when its vigil is not on, so the number of draws differs by round.
          // Under `arisen` a failed 0.6 is followed by a draw against 0.28, which makes about 71 %
          // in all.
          if (vigil === "arisen" && r() < 0.6) kind = "arisen";
          else if (r() < 0.28) kind = "arisen";
          else if (vigil === "scarce" && r() < 0.45) kind = "starlit";
          const tier = G.tierForLevel(60) - (r() < 0.25 ? 1 : 0);
          expected.push(told(`hsite:${x}:${y}`, pos) + kind + tier);
        }
      }
      const beacons = G.world.entitiesAround([lat, lon]).filter(({ type }) => type === "hunting_site");
      for (const { siteKind } of beacons) kinds.add(siteKind);
      expect(beacons.map(({ id, pos, siteKind, siteTier }) => told(id, pos) + siteKind + siteTier)).toEqual(
        expected,
      );
    }
  }
  expect([...kinds].sort()).toEqual(["arisen", "beast", "starlit"]);
});

test.each(WALKS)(
  "Strongholds stand in one area of five, each with its name and its guards: %f %f",
  (...start) => {
    const G = newGame();
    const beginnings = "Ash,Grave,Veil,Thorn,Ember,Hollow,Raven,Sable,Iron,Bone,Mire,Gloam".split(",");
    const endings = "reach,mark,hold,moor,vale,fen,crest,wold,march,gate".split(",");
    const guards = [
      ["Warden", 2, 74],
      ["Archon-Elect", 4, 124],
      ["Prefect", 6, 174],
      ["Regent", 8, 224],
      ["Sovereign", 10, 250],
    ] as const;
    let met = 0;
    for (const [lat, lon] of walk(start)) {
      const expected: string[] = [];
      for (let i = -1; i <= 1; i++) {
        for (let j = -1; j <= 1; j++) {
          const x = Math.floor(lat / 0.012) + i;
          const y = Math.floor(lon / 0.02) + j;
          // No time goes into this seed, so a stronghold stays where it is. The name takes the
          // first two draws, the place the next two.
          const seed = hash("settle", x, y);
          const r = rng(seed);
          const name = beginnings[Math.floor(r() * 12)] + endings[Math.floor(r() * 10)];
          const pos: Position = [(x + 0.35 + r() * 0.3) * 0.012, (y + 0.35 + r() * 0.3) * 0.02];
          if (seed % 100 >= 20 || distM([lat, lon], pos) > 2500) continue;
          const levels = guards.map(([title, tier, top]) => {
            // Each guard has a generator of his own, and the remainder keeps its seed within 32
            // bits. At most 12 levels are taken off: a Warden has 62 to 74.
            const level = top - Math.floor(rng((seed + tier) % 2 ** 32)() * 13);
            return `${title} Sentinel (Unclaimed Guard) ${level}`;
          });
          expected.push([told(`settle:${x}:${y}`, pos), name, ...levels].join());
        }
      }
      const strongholds = G.world.entitiesAround([lat, lon]).filter(({ type }) => type === "settlement");
      const shown = strongholds.map(({ id, pos, area }) => {
        const seats = Object.values(G.settle.rec(area!).slots).map(({ name, level }) => `${name} ${level}`);
        G.state.settlements = {}; // a known one would show in any area
        return [told(id, pos), area!.name, ...seats].join();
      });
      expect(shown).toEqual(expected);
      met += expected.length;
    }
    // Without this, empty lists that match empty lists would pass. A stronghold counts again at
    // each stop that sees it.
    expect(met).toBeGreaterThan(10);
  },
);
