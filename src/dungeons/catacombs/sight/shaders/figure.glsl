/** An upright picture. */
uniform sampler2D pic;
uniform vec3 light, rim;
uniform float far, alpha, spin;
uniform bool mirrored, reflected;
in vec2 uv;
out vec4 paint;

/** The storm inside a portal turns, its stones stand still. */
vec4 storm(vec4 c, vec2 q) {
  const vec2 middle = vec2(0.498, 0.507), reach = vec2(0.255, 0.315);
  vec2 e = (q - middle) / reach;
  vec2 turned = mat2(cos(spin), -sin(spin), sin(spin), cos(spin)) * e;
  return mix(texture(pic, middle + turned * reach), c, smoothstep(0.72, 1.0, length(e)));
}

void main() {
  float clear = shown(far);
  vec2 q = vec2(mirrored ? 1.0 - uv.x : uv.x, reflected ? 1.0 - uv.y : uv.y);
  vec4 c = texture(pic, q);
  if (spin != 0.0) c = storm(c, q);
  if (c.a < 0.02) discard;
  vec3 own = c.rgb / c.a;
  float most = max(own.r, max(own.g, own.b)), least = min(own.r, min(own.g, own.b));
  float burns = smoothstep(0.72, 1.0, most) * smoothstep(0.35, 0.75, most - least);
  float mist = 1.0 - exp(-0.15 * max(0.0, far - 1.0));
  vec3 body = mix(own * light, vec3(0.030, 0.022, 0.055), mist * 0.5);
  vec3 s = mix(body, own * max(light, vec3(0.85)), burns * 0.8);
  // A thin light from behind frees the figure from the dark.
  float edge = smoothstep(0.9, 0.2, texture(pic, q + vec2(0.0, -0.022)).a) * smoothstep(0.85, 1.0, c.a);
  s += rim * edge * 0.38;
  float a = alpha * c.a * clear * (reflected ? (1.0 - uv.y) * (1.0 - uv.y) : 1.0);
  paint = vec4(s * a * verge(), a);
}
