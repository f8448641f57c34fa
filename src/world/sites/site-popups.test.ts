/*
 * Opens sites, foes, raids and codex pages in a new game of level 30, and checks what their popups
 * say and what a press does to the saved state. Most tests go through openSite, which builds an
 * entity at the hero's place and opens it as a tap would; the last ones turn to the dial, the
 * place name and the town. The clock is part of many results, so tests move it with `play` or set
 * it outright. Several act on a popup that is already open while the state changes beneath it, and
 * there the order of the steps is the point of the test.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { press } from "../../../tests/fingers";
import { newGame, play } from "../../../tests/new-game";
import { DAY, HOUR, MINUTE } from "../../basics/time";
import type { MapEntity, SiteType } from "../../bestiary/map-entity";
import { openFromMap } from "../../hud/location-window";

let G: ReturnType<typeof newGame>;
beforeEach(() => {
  G = newGame({ level: 30 });
  G.geo.pos = [50, 20];
  G.map.init();
});

/**
 * The id is the type with a 1 behind it, such as `shrine1`, unless `more` gives another. Tests
 * look the site up in the state by that id.
 */
function openSite(type: SiteType, more: Partial<MapEntity> = {}) {
  const ent: MapEntity = { id: `${type}1`, type, pos: [50, 20], exp: Date.now() + DAY, ...more };
  // Chests and veins are marked as emptied in the world's memory, so they must be there before
  // they are opened.
  if (["cache", "node"].includes(type)) G.state.world.persist[ent.id] = ent;
  G.ui.openEntity(ent);
  return ent;
}

const text = () => G.$("#popup-body")!.textContent!;

test("a prayer renews its blessing and hides the shrine for an hour", async () => {
  // The second prayer comes ten minutes after the first, while the blessing still lasts.
  for (const minutes of [0, 10]) {
    await play(minutes * MINUTE);
    openSite("shrine", { shrine: "might" });
    press("Pray");
  }
  // One blessing, not two, and it ends 30 minutes after the second prayer: 40 after the first, not
  // 60.
  expect(G.state.buffs).toEqual([
    { id: "might", name: "Might", buff: { att: 0.15 }, until: Date.now() + 30 * MINUTE },
  ]);
  expect(G.state.world.used.shrine1).toBe(Date.now() + HOUR);
  // The healing kind: health goes from 1 to the full.
  openSite("shrine", { shrine: "life" });
  G.state.player.hp = 1;
  press("Pray");
  expect(G.state.player.hp).toBe(G.calcStats().maxHp);
});

test("a chest holds the same for everybody of one level, and is emptied once", () => {
  const finds = (seed: number) => {
    // A deep copy, since opening the chest changes these objects themselves.
    const { player, inventory, consumables, mats } = structuredClone(G.state);
    // Born 30 minutes ago, which the popup shows as 1h; openSite lets it end in one day.
    openSite("cache", { seed, tier: 2, born: Date.now() - 30 * MINUTE });
    expect(text()).toContain("Appeared 1h ago · vanishes in 1 days");
    press("Open");
    expect(text()).toContain("Chest opened!");
    expect(G.state.world.persist.cache1.done).toBe(true);
    const found = { gold: G.state.player.gold - player.gold, shown: text(), gear: G.state.inventory.length };
    // Puts everything back, so each chest is opened by the same hero and only the seed can make a
    // difference. Clearing `hadOnce` belongs to it.
    Object.assign(G.state, { player, inventory, consumables, mats, hadOnce: {} });
    return found;
  };
  const chests = Array.from({ length: 40 }, (_, seed) => finds(seed));
  // Seed 7 once more, after 40 others: gold, text and gear must be the same.
  expect(finds(7)).toEqual(chests[7]);
  for (const { gold } of chests) {
    // The bounds are 165 * 0.8 * 13 = 1,716 and 165 * 1.4 * 13 = 3,003 gold.
    expect(gold).toBeGreaterThanOrEqual(165 * 0.8 * 13);
    expect(gold).toBeLessThanOrEqual(165 * 1.4 * 13);
  }
  // The bag is put back each time, so its size tells what one chest gave. Two sizes among 40
  // chests mean that both kinds turned up.
  expect(new Set(chests.map(({ gear }) => gear)).size).toBe(2); // some hold a piece of gear
});

test.each([
  ["cache", {}, "Open"],
  ["node", { node: "ore", left: 4 }, "Gather"],
] as const)("what another device has emptied is gone here, too: %s", (type, more, label) => {
  const left = () => G.world.entitiesAround([50, 20]).filter((site) => site.type === type).length;
  const site = openSite(type, { seed: 7, ...more });
  const before = left();
  press(label);
  // The site must stay off the map even though its own flag says that it is full.
  site.done = false; // here nobody has opened it
  expect(left()).toBe(before - 1);
  const purse = () => [G.state.player.gold, G.state.mats.ore];
  // Counted after the first emptying, so any further gain shows as a difference.
  const paid = purse();
  // An old popup can still be pressed. For the vein it is the check inside `gather` that keeps it
  // from paying twice.
  G.ui.openEntity(site); // still on the screen when the other device told
  press(label);
  expect(purse()).toEqual(paid);
});

test("a vein gives all that is left", () => {
  // Only watches: the real questProgress still runs.
  const quest = vi.spyOn(G, "questProgress");
  openSite("node", { node: "ore", left: 4 });
  press("Gather all (4)");
  expect(G.state.mats.ore).toBe(4);
  expect(quest).toHaveBeenCalledWith("gather", 4);
  expect(G.state.world.persist.node1.done).toBe(true);
});

test("a travelling shop keeps its stock until another one is visited", () => {
  G.state.player.gold = 1e9;
  // Only one shop is remembered, so the first entry is the one on show. Type, tier and quality are
  // enough to compare a stock that was made anew.
  const stock = () => Object.values(G.state.world.shops!)[0].map(({ type, tier, q }) => [type, tier, q]);
  openSite("town", { name: "Ravenford", seed: 5 });
  const first = stock();
  expect(first).toHaveLength(8);
  const owned = G.state.inventory.length;
  // Gear stands below the potions, so the last button sells the eighth piece and the first seven
  // remain.
  G.$$<HTMLButtonElement>("#modal-body .row > .btn").at(-1)!.click();
  expect(G.state.inventory).toHaveLength(owned + 1);
  openSite("town", { name: "Ravenford", seed: 5 });
  expect(stock()).toEqual(first.slice(0, 7));
  // The visit to Oakhold pushes Ravenford out of memory. Back there the stock is drawn from the
  // same seed, day and tier, so all eight pieces return, the sold one too.
  openSite("town", { id: "town2", name: "Oakhold", seed: 6 });
  openSite("town", { name: "Ravenford", seed: 5 });
  expect(stock()).toEqual(first);

  // The whole object is replaced, so a shop that held on to the old one would add the potion where
  // nobody looks. 5 + 1 must give 6.
  G.state.consumables = { hp_s: 5 }; // the server's copy, while the shop is open
  press("30●", "#modal-body");
  expect(G.state.consumables.hp_s).toBe(6);
  G.state.player.gold = 0;
  press("30●", "#modal-body");
  expect(G.state.consumables.hp_s).toBe(6);
});

test("a ware of a shop tells what it gives, and what is lost with the worn piece", () => {
  // A fixed `r` in place of chance makes both pieces the same at every run.
  const [staff, sword] = ["staff", "sword"].map((type) => G.makeItem(type, 1, { q: 1, r: () => 0.9 }));
  G.state.inventory.push(staff);
  G.state.player.equipped.weapon = staff.uid;
  G.itemPopupShop(sword);
  // The sword has no magic, so its line shows 0 and the staff's whole magic as the loss.
  const [{ att = 0 }, worn] = [G.itemStats(sword), G.itemStats(staff)];
  expect(text()).toContain(`Attack${att} +${att - worn.att!}`);
  expect(text()).toContain(`Magic0 -${worn.mag}`);
});

test("the popup of a foe tells who it is, and learns with the codex", () => {
  // The battle itself is replaced; what counts is that it is called with the very entity of the
  // popup.
  const start = vi.spyOn(G.battle, "start").mockReturnValue();
  const wolf = { mid: "wolf", level: 12, tier: 1, rank: "risen" } as const;
  const ent = openSite("monster", wolf);
  expect(text()).toContain("Level 12 · Risen");
  expect(text()).toContain("Weak: ???");
  // Looking at the foe already counts as seen, but not as a kill.
  expect(G.state.codex.wolf).toEqual({ seen: 1, kills: 0 });
  // With 50 kills the weakness is known, and the popup shows it when opened again.
  G.state.codex.wolf.kills = 50;
  openSite("monster", wolf);
  expect(text()).toContain("Weak: 🔥");
  press("Battle");
  expect(start).toHaveBeenCalledWith(ent);

  // 61 seconds are shown as 2 minutes: a begun minute counts as a whole one.
  G.state.raidCd = { raid1: Date.now() + 61_000 };
  G.state.raids.raid1 = 0;
  openSite("raid", { ...wolf, rank: "raid", summoned: true, summonerName: "Day" });
  expect(text()).toContain("Cooldown 2 min");
  expect(text()).toContain("Summoned by Day · 1d 0h left0 / ");
  // The summoner's name must carry the mark that keeps it from being translated, or "Day" would
  // turn into the word of another language.
  expect(G.$("#popup [data-noi18n]")!.textContent).toBe("Day"); // a name that is a word too
});

test("a public raid that has fallen closes its own popup, and no later one", async () => {
  // The server answers 404 to everything, which the game takes as the raid being over.
  vi.mocked(fetch).mockImplementation(async () => new Response("{}", { status: 404 }));
  const isOpen = () => G.$("#popup")!.classList.contains("open");
  const raid = { id: "pub:raid:1", mid: "wolf", level: 12, rank: "raid" } as const;
  openSite("raid", raid);
  // The popup is there at once and does not wait for the server.
  expect(isOpen()).toBe(true);
  await play(0);
  expect([isOpen(), G.$("#toasts")!.textContent]).toEqual([
    false,
    "This Public World Raid has already been defeated.",
  ]);
  openSite("raid", raid);
  // The shrine replaces the raid before the answer arrives. That late answer must not close what
  // is open by then.
  openSite("shrine", { shrine: "might" });
  await play(0);
  expect(isOpen()).toBe(true);
});

test("the codex shows more of a species the more often it was beaten", () => {
  const species = { ...G.monsterDef("wolf")!, dr: Object.keys(G.CODEX_ITEMS).slice(0, 3) };
  // Kills, sightings and the words expected. One sighting lifts the "Unknown Creature"; 17 kills
  // reveal one drop of three; the weakness waits for the 50th kill, so 49 and 50 stand on either
  // side of that limit.
  for (const [kills, seen, words] of [
    [0, 0, "Unknown Creature"],
    [0, 1, "Defeat 50 more times"],
    [17, 20, "Drops (1/3)"],
    [49, 49, "49 / 50"],
    [50, 50, "Weak to: 🔥 Fire"],
  ] as const) {
    G.ui.monsterCodexPopup(species, { kills, seen });
    expect(text()).toContain(words);
  }
  // The last drop shows as "???" even with all kills made, and still counts among the four.
  const all = { ...species, dr: ["m:mandrake", "u:u_elixir", "a:ca_river_pearl", "m:gone"] };
  G.ui.monsterCodexPopup(all, { kills: 50, seen: 50 });
  expect(text()).toContain("Drops (4/4)• Ashen Root• Small Elixir (T2)• River Pearl• ???");
});

// Two neighbours on the screen that must lead to different windows.
test("the dial tells where the hero is, the name of the land what stands there", () => {
  openFromMap();
  for (const [tapped, opened] of [
    ["#daynight", "Location"],
    ["#area-name", "Origin Town"], // he has founded none yet
  ]) {
    G.$(tapped)!.click();
    expect(G.$("#modal-title")!.textContent).toBe(opened);
  }
});

test("whoever calls his town here sees it on the map", () => {
  // The keep stands 0.01 degrees north of the hero, roughly a kilometre, which is too far for
  // toBeCloseTo to let pass.
  G.state.buildings = [{ id: "k", type: "b_keep", level: 1, pos: [50.01, 20] }];
  G.ui.open("gps");
  press("Make Origin Town");
  press("Make Origin Town");
  expect(G.state.buildings[0].pos[0]).toBeCloseTo(50);
  // No window may be left open, as it would cover the map.
  expect(G.$("#modal.open, #popup.open")).toBeNull();
});

test("the dial shows the hour", () => {
  const dial = G.$("#daynight")!;
  const part = (id: string, name: string) => G.$(`#${id}`)!.getAttribute(name);
  // The sun turns 15 degrees an hour, with noon at 0: 07:12 is 4.8 hours before it, so -72, and
  // 17:30 is 5.5 hours after it, so 82.5.
  for (const [hour, minute, title, turn, isNight] of [
    [0, 0, "Night · 00:00", "-180.00", true],
    [6, 0, "Dawn · 06:00", "-90.00", false],
    [7, 12, "Day · 07:12", "-72.00", false],
    [12, 0, "Day · 12:00", "0.00", false],
    [17, 30, "Dusk · 17:30", "82.50", false],
    [19, 30, "Night · 19:30", "112.50", true],
  ] as const) {
    // Months count from 0, so 4 is May. The time is local, as on the dial.
    vi.setSystemTime(new Date(2026, 4, 4, hour, minute));
    G.dayNight.update();
    expect([dial.title, part("dnOrbit", "transform"), dial.classList.contains("night")]).toEqual([
      title,
      `rotate(${turn} 50 66)`,
      isNight,
    ]);
  }
  // At noon the colours and opacities are checked too, after a new update, since moving the clock
  // alone draws nothing.
  vi.setSystemTime(new Date(2026, 4, 4, 12));
  G.dayNight.update();
  expect([part("dnS0", "stop-color"), part("dnHzR", "opacity"), part("dnWin", "opacity")]).toEqual([
    "#2766b4",
    "0.000",
    "0.150",
  ]);
});
