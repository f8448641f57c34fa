/*
 * Runs the shared check of fit with the language "zh".
 */
import { everythingFits } from "../fit";

everythingFits("zh");
