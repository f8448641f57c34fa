// Runs one of our TypeScript programs on plain Node.js: bundles it into .build/, then starts it.
// Usage: node tools/run.mjs server/main.ts [arguments]
import { spawn } from "node:child_process";
import { resolve } from "node:path";
import { rolldown } from "rolldown";
import { loadConfigFromFile } from "vite";

const [entry, ...args] = process.argv.slice(2);
const file = resolve(".build", `${entry.replace(/\.ts$/, "").replaceAll("/", "-")}.mjs`);

/** A game without a screen needs neither styles nor shaders. */
const LOOKS = /\.(css(\?url)?|glsl\?raw)$/;
const noLooks = {
  name: "no-looks",
  resolveId: (id) => (LOOKS.test(id) ? "\0no-looks" : undefined),
  load: (id) => (id === "\0no-looks" ? "export default ''" : undefined),
};

const { config } = await loadConfigFromFile({ command: "serve", mode: "development" });
const bundle = await rolldown({
  input: entry,
  platform: "node",
  external: (id) => !/^([./\0]|virtual:)/.test(id) && !LOOKS.test(id),
  plugins: [noLooks, config.plugins], // what the game fetches comes with the program
  checks: { pluginTimings: false },
});
await bundle.write({ file, format: "esm", codeSplitting: false, sourcemap: "inline" });

const program = spawn(process.execPath, ["--enable-source-maps", file, ...args], { stdio: "inherit" });
for (const signal of ["SIGINT", "SIGTERM"]) process.on(signal, () => program.kill(signal));
program.on("exit", (code) => process.exit(code ?? 1));
