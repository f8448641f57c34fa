/*
 * Calls bosses and raids with codex items and runes, and checks the stored site, the map and the
 * message to the hero. A small catalogue with few candidates keeps the outcomes predictable. The
 * helper caller sets up the hero, and its site function checks each called id before handing back
 * the stored record. The last test covers the wording of remaining times.
 */
import { expect, test, vi } from "vitest";
import type { CodexMonsterRow } from "../../../catalogue/rows";
import { press } from "../../../tests/fingers";
import { newGame } from "../../../tests/new-game";
import { distM } from "../../basics/places";
import { DAY, HOUR } from "../../basics/time";

/**
 * The defaults make a boss for tiers 1 to 10; more overrides them. The id gets the prefix x_, so
 * "wyrm" is looked up as x_wyrm.
 */
const foe = (id: string, more: Partial<CodexMonsterRow>): CodexMonsterRow => ({
  id: `x_${id}`,
  name: id,
  family: "beast",
  tiers: [1, 10],
  sk: [],
  cat: "boss",
  ...more,
});

/** A hero at a place, and what stands on his map because he called it. */
function caller(level: number) {
  // The two raid bosses differ in element and in highest tier, which the rune test needs to tell
  // them apart.
  const monsters = [
    foe("mouse", { cat: "monster" }),
    foe("wyrm", {}),
    foe("giant", { cat: "raid", el: "fire" }),
    foe("kraken", { cat: "raid", el: "water", tiers: [1, 4] }),
  ];
  const G = newGame({ level, catalogue: { monsters } });
  G.geo.pos = [50, 20];
  // Fails unless the call gave an id and the site shows up around the hero, so each use also tests
  // that the foe can be seen.
  const site = (id: string | null) => {
    expect(id).toBeTruthy();
    expect(G.world.entitiesAround([50, 20]).map((ent) => ent.id)).toContain(id);
    return G.state.world.persist[id!];
  };
  const told = () => G.$("#toasts")!.lastChild?.textContent;
  return { G, site, told };
}

test("a called boss follows the hero's level and its item's tier, and stays an hour", () => {
  const { G, site, told } = caller(100);
  // Level 100 and the usual lead of 3 make 103. The great boss below leads by 5, and its missing
  // tier falls to the highest that level 100 allows, which is 5.
  const boss = site(G.summonCodex("boss", 3));
  expect(boss).toMatchObject({
    type: "monster",
    rank: "boss",
    mid: "x_wyrm",
    level: 103,
    tier: 3,
    summoned: true,
  });
  expect(boss.exp).toBe(Date.now() + HOUR);
  expect(distM([50, 20], boss.pos)).toBeLessThan(60);
  expect(told()).toBe("wyrm answers the call!");
  expect(site(G.summonCodex("great_boss"))).toMatchObject({ level: 105, tier: 5, berserk: true });
  // After exactly an hour the end equals the present, and a site must end later than now to be
  // shown.
  vi.advanceTimersByTime(HOUR);
  expect(G.world.entitiesAround([50, 20]).filter(({ id }) => id.startsWith("p:"))).toEqual([]);
});

test("a called raid stands for its month, whole, for its caller alone unless he shares it", () => {
  const { G, site, told } = caller(60);
  // Tier 10 is asked for, but level 60 allows 3. The level is 60 + 8 = 68.
  const raid = site(G.summonCodex("raid", 10, { sourceId: "horn" }));
  const { maxHp } = G.monsterStats(raid);
  expect(raid).toMatchObject({
    type: "raid",
    rank: "raid",
    level: 68,
    tier: 3,
    hp: maxHp,
    maxHp,
    rune: "horn",
    visibility: "private",
    summonerName: "Ariston",
    exp: Date.now() + 31 * DAY,
  });
  // The raid's remaining health is also kept apart from the site, under the same id.
  expect([G.state.raids[raid.id], G.world.isPublicRaid(raid)]).toEqual([maxHp, false]);
  expect(told()).toBe("giant answers the call (Private, 31 days)!");

  const shared = site(G.summonCodex("raid", 10, { visibility: "public" }));
  expect(shared).toMatchObject({ id: expect.stringMatching(/^pub:raid:/), _pendingPublic: true });
  expect(G.world.isPublicRaid(shared)).toBe(true);
  // Defeat must clear both records, the site and its health.
  G.world.markDefeatedSummonedRaid(raid.id);
  expect([G.state.world.persist[raid.id], G.state.raids[raid.id]]).toEqual([undefined, undefined]);
});

test("a rune breaks once its holder has said who may see the boss", () => {
  const { G, site, told } = caller(120);
  const onDone = vi.fn();
  // Without the rune in hand the hero is not even asked.
  expect(G.promptRuneSummon("rune_tide:4", onDone)).toBe(false);
  G.state.runes = { "rune_tide:4": 1, "rune_light:1": 1 };
  // Neither a visibility nor direct is given, so the call asks and returns null. Cancelling then
  // keeps the rune and leaves onDone uncalled.
  expect(G.summonRaid("rune_tide:4", { onSummon: onDone })).toBe(null);
  press("Cancel");
  expect([onDone.mock.calls, G.state.runes["rune_tide:4"]]).toEqual([[], 1]);

  const draws = [0, 0.5, 0.5, 0.99]; // a giant first, then the kraken of the rune's element
  // Once the four draws are used up, each further one is 0.5.
  vi.mocked(Math.random).mockImplementation(() => draws.shift() ?? 0.5);
  expect(G.promptRuneSummon("rune_tide:4", onDone)).toBe("pending");
  press("Private World Raid");
  // The callback receives the id of the new raid.
  const raid = site(onDone.mock.lastCall?.[0]);
  expect(raid).toMatchObject({ mid: "x_kraken", tier: 4, level: 107 }); // the rune's own levels, and 8 more
  expect([G.state.runes["rune_tide:4"], G.$("#popup")!.classList.contains("open")]).toEqual([0, false]);
  expect(told()).toBe("Rune of the Drowned shatters - kraken rises (Private, 31 days)!");
  // This rune is of tier 1 but names its own boss, whose least tier of 6 wins. With direct nobody
  // is asked, and the raid is private.
  expect(site(G.summonRaid("rune_light:1", { direct: true }))).toMatchObject({
    mid: "archon_hierophant",
    level: 75,
    tier: 6,
    visibility: "private",
  });
});

test("long times are told in their two largest units", () => {
  const G = newGame({ hero: null });
  // Covers the edges: no time left still reads as one minute, and a second unit of zero is told.
  const told = [0, 90 * 60_000, 31 * DAY].map(G.formatRemainingMs);
  expect(told).toEqual(["1m left", "1h 30m left", "31d 0h left"]);
});
