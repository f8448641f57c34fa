/** The Dominion Citadel: from here the hero looks after all his Seats, and here their tributes arrive. */

import type { Amounts } from "../../bag/purse";
import { clamp, round } from "../../basics/numbers";
import { own } from "../../basics/own-rows";
import { type Child, h } from "../../basics/page-elements";
import { DAY, HOUR } from "../../basics/time";
import { heroTier } from "../../data/tiers";
import { G, layer } from "../../registry";
import {
  bar,
  button,
  buttonRow,
  card,
  empty,
  glory,
  picture,
  row,
  scene,
  wayOut,
  wordOf,
} from "../../ui/parts";
import { sitePopup } from "../sites/site-popup";
import { hasCitadel, showOptInPopup } from "./opt-in";
import { type BracketDef, guardNow, heldSeats, isWarded } from "./seats";
import { collect, tributesDue } from "./tributes";

declare module "../../registry" {
  interface Registry {
    /** The Seats of the hero and their tributes, drawn into the hall of the Dominion Citadel. */
    renderTerritories(body: HTMLElement): void;
  }
  interface Settle {
    /** Collects every tribute that waits. */
    collectRewards(): void;
  }
}

type HeldSeat = ReturnType<typeof heldSeats>[number];

export function install() {
  G.settle.collectRewards = collectRewards;
  G.renderTerritories = renderTerritories;
  layer(G, "useConsumable", (earlier) => (id, options) => {
    const used = earlier(id, options);
    // The guard is renewed only when the item was really used and is one of the SIGNETS; the
    // result of the earlier layer is passed on unchanged.
    if (used && own(SIGNETS, id)) guardSeats();
    return used;
  });
}

/** Whoever challenges the hero's Seats hears of it. */
function guardSeats() {
  for (const { area, bracket, seat } of heldSeats()) {
    seat.guard = guardNow();
    G.settle.syncSettlementSlot(area, bracket.k);
  }
  G.save();
}

function renderTerritories(body: HTMLElement) {
  // Comes before citadel(), which counts the waiting tributes: today's are then among them. The
  // server is asked without waiting, so the hall is first drawn from what the save knows.
  G.settle.payout();
  void askForSeats();
  body.append(h("div", { class: "house citadel" }, citadel()));
}

function citadel(): Child[] {
  const waiting = tributesDue().length;
  const { BRACKETS } = G.settle;
  // Two tiers share a bracket: tiers 2 and 3 give index 0, tiers 4 and 5 give index 1. The clamp
  // keeps lower and higher tiers inside the list. Within this function the name hides the imported
  // helper `own`.
  const own = BRACKETS[clamp(Math.floor((heroTier() - 2) / 2), 0, BRACKETS.length - 1)];
  return [
    scene(picture("places/bld_conqueror_guild")),
    wordOf("Five chairs a castle, and everybody wants the cushion."),
    h(
      "p",
      { class: "note" },
      "Each Stronghold has 5 classless, tier-capped Seats (Warden..Sovereign). Claimed by real players; unclaimed Seats hold AI Sentinels.",
    ),
    buttonRow(
      button(
        waiting ? ["🎁 ", `Claim Tributes (${waiting})`] : "Claim Tributes (0 ready)",
        waiting > 0 && G.settle.collectRewards,
        "gold",
      ),
      button("⚙️ Configure Proxies", () => G.settle.openOthersoulEditor(own)),
    ),
    estate(),
  ];
}

function estate() {
  if (!hasCitadel()) return empty("Build a Dominion Citadel in your Origin Town first.");
  // Only an explicit false counts as opted out; a save without the field shows the wards.
  if (G.state.conquestOptIn !== false) return renderBastionWards();
  return button("Opt In to Dominion Citadel", () => showOptInPopup(() => G.ui.rerender()), "gold wide");
}

function collectRewards() {
  // Lays today's yield aside first, so that it is collected too. collect() then empties the
  // waiting list, which is why the save has to follow it.
  G.settle.payout();
  if (!tributesDue().length) return G.toast("No daily tributes ready to collect yet.", "info");
  const lines = collect();
  // Three points a tribute, but at least four: one tribute gives 4, two give 6.
  G.guilds.addXp("conquest", Math.max(4, 3 * lines.length));
  G.leaveMessage("conquest", "Proxies Returned: Stronghold Tributes", lines.join("\n"));
  G.save();
  const close = () => {
    G.ui.closePopup();
    G.ui.rerender();
  };
  sitePopup(
    { dim: true },
    glory(picture("places/bld_conqueror_guild")),
    h("h2", {}, "Proxies Returned!"),
    h("p", {}, `Collected tributes from ${lines.length} Stronghold Seats:`),
    card(lines.map((line) => h("p", {}, `• ${line}`))),
    wayOut("Splendid!", "gold wide", close),
  );
}

// ---------- Wards ----------

interface Ward {
  name: string;
  /** What it costs, and how long it lasts. */
  terms: string;
  price: Amounts;
  /**
   * In milliseconds, as it is added to Date.now().
   */
  lasts: number;
  heals?: true;
  /** Begins now, on all of the hero's Seats in this Stronghold. */
  imperial?: true;
  /**
   * The toast after raising. Without it done() saves and redraws silently, as for the signets.
   */
  told?: string;
}

const seals = (conquest: number) => ({ proofs: { conquest } });

const WARDS: Ward[] = [
  {
    name: "Iron Palisade",
    terms: "5 Seals (1d)",
    price: seals(5),
    lasts: DAY,
    told: "Iron Palisade raised (+1d)!",
  },
  {
    name: "Bulwark Renewal",
    terms: "20 Seals (12h)",
    price: seals(20),
    lasts: 12 * HOUR,
    heals: true,
    told: "Bulwark Renewal (+12h & HP 100%)!",
  },
];
/** Shown only to who has them. */
const SIGNETS: Record<string, Omit<Ward, "price" | "terms">> = {
  crownguard_s: { name: "Bastion Signet", lasts: DAY },
  crownguard_c: { name: "Citadel Signet", lasts: 3 * DAY, heals: true },
  crownguard_e: { name: "Imperial Signet", lasts: 7 * DAY, heals: true, imperial: true },
};

/** The hero's Seats in one Stronghold, or inside the hall all of them. */
export function renderBastionWards(area?: string): Child[] {
  // Without an area heldSeats gives the Seats of all Strongholds, and the upkeep below then covers
  // all of them as well.
  const held = heldSeats(area);
  const { conquest = 0, crown = 0 } = G.state.proofs ?? {};
  const none = area
    ? "You hold no Stronghold Seats here yet."
    : "Claim at least one Stronghold Seat on the map first.";
  return [
    card(`Dominion Seals: ${conquest} · Sovereign Crests: ${crown} · Held Seats: ${held.length}`),
    ...(held.length ? [upkeep(held.length, area), ...held.map(seatCard)] : [empty(none)]),
  ];
}

/** The server knows whether the hero still holds them, in one Stronghold or in all. */
function askForSeats(area?: string) {
  // Several Seats in one Stronghold lead to a single request, thanks to the Set.
  const areas = new Set(heldSeats(area).map((held) => held.area));
  return Promise.all([...areas].map((one) => G.settle.pullSettlementFromServer(one)));
}

/** Who has paid for Seats that he had lost already, and hears of it only now, has his price back. */
async function refundLost(price: Amounts, seats: () => HeldSeat[], area?: string) {
  await askForSeats(area);
  // `seats` is a function because it must be evaluated after the server's answer, which may have
  // changed who holds what. One Seat still held is enough to keep the price; it is given back in
  // full only when none is left. The state itself may also be gone after the wait.
  if (!G.state || seats().length) return;
  G.gain(price);
  done();
}

function upkeep(count: number, area?: string) {
  // Three Seals a Seat, but at least five: one Seat costs 5, two cost 6, five cost 15.
  const price = seals(Math.max(5, 3 * count));
  const maintain = () => {
    if (!G.pay(price)) return;
    for (const { seat } of heldSeats(area)) {
      // careOf in the tributes counts idle days from here. A Seat last visited three days ago
      // yields 1 - 0.15 × 2 = 0.7 of its worth, and after this the full worth again.
      seat.visit = Date.now();
      // Lifts the ward to a day from now and adds nothing beyond: 5 hours left become 24, while 30
      // hours left stay 30.
      seat.rampart = Math.max(seat.rampart ?? 0, Date.now() + DAY);
    }
    done("All Stronghold Seats maintained for 24h!");
    // The price is taken and the ward shown at once; the server's answer is awaited in the
    // background and can only bring the price back.
    void refundLost(price, () => heldSeats(area), area);
  };
  return row({
    name: "Citadel Upkeep (All Seats · 1d)",
    note: `Refreshes yield decay timers across all ${count} held Seats.`,
    deed: button(`${price.proofs.conquest} Seals`, !G.shortOf(price) && maintain),
  });
}

function done(told?: string) {
  G.save();
  G.ui.rerender();
  if (told) G.toast(told, "good");
}

function seatCard({ area, record, bracket, seat }: HeldSeat) {
  // Each signet in the bag becomes a ward whose price is one piece of itself, so raise() can pay
  // for it like any other. Those the hero lacks drop out.
  const signets = Object.entries(SIGNETS).flatMap(([id, signet]) => {
    const count = own(G.state.consumables, id) ?? 0;
    return count > 0 ? { ...signet, terms: `(${count})`, price: { consumables: { [id]: 1 } } } : [];
  });
  // Rounded up, so the last ten minutes still read as 1h. Without a ward the number can be
  // negative, but then it isn't shown.
  const hours = Math.ceil(((seat.rampart ?? 0) - Date.now()) / HOUR);
  return h(
    "section",
    { class: "card seat-ward" },
    h(
      "header",
      {},
      h("b", {}, `${bracket.title} of ${record.name}`),
      isWarded(seat)
        ? h("span", { class: "warded" }, "🛡️ ", `${hours}h Warded`)
        : h("span", { class: "unwarded" }, "Unwarded"),
    ),
    bar(seat.hp, `Proxy HP: ${round(seat.hp * 100)}%`),
    [...WARDS, ...signets].map((ward) =>
      button(
        [h("span", {}, ward.name), h("small", {}, ward.terms)],
        !G.shortOf(ward.price) && (() => raise(ward, area, bracket)),
      ),
    ),
  );
}

/** On the Seats as they are by now. */
function raise({ price, lasts, heals, imperial, told }: Ward, area: string, bracket: BracketDef) {
  // A function, since it is asked three times: before paying, when the ward is applied, and after
  // the server has answered. An imperial ward takes all Seats in the area of this card, others
  // just the one whose bracket is the same object.
  const seats = () => heldSeats(area).filter((one) => imperial || one.bracket === bracket);
  // The order matters: with no Seat left, the check ends here before pay() takes anything.
  if (!seats().length || !G.pay(price)) return;
  for (const { seat } of seats()) {
    if (heals) seat.hp = 1;
    // An ordinary ward is added to what is left: 5 hours and an Iron Palisade make 29. A lapsed
    // one counts from now, not from its old end. An imperial ward disregards the time left.
    seat.rampart = (imperial ? Date.now() : Math.max(Date.now(), seat.rampart ?? 0)) + lasts;
  }
  done(told);
  void refundLost(price, seats, area);
}
