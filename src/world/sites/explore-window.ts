/** The window behind "Explore". */
import { G } from "../../registry";

/**
 * Offers one modal with a single tab, filled by `G.traveler.renderPersonal`, through two doors:
 * `G.openExplore` and the screen `explore`, which merely calls the former.
 */
declare module "../../registry" {
  interface Registry {
    openExplore(): void;
  }
  interface Screens {
    explore(): void;
  }
}

export function install() {
  const render = (body: HTMLElement) => G.traveler.renderPersonal(body);
  G.openExplore = () =>
    G.ui.modal(G.t("explore") || "Explore", [{ key: "explore", label: "Explore", render }], "explore");
  G.screens.explore = () => G.openExplore();
}
