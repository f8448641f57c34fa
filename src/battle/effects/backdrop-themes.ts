/**
 * What moves in front of the painted battle grounds. Positions are shares of the picture, radii shares of
 * its width, periods seconds.
 */

export interface BackdropTheme {
  /** Darkens the picture in crimson. */
  hell?: boolean;
  /** A vortex that turns once in `dur`. */
  swirl?: Disc & { dur: number };
  /** The strip of grass that sways, from its top to its foot. */
  sway?: { y0: number; y1: number };
  /**
   * Drawn over the vortex and the grass, in the order of the list, so a smaller core can follow a
   * wider halo. Left out, it counts as an empty list.
   */
  glows?: Glow[];
  /**
   * Each place becomes a light and five sparks, which stand in the scene as six separate pieces:
   * the three torches of `dungeon` add 18.
   */
  torches?: Place[];
  /**
   * Each fall is measured from its own start to the horizon at 0.46 of the picture, plus 20 to 60
   * pixels. Starts therefore belong above 0.46, or the way down shrinks and may turn upward.
   */
  fallingBodies?: Swarm;
  /**
   * A drop falls 0.55 of the screen's height wherever it starts, so `y` shifts the whole path and
   * not just its beginning.
   */
  bloodRain?: Swarm;
  /**
   * Here the ranges give the centre of each cloud, not its corner. Its size and its rise are fixed
   * in pixels of the screen, and don't grow with the picture.
   */
  goreMist?: Swarm;
  /**
   * A still ellipse, 0.3 times as high as wide: with `r` 0.18 and the picture at scale 1 it is
   * about 276 pixels wide and 83 high.
   */
  bloodSplash?: Disc;
  /**
   * Only number, area and period are chosen here; how far a fly strays, up to 50 pixels sideways
   * and 40 up or down, is the same in every scene.
   */
  flySwarm?: Swarm;
  /**
   * Works like one layer of `particles` whose class is fixed, but comes before those layers in the
   * scene.
   */
  goldSparks?: Drift;
  /**
   * The last pieces of the scene, layer by layer. `cls` becomes the class attribute as it is, so
   * it may name several classes, as "ember small" does.
   */
  particles?: (Drift & { cls: string })[];
}

/**
 * In the themes a point is in shares of the picture. `at` turns it into pixels of the screen but
 * keeps this shape, so the type doesn't tell the two apart: converting twice would go unnoticed.
 */
export interface Place {
  /**
   * From 0 at the left edge of the picture to 1 at the right. The picture covers the screen and
   * may stick out, so points near an edge can lie out of sight.
   */
  x: number;
  /**
   * From 0 at the top to 1 at the foot, measured by the height. Equal shares are not equal
   * lengths: at scale 1, 0.1 is 76.8 pixels across but 137.6 down.
   */
  y: number;
}
export interface Disc extends Place {
  /**
   * Counts by the width in both directions, which keeps a disc round on a tall picture: 0.1 is
   * 76.8 pixels each way at scale 1.
   */
  r: number;
}
export interface Glow extends Disc {
  /**
   * Reaches the piece as the custom property `--c`. The alpha in it sets how strongly the picture
   * beneath is tinted.
   */
  color: string;
  /** Its motion and the period of it. */
  anim: string;
  /** It lies on the floor. */
  flat?: boolean;
}

/**
 * Mostly the bounds for a random draw, which may be negative: [-60, -20] gives values between
 * those two. `GROUND` uses the same pair as two fixed lines, where nothing is drawn by chance and
 * the order matters.
 */
export type Range = readonly [low: number, high: number];

/** `n` pieces anywhere within the ranges. */
export interface Swarm {
  /**
   * The number stays the same on every screen, and each piece is an element of its own, so it adds
   * directly to what the page must animate.
   */
  n: number;
  /**
   * Drawn once for each piece when the scene is built; its loops then repeat from the same spot
   * until the next build.
   */
  x: Range;
  /**
   * Drawn independently of `x`, so the pieces spread over a rectangle.
   */
  y: Range;
  /**
   * Each piece draws its own period, and a negative delay within it: one that got 8 seconds starts
   * up to 8 seconds into its cycle. Without that, all would set off together.
   */
  dur: Range;
}
/** They drift by pixels of the screen sideways, and of the picture up or down. */
export interface Drift extends Swarm {
  /**
   * Used without the picture's scale. A range across zero, such as [-70, 70], sends pieces both
   * ways; without a range `--dx` isn't set at all, as for `twinkle`.
   */
  dx?: Range;
  /**
   * Positive is down. The drawn value is multiplied by the picture's scale and by 1.4: at scale 1,
   * [-60, -20] becomes a rise of 28 to 84 pixels.
   */
  dy?: Range;
}

// biome-ignore format: one layer a line
export const THEMES: Record<string, BackdropTheme> = {
  meadow: {
    sway: { y0: 0.2, y1: 0.47 },
    glows: [{ x: 0.5, y: 0.076, r: 0.07, color: "rgba(200,240,255,.75)", anim: "bgFloatGlow 3.5s" }],
    particles: [
      { cls: "mote pollen", n: 22, x: [0, 1], y: [0.3, 0.95], dx: [30, 90], dy: [-60, -20], dur: [6, 11] },
      { cls: "butterfly", n: 3, x: [0.1, 0.9], y: [0.35, 0.6], dx: [-70, 70], dy: [-40, 30], dur: [4, 7] },
    ],
  },
  field: {
    glows: [{ x: 0.66, y: 0.087, r: 0.09, color: "rgba(230,225,255,.55)", anim: "bgPulse 5s" }],
    particles: [
      { cls: "twinkle", n: 26, x: [0, 1], y: [0, 0.22], dur: [1.5, 4] },
      { cls: "firefly", n: 14, x: [0.05, 0.95], y: [0.38, 0.9], dx: [-50, 50], dy: [-45, 25], dur: [3, 6] },
    ],
  },
  dungeon: {
    torches: [{ x: 0.104, y: 0.33 }, { x: 0.49, y: 0.395 }, { x: 0.833, y: 0.395 }],
    glows: [{ x: 0.66, y: 0.215, r: 0.23, color: "rgba(170,110,255,.35)", anim: "bgPulse 3.2s" }],
    particles: [
      { cls: "mote dust", n: 20, x: [0.05, 0.95], y: [0.25, 0.85], dx: [-30, 30], dy: [-50, -15], dur: [7, 12] },
    ],
  },
  rift: {
    swirl: { x: 0.5, y: 0.185, r: 0.3, dur: 38 },
    glows: [
      { x: 0.5, y: 0.185, r: 0.16, color: "rgba(255,90,140,.35)", anim: "bgPulse 2.6s" },
      { x: 0.5, y: 0.66, r: 0.55, color: "rgba(170,90,255,.30)", anim: "bgPulse 4s", flat: true },
    ],
    particles: [
      { cls: "ember", n: 34, x: [0.36, 0.64], y: [0.22, 0.3], dx: [-120, 120], dy: [250, 520], dur: [3, 6.5] },
      { cls: "ember small", n: 16, x: [0.05, 0.95], y: [0.5, 0.95], dx: [-20, 20], dy: [-160, -70], dur: [4, 8] },
    ],
  },
  hell_leviathan: {
    hell: true,
    glows: [
      { x: 0.5, y: 0.15, r: 0.22, color: "rgba(180,20,20,.4)", anim: "bgPulse 3s" },
      { x: 0.5, y: 0.6, r: 0.5, color: "rgba(140,10,10,.25)", anim: "bgPulse 4.5s", flat: true },
    ],
    fallingBodies: { n: 8, x: [0.05, 0.95], y: [0.02, 0.15], dur: [5, 9] },
    bloodRain: { n: 40, x: [0, 1], y: [0, 0.12], dur: [1.2, 2.5] },
    goreMist: { n: 5, x: [0.1, 0.9], y: [0.42, 0.5], dur: [4, 7] },
    bloodSplash: { x: 0.5, y: 0.46, r: 0.18 },
    particles: [
      { cls: "ember small", n: 10, x: [0.1, 0.9], y: [0.48, 0.85], dx: [-15, 15], dy: [-80, -30], dur: [5, 9] },
    ],
  },
  hell_mammon: {
    hell: true,
    glows: [
      { x: 0.5, y: 0.12, r: 0.2, color: "rgba(255,180,0,.3)", anim: "bgPulse 3.5s" },
      { x: 0.5, y: 0.58, r: 0.45, color: "rgba(180,80,0,.2)", anim: "bgPulse 5s", flat: true },
    ],
    fallingBodies: { n: 6, x: [0.05, 0.95], y: [0.02, 0.14], dur: [6, 10] },
    bloodRain: { n: 25, x: [0, 1], y: [0, 0.1], dur: [1.5, 3] },
    goreMist: { n: 4, x: [0.15, 0.85], y: [0.44, 0.52], dur: [5, 8] },
    bloodSplash: { x: 0.5, y: 0.47, r: 0.15 },
    goldSparks: { n: 18, x: [0.15, 0.85], y: [0.2, 0.55], dx: [-40, 40], dy: [-100, -30], dur: [3, 7] },
  },
  hell_azazel: {
    hell: true,
    glows: [
      { x: 0.5, y: 0.18, r: 0.25, color: "rgba(255,40,20,.35)", anim: "bgPulse 2.2s" },
      { x: 0.5, y: 0.62, r: 0.5, color: "rgba(200,30,10,.2)", anim: "bgPulse 3.8s", flat: true },
    ],
    fallingBodies: { n: 12, x: [0, 1], y: [0.01, 0.12], dur: [4, 7] },
    bloodRain: { n: 55, x: [0, 1], y: [0, 0.08], dur: [0.8, 2] },
    goreMist: { n: 6, x: [0.05, 0.95], y: [0.43, 0.5], dur: [3, 6] },
    bloodSplash: { x: 0.5, y: 0.46, r: 0.2 },
    particles: [
      { cls: "ember", n: 20, x: [0.1, 0.9], y: [0.35, 0.55], dx: [-80, 80], dy: [100, 300], dur: [2, 5] },
    ],
  },
  hell_belphegor: {
    hell: true,
    glows: [
      { x: 0.5, y: 0.2, r: 0.22, color: "rgba(80,140,20,.3)", anim: "bgPulse 4s" },
      { x: 0.5, y: 0.6, r: 0.48, color: "rgba(60,80,10,.25)", anim: "bgPulse 5.5s", flat: true },
    ],
    fallingBodies: { n: 5, x: [0.1, 0.9], y: [0.03, 0.16], dur: [7, 12] },
    bloodRain: { n: 20, x: [0, 1], y: [0, 0.12], dur: [2, 4] },
    goreMist: { n: 8, x: [0, 1], y: [0.4, 0.52], dur: [3, 6] },
    bloodSplash: { x: 0.5, y: 0.47, r: 0.16 },
    particles: [
      { cls: "mote dust", n: 15, x: [0.05, 0.95], y: [0.3, 0.8], dx: [-20, 20], dy: [-40, -10], dur: [6, 11] },
    ],
  },
  hell_asmodeus: {
    hell: true,
    swirl: { x: 0.5, y: 0.16, r: 0.22, dur: 30 },
    glows: [
      { x: 0.5, y: 0.16, r: 0.18, color: "rgba(255,80,40,.4)", anim: "bgPulse 2.8s" },
      { x: 0.5, y: 0.58, r: 0.5, color: "rgba(200,20,40,.25)", anim: "bgPulse 4s", flat: true },
    ],
    fallingBodies: { n: 7, x: [0.05, 0.95], y: [0.02, 0.14], dur: [5, 9] },
    bloodRain: { n: 35, x: [0, 1], y: [0, 0.1], dur: [1.2, 2.8] },
    goreMist: { n: 5, x: [0.1, 0.9], y: [0.43, 0.5], dur: [4, 7] },
    bloodSplash: { x: 0.5, y: 0.46, r: 0.17 },
    particles: [
      { cls: "ember", n: 12, x: [0.3, 0.7], y: [0.2, 0.35], dx: [-60, 60], dy: [80, 200], dur: [3, 6] },
    ],
  },
  hell_beelzebub: {
    hell: true,
    glows: [
      { x: 0.5, y: 0.18, r: 0.2, color: "rgba(100,160,20,.25)", anim: "bgPulse 3.5s" },
      { x: 0.5, y: 0.6, r: 0.5, color: "rgba(140,20,10,.22)", anim: "bgPulse 4.5s", flat: true },
    ],
    fallingBodies: { n: 10, x: [0, 1], y: [0.01, 0.14], dur: [4, 8] },
    bloodRain: { n: 30, x: [0, 1], y: [0, 0.1], dur: [1.5, 3] },
    goreMist: { n: 6, x: [0.05, 0.95], y: [0.42, 0.5], dur: [3, 6] },
    bloodSplash: { x: 0.5, y: 0.46, r: 0.18 },
    flySwarm: { n: 35, x: [0.05, 0.95], y: [0.1, 0.85], dur: [2, 5] },
  },
  hell_lucifer: {
    hell: true,
    swirl: { x: 0.5, y: 0.15, r: 0.28, dur: 25 },
    glows: [
      { x: 0.5, y: 0.15, r: 0.2, color: "rgba(255,200,40,.45)", anim: "bgPulse 2s" },
      { x: 0.5, y: 0.15, r: 0.12, color: "rgba(255,60,20,.4)", anim: "bgPulse 3s" },
      { x: 0.5, y: 0.6, r: 0.55, color: "rgba(180,20,10,.3)", anim: "bgPulse 4s", flat: true },
    ],
    fallingBodies: { n: 14, x: [0, 1], y: [0.01, 0.12], dur: [3.5, 7] },
    bloodRain: { n: 50, x: [0, 1], y: [0, 0.08], dur: [0.8, 2] },
    goreMist: { n: 7, x: [0, 1], y: [0.42, 0.52], dur: [3, 5] },
    bloodSplash: { x: 0.5, y: 0.45, r: 0.22 },
    particles: [
      { cls: "ember", n: 28, x: [0.2, 0.8], y: [0.18, 0.35], dx: [-100, 100], dy: [150, 400], dur: [2.5, 5.5] },
      { cls: "ember small", n: 14, x: [0.05, 0.95], y: [0.5, 0.9], dx: [-15, 15], dy: [-120, -50], dur: [4, 8] },
    ],
  },
  carcosa: {
    glows: [
      { x: 0.5, y: 0.18, r: 0.28, color: "rgba(235,190,40,.45)", anim: "bgPulse 3.5s" },
      { x: 0.5, y: 0.65, r: 0.55, color: "rgba(60,25,80,.35)", anim: "bgPulse 4.5s", flat: true },
    ],
    particles: [
      { cls: "ember", n: 22, x: [0.05, 0.95], y: [0.25, 0.85], dx: [-30, 30], dy: [-100, -35], dur: [4, 7] },
      { cls: "twinkle", n: 28, x: [0, 1], y: [0, 0.35], dur: [1.8, 3.8] },
    ],
  },
};

/** The band of painted floor: the feet of the back row and those of the front row. */
// biome-ignore format: a table
export const GROUND: Record<string, Range> = {
  meadow: [0.53, 0.75], field: [0.52, 0.75], dungeon: [0.52, 0.75], rift: [0.57, 0.75],
  hell_leviathan: [0.57, 0.75], hell_mammon: [0.56, 0.75], hell_azazel: [0.54, 0.75],
  hell_belphegor: [0.56, 0.75], hell_asmodeus: [0.57, 0.75], hell_beelzebub: [0.54, 0.75],
  hell_lucifer: [0.57, 0.75], carcosa: [0.56, 0.75],
};
