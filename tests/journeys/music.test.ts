/*
 * Listens to the game's music in a real browser through its current audio element, `G.music.cur`.
 * Each test has a fresh phone, and `heard` is polled because playback starts and changes with some
 * delay.
 */
import { beforeEach, expect, test } from "vitest";
import { newHero, type Phone, switchAway } from "./phone";

let phone: Phone;
beforeEach(async () => {
  phone = await newHero("Orpheus");
});

/** The track that sounds, or nothing. */
const heard = () =>
  phone.page.evaluate(() => {
    const { cur } = G.music;
    // A track counts only once its time has moved on; "music/roam_1.mp3" would give "roam_1".
    return cur && !cur.paused && cur.currentTime > 0 ? /music\/(\w+)/.exec(cur.src)![1] : null;
  });

test("a real browser plays after the first touch at the latest, pauses with the page and goes on to the next track", async () => {
  const { page, errors } = phone;
  await page.waitForFunction(() => G.music.cur?.readyState === HTMLMediaElement.HAVE_ENOUGH_DATA);
  await page.locator("#hud-name").tap();
  await expect.poll(heard).toBe("roam_1");
  await switchAway(phone, async () => expect(await heard()).toBe(null));
  await expect.poll(heard).toBe("roam_1");

  const skipToEnd = () =>
    page.evaluate(() => {
      // Just before the end, so that the track runs out by itself and the game has to react.
      const { cur } = G.music;
      cur!.currentTime = cur!.duration - 0.1;
    });
  await skipToEnd();
  await expect.poll(heard).toBe("roam_2");
  await page.evaluate(() => G.music.play("lacrimosa"));
  await expect.poll(heard).toBe("lacrimosa");
  await skipToEnd();
  // The same name would be heard before the end as well; only the small time proves that the track
  // has begun again.
  await page.waitForFunction(() => G.music.cur!.currentTime < 10);
  await expect.poll(heard).toBe("lacrimosa");
  expect(errors).toEqual([]);
});
