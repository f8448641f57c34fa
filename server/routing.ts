// Which endpoint answers a request.
import type { IncomingMessage } from "node:http";
import { endpoints } from "./endpoints";
import { Refusal } from "./route";

/**
 * The order matters: findRoute takes the first match, so "/api/raids/nearby" has to come before
 * "/api/raids/:id", which would match it too.
 */
const routes = endpoints.flatMap((module) => module.routes ?? []);

export function parseUrl(request: IncomingMessage) {
  try {
    // The host only makes the address absolute, as URL demands.
    return new URL(`http://server${request.url}`);
  } catch {
    throw new Refusal(400, "Bad address.");
  }
}

export function findRoute(method: string, pathname: string) {
  const parts = pathname.split("/");
  const route = routes.find(
    ({ method: known, pattern }) =>
      known === method &&
      pattern.length === parts.length &&
      pattern.every((part, i) => part === parts[i] || part.startsWith(":")),
  );
  if (!route) return undefined;
  const named = route.pattern.flatMap((part, i) => (part.startsWith(":") ? [[part.slice(1), parts[i]]] : []));
  try {
    // Parts are decoded after the split, so an encoded slash stays inside its part. A broken
    // percent sign throws here.
    return { route, path: Object.fromEntries(named.map(([name, text]) => [name, decodeURIComponent(text)])) };
  } catch {
    throw new Refusal(400, "Bad address.");
  }
}
