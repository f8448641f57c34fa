/** Playing together: in one browser over its channel, between phones over the server. */

import type { Steps } from "../registry";
import * as localChannel from "./channel";
import * as localParty from "./local-party";
import * as othersFigure from "./others-figure";
import * as presence from "./presence";
import * as publicProfile from "./public-profile";
import * as serverParty from "./server-party";
import * as social from "./social";

export const channel: Steps = {
  channel: localChannel.install,
  presence: presence.install,
};

export const party: Steps = {
  localParty: localParty.install,
};

export const friends: Steps = {
  social: social.install,
  serverParty: serverParty.install,
  publicProfile: publicProfile.install,
  othersFigure: othersFigure.install,
};
