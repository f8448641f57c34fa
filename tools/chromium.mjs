// Finds the browser of the journeys: the setting CHROMIUM, or one on PATH; installs Debian's where it may.
import { execFileSync } from "node:child_process";
import { accessSync, constants } from "node:fs";
import { delimiter, join } from "node:path";

const NAMES = ["chromium", "chromium-browser", "google-chrome", "google-chrome-stable"];

export function findChromium() {
  const found = process.env.CHROMIUM || onPath(NAMES);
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
    "The journeys need a Chromium: install it (Debian: apt-get install chromium) or set CHROMIUM to its path.",
  );
}

function onPath(names) {
  const folders = (process.env.PATH ?? "").split(delimiter);
  return names.flatMap((name) => folders.map((folder) => join(folder, name))).find(isProgram);
}

function isProgram(file) {
  try {
    accessSync(file, constants.X_OK);
    return true;
  } catch {
    return false;
  }
}
