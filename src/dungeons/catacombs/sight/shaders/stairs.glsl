/** Steps behind an arch, UP or down: the eye looks through its opening into a shaft of stone. */
uniform sampler2DArray art;
uniform vec3 tint;
uniform float far, power, alpha;
/** Where the eye is before the opening: across and down in shares of the picture, and how far away. */
uniform vec3 eye;
in vec2 uv;
out vec4 paint;

const float LEFT = 0.215, RIGHT = 0.785, TOP = 0.145, STEPS = 12.0;
#ifdef UP
const float RUN = 0.17, RISE = -0.082;
#else
const float RUN = 0.16, RISE = 0.1;
#endif

vec3 stone(vec2 at, float layer) { return textureLod(art, vec3(at, layer), 1.0).rgb; }

void main() {
  float clear = shown(far);
  float inside = uv.y > 0.43 ? 0.285 - abs(uv.x - 0.5) : 0.285 - length(uv - vec2(0.5, 0.43));
  if (inside < 0.0) discard;

  // How far into the shaft the look meets a side, the vault that follows the steps, and a step.
  vec2 way = (uv - eye.xy) / eye.z;
  float slope = RISE / RUN;
  float side = (way.x > 0.0 ? RIGHT - uv.x : uv.x - LEFT) / max(1e-4, abs(way.x));
  float vault = (uv.y - TOP) / max(1e-4, slope - way.y);
  float end = STEPS * RUN, depth = min(end, min(side, vault));
  vec2 to = uv + way * depth;
  vec3 c = depth >= end ? vec3(0)
    : side < vault ? stone(vec2(depth * 1.2, to.y - slope * depth), 9.0) * 0.5
    : stone(vec2(to.x, depth * 1.2), 9.0) * mix(0.35, 0.9, smoothstep(0.34, 0.3, abs(fract(depth / RUN / 2.0) - 0.5)));
  for (float k = 0.0; k < STEPS; k++) {
    float from = k * RUN, next = from + RUN;
    if (from > depth) break;
#ifdef UP
    float tread = 1.0 + (k + 1.0) * RISE, low = uv.y + way.y * from;
    if (low >= tread) {
      depth = from;
      c = stone(vec2(uv.x + way.x * from, (low - tread) * 2.0 + k * 0.37), 9.0) * 0.5;
      c += tint * 0.5 * smoothstep(0.016, 0.0, low - tread);
      break;
    }
#else
    float tread = 1.0 + k * RISE;
#endif
    float down = (tread - uv.y) / max(1e-4, way.y);
    if (down >= from && down <= next && down < depth) {
      depth = down;
      c = stone(vec2(uv.x + way.x * down, down * 1.6 + k * 0.37), 9.0);
#ifndef UP
      // The worn edge of a step catches the light, what lies behind it is in its shade.
      c = c * (0.45 + 0.55 * smoothstep(from, from + 0.08, down)) + tint * 0.45 * smoothstep(next - 0.02, next, down);
#endif
      break;
    }
  }

  float deep = clamp(depth / end, 0.0, 1.0);
#ifdef UP
  vec3 light = mix(vec3(0.4) + tint * 0.3, vec3(1.0) + tint * 0.6, deep);
  c = mix(c * light, vec3(0.75) + tint * 0.5, deep * deep * (depth >= end ? 1.0 : 0.85));
#else
  vec3 glow = tint * (0.8 + 0.2 * sin(time / 700.0));
  c = c * ((vec3(0.85) + tint * 0.3) * exp(-1.6 * deep) + glow * deep * 0.9);
  c = mix(c, glow * 0.16, deep * deep * (depth >= end ? 1.0 : 0.8));
#endif
  c *= mix(0.25, 1.0, power) * smoothstep(0.0, 0.03, inside);
  paint = vec4(c * verge(), 1.0) * clear * alpha;
}
