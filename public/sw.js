// The request interceptor makes the game installable. It always asks the network and keeps nothing.
self.addEventListener("install", () => self.skipWaiting());

self.addEventListener("activate", (event) => {
  const emptied = caches.keys().then((keys) => Promise.all(keys.map((key) => caches.delete(key))));
  event.waitUntil(emptied.then(() => self.clients.claim()));
});

self.addEventListener("fetch", (event) => {
  const { request } = event;
  // These go to the network by themselves. The game gives up those that hear nothing, and from here on they would go
  // on all the same, until no line is left for any other.
  if (request.cache === "no-store") return;
  // A navigation takes no options; the pages themselves ask not to be kept.
  event.respondWith(request.mode === "navigate" ? fetch(request) : fetch(request, { cache: "no-cache" }));
});
