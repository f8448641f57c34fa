/** What any room may show. */
import type { Screens } from "./shared";

export function ui(): Screens {
  // Returns a function, so the group is stored when the screen is shown and not while the table is
  // built.
  const settings = (group: string) => () => {
    G.state.settings._sTab = group;
    G.ui.open("menu");
  };

  return {
    "account settings": settings("account"),
    "rules in the settings": settings("legal"),
    "graphics settings": settings("graphics"),
    "settings of notices": settings("notifications"),
    // The answer does nothing, so no items are lost whichever button is pressed.
    question: () => G.ui.confirm("Drop 12 items? They are gone for good.", () => {}, "Drop"),
    "new app": () => G.update.wall({ latest_name: "2.0.1", notes: "New: the arena." }, false), // stays
  };
}
