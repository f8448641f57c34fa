/**
 * Types each import under `virtual:phrases/` as a module whose default export is one
 * `PhraseDictionary`.
 */
declare module "virtual:phrases/*" {
  const phrases: import("./dictionaries").PhraseDictionary;
  export default phrases;
}
