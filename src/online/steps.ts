/** The account, and the hero on the server. */

import type { Steps } from "../registry";
import * as appUpdate from "./app-update";
import * as battleLog from "./battle-log";
import * as cloudSync from "./cloud-sync";
import * as onePage from "./one-page";
import * as saveReconciliation from "./save-reconciliation";
import * as serverCorrections from "./server-corrections";
import * as session from "./session";
import * as signInWindow from "./sign-in-window";
import * as starterLore from "./starter-lore";
import * as syncRequest from "./sync-request";

/**
 * Each value is the install function itself, not a call, so nothing is installed until whoever
 * holds this list runs it. Keys like these are walked in the order written, so moving a line can
 * change what a later step finds in place.
 */
export const account: Steps = {
  session: session.install,
  starterLore: starterLore.install,
  signInWindow: signInWindow.install,
  saveReconciliation: saveReconciliation.install,
  serverCorrections: serverCorrections.install,
  syncRequest: syncRequest.install,
  cloudSync: cloudSync.install,
  onePage: onePage.install, // around saving and syncing
  appUpdate: appUpdate.install,
};

/**
 * Kept apart from the account, so it can be run at its own moment.
 */
export const log: Steps = {
  battleLog: battleLog.install,
};
