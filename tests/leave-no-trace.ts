/** The next file of this process finds the page, its address, its clock and its chance as they were. */
import type { DetachedWindowAPI } from "happy-dom";
import { afterAll, vi } from "vitest";

const { href } = location;

afterAll(() => {
  vi.restoreAllMocks();
  vi.unstubAllGlobals();
  vi.useRealTimers();
  (globalThis as unknown as { happyDOM: DetachedWindowAPI }).happyDOM.setURL(href);
});
