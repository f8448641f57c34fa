/** Orders that players found. */
import type { PlayerOrder } from "../../src/player-orders/record";
import type { Screens } from "./shared";

/**
 * Puts the hero into an Order of players and opens its pages. ownOrder writes a complete Order
 * into the state, and its argument adds what a certain page needs, such as a temple or research.
 * The directory can also be opened without calling it.
 */
export function playerOrders(): Screens {
  const ownOrder = (more: Partial<PlayerOrder> = {}) => {
    const pools = { orns: 45_678, florens: 345_678, myContrib: 12_345, raidsSlain: 12 };
    const order = {
      id: "o",
      name: "Wolves of the First Light",
      role: "Arch-Magister",
      benched: true,
      ...pools,
    };
    // The whole Order is replaced, so extras from an earlier screen vanish. Since more is spread
    // last, it wins over the defaults; the assigned object is also returned.
    return (G.state.kingdom = { ...order, lastDonateAt: Date.now(), ...more });
  };

  return {
    "Order of players": () => {
      ownOrder();
      G.ui.open("kingdom");
    },
    "Order Trials of today": () => {
      ownOrder({ gauntletDoneAt: Date.now() });
      G.ui.open("kingdom", "gauntlet");
    },
    "temple of an Order": () => {
      ownOrder({ temple: { exp: Date.now() + 4e7 } });
      G._kResTab = "temples";
      G.ui.open("kingdom", "temple");
    },
    "hexes of an Order": () => {
      // The hex runs until 4e7 milliseconds from now, about 11 hours, so it is still active when
      // drawn.
      ownOrder({ research: { hex_frailty: Date.now() + 4e7 } });
      G._kResTab = "hexes";
      G.ui.open("kingdom", "research");
    },
    "directory of the Orders": () => {
      // The listed Order and the hero's own are one and the same object.
      G.state.playerOrders = [ownOrder()];
      G.openKingdomDirectory();
    },
    "founding of an Order": () => {
      G.openKingdomDirectory();
      G.$(".kingdom-directory > .btn")!.click();
    },
  };
}
