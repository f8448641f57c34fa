/** A round light; with a negative strength a shadow. */
in vec2 q;
in vec4 tint;
out vec4 paint;

void main() {
  float r = length(q), a = clamp((1.0 - r) * 1.28, 0.0, 1.0);
  paint = tint.a < 0.0
    ? vec4(0, 0, 0, -tint.a * max(0.0, 1.0 - r * r))
    : vec4(mix(vec3(1), tint.rgb, min(1.0, r * 4.5)) * a * a * tint.a, 0.0);
}
