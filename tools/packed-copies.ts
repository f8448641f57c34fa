import { readFile, writeFile } from "node:fs/promises";
import { join } from "node:path";
import { promisify } from "node:util";
import { brotliCompress, constants, gzip } from "node:zlib";
import type { Plugin } from "vite";

/** The highest packs a fiftieth smaller, in twice the time. */
const QUALITY = { params: { [constants.BROTLI_PARAM_QUALITY]: 10 } };

/** Leaves packed copies beside the texts and plain fonts of a build, for the server to send. */
export function packedCopies(): Plugin {
  return {
    name: "packed-copies",
    apply: "build",
    async writeBundle({ dir }, bundle) {
      const loose = Object.keys(bundle).filter((name) => /\.(js|css|html|json|otf)$/.test(name));
      await Promise.all(
        loose.map(async (name) => {
          const file = join(dir!, name);
          const bytes = await readFile(file);
          await writeFile(`${file}.br`, await promisify(brotliCompress)(bytes, QUALITY));
          await writeFile(`${file}.gz`, await promisify(gzip)(bytes));
        }),
      );
    },
  };
}
