/**
 * Into an Order of players, and out of it. The server is told; whatever it answers, the hero's own word holds, unless
 * there is no such Order. One that was founded or joined without a line waits in the record until the server knows.
 */

import * as v from "valibot";
import { type ServerId, serverId } from "../basics/forms";
import { h } from "../basics/page-elements";
import { anything, askServer, Refused, tryServer } from "../online/ask-server";
import { G } from "../registry";
import { button, typed } from "../ui/parts";
import { isOpen, redrawWith } from "../ui/windows/window-shell";
import { FOUND_LEVEL, JOIN_LEVEL, SHORTEST_NAME } from "./charter";
import { currentOrder, type PlayerOrder } from "./record";

declare module "../registry" {
  interface Registry {
    /** The hero is on his way into an Order, or out of one. */
    _changesOrder?: boolean;
  }
}

const created = v.object({ order: v.object({ id: serverId }) });

/** An Order as the directory lists it. One that was founded on this device stands there as it was made. */
export interface OrderListing extends Partial<Omit<PlayerOrder, "id">> {
  id: ServerId;
  name: string;
  arch_magister_name?: string;
  member_count?: number;
  min_lvl?: number;
  crest?: string;
  treasury?: number;
}

/** The word over the gate, until its Arch-Magister writes another. */
export const FIRST_MOTTO = "United beneath the First Light.";
export const FOUNDING_PRICE = { gold: 100_000 };

/** While the server is told of one change, there is no other: a second tap would pay for a second Order. */
export function changeButton(label: string, change: () => Promise<void>, look = "") {
  const act = async () => {
    if (G._changesOrder) return;
    G._changesOrder = true;
    deed.disabled = true;
    await change().finally(() => {
      G._changesOrder = false;
      deed.disabled = false;
    });
  };
  const deed = button(label, act, look);
  return deed;
}

export async function join(listing: OrderListing) {
  const answer = await ask("/orders/join", anything, { orderId: listing.id });
  if (answer instanceof Refused && answer.status === 404) return G.toast(answer.message, "warn");
  const current = currentOrder();
  const id = String(listing.id);
  if (current?.id === id) return enter(current, "Joined"); // he loses nothing by it
  const { name, el = "fire", motto = "", level = 1, orns = 0, treasury: florens = 0 } = listing;
  const { lang = "English", engagement = "Balanced", arch_magister_name: archMagister = "Founder" } = listing;
  const terms = { role: "Initiate", archMagister, lang, engagement, raids: {}, temple: {}, left: false };
  enter({ id, name, el, motto, level, orns, florens, ...terms, isUnheard: isSilence(answer) }, "Joined");
}

export async function found(typedName: string, lang: string, engagement: string) {
  const name = typedName.trim();
  if (name.length < SHORTEST_NAME) return G.toast("Order name must be at least 3 characters.", "bad");
  if (!G.pay(FOUNDING_PRICE)) return G.toast("Not enough gold.", "bad");
  const el = G.myFaction()?.el ?? "fire";
  const order: PlayerOrder = {
    id: `ord_${Date.now().toString(36)}`,
    name,
    el,
    motto: FIRST_MOTTO,
    level: 1,
    orns: 0,
    florens: 0,
    warWins: 0,
    gauntletClears: 0,
    raidsSlain: 0,
    myContrib: 0,
    raids: {},
    temple: {},
    war: null,
    gauntlet: null,
    role: "Arch-Magister",
    archMagister: G.state.player.name || "You",
    lang,
    engagement,
    minLvl: JOIN_LEVEL,
    left: false,
    isUnheard: true,
  };
  (G.state.playerOrders ??= []).push(structuredClone(order));
  enter(order, "Founded"); // with its price: whatever comes next, he has both or neither
  await register();
}

/** Tells the server of the Order that the hero has founded or joined, until it knows: before, nobody finds him there. */
export async function register() {
  const order = currentOrder();
  if (!order?.isUnheard) return;
  const { id, name, el, lang, engagement, role } = order;
  if (role === "Initiate") return enlist(id);
  const charter = { name, el, lang, engagement, minLvl: JOIN_LEVEL };
  const answer = await ask("/orders/create", created, charter);
  const { kingdom, playerOrders = [] } = G.state ?? {};
  if (!answer || kingdom?.id !== id) return; // he has left it meanwhile
  if (answer instanceof Refused) {
    if (answer.status === 400 || answer.status === 409) undo(id, answer.message);
    return;
  }
  for (const known of [kingdom, ...playerOrders]) {
    if (known.id === id) Object.assign(known, { id: String(answer.order.id), isUnheard: false });
  }
  G.save();
}

async function enlist(id: string) {
  const answer = await ask("/orders/join", anything, { orderId: id });
  const { kingdom } = G.state ?? {};
  if (!answer || isSilence(answer) || kingdom?.id !== id) return;
  if (answer instanceof Refused && answer.status === 404) return drop(answer.message);
  kingdom.isUnheard = false;
  G.save();
}

/** The server will never take it: the founder gets back what he has paid. */
function undo(id: string, why: string) {
  G.state.playerOrders = G.state.playerOrders?.filter((order) => order.id !== id);
  G.gain(FOUNDING_PRICE);
  drop(why);
}

/** There is no such Order. */
function drop(why: string) {
  G.state.kingdom = null;
  G.save();
  G.toast(why, "bad");
  redrawWith(".kingdom");
}

/** No word from the server itself. */
const isSilence = (answer: unknown) => answer instanceof Refused && !(answer.status! < 500);

/** The answer, or the refusal; null for who isn't signed in. */
async function ask<Form extends v.GenericSchema>(path: string, form: Form, body: object) {
  if (!G.auth.getToken()) return null;
  return askServer(path, form, body).catch((refusal: Refused) => refusal);
}

function enter(order: PlayerOrder, told: "Joined" | "Founded") {
  G.state.kingdom = order;
  G.save();
  G.toast(h("span", {}, told, " ", typed(order.name), "!"), "good");
  if (!isOpen("popup")) return; // he has gone on meanwhile, perhaps into a fight
  G.ui.closePopup();
  G.ui.open("kingdom", "citadel");
}

export async function leave() {
  const { name = "" } = currentOrder() ?? {};
  await tryServer("/orders/leave", anything, null);
  G.state.kingdom = null;
  G.save();
  G.toast(h("span", {}, "Left", " ", typed(name), "."), "warn");
  if (!isOpen("modal")) return;
  G.ui.closeModal();
  G.openKingdomDirectory();
}

export const mayFound = () => G.state.player.level >= FOUND_LEVEL;
