import type { Paint } from "../sculptor/materials";

/** What a figure is made of and what colours it has. A piece that needs more than the usual ones names its own. */
export interface Look {
  skin: Paint;
  cloth: Paint;
  metal: Paint;
  trim: Paint;
  leather: Paint;
  eyes: Paint;
  /** colours of magic and of plumes */
  glow: string;
  accent: string;

  hair?: Paint;
  beard?: Paint;
  horn?: Paint;
  fur?: Paint;
  bone?: Paint;
  wing?: Paint;
  tail?: Paint;
  /** the belly of a tail */
  belly?: string;
  paint?: string;
  weed?: Paint;
  fin?: Paint;
  serpent?: Paint;

  /** what is worn under the clothes or seen inside a sleeve */
  under?: Paint;
  tabard?: Paint;
  stole?: Paint;
  cape?: Paint;
  boots?: Paint;
  collar?: Paint;
  hood?: Paint;
  hat?: Paint;
  scarf?: Paint;
  mask?: Paint;
  veil?: Paint;
  blind?: Paint;
  mane?: Paint;
  crown?: Paint;
  halo?: Paint;

  blade?: Paint;
  shaft?: Paint;
  shield?: Paint;
  banner?: Paint;
  whip?: Paint;
  stone?: Paint;
  throne?: Paint;
}

export const LOOK: Look = {
  skin: "skin",
  cloth: "cloth #8b1f2a",
  metal: "steel",
  trim: "gold",
  leather: "leather",
  glow: "#ff6a3c",
  eyes: "glow #9fd8ff",
  accent: "#c02634",
};
