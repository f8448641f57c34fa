import { defineConfig, type TestUserConfig } from "vitest/config";
import { dataFiles } from "./tools/data-files.ts";

process.env.TZ = "UTC"; // a day of the tests begins at the same moment on every machine

/** A few processes for all files: games are built anew, modules keep no state of their own. */
const together: TestUserConfig = {
  pool: "forks",
  execArgv: ["--min-semi-space-size=64", "--max-semi-space-size=64"], // each test leaves a whole game behind
  isolate: false,
  maxWorkers: "50%",
  testTimeout: 300_000, // a busy machine is slow, not wrong
  hookTimeout: 300_000,
};

export default defineConfig({
  test: {
    experimental: { fsModuleCache: true, fsModuleCachePath: ".build/modules" }, // only what changed is built again
    projects: [
      {
        plugins: [dataFiles()],
        test: {
          name: "rules",
          ...together,
          include: ["{src,catalogue}/**/*.test.ts"],
          benchmark: { include: ["tests/bench/rules*.bench.ts"] },
          environment: "happy-dom",
          setupFiles: "tests/leave-no-trace.ts",
        },
      },
      {
        plugins: [dataFiles()],
        test: {
          name: "careers",
          include: ["catalogue/careers/careers.ts"],
          benchmark: { include: [] },
          environment: "happy-dom",
        },
      },
      {
        test: {
          name: "server",
          ...together,
          include: ["{server,art,music}/**/*.test.ts"],
          benchmark: { include: [] },
          environment: "node",
        },
      },
      {
        test: {
          name: "journeys",
          include: ["tests/journeys/*.test.ts"],
          benchmark: { include: ["tests/bench/phone*.bench.ts"] },
          environment: "node",
          globalSetup: "tests/journeys/set-up.ts",
          isolate: false,
          setupFiles: "tests/journeys/put-away.ts",
          testTimeout: 300_000,
          hookTimeout: 300_000,
          expect: { poll: { timeout: 60_000 } }, // as long as a page may take for anything else
          maxWorkers: "75%", // each waits for the game now and then
        },
      },
    ],
  },
});
