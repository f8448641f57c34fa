/*
 * Replaces the browser's image with one whose decoding ends only on demand, and moves the clock
 * past the patience of the loader.
 */
import { expect, test, vi } from "vitest";
import { newGame, play } from "../../tests/new-game";
import { G } from "../registry";

test("nobody waits for good for a picture that neither comes nor fails", async () => {
  newGame();
  let arrive = () => {};
  const arrival = new Promise<void>((done) => {
    arrive = done;
  });
  vi.stubGlobal(
    "Image",
    class {
      decode = () => arrival;
    },
  );
  const seen = vi.fn();
  void G.loadPicture("dungeon/lava.jpg").then(seen);
  // One second beyond the loader's 30: the waiting call has answered null, though the picture
  // itself is still on its way.
  await play(31_000);
  expect(seen).toHaveBeenCalledExactlyOnceWith(null);
  arrive();
  expect(await G.loadPicture("dungeon/lava.jpg")).not.toBeNull(); // the next one finds it
});
