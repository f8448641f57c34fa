/** The switches with which players fit the game to their eyes, their phone and their patience. */

import { $ } from "../basics/page-elements";
import { G } from "../registry";

declare module "../registry" {
  interface Registry {
    /** Puts the switches that change the page itself into force. */
    applyPreferences(): void;
  }
}

declare module "./save-record" {
  interface Settings extends Partial<Record<Preference, boolean>> {
    keepAwake: boolean;
  }
}

export type Preference =
  | "keepAwake"
  | "largeText"
  | "highContrast"
  | "fastAnim"
  /** News from the blacksmith and the refinery. */
  | "notifForge"
  /** News of the weather and of territories. */
  | "notifWorld";

const ON_AT_FIRST: Preference[] = ["keepAwake", "notifForge", "notifWorld"];

export function install() {
  G.applyPreferences = applyPreferences;
}

/** Who sends news or dims a screen asks here. */
export function isOn(name: Preference) {
  return G.state.settings?.[name] ?? ON_AT_FIRST.includes(name);
}

export function flip(name: Preference) {
  const on = !isOn(name);
  G.state.settings ??= G.newStateDefaults().settings;
  G.state.settings[name] = on;
  G.save();
  G.applyPreferences();
  return on;
}

function applyPreferences() {
  const page = $(":root")!;
  page.classList.toggle("large-text", isOn("largeText"));
  page.classList.toggle("high-contrast", isOn("highContrast"));
}
