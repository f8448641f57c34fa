/*
 * Merges the JSON files beside it into one dictionary; of duplicate keys, the later file's wins.
 */
import "@fontsource/ma-shan-zheng/index.css";
import type { PhraseDictionary } from "../dictionaries";

const themes = import.meta.glob<PhraseDictionary>("./*.json", { eager: true, import: "default" });

export default Object.assign({}, ...Object.values(themes)) as PhraseDictionary;
