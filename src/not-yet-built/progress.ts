/** The long road: Soul-Charms, companions, trials, the Aeon Tree. */

import type { Blessing } from "../hero/blessings";

declare module "../registry" {
  interface Registry {
    aeon?: {
      getBuffObjects?(): Blessing[];
      seeds?(): number;
      addSeeds?(count: number): void;
      /** Star Shards that can be spent. */
      shards?(): number;
    };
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
    aeon?(): void;
    events?(): void;
  }
}
