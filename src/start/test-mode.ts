/**
 * Testers and journeys reach any state of the game at once: `?test` in the address gives everything, and
 * `?test=<level>` a hero of that level too. The page loads this only on a local host.
 */

import { clamp } from "../basics/numbers";
import { own } from "../basics/own-rows";
import type { Position } from "../basics/places";
import type { Slot } from "../data/gear-quality";
import { heroTier } from "../data/tiers";
import { G } from "../registry";
import { inTestMode } from "../save/save-repair";

declare module "../save/save-record" {
  interface SaveState {
    /** The grant that this record has had. */
    _dev?: string;
  }
}

const RICH = 999_999_999;
const PLENTY = 999_999;
const FOLLOWERS = ["f_wolf", "f_wisp", "f_golem", "f_phoenix"];
/** Where the phones of the journeys stand. */
const MARKET: Position = [50.0616, 19.9373];
/**
 * The order decides what is worn: where several types share a slot, the first that fits gets it
 * and the rest stay in the bag.
 */
const GEAR = ["sword", "staff", "dagger", "mace", "helmet", "armor", "legs", "shield", "focus"];

/** Metres east and north of the town's centre. */
const TOWN: Record<string, [east: number, north: number]> = {
  b_keep: [0, 0],
  b_blacksmith: [35, 15],
  b_bestiary: [-35, 18],
  b_town_hall: [-28, -28],
  b_shop: [45, -10],
  b_jeweller: [-45, -8],
};

export function install() {
  if (!inTestMode()) return;
  // Runs at 400 and 1500 ms, then every 3000 ms. On abort `clearTimeout` ends the interval too, as
  // browsers keep both kinds of timer in one list.
  const timers = [setTimeout(provide, 400), setTimeout(provide, 1500), setInterval(provide, 3000)];
  G.signal.addEventListener("abort", () => timers.forEach(clearTimeout));
}

/**
 * Makes and starts a hero if there is none, gives the one-time gifts if this grant is new, and
 * fills up the money on every run.
 */
function provide() {
  if (!G.state?.player) {
    G.newState("Grandmaster Tester", "warrior");
    G.save();
    G.main.startGame(true);
  }
  const { state } = G;
  if (!state.player.name) return;
  const asked = askedLevel();
  // `?test=120` gives "dev5-120" and a bare `?test` gives "dev5-0". Another level in the address
  // is therefore a new grant, while a reload with the same one is not.
  const grant = `dev5-${asked ?? 0}`;
  if (state._dev !== grant) {
    state._dev = grant;
    // Set before the gifts, because their tier is worked out from the hero.
    if (asked) state.player.level = asked;
    giveEverything();
  }
  Object.assign(state.player, { gold: RICH, orns: RICH });
  state.towerShards = Math.max(state.towerShards, PLENTY);
  state.cosm.ichor = PLENTY;
  G.save();
  G.ui.updateHud();
}

/**
 * Undefined means that no number was given, and the hero keeps his level. The test is on the text,
 * so "0" still counts and becomes 1.
 */
function askedLevel() {
  const digits = /[?&]test=(\d+)/.exec(location.search)?.[1];
  return digits ? clamp(Number(digits), 1, G.MAX_LEVEL) : undefined;
}

/**
 * The order matters: the class may change first, and skills, followers and gear depend on it.
 * Health and mana are filled after the gear is on, since it can raise their maximum.
 */
function giveEverything() {
  const { player } = G.state;
  const tier = Math.min(10, heroTier());
  player.faction ??= "pyre";
  G.state.seeressMet = true;
  G.gain({ proofs: { watch_beast: 30, watch_arisen: 10 } });
  giveClasses(tier);
  fillBag(tier);
  if (!G.isSummonerClass(player.classId)) slotNewestSkills();
  giveFollowers();
  buildTown();
  wearGear(tier);

  const { maxHp, maxMp } = G.calcStats(player);
  Object.assign(player, { hp: maxHp, mp: maxMp });
  G.map.updatePlayerIcon();
  G.state.world.localPack = []; // they were a match for him as he was before
  G.map.refreshSpawns(true);
  G.toast(`TEST MODE: Lv${player.level}, unlimited gold & Gnosis`, "good");
}

/** Every class up to the tier, its skills, and the best class of the hero's own path. */
function giveClasses(tier: number) {
  const { player } = G.state;
  const classes = Object.values(G.CLASSES).filter((row) => !row.celestial && row.tier <= tier);
  const skills = classes.flatMap((row) => row.skills).filter((id) => own(G.SKILLS, id));
  player.ownedClasses = [...new Set([...player.ownedClasses, ...classes.map(({ id }) => id)])];
  player.learned = [...new Set([...player.learned, ...skills])];

  const path = G.classDef(player.classId)?.path ?? "warrior";
  // Only a class of exactly this tier on the hero's path replaces his own; without one he keeps
  // what he has.
  const best = classes.find((row) => row.path === path && row.tier === tier);
  if (best) player.classId = best.id;
}

function fillBag(tier: number) {
  const { consumables, mats, runes, cosm } = G.state;
  // Counts are set, not added to, so a second grant does not pile them up.
  for (const id of Object.keys(G.CONSUMABLES)) consumables[id] = 99;
  for (const id of Object.keys(G.MATS)) mats[id] = 9999;
  for (const id of Object.keys(G.RUNES)) runes[G.runeKey(id, tier)] = 5;
  for (const id of Object.keys(G.ADORNS)) G.addAdorn(id, tier, 5);
  const cosmetics = Object.entries(G.COSMETICS).flatMap(([kind, rows]) =>
    Object.keys(rows).map((id) => `${kind}:${id}`),
  );
  cosm.owned = [...new Set([...cosm.owned, ...cosmetics])];
}

function slotNewestSkills() {
  const { player } = G.state;
  // Takes the last six usable skills, latest first, counting the end of a list as the newest.
  // Summoning skills are left out.
  const newest = (ids: string[] = []) =>
    ids
      .filter((id) => own(G.SKILLS, id) && G.SKILLS[id].type !== "summon")
      .slice(-6)
      .reverse();
  // The class's own skills come first and duplicates fall away. With six from the class and six
  // others learned, the eight places hold all six and two of the others.
  const skills = [...new Set([...newest(G.classDef(player.classId)?.skills), ...newest(player.learned)])];
  player.loadouts = { ...player.loadouts, default: skills.slice(0, 8) };
  player.recentSkills = skills.slice(0, 4);
}

function giveFollowers() {
  const { state } = G;
  const known = FOLLOWERS.filter((id) => own(G.FOLLOWERS, id));
  state.followers = [...new Set([...state.followers, ...known])];
  if (!G.isSummonerClass(state.player.classId)) state.activeFollower ??= state.followers[0] ?? null;
}

function buildTown() {
  G.town.init();
  const { state } = G;
  // A town that already has buildings is left as it is, so only an empty one is laid out.
  if (state.buildings.length) return;
  const { lat, lng } = state.originTown ?? {};
  // Compared with null because 0 is a valid coordinate. The hero's present position goes before
  // this one, and the market is the last resort.
  const settled: Position | null = lat != null && lng != null ? [lat, lng] : null;
  const centre = G.geo.pos ?? settled ?? MARKET;
  for (const [type, [east, north]] of Object.entries(TOWN)) {
    if (!G.bldgDef(type)) continue;
    const stage = type === "b_keep" ? { stage: "fortress" } : {};
    const pos = G.offsetM(centre, east, north);
    state.buildings.push({ id: G.uid(), type, pos, level: 10, last: 0, ...stage });
  }
  state.originTown = { ...state.originTown, lat: centre[0], lng: centre[1] };
}

function wearGear(tier: number) {
  const { player, inventory } = G.state;
  const fits = (item: ReturnType<typeof G.makeItem>) => G.canEquip(item, player).ok;
  const dressed = new Set<Slot>();
  for (const type of GEAR) {
    let item = G.makeItem(type, tier, { q: 1 });
    // `makeItem` can give a different item each time, so up to 39 more are made until one fits.
    // The last goes into the bag even if none did, but is not worn.
    for (let tries = 1; tries < 40 && !fits(item); tries++) item = G.makeItem(type, tier, { q: 1 });
    inventory.push(item);
    const kind = own(G.ITEM_TYPES, item.type)!.slot;
    const slot = kind === "acc" ? "acc1" : kind;
    if (dressed.has(slot) || !fits(item)) continue;
    dressed.add(slot);
    player.equipped[slot] = item.uid;
  }
}
