/**
 * What would change nothing stays in the bag: the player hears why, and has lost neither the draught nor a round. And
 * what would end something better is asked about.
 */
import { round } from "../basics/numbers";
import { runningBlessings } from "../hero/blessings";
import { G } from "../registry";
import { ailments, refuse, type UseOptions } from "./consumable-use";

type Need = [does: unknown, isNeeded: boolean, otherwise: string];

interface Bars {
  hp: number;
  maxHp: number;
  mp: number;
  maxMp: number;
}

/** As `G.useConsumable`, for a tap of the player. */
export function useByHand(id: string, options?: UseOptions) {
  const why = wasteOnTheRoad(id);
  if (why) return refuse(why);
  const lost = blessingsLost(id).map((blessing) => G.getBuffInfo(blessing)!.title);
  if (!lost.length) return G.useConsumable(id, options);
  const use = () => {
    G.useConsumable(id, options);
    G.ui.rerender();
  };
  G.ui.confirm(`This ends ${lost.join(", ")}. Use it all the same?`, use, "Use");
  return "pending";
}

/** A boost takes the place of every blessing of its kind: of these the hero still had more than it gives him. */
function blessingsLost(id: string) {
  const { boost } = G.CONSUMABLES[id];
  if (!boost) return [];
  const { key, val, duration } = boost;
  return runningBlessings().filter(
    ({ id: source, buff, until = 0 }) =>
      source !== id &&
      Object.hasOwn(buff, key) &&
      (buff[key] > val || until > Date.now() + duration || Object.keys(buff).length > 1),
  );
}

function wasteOnTheRoad(id: string) {
  const { ward, cleanse, use, cx } = G.CONSUMABLES[id];
  const { hp, mp } = G.state.player;
  const { maxHp, maxMp } = G.calcStats();
  return wasteText([
    ...barsToFill(id, { hp, maxHp, mp, maxMp }),
    [ward, false, "Your Ward is full"], // as at the beginning of every fight
    [cleanse, ailments(cx?.cures).length > 0, "Nothing ails you"],
    [use, true, ""],
  ]);
}

/** Uses it as the hero's action. Whatever it does besides filling bars is worth the round. */
export function useInFight(id: string) {
  const why = wasteInFight(id);
  return why ? refuse(why) : G.battle.act("item", id);
}

function wasteInFight(id: string) {
  const { ward, cleanse, bind, cx } = G.CONSUMABLES[id];
  return wasteText([
    ...barsToFill(id, G.battle.me),
    [ward || cleanse || bind || cx?.buff || cx?.selfSt, true, ""],
  ]);
}

function barsToFill(id: string, { hp, maxHp, mp, maxMp }: Bars): Need[] {
  const { heal, mana } = G.CONSUMABLES[id];
  return [
    [heal, round(maxHp - hp) > 0, "Your HP is full"],
    [mana, round(maxMp - mp) > 0, "Your Mana is full"],
  ];
}

/** Why nothing that it does is needed. */
function wasteText(needs: Need[]) {
  const its = needs.filter(([does]) => does);
  return its.some(([, isNeeded]) => isNeeded) ? "" : its.map(([, , otherwise]) => otherwise).join(" · ");
}
