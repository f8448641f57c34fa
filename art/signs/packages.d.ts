/**
 * Gives wawoff2's default export a type with compress, which resolves to bytes.
 */
declare module "wawoff2" {
  const wawoff2: { compress(font: Uint8Array): Promise<Uint8Array> };
  export default wawoff2;
}
