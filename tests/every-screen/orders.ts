/** The Orders of the world, and the way of the Horizon. */
import type { Screens } from "./shared";

/**
 * Shows the halls of the Orders and the page of the Horizon with progress already made. wayfarer
 * fills the traveler state, and onPage opens the explore page on top of it before acting there.
 * The hall screens for other Orders raise karma or experience, or add a ring, right before the
 * hall opens. Some of these additions pile up, as rings are pushed and experience is added again
 * on each call.
 */
export function orders(): Screens {
  /** A long way with the Order of the Horizon: Imprints, Shades, and goals that were reached. */
  const wayfarer = () => {
    // The object is changed in place and never written back, so state() has to return the live
    // one.
    const order = G.traveler.state();
    const imprint = {
      name: "Focused Monster Aspect",
      tier: 5,
      img: "aeon/relic",
      reqSteps: 2640,
      startedAt: 1,
    };
    // The two Imprints stand at 0 and 1234 steps of the required 2640, so one is untouched and one
    // is partly done.
    const slots = [0, 1].map((i) => ({ id: `asp_${i}`, steps: 1234 * i, ...imprint }));
    const might = { tier: 10, lvl: 12, wins: 123, hp: 12_345, atk: 1234, def: 1234, spd: 30 };
    const manifests = ["wolf", "imp", "bat", "harpy"].map((mid) => ({
      id: mid,
      mid,
      name: "Cloud before the Moon",
      sprite: mid,
      ...might,
    }));
    // The third slot stays null, which gives the picker both cases: slot 0 holds an Imprint and
    // slot 2 is empty.
    Object.assign(order, { slots: [...slots, null], manifests, party: ["wolf", "imp"], aspectsInv: 123 });
    Object.assign(order, { guildLvl: 88, dailyMeters: 9000, weeklyMeters: 123_456 });
    order.dailyClaimed = [true, false, false];
  };

  // The order matters: the state is filled before the page is drawn from it, and act may click on
  // things that exist only after drawing.
  const onPage = (act: () => unknown) => () => {
    wayfarer();
    G.ui.open("explore");
    act();
  };

  return {
    ...Object.fromEntries(
      (["shop", "forfeit", "craft", "lb"] as const).map((room) => [
        `${room} of the Enclave`,
        () => {
          G.guilds.ensure("monument").karma = 24;
          // Spreads a generated ring into a new object so that its q can be overridden with 1.9.
          G.state.inventory.push({ ...G.makeItem("ring", 9), q: 1.9 });
          G.guilds.openHall("monument", null, room);
        },
      ]),
    ),
    "shop of the Citadel": () => G.guilds.openHall("conquest", null, "shop"),
    "Order milestones": () => {
      G.guilds.addXp("monument", 9000);
      G.guilds.openMilestonesModal("monument");
    },
    "seals of an Order": () => {
      G.guilds.openHall("monument");
      G.$(".seals .orb")!.click();
    },
    "way of today": onPage(() => {}),
    "goal of the day": onPage(() => G.$(".goal .orb")!.click()),
    "groups that roam": onPage(() => G.$("h3 .orb")!.click()),
    "Horizon milestones": onPage(() => G.$(".rank-plate")!.click()),
    "Imprint in a slot": onPage(() => G.traveler.openPicker(0)),
    "Imprints to choose from": onPage(() => G.traveler.openPicker(2)),
    "Horizon hall": () => {
      wayfarer();
      G.traveler.openHall();
    },
    "Order Exchange": () => {
      G.traveler.openHall();
      // Index 1 is the second button of the strip, so this depends on the order of the buttons.
      G.$$("#modal-body .strip button")[1].click();
    },
    chisels: () => {
      G.state.inventory.push({ ...G.makeItem("ring", 9), q: 1.9, anguished: false });
      G.guilds.openAbaddonTools();
    },
  };
}
