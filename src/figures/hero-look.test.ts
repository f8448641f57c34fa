/*
 * These tests check which sprite a hero shows and how titles are earned, stored and worn. They
 * write straight into the state of a new game, including incomplete or unknown values, and then
 * read the answers through `G`.
 */
import { expect, test } from "vitest";
import { newGame } from "../../tests/new-game";
import { G } from "../registry";

test("an outfit hides the specialization, which hides the class", () => {
  newGame({ hero: "mage" });
  const { player } = G.state;
  // Sets both the specialization and the outfit anew on each call, so the order of the checks
  // matters only for `useSpecLook`.
  const looks = (outfit: string | null, spec: ReturnType<NonNullable<typeof G.specDef>>) => {
    G.specDef = () => spec;
    G.cosm.st().outfit = outfit;
    return G.heroLook().sprite;
  };
  const blade = { id: "sp_blade", name: "Blade", sprite: "sp_blade" };
  expect(looks(null, blade)).toBe("mage");
  player.useSpecLook = true;
  expect(looks(null, blade)).toBe("sp_blade");
  expect(looks("voidshroud", blade)).toBe("outfit_voidshroud");
  expect(looks("constructor", null)).toBe("mage"); // worn on another device, and unknown here
  // An unknown class falls back to the warrior, without a filter.
  player.classId = "gone";
  expect(G.heroLook()).toEqual({ sprite: "warrior", filter: "none" });
});

test("a title given while playing is owned once, and worn by choice", () => {
  newGame();
  // An early save lacks most fields; `st` has to fill them with null and keep the 7.
  G.state.cosm = { ichor: 7, owned: [] } as never; // from an early save
  expect(G.cosm.st()).toEqual({
    ichor: 7,
    owned: [],
    outfit: null,
    aura: null,
    mani: null,
    mani2: null,
    title: null,
  });
  expect(G.cosm.addTitle("")).toBe(false);
  expect(G.cosm.ownsTitle("first_light")).toBe(false);
  // The second name for the same id must change neither the title nor the number owned.
  for (const name of ["First Light", "Last Light"]) G.cosm.addTitle("first_light", name);
  expect(G.TITLES.first_light).toMatchObject({ name: "First Light", source: "Achievement" });
  expect(G.cosm.st()).toMatchObject({ owned: ["title:first_light"], title: null });
  expect(G.cosm.titleBadge("first_light")!.textContent).toBe("★ First Light");
  expect(G.cosm.titleBadge("unknown")).toBeNull();
});

test("the title of a boss hunter counts those of dungeons, as it says", () => {
  const G = newGame();
  const owns = (lords: number) => {
    Object.assign(G.state.player.stats, { bosses: 20, lords });
    return G.cosm.ownsTitle("boss_hunter");
  };
  // With 20 bosses, 4 lords are too few and 5 suffice, so both counts must add up.
  expect([owns(4), owns(5)]).toEqual([false, true]);
  Object.assign(G.state.player, { level: 150, stats: undefined }); // as another game may write him
  expect(["boss_hunter", "demiurge_bane"].map((id) => G.cosm.ownsTitle(id))).toEqual([false, true]);
});
