/** The game page starts here. */

import { joinAll, startWhenReady } from "./load-order";
import { G } from "./registry";
import { inTestMode } from "./save/save-repair";

joinAll();
await G.applyLang(); // a hero who speaks Polish never sees the English page
startWhenReady();
if (inTestMode()) (await import("./start/test-mode")).install();
