import { readFile, writeFile } from "node:fs/promises";
import { join } from "node:path";
import { promisify } from "node:util";
import { brotliCompress, constants, gzip } from "node:zlib";
import type { Plugin } from "vite";

/** The highest packs a fiftieth smaller, in twice the time. */
const QUALITY = { params: { [constants.BROTLI_PARAM_QUALITY]: 10 } };

/** Leaves packed copies beside the texts of a build, for the server to send. */
export function packedCopies(): Plugin {
  return {
    name: "packed-copies",
    apply: "build",
    async writeBundle({ dir }, bundle) {
      const texts = Object.keys(bundle).filter((name) => /\.(js|css|html|json)$/.test(name));
      await Promise.all(
        texts.map(async (name) => {
          const file = join(dir!, name);
          const text = await readFile(file);
          await writeFile(`${file}.br`, await promisify(brotliCompress)(text, QUALITY));
          await writeFile(`${file}.gz`, await promisify(gzip)(text));
        }),
      );
    },
  };
}
