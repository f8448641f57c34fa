// All builders. A recipe names one and gives it its parameters.

import type { Model } from "../sculptor/model";
import { item } from "./item";
import { upright } from "./upright";

const BUILDERS = { item, upright };

type Builders = typeof BUILDERS;

/** What one builder sculpts. */
export type Sculpture = {
  [Name in keyof Builders]: { builder: Name } & Parameters<Builders[Name]>[0];
}[keyof Builders];

export function sculpt({ builder, ...parameters }: Sculpture): Model {
  return (BUILDERS[builder] as (parameters: object) => Model)(parameters);
}
