// All pieces that a recipe may name. Whatever a module of the kit exports as a piece can be named at once.

import { facing, plus, times, unit, type Vector } from "../sculptor/maths";
import type { Angles, Model } from "../sculptor/model";
import * as armour from "./armour";
import * as beaks from "./beaks";
import * as belongings from "./belongings";
import * as bodies from "./bodies";
import * as clothes from "./clothes";
import * as coiffures from "./coiffures";
import * as crafts from "./crafts";
import * as crowns from "./crowns";
import * as cuts from "./cuts";
import * as dragonHeads from "./dragon-head";
import * as elements from "./elements";
import * as emblems from "./emblems";
import * as faces from "./faces";
import * as familiars from "./familiars";
import * as features from "./features";
import type { Body, Hold } from "./figure";
import * as finery from "./finery";
import * as gear from "./gear";
import * as grounds from "./grounds";
import * as guises from "./guises";
import * as handles from "./handles";
import * as hats from "./hats";
import * as helmets from "./helmets";
import * as helms from "./helms";
import * as instruments from "./instruments";
import * as jaws from "./jaws";
import * as limbs from "./limbs";
import type { Look } from "./look";
import * as marks from "./marks";
import * as mishaps from "./mishaps";
import * as muzzles from "./muzzles";
import * as oddities from "./oddities";
import * as props from "./props";
import * as scenery from "./scenery";
import * as things from "./things";
import * as tools from "./tools";
import * as trades from "./trades";
import * as visages from "./visages";
import * as wardrobe from "./wardrobe";
import * as wares from "./wares";
import * as weapons from "./weapons";
import * as weather from "./weather";

const BODY = {
  ...bodies,
  ...clothes,
  ...cuts,
  ...armour,
  ...marks,
  ...wardrobe,
  ...elements,
  ...familiars,
  ...emblems,
  ...grounds,
  ...limbs,
  ...oddities,
  ...weather,
  beside,
  otherHead,
};
const HEAD = {
  ...faces,
  ...muzzles,
  ...beaks,
  ...jaws,
  wyrm: dragonHeads.wyrm,
  ...visages,
  ...features,
  ...helmets,
  ...crowns,
  ...helms,
  ...hats,
  ...finery,
  ...mishaps,
  ...coiffures,
  ...guises,
  twoFaced,
  fourFaces,
  balances,
  bites,
};
const HAND = {
  ...weapons,
  ...props,
  ...tools,
  ...trades,
  ...instruments,
  ...wares,
  ...handles,
  ...crafts,
  ...belongings,
};
const THING = { ...HAND, ...things, ...scenery, ...gear, loneHead };

// biome-ignore lint/suspicious/noExplicitAny: a piece may take any options of its own
type OnBody = (m: Model, body: Body, look: Look, options?: any) => void;
// biome-ignore lint/suspicious/noExplicitAny: the same
type OnHead = (m: Model, look: Look, options?: any) => void;

/** Options that every held thing takes besides its own. */
export interface Grip {
  /** where it points, and where its flat side turns */
  aim?: Vector;
  face?: Vector;
  shift?: Vector;
  size?: number;
  /** whether its lower end stands on the ground */
  planted?: boolean;
}

/** The name of a piece, or [name, options], for all functions of a table that have the form of a piece. */
type Pieces<Table, Form, More = unknown> = {
  [Name in keyof Table]: Table[Name] extends Form
    ? Name | [Name, Omit<NonNullable<OptionsOf<Table[Name]>>, keyof More> & More]
    : never;
}[keyof Table];

type OptionsOf<Piece> = Piece extends (m: Model, body: Body, look: Look, options?: infer Own) => void
  ? Own
  : Piece extends (m: Model, look: Look, options?: infer Own) => void
    ? Own
    : never;

export type BodyPiece = Pieces<typeof BODY, OnBody>;
export type HeadPiece = Pieces<typeof HEAD, OnHead>;
export type ThingPiece = Pieces<typeof THING, OnHead>;
export type HandPiece = Pieces<typeof THING, OnHead, Grip>;

/** Where the viewer of a creature stands. */
const NEAR: Vector = [-0.5, 0, 0.85];

type AnyPiece = string | [string, object];

const named = (piece: AnyPiece) => (typeof piece === "string" ? ([piece, {}] as const) : piece);

export function wear(m: Model, body: Body, look: Look, piece: BodyPiece) {
  const [name, options] = named(piece as AnyPiece);
  (BODY as unknown as Record<string, OnBody>)[name](m, body, look, options);
}

/** Makes a weapon or another thing; what is held grows upwards from the hand at the origin. */
export function make(m: Model, look: Look, piece: ThingPiece) {
  const [name, options] = named(piece as AnyPiece);
  (THING as unknown as Record<string, OnHead>)[name](m, look, options);
}

/** Where a thing stands that belongs to a creature. */
export interface Place {
  at?: Vector;
  turn?: Angles;
  size?: number;
}

interface Belonging extends Place {
  thing: ThingPiece;
  /** what it stands or hangs on */
  on?: "ground" | "back";
}

/** Any thing on the ground beside a figure, or on its back. */
function beside(m: Model, body: Body, look: Look, options?: Belonging) {
  const { thing, on, at = [0, 0, 0], turn = [], size = 1 } = options!;
  const from: Vector = on === "back" ? plus(body.ribs, [0.2 * body.girth, -0.2, 0]) : [0, 0, 0];
  m.place(plus(from, at), turn, size, () => make(m, look, thing));
}

/** A further head on a neck of its own; it looks at the first one. */
function otherHead(m: Model, body: Body, look: Look, { of = [] }: { of?: HeadPiece[] } = {}) {
  const { throat, crown, head, girth } = body;
  const at = plus(crown, [-head * 3.1, head * 0.1, head * 0.5]);
  m.part(look.skin, 0.05).tube(
    [plus(throat, [-0.06, -0.06, 0.05]), plus(at, [head * 0.7, -head * 1.5, 0]), at],
    [0.12 * girth, 0.1 * girth, 0.08 * girth],
    8,
  );
  m.place(at, [0, Math.PI - 0.5, 0], head, () => {
    for (const piece of of) putOn(m, look, piece);
  });
}

/** The same again on the back of the head, for those who have two sides. */
function twoFaced(m: Model, look: Look, { of = [] }: { of?: HeadPiece[] } = {}) {
  m.place([0.55, 0, 0], [0, Math.PI, 0], 1, () => {
    for (const piece of of) putOn(m, look, piece);
  });
}

/** One neck, and a head for each wind. */
function fourFaces(m: Model, look: Look, { of = [] }: { of?: HeadPiece[][] } = {}) {
  for (const [side, pieces] of of.entries()) {
    const turn = side * 1.15 - 1.4;
    m.place(
      [-Math.cos(turn) * 1.2, 0.1 + (side % 2) * 1.1, Math.sin(turn) * 1.7],
      [0, turn * 0.8, 0],
      1,
      () => {
        for (const piece of pieces) putOn(m, look, piece);
      },
    );
  }
}

/** Any thing between the teeth. */
function bites(m: Model, look: Look, options?: Belonging) {
  const { thing, at = [-1.3, -0.5, 0], turn = [], size = 1 } = options!;
  m.place(at, turn, size * 4.5, () => make(m, look, thing));
}

/** Any thing on top of the head. */
function balances(m: Model, look: Look, options?: Belonging) {
  bites(m, look, { at: [0.05, 0.86, 0], ...options! });
}

/** A head without the rest: under an arm, in a bucket, on a pole. Its chin is at the origin. */
function loneHead(
  m: Model,
  look: Look,
  { of = [], size = 0.22, turn = [] }: { of?: HeadPiece[]; size?: number; turn?: Angles } = {},
) {
  m.place([0, size, 0], turn, size, () => {
    for (const piece of of) putOn(m, look, piece);
  });
}

/** Things that lie on the open palm. */
const BORNE = ["spell", "orb", "bowl", "cups"];

/** How a hand holds a piece. */
export function holdOf(piece?: HandPiece): Hold {
  if (!piece) return "reach";
  return BORNE.includes(named(piece as AnyPiece)[0]) ? "bear" : "grip";
}

const AIMS: Record<string, (side: number) => Vector> = {
  shield: () => [0, 1, 0],
  staff: (side) => [0.02, 1, side * 0.2],
};

/** Puts a weapon, a shield or a light into a hand; `viewer` is where its flat side turns. */
export function hold(
  m: Model,
  hand: Vector,
  look: Look,
  piece: HandPiece,
  side: number,
  viewer: Vector = NEAR,
) {
  const [name, given] = named(piece as AnyPiece);
  const { aim, face = viewer, shift = [0, 0, 0], size = 1, planted, ...own } = given as Grip;
  const usual = AIMS[name]?.(side) ?? [-0.25, 1, side * 0.12];
  const forward: Vector = name === "shield" ? times(unit(face), 0.1) : [0, 0, 0];
  const grip = plus(plus(hand, forward), shift);
  const way = aim ?? usual;
  const options = planted ? { ...own, low: (grip[1] / unit(way)[1] - 0.04) / size } : own;
  m.place(grip, facing(way, face), size, () => make(m, look, [name, options] as ThingPiece));
}

/** Puts a piece on a head of radius 1 at the origin. */
export function putOn(m: Model, look: Look, piece: HeadPiece) {
  const [name, options] = named(piece as AnyPiece);
  (HEAD as Record<string, OnHead>)[name](m, look, options);
}
