/*
 * Plays through the hero's windows as a player would: it opens a screen, clicks in it and compares
 * the page with the game state. Time is moved by hand, so countdowns can be checked to the second.
 * The spell filters and badges are also called directly, and the inbox gets its messages from a
 * mocked server answer.
 */
import { expect, test, vi } from "vitest";
import { press } from "../../../tests/fingers";
import { newGame, play } from "../../../tests/new-game";
import { HOUR, MINUTE } from "../../basics/time";
import { matchSpellSideCat, spellBadges } from "./spells-window";

/**
 * Reads the page at each call, so it has to be called again after a click or a render.
 */
const texts = (G: ReturnType<typeof newGame>, selector: string) =>
  G.$$(`#modal-body ${selector}`).map((element) => element.textContent);

test("the hub shows each running thing once, and the status window tells its time in full", async () => {
  const G = newGame({ level: 9 });
  // 65 minutes, so that the tag needs both hours and minutes.
  const until = Date.now() + 65 * MINUTE;
  G.state.buffs = [
    { id: "torch", name: "Watchman's Torch", buff: { enc: 0.25 }, until },
    { id: "aeon_old", buff: {}, until },
  ];
  // The first boost has the source of a running blessing and gets no second chip. The second has
  // an unknown source and appears under its own name. The third ends at this very moment, which
  // counts as over.
  G.state.boosts = {
    enc: { v: 0.25, until, src: "torch" },
    gold: { v: 0.5, until: Date.now() + 2 * HOUR, src: "somewhere" },
    exp: { v: 0.5, until: Date.now(), src: "spent" },
  };
  G.ui.open("character");
  const chips = () => G.$$("#modal-body .chip").map(({ title, textContent }) => [title, textContent]);
  expect(chips()).toEqual([
    ["Watchman's Torch: +25% Spawns (1:05:00)", "1h5m"],
    ["Gold: +50% Gold (2:00:00)", "2h"],
  ]);
  // Nothing is clicked in between: the hub has to redraw by itself to get from 65 minutes to 55.
  await play(10 * MINUTE);
  expect(chips()[0][1]).toBe("55m");

  // The first way leads to the status window.
  G.$("#modal-body .way")!.click();
  expect(texts(G, ".row .dim")).toEqual(["55m"]);
  // Goes by position, so another value placed before the third one would break this check.
  const hp = () => Number(G.$$("#modal-body dd")[2].textContent);
  const world = hp();
  press("PvP");
  expect(hp()).toBe(2 * world);
  expect(texts(G, ".banner .dim")).toEqual(["Level 9 · PvP Profile"]);
});

// Rows are the record, its title and its bonus text. They cover a shrine found by id alone, names
// that do or don't match a known look, stats without a label, plain amounts beside shares,
// supplies that must keep their own name, and an empty record.
test.each([
  [{ id: "might", name: "whatever" }, "Shrine of Might", "+15% Attack for 30 min"],
  [{ name: "Keep Brazier", buff: { mpow: 0.5, enc: 0.25 } }, "Keep Brazier", "+50% MPOW · +25% Spawns"],
  [{ name: "Wax", buff: { watch_fallen: 1 } }, "Wax", "+100% WATCH_FALLEN"],
  [{ name: "Old Silver", buff: { hp: 12, def: -0.1 } }, "Silver Coin", "+12 HP · -10% DEF"],
  [{ id: "gold_coin", name: "Fortune Coin", buff: { gold: 0.5 } }, "Fortune Coin", "+50% Gold"],
  [
    { id: "olympian_coin", name: "Aeon Mint Coin", buff: { spire_rw: 0.5 } },
    "Aeon Mint Coin",
    "+50% SPIRE_RW",
  ],
  [
    { id: "affinity_candle", name: "Hylic Lure Candle", buff: { mpow: 0.5 } },
    "Hylic Lure Candle",
    "+50% MPOW",
  ],
  [{ id: "aeon_x", title: "Lantern", isAeon: true, permanent: true }, "Lantern", "Active"],
  [{}, "Blessing", "Active"],
])("%j is %s: %s", (blessing, title, bonusText) => {
  const G = newGame();
  // The empty buff comes first in the spread, so a row with its own buff replaces it.
  expect(G.getBuffInfo({ buff: {}, ...blessing })).toMatchObject({ title, bonusText });
});

test("the details of a blessing count down until they are closed", async () => {
  const G = newGame();
  G.inspectBuff({ name: "Torch", buff: {}, until: Date.now() + HOUR });
  const time = () => G.$("#popup .time")!.textContent;
  await play(5000);
  // An hour less the five seconds played.
  expect(time()).toBe("Time left: 0:59:55");
  G.ui.closePopup();
  await play(5000);
  // The element can still be read after closing, so the unchanged text shows that the countdown
  // has stopped and isn't merely hidden.
  expect(time()).toBe("Time left: 0:59:55");
});

test("spells go into slots of the world and of the arena, and into the fight", () => {
  const G = newGame({ hero: "mage" });
  const { player } = G.state;
  player.learned = ["x_flame", "x_frost", "x_spark"];
  player.loadouts = { default: ["x_flame", null, "x_frost"] };
  // Finds the card by the start of its text and then the button by its exact label. That checks
  // the label too: a wrong slot number would leave nothing to click.
  const equip = (spell: string, button: string) => {
    const card = G.$$("#modal-body article").find((one) => one.textContent!.startsWith(spell))!;
    G.$$("button", card)
      .find((one) => one.textContent === button)!
      .click();
  };
  G.ui.open("spells");
  G.$$("#modal-body .stone")[1].click();
  // Frost lies in the third slot and the second is chosen. The two trade places, so the third
  // becomes empty and the spell isn't doubled.
  equip("Frost", "Swap (#3)");
  expect(G.loadout("default").slice(0, 3)).toEqual(["x_flame", "x_frost", null]);

  press("PvP");
  G.$$("#modal-body .stone")[0].click();
  equip("Spark", "Equip");
  // Frost was never put here by hand: the arena's slots begin with the spells of the world.
  expect(G.loadout("pvp").slice(0, 2)).toEqual(["x_spark", "x_frost"]);
  G.battle.mode = "pvp";
  // Even in an arena fight the world's spells count until the switch in the window is turned on.
  // Empty slots don't reach the fight.
  expect(G.battleLoadout()).toEqual(["x_flame", "x_frost"]);
  G.$("#modal-body input")!.click();
  expect(G.battleLoadout()).toEqual(["x_spark", "x_frost"]);

  // Chosen before the state is replaced, so the window still shows the old copy. The click on
  // "Unequip" must nevertheless change the new one.
  G.$$("#modal-body .stone")[0].click();
  G.state = structuredClone(G.state); // the server's copy has won meanwhile
  press("Unequip");
  expect(G.loadout("pvp")[0]).toBeNull();
});

test("spells stand under all that they are, and badges tell what they do", () => {
  newGame();
  const spell = { name: "", type: "mag" as const };
  // Lists every category that accepts the spell, so one found in a wrong category fails as well.
  const under = (more: object) =>
    "physical arcane fire summon buff debuff heal ward earthen"
      .split(" ")
      .filter((cat) => matchSpellSideCat({ ...spell, ...more }, cat));
  expect(under({})).toEqual(["arcane"]);
  // A drain counts as healing and no longer as arcane, while its element still adds a category. A
  // summon, by contrast, stands only under summons, even with fire.
  expect(under({ type: "drain", el: "earth" })).toEqual(["heal", "earthen"]);
  expect(under({ type: "summon", el: "fire" })).toEqual(["summon"]);
  expect(under({ type: "phys", self: { att: 1 }, foe: { def: -1 } })).toEqual(["physical", "buff", "debuff"]);
  // The arrows follow the size and sign of each change: 2 gives two up, -1 one down. The chance of
  // 0.3 reads 30%, and the order is casting time, own changes, the foe's, ailments, element.
  const badges = spellBadges({
    ...spell,
    cast: 2,
    self: { att: 2, def: -1 },
    foe: { res: -2 },
    st: [["burn", 0.3, 2]],
    el: "fire",
  });
  expect(badges.map((badge) => badge.textContent)).toEqual([
    "⏳ 2 turns",
    "Attack ↑↑",
    "Defense ↓",
    "Resistance ↓↓",
    "Burning (30%)",
    "🔥 Fire",
  ]);
});

test("followers come and go; summoners leave theirs at home", () => {
  const G = newGame({ level: 200 });
  // The last id belongs to no known follower. It counts in the roster's total but gets no button.
  Object.assign(G.state, { followers: ["f_wolf", "f_wisp", "gone"], activeFollower: "f_wolf" });
  G.ui.open("followers");
  expect(texts(G, ".rubric")).toEqual(["Active Companion", "Roster (3)"]);
  press("Equip");
  expect([G.state.activeFollower, texts(G, ".active .name")]).toEqual(["f_wisp", ["Wisp"]]);
  press("Dismiss");
  expect([G.state.activeFollower, texts(G, ".row button")]).toEqual([null, ["Equip", "Equip"]]);
  // Object.assign returns the state itself, so the class is changed in the same game, not in a
  // copy.
  Object.assign(G.state, { activeFollower: "f_wolf" }).player.classId = "k_attuner";
  G.ui.rerender();
  expect(texts(G, ".row button")).toEqual([]);
  expect(G.$("#modal-body .nobody")!.textContent).toContain("Companions do not battle for Summoners.");
});

test("the inbox takes in the server's messages once, and marks as read what it shows", async () => {
  const G = newGame();
  // The two messages differ only in their time, and both must be kept: equal words alone don't
  // make a repeat.
  const raid = { type: "kingdom", t: "Slain", b: "The raid boss fell.", at: 5 };
  vi.spyOn(G.auth, "getToken").mockReturnValue("token");
  vi.mocked(fetch).mockImplementation(async () => Response.json({ messages: [raid, { ...raid, at: 6 }] }));
  // The server sends the same two messages at each opening, and the second round must add nothing.
  for (let i = 0; i < 2; i++) {
    G.ui.open("inbox");
    // Gives the mocked answer time to arrive before the window is opened again.
    await play(1);
  }
  expect(G.state.inbox!.map(({ t, at, read }) => [t, at === 5 || at === 6, !!read])).toEqual([
    ["Welcome, Halvenir", false, true],
    ["Slain", true, true],
    ["Slain", true, true],
  ]);
  const type = G.$<HTMLSelectElement>("#modal-body select")!;
  type.value = "system";
  // Setting the value from code fires no event, so the change has to be announced by hand.
  type.dispatchEvent(new Event("change"));
  // Goes to another tab and back to show that the chosen filter survives: only the welcome letter
  // remains listed.
  G.ui.modalTab("daily");
  G.ui.modalTab("in");
  expect(texts(G, ".letters h3")).toEqual(["Welcome, Halvenir"]);
});
