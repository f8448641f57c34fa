// Runs one of our TypeScript programs on plain Node.js: bundles it into .build/, then starts it.
// Usage: node tools/run.mjs server/main.ts [arguments]
import { spawn } from "node:child_process";
import { resolve } from "node:path";
import { rolldown } from "rolldown";

const [entry, ...args] = process.argv.slice(2);
const file = resolve(".build", `${entry.replace(/\.ts$/, "").replaceAll("/", "-")}.mjs`);
const bundle = await rolldown({
  input: entry,
  platform: "node",
  external: (id) => !/^[./]/.test(id) && !id.endsWith(".css"),
  moduleTypes: { ".css": "empty" }, // a game without a screen wears no styles
  checks: { pluginTimings: false },
});
await bundle.write({ file, format: "esm", codeSplitting: false, sourcemap: "inline" });

const program = spawn(process.execPath, ["--enable-source-maps", file, ...args], { stdio: "inherit" });
for (const signal of ["SIGINT", "SIGTERM"]) process.on(signal, () => program.kill(signal));
program.on("exit", (code) => process.exit(code ?? 1));
