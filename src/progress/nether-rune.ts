/**
 * The Nether Rune: it answers to a Demiurge's Chisel, to tormented gear and to monuments. The first blow that its
 * target survives, strikes once more.
 */

import { round } from "../basics/numbers";
import { alive } from "../battle/rules/sides";
import { G, layer } from "../registry";

declare module "../registry" {
  interface Battle {
    /** The rune waits for a blow; one fight may leave that to the next. */
    _astralCharged: boolean;
  }
}

const SHARE = 0.4;
/** What a blow counts as that has done nothing. */
const LEAST_BLOW = 20;

export function install() {
  G.battle._astralCharged = false;
  layer(G.battle, "start", (earlier) => (ent, opts) => {
    earlier(ent, opts);
    if (G.battle.active && !opts?.pvp && resonates()) charge();
  });
  layer(G.battle, "useSkill", (earlier) => async (attacker, target, skill, options) => {
    const dealt = await earlier(attacker, target, skill, options);
    const strikes = attacker.side === "me" && (skill.pow ?? 0) > 0 && alive(target);
    if (strikes && G.battle._astralCharged) discharge(target, dealt);
    return dealt;
  });
}

function resonates() {
  const { consumables, player } = G.state;
  const worn = Object.values(player.equipped).map(G.itemByUid);
  return G.battle.opts.monument || consumables.godmaking_tools > 0 || worn.some((item) => item?.anguished);
}

function charge() {
  G.battle._astralCharged = true;
  G.battle.say(
    "◈ Nether Rune resonates at battle start: your next spell unleashes a resonant strike!",
    "sys",
  );
}

function discharge(target: Parameters<typeof G.battle.applyDamage>[0], dealt: number) {
  const { battle } = G;
  const extra = Math.max(1, round((dealt || LEAST_BLOW) * SHARE));
  battle._astralCharged = false;
  battle.applyDamage(target, extra);
  battle.say(`◈ Nether Rune discharges! +${extra} arcane rift damage!`, "me");
  battle.pop(target, `◈ ${extra}`, "crit");
}
