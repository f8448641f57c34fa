/** The long road: Soul-Charms, companions. */

declare module "../registry" {
  interface Registry {
    companions?: {
      active?(): { name: string } | null;
      open?(): void;
      equippedBadges?(): { icon: string; name: string }[];
    };
  }
}

export {};
