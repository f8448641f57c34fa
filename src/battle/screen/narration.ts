/** The voice of a fight: its log, its banner, its floating words, and its pauses. */
import { round } from "../../basics/numbers";
import { $, h } from "../../basics/page-elements";
import { G, provide } from "../../registry";
import type { BattleActor, LogClass } from "../rules/actors";

declare module "../../registry" {
  interface Battle {
    /** Every pause of a fight. Gear and the fast setting shorten it. */
    sleep(ms: number): Promise<void>;
    /** Writes a line into the log. */
    say(msg: string, cls?: LogClass): void;
    /** Shows for a moment who does what. */
    banner(who: string, what: string): void;
    /** A word that rises from a fighter. */
    pop(target: BattleActor, text: string, cls?: string): void;
    /** A fighter glows, and the fight waits for it. */
    glow(actor: BattleActor, color: string, ms: number): Promise<void>;
    /** The bubble of the hero's Ward, as it is now; it flashes when something has touched it. */
    showWard(touched?: boolean): void;
  }
}

const SHORTEST_SHARE = 0.35;
const BANNER_MS = 1100;

export function install() {
  let hiding: ReturnType<typeof setTimeout>;
  provide(G.battle, { sleep, say, banner, pop, glow, showWard, history: [] });

  function banner(who: string, what: string) {
    const box = $("#cast-banner");
    if (!box) return;
    $("small", box)!.textContent = who;
    $("b", box)!.textContent = what;
    box.classList.add("on");
    clearTimeout(hiding);
    hiding = setTimeout(() => box.classList.remove("on"), BANNER_MS);
  }
}

function sleep(ms: number) {
  const { animTime = 0 } = G.battle.me?.gear ?? {};
  return G.fx.sleep(animTime < 0 ? round(ms * Math.max(SHORTEST_SHARE, 1 + animTime)) : ms);
}

function say(msg: string, cls: LogClass = "") {
  G.battle.history.push({ turn: Math.max(1, G.battle.turn), msg, cls, time: Date.now() });
  const feed = $("#battle-log");
  if (!feed) return;
  feed.append(h("p", { class: cls }, msg));
}

function pop(target: BattleActor, text: string, cls?: string) {
  G.fx.pop(G.battle.fxSide(target), text, cls);
}

async function glow(actor: BattleActor, color: string, ms: number) {
  G.fx.glow(G.battle.fxSide(actor), color);
  await G.battle.sleep(ms);
}

function showWard(touched = false) {
  G.fx.wardBubble(G.battle.me, G.battle.wardOn(G.battle.me));
  if (touched) G.fx.wardHit();
}
