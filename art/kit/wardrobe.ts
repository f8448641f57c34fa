// What tells one calling from another: boots, sashes, scarves. More clothes stand in clothes.ts.

import { between, plus } from "../sculptor/maths";
import type { Model } from "../sculptor/model";
import { boot } from "./bodies";
import type { Body } from "./figure";
import { limbsOf } from "./figure";
import type { Look } from "./look";

/** High boots with a turned-down top. */
export function boots(m: Model, body: Body, look: Look, { high = 0.28 } = {}) {
  const g = body.girth ** 0.5;
  m.part(look.boots ?? look.leather, 0.012);
  for (const { leg } of limbsOf(body)) {
    const top = between(leg.knee, leg.ankle, high);
    m.limb(top, leg.ankle, 0.09 * g, 0.07 * g);
    boot(m, leg, 1.06 * g);
    m.limb(top, between(leg.knee, leg.ankle, high + 0.16), 0.112 * g, 0.1 * g);
    m.blob(plus(leg.ankle, [0.0, -0.055, 0]), [0.1 * g, 0.022, 0.07 * g]);
  }
}
