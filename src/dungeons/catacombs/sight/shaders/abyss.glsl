/** The black vortex: arms, horizon, ring of light, and the disc of what it swallows, on 160 x 200 units. */
uniform vec3 tint;
uniform float far, power, alpha;
in vec2 uv;
out vec4 paint;

vec3 disc(vec2 q, float P, float side) {
  float a = -0.32 + 0.05 * sin(time / 2400.0);
  vec2 r = mat2(cos(a), -sin(a), sin(a), cos(a)) * q;
  r.y /= 0.3;
  if (r.y * side < 0.0) return vec3(0);
  float l = length(r), k = (l - 14.0) / 38.0;
  if (k < 0.0 || k > 1.0) return vec3(0);
  float turn = atan(r.y, r.x) + time / 380.0 + 9.0 / (0.4 + k);
  float stream = 0.55 + 0.9 * soft(vec2(l * 0.42, sin(turn) * 2.0 + 4.0)) * soft(vec2(cos(turn) * 3.0 + 7.0, l * 0.2));
  vec3 hot = vec3(1, 0.95, 0.82) * 0.8, warm = tint * 0.75;
  vec3 c = k < 0.18 ? mix(vec3(0.95), hot, k / 0.18)
    : k < 0.42 ? mix(hot, warm, (k - 0.18) / 0.24)
    : warm * (1.0 - (k - 0.42) / 0.58);
  return c * P * stream * 1.25 * smoothstep(0.0, 0.06, k);
}

void main() {
  float clear = shown(far);
  vec2 q = uv * vec2(160, 200) - vec2(80, 100);
  float P = 0.25 + 0.75 * power, spin = time / 650.0;
  float l = length(q), z = (l - 8.0) / 72.0;
  float haze = z < 0.0 ? 0.0
    : z < 0.35 ? 0.45 * z / 0.35
    : z < 0.7 ? mix(0.45, 0.12, (z - 0.35) / 0.35)
    : max(0.0, 0.12 * (1.0 - (z - 0.7) / 0.3));
  vec3 c = tint * haze * P;
  vec2 e = vec2(q.x, q.y / 0.88);
  float rho = length(e), phi = atan(e.y, e.x), th = log(78.0 / max(rho, 1.0)) / 0.165;
  float fade = smoothstep(78.0, 58.0, rho) * smoothstep(12.0, 24.0, rho);
  for (int k = 0; k < 6; k++) {
    float odd = float(k & 1);
    float a = phi - (float(k) * 1.0471976 - spin * (1.0 + 0.15 * odd) + th);
    float d = abs(a - 6.2831853 * round(a / 6.2831853)) * rho * 0.163;
    float w = 0.5 * (6.0 - mod(float(k), 3.0));
    c += (tint * 0.38 * smoothstep(w, w * 0.3, d) + vec3(0.22) * smoothstep(1.0, 0.2, d)) * P * fade;
  }
  c += disc(q, P, -1.0);
  float dark = 1.0 - smoothstep(14.4, 20.0, l);
  // The hollow behind the arms: the wall is gone there.
  float gone = max(dark, (1.0 - smoothstep(44.0, 79.0, rho)) * (0.35 + 0.62 * power));
  c *= 1.0 - dark;
  float ring = smoothstep(1.5, 0.2, abs(l - 15.5)), halo = smoothstep(2.6, 0.4, abs(l - 17.5));
  c += (vec3(0.55 + 0.3 * sin(time / 150.0)) * ring + tint * 0.6 * halo) * P;
  // Light from behind the horizon, bent over its top.
  c += (vec3(1, 0.95, 0.85) * 0.55 + tint * 0.4) * P * smoothstep(5.0, 0.0, abs(l - 21.0)) * smoothstep(8.0, -14.0, q.y);
  c += disc(q, P, 1.0);
  paint = vec4(c * verge(), gone) * clear * alpha;
}
