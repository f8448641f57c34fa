/*
 * Runs the shared check of fit with the language "ru".
 */
import { everythingFits } from "../fit";

everythingFits("ru");
