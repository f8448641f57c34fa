import { existsSync } from "node:fs";
import { defineConfig } from "vite";

const pages = ["index.html", "game.html", "privacy.html", "terms.html"];

export default defineConfig({
  build: {
    // Phones' browsers of the last four years.
    target: ["chrome109", "safari16", "firefox109"],
    // The server serves public/ itself, and keeps what lies in /built/ for good.
    copyPublicDir: false,
    assetsDir: "built",
    rolldownOptions: { input: pages.filter((page) => existsSync(page)) },
  },
  server: { proxy: { "^/(api|tiles|glyphs)/": "http://127.0.0.1:8080" } },
});
