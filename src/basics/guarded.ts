/** Runs a step on its own: when it fails, the others still run, and nothing is taken from the player. */
export function guarded(step?: () => unknown) {
  try {
    step?.();
  } catch (error) {
    console.error("a step has failed:", error);
  }
}
