/** The four factions. Whoever joins one strikes harder with its element, and withstands it. */

import { round } from "../basics/numbers";
import { own } from "../basics/own-rows";
import { h } from "../basics/page-elements";
import { FACTION_LEVEL, type FactionDef } from "../data/factions";
import { G, layer, provide } from "../registry";
import { holdButton, row, WITH_WAY_OUT, wayOut } from "../ui/parts";
import { isQuiet } from "../ui/windows/back-stack";
import { sitePopup } from "./sites/site-popup";

declare module "../registry" {
  interface Registry {
    /** The hero's faction, if he has joined one. */
    myFaction(): FactionDef | undefined;
    /** "🔥 Order of the Pyre", or "None". */
    factionLabel(): string;
    /** Lets the player choose. */
    chooseFaction(): void;
  }
}

declare module "../save/save-record" {
  interface Player {
    faction?: string;
  }
  interface SaveState {
    /** The same, for records whose player knows of none. */
    faction?: string;
  }
}

const STRONGER = 1.25;
const WITHSTOOD = 0.8;
const LOOK_BEATS = 5;

export function install() {
  provide(G, { myFaction, factionLabel, chooseFaction });
  layer(G.battle, "calcDamage", (earlier) => (attacker, target, skill, options) => {
    const hit = earlier(attacker, target, skill, options);
    const { me } = G.battle;
    if (skill?.el && skill.el === G.myFaction()?.el) {
      if (attacker === me) hit.dmg = round(hit.dmg * STRONGER);
      if (target === me) hit.dmg = round(hit.dmg * WITHSTOOD);
    }
    return hit;
  });

  let offered = false;
  G.bus.on("beat", (beats) => {
    if (offered || beats % LOOK_BEATS || !isReady()) return;
    offered = true;
    G.chooseFaction();
  });
}

/** Once a start the question comes by itself, when the hero is old enough and nothing else goes on. */
function isReady() {
  return G.state.player.level >= FACTION_LEVEL && !G.myFaction() && isQuiet();
}

function myFaction() {
  const { state } = G;
  state.player.faction ??= state.faction;
  return own(G.FACTIONS, state.player.faction);
}

function factionLabel() {
  const faction = G.myFaction();
  return faction ? `${faction.icon} ${faction.name}` : "None";
}

function chooseFaction() {
  sitePopup(
    WITH_WAY_OUT,
    h("h2", {}, "Join a Faction"),
    h(
      "p",
      {},
      "Your faction governs the Kingdoms you may join, your elemental affinity, and special class paths.",
    ),
    h("div", { class: "factions" }, Object.entries(G.FACTIONS).map(factionRow)),
    wayOut("CHOOSE LATER", "wide"),
  );
}

function factionRow([key, { name, el, icon, desc }]: [string, FactionDef]) {
  const { color = "#ffd36b", name: element = el } = own(G.ELEMENTS, el) ?? {};
  const join = () => {
    G.state.faction = G.state.player.faction = key;
    G.save({ syncNow: true });
    G.ui.closePopup();
    G.ui.rerender();
    G.toast(`You join the ${name}!`, "good");
  };
  return row({
    image: h("span", { class: "crest", style: { "--c": color } }, icon),
    name,
    quality: color,
    note: [
      h("p", {}, desc),
      h("p", {}, `• Boosts ${element.toLowerCase()}-based magic (+25% damage)`),
      h("p", {}, `• Strong against ${element.toLowerCase()} (-20% damage taken)`),
    ],
    deed: holdButton("HOLD TO JOIN", join, "green wide"),
  });
}
