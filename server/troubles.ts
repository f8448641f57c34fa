// For tests: what happens to the next requests.

export interface Trouble {
  /** Refuses the request with this status, and does nothing. */
  status?: number;
  /** Holds the answer back until then. */
  until?: Promise<unknown>;
  /** Once unless told otherwise; `Infinity` until it is ended. */
  times?: number;
}

export function newTroubles() {
  const orders: { path: string; trouble: Trouble; left: number }[] = [];
  return {
    /** For requests whose path begins so; the returned function ends it. */
    order(path: string, trouble: Trouble) {
      const ordered = { path, trouble, left: trouble.times ?? 1 };
      orders.push(ordered);
      return () => {
        ordered.left = 0;
      };
    },

    /** What this request meets. */
    next(pathname: string): Trouble {
      const ordered = orders.find(({ path, left }) => left > 0 && pathname.startsWith(path));
      if (!ordered) return {};
      ordered.left--;
      return ordered.trouble;
    },
  };
}
