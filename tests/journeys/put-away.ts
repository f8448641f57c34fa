/** After each journey its phones are put away, and after the last one of a file also its server. */
import { afterAll, afterEach } from "vitest";
import { closeTheHouse, putAwayPhones } from "./phone";

afterEach(putAwayPhones);
afterAll(closeTheHouse);
