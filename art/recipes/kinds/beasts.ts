// What has fur.

import type { Kind } from ".";

export const beasts = {
  bat: { builder: "bat", camera: { yaw: 1.15 } },
} satisfies Record<string, Kind>;
