/*
 * Runs the shared check of fit with the language "pl".
 */
import { everythingFits } from "../fit";

everythingFits("pl");
