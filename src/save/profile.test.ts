/*
 * Sets the page address before each new game and checks which suffix its save key gets.
 */
import { expect, test } from "vitest";
import { newGame } from "../../tests/new-game";

test("each profile of the page address has a record of its own", () => {
  const keyOf = (search: string) => {
    history.replaceState(null, "", `/game.html${search}`);
    return newGame().CONFIG.saveKey.replace("halvenir_save_v1", "");
  };
  expect(keyOf("?profile=2")).toBe("_p2");
  // The name ends at the first character that \w does not match.
  expect(keyOf("?from=5&profile=ab-c")).toBe("_pab");
  expect(keyOf("?test=5&profile=2")).toBe("_p2-test"); // no profile can have such a name
  for (const search of ["?profile=", "?profile=-a", "?myprofile=2", ""]) expect(keyOf(search)).toBe("");
});
