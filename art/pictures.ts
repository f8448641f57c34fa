import { emblems } from "./interface/emblems";
import { goldenSurge } from "./interface/golden-surge";
import { spellIcons } from "./interface/spell-icons";
import type { Picture } from "./picture";
import { beasts } from "./recipes/creatures/beasts";
import { dragons } from "./recipes/creatures/catalogue/dragons";
import { people as catalogued } from "./recipes/creatures/catalogue/people";
import { spirits } from "./recipes/creatures/catalogue/spirits";
import { wilds } from "./recipes/creatures/catalogue/wilds";
import { celestials } from "./recipes/creatures/celestials";
import { followers } from "./recipes/creatures/followers";
import { lords } from "./recipes/creatures/lords";
import { people } from "./recipes/creatures/people";
import { signs } from "./recipes/creatures/signs";
import { beastkeepers } from "./recipes/heroes/beastkeepers";
import { constellations } from "./recipes/heroes/constellations";
import { gods } from "./recipes/heroes/gods";
import { mages } from "./recipes/heroes/mages";
import { masters } from "./recipes/heroes/masters";
import { outfits } from "./recipes/heroes/outfits";
import { specialists } from "./recipes/heroes/specialists";
import { summoners } from "./recipes/heroes/summoners";
import { thieves } from "./recipes/heroes/thieves";
import { warriors } from "./recipes/heroes/warriors";
import { basics } from "./recipes/items/basics";
import { scenePictures } from "./scenes/pictures";
import { sculptures } from "./sculptures";

/** Every picture that the workshop makes. A theme exports its list, and joins here. */
export const pictures: Picture[] = [
  ...sculptures("monsters", "monsters", { ...beasts, ...people, ...lords, ...celestials, ...followers }),
  ...sculptures("catalogue", "monsters", { ...wilds, ...spirits, ...catalogued, ...dragons }),
  ...sculptures("monsters", "fx", signs, "thing"),
  ...sculptures(
    "heroes",
    "heroes",
    {
      ...warriors,
      ...mages,
      ...thieves,
      ...beastkeepers,
      ...gods,
      ...summoners,
      ...constellations,
      ...specialists,
      ...masters,
      ...outfits,
    },
    "hero",
  ),
  ...sculptures("items", "items", basics, "thing"),
  ...scenePictures,
  ...emblems,
  ...spellIcons,
  ...goldenSurge,
];
