/** The Aeon Workshop, where Spire Shards are spent. */

import { fmt } from "../../basics/numbers";
import { type Child, h } from "../../basics/page-elements";
import { G, provide } from "../../registry";
import { button, card, facts, niche, picture, tabs, WITH_WAY_OUT, wayOut } from "../../ui/parts";
import { sitePopup } from "../../world/sites/site-popup";
import { celestialClasses } from "./celestial-classes";
import { construction } from "./construction";
import { forge } from "./forge";

declare module "../../registry" {
  interface Tower {
    /** Opens the Workshop, also where none is built; without a tab, on the one that was last open. */
    openCelestialSpire(tab?: WorkshopTab): void;
  }
  interface Ui {
    _workshopTab?: WorkshopTab;
  }
}

type WorkshopTab = "construct" | "forge" | "order";

/**
 * The constant keys let tabs() hand turnTo a WorkshopTab instead of any string.
 */
const TABS = [
  { key: "construct", label: "🏗️ Construct Spires" },
  { key: "forge", label: "⚒️ Forge & Classes" },
  { key: "order", label: "⚔️ Spire-Bane Order" },
] as const;

/**
 * Functions, not finished content: only the open tab is built, and from the state at that moment.
 * The Record type demands an entry for each tab.
 */
const ROOMS: Record<WorkshopTab, () => Child> = {
  construct: construction,
  forge: () => [forge(), celestialClasses()],
  order: spireBane,
};

export function install() {
  provide(G.tower, { openCelestialSpire });
  G.townUI.aeon = () => G.tower.openCelestialSpire();
}

/**
 * Every purchase calls this without a tab to refresh the window, and the remembered tab keeps the
 * hero where he was. Before any tab was opened it is the construction.
 */
function openCelestialSpire(tab: WorkshopTab = G.ui._workshopTab ?? "construct") {
  G.tower.init();
  // Stored before the content is drawn, so buttons in it that reopen the Workshop come back to
  // this tab.
  G.ui._workshopTab = tab;
  const { player, towerShards } = G.state;
  const turnTo = (other: WorkshopTab) => {
    G.ui.closePopup(); // the next one begins at its top
    G.tower.openCelestialSpire(other);
  };
  sitePopup(
    WITH_WAY_OUT,
    h("h2", {}, "✨ AEON WORKSHOP"),
    facts([[`Banked Spire Shards · Lv ${player.level}`, `✨ ${fmt(towerShards)}`]]),
    tabs(TABS, tab, turnTo),
    h("div", { class: "aeon-workshop" }, ROOMS[tab]()),
    wayOut("Close", "wide"),
  );
}

/** The Order that collects what is left of the Titans. */
function spireBane() {
  // Guilds and proofs may be missing, as may their entry for this Order; he then counts as rank 1
  // with 0 shards.
  const { guilds, proofs } = G.state;
  const enter = () => {
    G.ui.closePopup();
    G.guilds.openHall("falling");
  };
  return card(
    niche(picture("places/bld_titanfelled_guild")),
    h("h3", {}, "Spire-Bane Order", " · ", `Rank ${guilds?.falling?.lvl ?? 1}`),
    h("p", {}, [
      `Colossus Shards: ${proofs?.falling ?? 0}`,
      " · ",
      "Earned inside Spires from Guardians (+1/+3) and Summit Colossi (+8).",
    ]),
    button("⚔️ Enter Spire-Bane Order & Exchange", enter, "wide gold"),
  );
}
