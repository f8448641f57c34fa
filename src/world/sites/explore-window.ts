/** What is behind "Explore": the walking goals of the Horizon. Until its Order stands, what there is to walk to. */
import { G, provide } from "../../registry";
import { surroundings } from "./location-window";

declare module "../../registry" {
  interface Registry {
    openExplore(): void;
  }
  interface Screens {
    explore(): void;
  }
}

export function install() {
  G.openExplore = () =>
    G.ui.modal(G.t("explore") || "Explore", [{ key: "explore", label: "Explore", render }], "explore");
  provide(G.screens, { explore: () => G.openExplore() });
}

function render(body: HTMLElement) {
  if (G.traveler) G.traveler.renderPersonal(body);
  else body.append(surroundings());
}
