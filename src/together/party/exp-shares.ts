/**
 * Experience that goes from one phone to another. What the hero gives waits in his record until the server has it;
 * what he gets is credited once, however often the server tells of it.
 */

import type { ServerId } from "../../basics/forms";
import { isHeard } from "../../online/ask-server";
import { G } from "../../registry";
import { receiveExp } from "./party-rules";

declare module "../../save/save-record" {
  interface SaveState {
    /** Shares that the server doesn't know yet. */
    expGiven?: ExpShare[];
    /** The last share of a member that was credited here. */
    expPaid?: number;
  }
}

export interface ExpShare {
  id: string;
  exp: number;
  /** To whom. */
  to: ServerId[];
}

export function giveExp(exp: number, to: ServerId[]) {
  G.state.expGiven = [...(G.state.expGiven ?? []), { id: G.uid(), exp, to }];
  void deliverExp(); // it goes out with the next question to the server
}

/** One after the other, until one isn't taken now. A share that can't be is forgotten. */
export async function deliverExp() {
  for (const { id, exp, to } of G.state.expGiven ?? []) {
    if (!(await isHeard("/party/exp", { exp, to }, { "Idempotency-Key": id }))) return;
    G.state.expGiven = G.state.expGiven?.filter((share) => share.id !== id);
    G.save({ noSync: true });
  }
}

export function creditExp(shares: { id?: number; exp: number; from: string }[] = []) {
  const { expPaid = 0 } = G.state;
  const news = shares.filter(({ id }) => id === undefined || id > expPaid);
  if (!news.length) return;
  G.state.expPaid = news.at(-1)!.id ?? expPaid;
  receiveExp(
    news.map(({ exp }) => exp),
    [...new Set(news.map(({ from }) => from))].join(", "),
  );
}
