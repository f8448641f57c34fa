// What a browser may do with our answers: show them in no foreign frame, and run no foreign script.
import { createHash } from "node:crypto";

/** The policy for a page: the scripts that stand in it are its own. */
export function contentPolicy(page = "") {
  const inPage = [...page.matchAll(/<script>(.*?)<\/script>/gs)].map(
    ([, script]) => `'sha256-${createHash("sha256").update(script).digest("base64")}'`,
  );
  return [
    "default-src 'self'",
    ["script-src 'self'", ...inPage].join(" "),
    "style-src 'self' 'unsafe-inline'", // screens colour their parts with style attributes
    "img-src 'self' data: blob:",
    "worker-src 'self' blob:", // the map library's
    "connect-src 'self' https:", // the land may come from a tile service
    "object-src 'none'",
    "base-uri 'none'",
    "form-action 'self'",
    "frame-ancestors 'none'",
  ].join("; ");
}

export const guards = {
  "Content-Security-Policy": contentPolicy(),
  "X-Content-Type-Options": "nosniff",
  "X-Frame-Options": "DENY",
  "Referrer-Policy": "same-origin",
};
