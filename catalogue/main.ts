// Turns the hand-written lines into the rows of the game: npm run catalogue

import { writeFileSync } from "node:fs";
import { asText, buildSections } from "./build";
import { WrongLines } from "./problems";

try {
  for (const [name, section] of Object.entries(buildSections())) {
    writeFileSync(`catalogue/rows/${name}.json`, asText(section));
    console.log(`${String(Object.keys(section).length).padStart(5)} ${name}`);
  }
} catch (error) {
  if (!(error instanceof WrongLines)) throw error;
  console.error(error.message);
  process.exitCode = 1;
}
