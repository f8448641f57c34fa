/** Fetches the catalogue or the phrases of a language (`tools/data-files.ts`). */
declare module "virtual:data/*" {
  // biome-ignore lint/suspicious/noExplicitAny: whoever asks knows what it is
  const fetchData: () => Promise<any>;
  export default fetchData;
}
