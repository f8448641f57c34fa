/** The game page starts here. */
import { joinAll } from "./load-order";

joinAll();
