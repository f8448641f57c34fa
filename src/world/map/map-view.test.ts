/*
 * Plays the map view in a whole game: the tests put sites around the hero, move him, touch the map
 * or let time pass, then look at markers, camera and messages. Most of them replace
 * `entitiesAround`, which supplies the sites, either to choose what stands there or to count the
 * searches. A new game with its map is set up before each test, and `play` moves its time forward.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { newGame, play } from "../../../tests/new-game";
import { offsetM, type Position } from "../../basics/places";
import { DAY } from "../../basics/time";
import type { MapEntity } from "../../bestiary/map-entity";

/**
 * Latitude first, like every `Position`; `offsetM` takes metres east, then metres north.
 */
const HERE: Position = [50.0616, 19.9373];
let G: ReturnType<typeof newGame>;

// The position must be set before `init`, which places the camera and the hero by it and falls
// back to the saved one.
beforeEach(() => {
  G = newGame({ level: 30 });
  G.geo.pos = HERE;
  G.map.init();
});

/**
 * The id is made of type and distance, so a test can ask for "shrine10" by name. `more` comes last
 * and may replace the position, while the id stays as it was.
 */
function site(type: MapEntity["type"], east: number, more: Partial<MapEntity> = {}): MapEntity {
  return { id: `${type}${east}`, type, pos: offsetM(HERE, east, 0), ...more };
}

test("a site in reach opens, and beyond reach the game says how far it is", () => {
  const open = vi.spyOn(G.ui, "openEntity").mockReturnValue();
  const toast = vi.spyOn(G, "toast");
  const reach = G.viewRange();
  const boss = { mid: "wolf", rank: "boss", level: 12 } as const;
  G.state.buildings = [{ id: "b", type: "b_keep", pos: offsetM(HERE, 20, 0) }];
  // Shrines and monsters are measured against `viewRange`. A building has its own reach: 200 m
  // with 10 m to go means 190. The last row stands 900 m away but still opens, because the
  // building with that `bid` is 20 m from the hero in the game's state.
  for (const [ent, answer] of [
    [site("shrine", reach - 1), undefined],
    [site("shrine", reach + 10), "Too far away - walk 10 m closer"],
    [site("monster", reach + 10, boss), "Greymaw (Lv 12) — 10 m away. Walk closer to fight."],
    [site("building", 185), undefined],
    [site("building", 200), "Too far away - walk 10 m closer"],
    [site("building", 900, { bid: "b" }), undefined], // it was moved since
  ] as const) {
    G.map.onEntClick(ent);
    if (answer) expect(toast).toHaveBeenLastCalledWith(answer, "warn");
    else expect(open).toHaveBeenLastCalledWith(ent);
  }
});

test("markers come, move and go with the sites, and are never built twice", async () => {
  const around = vi.spyOn(G.world, "entitiesAround").mockReturnValue([site("shrine", 10), site("cache", 20)]);
  G.map.refreshSpawns(true);
  expect([...G.map.markers.keys()]).toEqual(["shrine10", "cache20"]);
  const { el } = G.map.markers.get("shrine10")!;

  around.mockReturnValue([site("shrine", 10, { pos: offsetM(HERE, 400, 0) })]);
  G.map.refreshSpawns(true);
  expect([...G.map.markers.keys()]).toEqual(["shrine10"]);
  // The very same element, not an equal one: a site that moves keeps its marker.
  expect(G.map.markers.get("shrine10")!.el).toBe(el);
  expect(el.classList).toContain("far");

  // The marker leaves the map's list at once, while its element stays in the page until it has
  // faded.
  G.world.markUsed("shrine10", 1000);
  expect(G.map.markers.size).toBe(0);
  expect(el.isConnected).toBe(true); // it is vanishing
  // Without this, a refresh during the wait would find the shrine again.
  around.mockReturnValue([]);
  await play(500);
  expect(el.isConnected).toBe(false);
});

// Depth grows southward around 110: 300 m north gives 61 and 300 m south 159, 49 to either side.
// At 2000 m the same slope would give more than 300 to either side, but the depths stop at 10 and
// 220, well below the hero's 500.
test("who stands further south is in front, and the hero before all", () => {
  const norths = [2000, 300, -300, -2000];
  const sites = norths.map((north) => ({ ...site("shrine", north), pos: offsetM(HERE, 0, north) }));
  vi.spyOn(G.world, "entitiesAround").mockReturnValue(sites);
  G.map.refreshSpawns(true);
  const figures = [...G.map.markers.values()].map(({ el }) => el);
  const depths = [...figures, G.map.playerMarker!.element].map((el) => el.parentElement!.style.zIndex);
  expect(depths).toEqual(["10", "61", "159", "220", "500"]);
});

test("the falcon shows the nearest of each kind, and says when there is none", () => {
  const rise = vi.spyOn(G.map.map!, "easeTo").mockReturnValue();
  const toast = vi.spyOn(G, "toast");
  const around = vi.spyOn(G.world, "entitiesAround").mockReturnValue([site("shrine", 10)]);
  // Puts one falcon into the bag before each use, and returns the message that the use brought up.
  const use = () => {
    G.state.consumables.scouthawk = 1;
    G.useConsumable("scouthawk");
    return toast.mock.lastCall![0];
  };
  expect(use()).toBe("Scout Falcon used (+20% View range (1h))");
  expect(rise).not.toHaveBeenCalled();
  // The dungeon at 300 m beats the one at 700. Raid and boss count as one kind, so the raid at 800
  // m leaves the boss at 900 unlit.
  around.mockReturnValue([
    site("dungeon", 700),
    site("dungeon", 300),
    site("raid", 800, { mid: "wolf", level: 9 }),
    site("monster", 900, { mid: "wolf", level: 9, rank: "boss" }),
  ]);
  expect(use()).toBe("Scout Falcon used (Scouted: Labyrinth, Boss/Raid (+20% View 1h))");
  const lit = [...G.map.markers].filter(([, { el }]) => el.classList.contains("scouted"));
  expect(lit.map(([id]) => id)).toEqual(["dungeon300", "raid800"]);
  expect(rise).toHaveBeenCalledOnce();
});

test("under a window the map sleeps, and wakes where the hero is by then", async () => {
  const around = vi.spyOn(G.world, "entitiesAround");
  G.ui.open("character");
  const [step, walk] = [offsetM(HERE, 5, 0), offsetM(HERE, 60, 0)];
  // This first call makes HERE the place from which the next 18 m are counted; the searches up to
  // here are then forgotten.
  G.map.onPos(HERE);
  around.mockClear();
  const at = (pos: Position) => {
    G.geo.pos = pos;
    G.map.onPos(pos);
  };
  at(step);
  // Several of the 10-second refreshes fall into this time, and each must be skipped while the
  // window covers the map.
  await play(30_000);
  expect([around.mock.calls.length, G.map.map!.camera.center]).toEqual([0, HERE]);
  // 60 m from the last search is past the 18 m limit, so the sites are looked for even though
  // nobody sees the map. The camera waits until the window closes.
  at(walk); // there is something new to discover
  expect(around).toHaveBeenCalled();
  G.ui.closeModal();
  expect(G.map.map!.camera.center).toEqual(walk);
});

test("the land is painted anew only for a hero who has moved", () => {
  const looks: Record<string, unknown> = {};
  // One spy serves as both `setLayoutProperty` and `setData`, so its count covers both ways of
  // changing the land. It also remembers each look, which `getLayoutProperty` gives back for
  // comparison.
  const paint = vi.fn((layer: string, _: string, look: unknown) => void (looks[layer] = look));
  const land = { getLayer: () => ({}), getLayoutProperty: (layer: string) => looks[layer] };
  G.map.map!.land = { ...land, setLayoutProperty: paint, getSource: () => ({ setData: paint }) } as never;
  G.map.refreshSpawns(true);
  paint.mockClear();
  G.map.refreshSpawns(true);
  expect(paint).not.toHaveBeenCalled();
  G.geo.pos = offsetM(HERE, 5, 0);
  G.map.refreshSpawns(true);
  expect(paint).toHaveBeenCalledOnce();
});

test("the sites are looked for again in a new cell, a new slot, after 18 m, or for want of monsters", async () => {
  const around = vi.spyOn(G.world, "entitiesAround");
  // Counts how often the sites are looked for while `act` runs.
  const searched = (act: () => void) => {
    around.mockClear();
    act();
    return around.mock.calls.length;
  };
  const walk = (east: number) => () => G.geo.setPos(offsetM(HERE, east, 0));
  walk(0)();
  expect(searched(walk(10))).toBe(0);
  // This step is just 9 m long: the distance counts from the last search at 0 m, not from the last
  // step.
  expect(searched(walk(19))).toBe(1);
  expect(searched(() => G.map.refreshSpawns())).toBe(0);
  // Sends the monsters to the other end of the world, so that none is left near the hero and the
  // next refresh has a reason to search.
  for (const { ent } of G.map.markers.values()) if (ent.type === "monster") ent.pos = [0, 0];
  expect(searched(() => G.map.refreshSpawns())).toBe(1);
  around.mockReturnValue([]);
  G.map.refreshSpawns(true);
  expect(searched(() => G.map.refreshSpawns())).toBe(0); // at most every 12 seconds
  // Refreshes come every 10 seconds: the one after 10 is too early for the 12-second limit, the
  // one after 20 is not.
  await play(20_000);
  expect(around.mock.calls.length).toBe(1);
});

test("the player hides kinds of sites, and they stay hidden", () => {
  const sites = [
    site("monster", 10, { mid: "wolf", rank: "risen", level: 1 }),
    site("monster", 20, { mid: "wolf", rank: "boss", level: 1 }),
    site("raid", 30, { mid: "wolf", level: 1 }),
    site("hunting_site", 40),
  ];
  vi.spyOn(G.world, "entitiesAround").mockReturnValue(sites);
  G.map.openLayersPopup();
  // The third box stands for bosses, and takes raids with it. A risen monster still counts as an
  // ordinary one and stays.
  const [, , bosses] = G.$$<HTMLInputElement>("#popup-body input");
  bosses.click();
  expect([...G.map.markers.keys()]).toEqual(["monster10", "hunting_site40"]);
  // Reads the game back from storage, which shows that the choice was saved.
  G.load();
  expect(G.map.layers()).toMatchObject({ monsters: true, bosses: false });
});

test("where a picture is missing, another one stands in for it", async () => {
  for (const [ent, spare] of [
    [site("cache", 10, { sprite: "places/chest" }), "places/dungeon"],
    [site("building", 10, { sprite: "bld_shop" }), "places/town"],
    [site("tower", 10, { towerId: "ash" }), "places/light_cathedral"],
    [site("monster", 10, { mid: "wolf" }), "monsters/imp"],
    [site("raid", 10, { mid: "wolf" }), "monsters/golem"],
  ] as const) {
    const picture = G.map.entElement(ent).querySelector("img")!;
    const wanted = picture.getAttribute("src");
    const foe = spare.startsWith("monsters");
    G.$("#map")!.append(picture);
    // A foe's own picture is asked for a second time, with `?r=1`, before the spare one comes; the
    // other kinds go straight to the spare.
    for (const next of [...(foe ? [`${wanted}?r=1`] : []), `assets/${spare}.png`]) {
      picture.dispatchEvent(new Event("error"));
      await play(300);
      expect(picture.getAttribute("src")).toBe(next);
    }
  }
});

test("only a short, still touch of one finger is a tap", async () => {
  const target = G.h("div");
  const tapped = vi.fn();
  G.map.bindSafeTap(target, tapped);
  const touch = (type: string, ...at: number[]) => {
    const touches = at.map((clientX) => ({ clientX, clientY: 0 }));
    target.dispatchEvent(Object.assign(new Event(type, { cancelable: true }), { touches }));
  };
  // Each row breaks at most one rule: 13 px is still, 15 is not; 100 ms is short, 1300 is not; two
  // fingers are no tap.
  for (const [moved, held, fingers, isTap] of [
    [13, 100, 1, true],
    [15, 100, 1, false],
    [0, 1300, 1, false],
    [0, 100, 2, false],
  ] as const) {
    tapped.mockClear();
    touch("touchstart", ...[0, 50].slice(0, fingers));
    touch("touchmove", moved);
    await play(held);
    touch("touchend");
    // A good touch must not count twice through this click, and a refused one must not get in by
    // it.
    target.click(); // the browser's own click after a touch
    expect(tapped, `${moved} px, ${held} ms, ${fingers} fingers`).toHaveBeenCalledTimes(isTap ? 1 : 0);
    await play(1000);
  }
  // A click right after a zoom is no tap. Once 400 ms have passed it is one again, even with the
  // date set back a day: a wait measured by the date would then seem to last another day.
  G.map.noteZoom();
  target.click();
  expect(tapped).not.toHaveBeenCalled();
  await play(400);
  vi.setSystemTime(Date.now() - DAY); // the phone's clock is set back
  target.click();
  expect(tapped).toHaveBeenCalledTimes(1);
});

test("the camera stays with the hero, keeps the player's turn, and comes back on demand", async () => {
  const { map } = G.map;
  // Pitch and zoom are cut to their limits, 60 and 19.
  map!.jumpTo({ bearing: 40, pitch: 80, zoom: 25 });
  expect(map!.camera).toMatchObject({ center: HERE, bearing: 40, pitch: 60, zoom: 19 });
  G.geo.setPos(offsetM(HERE, 30, 0));
  expect(map!.camera).toMatchObject({ center: G.geo.pos, bearing: 40, pitch: 60 });
  // Turns north up and looks straight down, but leaves the zoom alone. The flight must end where
  // the hero is by then, not where he stood when it began.
  G.map.centerOnPlayer();
  await play(100);
  G.geo.setPos(offsetM(HERE, 60, 0)); // he walks on while the camera turns
  await play(400);
  expect(map!.camera).toMatchObject({ center: G.geo.pos, bearing: 0, pitch: 0, zoom: 19 });

  const center = offsetM(HERE, 900, 0); // something else is being shown
  map!.jumpTo({ center });
  // The wheel zooms around the middle of what is shown, without fetching the camera back to the
  // hero. Here 400 px make one level.
  G.$("#map")!.dispatchEvent(new WheelEvent("wheel", { deltaY: 400 }));
  expect(map!.camera).toMatchObject({ center, zoom: 18 });
});

/**
 * A plain event with a list of `touches` takes the place of a real touch. No position at all means
 * that the last finger is lifted.
 */
function touch(type: string, ...at: number[]) {
  const touches = at.map((clientX) => ({ clientX, clientY: 0 }));
  G.$("#map")!.dispatchEvent(Object.assign(new Event(type, { bubbles: true }), { touches }));
}

test("a finger whose tap was lost holds the camera no longer than others", async () => {
  touch("touchstart", 200);
  // Caught on its way down, the event does not reach the map, which still believes in the finger.
  // The test does not wait the 3 seconds after which a lost touch is dropped, so the camera must
  // be free sooner.
  addEventListener("touchend", (event) => event.stopPropagation(), { capture: true, once: true });
  touch("touchend");
  await play(0);
  G.geo.setPos(offsetM(HERE, 30, 0));
  expect(G.map.map!.camera.center).toEqual(G.geo.pos);
});

test("two fingers that come down as the last one is lifted zoom from where they stand", async () => {
  const { zoom } = G.map.map!.camera;
  touch("touchstart", 200);
  touch("touchend");
  touch("touchstart", 100, 160);
  await play(0);
  // The fingers go from 60 px apart to 120. Twice the distance is one zoom level, and the earlier
  // finger at 200 must have no part in it.
  touch("touchmove", 70, 190);
  expect(G.map.map!.camera.zoom).toBeCloseTo(zoom + 1);
});
