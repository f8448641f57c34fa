/** Which tribute a Seat yields: one of three that are offered to its holder. */
import { type Child, h } from "../../basics/page-elements";
import { G } from "../../registry";
import { button, dialog, picture, row, section, wayOut, wordOf } from "../../ui/parts";
import { type BracketDef, heldSeats, isOwn, type SettlementArea, seatIn, titleOf } from "./seats";

declare module "../../registry" {
  interface Settle {
    /** Lets the hero choose the tribute of a Seat that he has won. */
    chooseReward(area: SettlementArea, bracket: BracketDef): void;
  }
}

export function install() {
  // The content is handed over as a function that builds it from the Seat's present state. Here
  // choice gets closePopup, so an accepted pick shuts the offer, while a pick for a lost Seat just
  // redraws.
  G.settle.chooseReward = (area, bracket) =>
    dialog(
      "house tribute-offer",
      () => [
        h("h2", {}, `${bracket.title} of ${area.name}: Tribute Offer`),
        h("p", {}, "Pick 1 of 3 offered daily rewards:"),
        choice(area, bracket, G.ui.closePopup),
        wayOut("Later", "wide"),
      ],
      { dim: true, over: true },
    );
}

/** Of the Seat on show when it is the hero's, else of his first one here. */
export function tributesOf(area: SettlementArea, shown: BracketDef): Child[] {
  const held = heldSeats(area.id).map(({ bracket }) => bracket);
  // Compared by identity, so `shown` must be the very object that heldSeats hands out. Without a
  // Seat here this is undefined, and the first three entries of REWARDS appear as mere promises.
  const bracket = held.find((one) => one === shown) ?? held.at(0);
  return [
    wordOf("Three carts stand in the yard. You may keep one."),
    h(
      "p",
      { class: "note" },
      "The Seat-holder controls the daily tributes this Stronghold yields. Collect daily tributes at your Dominion Citadel.",
    ),
    bracket
      ? section(`Select Daily Tribute for ${titleOf(bracket)} Seat:`, choice(area, bracket))
      : Object.values(G.settle.REWARDS).slice(0, 3).map(promise),
  ];
}

function promise({ n, img }: (typeof G.settle.REWARDS)[string]) {
  const note = "Claim a Seat here to select this daily Stronghold tribute.";
  return row({ image: picture(img), name: n.toUpperCase(), note });
}

function choice(area: SettlementArea, bracket: BracketDef, then = () => {}) {
  const seat = seatIn(area, bracket);
  // offers draws and saves three keys when the slot has no full set yet, so merely drawing this
  // choice can write to the save.
  const carts = G.settle.offers(seat).map((key) => {
    const { n, img } = G.settle.REWARDS[key];
    const isChosen = key === seat.reward;
    const choose = () => {
      // Looked up again at the click, for the Seat may have changed hands since the buttons were
      // drawn.
      const now = seatIn(area, bracket);
      if (!isOwn(now)) return G.ui.rerender(); // lost meanwhile
      // Set before the sync and the save, so that both find the new key. Tributes that already
      // wait keep the key they were made with.
      now.reward = key;
      G.settle.syncSettlementSlot(area.id, bracket.k);
      G.save();
      then();
      G.ui.rerender();
      G.toast(`Reward set: ${n}`, "good");
    };
    const label = h("span", {}, h("b", {}, n.toUpperCase()), " · ", isChosen ? "Active ✓" : "Select");
    return button([picture(img), label], choose, isChosen ? "on" : "");
  });
  return h("div", { class: "carts" }, carts);
}
