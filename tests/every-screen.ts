/*
 * Builds a table of functions that bring the running game into the state a screen needs and then
 * open it through `G`, the game's own registry. The helpers come first: they invent a fight, a
 * dungeon run, a spire, a stronghold or a company of players, and the table at the end combines
 * them with clicks on what has just been drawn. They write straight into the live state, so
 * whatever an opener does not put back is still there for the next one in the same page. The usual
 * order is state, opening, late changes, new drawing. Some openers return a promise, and their
 * screen is complete only when it has resolved.
 */
import type { PlayerOrder } from "../src/player-orders/record";
import type { Registry } from "../src/registry";
import type { SpireDoor, SpireEntity } from "../src/spires/floor/floor-map";
import type { MapEntity } from "../src/world/map-entity";

/**
 * What opens each screen of the game, by its name: windows by themselves, and by hand what needs to be told what
 * to show. It runs inside the page, in a game that has everything (`?test=60`), so it uses nothing from outside.
 */
export function everyScreen(): Record<string, () => unknown> {
  // The function is carried into the page as text, so a real import would not exist there. The
  // imports above are types only and vanish before it runs.
  const { G } = globalThis as unknown as { G: Registry };
  // Gives back an opener and opens nothing yet, so the table can hold `site("inn")` while helpers
  // have to write `site(...)()`. `more` is spread last and wins over the defaults: `{ seed: 4 }`
  // replaces seed 7. The position and the times are read when the opener runs: born 9e6 ms or 2.5
  // hours ago, with about 4.6 days left.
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
  // Unlike in `site`, the position is read at once, when `everyScreen` is called, so it must be
  // known by then. Fights get this very object, while dungeons and raids spread it into a copy
  // before they change its type.
  const foe: MapEntity = {
    id: "m:1",
    type: "monster",
    mid: "wolf",
    level: 112,
    tier: 2,
    rank: "normal",
    pos: G.geo.pos!,
  };
  // Starts a real fight and then marks the units by hand, so that shields, ailments and changed
  // values are there without a turn being played.
  const fight = (pack = 1, panel?: "skills" | "items", ent = foe) => {
    G.battle.start(ent, { pack });
    const { me, foes } = G.battle;
    Object.assign(me, { ward: 300, maxWard: 500, wardTurns: 3 });
    // Of a pack, only the first foe is marked; the others stay as `start` made them. `st` is
    // replaced by a new object for each of the two, while the buffs are written into the object
    // that is there.
    for (const unit of [me, foes[0]]) {
      unit.st = { poison: 3, burn: 2, frozen: 1, lulled: 2 };
      Object.assign(unit.buffs, { att: 2, def: -1, mag: -2 });
    }
    // Has to come after the marks, or what is drawn would not contain them.
    G.battle.render();
    if (panel) G.battle.showActions(panel);
  };
  // `win` has three values: true for a victory, false for a defeat, null for an escape. Like
  // `site` it returns an opener.
  const ended = (win: boolean | null) => () => {
    fight();
    // Nobody plays this fight to its end, so it is declared over by hand before the result is
    // shown.
    G.battle.active = false;
    // These are the first two things of the inventory themselves, not copies. With a shorter
    // inventory there are simply fewer.
    const rewards = { exp: 12_345, gold: 2_345, orns: 34, items: G.state.inventory.slice(0, 2) };
    const rest = { cons: { hp_s: 2 }, mats: { ore: 5 }, follower: null };
    G.ui.battleResult(win, { ...rewards, ...rest }, [112], {}, foe);
  };
  const dungeon = { dtype: "crypt" };
  // Registers a run under its kind, so a second run of the same kind replaces the first. `cleared`
  // is how many floors lie behind it. The caller gets the same object that is registered.
  const runOf = (dtype: string, cleared: number) => {
    const ent = { ...foe, type: "dungeon" as const, dtype, seed: 1 };
    const terms = { tier: 2, mode: "normal" as const, endless: false };
    const run = { id: dtype, ent, ...terms, cleared, gold: 12_345, exp: 6789, at: 1 };
    G.dungeon.runs()[dtype] = run;
    return run;
  };
  /** A floor of a dungeon that is walked, with the hero on a cell of it. */
  const onBoard = (dtype: string, cleared: number, pos?: number) => {
    // The order matters: the run must be registered before `gen`, the hero's cell is written into
    // the maze that is found on the registered run, and `next` comes last so that it shows him
    // there. Without `pos` nothing is assigned and he stays where `gen` put him; the same would
    // happen with cell 0, which counts as false.
    const run = runOf(dtype, cleared);
    G.dgx.gen(run);
    Object.assign(G.dungeon.runs()[dtype].maze!, pos && { pos });
    G.dungeon.next(run);
  };
  /** A floor of a spire, and something that stands there. */
  const inSpire = (act: () => unknown, floor = 7) => {
    // Opens a floor and runs `act` only once that floor is there, because `openFloor` is
    // asynchronous. The promise must be waited for, or the screen is looked at too early.
    const key = "spire_order"; // has the longest name
    const marks = { cleared: {}, open: {}, looted: {}, used: {}, trap: {}, seen: {} };
    const state = { hero: null, heroFloor: 0, fs: marks, stats: { chests: 12, kills: 40, puzzles: 3 } };
    const buffs = G.TOWER_BUFFS.map(({ id, stat }) => ({ id, stat, val: 0.123 }));
    const run = { key, towerId: key, own: null, floor, maxFloor: 8, seed: 7, startedAt: 1, buffs, ...state };
    // `openFloor` gets the entry of the state and not `run`, which is merely what it was copied
    // from. So what the floor changes on its run is also changed in the state.
    G.state.towerRuns[key] = { ...run, unbankedShards: 12_345, pendingSummary: false };
    return G.tower.openFloor(G.state.towerRuns[key]).then(act);
  };
  /** A spire of his own of each kind but one, and the foot of the one with the longest name. */
  const ownSpires = (floors: number) => {
    // A height of 0 makes a foundation, anything else an active spire. `ownSpires(0)` thus gives
    // two foundations, since the tides always have 0, and `ownSpires(9)` gives one. The entries
    // keep their order, so `spires[0]` below is the one with the floors asked for.
    const heights = { spire_order: floors, spire_tides: 0, spire_embers: 50, spire_twilight: 9 };
    const spires = Object.entries(heights).map(([id, floors]) => {
      const stage = floors ? "active" : "foundation";
      return { id, type: `b_${id}`, pos: G.geo.pos!, stage, floors };
    });
    // Spires that are already there are taken out first. Otherwise a second call would leave two
    // buildings with the same id.
    G.state.buildings = [...G.state.buildings.filter(({ type }) => !type.startsWith("b_spire")), ...spires];
    Object.assign(G.state, { towerShards: 18_000, towerCores: { spire_tides: 1 }, towerPlanes: 2 });
    // This level is not put back, so screens opened afterwards in the same page show a hero of
    // level 226.
    G.state.player.level = 226;
    G.tower.openOwn(spires[0]);
  };
  // Finds the first thing on the floor that fits. It needs an open floor, so it is called within
  // the `act` of `inSpire`. The cast to `never` lets the result pass as any kind of thing, which
  // also means that the types say nothing when none was found.
  const inFloor = (is: (thing: SpireEntity) => unknown) => G.tower.M!.ents.find(is) as never;
  // Fills the slot of one bracket and then opens the settlement on it. `bracket` is an index into
  // `BRACKETS`, while the slots go by the key `k` of that bracket. The area is returned for
  // callers that open a further window about it, and its fixed id means that repeated calls work
  // on the same record.
  const stronghold = (bracket: number, isHeld = false) => {
    Object.assign(G.state, { conquestOptIn: true, heldAs: ["me"] });
    const area = { id: "settle:1:1", name: "Gloamwatch", pos: G.geo.pos!, h: 3 };
    const { k } = G.settle.BRACKETS[bracket];
    const owner = isHeld ? "me" : "ai";
    const now = Date.now();
    Object.assign(G.settle.rec(area).slots[k], {
      owner,
      since: now,
      visit: now,
      rampart: now + 9e6,
      reward: "mats",
    });
    G.settle.rec(area).messages = [{ by: "Phryne", text: "The soup here is worth the siege.", at: 1 }];
    G.state.proofs = { conquest: 40 };
    site("settlement", { area })();
    // The bracket is chosen after the window was opened, so a second drawing is needed to show it.
    G.ui._settleNav.idx = bracket;
    G.ui.rerender();
    return area;
  };
  /** A hunt with fragments of one kind; without a kind all are resolved. */
  const memories = (kind?: "riddle" | "battle" | "vision") => {
    // With a kind there are four open fragments of it, and the first is opened. Without one they
    // become four resolved relics and nothing is opened: the caller goes on with `finish` or a
    // window of its own.
    const echoes = [0, 1, 2, 3].map(
      (i) => ({ i, kind: kind ?? "relic", pos: G.geo.pos!, done: !kind }) as const,
    );
    const now = Date.now();
    G.state.memory = { seed: 7, started: now, until: now + 4e7, echoes: [...echoes] };
    if (kind) G.ui.openEntity({ id: "echo:0", type: "echo", pos: G.geo.pos! });
  };
  const ownCharms = () => {
    // Stands in for chance, so that the draws are the same every time: 0.37, 0.74, then 1.11 % 1 =
    // 0.11, and so on. The remainder keeps them below 1, as with `Math.random`, and the sequence
    // runs on from one charm to the next.
    let draw = 0;
    const charms = Array.from({ length: 6 }, () => G.rollCharm(() => (draw += 0.37) % 1));
    // The second charm is locked and the first is worn. "memory fusion" counts on these places.
    charms[1].locked = true;
    Object.assign(G.state, { echoCharms: charms, echoEquipped: charms[0].uid });
    return charms;
  };
  /** A long way with the Order of the Horizon: Imprints, Shades, and goals that were reached. */
  const wayfarer = () => {
    // This is the live state of the Order, not a copy; what is assigned to it below takes effect
    // without being stored anywhere.
    const order = G.traveler.state();
    const imprint = {
      name: "Focused Monster Aspect",
      tier: 5,
      img: "aeon/relic",
      reqSteps: 2640,
      startedAt: 1,
    };
    // One Imprint with 0 steps and one with 1234 of 2640. A null is added as the third slot, so
    // `openPicker(0)` meets a filled slot and `openPicker(2)` an empty one.
    const slots = [0, 1].map((i) => ({ id: `asp_${i}`, steps: 1234 * i, ...imprint }));
    const might = { tier: 10, lvl: 12, wins: 123, hp: 12_345, atk: 1234, def: 1234, spd: 30 };
    const manifests = ["wolf", "imp", "bat", "harpy"].map((mid) => ({
      id: mid,
      mid,
      name: "Cloud before the Moon",
      sprite: mid,
      ...might,
    }));
    Object.assign(order, { slots: [...slots, null], manifests, party: ["wolf", "imp"], aspectsInv: 123 });
    Object.assign(order, { guildLvl: 88, dailyMeters: 9000, weeklyMeters: 123_456 });
    order.dailyClaimed = [true, false, false];
  };
  // The state is prepared before the page is opened, so the first drawing already has the parts
  // that `act` clicks on.
  const onPage = (act: () => unknown) => () => {
    wayfarer();
    G.ui.open("explore");
    act();
  };
  // The first thing in the inventory that is not worn, looked up anew at every call. Two calls in
  // one opener give the same thing as long as neither the inventory nor the equipment changes in
  // between. At least one unworn thing must exist.
  const gear = () =>
    G.state.inventory.find(({ uid }) => !Object.values(G.state.player.equipped).includes(uid))!;
  const skill = () => G.SKILLS[G.state.player.learned[0]];
  // Worked out once, when the table is built; skills learned later do not appear in it.
  const info = {
    oldLevel: 111,
    level: 112,
    deltas: {},
    totals: {},
    learned: G.state.player.learned.slice(0, 2),
  };

  /** With friends, a party and requests, all with the longest names. */
  const ownOrder = (more: Partial<PlayerOrder> = {}) => {
    const pools = { orns: 45_678, florens: 345_678, myContrib: 12_345, raidsSlain: 12 };
    const order = {
      id: "o",
      name: "Wolves of the First Light",
      role: "Arch-Magister",
      benched: true,
      ...pools,
    };
    // The Order is put into the state and returned as the same object. `more` comes last, so a
    // caller can replace any of the values before it.
    return (G.state.kingdom = { ...order, lastDonateAt: Date.now(), ...more });
  };
  const company = () => {
    const others = Array.from("123456", (id) => {
      // Players 1 and 2 were seen 4e6 and 8e6 ms ago and count as online; from player 3 on it is
      // 1.2e7 ms or more, and they are offline. So the lists show both kinds.
      const ago = Number(id) * 4e6;
      const look = { sprite: "mage", filter: "none" };
      return {
        id,
        name: `Wandering_Anna_${id}`,
        level: 100 + Number(id),
        classId: "mage",
        look,
        online: ago < 1e7,
        active: true,
        last_seen: Date.now() - ago,
        lat: G.geo.pos![0],
        lon: G.geo.pos![1],
      };
    });
    // Number 1 is the player himself and leads the party of 1 to 4. 2 and 3 also ask for
    // friendship, 4 has been asked, 5 sends an invitation and 6 has received one, so no list is
    // empty.
    const members = others.slice(0, 4);
    G.social.st = {
      me: "1",
      friends: others.slice(1),
      incoming: others.slice(1, 3),
      outgoing: others.slice(3, 4),
      invites: [{ party_id: "a", from: others[4] }],
      party: { leader: "1", max: 6, members, invited: [others[5]] },
    };
    G.ui.open("friends");
  };
  const neighbour = () => {
    // The ids have to agree: `net.id` is the leader "me", and the peer "p1" is among the members
    // and names the same party.
    const party = { id: "party-1", leader: "me", members: ["me", "p1"] };
    Object.assign(G.state, { party });
    G.net.id = "me";
    const look = { sprite: "mage", filter: "none", tower: null, _seen: Date.now() };
    // Within this helper the name hides the function `fight` above: here it is a mere description
    // of the battle that the other player is in.
    const fight = {
      bid: "b",
      ent: { ...foe, type: "monster" as const, level: 112, tier: 2 },
      opts: null,
      foes: [],
    };
    G.net.peers.p1 = {
      id: "p1",
      name: "Wandering_Anna_1",
      level: 112,
      classId: "mage",
      ...look,
      pos: G.geo.pos!,
      party: "party-1",
      battle: fight as never,
    };
  };

  /** Names as long as they can be. */
  const strangers = Array.from("123456", (id) => {
    const { sprite } = G.heroLook();
    const look = { sprite, filter: "none" };
    const deeds = { exp: 5, rating: 1482, kills: 123_456, bosses: 789, dungeons: 3, spire: 49 };
    const who = { id, name: `Wandering_Anna_${id}`, level: 108 + Number(id), classId: "mage", sprite, look };
    // A comparison of texts, which works since the ids have one digit: "1" to "3" are online.
    // Their levels run from 109 to 114, on both sides of the usual 112.
    return { ...who, ...deeds, online: id < "4", title: "deep_delver" };
  });
  const arena = (tab = "sparring") => {
    // The opponents come from a made-up answer. `fetch` is exchanged just while the window opens
    // and put back at once, so the arena has to send its request during `open` itself; anything
    // asked for later, also by changing the tab, goes the usual way.
    const { fetch } = globalThis;
    globalThis.fetch = async () => Response.json({ challengers: strangers });
    G.state.arenaTokens = 25;
    G.ui.open("arena");
    globalThis.fetch = fetch;
    G.ui.modalTab(tab);
  };
  const heard = (): void => {
    const line = (me: boolean) => ({ who: strangers[0].name, txt: "Is anybody near?", at: "Just now", me });
    // One line by somebody else and one by the player, since the two may look different; the other
    // channels stay empty.
    G.state.chatLog = { local: [line(false), line(true)], party: [], kingdom: [] };
    Object.assign(G, { _leaderboardCache: strangers, _leaderboardAt: Date.now() });
    G.ui.open("chat");
  };

  // Screens of entities are left out, since they need to be told which entity; `site` opens those.
  const byName = Object.keys(G.screens).filter((name) => !/^ent_/.test(name));
  // Only buildings with a window of their own are kept. Where a building and a facility share a
  // key, the facility wins.
  const houses = Object.entries({ ...G.BUILDINGS, ...G.FACILITIES }).filter(([, { ui }]) => ui in G.townUI);
  // Uses the house of this type if there is one, and otherwise adds one to the state, which a
  // later call then finds. It is returned so that a caller can change it after the opening, as
  // with the queue of the crucible or the stage of the keep.
  const enter = (type: string) => () => {
    const { buildings } = G.state;
    let house = buildings.find((one) => one.type === type);
    if (!house) buildings.push((house = { id: `x:${type}`, type, pos: G.geo.pos! }));
    G.townUI[G.bldgDef(type)!.ui](house);
    return house;
  };
  const smithy = enter("b_blacksmith");
  // When two entries have the same name, the later one wins. The lists made by name come first, so
  // an entry written by hand replaces theirs.
  return {
    // Nothing to open: the map is what shows when no window lies over it.
    map: () => {},
    ...Object.fromEntries(byName.map((name) => [name, () => G.ui.open(name as "status")])),
    ...Object.fromEntries(houses.map(([type, { name }]) => [name, enter(type)])),
    "a catch": () => {
      G.state.fishing.log = [{ name: "Sunken Mythic Coffer", at: Date.now() + 1000 }];
      enter("b_fishing_hut")();
    },
    "friends to visit": () => {
      // One friend has a place and the other has none, so both cases are in the list.
      const friend = { id: "2", name: "Wandering Hypatia", level: 112, lat: 50, lon: 20, online: true };
      const lists = { incoming: [], outgoing: [], invites: [], party: null };
      G.social.st = { me: "1", friends: [friend, { ...friend, id: "3", lat: undefined }], ...lists };
      enter("b_wayvessel")();
      // Taken away again once the window is drawn, so that these two do not turn up in later
      // screens.
      G.social.st = null;
    },
    structures: () => {
      G.ui._areaDev = { side: "decor" };
      G.town.openDirectory();
    },
    "area details": () => G.town.openDirectory("area_details"),
    "a building that can be built": () => {
      G.town.openDirectory("buildings");
      G.$$(".gallery article")[5].click();
    },
    "a place for a building": () => G.placeBuilding("b_shop"),
    vault: () => G.town.vaultDialog("dep"),
    "question of the smith": () => G.town.upgradeGearConfirm(smithy(), gear().uid),
    "gear in the fire": () => {
      // Both hammers are used before the work begins. The smithy is opened again at the end,
      // because the filter is set while its window is already there.
      for (const id of ["galar_hammer", "myrkheim_hammer"]) G.useConsumable(id);
      G.town.upgradeGear(smithy(), gear().uid);
      G.town._smithFilter.slot = "upgrading";
      smithy();
    },
    "gear from the fire": () => {
      // Nothing is put in the fire here: something must already be forging, or the next line
      // fails. Its end is then moved to now, so that it is due when the smithy opens.
      const done = G.state.inventory.find(({ forging }) => forging)!;
      done.forging!.endsAt = Date.now();
      smithy();
    },
    "sockets of gear": () => G.itemPopup(gear(), { allowAdorn: true }),
    "gems for a socket": () => {
      gear().adorn = [{ id: "bloodstone", t: 5 }];
      G.pickAdorn(gear(), 0);
    },
    "gear for sale": () => {
      enter("b_shop")();
      G.ui.modalTab("sell");
      G.$$(".wares .tick-box")[1].click();
    },
    "a crucible at work": () => {
      // The first batch was ready long ago (time 1), the second takes another 3e6 ms, which is 50
      // minutes. So a finished and an unfinished one stand side by side, after the new drawing.
      enter("b_refinery")().queue = [1, Date.now() + 3e6].map((at) => ({ k: "crystal", n: 10, at }));
      G.ui.rerender();
    },
    "inventory, for many": () => {
      G.ui.open("inventory");
      Object.assign(G.ui._inv2, { cat: "weapon", more: true });
      G.ui.rerender();
    },
    "item page": () => {
      G.ui.open("inventory");
      G.ui._inv2.page = `g:${gear().uid}`;
      G.ui.rerender();
    },
    "item popup": () => G.itemPopup(gear()),
    "slot picker": () => {
      G.ui.open("equipment");
      G.$<HTMLElement>(".stone")!.click();
    },
    "spell picker": () => {
      G.ui.open("spells");
      G.ui._spState!.slotIdx = 1;
      G.ui.rerender();
    },
    "skill info": () => G.showSkillInfo(skill()),
    "class page": () => G.openClassPreview(G.TREE_CLASSES[3]),
    layers: () => G.map.openLayersPopup(),
    monster: site("monster", { mid: "wolf", rank: "berserk" }),
    raid: site("raid", { mid: "mammon", rank: "raid" }),
    chasm: site("hell_chasm", { mid: "leviathan" }),
    cache: site("cache", {}),
    node: site("node", { node: "crystal", left: 12 }),
    shrine: site("shrine", { shrine: G.SHRINES[0].id }),
    shop: site("town", { name: "Ashen Ford" }),
    inn: site("inn"),
    bazaar: site("bazaar"),
    scriptorium: site("arcanist"),
    monument: site("monument"),
    "own monument": site("monument", { seed: 4 }),
    beacon: site("hunting_site", { siteKind: "arisen", siteTier: 5 }),
    dungeon: site("dungeon", dungeon),
    "sealed dungeon": () => {
      // The id is the one that `site` gives to a dungeon. The seal is removed after the opening,
      // or the plain "dungeon" would be sealed from then on.
      G.dungeon.seal("x:dungeon");
      site("dungeon", dungeon)();
      delete G.dungeon.cds()["x:dungeon"];
    },
    "run to take up": () => {
      onBoard("halls", 1);
      G.dgx.close();
      G.dungeon.resume("halls");
    },
    "lobby of a party": () => {
      G.partyDungeon.openLobby({ ...foe, id: "x:lobby", type: "dungeon", dtype: "gods" });
      const names = ["Wandering Hypatia", "Phryne", "Anaximander of Miletus"];
      // Nobody else can really join here, so the companions are written into the open lobby, which
      // is then drawn again.
      G.pdLobby.joined = names.map((name, i) => ({ id: `p${i}`, name, level: 112 }));
      G.partyDungeon.drawLobby();
    },
    halls: () => onBoard("halls", 0),
    "guardian of the halls": () => {
      // The hero stands on cell 20 * 11 + 8 = 228 and asks about 19 * 11 + 8 = 217, the same
      // column one row before.
      onBoard("halls", 0, 20 * 11 + 8);
      setTimeout(() => G.dgx.ask(19 * 11 + 8)); // once the board is there
    },
    labyrinth: () => onBoard("maze", 0, 5 * 15 + 13),
    catacombs: () => G.dungeon.next(runOf("crawl", 1)),
    "question of an Archon": () => {
      G.dungeon.next(runOf("crawl", 0));
      // Measures all the text of a riddle together. The longest one is shown, since it needs the
      // most room.
      const length = (nth: number) => G.RIDDLES[nth].flat().join("").length;
      const [longest] = [...G.RIDDLES.keys()].sort((a, b) => length(b) - length(a));
      G.crawl.riddle({ k: "statue", x: 1, y: 1, qi: longest });
    },
    "end of a monument": () => {
      onBoard("monument", 2);
      // Kept before the board is closed, as the run is still needed for `finish`.
      const run = G.dgx.run!;
      G.dgx.close();
      Object.assign(run, { cleared: 3, mode: "wrath" });
      G.dungeon.finish(run, true);
    },
    Oracle: () => {
      G.state.seeressMet = false;
      G.bus.emit("beat", 4);
    },
    "memories stir": () => {
      G.state.memory = null;
      G.useConsumable("mnemonic");
    },
    "riddle of a memory": () => memories("riddle"),
    "remembered foe": () => memories("battle"),
    vision: () => memories("vision"),
    "last memory": () => {
      memories();
      G.memories.finish();
    },
    "Soul-Charms to choose from": () => {
      memories();
      // Overwrites the seed and adds a path before `finish`; apart from that the steps are those
      // of "last memory".
      Object.assign(G.state.memory!, { seed: 5, path: 1 });
      G.memories.finish();
    },
    "Soul-Charms": () => {
      memories();
      ownCharms();
      G.ui.modal("Soul-Charms", [{ key: "charms", label: "Soul-Charms", render: G.renderEchoes }]);
    },
    "charms in the Sanctum": () => {
      ownCharms();
      G.ui._echoTempleSub = "charms";
      enter("b_echo_temple")();
    },
    "memory fusion": () => {
      // Leaves out the first two charms, the worn one and the locked one, and chooses the other
      // four.
      for (const { uid } of ownCharms().slice(2)) G.ui._fusion.chosen.add(uid);
      G.ui._echoTempleSub = "recollection";
      enter("b_echo_temple")();
    },
    ...Object.fromEntries(
      (["shop", "forfeit", "craft", "lb"] as const).map((room) => [
        `${room} of the Enclave`,
        () => {
          G.guilds.ensure("monument").karma = 24;
          // Adds one more ring at each opening, so going through the four rooms leaves four of
          // them in the inventory.
          G.state.inventory.push({ ...G.makeItem("ring", 9), q: 1.9 });
          G.guilds.openHall("monument", null, room);
        },
      ]),
    ),
    "shop of the Citadel": () => G.guilds.openHall("conquest", null, "shop"),
    "Order milestones": () => {
      G.guilds.addXp("monument", 9000);
      G.guilds.openMilestonesModal("monument");
    },
    "seals of an Order": () => {
      G.guilds.openHall("monument");
      G.$(".seals .orb")!.click();
    },
    "way of today": onPage(() => {}),
    "goal of the day": onPage(() => G.$(".goal .orb")!.click()),
    "groups that roam": onPage(() => G.$("h3 .orb")!.click()),
    "Horizon milestones": onPage(() => G.$(".rank-plate")!.click()),
    "Imprint in a slot": onPage(() => G.traveler.openPicker(0)),
    "Imprints to choose from": onPage(() => G.traveler.openPicker(2)),
    "Horizon hall": () => {
      wayfarer();
      G.traveler.openHall();
    },
    "Order Exchange": () => {
      G.traveler.openHall();
      G.$$("#modal-body .strip button")[1].click();
    },
    chisels: () => {
      G.state.inventory.push({ ...G.makeItem("ring", 9), q: 1.9, anguished: false });
      G.guilds.openAbaddonTools();
    },
    "Order of players": () => {
      ownOrder();
      G.ui.open("kingdom");
    },
    "Order Trials of today": () => {
      ownOrder({ gauntletDoneAt: Date.now() });
      G.ui.open("kingdom", "gauntlet");
    },
    "temple of an Order": () => {
      ownOrder({ temple: { exp: Date.now() + 4e7 } });
      G._kResTab = "temples";
      G.ui.open("kingdom", "temple");
    },
    "hexes of an Order": () => {
      ownOrder({ research: { hex_frailty: Date.now() + 4e7 } });
      G._kResTab = "hexes";
      G.ui.open("kingdom", "research");
    },
    "directory of the Orders": () => {
      G.state.playerOrders = [ownOrder()];
      G.openKingdomDirectory();
    },
    "founding of an Order": () => {
      G.openKingdomDirectory();
      G.$(".kingdom-directory > .btn")!.click();
    },
    "Wraith Manor": site("haunted_house"),
    "a bond": () => {
      const id = Object.keys(G.FOLLOWERS).find((one) => G.FOLLOWERS[one].bond && !G.FOLLOWERS[one].alias)!;
      Object.assign(G.state, { activeFollower: id, folBond: { [id]: { xp: 190 } } });
      G.ui.open("followers");
    },
    companions: () => {
      G.state.profileBadges = ["b_veteran", "b_supporter"];
      G.companions.open();
    },
    "foot of a spire": site("tower", { towerId: "spire_order" }),
    "keys of the spires": () => G.tower.buyKeysModal("spire_order"),
    "a climb to take up": () =>
      inSpire(() => {
        // Closing the floor leaves the run in the state, and that is what the hub can offer to
        // take up.
        G.tower.closeFloorScreen();
        G.tower.openHub("spire_order");
      }),
    "floor of a spire": () => inSpire(() => {}),
    "floor begun": () => inSpire(() => G.tower.openFloorSummary(G.tower.run!)),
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
        () => G.towerPuzzle.open({ puzzle, leads: "stairs", pseed: 7, id: "d1" } as SpireDoor, () => {}),
      ]),
    ),
    "foundation of a spire": () => ownSpires(0),
    "foot of an own spire": () => ownSpires(9),
    "deep floor of an own spire": () => ownSpires(10),
    ...Object.fromEntries(
      (["construct", "forge", "order"] as const).map((tab) => [
        `${tab} of the Workshop`,
        () => {
          ownSpires(10);
          G.state.celestialClasses = ["k_gilgamesh_hercules"];
          G.tower.openCelestialSpire(tab);
        },
      ]),
    ),
    "Vanguard hall": () => G.worldHunts.openHall(),
    factions: () => G.chooseFaction(),
    stronghold: () => stronghold(1),
    "own Seat": () => stronghold(1, true),
    "Seat of a Proxy": () => stronghold(0),
    "Seat out of reach": () => stronghold(4),
    "lost duel": () => {
      stronghold(1);
      // The stance of the other side is fixed by hand, so the outcome of the click does not depend
      // on chance. What it says differs from what it does.
      G.ui._settleNav.stance = { move: "sword", says: "axe" };
      G.$("[data-move=axe]")!.click();
    },
    "tribute offer": () => G.settle.chooseReward(stronghold(1, true), G.settle.BRACKETS[1]),
    "collected tributes": () => {
      stronghold(1, true);
      // Emptied first, so that what is shown comes from this collection. The second bracket of the
      // same area is then held as well.
      G.state.pendingTributes = [];
      G.settle.rec(stronghold(0, true)).slots.b45.accruedDay = 0;
      G.settle.collectRewards();
    },
    "Astral Proxy": () => G.settle.openOthersoulEditor(G.settle.BRACKETS[1]),
    ...Object.fromEntries(
      ["stats", "gear", "follower", "skills", "look", "name"].map((what, way) => [
        `${what} of a Proxy`,
        () => {
          G.settle.openOthersoulEditor(G.settle.BRACKETS[1]);
          // The names above are matched to the buttons by their place alone, so both must be in
          // the same order.
          G.$$(".way")[way].click();
        },
      ]),
    ),
    "question of the Citadel": () => {
      // Null is neither yes nor no, so the question is still open. `stronghold` sets it to true
      // and would skip it.
      G.state.conquestOptIn = null;
      site("settlement", {})();
    },
    ...Object.fromEntries(
      ["gear", "spells", "classes", "followers", "adorns"].map((cat) => [
        `codex of ${cat}`,
        () => {
          G._cx.cat = cat;
          G.ui.open("codex");
        },
      ]),
    ),
    "page of the codex": () => {
      G.ui.open("codex");
      G.$<HTMLElement>(".codex .row, .codex .plate")!.click();
    },
    "known monster": () => G.ui.monsterCodexPopup(G.monsterDef("wolf")!, { seen: 60, kills: 50 }),
    "call of a raid": () => G.useConsumable("summon_scroll"),
    "star of the Aeon Tree": () => {
      G.state.player.aeon.nodes = [];
      G.ui.open("aeon");
      G.$(`.at-node[data-star="${G.aeon.tree().find(({ rw }) => rw.k === "exalt")!.id}"]`)!.click();
    },
    "gear from a star": () => {
      const star = G.aeon.tree().find(({ rw }) => rw.k === "exalt" || rw.k === "chest")!;
      const { aeon } = G.state.player;
      // Owning the parent brings the star within reach, and the seeds are there to pay for it; the
      // two clicks then choose the star and confirm.
      Object.assign(aeon, { seeds: 99, bonusShards: 99, nodes: [star.parent.id] });
      G.ui.open("aeon");
      G.$(`.at-node[data-star="${star.id}"]`)!.click();
      G.$("#popup .btn.gold")!.click();
    },
    "calendar of the trials": () => {
      G.ui.open("events");
      G.$$(".trial .btn").at(-2)!.click();
    },
    "end of a Trial Path": () => {
      G.ui.open("events", "paths");
      G.$$(".trial-path .btn").at(-1)!.click();
    },
    // The answer leads to an empty function, so pressing the button drops nothing.
    question: () => G.ui.confirm("Drop 12 items? They are gone for good.", () => {}, "Drop"),
    flight: () => G.ui.fleeConfirm(() => {}),
    "level up": () => G.ui.showLevelUpModal(info),
    quest: () => G.ui.showQuestCompletedModal("Daily Quests", { gold: 300, exp: 400, orns: 5, seeds: 2 }),
    "middle of the story": () => {
      Object.assign(G.state.progress, { ch: 4, goals: { tier2: true } });
      G.ui.open("quests");
      G.ui.modalTab("goals");
    },
    "end of a chapter": () => {
      Object.assign(G.state.progress, { ch: 7 });
      Object.assign(G.state, { towerBestFloors: { one: 10 }, towerShards: 5000 });
      // Raised for the end of this chapter and set back to 112 below, the level that the other
      // screens are made for.
      G.state.player.level = 175;
      G.ui.open("quests");
      G.ui.modalTab("goals");
      G.$(".page .btn")!.click();
      G.state.player.level = 112;
    },
    "completed quests": () => {
      G.ui.open("quests");
      G.$(".quests .log .btn")!.click();
    },
    specializations: () => {
      G.setSpec("sp_hunter");
      G.ui.open("classes", "specs");
    },
    fight: () => fight(),
    "fight with a pack": () => fight(4),
    "fight with a lord": () => fight(1, undefined, { ...foe, type: "raid", mid: "mammon", rank: "raid" }),
    "spells in a fight": () => fight(1, "skills"),
    "items in a fight": () => fight(1, "items"),
    "battle info": () => {
      fight(4);
      G.battle.openLogModal();
    },
    company,
    "arena with challengers": () => arena(),
    "Grand Crucible": () => {
      const replay = {
        woe: false as const,
        win: true,
        foe: strangers[0].name,
        turns: 12,
        rule: "Opening Guard",
      };
      G.state.arena = { rating: 2100, wins: 123, losses: 45, replays: [{ ...replay, at: Date.now() }] };
      G.state.coliseum = { round: 18, gold: 12_345_678, orns: 12_345, seed: "s" };
      // The keep is opened just to get hold of the house and change its stage. The arena is opened
      // afterwards and is what one sees in the end.
      enter("b_keep")().stage = "castle";
      arena("crucible");
    },
    "round of the Grand Crucible": () => {
      G.state.coliseum = { round: 18, gold: 12_345_678, orns: 12_345, seed: "s" };
      fight();
      // Turns an ordinary fight into a round of the Crucible after it has begun. The same options
      // go to `battleResult` below.
      G.battle.opts = { pvp: true, coliseum: true };
      G.battle.active = false;
      const rewards = {
        exp: 12_345,
        gold: 2_345_678,
        orns: 345,
        items: [],
        cons: {},
        mats: {},
        follower: null,
      };
      G.battle._sigils = 2;
      G.ui.battleResult(true, rewards, [], G.battle.opts, foe);
    },
    "chat and rankings": heard,
    "deeds with a friend": () => {
      company();
      G.ui.modalTab("f");
      G.$(".company .orb")!.click();
    },
    "own profile": () => G.social.openProfile("self"),
    "own note": async () => {
      // The profile is filled asynchronously; without waiting, the button to click would not be
      // there yet.
      await G.social.openProfile("self");
      G.$(".public-profile blockquote .btn")!.click();
    },
    "player on the map": () => {
      neighbour();
      G.netMap.open("p1");
    },
    "party in one browser": () => {
      neighbour();
      G.screens.friends("p");
    },
    victory: ended(true),
    defeat: ended(false),
    escape: ended(null),
    "new app": () => G.update.wall({ latest_name: "2.0.1", notes: "New: the arena." }, false), // stays
  };
}
