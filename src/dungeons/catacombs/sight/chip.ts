/** The few things that the catacombs ask of a graphics chip. */
import type { Drawable, View } from "./brush";
import head from "./shaders/head.glsl?raw";

export type Chip = WebGL2RenderingContext;

/** Textures by the names of their samplers. */
export const UNITS = { cols: 0, art: 1, glow: 2, aim: 3, pic: 4 };

/** From pixels, counted from the top left, to what the chip counts in. */
export const PLACE = `uniform vec2 size;
vec4 place(vec2 p) { p = p / size * 2.0 - 1.0; return vec4(p.x, -p.y, 0.0, 1.0); }`;

interface Program {
  program: WebGLProgram;
  /** Where its uniforms are. To set one that it does not have does nothing. */
  at: Record<string, WebGLUniformLocation>;
}

export type Programs = ReturnType<typeof newPrograms>;

/** The chip makes its programs side by side: begin them all before `areSound`. */
export function newPrograms(chip: Chip) {
  const all: Program[] = [];

  function begin(vertex: string, fragment: string, ...marks: string[]) {
    const program = chip.createProgram();
    const defines = marks.map((mark) => `#define ${mark}\n`).join("");
    for (const [kind, source] of [
      [chip.VERTEX_SHADER, `#version 300 es\n${vertex}`],
      [chip.FRAGMENT_SHADER, `${head}\n${defines}${fragment}`],
    ] as const) {
      const shader = chip.createShader(kind)!;
      chip.shaderSource(shader, source);
      chip.compileShader(shader);
      chip.attachShader(program, shader);
    }
    chip.linkProgram(program);
    const made: Program = { program, at: {} };
    all.push(made);
    return made;
  }

  /** Finds the uniforms. False when the chip refuses a program: it says why on the console. */
  function areSound() {
    return all.every(({ program, at }) => {
      if (!chip.getProgramParameter(program, chip.LINK_STATUS)) {
        const shaders = chip.getAttachedShaders(program) ?? [];
        console.warn(
          chip.getProgramInfoLog(program),
          ...shaders.map((shader) => chip.getShaderInfoLog(shader)),
        );
        return false;
      }
      chip.useProgram(program);
      for (let i = 0; i < chip.getProgramParameter(program, chip.ACTIVE_UNIFORMS); i++) {
        const { name } = chip.getActiveUniform(program, i)!;
        at[name] = chip.getUniformLocation(program, name)!;
      }
      for (const [name, unit] of Object.entries(UNITS)) chip.uniform1i(at[name], unit);
      return true;
    });
  }

  function setSize(width: number, height: number) {
    for (const { program, at } of all) {
      chip.useProgram(program);
      chip.uniform2f(at.size, width, height);
    }
    chip.viewport(0, 0, width, height);
  }

  function use({ program, at }: Program, { t, flicker }: View) {
    chip.useProgram(program);
    chip.uniform1f(at.time, t % 1e6); // a longer time would lose its fractions
    chip.uniform1f(at.flick, flicker);
    return at;
  }

  return { begin, areSound, setSize, use };
}

/** Numbers for the chip: each corner, or with `each` each copy of a shape, has parts of so many of them. */
export function newVertices(chip: Chip, most: number, parts: number[], each = false) {
  const data = new Float32Array(most);
  const [array, buffer] = [chip.createVertexArray(), chip.createBuffer()];
  const stride = 4 * parts.reduce((sum, size) => sum + size, 0);
  chip.bindVertexArray(array);
  chip.bindBuffer(chip.ARRAY_BUFFER, buffer);
  chip.bufferData(chip.ARRAY_BUFFER, data.byteLength, chip.DYNAMIC_DRAW);
  for (const part of parts.keys()) {
    chip.enableVertexAttribArray(part);
    if (each) chip.vertexAttribDivisor(part, 1);
  }
  pointAt(0);

  /** Begins with the corner or copy of this number. */
  function pointAt(first: number) {
    chip.bindVertexArray(array);
    chip.bindBuffer(chip.ARRAY_BUFFER, buffer);
    let offset = first * stride;
    for (const [part, size] of parts.entries()) {
      chip.vertexAttribPointer(part, size, chip.FLOAT, false, stride, offset);
      offset += 4 * size;
    }
  }

  /** Sends the first numbers of `data`. */
  function send(count: number) {
    chip.bindVertexArray(array);
    chip.bindBuffer(chip.ARRAY_BUFFER, buffer);
    chip.bufferSubData(chip.ARRAY_BUFFER, 0, data, 0, count);
  }

  return { data, pointAt, send };
}

export function newTexture(chip: Chip, unit: number, filter: number) {
  const texture = chip.createTexture();
  chip.activeTexture(chip.TEXTURE0 + unit);
  chip.bindTexture(chip.TEXTURE_2D, texture);
  for (const side of [chip.TEXTURE_WRAP_S, chip.TEXTURE_WRAP_T]) {
    chip.texParameteri(chip.TEXTURE_2D, side, chip.CLAMP_TO_EDGE);
  }
  for (const size of [chip.TEXTURE_MIN_FILTER, chip.TEXTURE_MAG_FILTER]) {
    chip.texParameteri(chip.TEXTURE_2D, size, filter);
  }
  return texture;
}

export function pictureTexture(chip: Chip, picture: Drawable) {
  const texture = newTexture(chip, UNITS.pic, chip.LINEAR);
  chip.pixelStorei(chip.UNPACK_PREMULTIPLY_ALPHA_WEBGL, true);
  chip.texImage2D(chip.TEXTURE_2D, 0, chip.RGBA, chip.RGBA, chip.UNSIGNED_BYTE, picture);
  chip.pixelStorei(chip.UNPACK_PREMULTIPLY_ALPHA_WEBGL, false);
  chip.generateMipmap(chip.TEXTURE_2D);
  chip.texParameteri(chip.TEXTURE_2D, chip.TEXTURE_MIN_FILTER, chip.LINEAR_MIPMAP_LINEAR);
  return texture;
}

/** Several pictures of one size in one texture; a lower one stands for each half of the size. */
export function layeredTexture(chip: Chip, pictures: readonly HTMLCanvasElement[]) {
  const [{ width, height }] = pictures;
  const texture = chip.createTexture();
  chip.activeTexture(chip.TEXTURE0 + UNITS.art);
  chip.bindTexture(chip.TEXTURE_2D_ARRAY, texture);
  chip.texStorage3D(
    chip.TEXTURE_2D_ARRAY,
    Math.floor(Math.log2(height)) + 1,
    chip.RGBA8,
    width,
    height,
    pictures.length,
  );
  for (const [layer, picture] of pictures.entries()) {
    const place = [0, 0, 0, layer, width, height, 1] as const;
    chip.texSubImage3D(chip.TEXTURE_2D_ARRAY, ...place, chip.RGBA, chip.UNSIGNED_BYTE, picture);
  }
  chip.generateMipmap(chip.TEXTURE_2D_ARRAY);
  chip.texParameteri(chip.TEXTURE_2D_ARRAY, chip.TEXTURE_MIN_FILTER, chip.LINEAR_MIPMAP_NEAREST);
  return texture;
}
