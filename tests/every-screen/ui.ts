/** What any room may show. */
import type { Screens } from "./shared";

export function ui(): Screens {
  return {
    question: () => G.ui.confirm("Drop 12 items? They are gone for good.", () => {}, "Drop"),
    "new app": () => G.update.wall({ latest_name: "2.0.1", notes: "New: the arena." }, false), // stays
  };
}
