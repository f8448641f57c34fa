/** The catalogue becomes live tables; the rooms join what is theirs of it. */

import type { Steps } from "../registry";
import * as rows from "./rows";
import * as spells from "./spells";

export const tables: Steps = {
  rows: rows.install,
  spells: spells.install,
};

export const ready: Steps = {
  ready: rows.tellReady,
};
