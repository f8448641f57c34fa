/** The game page starts here. */

import { fetchCatalogue } from "./catalogue/rows";
import { joinAll, startWhenReady } from "./load-order";
import { G } from "./registry";
import { inTestMode } from "./save/save-repair";
import { fetchLibrary } from "./world/map/painted-land";

start();

async function start() {
  // Not awaited, so it loads beside the catalogue.
  fetchLibrary();
  // Awaited, so that G.CODEX is filled before joinAll runs.
  G.CODEX = await fetchCatalogue();
  joinAll();
  G.applyLang();
  startWhenReady();
  // Imported on demand: ordinary play doesn't load it.
  if (inTestMode()) (await import("./start/test-mode")).install();
}
