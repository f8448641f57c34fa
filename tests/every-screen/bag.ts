/** The things of the hero. */
import type { Screens, Shared } from "./shared";

/**
 * Opens item windows around one piece of gear, the first in the inventory that is not worn. The
 * shared gear helper looks it up again on each call, so the gem picker sees the adorn that was
 * just written to it.
 */
export function bag({ gear }: Shared): Screens {
  return {
    "sockets of gear": () => G.itemPopup(gear(), { allowAdorn: true }),
    "gems for a socket": () => {
      gear().adorn = [{ id: "bloodstone", t: 5 }];
      G.pickAdorn(gear(), 0);
    },
    "inventory, for many": () => {
      G.ui.open("inventory");
      Object.assign(G.ui._inv2, { cat: "weapon", more: true });
      G.ui.rerender();
    },
    "item page": () => {
      G.ui.open("inventory");
      G.ui._inv2.page = `g:${gear().uid}`;
      G.ui.rerender();
    },
    "item popup": () => G.itemPopup(gear()),
    "slot picker": () => {
      G.ui.open("equipment");
      G.$<HTMLElement>(".stone")!.click();
    },
  };
}
