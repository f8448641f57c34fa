/** Who takes part in the contest for the Strongholds. */

import { h } from "../../basics/page-elements";
import { G } from "../../registry";
import { button, buttonRow, niche, picture } from "../../ui/parts";
import { sitePopup } from "../sites/site-popup";

declare module "../../save/save-record" {
  interface SaveState {
    /** The hero's answer to the Dominion Citadel; null until he gives one. */
    conquestOptIn: boolean | null;
  }
}

const CITADEL = "b_conqueror_guild";

/**
 * Looked up anew at each call, so a Citadel counts from the moment it is among the buildings.
 */
export const hasCitadel = () => G.state.buildings.some(({ type }) => type === CITADEL);

export function showOptInPopup(onDone: () => void) {
  // A refusal is stored as false, not null, so openStronghold does not ask a second time.
  const answer = (joins: boolean) => {
    G.state.conquestOptIn = joins;
    G.save();
    G.ui.closePopup();
    if (joins) G.toast("Welcome to the Dominion Citadel!", "good");
    else G.toast("Dominion competition paused.", "info");
    // This comes last because onDone leads back into openStronghold, which reads the answer again.
    // Were it still null by then, the question would open once more instead of the window.
    if (joins) onDone();
  };
  sitePopup(
    { dim: true },
    niche(picture("places/bld_conqueror_guild")),
    h("h2", {}, "Join the Dominion Citadel?"),
    h(
      "p",
      {},
      "Regents contest Stronghold Seats using tier-capped, classless Astral Proxies. Unclaimed Seats are guarded by neutral AI Sentinels until claimed by real players.",
    ),
    buttonRow(
      button("Not Now", () => answer(false)),
      button("Opt In & Claim!", () => answer(true), "gold"),
    ),
  );
}
