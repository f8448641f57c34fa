#version 300 es
precision highp float;
precision highp int;
precision highp sampler2DArray;

uniform sampler2D cols;
uniform vec2 size;
uniform float time, flick;

/** The dark at the edges of the picture. */
float verge() {
  return 1.0 - 0.65 * clamp((length(gl_FragCoord.xy - size * 0.5) / size.y - 0.25) / 0.6, 0.0, 1.0);
}

float rnd(vec2 p) {
  p = fract(p * vec2(0.1031, 0.1030));
  p += dot(p, p.yx + 33.33);
  return fract((p.x + p.y) * p.x * 61.7);
}

float soft(vec2 p) {
  vec2 i = floor(p), f = fract(p);
  f = f * f * (3.0 - 2.0 * f);
  return mix(mix(rnd(i), rnd(i + vec2(1, 0)), f.x), mix(rnd(i + vec2(0, 1)), rnd(i + vec2(1, 1)), f.x), f.y);
}

/** Nearer walls hide what stands at this depth, but for WING in `scene.ts`. */
float shown(float far) {
  float room = texelFetch(cols, ivec2(gl_FragCoord.x, 0), 0).x - far + 0.47;
  if (room <= 0.0) discard;
  return min(1.0, room / 0.12);
}
