/** The long road: achievements, specializations, Soul-Charms, companions, trials, the Aeon Tree. */

import type { Blessing } from "../hero/blessings";
import type { Player } from "../save/save-record";

interface SpecDef {
  id: string;
  name: string;
  sprite?: string;
  filter?: string;
  /** Spell slots besides those of the class. */
  slots?: number;
}

declare module "../registry" {
  interface Registry {
    /** The hero's specialization. */
    specDef?(player?: Player): SpecDef | null;
    /** The specializations, drawn into a window. */
    renderSpecs?(body: HTMLElement): void;
    /** The Soul-Charms, drawn into a window. */
    renderEchoes?(body: HTMLElement): void;
    aeon?: { getBuffObjects?(): Blessing[]; seeds?(): number; addSeeds?(count: number): void };
    companions?: {
      active?(): { name: string } | null;
      open?(): void;
      equippedBadges?(): { icon: string; name: string }[];
    };
  }
  interface Events {
    /** The trial of the world that runs now. */
    currentEvent?(): { name: string; img: string } | null;
    boosterMul?(key: string): number;
    /** Opens the event spire's fight; false when that is refused. */
    startMnemosyneAscent?(): boolean;
  }
  interface Screens {
    achievements?(): void;
    aeon?(): void;
    events?(): void;
    quests?(): void;
  }
}

declare module "../save/save-record" {
  interface Player {
    /** The id of the specialization. */
    spec?: string;
  }
}
