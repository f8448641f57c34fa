/** The boards and the catacombs. */

import type { DungeonRun } from "../dungeons/runs";

declare module "../registry" {
  /** The run whose floor is shown, also while one of its fights goes on. */
  interface Dgx {
    run?: DungeonRun | null;
  }
  interface Crawl {
    run?: DungeonRun | null;
  }
}
