import { emblems } from "./interface/emblems";
import { goldenSurge } from "./interface/golden-surge";
import { spellIcons } from "./interface/spell-icons";
import type { Picture } from "./picture";
import { beasts } from "./recipes/creatures/beasts";
import { celestials } from "./recipes/creatures/celestials";
import { followers } from "./recipes/creatures/followers";
import { lords } from "./recipes/creatures/lords";
import { people } from "./recipes/creatures/people";
import { signs } from "./recipes/creatures/signs";
import { classes } from "./recipes/heroes/classes";
import { basics } from "./recipes/items/basics";
import { scenePictures } from "./scenes/pictures";
import { sculptures } from "./sculptures";

/** Every picture that the workshop makes. A theme exports its list, and joins here. */
export const pictures: Picture[] = [
  ...sculptures("monsters", "monsters", { ...beasts, ...people, ...lords, ...celestials, ...followers }),
  ...sculptures("monsters", "fx", signs, "thing"),
  ...sculptures("heroes", "heroes", classes, "hero"),
  ...sculptures("items", "items", basics, "thing"),
  ...scenePictures,
  ...emblems,
  ...spellIcons,
  ...goldenSurge,
];
