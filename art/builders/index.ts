// All builders. A recipe names one and gives it its parameters.

import type { Model } from "../sculptor/model";
import { bat } from "./bat";
import { beast } from "./beast";
import { beelzebub } from "./beelzebub";
import { beetle } from "./beetle";
import { belphegor } from "./belphegor";
import { bird } from "./bird";
import { chimera } from "./chimera";
import { dragon } from "./dragon";
import { fish } from "./fish";
import { flame } from "./flame";
import { gargoyle } from "./gargoyle";
import { gatekeeper } from "./gatekeeper";
import { gazer } from "./gazer";
import { golem } from "./golem";
import { harpy } from "./harpy";
import { horse } from "./horse";
import { insect } from "./insect";
import { item } from "./item";
import { kraken } from "./kraken";
import { leviathan } from "./leviathan";
import { mammon } from "./mammon";
import { plant } from "./plant";
import { rat } from "./rat";
import { relic } from "./relic";
import { sentinel } from "./sentinel";
import { seraph } from "./seraph";
import { serpent } from "./serpent";
import { slime } from "./slime";
import { spider } from "./spider";
import { swarm } from "./swarm";
import { treant } from "./treant";
import { upright } from "./upright";
import { worm } from "./worm";
import { wraith } from "./wraith";
import { yellowKing } from "./yellow-king";

const BUILDERS = {
  bat,
  beast,
  beelzebub,
  beetle,
  belphegor,
  bird,
  chimera,
  dragon,
  fish,
  flame,
  gargoyle,
  gatekeeper,
  gazer,
  golem,
  harpy,
  horse,
  insect,
  item,
  kraken,
  leviathan,
  mammon,
  plant,
  rat,
  relic,
  sentinel,
  seraph,
  serpent,
  slime,
  spider,
  swarm,
  treant,
  upright,
  worm,
  wraith,
  yellowKing,
};

type Builders = typeof BUILDERS;

/** What one builder sculpts. */
export type Sculpture = {
  [Name in keyof Builders]: { builder: Name } & Parameters<Builders[Name]>[0];
}[keyof Builders];

export function sculpt({ builder, ...parameters }: Sculpture): Model {
  return (BUILDERS[builder] as (parameters: object) => Model)(parameters);
}
