// Films a clip of the game: `npm run clip`. Needs Chromium and ffmpeg on the machine.
import { spawn } from "node:child_process";
import { once } from "node:events";
import { resolve } from "node:path";
import { chromium } from "playwright-core";
import { findChromium } from "../../tools/chromium.mjs";

/**
 * Opens a local page in Chromium, sets its animations to exact moments and pipes a screenshot of
 * each frame into ffmpeg, which adds the sound and writes the clip. Given a second as argument, it
 * saves that single picture instead.
 */
const SECONDS = 8;
const FRAMES_A_SECOND = 24;
const [pageFile, sound, file] = [
  "art/clips/splash.html",
  "art/clips/splash.mp3",
  "public/assets/branding/splash.mp4",
];

const browser = await chromium.launch({ executablePath: findChromium() });
const page = await browser.newPage({ viewport: { width: 540, height: 1080 } });
await page.goto(`file://${resolve(pageFile)}`);
// Without this wait the first pictures could show fallback fonts.
await page.evaluate(() => document.fonts.ready);

const only = process.argv[2]; // a second of the clip, to look at
if (only) {
  await showAt(Number(only));
  await page.screenshot({ path: `shots/splash-${only}.png` });
} else await film();
await browser.close();

async function film() {
  const input = ["-f", "image2pipe", "-framerate", `${FRAMES_A_SECOND}`, "-i", "-", "-i", sound];
  const picture = ["-c:v", "libx264", "-preset", "veryslow", "-crf", "27", "-pix_fmt", "yuv420p"];
  // The -t limit also cuts off sound that runs longer than the picture.
  const rest = ["-c:a", "aac", "-b:a", "96k", "-t", `${SECONDS}`, "-movflags", "+faststart"];
  const ffmpeg = spawn("ffmpeg", ["-y", "-loglevel", "error", ...input, ...picture, ...rest, file], {
    stdio: ["pipe", "inherit", "inherit"],
  });
  // Makes 192 frames, the last at about 7.96 seconds.
  for (let frame = 0; frame < SECONDS * FRAMES_A_SECOND; frame++) {
    await showAt(frame / FRAMES_A_SECOND);
    // When write returns false the pipe is full, and waiting for drain keeps frames from piling up
    // in memory.
    if (!ffmpeg.stdin.write(await page.screenshot({ type: "jpeg", quality: 95 })))
      await once(ffmpeg.stdin, "drain");
  }
  // Closing the pipe tells ffmpeg that no more frames come, so it can finish the file.
  ffmpeg.stdin.end();
  const [code] = await once(ffmpeg, "exit");
  if (code) throw new Error("ffmpeg could not write the clip.");
}

async function showAt(second: number) {
  // Pausing first holds each animation still for the screenshot. currentTime counts milliseconds,
  // so second 2 becomes 2000.
  await page.evaluate((ms) => {
    for (const animation of document.getAnimations()) {
      animation.pause();
      animation.currentTime = ms;
    }
  }, second * 1000);
}
