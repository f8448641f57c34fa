/** The dial of the hour: a painted sky that changes with the local time. */
import { $ } from "../../basics/page-elements";
import { radians } from "../../basics/places";
import { twoDigits } from "../../basics/time";
import { G } from "../../registry";

declare module "../../registry" {
  interface Registry {
    dayNight: DayNight;
  }
}

/** Hour, sky top, sky middle, horizon, colour and strength of the glow, stars, clouds. */
type Sky = [number, string, string, string, string, number, number, number];

/**
 * Callers and the functions below go through `G.dayNight`, so a method or table replaced there
 * takes effect here too. `K` is read at every repaint, but `STARS` only while the drawing is
 * built, so a later change to it needs a new `build`.
 */
interface DayNight {
  K: Sky[];
  STARS: [x: number, y: number, radius: number][];
  /** Brings the dial to the present time. */
  update(): void;
  build(host: HTMLElement): void;
  /** The colour a share `t` of the way from `a` to `b`. */
  mix(a: string, b: string, t: number): string;
  /** The three channels of a colour. */
  hex(color: string): number[];
}

/**
 * The rows must stand in rising order of hour, and the first and last must be 0 and 24, so that
 * every time of day lies between two rows. Those two are alike in all but the hour; otherwise the
 * sky would jump at midnight.
 */
const SKIES: Sky[] = [
  [0, "#04051a", "#0d1036", "#1c1540", "#5a2a7a", 0.15, 1, 0],
  [4.5, "#060922", "#141944", "#2a1c4c", "#7a3a8a", 0.25, 1, 0],
  [5.8, "#1a1c50", "#5a3a78", "#d0644e", "#ff6a3d", 0.6, 0.45, 0.1],
  [7.2, "#2f5f9e", "#79a8d0", "#f0c28e", "#ffb070", 0.3, 0, 0.7],
  [12, "#2766b4", "#68a6d8", "#b9dcee", "#ffffff", 0, 0, 0.8],
  [16.6, "#2f62a6", "#759fca", "#eec48c", "#ffb060", 0.2, 0, 0.7],
  [18.3, "#2a2862", "#86385a", "#df3c28", "#ff2a1a", 0.7, 0.25, 0.2],
  [19.6, "#0c0e30", "#28173e", "#561630", "#a01020", 0.35, 0.8, 0],
  [24, "#04051a", "#0d1036", "#1c1540", "#5a2a7a", 0.15, 1, 0],
];

// biome-ignore format: one row a list
const STARS: DayNight["STARS"] = [
  [22, 18, 1.1], [34, 11, 0.7], [47, 20, 0.6], [61, 9, 1], [74, 17, 0.8], [83, 30, 0.6], [15, 33, 0.7],
  [28, 40, 0.5], [55, 33, 0.9], [68, 42, 0.5], [40, 50, 0.6], [80, 48, 0.7], [12, 50, 0.5], [90, 40, 0.5],
];

export function install() {
  // The tables are cloned, so a change made through the registry leaves the constants as they are.
  G.dayNight = { K: structuredClone(SKIES), STARS: structuredClone(STARS), update, build, mix, hex };
}

/**
 * May be called as often as one likes: it does nothing without the host element, and repaints only
 * when the minute shown has changed. Both marks, `built` and `minute`, are kept on the element
 * itself, so a fresh element is drawn and coloured at the first call.
 */
function update() {
  const host = $("#daynight");
  if (!host) return;
  if (!host.dataset.built) G.dayNight.build(host);
  const now = new Date();
  const minute = `${twoDigits(now.getHours())}:${twoDigits(now.getMinutes())}`;
  if (host.dataset.minute === minute) return;
  host.dataset.minute = minute;
  const hour = now.getHours() + now.getMinutes() / 60;
  const skies = G.dayNight.K;
  // The test is strict, so a time that falls right on a row starts from that row: at 12:00 the
  // next row is 16.6 and `t` is 0. As `hour` stays below 24, a next row is always found, and it is
  // never the first.
  const next = skies.findIndex(([from]) => from > hour);
  const [a, b] = [skies[next - 1], skies[next]];
  // At 6:30 the hour is 6.5, halfway from 5.8 to 7.2, so `t` is 0.5: the stars stand at 0.225, and
  // the horizon is mixed from #d0644e and #f0c28e to #e0936e.
  const t = (hour - a[0]) / (b[0] - a[0]);
  const color = (column: 1 | 2 | 3 | 4) => G.dayNight.mix(a[column], b[column], t);
  const strength = (column: 5 | 6 | 7) => a[column] + (b[column] - a[column]) * t;

  const set = (id: string, name: string, value: string) => $(`#${id}`, host)?.setAttribute(name, value);
  set("dnS0", "stop-color", color(1));
  set("dnS1", "stop-color", color(2));
  set("dnS2", "stop-color", color(3));
  // Both stops of the glow take the same colour, though the outer one is fully transparent. Left
  // alone it would be black, the default of SVG, and the glow would darken towards its rim.
  for (const id of ["dnH0", "dnH1"]) set(id, "stop-color", color(4));
  const night = strength(6);
  set("dnHzR", "opacity", strength(5).toFixed(3));
  set("dnStars", "opacity", night.toFixed(3));
  set("dnClouds", "opacity", (strength(7) * 0.55).toFixed(3));
  // The window follows the strength of the stars but keeps a faint light of 0.15 by day.
  set("dnWin", "opacity", Math.max(0.15, night).toFixed(3));
  // The sky turns 15 degrees an hour around a point near the horizon, and noon is the position as
  // drawn. At 18:00 the angle is 90, which brings the sun from (50, 30) to (86, 66) on the right;
  // at midnight it is -180, and the moon stands where the sun was.
  set("dnOrbit", "transform", `rotate(${((hour - 12) * 15).toFixed(2)} 50 66)`);

  // These limits are apart from the rows of `K`: moving a row changes the colours, but neither the
  // class nor the word in the title.
  const isNight = hour < 6 || hour >= 19.5;
  host.classList.toggle("night", isNight);
  // Night is settled first, so "Dawn" covers only 6:00 up to 7.2, which is 7:12.
  const part = isNight ? "Night" : hour < 7.2 ? "Dawn" : hour >= 17.5 ? "Dusk" : "Day";
  host.title = `${part} · ${minute}`;
}

/**
 * Mixes each channel by itself and gives the same `#rrggbb` form that it takes. `t` has to lie
 * from 0 to 1, or a channel could leave the range that two digits hold.
 */
function mix(a: string, b: string, t: number) {
  const to = G.dayNight.hex(b);
  const channels = G.dayNight.hex(a).map((from, i) => Math.round(from + (to[i] - from) * t));
  // A channel below 16 has one digit, so 5 must become "05", or the digits after it would slip
  // into the wrong channel.
  return `#${channels.map((channel) => channel.toString(16).padStart(2, "0")).join("")}`;
}

/**
 * Reads two digits each after the "#", so the colour needs all six: a short form such as "#fff"
 * would give NaN for the last channel.
 */
function hex(color: string) {
  return [1, 3, 5].map((at) => Number.parseInt(color.slice(at, at + 2), 16));
}

/**
 * Replaces whatever the host held. The sky has no colours yet at this point; `update` sets them
 * right after it has called this.
 */
function build(host: HTMLElement) {
  host.innerHTML = drawing();
  host.dataset.built = "true";
}

/** In a square of 100 by 100. What `update` changes has an id; what moves by itself has a class. */
function drawing() {
  // Later shapes cover earlier ones: the hills come after the orbit, so sun and moon sink behind
  // them. The moon is drawn opposite the sun, 36 below the turning point, and already upside down,
  // so that it is upright when the orbit has carried it to the top.
  return `<svg viewBox="0 0 100 100" aria-hidden="true">
    <defs>
      <clipPath id="dnClip"><circle cx="50" cy="50" r="43"/></clipPath>
      <linearGradient id="dnSky" x2="0" y2="1">
        <stop id="dnS0"/><stop id="dnS1" offset=".55"/><stop id="dnS2" offset=".8"/>
      </linearGradient>
      <radialGradient id="dnHz" cx=".5" cy="1" r=".75">
        <stop id="dnH0"/><stop id="dnH1" offset="1" stop-opacity="0"/>
      </radialGradient>
      <radialGradient id="dnSunGlow"><stop stop-color="#fff3b0"/><stop offset="1" stop-color="#ffb12e" stop-opacity="0"/></radialGradient>
      <radialGradient id="dnMoonGlow"><stop stop-color="#cdb8ff" stop-opacity=".7"/><stop offset="1" stop-color="#8d6bd8" stop-opacity="0"/></radialGradient>
      <radialGradient id="dnEdge"><stop offset=".62" stop-opacity="0"/><stop offset="1" stop-opacity=".6"/></radialGradient>
      <linearGradient id="dnRing" x2="1" y2="1">
        <stop stop-color="#f3e3bd"/><stop offset=".3" stop-color="#b98a3e"/><stop offset=".5" stop-color="#ecd7a4"/>
        <stop offset=".75" stop-color="#7d5a28"/><stop offset="1" stop-color="#e2c489"/>
      </linearGradient>
      <mask id="dnCrescent"><circle cx="50" cy="102" r="7.4" fill="#fff"/><circle cx="53.6" cy="99.4" r="6.3"/></mask>
    </defs>
    <circle cx="50" cy="50" r="48.5" fill="#07050c"/>
    <g clip-path="url(#dnClip)">
      <rect width="100" height="100" fill="url(#dnSky)"/>
      <rect id="dnHzR" y="30" width="100" height="45" fill="url(#dnHz)"/>
      <g id="dnStars" fill="#fff">${G.dayNight.STARS.map(star).join("")}</g>
      <g id="dnClouds" fill="#fff">${cloud(22, 39, "")}${cloud(71, 25, "back")}</g>
      <g id="dnOrbit">
        <circle class="sun-glow" cx="50" cy="30" r="16" fill="url(#dnSunGlow)"/>
        <g class="rays" fill="#ffd36b">${Array.from({ length: 12 }, ray).join("")}</g>
        <circle cx="50" cy="30" r="6.4" fill="#fff6cf" stroke="#ffc94d" stroke-width="1.2"/>
        <g transform="rotate(180 50 102)">
          <circle class="moon-glow" cx="50" cy="102" r="15" fill="url(#dnMoonGlow)"/>
          <g mask="url(#dnCrescent)">
            <circle cx="50" cy="102" r="7.4" fill="#efe9ff"/>
            <g fill="#b9aee0"><circle cx="45.6" cy="101" r="1"/><circle cx="47.2" cy="105.6" r=".8"/><circle cx="51" cy="107.6" r=".6"/></g>
          </g>
        </g>
      </g>
      <path fill="#2b1730" d="M0 68l9-4 8 3 10-5 9 4 9-3 10 5 11-4 9 3 10-5 15 6v33H0z"/>
      <path fill="#0a0710" d="M0 75l14-2 12 1.5 14-2 10 1.5 12-1.5v-9l1.6-1v-2l3-3 3 3v3l1.5 1v8l13-1.5 16 2v27H0z"/>
      <path fill="none" stroke="#0a0710" stroke-linecap="round" d="M25 75v-13m0 7l-4-5m4 2l4-5m-4 1l-2-4m-2 6l-2-1m10-1l2-1" stroke-width="1.1"/>
      <rect id="dnWin" x="65.35" y="63.9" width="1.3" height="2.2" fill="#ff7a30"/>
      <circle cx="50" cy="50" r="43" fill="url(#dnEdge)"/>
    </g>
    <g fill="none">
      <circle cx="50" cy="50" r="45.6" stroke="url(#dnRing)" stroke-width="5.2"/>
      <circle cx="50" cy="50" r="48.3" stroke="#120c16"/><circle cx="50" cy="50" r="43.1" stroke="#120c16"/>
    </g>
    <g fill="#3a2712">${Array.from({ length: 24 }, (_, i) => (i % 6 ? onRing(i * 15, 0.55) : "")).join("")}</g>
    <g fill="#fff1cf" stroke="#3a2712" stroke-width=".4">${[45, 135, 225, 315].map((at) => onRing(at, 1.7)).join("")}</g>
    <path class="drop" fill="#a3101c" d="M50 98.5c2.7 3.4 2.7 5.5 0 5.5s-2.7-2.1 0-5.5z"/>
    <path fill="#c3182a" stroke="#ffd9c2" stroke-width=".7" d="M50 90.8l4.2 4.6-4.2 4.6-4.2-4.6z"/>
  </svg>`;
}

/**
 * A negative delay starts an animation partway through, so the stars do not twinkle in step: the
 * fourth one is 1.11 seconds ahead.
 */
function star([x, y, radius]: number[], i: number) {
  return `<circle cx="${x}" cy="${y}" r="${radius}" style="animation-delay:${(-0.37 * i).toFixed(2)}s"/>`;
}

function cloud(x: number, y: number, way: string) {
  return `<g class="cloud ${way}"><ellipse cx="${x}" cy="${y}" rx="9" ry="2.6"/><ellipse cx="${x - 3}" cy="${y - 2}" rx="4" ry="2.6"/><ellipse cx="${x + 3}" cy="${y - 1.5}" rx="4.5" ry="2.4"/></g>`;
}

/**
 * One triangle above the sun, turned by 30 degrees for each index, so twelve close the circle. Its
 * base lies 8 from the centre, just clear of the disc and its outline.
 */
function ray(_: unknown, i: number) {
  return `<path d="M48.9 22l1.1-5.5 1.1 5.5z" transform="rotate(${i * 30} 50 30)"/>`;
}

/**
 * Counts from the right-hand side, and clockwise, since y grows downwards: 45 degrees gives
 * (82.10, 82.10), at the lower right. The distance of 45.4 keeps the dots within the metal ring,
 * which reaches from 43 to 48.2.
 */
function onRing(degrees: number, radius: number) {
  const angle = radians(degrees);
  const [x, y] = [50 + 45.4 * Math.cos(angle), 50 + 45.4 * Math.sin(angle)].map((at) => at.toFixed(2));
  return `<circle cx="${x}" cy="${y}" r="${radius}"/>`;
}
