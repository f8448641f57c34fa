/** HP and Mana come back over time, also while the game is closed; time in battle does not count. */
import { G } from "../registry";

declare module "../registry" {
  interface Registry {
    /** Regenerates for the time since the last call. */
    tickRegen(): void;
  }
}

/** Share of the maximum a second: an empty bar fills in 200 s. */
const RATE = 0.005;

export function install() {
  G.tickRegen = tickRegen;
}

function tickRegen() {
  if (!G.state?.player) return;
  const now = Date.now();
  const seconds = Math.max(0, (now - (G.state.lastTick ?? now)) / 1000);
  G.state.lastTick = now;
  if (G.battle.active) return;

  const { player } = G.state;
  const { maxHp, maxMp } = G.calcStats(player);
  player.hp = restored(player.hp, maxHp, seconds);
  player.mp = restored(player.mp, maxMp, seconds);
}

function restored(value: number, max: number, seconds: number) {
  const current = Number.isFinite(value) ? Math.max(0, value) : max;
  return Math.min(max, current + max * RATE * seconds);
}
