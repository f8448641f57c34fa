/** A Monument of Fallen Aeons: three floors down, and free for those who keep its element. */
import { own } from "../../basics/own-rows";
import { h } from "../../basics/page-elements";
import type { MapEntity } from "../../bestiary/map-entity";
import { G } from "../../registry";
import { button, wayOut } from "../../ui/parts";
import { front, sitePopup } from "./site-popup";

/** What the last floor of a monument gives. */
export interface MonumentTheme {
  /**
   * Heading of the popup. The test also finds the theme by it in the monTheme that is handed to
   * the run.
   */
  name: string;
  /** The blessing that its end gives. */
  buffName: string;
  /**
   * Stat names with the amounts that the blessing adds. A blessing may hold several, as the
   * Tempest does with four.
   */
  buff: Record<string, number>;
}

/**
 * The popup's own additions to a theme: `el` is looked up in G.ELEMENTS for icon and colour, and
 * compared with the element of the hero's faction.
 */
interface Aeon extends MonumentTheme {
  el: string;
  aeon: string;
}

// biome-ignore format: one row a line
const MONUMENT_THEMES: Aeon[] = [
  { name: "Monument of the Sunpyre", el: "fire", aeon: "Fallen Aeon Ignis", buffName: "Blessing of Ignis", buff: { att: 0.15, mag: 0.15, exp: 0.25 } },
  { name: "Monument of the Frost-Tide", el: "water", aeon: "Fallen Aeon Gelu", buffName: "Blessing of Gelu", buff: { def: 0.15, res: 0.15, orns: 0.25 } },
  { name: "Monument of Living Stone", el: "earthen", aeon: "Fallen Aeon Terra", buffName: "Blessing of Terra", buff: { ward: 0.2, def: 0.15, luck: 0.25 } },
  { name: "Monument of the Tempest", el: "lightning", aeon: "Fallen Aeon Tonitrus", buffName: "Blessing of Tonitrus", buff: { att: 0.1, mag: 0.1, gold: 0.25, orns: 0.25 } },
];
/**
 * Both the check and the payment in `enter` use this one cost, so what is asked for and what is
 * taken cannot drift apart.
 */
const KEY = { consumables: { sealbreaker: 1 } };

/**
 * Registers the opener under `ent_` and the entity's type, as the other site popups do.
 */
export function install() {
  G.screens.ent_monument = openMonument;
}

function openMonument(monument: MapEntity) {
  // The seed picks the row, so a monument keeps its theme at every visit: seed 6 gives 6 % 4 = 2,
  // Living Stone. Without a seed it is the first row. Adding or moving rows changes the theme of
  // monuments already on the map.
  const theme = MONUMENT_THEMES[(monument.seed ?? 0) % MONUMENT_THEMES.length];
  const { name, el, aeon, buffName } = theme;
  const { icon, color } = own(G.ELEMENTS, el)!;
  // A hero without a faction counts as fire, so the Sunpyre is free to him.
  const matches = el === (G.myFaction()?.el ?? "fire");
  const keys = own(G.state.consumables, "sealbreaker") ?? 0;
  const price = matches ? "Free" : "1 Sealbreaker Key";
  // Theme and match travel with a copy, so the entity on the map stays as it was.
  const way = () => enter({ ...monument, monTheme: theme, matchFac: matches });
  sitePopup(
    { dim: true },
    front(
      monument,
      h("span", { style: { color } }, `${icon} ${name}`),
      `${aeon} · 3-Floor Walkable Monument. Defeat Gate Guardians to earn Proofs of Monument (◈), open Reliquary Chests, and receive the 2-hour ${buffName} on completion.`,
      color,
    ),
    matches
      ? h("p", { class: "public" }, "✓ Matches your Elemental Covenant, Free Entry & +Bonus Proofs!")
      : h("p", { class: "private" }, `Entry Cost: 1 Sealbreaker Key (You have ${keys})`),
    button(`Enter Monument (${price} · 3 Floors)`, way, "red wide"),
    wayOut("Leave", "wide"),
  );
}

/** A run goes on without another key. */
const isUnderWay = ({ id }: MapEntity) => !!own(G.dungeon.runs(), id);

/** The key breaks when a run has really begun. */
function enter(monument: MapEntity) {
  // This must be settled before the run starts: afterwards `isUnderWay` would be true and the key
  // would never be taken.
  const needsKey = !monument.matchFac && !isUnderWay(monument);
  if (needsKey && G.shortOf(KEY)) {
    return G.toast("Requires 1 Sealbreaker Key (or a Monument matching your Covenant).", "warn");
  }
  const { level } = G.state.player;
  G.ui.closePopup();
  G.dungeon.run({ ...monument, dtype: "monument", level }, G.tierForLevel(level));
  // G.dungeon.run may refuse, for instance while the monument is sealed. Only a run that now
  // stands under this id costs the key.
  if (needsKey && own(G.dungeon.runs(), monument.id)) {
    G.pay(KEY);
    G.save();
  }
}
