/** How a fight will go, as far as that can be told before it. */
import { hasBossRank, type MapEntity } from "../../bestiary/map-entity";
import { G } from "../../registry";
import { bareDamage, type Fighter, type StrikeDef } from "./battle-formulas";
import { hpLeft } from "./wounds";

/** Above the first most heroes win, below the second most fall. */
export const FAIR = 0.7;
export const CLOSE = 0.3;

/** A lord strikes harder with each wound: by so much over a whole fight. */
const LORDS_RAGE = 2;

const ATTACK: StrikeDef = { name: "Attack", type: "phys", basic: true };
const FRESH = { buffs: {}, st: {} };

/**
 * How many times over the hero, unhurt, would outlast so many foes if everybody only struck. Elements, draughts and
 * what gear does besides are left out: some players make much of them, and others nothing.
 */
export function prospect(ent: MapEntity, foes = 1) {
  const hero: Fighter = { ...G.calcStats(), ...FRESH, side: "me", ward: 0 };
  const foe: Fighter = { ...G.monsterStats(ent), ...FRESH, side: "foe" };
  const strikes = G.battleLoadout().flatMap((id) => (G.SKILLS[id].pow ? G.SKILLS[id] : []));
  const blows = [ATTACK, ...strikes].map(
    (skill) => (bareDamage(hero, foe, skill) * (skill.hits ?? 1)) / (skill.cast ?? 1),
  );
  const isLord = hasBossRank(ent);
  const toFell = hpLeft(ent, foe.maxHp) + (isLord ? foe.ward : 0); // his Ward stands from the start
  const rounds = (toFell * foes) / Math.max(1, ...blows);
  const standing = (foes + 1) / 2; // on average, since one falls after the other
  const rage = isLord ? LORDS_RAGE : 1;
  return hero.maxHp / (rounds * standing * rage * Math.max(1, bareDamage(foe, hero, ATTACK)));
}
