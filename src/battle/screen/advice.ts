/** After a defeat, one line on what would have helped, from what happened in the fight. */
import { own } from "../../basics/own-rows";
import { DRAUGHTS } from "../../data/consumables";
import { G } from "../../registry";
import { knownLoadout } from "./casting";

/** Who comes with less of his HP was beaten before. */
const WOUNDED = 0.4;

/** The first that applies is told. */
const LESSONS: { applies(): boolean; words(): string }[] = [
  {
    applies: () => G.battle.hpAtStart < WOUNDED * G.battle.me.maxHp,
    words: () => "You came to this fight wounded. Rest or drink a draught before the next one.",
  },
  {
    applies: () => G.battle.isCaughtOpen,
    words: () => "The mighty blow was announced. Defend would have taken half of it.",
  },
  {
    applies: () => isResisted(),
    words: () => `${G.battle.foe.name} barely feels that element. Strike with another.`,
  },
  {
    applies: () =>
      G.battle.turn > 1 && // who fell to the first blows had no moment to drink
      mayDrink() &&
      DRAUGHTS.hp.some((id) => own(G.state.consumables, id)! > 0) &&
      !DRAUGHTS.hp.some(did),
    words: () => "Your health draughts stayed in the bag. One takes a single tap.",
  },
  {
    applies: () => !G.battle.follower && !!G.state.followers.length && !G.noFollowers(G.state.player.classId),
    words: () => "You fought alone. A companion waits under Status, Follower.",
  },
  {
    applies: () => !["defend", ...wards()].some(did),
    words: () => "You took every blow unguarded. Defend halves what comes, a Ward takes its share.",
  },
];

export function lesson() {
  return LESSONS.find(({ applies }) => applies())?.words();
}

const did = (deed: string) => G.battle.deeds.includes(deed);
const mayDrink = () => !G.battle.opts.noItems && !G.battle.opts.pvp;
const wards = () => knownLoadout().filter((id) => G.SKILLS[id].type === "ward");

/** He had nothing but the wrong elements for the foe that still stands. */
function isResisted() {
  const { deeds, me, foe } = G.battle;
  const elements = deeds.flatMap((deed) => {
    if (deed === "attack") return me.weaponEl;
    const spell = own(G.SKILLS, deed);
    return spell?.pow ? (spell.el ?? "physical") : [];
  });
  return elements.length > 0 && elements.every((element) => G.battle.elemMult(foe, element) < 1);
}
