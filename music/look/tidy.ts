/** Sets the bars of every section under each other, so that a score reads like a score. */
export function tidy(text: string) {
  const lines: string[] = [];
  // Neighbouring lines with bars, which share their column widths; any other line ends the block.
  let block: string[][] = [];
  const flush = () => {
    const widths: number[] = [];
    for (const cells of block) {
      cells.forEach((cell, nth) => {
        widths[nth] = Math.max(widths[nth] ?? 0, cell.length);
      });
    }
    for (const cells of block) {
      lines.push(`${cells.map((cell, nth) => cell.padEnd(widths[nth])).join(" | ")} |`);
    }
    block = [];
  };
  for (const line of text.trimEnd().split("\n")) {
    if (!line.includes("|") || line.startsWith("//")) {
      flush();
      lines.push(line.trimEnd());
      continue;
    }
    const cells = line.split("|").map((cell) => cell.trim().replace(/\s+/g, " "));
    // Pads the part's name so that the octave digits stand under each other too.
    cells[0] = cells[0].replace(/^(\S+) (\d)$/, (_, part, octave) => `${part.padEnd(11)} ${octave}`);
    // The closing bar leaves an empty last cell; `flush` writes that bar again.
    if (cells.at(-1) === "") cells.pop();
    block.push(cells);
  }
  // The text may end inside a block.
  flush();
  return `${lines.join("\n")}\n`;
}
