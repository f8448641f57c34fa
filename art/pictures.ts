import { emblems } from "./interface/emblems";
import { goldenSurge } from "./interface/golden-surge";
import { spellIcons } from "./interface/spell-icons";
import { starrySky } from "./interface/starry-sky";
import { levers } from "./levers";
import { petrified } from "./petrified";
import type { Picture } from "./picture";
import { beasts } from "./recipes/creatures/beasts";
import { catalogue } from "./recipes/creatures/catalogue";
import { celestials } from "./recipes/creatures/celestials";
import { companions } from "./recipes/creatures/companions";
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
import { armours } from "./recipes/items/armours";
import { axes } from "./recipes/items/axes";
import { basics } from "./recipes/items/basics";
import { bows } from "./recipes/items/bows";
import { catches } from "./recipes/items/catches";
import { daggers } from "./recipes/items/daggers";
import { foci } from "./recipes/items/foci";
import { helmets } from "./recipes/items/helmets";
import { jewels } from "./recipes/items/jewels";
import { legs } from "./recipes/items/legs";
import { maces } from "./recipes/items/maces";
import { shields } from "./recipes/items/shields";
import { staves } from "./recipes/items/staves";
import { supplies } from "./recipes/items/supplies";
import { swords } from "./recipes/items/swords";
import { aeon, treasures } from "./recipes/items/treasures";
import { scenePictures } from "./scenes/pictures";
import { sculptures } from "./sculptures";
import { surfaces } from "./surfaces/pictures";

/** Every picture that the workshop makes. A theme exports its list, and joins here. */
export const pictures: Picture[] = [
  ...sculptures("monsters", "monsters", {
    ...beasts,
    ...people,
    ...lords,
    ...celestials,
    ...followers,
    ...companions,
  }),
  ...sculptures("catalogue", "monsters", catalogue),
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
  ...sculptures("swords", "items/gear", swords, "thing"),
  ...sculptures("axes", "items/gear", axes, "thing"),
  ...sculptures("maces", "items/gear", maces, "thing"),
  ...sculptures("bows", "items/gear", bows, "thing"),
  ...sculptures("staves", "items/gear", staves, "thing"),
  ...sculptures("shields", "items/gear", shields, "thing"),
  ...sculptures("foci", "items/gear", foci, "thing"),
  ...sculptures("helmets", "items/gear", helmets, "thing"),
  ...sculptures("armours", "items/gear", armours, "thing"),
  ...sculptures("legs", "items/gear", legs, "thing"),
  ...sculptures("jewels", "items/gear", jewels, "thing"),
  ...sculptures("supplies", "items/gear", supplies, "thing"),
  ...sculptures("treasures", "items/gear", treasures, "thing"),
  ...sculptures("catches", "items/gear", catches, "thing"),
  ...sculptures("treasures", "aeon", aeon, "thing"),
  ...sculptures("daggers", "items/gear", daggers, "thing"),
  ...scenePictures,
  ...surfaces,
  ...petrified,
  ...levers,
  ...emblems,
  ...spellIcons,
  ...goldenSurge,
  ...starrySky,
];
