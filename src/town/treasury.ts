/** The vault of the Keep: gold that lies safe, and the way in and out. */

import { clamp, fmt } from "../basics/numbers";
import { h } from "../basics/page-elements";
import { G } from "../registry";
import { button, buttonRow, dialog, wayOut } from "../ui/parts";

declare module "../registry" {
  interface Town {
    /** Asks how much gold goes into the vault, or comes out of it. */
    vaultDialog(way: keyof typeof WAYS): void;
  }
}

/**
 * The keys are the two ways that the type allows; `none` is told instead of the dialog when there
 * is nothing to move.
 */
const WAYS = {
  dep: {
    title: "Deposit Gold",
    verb: "Deposit",
    source: "In your pouch:",
    none: "You have no gold to deposit.",
  },
  wd: { title: "Withdraw Gold", verb: "Withdraw", source: "In the vault:", none: "The vault is empty." },
};
/**
 * The buttons stand in this order.
 */
const SHARES = { "25%": 0.25, "50%": 0.5, MAX: 1 };

export function install() {
  G.town.vaultDialog = vaultDialog;
}

export function treasury() {
  // Read anew at each drawing: with an empty vault the withdrawal gets `false` in place of a deed.
  const stashed = G.town.vault();
  return h(
    "section",
    { class: "treasury" },
    h("h3", {}, "Treasury Gold Vault"),
    h("p", {}, h("span", {}, "Stashed Gold:"), " ", h("b", {}, `● ${fmt(stashed)}`)),
    buttonRow(
      button("Deposit Gold", () => G.town.vaultDialog("dep")),
      button("Withdraw Gold", stashed > 0 && (() => G.town.vaultDialog("wd"))),
    ),
  );
}

/** What can be moved this way. */
const limitOf = (way: keyof typeof WAYS) => Math.floor(way === "dep" ? G.state.player.gold : G.town.vault());

function vaultDialog(way: keyof typeof WAYS) {
  const { title, verb, source, none } = WAYS[way];
  // Holds for the dialog as it opens. `move` asks for the limit again, since the gold may have
  // changed by the time the button is pressed.
  const limit = limitOf(way);
  if (limit <= 0) return G.toast(none, "warn");
  const field = h("input", { type: "number", min: "1", max: String(limit), value: String(limit) });
  // At least 1, even where the share rounds down to nothing: 25% of 3 gold is 0.75, floored to 0,
  // then lifted to 1.
  const take = (share: number) => {
    field.value = String(clamp(Math.floor(limit * share), 1, limit));
  };
  dialog("asked", () => [
    h("h2", {}, title),
    h("label", { class: "field" }, h("span", {}, source, " ", h("b", {}, `${fmt(limit)}●`)), field),
    buttonRow(Object.entries(SHARES).map(([label, share]) => button(label, () => take(share)))),
    buttonRow(
      wayOut("Cancel"),
      button(verb, () => move(way, Math.floor(Number(field.value))), "gold"),
    ),
  ]);
}

function move(way: keyof typeof WAYS, gold: number) {
  // Written as a negation so that NaN is refused too, as every comparison with it is false. An
  // empty field gives 0 and fails as well.
  if (!(gold > 0 && gold <= limitOf(way))) return G.toast("Invalid amount.", "bad");
  // A deposit of 300 takes `{ gold: 300 }` and gives `{ vaultGold: 300 }`; a withdrawal swaps the
  // two.
  const [from, to] = way === "dep" ? [{ gold }, { vaultGold: gold }] : [{ vaultGold: gold }, { gold }];
  // The gain hangs on the payment: given without it, the gold would exist twice.
  if (G.pay(from)) G.gain(to);
  G.save({ syncNow: true });
  G.ui.closePopup();
  G.ui.rerender();
  G.toast(
    way === "dep"
      ? `Deposited ${fmt(gold)} gold into the vault.`
      : `Withdrew ${fmt(gold)} gold from the vault.`,
    "good",
  );
}
