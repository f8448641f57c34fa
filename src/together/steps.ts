/** Playing together: in one browser over its channel, between phones over the server. */

import type { Steps } from "../registry";
import * as localChannel from "./channel";
import * as chat from "./chat";
import * as friendsWindow from "./friends-window";
import * as othersFigure from "./others-figure";
import * as localParty from "./party/local-party";
import * as localPartyPanel from "./party/local-party-panel";
import * as serverParty from "./party/server-party";
import * as playersOnMap from "./players-on-map";
import * as presence from "./presence";
import * as profileWindow from "./profiles/profile-window";
import * as publicProfile from "./profiles/public-profile";
import * as rankings from "./rankings";
import * as sharedFights from "./shared-fights";
import * as social from "./social";
import * as spireFigures from "./spire-figures";

/**
 * Each entry hands over an `install` function without calling it, so importing this module
 * installs nothing by itself.
 */
export const channel: Steps = {
  channel: localChannel.install,
  presence: presence.install,
};

/**
 * The figures in the spire look up `G.party` and `G.net.peers` at every beat, not while they are
 * installed, so those have to be there by the first beat.
 */
export const party: Steps = {
  localParty: localParty.install,
  localPartyPanel: localPartyPanel.install,
  playersOnMap: playersOnMap.install,
  spireFigures: spireFigures.install,
  sharedFights: sharedFights.install, // around the start of the base game's fight
};

/**
 * `social` wraps the `G.isPerson` it finds and asks that one first, so names known from elsewhere
 * still count as persons beside those on the server's cards.
 */
export const friends: Steps = {
  social: social.install,
  serverParty: serverParty.install,
  publicProfile: publicProfile.install,
  othersFigure: othersFigure.install,
  friendsWindow: friendsWindow.install,
  profileWindow: profileWindow.install,
  rankings: rankings.install,
  chat: chat.install,
};
