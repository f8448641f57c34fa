/** The currencies of the Orders, as the hero holds them. */

import { own } from "../basics/own-rows";
import { G } from "../registry";
import type { OrderDef } from "./order-table";

export const held = (seal: string) => own(G.state.proofs, seal) ?? 0;

/** What he has of an Order's main currency. */
export function heldOf({ proofKey, isMatCurrency }: OrderDef) {
  return isMatCurrency ? (own(G.state.mats, proofKey) ?? 0) : held(proofKey);
}

/** "Crypt Seals: 12", and the same for a second currency. */
export function sealsHeld(def: OrderDef) {
  const { proofName, altProofKey, altProofName } = def;
  const first = `${proofName}: ${heldOf(def)}`;
  return altProofKey ? [first, `${altProofName}: ${held(altProofKey)}`] : [first];
}
