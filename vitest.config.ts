import { defineConfig } from "vitest/config";

/** One process for all: games are built anew, modules keep no state of their own. */
const together = { pool: "threads", isolate: false, maxWorkers: 1 } as const;

export default defineConfig({
  test: {
    projects: [
      {
        test: {
          name: "rules",
          ...together,
          include: ["{src,catalogue}/**/*.test.ts"],
          benchmark: { include: ["tests/bench/rules*.bench.ts"] },
          environment: "happy-dom",
        },
      },
      {
        test: {
          name: "server",
          ...together,
          include: ["{server,art}/**/*.test.ts"],
          benchmark: { include: [] },
          environment: "node",
          testTimeout: 60_000, // a busy machine is slow, not wrong
        },
      },
      {
        test: {
          name: "journeys",
          include: ["tests/journeys/*.test.ts"],
          benchmark: { include: ["tests/bench/phone*.bench.ts"] },
          environment: "node",
          globalSetup: "tests/journeys/set-up.ts",
          testTimeout: 60_000,
          hookTimeout: 120_000,
          maxWorkers: 2,
        },
      },
    ],
  },
});
