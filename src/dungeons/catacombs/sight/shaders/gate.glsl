/** What shines in the gate of light, and its doors, on 160 x 200 units. */
uniform vec3 tint;
uniform float far, power, alpha;
in vec2 uv;
out vec4 paint;

/** Behind the doors: arch behind arch, coming nearer, and shafts of light. */
vec3 glory(vec2 q, float inside) {
  float k = (length((q - vec2(80, 120)) * vec2(1.0, 0.8)) - 4.0) / 91.0;
  vec3 c = k < 0.25 ? mix(vec3(1.0), tint * 0.95, max(0.0, k) / 0.25)
    : k < 0.7 ? mix(tint * 0.95, tint * 0.35, (k - 0.25) / 0.45)
    : mix(tint * 0.35, vec3(0.04, 0.02, 0.08), min(1.0, (k - 0.7) / 0.3));
  float deep = log(0.06 + inside / 38.0) * 5.0 + time / 900.0;
  c += (tint * 0.5 + 0.25) * pow(abs(fract(deep) - 0.5) * 2.0, 9.0) * smoothstep(0.0, 10.0, inside) * 0.8;
  for (int i = 0; i < 14; i++) {
    float f = float(i), x = 42.0 + mod(6.0 * f + time / 40.0, 76.0), w = 2.0 + mod(f, 3.0);
    c += step(x, q.x) * step(q.x, x + w) * (0.12 + 0.1 * sin(time / 230.0 + 1.7 * f)) * max(0.0, 1.0 - abs(q.y - 115.0) / 85.0);
  }
  return c;
}

/** A leaf of the door; light already presses through the gap. */
vec3 door(vec2 q, float within, float wide) {
  float m = within / max(wide, 0.1);
  vec3 c = mix(vec3(0.09, 0.075, 0.12), vec3(0.26, 0.22, 0.33), 1.0 - abs(m - 0.5) * 2.0);
  float band = abs(mod(q.y - 60.0 + 14.0, 28.0) - 14.0);
  c = mix(c, vec3(0.79, 0.63, 0.29), smoothstep(1.3, 0.5, band) * 0.8 + smoothstep(1.2, 0.4, abs(within - 2.0)) * 0.7);
  float pulse = 0.35 + 0.35 * (0.6 + 0.4 * sin(time / 420.0));
  return c + tint * pulse * (exp(-within * 0.35) + 0.8 * smoothstep(6.0, 2.0, length(vec2(within - 6.0, q.y - 128.0))));
}

void main() {
  float clear = shown(far);
  vec2 q = uv * vec2(160, 200), r = q - vec2(80, 100);
  float side = abs(q.x - 80.0);
  float ray = abs(fract((atan(r.y, r.x) - time / 5000.0) * 2.8647890) - 0.5) * 2.0;
  vec3 c = tint * 0.4 * power * max(0.0, 1.0 - length(r) / 100.0) * smoothstep(0.8, 0.3, ray);
  float inside = 38.0 - (q.y > 70.0 ? side : length(q - vec2(80, 70)));
  if (inside > 0.0) {
    c = mix(vec3(0.027, 0.016, 0.047), glory(q, inside), power);
    float wide = 38.0 * (1.0 - power), within = side - (38.0 - wide);
    if (within > 0.0) c = door(q, within, wide);
  }
  paint = vec4(c * verge(), inside > 0.0 ? 1.0 : 0.0) * clear * alpha;
}
