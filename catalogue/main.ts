// Turns the hand-written lines into the rows of the game: npm run catalogue

import { writeFileSync } from "node:fs";
import { asText, buildSections } from "./build";
import { progress } from "./plan";
import { WrongLines } from "./problems";

try {
  const sections = buildSections();
  for (const [name, section] of Object.entries(sections)) {
    writeFileSync(`catalogue/rows/${name}.json`, asText(section));
  }
  console.log(progress(sections).join("\n"));
} catch (error) {
  if (!(error instanceof WrongLines)) throw error;
  console.error(error.message);
  process.exitCode = 1;
}
