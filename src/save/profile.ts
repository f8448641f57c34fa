/** Several players on one device: the page address ?profile=2 has a save record of its own. */
import { G } from "../registry";
import { inTestMode } from "./save-repair";

/** Comes before anything reads the record. The session of the account is shared by all profiles. */
export function install() {
  const [, name] = /(?:^\?|&)profile=(\w+)/.exec(location.search) ?? [];
  if (name) G.CONFIG.saveKey += `_p${name}`;
  if (inTestMode()) G.CONFIG.saveKey += "-test"; // what a tester is given is no hero's own, whatever profile is asked for
}
