// All builders. A recipe names one and gives it its parameters.

import type { Model } from "../sculptor/model";
import { bat } from "./bat";
import { beast } from "./beast";
import { beelzebub } from "./beelzebub";
import { beetle } from "./beetle";
import { belphegor } from "./belphegor";
import { bird } from "./bird";
import { cloud } from "./cloud";
import { core } from "./core";
import { crab } from "./crab";
import { crawler } from "./crawler";
import { dragon } from "./dragon";
import { fish } from "./fish";
import { flame } from "./flame";
import { gargoyle } from "./gargoyle";
import { gatekeeper } from "./gatekeeper";
import { gazer } from "./gazer";
import { golem } from "./golem";
import { group } from "./group";
import { harpy } from "./harpy";
import { insect } from "./insect";
import { item } from "./item";
import { jellyfish } from "./jellyfish";
import { kraken } from "./kraken";
import { leviathan } from "./leviathan";
import { luminary } from "./luminary";
import { mammon } from "./mammon";
import { mimic } from "./mimic";
import { object } from "./object";
import { plant } from "./plant";
import { relic } from "./relic";
import { sentinel } from "./sentinel";
import { seraph } from "./seraph";
import { serpent } from "./serpent";
import { sheet } from "./sheet";
import { slime } from "./slime";
import { snail } from "./snail";
import { spider } from "./spider";
import { swarm } from "./swarm";
import { swimmer } from "./swimmer";
import { treant } from "./treant";
import { upright } from "./upright";
import { worm } from "./worm";
import { wraith } from "./wraith";
import { yellowKing } from "./yellow-king";

/**
 * The key is the name a recipe writes in `builder`. Adding an entry is enough to extend both the
 * `Sculpture` type and `sculpt`, since both are derived from this table.
 */
const BUILDERS = {
  bat,
  beast,
  beelzebub,
  beetle,
  belphegor,
  bird,
  cloud,
  core,
  crab,
  crawler,
  dragon,
  fish,
  flame,
  gargoyle,
  gatekeeper,
  gazer,
  golem,
  group,
  harpy,
  insect,
  item,
  jellyfish,
  kraken,
  leviathan,
  luminary,
  mammon,
  mimic,
  object,
  plant,
  relic,
  sentinel,
  seraph,
  serpent,
  sheet,
  slime,
  snail,
  spider,
  swarm,
  swimmer,
  treant,
  upright,
  worm,
  wraith,
  yellowKing,
};

type Builders = typeof BUILDERS;

/** What one builder sculpts. */
export type Sculpture = {
  /**
   * Makes one object type per builder, and the index after the braces turns them into a union told
   * apart by `builder`. With "horse", for instance, the other fields must fit the first parameter
   * of `horse`. A builder should not have a parameter called `builder` of its own, as it would
   * clash with this tag.
   */
  [Name in keyof Builders]: { builder: Name } & Parameters<Builders[Name]>[0];
}[keyof Builders];

export function sculpt({ builder, ...parameters }: Sculpture): Model {
  // The compiler can't tie the looked-up function to the matching parameters once both are unions,
  // hence the cast. The check happens at the caller, through `Sculpture`. The builder receives the
  // remaining fields without the name.
  return (BUILDERS[builder] as (parameters: object) => Model)(parameters);
}
