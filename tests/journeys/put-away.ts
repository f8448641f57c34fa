/** Each file of journeys has a server and a browser of its own, and each journey its phones. */
import { afterAll, afterEach, beforeAll } from "vitest";
import { closeTheHouse, openTheHouse, putAwayPhones } from "./phone";

beforeAll(() => openTheHouse());
afterEach(putAwayPhones);
afterAll(closeTheHouse);
