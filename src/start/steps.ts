/** From the opened page to the running game. */

import type { Steps } from "../registry";
import * as mainLoop from "./main-loop";
import * as startUp from "./start-up";
import * as titleFlow from "./title-flow";
import * as titleScreen from "./title-screen";

export const start: Steps = {
  titleScreen: titleScreen.install,
  titleFlow: titleFlow.install,
  mainLoop: mainLoop.install,
  startUp: startUp.install,
};
