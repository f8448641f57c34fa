/** The services of the Altar of Torment: how hard the world may be, and chisels that put its pain into gear. */

import type { Item } from "../bag/item-model";
import { round } from "../basics/numbers";
import { own } from "../basics/own-rows";
import { h } from "../basics/page-elements";
import { G } from "../registry";
import { MOST_TORMENT } from "../town/torment";
import { ware } from "../town/windows/wares";
import { battlements, button, buttonRow, card, dialog, empty, wayOut } from "../ui/parts";

/**
 * Tells the compiler of the function; install puts it there at run time.
 */
declare module "../registry" {
  interface Guilds {
    /** Gear for the Demiurge's Chisels. */
    openAbaddonTools(): void;
  }
}

const CHISEL = { consumables: { godmaking_tools: 1 } };
/**
 * Gear beyond this many is left out of the window. Infused pieces drop out of the filter, so later
 * ones move up when it is opened again.
 */
const SHOWN = 25;

export function install() {
  G.guilds.openAbaddonTools = openDemiurgeChisels;
}

/**
 * The figures are worked out from the level at drawing: level 4 reads +20% rewards, +12% gear,
 * +80% HP and a 4% chance.
 */
export function tormentCard() {
  const level = G.anguish.level();
  // Returns the handler instead of acting, so that drawing the buttons changes nothing. The level
  // is read again at the click, and the page is drawn anew to show it.
  const turn = (step: number) => () => {
    G.anguish.set(G.anguish.level() + step);
    G.guilds.addXp("anguish", 2);
    G.save();
    G.ui.rerender();
  };
  return card(
    battlements(level, MOST_TORMENT),
    h("b", { class: "torment" }, `🔥 Torment Intensity: Level ${level}/${MOST_TORMENT}`),
    h("p", {}, `+${level * 5}% Rewards · +${level * 3}% Tormented Gear`),
    h("p", {}, `Monster HP +${level * 20}% · ATK/MAG +${level * 10}% · Boss Seal Chance: ${level}%`),
    buttonRow(
      button("− Lower", level > 0 && turn(-1)),
      button("+ Raise Torment", level < MOST_TORMENT && turn(1), "red"),
    ),
    button("🔨 Demiurge's Chisels", () => G.guilds.openAbaddonTools(), "wide"),
  );
}

const chisels = () => own(G.state.consumables, "godmaking_tools") ?? 0;

/**
 * Either quality from 1.7, shown as 170%, or level 10 is enough. Gear still in the forge or
 * already tormented is left out.
 */
function openDemiurgeChisels() {
  const gear = G.state.inventory.filter(
    ({ forging, anguished, q, lvl }) => !forging && !anguished && (q >= 1.7 || lvl >= 10),
  );
  dialog("asked order", () => [
    h("h2", {}, "Demiurge's Chisels (Altar of Torment)"),
    h(
      "p",
      {},
      `Held Chisels: ${chisels()}.`,
      " ",
      "Infuses Mythic or Level 10+ gear with the Tormented trait (+3% per Altar Level) and +5% base quality.",
    ),
    ...gear.slice(0, SHOWN).map(blank),
    !gear.length && empty("No Mythic (170%+) or Level 10+ un-tormented gear found."),
    wayOut("Close", "wide"),
  ]);
}

function blank(item: Item) {
  const { uid, q, tier } = item;
  // Without a chisel this is false, and the button has no deed.
  const carve = chisels() > 0 && (() => infuse(uid));
  return ware(item, `${round(q * 100)}% Quality · T${tier}`, button("Infuse", carve));
}

/**
 * Finds the item again by its id, and leaves before paying if it is gone or already tormented.
 * Quality rises by 0.05 up to 2 and never falls: 1.7 becomes 1.75, 1.97 becomes 2, and 2.3 stays
 * 2.3.
 */
function infuse(uid: string) {
  const item = G.itemByUid(uid);
  if (!item || item.anguished) return;
  if (!G.pay(CHISEL)) return G.toast("Requires Demiurge's Chisels.", "bad");
  // The best relics of the Enclave lie above what a chisel can reach.
  Object.assign(item, { anguished: true, q: Math.max(item.q, Math.min(2, item.q + 0.05)), assessed: true });
  G.guilds.addXp("anguish", 8);
  G.save();
  G.ui.closePopup();
  G.ui.rerender();
  G.toast(`${G.itemName(item)} infused with Torment!`, "good");
}
