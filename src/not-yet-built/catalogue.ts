/** What gear, classes, followers and things of the catalogue will do. */

import type { UseOptions } from "../bag/consumable-use";
import type { ClassPassives, FollowerActor, GearCombat } from "../battle/rules/actors";
import type { Player } from "../save/save-record";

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
    /** Effects of the worn gear outside battle. */
    gearBonus?(): Partial<
      Record<"questRewards" | "towerShards" | "encounters" | "monPow" | "berserkEnc", number>
    >;
    /** Effects of the worn gear in a fight. */
    gearCombat?(player?: Player, options?: { pvp?: boolean }): GearCombat;
    classPx?(player?: Player): ClassPassives;
    /** Whether a class fights without a follower. */
    noFollowers?(classId: string): boolean;
    /** The turn of a follower that chooses among several actions. */
    followerAct?(battle: Battle, follower: FollowerActor): Promise<unknown>;
    useCodexItem?(id: string, options: UseOptions): boolean | "pending";
    /** Calls a monster of the catalogue beside the hero. Gives the id of its site; nothing when none came. */
    summonCodex?(
      kind: string,
      tier?: number,
      options?: { visibility?: "public" | "private"; sourceId?: string },
    ): string | null;
    renderCodexBrowser?(body: HTMLElement): void;
  }
}

declare module "../hero/hero-stats" {
  interface HeroStats {
    goldBonus?: number;
    gnosisBonus?: number;
    /** Raises the quality of drops. */
    dropQual?: number;
  }
}
