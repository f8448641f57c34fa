// Companions who join from Mars on.

import type { Recipes } from "../../sculptures";

// biome-ignore format: one companion a line
export const companions: Recipes = {
  // Mars
  f_domovoi: { name: "Domovoi", is: "peasant", element: "fire", colours: "clay earth ember", build: { is: "imp", head: 0.3, girth: 1.1 }, pose: "strike", wear: ["bare", "rags", ["mantle", { length: 0.2 }]], head: [["human", { beard: 2 }]], near: ["poker", { size: 1.1 }], far: undefined, look: { hair: "fur #e8e4dc", beard: "fur #f4f0ea", fur: "fur #d8d4cc", boots: "cloth #e8ecf4" } },
  f_sciapod: { name: "Sciapod", builder: "upright", build: { is: "hero", hip: 0.14, waist: 0.26, chest: 0.52, neck: 0.72, head: 0.24 }, pose: { is: "open", near: [-0.5, -0.7, 0.8], far: [-0.5, -0.7, 0.9] }, look: { skin: "skin #c88a5a", cloth: "cloth #3a6ac0" }, wear: [["bare", { legs: false }], ["beside", { thing: "shadyFoot" }]], head: [["human", { beard: 0.4 }], "headband"] },
  f_beekeepers_ghost: { name: "Beekeeper's Ghost", is: "ghost", element: "lightning", colours: "snow ash sun", pose: "embrace", head: ["wickerMask"], amid: [["beside", { thing: ["bees", { count: 19 }] }]], near: ["thurible", { size: 0.9 }] },
  f_unstrung_puppet: { name: "Puppet off Its Strings", builder: "upright", build: { is: "lean", hunch: 0.3, girth: 1 }, pose: { is: "lurch", near: [0.9, -0.9, 0.3], far: [-0.3, 0.2, 1.5] }, look: { skin: "wood #e0a868", cloth: "cloth #c02a34", leather: "cloth #2a4a9a", boots: "leather #241c24", trim: "gold", hat: "cloth #2a3a7a" }, wear: ["jerkin", "boots", "strings"], head: [["human", { hair: false }], ["topHat", { height: 1 }]] },
  f_retired_scarecrow: { name: "Retired Scarecrow", is: "scarecrow", colours: "sky sun amber", pose: { is: "throned", near: [0.5, -0.3, 1.5], far: [0.5, -0.2, 1.5] }, wear: ["strawman", ["beside", { thing: "deckchair", at: [0.16, 0, 0] }]], head: [["sack", { hat: false }], "goggles", ["broadHat", { brim: 1.6 }]], near: ["rook", { size: 1.2, aim: [0, 1, 0] }], far: ["rook", { size: 1.2, aim: [0, 1, 0] }], look: { accent: "#e85a3a", hat: "cloth #f0d890" } },
};
