/** Who and what stands on the board, each with the words that tell what it is. */

import { type Child, h } from "../basics/page-elements";
import { foeFigure } from "../dungeons/floor-screen";
import { G, provide } from "../registry";
import type { SpireRun } from "../save/save-record";
import { picture } from "../ui/parts";
import { climbing } from "./climbs";
import { LEADS } from "./doors";
import { signOf } from "./encounters";
import type {
  GroupRole,
  SpireChest,
  SpireDoor,
  SpireEntity,
  SpireFloorMap,
  SpireGroup,
  SpireShrine,
  SpireStairs,
} from "./floor/floor-map";

/**
 * Turns the entities of a floor into buttons for the board and replaces a button when its entity
 * changes. figureOf picks a builder by the entity's kind; the builders read what the run has
 * cleared, opened, looted or used, and pass place, size and content to figure, which adds the tap.
 * No figure follows the run by itself: whoever changes the run's floor state must call redraw,
 * which swaps the element on the page and in G.tower.figures. buildScreen fills that map anew for
 * each floor it shows.
 */
declare module "../registry" {
  interface Tower {
    /** By the id of what they show. */
    figures: Map<string, HTMLElement>;
    /** Draws it as it is now. */
    refreshDoor(door: SpireDoor): void;
    /** "Hydra · Lv 204 💧" */
    groupLine(group: SpireGroup): string;
  }
}

/** How much larger than a cell they are. */
const SIZES: Record<GroupRole, number> = { titan: 3.1, stairs: 2, door: 1.8, roam: 1.8 };
/**
 * The Titan's entry is never read, because groupFigure gives a Titan words of its own.
 */
const SIGNS: Record<GroupRole, string> = { titan: "", stairs: "⚔️ ", door: "🛡️ ", roam: "" };
/**
 * The empty text for wood means that such a chest gets no tag at all.
 */
const CHESTS: Record<SpireChest["tier"], string> = { wood: "", silver: "Silver", gold: "★ Gilded" };
const SHRINES: Record<SpireShrine["t"], string> = {
  spring: "💧 Font of Renewal",
  altar: "✨ Altar of Boons",
};

export function install() {
  provide(G.tower, { figures: new Map(), refreshDoor: redraw, groupLine });
}

/** As it is now. */
export function redraw(thing: SpireEntity) {
  // Without a climb, a floor or an earlier figure there is nothing to replace. A thing that was
  // not drawn with the floor is therefore not added here.
  const run = climbing();
  const old = G.tower.figures.get(thing.id);
  if (!run || !old || !G.tower.M) return;
  const fresh = figureOf(thing, run, G.tower.M);
  old.replaceWith(fresh);
  G.tower.figures.set(thing.id, fresh);
}

/**
 * Only the first member speaks for the group, so a group must have at least one. A monster without
 * a definition shows its bare id, and trim removes the space left when the element has no sign.
 */
function groupLine({ members: [{ mid, level, element }] }: SpireGroup) {
  return `${G.monsterDef(mid)?.name ?? mid} · Lv ${level} ${signOf(element)}`.trim();
}

/**
 * The shrines share the default case because their kind is the spring or the altar itself, not one
 * common word.
 */
export function figureOf(thing: SpireEntity, run: SpireRun, map: SpireFloorMap) {
  switch (thing.t) {
    case "group":
      return groupFigure(thing, run);
    case "door":
      return doorFigure(thing, run, map);
    case "chest":
      return chestFigure(thing, run);
    case "stairs":
      return stairsFigure(thing, run, map);
    default:
      return shrineFigure(thing, run);
  }
}

/** `foot` is where it stands below the upper edge of its cell; both that and `size` count in cells. */
function figure(thing: SpireEntity, look: string, foot: number, size: number, ...content: Child[]) {
  // The event is stopped before the busy check, so a tap during a wait is dropped and doesn't
  // reach the board beneath.
  const tap = (event: Event) => {
    event.stopPropagation(); // the ground has its own answer
    if (!G.tower.busy) G.tower.tapEntity(thing);
  };
  const place = { "--x": thing.x, "--y": thing.y, "--foot": foot, "--size": size };
  return h("button", { class: `thing ${look}`, style: place, onclick: tap }, content);
}

const tag = (...words: Child[]) => h("span", { class: "tag" }, words);

function groupFigure(group: SpireGroup, { fs }: SpireRun) {
  const { id, role, members } = group;
  const words = role === "titan" ? "👑 APEX TITAN" : SIGNS[role] + G.tower.groupLine(group);
  const place = figure(group, `group at-${role}`, 0.92, SIZES[role], foeFigure(members[0]), tag(words));
  // A beaten group is hidden, not left out, so its id keeps an element that redraw can find.
  place.hidden = !!fs.cleared[id];
  return place;
}

/**
 * The tag names the room behind the door, or the general label of where it leads if that room has
 * no name. A door without a puzzle is worded as guarded. Once open it is hidden but stays in the
 * map of figures.
 */
function doorFigure(door: SpireDoor, { fs }: SpireRun, { rooms }: SpireFloorMap) {
  const { id, kind, dir, puzzle, leads, roomTo } = door;
  const [icon, label] = LEADS[leads] ?? LEADS.hall;
  const isOpen = !!fs.open[id];
  const lock = puzzle ? `🧩 ${G.TOWER_PUZZLES[puzzle].name}` : "🛡️ Guarded door";
  const place = figure(
    door,
    `door ${kind} ${dir}`,
    dir === "ns" ? 0.85 : 1.25,
    dir === "ns" ? 2.6 : 1.9,
    picture(G.towerPaint.doorImage(kind, dir, isOpen), "tower/props/door_guard"),
    tag(`${lock} → ${icon} `, rooms[roomTo]?.name ?? label),
  );
  place.hidden = isOpen;
  return place;
}

function chestFigure(chest: SpireChest, { fs }: SpireRun) {
  const { id, tier } = chest;
  // Missing until the chest is looted, which counts as closed. A looted chest stays on the board
  // with another picture.
  const isOpen = fs.looted[id];
  return figure(
    chest,
    `chest ${tier} ${isOpen ? "spent" : ""}`,
    0.95,
    1.1,
    picture(`tower/props/chest_${isOpen ? "open" : "closed"}`, "places/chest"),
    CHESTS[tier] && tag(CHESTS[tier]),
  );
}

function shrineFigure(shrine: SpireShrine, { fs }: SpireRun) {
  const look = `shrine ${shrine.t} ${fs.used[shrine.id] ? "spent" : ""}`;
  return figure(shrine, look, 1, 1.6, picture("places/shrine"), tag(SHRINES[shrine.t]));
}

/**
 * Stairs down have no guards, so they return before the search. For stairs up, groupId must name a
 * group in the same map, as the cast checks nothing. The tag also tells whether the guards are
 * beaten, so it goes stale unless the stairs are redrawn after that fight. On floor 4 it reads
 * "Stairs to Floor 5".
 */
function stairsFigure(stairs: SpireStairs, { fs, floor }: SpireRun, { ents }: SpireFloorMap) {
  if (stairs.dir === "down") return figure(stairs, "stairs down", 1.6, 1.4, tag("🚪 Salir / Bank"));
  const guards = ents.find((one) => one.id === stairs.groupId) as SpireGroup;
  const state = fs.cleared[guards.id] ? "✔ Gatekeepers defeated" : G.tower.groupLine(guards);
  return figure(stairs, "stairs up", 1, 3, tag(`▲ Stairs to Floor ${floor + 1}`, h("small", {}, state)));
}
