/** The game page starts here. */
import { inTestMode } from "./core/save-repair";
import { joinAll, startWhenReady } from "./load-order";
import { G } from "./registry";

joinAll();
await G.applyLang(); // a hero who speaks Polish never sees the English page
startWhenReady();
if (inTestMode()) (await import("./core/test-mode")).install();
