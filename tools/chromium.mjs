// Finds the browser of the journeys: the setting CHROMIUM, one on PATH, or one where each system keeps its
// programs; installs Debian's where it may.
import { execFileSync } from "node:child_process";
import { accessSync, constants } from "node:fs";
import { delimiter, join } from "node:path";
import { chromium } from "playwright-core";

/** The first one has no windows around its pages, which costs a fifth less. */
const NAMES = [
  "chromium-headless-shell",
  "chromium",
  "chromium-browser",
  "google-chrome",
  "google-chrome-stable",
  "microsoft-edge",
];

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

/** Google's or Microsoft's, or the one that `npx playwright install chromium` brings. */
function installed() {
  const onWindows = ["PROGRAMFILES", "PROGRAMFILES(X86)", "LOCALAPPDATA"].map((name) => process.env[name]);
  return [
    "/Applications/Google Chrome.app/Contents/MacOS/Google Chrome",
    "/Applications/Microsoft Edge.app/Contents/MacOS/Microsoft Edge",
    ...onWindows.flatMap((folder = "") => [
      join(folder, "Google/Chrome/Application/chrome.exe"),
      join(folder, "Microsoft/Edge/Application/msedge.exe"),
    ]),
    chromium.executablePath(),
  ].find(isProgram);
}

function isProgram(file) {
  try {
    accessSync(file, constants.X_OK);
    return true;
  } catch {
    return false;
  }
}
