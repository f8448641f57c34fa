// Makes a square picture of a model. The same model and settings always give the same picture, bit by bit.

import { CAMERA, type Camera } from "./camera";
import { seenParts } from "./field";
import { emptyRowsBelow, exposure, finish, standOn } from "./finish";
import { paintFlames } from "./flames";
import { combine, light, type Rotation, rotate, turning, unit } from "./maths";
import type { Fire, Model } from "./model";
import { Samples, type View } from "./samples";
import { type PaintedPart, paintHits, seenSprays } from "./shade";
import { aim, feelSurfaces, follow, hits } from "./trace";

/** Pixels along the side of a square that is looked at together. */
const BLOCK = 8;

/** Where a picture was looked at, so that another one of the same figure can match it. */
export interface Place {
  view: View;
  /** rows by which the picture was moved down to its ground */
  shift: number;
  exposed: number;
}

/** The share of a picture that the ink line and its softness need around the figure. */
const LINE = 0.014;

/** Finds the figure with a coarse look and frames it. */
function frame(parts: PaintedPart[], fires: Fire[], turn: Rotation, { ground, margin }: Camera): View {
  const box = { left: 1e9, right: -1e9, bottom: 1e9, top: -1e9 };
  const include = (x: number, y: number, radius: number) => {
    box.left = Math.min(box.left, x - radius);
    box.right = Math.max(box.right, x + radius);
    box.bottom = Math.min(box.bottom, y - radius);
    box.top = Math.max(box.top, y + radius);
  };
  const solids = parts.flatMap((part) => part.solids.filter((solid) => !solid.carve));
  const [left, bottom] = [0, 1].map((axis) => Math.min(...solids.map((solid) => solid.low[axis])));
  const [right, top] = [0, 1].map((axis) => Math.max(...solids.map((solid) => solid.high[axis])));
  const step = Math.max(right - left, top - bottom, 1e-3) / 128;
  for (let tile = 0; tile < 64; tile++) {
    for (let ray = 0; ray < 256; ray++) {
      const column = (tile % 8) * 16 + (ray % 16);
      const row = Math.floor(tile / 8) * 16 + Math.floor(ray / 16);
      aim(left + (column + 0.5) * step, bottom + (row + 0.5) * step, ray);
    }
    follow(parts, step * 0.2);
    for (let i = 0; i < hits.count; i++) include(hits.points.x[i], hits.points.y[i], step);
  }
  for (const stop of fires.flatMap((fire) => fire.strokes.flat())) {
    const [x, y] = rotate(turn, stop.at);
    include(x, y, stop.width * 1.1);
  }
  const side = margin + LINE;
  const below = ground === null ? side : ground + LINE;
  const size = Math.max((box.right - box.left) / (1 - 2 * side), (box.top - box.bottom) / (1 - side - below));
  const middle = (box.left + box.right) / 2;
  const edge = ground === null ? (box.top + box.bottom + size) / 2 : box.bottom + (1 - below) * size;
  return { left: middle - size / 2, top: edge, size };
}

/** First one sample for every pixel, then the other three where there is something to see. */
function sampleAll(picture: Samples, size: number, paintRays: () => void) {
  const { samples, view, step } = picture;
  const aimAt = (column: number, row: number) =>
    aim(view.left + (column + 0.5) * step, view.top - (row + 0.5) * step, row * samples + column);
  const blocks: [number, number][] = [];
  for (let row = 0; row < size; row += BLOCK) {
    for (let column = 0; column < size; column += BLOCK) blocks.push([row, column]);
  }
  for (const [top, left] of blocks) {
    for (let row = top; row < top + BLOCK; row++) {
      for (let column = left; column < left + BLOCK; column++) aimAt(column * 2, row * 2);
    }
    paintRays();
  }
  for (const [top, left] of blocks) {
    let aimed = 0;
    for (let row = top; row < top + BLOCK; row++) {
      for (let column = left; column < left + BLOCK; column++) {
        const first = row * 2 * samples + column * 2;
        const others = [first + 1, first + samples, first + samples + 1];
        if (!picture.isDetailed(first)) {
          if (picture.cover[first]) for (const other of others) picture.copy(first, other);
          continue;
        }
        aimAt(column * 2 + 1, row * 2);
        aimAt(column * 2, row * 2 + 1);
        aimAt(column * 2 + 1, row * 2 + 1);
        aimed += 3;
        if (aimed > 250) {
          paintRays();
          aimed = 0;
        }
      }
    }
    paintRays();
  }
}

/** `place` is that of an earlier picture which this one has to match. */
export function render(model: Pick<Model, "parts" | "fires">, options: Partial<Camera> = {}, place?: Place) {
  const camera: Camera = { ...CAMERA, ...options };
  if (camera.layer) {
    const whole = render(model, { ...options, layer: null }, place);
    const ofLayer = ({ layer }: { layer: string }) => layer === camera.layer;
    const alone = { parts: model.parts.filter(ofLayer), fires: model.fires.filter(ofLayer) };
    return render(alone, { ...options, layer: null }, whole);
  }
  const turn = combine(
    turning([0, 0, camera.roll]),
    combine(turning([camera.pitch]), turning([0, camera.yaw])),
  );
  const parts = seenParts(model, turn).map((part, number) => ({
    ...part,
    number,
    strokes: seenSprays(part, turn),
  }));
  const view = place?.view ?? frame(parts, model.fires, turn, camera);
  const picture = new Samples(camera.size, view);

  const lightFrom = unit([camera.lightSide * 0.66, 0.7, 0.46]);
  const look = { lightFrom, rim: light(camera.rim), step: picture.step, size: view.size };
  sampleAll(picture, camera.size, () => {
    const here = follow(parts, picture.step * 0.15);
    feelSurfaces(here, parts, look);
    paintHits(here, picture, look);
  });
  paintFlames(model.fires, picture, turn);

  const { size, ground } = camera;
  const exposed = place?.exposed ?? exposure(picture);
  const data = finish(picture, camera, exposed);
  if (ground === null) return { data, size, view, exposed, shift: 0 };
  const emptyRows = Math.round(ground * size);
  const shift = place?.shift ?? emptyRowsBelow(data, size) - emptyRows;
  return { data: standOn(data, size, shift, emptyRows), size, view, exposed, shift };
}
