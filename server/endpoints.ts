// Everything the server answers beside its pages: one module for each theme.
import * as accounts from "./accounts";
import * as characters from "./characters";
import * as eventLog from "./event-log";
import * as mapTiles from "./map-tiles";
import type { Endpoints } from "./route";

export const endpoints: Endpoints[] = [accounts, characters, eventLog, mapTiles];
