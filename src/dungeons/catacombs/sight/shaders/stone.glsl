/**
 * WALL, FLOOR or VAULT; TORCH adds fire on the wall of the column, or mirrored from it. Each is a program of its own, so
 * that no pixel pays for what it does not show. What is the same down a whole column comes ready in `cols`:
 * row 0  distance, place across the wall, surface, how coarse it is seen
 * row 1  light of the fires on the wall, and the side from which it comes
 * row 2  light in the air up to a quarter, a half, three quarters and all of the way
 * row 3  its colour, and a number of the wall's own
 */
uniform sampler2DArray art;
uniform sampler2D glow, aim;
uniform vec2 cam, dir, plane;
uniform float horizon;
uniform vec3 lure, lureTint;
out vec4 paint;

const vec3 LAMP = vec3(0.90, 0.92, 1.06);
const vec3 INK = vec3(0.030, 0.022, 0.055);

float grain(vec2 p) { return fract(52.9829189 * fract(dot(p, vec2(0.06711056, 0.00583715)))); }
float bright(vec3 c) { return dot(c, vec3(0.3, 0.55, 0.15)); }
float lamp(float d) { return min(1.25, 1.35 * exp(-0.33 * d)); }

#ifdef TORCH
/** The fire of a torch over what is behind it: u across and y up from the bowl, both in cells. */
vec3 fire(vec3 back, float u, float y, float seed) {
  float t = time / 1000.0 + seed * 7.0;
  float k = y / 0.38;
  if (k < -0.16 || k > 1.2 || abs(u) > 0.2) return back;
  float lick = soft(vec2(u * 11.0 + seed * 31.0 + 40.0, y * 9.0 - t * 4.2 + 900.0)) - 0.5;
  float x = abs(u + lick * 0.17 * k + 0.018 * sin(t * 7.0 + y * 9.0) * k);
  float beat = 0.92 + 0.1 * sin(t * 9.0);
  for (int i = 0; i < 3; i++) {
    float m = i == 0 ? 1.0 : i == 1 ? 0.74 : 0.44;
    float q = k / (m * beat);
    float wide = 0.125 * m * sqrt(max(0.0, 1.0 - q)) * smoothstep(-0.16, 0.16, q);
    vec3 tongue = i == 0 ? vec3(1.15, 0.33, 0.02) : i == 1 ? vec3(1.15, 0.72, 0.16) : vec3(1.15, 1.09, 0.8);
    if (x < wide) back = mix(back, tongue, smoothstep(wide, wide * 0.45, x));
  }
  return back;
}
#endif

/** A wall's colour from its surface c, at the height v (0 top, 1 foot). */
vec3 wall(vec3 c, vec4 a, vec4 b, float seed, float v, vec2 slope) {
  float tall = 1.0 - 0.9 * (v - 0.45) * (v - 0.45);
  float hero = clamp(1.0 - dot(slope, vec2(0.35, -0.5)), 0.55, 1.5);
  float fires = clamp(1.0 - dot(slope, vec2(b.a * 2.2, (0.42 - v) * 2.0)), 0.35, 2.2);
  vec3 s = (lamp(a.x) * LAMP * hero + b.rgb * fires) * tall;
#ifdef TORCH
  vec2 q = vec2(a.y - 0.5, (v - 0.41) * 2.45);
  float halo = max(0.0, 1.0 - length(q * vec2(1.0, 0.85)) / 0.52);
  halo *= halo * flick;
  return fire(c * (s + vec3(1.7, 1.05, 0.48) * halo) + vec3(0.34, 0.18, 0.05) * halo, q.x, (0.452 - v) * 2.45, seed);
#else
  if (a.z < 3.5) return c * s;
  if (a.z < 5.5) {
    float pulse = 0.8 + 0.25 * sin(time / 520.0 + seed * 40.0);
    float ice = smoothstep(0.05, 0.30, c.b - c.r);
    return c * mix(s, vec3(pulse * 1.35), ice) + vec3(0.10, 0.42, 0.62) * ice * ice * pulse * 0.55;
  }
  return c * max(s, vec3(a.z < 6.5 ? 0.9 + 0.2 * sin(time / 260.0) : a.z > 7.5 ? 0.7 : 0.0));
#endif
}

void main() {
  int x = int(gl_FragCoord.x);
  float p = size.y - gl_FragCoord.y - horizon;
  vec4 a = texelFetch(cols, ivec2(x, 0), 0);
  float halfWall = 0.5 * size.y / max(0.05, a.x);
#ifdef WALL
  float d = a.x, v = clamp(0.5 + 0.5 * p / halfWall, 0.003, 0.997);
  vec3 t = textureLod(art, vec3(a.y, v, a.z), a.w).rgb;
#else
  float d = 0.5 * size.y / max(0.5, abs(p));
  vec2 ray = dir + plane * (2.0 * gl_FragCoord.x / size.x - 1.0), to = cam + ray * d;
  #ifdef FLOOR
  const float layer = 9.0;
  #else
  const float layer = 10.0;
  #endif
  vec3 t = textureLod(art, vec3(to, layer), log2(d * max(0.75, 0.42 * d) * 540.0 / size.x)).rgb;
#endif
  // Bright is high: the picture itself is the relief.
  float h = bright(t);
  vec2 slope = vec2(dFdx(h), -dFdy(h)) / max(0.12, h) * (2.0 - clamp(a.w, 0.0, 1.0));
#ifdef WALL
  vec4 lit = texelFetch(cols, ivec2(x, 1), 0);
  vec3 c = wall(t, a, lit, texelFetch(cols, ivec2(x, 3), 0).a, v, slope * 0.9);
  // The corners at floor and vault gather the dark.
  c *= mix(0.45, 1.0, smoothstep(0.0, 0.09, 0.5 - 0.5 * abs(p) / halfWall));
#else
  vec4 L = texture(glow, to / 15.0);
  vec2 F = texture(aim, to / 15.0).rg;
  float near = max(0.0, 1.0 - distance(to, lure.xy) / 2.6);
  L.rgb = L.rgb * flick * 1.2 + lureTint * near * near * lure.z;
  float bump = clamp(1.0 - dot(slope, vec2(dot(F, plane) * 1.4, -dot(F, dir))) * 1.6, 0.4, 2.0);
  vec3 c = t * (lamp(d) * LAMP * clamp(1.0 - slope.y * 0.7, 0.6, 1.5) + L.rgb * bump);
  #ifdef FLOOR
  // Water stands in the worn places and shows the walls upside down.
  float wet = smoothstep(0.40, 0.56, L.a - h * 0.3);
  float sheen = mix(0.10, 1.0, wet) * clamp(0.28 + 0.2 * d, 0.0, 0.85);
  float under = (p - halfWall) / (2.0 * halfWall);
  float ring = sin(length(fract(to * 0.5 + 0.37) - 0.5) * 90.0 - time / 190.0) * wet;
  int rx = clamp(x + int((slope.x * 5.0 + ring) * 1.6), 0, int(size.x) - 1);
  vec4 ra = texelFetch(cols, ivec2(rx, 0), 0);
  float rv = clamp(1.0 - under - ring * 0.004, 0.003, 0.997);
  vec3 rt = textureLod(art, vec3(ra.y, rv, ra.z), max(0.0, ra.w) + mix(3.5, 1.2, wet)).rgb;
  vec3 mirrored = wall(rt, ra, texelFetch(cols, ivec2(rx, 1), 0), texelFetch(cols, ivec2(rx, 3), 0).a, rv, vec2(0));
  c = c * mix(1.0, 0.4, wet) + sheen * step(under, 1.0) * mirrored;
  #else
  c *= 0.7;
  #endif
  c *= mix(0.5, 1.0, smoothstep(0.0, 0.16, abs(p) / halfWall - 1.0));
#endif
  // Mist, and the light that hangs in it.
  vec4 air = texelFetch(cols, ivec2(x, 2), 0);
  float k = 4.0 * min(1.0, d / a.x);
  float hung = k < 1.0 ? air.x * k
    : k < 2.0 ? mix(air.x, air.y, k - 1.0)
    : k < 3.0 ? mix(air.y, air.z, k - 2.0)
    : mix(air.z, air.w, k - 3.0);
  c = mix(c, INK, 0.8 - 0.8 * exp(-0.15 * max(0.0, d - 1.0))) + texelFetch(cols, ivec2(x, 3), 0).rgb * hung;
  c = mix(c, c * c * 1.7, 0.3);
  c = c / (1.0 + max(vec3(0), c - 0.75) * 0.7);
  c *= smoothstep(-0.02, 0.07, gl_FragCoord.y / size.y); // the pad lies in the dark
  paint = vec4(c * verge() + (grain(gl_FragCoord.xy) - 0.5) / 160.0, 1.0);
}
