/** What stands on a floor: the stairs and who guards them, doors, pillars and pools, chests, and who roams there. */

import { chance, pick, randInt } from "../../basics/chance";
import { round } from "../../basics/numbers";
import { G } from "../../registry";
import type { Cell } from "./cells";
import { add, at, block, codeAt, type Draft, everyCell, isFar, isFree, isWhole, reserve } from "./draft";
import type { SpireChest, SpireEdge, SpireRoom } from "./floor-map";
import { baseLevel, baseShards, makeGroup, member } from "./groups";

/**
 * Chests in vaults count towards it too.
 */
const LEAST_CHESTS = 4;
const widthOf = ({ x0, x1 }: SpireRoom) => x1 - x0 + 1;
const heightOf = ({ y0, y1 }: SpireRoom) => y1 - y0 + 1;
export const areaOf = (room: SpireRoom) => widthOf(room) * heightOf(room);

/**
 * The order matters: stairs come before doors and furniture while the walls and first rows are
 * still untouched, treasure is tested against the pillars and pools already there, and sentinels
 * come last because they keep away from groups and finds. All steps draw from the same source, so
 * moving one also changes those after it.
 */
export function populate(draft: Draft, entry: SpireRoom) {
  const { rooms, edges } = draft.map;
  openExit(draft, entry);
  for (const [i, room] of draft.stairs.entries()) cutStairs(draft, room, i);
  // A summit has the Titan in place of a last resort for stairs. The count of one below works only
  // before the doors are hung, since these add entities too.
  if (draft.map.isSummit) enthrone(draft);
  else if (draft.map.ents.length === 1) cutLastStairs(draft); // there is but the exit
  for (const [i, edge] of edges.entries()) hangDoor(draft, edge, i);
  for (const room of rooms) furnish(draft, room, room === entry);
  placeTreasure(draft, entry);
  for (const room of rooms) if (room !== entry) sendSentinels(draft, room);
}

/**
 * Gives a test for everyCell(). Row 0 never passes it, so no niche is cut into the northern rim.
 */
function isWall({ map }: Draft) {
  return (x: number, y: number) => y >= 1 && codeAt(map, x, y) === G.TG.WALL;
}

// ---------- Ways in, up and to the Titan ----------

function openExit(draft: Draft, { cx, x0, x1, y1 }: SpireRoom) {
  const { map, r } = draft;
  let x = cx;
  // The middle of the room is tried first and costs no draw. If twelve draws do not fit either,
  // the last one stands, so that there is an exit in any case.
  for (let tries = 0; tries < 12 && !everyCell(x - 1, y1 + 1, x + 1, y1 + 2, isWall(draft)); tries++) {
    x = randInt(x0 + 3, x1 - 3, r);
  }
  const exit = { x, y: y1 + 1 };
  map.grid[at(map, exit)] = G.TG.DOWN;
  // The hero starts on the room's last row, just north of the exit in the wall.
  map.entry = { x, y: y1 };
  map.decor.alcoves.push({ ...exit, dir: "down" });
  add(draft, { t: "stairs", dir: "down", ...exit });
  reserve(draft, map.entry, 2);
}

function cutStairs(draft: Draft, room: SpireRoom, i: number) {
  const { map, spire, r, reserved } = draft;
  const { x0, x1, y0 } = room;
  const isFloor = (x: number, y: number) => codeAt(map, x, y) === G.TG.FLOOR;
  for (let tries = 0; tries < 40; tries++) {
    const x = randInt(x0 + 2, x1 - 2, r);
    // Needs a block of wall, three by three, north of the room and five floor cells in its first
    // row: one for the foot, two for the statues and one beyond each. Whatever is already cut into
    // that wall makes the place unfit.
    const fits =
      everyCell(x - 1, y0 - 3, x + 1, y0 - 1, isWall(draft)) &&
      everyCell(x - 2, y0, x + 2, y0, isFloor) &&
      !reserved.has(at(map, { x, y: y0 }));
    if (!fits) continue;
    guardStairs(draft, { x, y: y0 }, `st${i}`, `Gatekeepers of the ${spire.rooms.stairs}`);
    room.stairX = x;
    return;
  }
  // After forty misses the room gets no stairs and is treated as a hall, for instance when the
  // altar looks for one.
  room.role = "hall";
}

/** No floor is the end of a climb. */
function cutLastStairs(draft: Draft) {
  // Takes the middle of the first open room without a draw or a test, because this must not fail
  // as cutStairs() may.
  const [room] = draft.open;
  room.role = "stairs";
  guardStairs(draft, { x: room.cx, y: room.y0 }, "st0", "Gatekeepers");
}

/** Whoever wants to go up has to pass the one cell before them. */
function guardStairs(draft: Draft, foot: Cell, stairId: string, name: string) {
  const { map } = draft;
  const stairs = { x: foot.x, y: foot.y - 1 };
  map.grid[at(map, stairs)] = G.TG.UP;
  // The statues close the foot to the east and west. With the foot at (20, 4), the stairs are at
  // (20, 3) and the statues at (19, 4) and (21, 4).
  for (const side of [-1, 1]) {
    const statue = { x: foot.x + side, y: foot.y };
    map.grid[at(map, statue)] = G.TG.BLOCK;
    map.decor.pillars.push({ ...statue, k: "guardstatue" });
  }
  map.decor.alcoves.push({ ...stairs, dir: "up", stairId });
  // The group is added before the stairs because they need its id. Afterwards each names the
  // other, by stairId and groupId.
  const { id } = add(draft, {
    t: "group",
    role: "stairs",
    ...foot,
    ...makeGroup(draft, "stairs"),
    stairId,
    name,
  });
  add(draft, { t: "stairs", dir: "up", ...stairs, stairId, groupId: id });
  reserve(draft, foot, 2);
}

function enthrone(draft: Draft) {
  const { map, spire } = draft;
  // A summit must have a room with the role of titan by now; without one this throws.
  const { cx: x, cy: y } = map.rooms.find(({ role }) => role === "titan")!;
  const called = { name: spire.titanName, title: spire.titanTitle };
  add(draft, { t: "group", role: "titan", x, y, ...makeGroup(draft, "titan"), ...called });
  reserve(draft, { x, y }, 3);
  map.decor.sigils.push({ x, y: y + 1, r: 4.2 });
}

// ---------- Doors ----------

function hangDoor(draft: Draft, edge: SpireEdge, i: number) {
  const { map, r } = draft;
  const { dir, kind, puzzle, leads, c, g, from, to } = edge;
  const isLevel = dir === "ew";
  // Turns a place along and across the corridor into x and y, so the rest needs no second version
  // for the other direction. Place (30, 9) is column 30, row 9 in a level corridor, and column 9,
  // row 30 in an upright one.
  const place = (along: number, across: number) =>
    isLevel ? { x: along, y: across } : { x: across, y: along };
  const centre = place(g, c);
  // The door spans three cells across the corridor. Open passages get these cells as well, but no
  // entity.
  edge.cells = [c - 1, c, c + 1].map((across) => at(map, place(g, across)));
  reserve(draft, centre, 2);
  if (kind === "open") {
    map.decor.arches.push({ ...centre, dir });
    return;
  }
  const name = puzzle ? G.TOWER_PUZZLES[puzzle].name : "Guarded Door";
  // Drawn for guarded doors too, though they have no seal; leaving it out there would shift the
  // draws that follow.
  const pseed = Math.floor(r() * 1e9);
  const rooms = { edge: i, roomTo: to, roomFrom: from };
  const door = {
    t: "door" as const,
    kind,
    dir,
    ...centre,
    cells: edge.cells,
    puzzle,
    leads,
    ...rooms,
    name,
    pseed,
  };
  const { id } = add(draft, door);
  edge.doorId = id;
  if (kind === "puzzle") return;

  const near = map.rooms[from];
  // The wardens stand one cell before the door, on the side nearer to the entry. If that room ends
  // at column 27 and the door is at 30, they stand at 29.
  const side = (isLevel ? near.x1 : near.y1) < g ? -1 : 1;
  const wardens = makeGroup(draft, "door");
  if (map.rooms[to].role === "titan") {
    // One more guard, beyond the usual number, and extra shards for the way to the Titan. The
    // extra takes no random factor, and its share is already in baseShards().
    wardens.members.push(member(draft, "guards", baseLevel(map.floor) + 10, "risen"));
    wardens.shards += round(baseShards(draft) * 2.6);
  }
  const group = { t: "group" as const, role: "door" as const, ...place(g + side, c), ...wardens, doorId: id };
  const groupId = add(draft, { ...group, name: "Door Wardens" }).id;
  // Door and wardens name each other, so one has to wait: the door is added first, and gets its
  // groupId once the group has an id.
  Object.assign(map.ents.find((one) => one.id === id)!, { groupId });
}

// ---------- Pillars and pools ----------

function furnish(draft: Draft, room: SpireRoom, isEntry: boolean) {
  const { map, spire, r, reserved } = draft;
  const { x0, y0, x1, y1, role } = room;
  const [width, height] = [widthOf(room), heightOf(room)];
  // Half of the vaults stay bare, without pillars or a pool.
  if (role === "vault" && chance(0.5, r)) return;
  for (const [x, y] of pillarPlaces(room)) {
    const cell = at(map, { x, y });
    // A pillar that block() refuses is left out, and the others are still tried.
    if (!isFree(draft, x, y) || !block(draft, [cell])) continue;
    map.decor.pillars.push({ x, y, k: "pillar" });
    reserved.add(cell);
  }
  if (isEntry || width < 12 || height < 8 || !chance(0.6, r)) return;
  // At least three columns stay clear in the west and four in the east. In a room 12 wide the pool
  // is 3 or 4 wide, and one of 4 starts three or four cells in.
  const w = randInt(3, Math.min(6, width - 8), r);
  const h = randInt(2, 3, r);
  const x = randInt(x0 + 3, x1 - 3 - w, r);
  const y = randInt(y0 + 3, y1 - 2 - h, r);
  if (!everyCell(x, y, x + w - 1, y + h - 1, (x, y) => isFree(draft, x, y))) return;
  const cells = Array.from({ length: w * h }, (_, i) =>
    at(map, { x: x + (i % w), y: y + Math.floor(i / w) }),
  );
  // The pool is blocked as a whole or not at all, and there is no second try elsewhere.
  if (!block(draft, cells)) return;
  map.decor.haz.push({ x, y, w, h, k: spire.theme.hazard });
  for (const cell of cells) reserved.add(cell);
}

function pillarPlaces(room: SpireRoom) {
  const { x0, y0, x1, y1 } = room;
  const width = widthOf(room);
  // Large rooms get four pillars, one near each corner; those that are at least 11 wide get two in
  // the north, narrower ones none.
  if (width >= 14 && heightOf(room) >= 8) {
    return [y0 + 2, y1 - 2].flatMap((y) => [x0 + 3, x1 - 3].map((x) => [x, y] as const));
  }
  return width >= 11 ? [x0 + 2, x1 - 2].map((x) => [x, y0 + 2] as const) : [];
}

// ---------- Chests, font and altar ----------

function placeTreasure(draft: Draft, entry: SpireRoom) {
  const { map, spire, r, open } = draft;
  const vaults = map.rooms.filter(({ role }) => role === "vault");
  for (const vault of vaults) {
    // Decided before the first chest is placed, so the draw does not depend on how many tries that
    // one takes.
    const hasSecond = widthOf(vault) >= 12 && chance(0.55, r);
    placeAlone(draft, vault, { t: "chest", tier: "gold", vault: true }, 8);
    if (hasSecond) placeAlone(draft, vault, { t: "chest", tier: "silver", vault: true }, 8);
  }

  // The font prefers a vault. The altar then looks for a different vault, and failing that for a
  // hall.
  const fontRoom = pick(vaults.length ? vaults : open, r);
  Object.assign(fontRoom, { hasFont: true, name: spire.rooms.font });
  placeAlone(draft, fontRoom, { t: "spring" }, 6);

  if (chance(0.7, r)) {
    const other = vaults.find((vault) => vault !== fontRoom);
    const altarRoom =
      other ??
      pick(
        open.filter(({ role }) => role === "hall"),
        r,
      );
    if (altarRoom) placeAlone(draft, altarRoom, { t: "altar" }, 6);
  }

  const others = map.rooms.filter((room) => room.role !== "vault" && room !== entry);
  const more = randInt(3, 5, r) + (map.arch === "twin" ? 1 : 0);
  for (let i = 0; i < more; i++) {
    const room = pick(others, r);
    // The chance of silver is 35% on floor 10 and stays at 45% from floor 20 on.
    const tier = chance(0.25 + Math.min(0.2, map.floor / 100), r) ? "silver" : "wood";
    placeAlone(draft, room, { t: "chest", tier }, 8);
  }
  const chests = () => map.ents.filter(({ t }) => t === "chest").length;
  // placeAlone() may give up without a word, so the chests are counted again each round.
  // Twenty-four rounds keep a crowded floor from looping forever.
  for (let rounds = 0; rounds < 24 && chests() < LEAST_CHESTS; rounds++) {
    placeAlone(draft, pick(others, r), { t: "chest", tier: "wood" }, 8);
  }
}

type Treasure = Pick<SpireChest, "t" | "tier" | "vault"> | { t: "spring" | "altar" };

/** Often at the north wall, away from other finds, and never in the way. */
function placeAlone(draft: Draft, { x0, y0, x1, y1 }: SpireRoom, treasure: Treasure, apart: number) {
  const { r, things } = draft;
  for (let tries = 0; tries < 80; tries++) {
    const x = randInt(x0 + 1, x1 - 1, r);
    const y = chance(0.55, r) ? y0 : randInt(y0 + 1, y1 - 1, r);
    if (!isFree(draft, x, y) || !isFar({ x, y }, things, apart)) continue;
    // The find has to be among the things while isWhole() judges the floor, and is taken back if
    // it would cut something off.
    things.push({ x, y });
    if (!isWhole(draft)) {
      things.pop();
      continue;
    }
    reserve(draft, { x, y }, 1);
    add(draft, { ...treasure, x, y });
    return;
  }
}

// ---------- Who roams there ----------

function sendSentinels(draft: Draft, room: SpireRoom) {
  const { map, r, things } = draft;
  const { x0, y0, x1, y1 } = room;
  for (let i = 0; i < sentinelsOf(room); i++) {
    for (let tries = 0; tries < 50; tries++) {
      const cell = { x: randInt(x0 + 2, x1 - 2, r), y: randInt(y0 + 2, y1 - 2, r) };
      // Gathered anew for each try, so gatekeepers, wardens and the sentinels just added all keep
      // their distance. After fifty misses the group is left out.
      const groups = map.ents.filter(({ t }) => t === "group");
      if (!isFree(draft, cell.x, cell.y) || !isFar(cell, groups, 5) || !isFar(cell, things, 3)) continue;
      add(draft, { t: "group", role: "roam", ...cell, ...makeGroup(draft, "roam"), name: "Spire Sentinels" });
      reserve(draft, cell, 1);
      break;
    }
  }
}

/**
 * The number of groups, not of monsters. A gallery room of 12 by 11 has 132 cells and gets one; a
 * full twin room of 28 by 10 has 280 and gets three.
 */
function sentinelsOf(room: SpireRoom) {
  if (room.role === "vault") return 1;
  if (room.role === "titan") return 2;
  return areaOf(room) > 250 ? 3 : areaOf(room) > 150 ? 2 : 1;
}
