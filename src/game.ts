/** The game page starts here. */

import { fetchCatalogue } from "./catalogue/rows";
import { joinAll, startWhenReady } from "./load-order";
import { G } from "./registry";
import { inTestMode } from "./save/save-repair";

start();

async function start() {
  G.CODEX = await fetchCatalogue();
  joinAll();
  G.applyLang();
  startWhenReady();
  if (inTestMode()) (await import("./start/test-mode")).install();
}
