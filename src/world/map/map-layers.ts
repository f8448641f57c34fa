/** Which kinds of sites the player wants to see on the map. */
import { keysOf } from "../../basics/own-rows";
import { h, onTap } from "../../basics/page-elements";
import type { MapEntity } from "../../bestiary/map-entity";
import { G, provide } from "../../registry";
import { SITE_KINDS } from "../site-kinds";

declare module "../../registry" {
  interface MapView {
    /** The switches, as they are stored: a change to them is the setting. */
    layers(): MapLayers;
    layerVisible(site?: MapEntity): boolean;
    /** Shows or hides the hero and the ring. */
    applyLayers(): void;
    openLayersPopup(): void;
  }
}

declare module "../../save/save-record" {
  interface Settings {
    mapLayers?: MapLayers;
  }
}

/**
 * The keys are what is stored in the settings: under a new key a switch would be on again for
 * everyone. Their order is that of the rows in the popup.
 */
const LABELS = {
  player: "Show Player",
  monsters: "Show Monsters",
  bosses: "Show Bosses & Raids",
  buildings: "Show Buildings",
  dungeons: "Show Dungeons & Spires",
  items: "Show Items & Shrines",
  settlements: "Show Settlements",
  compass: "Show Compass & Range",
};

type MapLayer = keyof typeof LABELS;
type MapLayers = Record<MapLayer, boolean>;
const LAYERS = keysOf(LABELS);

export function install() {
  provide(G.map, { layers, layerVisible, applyLayers, openLayersPopup });
}

/**
 * Fills in switches that the stored setting lacks as shown, and keeps those the player has set.
 * Each call stores a new object, so change a switch on the result of a fresh call; one kept from
 * before is no longer the setting. Before there are settings, the result is stored nowhere.
 */
function layers(): MapLayers {
  const defaults = Object.fromEntries(LAYERS.map((layer) => [layer, true])) as MapLayers;
  const settings = G.state?.settings;
  if (!settings) return defaults;
  settings.mapLayers = { ...defaults, ...settings.mapLayers };
  return settings.mapLayers;
}

function layerVisible(site?: MapEntity) {
  if (!site) return true;
  // Bosses and raids have a switch of their own, so hiding monsters leaves them on the map.
  const isGreat = site.type === "monster" && (site.rank === "boss" || site.rank === "raid");
  const layer = isGreat ? "bosses" : SITE_KINDS[site.type]?.layer;
  // A kind of site without a layer has no switch and is always shown.
  return !layer || G.map.layers()[layer];
}

function applyLayers() {
  const { player, compass } = G.map.layers();
  G.map.playerMarker?.element.toggleAttribute("hidden", !player);
  const land = G.map.map?.land;
  const visibility = compass ? "visible" : "none";
  for (const layer of ["range-fill", "range-line"]) {
    // Even without a change it would paint the whole land anew.
    if (!land?.getLayer(layer) || land.getLayoutProperty(layer, "visibility") === visibility) continue;
    land.setLayoutProperty(layer, "visibility", visibility);
  }
}

function openLayersPopup() {
  const row = (layer: MapLayer) => {
    const box = h("input", { type: "checkbox", checked: G.map.layers()[layer] });
    box.addEventListener("change", () => {
      // The switch is set before the rest, because saving and both refreshes work from the stored
      // value. `applyLayers` deals only with the hero and the ring; the sites are left to
      // `refreshSpawns`.
      G.map.layers()[layer] = box.checked;
      G.save();
      G.map.applyLayers();
      G.map.refreshSpawns(true);
    });
    return h("label", { class: "map-layer" }, LABELS[layer], box);
  };
  G.ui.popup(
    (body) => {
      const close = h("button", { class: "btn wide" }, "Close");
      onTap(close, () => G.ui.closePopup());
      body.append(h("div", { class: "site-popup" }, h("h2", {}, "Map Options"), LAYERS.map(row), close));
    },
    { x: true, dim: true },
  );
}
