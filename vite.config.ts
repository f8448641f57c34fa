import { readFileSync } from "node:fs";
import { basename } from "node:path";
import { defineConfig, type Plugin } from "vite";
import { dataFiles } from "./tools/data-files.ts";
import { packedCopies } from "./tools/packed-copies.ts";
import release from "./version.json" with { type: "json" };

const pages = ["index.html", "game.html", "privacy.html", "terms.html"];

export default defineConfig({
  base: "./", // the pages also run inside the Android app, from a folder of its own
  build: {
    // Phones' browsers of the last four years.
    target: ["chrome109", "safari16", "firefox109"],
    // The server serves public/ itself, and keeps what lies in /built/ for good.
    copyPublicDir: false,
    assetsDir: "built",
    assetsInlineLimit: (file) => (/\.woff2?$/.test(file) ? false : undefined), // pages allow no font inside a style
    chunkSizeWarningLimit: Number.POSITIVE_INFINITY, // the game comes in one piece, and so does the map library
    rolldownOptions: {
      input: pages,
      output: { plugins: [askForThisBuild()] },
      checks: { pluginTimings: false }, // packing takes its time
    },
  },
  server: { proxy: { "^/(api|tiles|glyphs)/": "http://127.0.0.1:8080" } },
  plugins: [dataFiles(), showSplashFirst(), packedCopies()],
});

/**
 * Every script and style sheet is requested with the build number, so that no cache answers for another build.
 * The same number stands beside the pages, and in what the game calls itself before the server.
 */
function askForThisBuild(): Plugin {
  return {
    name: "ask-for-this-build",
    apply: "build",
    enforce: "post",
    generateBundle(_, bundle) {
      const files = Object.keys(bundle).filter((file) => /\.(js|css)$/.test(file));
      const names = files.map((file) => basename(file).replaceAll(".", "\\.")).join("|");
      const mark = (text: string) =>
        text.replace(new RegExp(`(${names})(?=["'\`])`, "g"), `$1?v=${release.version}`);
      for (const file of Object.values(bundle)) {
        if (file.type === "chunk") file.code = mark(file.code);
        else if (file.fileName.endsWith(".html")) file.source = mark(String(file.source));
      }
      this.emitFile({ type: "asset", fileName: "version.json", source: JSON.stringify(release) });
    },
  };
}

/**
 * The splash waits for nothing: its picture stands in the page, the styles of the game come behind it, and its code
 * comes meanwhile, but runs when the first frame has been painted.
 */
function showSplashFirst(): Plugin {
  const runBehindIt = `
    const run = () => document.head.append(document.getElementById("game-code").content);
    requestAnimationFrame(() => requestAnimationFrame(() => setTimeout(run))); // the first frame is on the screen by then
  `;
  return {
    name: "show-splash-first",
    apply: "build",
    transformIndexHtml: {
      order: "post",
      handler(html, { path }) {
        if (path !== "/game.html") return html;
        const [sheet] = /\n.*<link rel="stylesheet".*>/.exec(html)!;
        const [code, source] = /\n.*<script type="module".*src="(.*?)".*>/.exec(html)!;
        const ahead = html.match(/\n.*<link rel="(module)?preload".*>/g)!;
        const behind = `
  <link rel="modulepreload" crossorigin href="${source}">${ahead.join("")}
  <template id="game-code">${code}
  </template>
  <script>${runBehindIt}</script>${sheet}`;
        const mark = readFileSync("public/icon.svg", "utf8").replace(/<!--.*?-->|\n\s*/g, " ");
        return [sheet, code, ...ahead]
          .reduce((rest, line) => rest.replace(line, ""), html)
          .replace(/(id="splash-screen">\s*<img src=").*?(".*?<\/div>)/s, (_, before, after) =>
            [before, `data:image/svg+xml,${encodeURIComponent(mark)}`, after, behind].join(""),
          );
      },
    },
  };
}
