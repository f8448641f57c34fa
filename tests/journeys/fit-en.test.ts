/*
 * Runs the shared check of fit with the language "en".
 */
import { everythingFits } from "../fit";

everythingFits("en");
