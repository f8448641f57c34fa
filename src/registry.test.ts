/*
 * Checks how `layer` nests wrappers around an operation, and that `replace` drops them.
 */
import { expect, test } from "vitest";
import { layer, replace } from "./registry";

test("layers answer from the outermost, and go with an operation that is replaced", () => {
  const owner = { greet: (name: string, mark: string) => name + mark };
  layer(owner, "greet", (earlier) => (name, mark) => `(${earlier(name, mark)})`);
  layer(owner, "greet", (earlier) => (name, mark) => `[${earlier(name, mark)}]`);
  expect(owner.greet("Sophia", "!")).toBe("[(Sophia!)]");
  // The new operation ignores the mark, so "!" vanishes with both older brackets; only the brace
  // laid on afterwards remains.
  replace(owner, "greet", (name) => name);
  layer(owner, "greet", (earlier) => (name, mark) => `{${earlier(name, mark)}}`);
  expect(owner.greet("Sophia", "!")).toBe("{Sophia}");
});
