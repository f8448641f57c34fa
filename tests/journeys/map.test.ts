/*
 * Follows a hero across the map: where he stands, which sites lie around him, what opens at a tap,
 * and how the map bears gestures, poor fixes, lost WebGL and a lost network. Places are mostly
 * steered by the phone's geolocation, through `goTo` and `setGeolocation`. Tests that need a
 * certain layout replace `G.world.entitiesAround` and then call `G.map.refreshSpawns(true)`, in
 * this order, so that the markers are made from the new list. Taps go to those markers, and the
 * popup or window that follows shows which site has answered.
 */
import type { Map as MapLibre } from "maplibre-gl";
import { expect, test } from "vitest";
import { goTo, newHero, open, type Phone, server, switchAway, told, touch } from "./phone";

declare global {
  // Lives in the page, not in the test: WebGL is refused there until this is set to true.
  var hasWebgl: boolean | undefined;
}

/** The player walks so many metres north, in the steps of a phone's fixes. */
async function walk(phone: Phone, metres: number) {
  const [lat, lon] = await phone.page.evaluate(() => G.geo.pos!);
  // No step is longer than 20 metres: 60 metres make 3 steps, 70 make 4. A single long leap could
  // be taken for a jump, which adds nothing to the distance walked.
  const steps = Math.ceil(metres / 20);
  for (let step = 1; step <= steps; step++) {
    // A degree of latitude is about 111,320 metres. Each place is reckoned from the start and not
    // from the step before, and `goTo` waits until the hero has arrived before the next fix is
    // sent.
    await goTo(phone, [lat + (metres / 111_320 / steps) * step, lon]);
  }
}

const chip = ({ page }: Phone) => page.locator("#gps-chip");
/**
 * Makes one line of each site, from its type and its place to five decimals, about a metre.
 * Sorting them makes two phones comparable whatever the order of their markers.
 */
const sitesOf = ({ page }: Phone) =>
  page.evaluate(() =>
    [...G.map.markers.values()]
      .filter(({ ent }) => !/^(mp|m|b):/.test(ent.id)) // monsters follow the hero who looks
      .map(({ ent }) =>
        [ent.type, (ent._origPos ?? ent.pos).map((degrees) => degrees.toFixed(5)).join()].join(" "),
      )
      .sort(),
  );

test("the map moves with the hero, and everybody finds the same places there", async () => {
  const phone = await newHero("Ariston");
  const { page } = phone;
  await walk(phone, 60);
  const { center, pos, walked } = await page.evaluate(() => ({
    center: G.map.map!.camera.center,
    pos: G.geo.pos,
    walked: G.state.player.stats.walked,
  }));
  // The camera has to stand exactly on the hero, while the distance walked may be 10 metres off to
  // either side of 60.
  expect(center).toEqual(pos);
  expect(walked).toBeGreaterThan(50);
  expect(walked).toBeLessThan(70);

  const [latitude, longitude] = pos!;
  const other = await newHero("Beroe", { position: { latitude, longitude } });
  const sites = await sitesOf(phone);
  // Two empty maps would be equal too, so some sites have to be there first.
  expect(sites.length).toBeGreaterThan(3);
  expect(await sitesOf(other)).toEqual(sites);
});

test("a site opens in reach, and what was used stays away after a reload", async () => {
  const phone = await newHero("Ariston");
  const { page } = phone;
  // Picks a marker inside the page, gives it an id by which the locator can find it, clicks it and
  // returns the id of its entity.
  const tap = async (kind: "near" | "far") => {
    const id = await page.evaluate((kind) => {
      const isOrdinary = ({ ent }: { ent: { type: string; rank?: string } }) =>
        ent.type === "monster" && ent.rank !== "boss";
      // Both sides are booleans: for "far" the marker must have the class, for "near" it must lack
      // it.
      const ofKind = [...G.map.markers.values()].filter(
        (one) => isOrdinary(one) && one.el.classList.contains("far") === (kind === "far"),
      );
      // Without an ordinary monster out of reach, any far marker will do, since all of them should
      // ask the hero to come closer. A near one has no such substitute, because the popup must
      // offer a battle.
      if (kind === "far")
        ofKind[0] ??= [...G.map.markers.values()].find(({ el }) => el.classList.contains("far"))!;
      // Whoever stands half behind another would not get the tap.
      ofKind[0].el.style.zIndex = "490";
      ofKind[0].el.id = `tap-${kind}`;
      return ofKind[0].ent.id;
    }, kind);
    await page.locator(`#tap-${kind}`).dispatchEvent("click");
    return id;
  };

  await tap("far");
  await told(phone, " closer");
  const met = await tap("near");
  await page.locator("#popup .btn", { hasText: "Battle" }).waitFor();
  await page.evaluate((id) => {
    G.ui.closePopup();
    G.world.markUsed(id, 600_000);
  }, met);
  await open(phone);
  // The new map has to be filled first: on an empty one the used site would be missing for the
  // wrong reason.
  await page.waitForFunction(() => G.map.markers.size > 3);
  expect(await page.evaluate((id) => G.map.markers.has(id), met)).toBe(false);
});

test("whatever the hero has walked to opens at a tap: beside, under and behind him, behind a town, and at the edge under the tools", async () => {
  const phone = await newHero("Ariston");
  const { page } = phone;
  await page.evaluate(() => {
    // Places relative to the hero, east and north of him; a negative number lies west or south.
    const at = (east: number, north: number) => G.offsetM(G.geo.pos!, east, north);
    // Keeps the sites that can run out or expire in place for the whole test: 1e9 milliseconds are
    // more than eleven days.
    const lasting = { left: 3, exp: Date.now() + 1e9 };
    G.world.entitiesAround = () => [
      { id: "m", type: "monster", mid: "wolf", level: 1, tier: 1, pos: at(-25, 0) },
      { id: "n", type: "node", node: "ore", sprite: "items/ore", ...lasting, pos: at(0, 0) },
      {
        id: "c",
        type: "cache",
        sprite: "places/chest",
        seed: 1,
        born: Date.now(),
        ...lasting,
        pos: at(2, 38),
      },
      { id: "s", type: "shrine", shrine: G.SHRINES[0].id, pos: at(-140, 40) },
      { id: "i", type: "inn", pos: at(32, 19) }, // where the chest would step aside
      { id: "a", type: "arcanist", pos: at(70, -45) },
      { id: "t", type: "town", name: "Ravenford", seed: 5, pos: at(70, -55) }, // before it, and larger
    ];
    G.map.refreshSpawns(true);
  });
  // The button tells which site has answered the tap. A tap of Playwright also waits until the
  // marker itself would receive it, so one that stays covered by another fails here.
  for (const [kind, deed] of Object.entries({
    monster: "Battle",
    node: "Gather",
    cache: "Open",
    shrine: "Pray",
    inn: "Rest",
    arcanist: "Leave",
  })) {
    await page.locator(`.ent-${kind}`).tap();
    await page.locator("#popup .btn", { hasText: deed }).waitFor();
    await page.evaluate(() => G.ui.closePopup());
  }
});

test("of two buildings in one place each opens at a tap", async () => {
  const { page } = await newHero("Ariston");
  await page.evaluate(() => {
    // One position for both buildings, so that their markers would cover each other if the map did
    // not part them.
    const pos = G.offsetM(G.geo.pos!, 60, 0);
    G.state.buildings = ["b_keep", "b_town_hall"].map((type) => ({ id: type, type, level: 1, pos }));
    G.world.entitiesAround = () =>
      G.state.buildings.map(({ id }) => ({ id: `pb:${id}`, type: "building", bid: id, pos }));
    G.map.refreshSpawns(true);
  });
  // Relies on the markers standing in the document in the order of the buildings above: the first
  // is the keep, the second the town hall.
  for (const [i, name] of ["The Keep", "Town Hall"].entries()) {
    await page.locator(".ent-building").nth(i).tap();
    await page.locator(".win-title", { hasText: name }).waitFor();
    await page.evaluate(() => G.ui.closeModal());
  }
});

test("beside the flame of a Quarry Beacon a tap reaches the house behind it", async () => {
  const { page } = await newHero("Ariston");
  await page.evaluate(() => {
    const pos = G.offsetM(G.geo.pos!, 60, 0);
    G.state.buildings = [{ id: "b_keep", type: "b_keep", level: 1, pos }];
    G.world.entitiesAround = () => [
      { id: "pb:b_keep", type: "building", bid: "b_keep", pos },
      { id: "hunt:1", type: "hunting_site", siteKind: "beast", siteTier: 1, pos },
    ];
    G.map.refreshSpawns(true);
  });
  const beacon = page.locator(".ent-hunting_site");
  // The point is counted from the upper left corner of the beacon's box. `force` is needed because
  // Playwright would otherwise wait for the beacon to receive the tap, and here the house has to
  // get it.
  await beacon.tap({ position: { x: 4, y: 8 }, force: true });
  await page.locator(".win-title", { hasText: "The Keep" }).waitFor();
  await page.evaluate(() => G.ui.closeModal());
  // In its middle the beacon answers for itself.
  await beacon.tap();
  await page.locator("#popup.open", { hasText: "Beacon" }).waitFor();
});

test("a raid boss answers a writ, and stands on the map for its caller", async () => {
  const phone = await newHero("Ariston");
  const { page } = phone;
  await open(phone);
  await page.evaluate(() => {
    G.state.consumables.u_unpaid_toll_writ = 1;
    G.state.seenHints!.item_bag = true;
    G.ui._inv2.cat = "items";
    G.ui.open("inventory");
  });
  await page.locator(".things .row", { hasText: "Unpaid Toll Bill" }).getByText("VIEW").tap();
  await page.getByText("USE", { exact: true }).tap();
  await page.getByText("Private World Raid").tap();
  await told(phone, "answers the call (Private, 31 days)!");
  // Asked again until the called raid has its marker, which then gets an id for the locator below.
  await page.waitForFunction(() => {
    const [called] = [...G.map.markers.values()].filter(({ ent }) => ent.id.startsWith("p:raid:"));
    if (called) called.el.id = "called";
    return called;
  });
  await page.locator("#called").dispatchEvent("click");
  await page
    .locator("#popup", { hasText: "Summoned by Ariston" })
    .getByText("Battle", { exact: true })
    .waitFor();
  // One writ was in the bag, and the call has used it up.
  expect(await page.evaluate(() => G.state.consumables.u_unpaid_toll_writ)).toBe(0);
  await page.evaluate(() => G.ui.closePopup());
});

test("fingers turn, tilt and zoom the map around the hero, and he stays in the middle", async () => {
  const phone = await newHero("Ariston");
  const { page } = phone;
  // One finger goes 60 pixels to the right and 100 up. With a precision of 0, the angles below may
  // be off by less than half a degree.
  await touch(phone, [[200, 640]], [[260, 620]], [[260, 580]], [[260, 540]]);
  const turned = await page.evaluate(() => G.map.map!.camera);
  expect(turned.bearing).toBeCloseTo(-27, 0);
  expect(turned.pitch).toBeCloseTo(35, 0);

  // Two fingers part from 60 to 120 pixels around the same middle. Twice the distance is twice the
  // scale, which is one zoom level more.
  const spread = () =>
    touch(
      phone,
      ...[30, 40, 60].map((way): [number, number][] => [
        [210 - way, 600],
        [210 + way, 600],
      ]),
    );
  await spread();
  // Camera and position are read in one call, so that both belong to the same moment.
  const zoomed = await page.evaluate(() => ({ ...G.map.map!.camera, pos: G.geo.pos }));
  expect(zoomed.zoom).toBeCloseTo(turned.zoom + 1, 1);
  expect(zoomed.center).toEqual(zoomed.pos);

  await page.locator("#btn-center").tap(); // north up, and flat again
  await page.waitForFunction(() => !G.map.map!.camera.bearing && !G.map.map!.camera.pitch);
  await page.locator("#btn-center").waitFor({ state: "hidden" });

  // Anywhere else two fingers enlarge nothing: nobody would find the way back.
  for (const open of [
    () => G.ui.open("help"),
    () => G.ui.open("status"),
    () => G.battle.start({ id: "m:1", type: "monster", mid: "wolf", level: 1, pos: G.geo.pos! }),
  ]) {
    // This `open` is the loop's own function and hides the imported one; it runs inside the page.
    await page.evaluate(open);
    await spread();
    // The scale of the visual viewport is the browser's own enlargement, apart from the zoom of
    // the map.
    expect(await page.evaluate(() => visualViewport!.scale)).toBe(1);
    await page.evaluate(() => {
      G.ui.closePopup();
      G.ui.closeModal();
    });
  }
  // The last of the three openings has started a fight, which closing the windows does not end.
  await page.evaluate(() => {
    G.battle.active = false;
    G.ui.showBattle(false);
  });
});

test("a jump is taken at once, a poor fix not at all, and a refused permission is told", async () => {
  const phone = await newHero("Ariston");
  const { page, context } = phone;
  const before = await page.evaluate(() => G.state.player.stats.walked);
  // More than four kilometres from the start: the hero is there at once, and the distance walked
  // stays as it was.
  await context.setGeolocation({ latitude: 50.1, longitude: 19.95, accuracy: 5 });
  await page.waitForFunction(() => G.geo.pos![0] === 50.1);
  expect(await page.evaluate(() => G.state.player.stats.walked)).toBe(before);
  await context.setGeolocation({ latitude: 50.2, longitude: 19.95, accuracy: 500 });
  // This fix differs from the first good one in its accuracy alone. Once the chip shows 7 metres
  // it has been taken, and the latitude can be checked without guessing how long the poor one
  // might still need.
  await context.setGeolocation({ latitude: 50.1, longitude: 19.95, accuracy: 7 });
  await chip(phone).getByText("±7 m").waitFor();
  expect(await page.evaluate(() => G.geo.pos![0])).toBe(50.1);

  await context.clearPermissions();
  await open(phone);
  await chip(phone).getByText("permission denied").waitFor();
  // After the restart no fix comes in, so the position has to be the one known before, and the map
  // is filled around it.
  expect(await page.evaluate(() => G.geo.pos)).toEqual([50.1, 19.95]);
  expect(await page.evaluate(() => G.map.markers.size)).toBeGreaterThan(10);
  // Permission is granted while the page counts as hidden; the return sends the events by which
  // the game can notice.
  await switchAway(phone, () => context.grantPermissions(["geolocation"])); // in the settings
  await chip(phone).getByText("±7 m").waitFor();
});

test("without its land the game is played on plain ground, and the land comes back", async () => {
  const phone = await newHero("Ariston", { isLively: true });
  const { page } = phone;
  const landIsThere = () => page.waitForFunction(() => G.map.map?.land);
  await landIsThere();
  // A handle keeps the extension inside the page, since such an object can't be passed out to the
  // test. The same one is needed later to restore the context.
  const loss = await page.evaluateHandle(() => {
    const canvas = document.querySelector<HTMLCanvasElement>("#map canvas")!;
    // A canvas gives out only the kind of context it already has and answers null for another, so
    // both kinds are tried.
    const context = (canvas.getContext("webgl2") ?? canvas.getContext("webgl"))!;
    const loss = context.getExtension("WEBGL_lose_context")!;
    loss.loseContext();
    return loss;
  });
  await page.waitForFunction(() => !G.map.map!.land);
  // A move without the land still has to fill the map with markers.
  await page.evaluate(() => G.geo.setPos([50.0618, 19.9373]));
  expect(await page.evaluate(() => G.map.markers.size)).toBeGreaterThan(10);
  await loss.evaluate((loss) => loss.restoreContext());
  await landIsThere();
  // The restored land must carry the game's own line as well, not just the ground.
  expect(await page.evaluate(() => !!G.map.map!.land!.getLayer("range-line"))).toBe(true);

  // The map library finds no WebGL at first.
  await page.addInitScript(() => {
    const { getContext } = HTMLCanvasElement.prototype;
    HTMLCanvasElement.prototype.getContext = function (this: HTMLCanvasElement, ...request: never[]) {
      // Only WebGL is refused, and only while the flag is unset; a 2d context is given as before.
      // The script takes effect at the next load, hence the `open` below.
      const isRefused = `${request[0]}`.startsWith("webgl") && !globalThis.hasWebgl;
      return isRefused ? null : getContext.apply(this, request as never);
    } as typeof getContext;
  });
  // The tiles fail as often as they are asked for, until `endTrouble` is called.
  const endTrouble = server.trouble("/tiles", { status: 503, times: Number.POSITIVE_INFINITY });
  await open(phone);
  await page.waitForFunction(() => G.map.markers.size > 10);
  expect(await page.evaluate(() => G.map.map!.land)).toBeNull();
  await page.evaluate(() => {
    // Set in the running page without a reload, so the game has to try again by itself.
    globalThis.hasWebgl = true;
  });
  await landIsThere();
  endTrouble();
  // The land can be there without its tiles. Only a feature that is really drawn shows that they
  // were fetched after the trouble.
  await page.waitForFunction(() => {
    const land = G.map.map!.land as unknown as MapLibre;
    return land.queryRenderedFeatures({ layers: ["minor-fill"] }).length > 0;
  });
  // The errors provoked above are expected, all others are not.
  expect(phone.errors.filter((error) => !/WebGL|CONTEXT_LOST|503/i.test(error))).toEqual([]);
});

test("pictures that fail without the network show no hole, and come with it", async () => {
  const phone = await newHero("Ariston");
  const { page, context } = phone;
  await open(phone);
  await context.setOffline(true);
  await page.evaluate(() => {
    const pos = G.offsetM(G.geo.pos!, 25, 25);
    G.world.entitiesAround = () => [{ id: "m", type: "monster", mid: "mammon", level: 1, pos }];
    G.map.refreshSpawns(true);
  });
  const marker = page.locator(".ent-monster img");
  await expect.poll(() => phone.errors.join()).toMatch(/imp\.png/); // its stand-in fails too
  // It is enough that the image is in the document: one marked as lost need not be visible.
  await page.locator(".ent-monster img.lost").waitFor({ state: "attached" });
  await context.setOffline(false);
  await page.locator(".ent-monster img:not(.lost)").waitFor();
  expect(await marker.evaluate((image: HTMLImageElement) => image.naturalWidth)).toBeGreaterThan(0);
  expect(await marker.getAttribute("src")).toMatch(/mammon/);
});

test("letters that fail without the network come with it", async () => {
  const { page, context } = await newHero("Ariston");
  await context.setOffline(true);
  // Ż, ł and ć lie beyond U+00FF. A browser fetches the font file for such a range only when a
  // letter from it is shown, which happens here while the phone is offline.
  await page.evaluate(() => G.toast("Żółć"));
  const letters = (status: string) =>
    page.waitForFunction(
      (status) =>
        [...document.fonts].some((font) => font.status === status && font.unicodeRange.startsWith("U+100-")),
      status,
    );
  await letters("error");
  await context.setOffline(false);
  // No new text is shown in between: the same face has to recover once the network is back.
  await letters("loaded");
});

test("on the smallest phone each site shows whole what can be done there", async () => {
  // A narrow screen and Polish labels together leave the buttons little room.
  const { page } = await newHero("Kleio", { width: 360, height: 640, language: "pl" });
  const cut = await page.evaluate(async () => {
    const pos = G.geo.pos!;
    const sites: Parameters<typeof G.ui.openEntity>[0][] = [
      { id: "m", type: "monster", mid: "wolf", level: 1, rank: "berserk", pos },
      { id: "r", type: "raid", mid: "mammon", level: 100, rank: "raid", pos },
      { id: "h", type: "hell_chasm", mid: "leviathan", pos },
      { id: "s", type: "shrine", shrine: G.SHRINES[0].id, pos },
      { id: "c", type: "cache", born: Date.now(), exp: Date.now() + 6e8, pos },
      { id: "n", type: "node", node: "crystal", left: 12, exp: Date.now() + 6e8, pos },
    ];
    const faults: string[] = [];
    for (const site of sites) {
      G.ui.openEntity(site);
      await new Promise(requestAnimationFrame); // translated by then
      const panel = G.$("#popup .panel")!;
      const buttons = G.$$(".btn", panel);
      const bottom = panel.getBoundingClientRect().bottom;
      // Without a button there would be nothing to measure, and the site would pass unseen.
      if (!buttons.length) faults.push(`${site.type} does not open`);
      for (const button of buttons) {
        // A range measures the text itself, which may be wider than its button: a label of 130
        // pixels in an inner width of 120 is reported. So is a button that reaches below the
        // panel's lower edge.
        const label = document.createRange();
        label.selectNodeContents(button.firstChild!);
        const isWide = label.getBoundingClientRect().width > button.clientWidth;
        if (isWide || button.getBoundingClientRect().bottom > bottom) {
          faults.push(`${site.type}: ${button.textContent}`);
        }
      }
      G.ui.closePopup();
    }
    return faults;
  });
  expect(cut).toEqual([]);
});
