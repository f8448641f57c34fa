/** The spires: how their floors are made, and the climb. */

import type { Steps } from "../registry";
import * as build from "./floor/build";
import * as floorMap from "./floor/floor-map";

export const spires: Steps = {
  spireFloors: floorMap.install,
  spireGenerator: build.install,
};
