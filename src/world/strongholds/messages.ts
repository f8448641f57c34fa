/** What travellers have carved into the stone of a Stronghold. */
import { own } from "../../basics/own-rows";
import { h } from "../../basics/page-elements";
import { G } from "../../registry";
import { button, buttonRow, dialog, empty, picture, scene, typed, wayOut, wordOf } from "../../ui/parts";
import type { SettlementArea } from "./seats";

declare module "./seats" {
  interface SettlementRecord {
    /**
     * rec makes a new record without this list, so code that reads it has to fall back to an empty
     * one.
     */
    messages?: StoneMessage[];
  }
}

export interface StoneMessage {
  by: string;
  text: string;
  at: number;
}

/**
 * New messages are added at the end of the list, so the last eight are taken and turned round. Of
 * ten stored, the tenth stands first and the third last.
 */
const SHOWN = 8;
const LONGEST = 80;
const CHISEL = { consumables: { rune_chisel: 1 } };
const SEALS = { proofs: { conquest: 2 } };

export function carvedMessages(area: SettlementArea) {
  const { messages = [] } = G.settle.rec(area);
  const chisels = own(G.state.consumables, "rune_chisel") ?? 0;
  // A single chisel is enough to be used first; Seals are charged only when there is none.
  const price = chisels ? CHISEL : SEALS;
  return [
    scene(picture("places/settlement")),
    wordOf("Mind your spelling. Stone has no second thoughts."),
    messages.length
      ? messages.slice(-SHOWN).reverse().map(stone)
      : [
          empty("There have been no messages engraved here yet."),
          h(
            "p",
            { class: "note" },
            "Use a Rune Chisel (or 2 Dominion Seals) to carve a message for other travelers and Seat-holders.",
          ),
        ],
    button(
      `🪨 Leave Message (${chisels ? `Rune Chisel: ${chisels}` : "2 Seals"})`,
      !G.shortOf(price) && (() => carve(area, price)),
      "wide",
    ),
  ];
}

function stone({ by, text }: StoneMessage) {
  return h("blockquote", {}, h("b", {}, typed(by || "Traveler")), h("p", {}, typed(text)));
}

function carve(area: SettlementArea, price: typeof CHISEL | typeof SEALS) {
  const placeholder = "Engrave a short stone message...";
  const field = h("input", { placeholder, maxlength: String(LONGEST) });
  const engrave = () => {
    const text = field.value.trim();
    if (!text) return G.toast("Write a message first.", "warn");
    // Payment comes after the check for blank text, so an empty message costs nothing. If it
    // fails, nothing is written and the dialog stays open with the text.
    if (!G.pay(price)) return;
    const record = G.settle.rec(area);
    const by = G.state.player.name || "Traveler";
    record.messages = [...(record.messages ?? []), { by, text, at: Date.now() }];
    G.save();
    G.ui.closePopup();
    G.ui.rerender();
    G.toast("Message carved into the stronghold stone!", "good");
  };
  // The two prices are told apart by identity. That works because carvedMessages hands over the
  // constant itself; a copy of CHISEL would be labelled as Seals.
  const cost = price === CHISEL ? "1 Rune Chisel" : "2 Dominion Seals";
  dialog("asked", () => [
    h("label", { class: "field" }, h("span", {}, `Carve Message in ${area.name}`), field),
    buttonRow(wayOut("Cancel"), button(`Engrave (${cost})`, engrave, "gold")),
  ]);
}
