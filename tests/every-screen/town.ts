/** The town, and what its buildings do. */
import type { Screens, Shared } from "./shared";

export function town({ enter, gear }: Shared): Screens {
  // Calling smithy opens the building and gives it back, so one call both draws the window and
  // supplies the argument for the upgrade.
  const smithy = enter("b_blacksmith");
  return {
    "a catch": () => {
      G.state.fishing.log = [{ name: "Sunken Mythic Coffer", at: Date.now() + 1000 }];
      enter("b_fishing_hut")();
    },
    "friends to visit": () => {
      const originTown = { name: "Lighthouse of Hypatia", lat: 50, lng: 20 };
      const friend = { id: "2", name: "Wandering Hypatia", level: 112, originTown, online: true };
      const lists = { incoming: [], outgoing: [], invites: [], party: null };
      // One friend has a town of origin and the other has none, so both kinds of row are shown.
      G.social.st = {
        me: "1",
        friends: [friend, { ...friend, id: "3", name: "Halvenir", originTown: undefined }],
        ...lists,
      };
      enter("b_wayvessel")();
      // The window is drawn by now; the invented friends are taken away so that later screens
      // don't find them.
      G.social.st = null;
    },
    structures: () => {
      G.ui._areaDev = { side: "decor" };
      G.town.openDirectory();
    },
    "area details": () => G.town.openDirectory("area_details"),
    "a building that can be built": () => {
      G.town.openDirectory("buildings");
      G.$$(".gallery article")[5].click();
    },
    "a place for a building": () => G.placeBuilding("b_shop"),
    vault: () => G.town.vaultDialog("dep"),
    "question of the smith": () => G.town.upgradeGearConfirm(smithy(), gear().uid),
    "gear in the fire": () => {
      // Both hammers are used before the upgrade begins. The filter is set after it, and the last
      // call draws the smithy with both changes.
      for (const id of ["galar_hammer", "myrkheim_hammer"]) G.useConsumable(id);
      G.town.upgradeGear(smithy(), gear().uid);
      G.town._smithFilter.slot = "upgrading";
      smithy();
    },
    "gear from the fire": () => {
      // Counts on an item that is already forging, as the entry above leaves one. Its end is moved
      // to now, before the smithy is drawn.
      const done = G.state.inventory.find(({ forging }) => forging)!;
      done.forging!.endsAt = Date.now();
      smithy();
    },
    "gear for sale": () => {
      enter("b_shop")();
      G.ui.modalTab("sell");
      G.$$(".wares .tick-box")[1].click();
    },
    "a crucible at work": () => {
      // Gives one batch whose time is long past (1 ms after the epoch) and one that ends in 3e6
      // ms, or 50 minutes. The window was drawn before the queue was set, hence the rerender.
      enter("b_refinery")().queue = [1, Date.now() + 3e6].map((at) => ({ k: "crystal", n: 10, at }));
      G.ui.rerender();
    },
  };
}
