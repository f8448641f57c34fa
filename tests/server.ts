/** The game server of a test, which can be in trouble. */
import * as game from "../server/game-server";
import { Refusal } from "../server/route";

export interface Trouble {
  /** Refuses the request with this status. */
  status?: number;
  /** Lets it wait until then. */
  until?: Promise<unknown>;
  /** Once unless told otherwise; `Infinity` until it is ended. */
  times?: number;
}

export type GameServer = Awaited<ReturnType<typeof startServer>>;

export async function startServer(settings: game.Settings = {}) {
  const { now = () => Date.now() } = settings;
  const orders: { path: string; trouble: Trouble; left: number }[] = [];

  async function meet(pathname: string) {
    const ordered = orders.find(({ path, left }) => left > 0 && pathname.startsWith(path));
    if (!ordered) return;
    ordered.left--;
    const { status, until } = ordered.trouble;
    if (status) throw new Refusal(status, "Trouble, as ordered.");
    await until;
  }

  return {
    ...(await game.startServer({ ...settings, meet })),
    now,
    /** Makes trouble for requests whose path begins so; the returned function ends it. */
    trouble(path: string, trouble: Trouble) {
      const ordered = { path, trouble, left: trouble.times ?? 1 };
      orders.push(ordered);
      return () => {
        ordered.left = 0;
      };
    },
  };
}
