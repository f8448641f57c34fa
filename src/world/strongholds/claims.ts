/**
 * Who holds which Seat, among all players: the server knows, and other games in this browser tell. What the hero
 * has to say of his Seats waits here until the server knows it, through dead spots and reloads, and reaches it before
 * it is asked: so a Seat that was won offline is not lost.
 */

import * as v from "valibot";
import { word } from "../../basics/forms";
import { hear } from "../../basics/hear";
import { own } from "../../basics/own-rows";
import { isHeard, tryServer } from "../../online/ask-server";
import { G, provide } from "../../registry";
import { redrawWith } from "../../ui/windows/window-shell";
import { seatForm } from "./seat-form";
import { isOwn, type SettlementSlot } from "./seats";

declare module "../../registry" {
  interface Settle {
    /** Tells everybody of a Seat that the hero has won, or whose tribute he has chosen. The caller saves. */
    syncSettlementSlot(area: string, bracket: string): void;
    /** Tells the server what it doesn't know yet. */
    deliverClaims(): Promise<void>;
    /** Asks the server who holds the Seats of a Stronghold. */
    pullSettlementFromServer(area: string): Promise<void>;
  }
}

declare module "../../save/save-record" {
  interface SaveState {
    /** Of these Seats the server has yet to hear. */
    claims: Claim[];
  }
}

export interface Claim {
  id: string;
  area: string;
  bracket: string;
}

const DELIVERY_BEATS = 60;
const news = v.object({
  id: word,
  k: word,
  slot: seatForm,
});
const seats = v.object({ slots: v.record(v.string(), v.unknown()) });

export function install() {
  provide(G.settle, { syncSettlementSlot, deliverClaims: messenger(), pullSettlementFromServer });
  G.bus.on("beat", (beats) => {
    if (beats % DELIVERY_BEATS === 0) G.settle.deliverClaims();
  });
  // Whoever tells of a Seat holds it himself.
  hear("settle-claim", news, ({ id, k, slot }, owner) => {
    if (own(G.state.settlements, id) && learn(id, k, { ...slot, owner })) G.save();
  });
}

function syncSettlementSlot(area: string, bracket: string) {
  const { name, slots } = G.state.settlements[area];
  G.net.send("settle-claim", { id: area, name, k: bracket, slot: slots[bracket] });
  const others = G.state.claims.filter((claim) => claim.area !== area || claim.bracket !== bracket);
  G.state.claims = [...others, { id: G.uid(), area, bracket }];
  void G.settle.deliverClaims();
}

/** One claim after the other; what gets no answer is told again the next time. */
function messenger() {
  let under = Promise.resolve();
  return () => {
    under = under.then(async () => {
      for (const claim of G.state?.claims ?? []) await tell(claim);
    });
    return under;
  };
}

async function tell({ id, area, bracket }: Claim) {
  const { name, slots = {} } = own(G.state?.settlements, area) ?? {};
  const slot = own(slots, bracket);
  if (slot && isOwn(slot)) {
    const claim = { settlementId: area, settlementName: name, bracket, slot };
    if (!(await isHeard("/settlements/claim", claim))) return;
  }
  if (G.state) G.state.claims = G.state.claims.filter((claim) => claim.id !== id);
}

async function pullSettlementFromServer(area: string) {
  await G.settle.deliverClaims();
  const { slots } = (await tryServer(`/settlements/${encodeURIComponent(area)}`, seats)) ?? {};
  if (!slots || !own(G.state?.settlements, area)) return;
  const isTold = (bracket: string) =>
    !G.state.claims.some((claim) => claim.area === area && claim.bracket === bracket);
  const news = Object.entries(slots).filter(
    ([bracket, slot]) => isTold(bracket) && learn(area, bracket, slot),
  );
  if (!news.length) return;
  G.save();
  redrawWith(":is(.stronghold, .citadel)");
}

/** Takes over who holds a Seat, and says whether that is news. */
function learn(area: string, bracket: unknown, slot: unknown) {
  const { success, output: theirs } = v.safeParse(seatForm, slot);
  const { name, slots } = G.state.settlements[area];
  const { k } = G.settle.BRACKETS.find(({ k }) => k === bracket) ?? {};
  if (!k || !success) return false;
  const ours = own(slots, k);
  if (ours && ours.owner === theirs.owner && ours.since === theirs.since) return learnNewer(ours, theirs);
  slots[k] = theirs;
  if (ours && isOwn(ours) && !isOwn(theirs)) {
    const told = `${theirs.name} (Lv ${theirs.level}) defeated your Astral Proxy.`;
    G.leaveMessage("conquest", `${name}: Seat Lost`, told);
  }
  return true;
}

/** Nobody else has come: what was done here since holds, as a ward or a wound. */
function learnNewer(ours: SettlementSlot, theirs: SettlementSlot) {
  const { visit = 0, rampart = 0, accruedDay = 0 } = ours;
  ours.guard = theirs.guard;
  if ((theirs.visit ?? 0) <= visit) return false;
  Object.assign(ours, theirs, {
    rampart: Math.max(rampart, theirs.rampart ?? 0),
    accruedDay: Math.max(accruedDay, theirs.accruedDay ?? 0),
  });
  return true;
}
