/** What rises from the floor: walls with their paintings and torches, stairs, pillars, and the things around. */

import { own } from "../../basics/own-rows";
import { type Box, glow, newSurface, type Stop, shade, shine, stand } from "../../dungeons/brush";
import { CELLS } from "../floor/cells";
import { isGround } from "./ground";
import type { Painting } from "./order";

/** The walls repeat after so many cells. */
const STRIP = 8;

/** A colour of six digits as light. */
const alpha = (color: string, share: number) =>
  color +
  Math.round(share * 255)
    .toString(16)
    .padStart(2, "0");

/**
 * Prepares two long strips of wall, one and two cells high, with shadow and tint already on them.
 * Then each ground cell with a wall to its north gets a slice one cell wide, so the gradients are
 * not built again per cell.
 */
export function paintWalls({ brush, map, spire, art, ts }: Painting) {
  if (!art.wall) return;
  const { shade: dark, tint } = spire.theme;
  const faces = [1, 2].map((cells) => {
    const [face, onFace] = newSurface(STRIP * ts, cells * ts);
    // The picture is drawn two cells high in both strips. In the low one it begins at `-ts`, so
    // just its lower half shows.
    onFace.drawImage(art.wall!, 0, (cells - 2) * ts, STRIP * ts, 2 * ts);
    const shadow = onFace.createLinearGradient(0, 0, 0, cells * ts);
    // Darkest at the top, lightest a little below the middle: a `dark` of 0.2 gives 0.45, then
    // 0.08, then 0.13 at the foot.
    shadow.addColorStop(0, `rgb(0 0 0 / ${dark + 0.25})`);
    shadow.addColorStop(0.55, `rgb(0 0 0 / ${dark * 0.4})`);
    shadow.addColorStop(1, `rgb(0 0 0 / ${dark * 0.65})`);
    for (const look of [shadow, tint]) {
      onFace.fillStyle = look;
      onFace.fillRect(0, 0, STRIP * ts, cells * ts);
    }
    return face;
  });
  // Beyond the northern edge counts as wall, which also keeps the index from going negative. For y
  // = 1 the face is therefore two cells high and its upper half falls off the canvas.
  const isWall = (x: number, y: number) => y < 0 || map.grid[y * map.cols + x] === CELLS.WALL;
  for (let y = 1; y < map.rows; y++) {
    for (let x = 0; x < map.cols; x++) {
      if (!isGround(map, x, y) || !isWall(x, y - 1)) continue;
      const height = isWall(x, y - 2) ? 2 : 1;
      const to: Box = [x * ts, (y - height) * ts, ts, height * ts];
      // Neighbouring cells take neighbouring slices, so the masonry runs on: column 10 takes slice
      // 2 of the strip.
      brush.drawImage(faces[height - 1], (x % STRIP) * ts, 0, ts, height * ts, ...to);
      shade(brush, [x * ts, y * ts, ts, 0.7 * ts], 0.55, 0);
    }
  }
}

export function paintStairs(painting: Painting) {
  const { brush, map, spire, art, ts } = painting;
  for (const { x, y, dir } of map.decor.alcoves) {
    const picture = dir === "up" ? art.stUp : art.stDown;
    if (!picture) continue;
    const { width, height } = picture;
    // First row, height in cells, and the share of the picture that is shown. For an alcove at y =
    // 10, stairs up cover rows 8 to 11 and end at its southern edge; stairs down begin at 10,
    // reach to 12.2, and show the upper 62% of their picture.
    const [top, high, shown] = dir === "up" ? [y - 2, 3, 1] : [y, 2.2, 0.62];
    const to: Box = [(x - 1) * ts, top * ts, 3 * ts, high * ts];
    brush.drawImage(picture, 0.12 * width, 0, 0.76 * width, shown * height, ...to);
    if (dir === "down") continue;
    const foot = (y + 1) * ts;
    const light: Stop[] = [
      [0, alpha(spire.theme.accent, 0.32)],
      [1, alpha(spire.theme.accent, 0)],
    ];
    shine(brush, () =>
      glow(brush, (x + 0.5) * ts, foot + 10, 4, 3 * ts, light, [(x - 2) * ts, foot - 10, 5 * ts, 3 * ts]),
    );
  }
}

export function hangPaintings({ brush, map, spire, art, ts }: Painting) {
  for (const [i, { x, y }] of map.decor.fres.entries()) {
    const spires = Object.keys(art.fres);
    // The choice moves on with the place and the floor: with five names on floor 3, the first
    // three places take entries 3, 4 and 0. Where that picture is missing, the spire's own is
    // tried.
    const painting = art.fres[spires[(i + map.floor) % spires.length]] ?? art.fres[spire.id];
    if (!painting) continue;
    const height = 1.75 * ts;
    const width = (height * painting.width) / painting.height;
    const [middle, top] = [(x + 0.5) * ts, (y - 2) * ts + 4];
    const niche: Stop[] = [
      [0, "rgb(0 0 0 / 0.55)"],
      [1, "rgb(0 0 0 / 0)"],
    ];
    const around: Box = [middle - 1.5 * width, top - 10, 3 * width, height + 20];
    glow(brush, middle, top + height / 2, 4, 0.75 * height, niche, around);
    brush.globalAlpha = 0.9;
    stand(brush, painting, middle, top + height, height);
    // Later passes share this brush and would otherwise paint faintly, too.
    brush.globalAlpha = 1;
  }
}

export function lightTorches({ brush, map, spire, ts }: Painting) {
  const color = spire.theme.torch;
  const size = 2.5 * ts;
  // The light is drawn once and then scaled for each torch, which spares a new gradient per torch.
  const [pool, onPool] = newSurface(2 * size, 2 * size);
  glow(onPool, size, size, 1, size, [
    [0, alpha(color, 0.42)],
    [0.5, alpha(color, 0.42 * 0.4)],
    [1, alpha(color, 0)],
  ]);
  const shed = (x: number, y: number, radius: number) =>
    brush.drawImage(pool, x - radius, y - radius, 2 * radius, 2 * radius);
  for (const { x, y } of map.decor.torches) {
    shine(brush, () => {
      // First a small light on the wall above the torch's cell, then a wide one on the ground
      // south of it.
      shed((x + 0.5) * ts, (y - 0.8) * ts + 6, 1.1 * ts);
      shed((x + 0.5) * ts, (y + 1.2) * ts, 5 * ts);
    });
  }
}

/** From the north to the south: whoever stands in front hides what is behind him. */
export function standThings({ brush, map, art, kinds, ts }: Painting) {
  const { props, pillars } = map.decor;
  const things = [
    ...props.map(({ x, y, k, s }) => {
      const { name = "", height: full = 0 } = own(kinds, k) ?? {};
      // The size varies half as much as `s`: 0.8 gives 0.85 of the full height, 1.2 gives 1.05.
      const height = full * (0.85 + (s - 0.8) * 0.5);
      // `depth` decides the order of painting, `foot` where the thing stands. In the same row a
      // prop (y + 0.4) comes before a pillar (y + 0.9) and is covered by it; a prop one row
      // further south (y + 1.4) covers the pillar.
      return { picture: own(art.props, name), x, depth: y + 0.4, foot: y + 0.85, height };
    }),
    ...pillars.map(({ x, y, k }) => {
      const isStatue = k === "guardstatue";
      const picture = art.props[isStatue ? "gargoyle" : "column"] ?? art.statue;
      return { picture, x, depth: y + 0.9, foot: y + 0.95, height: (isStatue ? 1.6 : 1.75) * ts };
    }),
  ].sort((a, b) => a.depth - b.depth);
  for (const { picture, x, foot, height } of things) {
    if (!picture) continue;
    const [middle, bottom] = [(x + 0.5) * ts, foot * ts];
    const width = (height * picture.width) / picture.height;
    const shadow: Stop[] = [
      [0, "rgb(0 0 0 / 0.55)"],
      [1, "rgb(0 0 0 / 0)"],
    ];
    const ground: Box = [middle - 0.6 * width, bottom - 0.25 * width, 1.3 * width, 0.45 * width];
    // The shadow has to come before the figure, or it would darken its feet.
    glow(brush, middle + 3, bottom - 2, 0, width / 2, shadow, ground);
    stand(brush, picture, middle, bottom, height);
  }
}
