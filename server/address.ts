// Which place, which device and which page a request comes from.
import type { IncomingMessage, ServerResponse } from "node:http";

/**
 * Where a request comes from. A proxy on this machine names the player's address behind all that the player
 * claims. Of the many addresses of one household in the newer internet, only the half that they share counts.
 */
export function addressOf({ socket, headers }: IncomingMessage) {
  const nearest = plain(socket.remoteAddress);
  const named = String(headers["x-forwarded-for"] ?? "")
    .split(",")
    .at(-1)!
    .trim();
  const address = /^127\.|^::1$/.test(nearest) && named ? plain(named) : nearest;
  if (!address.includes(":")) return address;
  return [...address.split("::")[0].split(":"), 0, 0, 0, 0].slice(0, 4).join(":");
}

/** An older address may come in the clothes of a newer one. */
function plain(address = "") {
  return address.replace(/^::ffff:/, "");
}

export function deviceOf({ headers }: IncomingMessage, response: ServerResponse) {
  const rights = "HttpOnly; SameSite=Strict; Path=/api/auth; Max-Age=31536000";
  return {
    device: /(?:^|; )device=([\w-]{43})/.exec(headers.cookie ?? "")?.[1] ?? "",
    markDevice: (mark: string) => void response.setHeader("Set-Cookie", `device=${mark}; ${rights}`),
  };
}

/** The game's own app: its pages lie in the package. */
const APP = ["https://appassets.androidplatform.net", "file://"];

/**
 * Whether another site's page sends it. Older browsers say only where the page is from; behind a proxy that may have
 * another name than we are asked by.
 */
export function isForeign({ headers }: IncomingMessage) {
  const { origin, host, "sec-fetch-site": site, "x-forwarded-for": viaProxy } = headers;
  if (!origin || APP.includes(origin)) return false;
  if (site) return site === "cross-site";
  return !viaProxy && origin.split("//")[1] !== host;
}
