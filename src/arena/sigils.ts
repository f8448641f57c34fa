/** Arena Sigils: monsters leave them, gold buys them, and each duel takes one. */

import { chance, randInt } from "../basics/chance";
import { $, h } from "../basics/page-elements";
import { hasBossRank } from "../bestiary/map-entity";
import { G, layer } from "../registry";
import { button, holdButton } from "../ui/parts";
import { ENTRY } from "./duels";

declare module "../registry" {
  interface Battle {
    /** Sigils that this fight has brought, until its result has told of them. */
    _sigils?: number;
  }
}

declare module "../save/save-record" {
  interface SaveState {
    /** Arena Sigils. */
    arenaTokens?: number;
  }
}

const FIRST_SIGILS = 10;
const CHANCE = 0.15;
const TEN_SIGILS = { gold: 5000 };

export function install() {
  G.bus.on("fightEnd", (win) => win && !G.battle.opts.pvp && find());
  layer(G.ui, "battleResult", (earlier) => (...outcome) => {
    earlier(...outcome);
    const { _sigils } = G.battle;
    if (_sigils) $("#popup-body .reward-list")?.append(h("p", {}, "⚔ ", `Arena Sigil ×${_sigils}`));
    G.battle._sigils = 0;
  });
}

function find() {
  const { ent } = G.battle;
  const found = ent.type === "raid" ? 5 : hasBossRank(ent) ? randInt(1, 3) : chance(CHANCE) ? 1 : 0;
  if (!found) return;
  G.gain({ arenaTokens: found });
  G.battle._sigils = found;
}

/** Whoever comes to the arena for the first time with none finds some. */
export function welcome() {
  if (G.state.arenaTokens === undefined) G.gain({ arenaTokens: FIRST_SIGILS }, "first Arena Sigils");
}

export const sigils = () => G.state.arenaTokens ?? 0;

export function buyButton() {
  const buy = () => {
    if (!G.pay(TEN_SIGILS)) return G.toast("Requires 5,000● Gold.", "warn");
    G.gain({ arenaTokens: 10 });
    G.save();
    G.toast("+10 Arena Sigils!", "good");
    G.ui.rerender();
  };
  return button("+10 Sigils (5,000●)", !G.shortOf(TEN_SIGILS) && buy);
}

/** A fight that costs a Sigil begins after a short hold. */
export function entryButton(label: string, fight: () => void, refusal = "No Arena Sigils left!") {
  const begin = () => (G.shortOf(ENTRY) ? G.toast(refusal, "bad") : fight());
  const hold = holdButton(label, begin, "gold big wide");
  hold.disabled = !sigils();
  return hold;
}
