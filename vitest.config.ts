import { defineConfig } from "vitest/config";

export default defineConfig({
  test: {
    projects: [
      {
        test: {
          name: "rules",
          include: ["{src,server,art,catalogue}/**/*.test.ts"],
          benchmark: { include: ["tests/bench/rules*.bench.ts"] },
          environment: "happy-dom",
          // One process for all: games are built anew, modules keep no state of their own.
          pool: "threads",
          isolate: false,
          maxWorkers: 1,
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
