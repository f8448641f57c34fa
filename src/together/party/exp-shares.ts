/**
 * Experience that goes from one phone to another. What the hero gives waits in his record until the server has it;
 * what he gets is credited once, however often the server tells of it.
 */

import type { ServerId } from "../../basics/forms";
import { anything, askServer, type Refused } from "../../online/ask-server";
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
  deliverExp().catch(() => {}); // it goes out with the next question to the server
}

/** One after the other. Fails where nobody takes them now; a share that can't be is forgotten. */
export async function deliverExp() {
  for (const { id, exp, to } of G.state.expGiven ?? []) {
    await askServer("/party/exp", anything, { exp, to }, { "Idempotency-Key": id }).catch(
      (error: Refused) => {
        if (error.status !== 400) throw error;
      },
    );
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
