// Turns the hand-written lines into the rows of the game: npm run catalogue

import { writeFileSync } from "node:fs";
import { asText, buildSections } from "./build";

for (const [name, section] of Object.entries(buildSections())) {
  writeFileSync(`catalogue/rows/${name}.json`, asText(section));
  console.log(`${String(Object.keys(section).length).padStart(5)} ${name}`);
}
