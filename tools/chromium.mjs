// Finds the browser of the journeys: the setting CHROMIUM, one on PATH, or one where each system keeps its
// programs; installs Debian's where it may.
import { execFileSync } from "node:child_process";
import { accessSync, constants } from "node:fs";
import { delimiter, join } from "node:path";
import playwright from "playwright-core/lib/coreBundle";

const NAMES = ["chromium", "chromium-browser", "google-chrome", "google-chrome-stable"];

export function findChromium() {
  const found = process.env.CHROMIUM || onPath(NAMES) || installed();
  if (found) return found;
  if (onPath(["apt-get"]) && process.getuid?.() === 0) {
    console.log("Installing Chromium from Debian's packages …");
    execFileSync("apt-get", ["update", "-qq"], { stdio: "inherit" });
    execFileSync("apt-get", ["install", "-y", "-qq", "chromium", "fonts-noto-color-emoji"], {
      stdio: "inherit",
    });
    return onPath(NAMES);
  }
  throw new Error(
    "The journeys need Chrome or Chromium: install it (Debian: apt-get install chromium) or set CHROMIUM to its path.",
  );
}

function onPath(names) {
  const folders = (process.env.PATH ?? "").split(delimiter);
  return names.flatMap((name) => folders.map((folder) => join(folder, name))).find(isProgram);
}

/** Google's, Microsoft's, or the one that `npx playwright install chromium` brings. */
function installed() {
  const { registry } = playwright.registry;
  return ["chrome", "msedge", "chromium"]
    .map((name) => registry.findExecutable(name)?.executablePath())
    .find((file) => file && isProgram(file));
}

function isProgram(file) {
  try {
    accessSync(file, constants.X_OK);
    return true;
  } catch {
    return false;
  }
}
