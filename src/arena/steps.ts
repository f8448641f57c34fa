/** The arena: its rules, then its window. */

import type { Steps } from "../registry";
import * as arenaWindow from "./arena-window";
import * as constructs from "./constructs";
import * as crucible from "./crucible";
import * as duels from "./duels";
import * as edicts from "./edicts";
import * as sigils from "./sigils";

/**
 * Both sigils and crucible wrap battleResult. Installed in this order, crucible is the outer
 * layer, and its button comes after the Sigil line is added.
 */
export const arena: Steps = {
  arenaEdicts: edicts.install,
  constructs: constructs.install,
  duels: duels.install,
  sigils: sigils.install,
  crucible: crucible.install,
  arenaWindow: arenaWindow.install,
};
