/** Supplies of the catalogue as they are used on the road: they teach, call, and strengthen for some hours. */
import { pick } from "../basics/chance";
import { own } from "../basics/own-rows";
import { HOUR } from "../basics/time";
import type { ConsumableDef } from "../data/consumables";
import { boostName } from "../hero/timed-boosts";
import { G } from "../registry";
import { callRaid, NOT_NOW, refuse, refusedHere, spend, type UseOptions } from "./consumable-use";

declare module "../registry" {
  interface Registry {
    /** As `useConsumable`, for what the catalogue itself lets teach, call or strengthen. */
    useCodexItem(id: string, options?: UseOptions): boolean | "pending";
  }
}

export function install() {
  G.useCodexItem = useCodexItem;
}

/**
 * Whatever can refuse comes before `spend`, so an unknown skill, a missing stranger or a failed
 * call costs nothing.
 */
function useCodexItem(id: string, options: UseOptions = {}) {
  const row = own(G.CONSUMABLES, id);
  if (!row?.cx || G.shortOf({ consumables: { [id]: 1 } }) || refusedHere(id)) return false;
  const { teach, summon, boost } = row.cx;
  // Leaves before the `spend` below: the player must first choose how to call the raid, and the
  // supply is kept until then.
  if (summon === "raid") return callRaid(id, row, options);
  if (teach && !learn(teach)) return false;
  if (summon === "follower" && !callFollower()) return false;
  if (summon === "boss" && !G.summonCodex(summon, row.tier)) return false;
  if (boost) strengthen(id, row);
  spend(id);
  return true;
}

function learn(skill: string) {
  const { learned } = G.state.player;
  const row = own(G.SKILLS, skill);
  // The catalogue may name a skill that the game doesn't have; it must not get into `learned`.
  if (!row) return refuse(NOT_NOW);
  if (learned.includes(skill)) {
    G.toast("You already know this skill.", "bad");
    return false;
  }
  learned.push(skill);
  G.autoSlot(skill);
  G.toast(`Learned ${row.name}!`, "good");
  return true;
}

function callFollower() {
  const { followers } = G.state;
  // An alias is left out, or a hero with all the real followers could still be given one.
  const strangers = Object.entries(G.FOLLOWERS).filter(
    ([id, { alias }]) => !alias && !followers.includes(id),
  );
  if (!strangers.length) {
    G.toast("Every follower already walks with you.", "bad");
    return false;
  }
  const [id, { name }] = pick(strangers);
  // Changes the list in the state itself, so the new follower is no stranger to the next call.
  followers.push(id);
  G.toast(`${name} joins you! (see Followers)`, "good");
  return true;
}

function strengthen(id: string, { name, cx }: ConsumableDef) {
  const { boost = {}, hrs = 1 } = cx!;
  // With `keepStronger` a weaker supply isn't wasted: EXP of 3 for 1 hour, followed by 1 for 48
  // hours, gives 3 for 48 hours. Without `hrs` a boost lasts one hour.
  G.bless({ id, boosts: boost, lasts: hrs * HOUR, keepStronger: true });
  const names = Object.keys(boost).map(boostName);
  G.toast(`${name}: ${names.join(", ")} for ${hrs} h`, "good");
}
