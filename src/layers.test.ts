/*
 * Installs the game step by step and compares the registry after each one with what was known
 * before, so that each change of an operation is booked to the step that made it. The stacks this
 * gives are held against `layers.txt`.
 */
import { expect, test } from "vitest";
import { newGame } from "../tests/new-game";
import { order } from "./load-order";
import { G, layersAround, openRegistry } from "./registry";

/** What stands on the registry now: each operation by its name. */
function operations() {
  const owners = Object.entries(G).filter(
    ([, part]) => part && Object.getPrototypeOf(part) === Object.prototype,
  );
  return [["", G] as const, ...owners].flatMap(([prefix, owner]) =>
    Object.entries(owner)
      .filter(([, operation]) => typeof operation === "function")
      .map(([name, operation]) => ({
        name: prefix ? `${prefix}.${name}` : name,
        operation,
        layers: layersAround(operation),
      })),
  );
}

test("who lies around what, from the inside out", async () => {
  newGame({ hero: null });
  openRegistry();
  const known = new Map<string, unknown>();
  const stacks: Record<string, string[]> = {};
  for (const [step, install] of order.flatMap((room) => Object.entries(room))) {
    install();
    for (const { name, operation, layers } of operations()) {
      // The same function as before means that this step left it alone.
      if (known.get(name) === operation) continue;
      if (known.has(name) && layers === undefined)
        throw new Error(`${step} takes the place of ${name} and does not say so: replace()`);
      // With `layers` the step joins the stack; a falsy value other than undefined marks a
      // declared replacement, and a new name starts a stack.
      stacks[name] = layers
        ? [...stacks[name], step]
        : known.has(name)
          ? [...stacks[name], `instead ${step}`]
          : [step];
      known.set(name, operation);
    }
  }
  // A single step means that nothing lies around the operation.
  const rows = Object.entries(stacks).filter(([, steps]) => steps.length > 1);
  const table = rows.map(([name, steps]) => [name, ...steps].join("\n  ")).sort();
  await expect(`${table.join("\n")}\n`).toMatchFileSnapshot("layers.txt");
});
