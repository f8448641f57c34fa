/** What followers and things of the catalogue will do. */

import type { UseOptions } from "../bag/consumable-use";
import type { FollowerActor } from "../battle/rules/actors";

declare module "../data/consumables" {
  interface ConsumableDef {
    /** The catalogue's own record of what it does. */
    cx?: { boost?: object; teach?: string; summon?: string; cures?: string[] };
    /** Shops sell it, although it is the catalogue's. */
    shop?: boolean;
  }
}

declare module "../registry" {
  interface Registry {
    /** The turn of a follower that chooses among several actions. */
    followerAct?(battle: Battle, follower: FollowerActor): Promise<unknown>;
    useCodexItem?(id: string, options: UseOptions): boolean | "pending";
    renderCodexBrowser?(body: HTMLElement): void;
  }
}
