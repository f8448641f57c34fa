/*
 * Plays memory hunts through the same calls and buttons as a hero: a Remembrance starts one,
 * fragments are reached and resolved, then a path and a charm are chosen. Each test begins with a
 * fresh hero at HOME, and helpers read the toasts and the sites on the map. Time is moved by hand,
 * to cross the hour that shapes a hunt or the end of its half day. Other devices are played by
 * copies of the state, which are swapped in or merged.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { press } from "../../../tests/fingers";
import { newGame, play } from "../../../tests/new-game";
import type { Position } from "../../basics/places";
import { HOUR, MINUTE, SECOND } from "../../basics/time";
import { mergeHeroes } from "../../online/hero-merge";
import { G } from "../../registry";
import type { FragmentKind } from "./memory-hunts";

const HOME: Position = [50, 20];

beforeEach(() => enter(160));

/** A hero on the map, with two Remembrances. */
function enter(level: number) {
  newGame({ level, now: "2026-05-04T08:10:00Z" });
  G.$("#game")!.classList.add("active");
  G.geo.pos = HOME;
  G.map.init();
  G.state.seeressMet = true;
  G.state.consumables = { mnemonic: 2, echo_compass: 1 };
}

const told = () => G.$$(".toast").at(-1)?.textContent;
/**
 * The search is centred on HOME and not on the hero, so the remaining fragments are still found
 * after he has walked off to one of them.
 */
const sites = () => G.world.entitiesAround(HOME).filter(({ type }) => type === "echo");

/** Walks to the next fragment, and finds what the test wants in it. */
function reach(kind: FragmentKind) {
  // The kind is overwritten before the click, since the click opens whatever the fragment holds at
  // that moment. Standing on the site itself keeps the hero within reach.
  const [site] = sites();
  const fragment = G.state.memory!.echoes.find(({ i }) => i === site.echo!.i)!;
  fragment.kind = kind;
  G.geo.pos = site.pos;
  G.map.onEntClick(site);
  return fragment;
}

/**
 * No walking is needed here. Resolving the last fragment asks for the path at once, provided no
 * other window is open, which is why the tests close the opening popup first.
 */
function resolveAll() {
  for (const fragment of G.state.memory!.echoes) G.memories.resolve(fragment);
}

test("fragments rise alike for all who stand together in the same hour", () => {
  const rise = (pos: Position, minutes = 0, level = 160) => {
    enter(level);
    vi.setSystemTime(Date.now() + minutes * MINUTE);
    G.geo.pos = pos;
    G.useConsumable("mnemonic");
    // Positions are compared as offsets from the hero, because the ring is laid around him and not
    // around the cell. Longitude is compared more coarsely: the same metres make slightly
    // different degrees at another latitude.
    return G.state.memory?.echoes.map(({ kind, pos: [lat, lon] }) => [
      kind,
      (lat - pos[0]).toFixed(6),
      (lon - pos[1]).toFixed(4),
    ]);
  };
  const first = rise(HOME);
  // Cells are 1/500 degree wide and HOME lies on the edge of one: 0.0015 degrees north is still
  // inside, 0.002 reaches the next. The clock starts at 08:10, so 49 minutes later it is still the
  // same hour, and 50 minutes later a new one.
  const near: Position = [HOME[0] + 0.0015, HOME[1]];
  expect(rise(near, 49)).toEqual(first);
  const others = [rise(HOME, 50), rise([HOME[0] + 0.002, HOME[1]]), rise(HOME, 0, 200)];
  for (const other of others) expect(other).not.toEqual(first);
  // The state is that of the last rise, which was at HOME. Fragments lie 120 to 900 m away, and
  // the bounds leave a little room for the conversion to degrees.
  for (const { pos } of G.state.memory!.echoes) {
    expect(G.distM(HOME, pos)).toBeGreaterThan(119);
    expect(G.distM(HOME, pos)).toBeLessThan(902);
  }
});

test("a Remembrance is spent only on a hunt that begins", () => {
  G.state.player.level = 74;
  expect([G.useConsumable("mnemonic"), told()]).toEqual([
    false,
    "The memories stay silent until you reach level 75 (Tier 4).",
  ]);
  expect([G.useConsumable("echo_compass"), told()]).toEqual([false, "No memory hunt in progress."]);
  G.state.player.level = 75;
  expect([G.useConsumable("mnemonic"), G.useConsumable("mnemonic")]).toEqual([true, false]);
  // Two Remembrances were there and three uses were tried, but only the one at level 75 began a
  // hunt, so one is left. The refused compass is still there as well.
  expect(G.state.consumables).toEqual({ mnemonic: 1, echo_compass: 1 });
});

test("drawer and inventory make way for the hunt, and for the place that the compass shows", () => {
  const fly = vi.spyOn(G.map.map!, "easeTo");
  const shown = () => [G.$("#popup.open h2")?.textContent, !!G.$("#modal.open"), fly.mock.calls.length];
  const use = {
    drawer(name: string) {
      G.ui.open("items", "items");
      press(name);
    },
    inventory(_: string, id: string) {
      G.ui.open("inventory");
      G.ui._inv2.page = `c:${id}`;
      G.ui.rerender();
      press("USE");
    },
  };
  for (const from of ["drawer", "inventory"] as const) {
    // Each round needs a hero without a hunt, or the second Remembrance would be refused.
    G.state.memory = null;
    G.state.consumables = { mnemonic: 2, echo_compass: 2 };
    fly.mockClear();
    use[from]("Clouded Remembrance", "mnemonic");
    expect([from, ...shown()]).toEqual([from, "Memories Stir", false, 0]);
    press("Begin the hunt");
    use[from]("Memory Compass", "echo_compass");
    // No popup and no window are left open, the map has flown once, and it no longer follows the
    // hero, who would otherwise pull it back from the fragment.
    expect([from, ...shown(), G.map.follow]).toEqual([from, undefined, false, 1, false]);
  }
});

test("a hunt leads from the first fragment to a charm", async () => {
  G.useConsumable("mnemonic");
  press("Begin the hunt");
  const count = sites().length;
  const { player } = G.state;

  const far = sites()[0];
  // A fragment can be reached from 250 m, so at 251 m exactly 1 m is missing.
  G.geo.pos = G.offsetM(far.pos, 0, 251);
  G.map.onEntClick(far);
  expect(told()).toBe("Too far away - walk 1 m closer");

  const { orns } = player;
  reach("riddle");
  // An entry holds its right answer second and the list of wrong ones third. The wrong one is
  // pressed first, to show that the fragment stays open and can still be answered.
  const [, right, [wrong]] = G.RIDDLES[G.RIDDLES.length / 2];
  press(wrong);
  expect([told(), sites().length]).toEqual(["The fragment wails - a wrong answer!", count]);
  press(right);
  expect([player.orns - orns, sites().length]).toEqual([10 * G.tierForLevel(160), count - 1]);

  const { gold } = player;
  reach("vision");
  press("Remember");
  expect(player.gold - gold).toBe(5200 * G.tierForLevel(160) ** 2);

  const { length } = G.state.inventory;
  reach("relic");
  expect(G.state.inventory).toHaveLength(length + 1);

  G.battle.sleep = async () => {};
  // A hunt has four or five fragments and three are resolved by now, so this loop fights one or
  // two battles.
  while (sites().length) {
    reach("battle");
    press("Fight");
    expect(G.battle.foe.name).toMatch(/^Remembered (?!Berserk)/);
    G.battle.foe.hp = 0;
    await G.battle.end(true);
    // This beat comes while the result of the fight is still open. The question for the path must
    // not replace it, and waits for a beat when all is quiet.
    G.bus.emit("beat", 1);
    expect(G.$("#popup")!.textContent).toContain("VICTORY!"); // it is seen before anything else is asked
    G.ui.showBattle(false);
    G.ui.closePopup();
  }
  G.bus.emit("beat", 2);
  press("Path of Shadow");
  // Without any bonus the factor is 1: round(5 × 1) gives 5 sigils, and the seals are a fixed 3.
  expect(G.state.proofs).toMatchObject({ remembrance: 5, monument: 3 });
  expect(G.$$("#popup .echo-choice")).toHaveLength(3);
  G.$<HTMLElement>("#popup .echo-choice")!.click();
  expect([G.state.echoCharms.length, G.memories.active()]).toEqual([1, null]);
  expect(G.useConsumable("mnemonic")).toBe(true);
});

test("a riddle that another device has solved meanwhile pays nothing more", () => {
  G.useConsumable("mnemonic");
  G.ui.closePopup();
  const { i } = reach("riddle");
  // The state is replaced by a copy while the riddle is open, as a merge would do. The answer must
  // look at the fragment in the new state, where it is already done, and not at the one it was
  // opened with.
  G.state = structuredClone(G.state);
  G.memories.resolve({ i });
  const { orns } = G.state.player;
  press(G.RIDDLES[G.RIDDLES.length / 2][1]);
  expect(G.state.player.orns).toBe(orns);
});

test("a choice that was left waits in the window of memories, and pays once", () => {
  G.useConsumable("mnemonic");
  G.ui.closePopup();
  resolveAll();
  press("Path of Light");
  G.ui.closePopup();
  const seals = { ...G.state.proofs };
  // A new start from what was stored: the path was saved when it was chosen, so the button leads
  // straight to the charms and nothing is paid a second time.
  newGame({ hero: null, stored: { ...localStorage } });
  G.load();
  G.ui.modal("Soul-Charms", [{ key: "charms", label: "Soul-Charms", render: G.renderEchoes }]);
  G.$$("#modal .btn")
    .find(({ textContent }) => textContent === "The Last Memory")!
    .click();
  G.$<HTMLElement>("#popup .echo-choice")!.click();
  expect([G.state.echoCharms.length, G.state.proofs]).toEqual([1, seals]);
  expect(G.$("#modal")!.textContent).toContain(G.state.echoCharms[0].name); // the window has seen it
});

test("a hunt fades after half a day, whatever was reached", () => {
  G.useConsumable("mnemonic");
  G.ui.closePopup();
  resolveAll();
  // The last millisecond still belongs to the hunt; it fades one later.
  vi.setSystemTime(Date.now() + 12 * HOUR);
  expect(G.memories.active()).not.toBeNull();
  vi.setSystemTime(Date.now() + 1);
  expect([G.memories.active(), told()]).toEqual([null, "The memories faded back into the earth."]);
});

test("what two devices have found apart comes together, and is paid once", () => {
  G.useConsumable("mnemonic");
  G.ui.closePopup();
  const before = structuredClone(G.state);
  // Both devices start from the same copy, so their hunts share one starting time. The charm's uid
  // and the key of the payment are made from it, which lets the merge see two choices as one.
  const play = (...choices: string[]) => {
    G.state = structuredClone(before);
    resolveAll();
    for (const label of choices) press(label);
    G.$<HTMLElement>("#popup .echo-choice")?.click();
    return G.state;
  };
  const charmed = play("Path of Light");
  const other = play("Path of Silence");
  const merged = mergeHeroes(before, charmed, other) as typeof before;
  expect(merged.echoCharms).toEqual(charmed.echoCharms);
  expect([merged.proofs, merged.guilds.seer]).toEqual([charmed.proofs, charmed.guilds.seer]);

  // One has ended the hunt, the other had resolved a single fragment.
  G.state = structuredClone(before);
  // The merge has to keep the end of the hunt, although this device still has fragments open.
  G.memories.resolve({ i: 2 });
  G.state = mergeHeroes(before, G.state, charmed) as typeof before;
  expect([G.memories.active(), G.state.echoCharms.length]).toEqual([null, 1]);

  // One has begun the next hunt.
  G.state = structuredClone(charmed);
  // The next hunt has a later start than the one that both devices ended, and the merge keeps it
  // whole.
  vi.setSystemTime(Date.now() + HOUR);
  G.useConsumable("mnemonic");
  const next = mergeHeroes(before, other, G.state) as typeof before;
  expect(next.memory).toEqual(G.state.memory);
});

test("the Oracle comes once, when nothing else goes on", async () => {
  Object.assign(G.state, { seeressMet: undefined, consumables: {} });
  // Four is a beat at which the Oracle looks, so each wait is a real chance for her to come.
  const wait = () => G.bus.emit("beat", 4);
  G.ui.popup((body) => body.append("something else"));
  wait();
  expect(G.state.consumables.mnemonic).toBeUndefined();
  G.ui.closePopup();
  G.state.player.level = 74;
  wait();
  G.state.player.level = 75;
  wait();
  press("Accept");
  // Another look after she was accepted: a second gift would make the count 2.
  wait();
  expect([G.state.consumables.mnemonic, G.$("#popup.open")]).toEqual([1, null]);
  await play(SECOND);
});
