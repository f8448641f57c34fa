/** Before the journeys: the pages are built, and there is a browser. */
import { execFileSync } from "node:child_process";
import { findChromium } from "../../tools/chromium.mjs";

export default function setUp() {
  process.env.CHROMIUM = findChromium();
  execFileSync(process.execPath, ["tools/build.mjs"], { stdio: "inherit" });
}
