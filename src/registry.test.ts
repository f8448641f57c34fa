import { expect, test } from "vitest";
import { layer } from "./registry";

test("layers answer from the outermost, hand on arguments, and come off in any order", () => {
  const owner = { greet: (name: string, mark: string) => name + mark };
  const offInner = layer(owner, "greet", (earlier) => (name, mark) => `(${earlier(name, mark)})`);
  const offOuter = layer(owner, "greet", (earlier) => (name, mark) => `[${earlier(name, mark)}]`);
  expect(owner.greet("Sophia", "!")).toBe("[(Sophia!)]");
  offInner();
  expect(owner.greet("Sophia", "!")).toBe("[Sophia!]");
  offOuter();
  offOuter();
  expect(owner.greet("Sophia", "!")).toBe("Sophia!");
});

test("a replaced operation is not brought back by an old layer that comes off", () => {
  const owner = { greet: () => "old" };
  const off = layer(owner, "greet", (earlier) => () => `(${earlier()})`);
  owner.greet = () => "new";
  off();
  expect(owner.greet()).toBe("new");
  layer(owner, "greet", (earlier) => () => `[${earlier()}]`);
  expect(owner.greet()).toBe("[new]");
});
