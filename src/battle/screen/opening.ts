/** How the screen of a fight opens: its backdrop, the hero's figure, and what was left of the fight before. */
import { $ } from "../../basics/page-elements";
import { G } from "../../registry";

/**
 * Clears the log and the ally cards of the last fight, shows the battle, then sets the backdrop
 * and the hero's figure. It reads `ent` and `opts` from G.battle, so both must be set before the
 * call.
 */
declare module "../../registry" {
  interface Battle {
    openScreen(): void;
  }
}

export function install() {
  G.battle.openScreen = openScreen;
}

function openScreen() {
  const { ent, opts } = G.battle;
  wireHeader();
  $("#battle")?.classList.remove("acting");
  $("#battle-log")?.replaceChildren();
  $("#summon-wrap")?.replaceChildren();
  G.ui.showBattle(true);
  G.battleBg.set(G.battleBg.pick(ent, opts));
  G.fx.reset();

  const { sprite, filter } = G.heroLook();
  const figure = $<HTMLImageElement>("#hero-sprite");
  if (figure) {
    // Drops any scale set on the element itself, which would otherwise carry over into this fight.
    figure.style.scale = "";
    figure.style.filter = filter;
    G.setSprite(figure, `assets/heroes/${sprite}_side.png`, "R");
  }
  G.cosm.applyPlayer();
}

function wireHeader() {
  const log = $("#btn-battle-log");
  const info = $("#btn-battle-opts");
  // Assigning onclick replaces the handler of the fight before, so repeated openings do not stack
  // up.
  if (log) log.onclick = () => G.battle.openLogModal("log", { only: true });
  if (info) info.onclick = () => G.battle.openLogModal("overview");
}
