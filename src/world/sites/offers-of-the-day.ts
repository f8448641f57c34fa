/** What a place offers is drawn once a day, and stays as the hero has left it until midnight. */
import { hash, type Random, rng } from "../../basics/chance";
import { own } from "../../basics/own-rows";
import { dayText } from "../../basics/time";
import { G } from "../../registry";
import type { SaveState } from "../../save/save-record";

type Offers = Pick<SaveState, "innJobs" | "bazaars" | "arcanists">;
type OfferOf<Kept extends keyof Offers> = NonNullable<Offers[Kept]>[string];

export function offersOfToday<Kept extends keyof Offers>(
  name: Kept,
  place: string,
  draw: (r: Random) => OfferOf<Kept>,
) {
  const day = dayText();
  const key = `${place}:${day}`;
  const kept = (G.state[name] ?? {}) as Record<string, OfferOf<Kept>>;
  const known = own(kept, key);
  if (known) return known;
  const ofToday = Object.entries(kept).filter(([one]) => one.endsWith(day));
  const drawn = draw(rng(hash(key)));
  Object.assign(G.state, { [name]: Object.fromEntries([...ofToday, [key, drawn]]) });
  return drawn;
}
