/** Heroes learn the skills of every class that they own, each at its own level. */
import { own } from "../basics/own-rows";
import type { ClassDef } from "../data/classes";
import { G, layer } from "../registry";
import type { Player } from "../save/save-record";

declare module "../registry" {
  interface Registry {
    /** Learns every skill that is due, and gives their ids. */
    learnClassSkills(player?: Player): string[];
  }
}

export function install() {
  G.learnClassSkills = learnClassSkills;
  // Also where nothing was gained: a skill may have become due without a new level.
  layer(G, "gainExp", (earlier) => (...args) => {
    const levels = earlier(...args);
    try {
      announceSkills(G.learnClassSkills());
    } catch (error) {
      console.warn("class skills not learned", error);
    }
    return levels;
  });
}

function learnClassSkills(player: Player | undefined = G.state?.player) {
  if (!player) return [];
  player.learned ??= [];
  const learned: string[] = [];
  for (const owned of player.ownedClasses ?? []) {
    const hero = G.classDef(owned);
    for (const [place, skill] of (hero?.skills ?? []).entries()) {
      if (!skill || player.learned.includes(skill) || levelOf(hero!, skill, place) > player.level) continue;
      player.learned.push(skill);
      learned.push(skill);
      G.autoSlot(skill);
    }
  }
  return learned;
}

function levelOf({ skLv, tier }: ClassDef, skill: string, place: number) {
  return own(skLv, skill) ?? (place === 0 ? 1 : Math.max(5, G.classUnlockLevel(tier ?? 1) + 5 * place));
}

export function announceSkills(learned: string[]) {
  const pending = G._pendingLevelUp;
  if (learned.length && pending) pending.learned = [...new Set([...pending.learned, ...learned])];
  for (const id of learned) G.toast(`New skill: ${own(G.SKILLS, id)?.name}`, "good");
}
