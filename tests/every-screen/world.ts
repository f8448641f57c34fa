/** What stands on the map. */
import type { Screens, Shared } from "./shared";

export function world({ site }: Shared): Screens {
  // What site returns is already a function that opens something, so it stands here uncalled;
  // direct calls to G are wrapped in arrows to wait for their turn. G.SHRINES is read while the
  // table is built, so the game must be loaded before then.
  return {
    layers: () => G.map.openLayersPopup(),
    monster: site("monster", { mid: "wolf", rank: "berserk" }),
    raid: site("raid", { mid: "mammon", rank: "raid" }),
    chasm: site("hell_chasm", { mid: "leviathan" }),
    cache: site("cache", {}),
    node: site("node", { node: "crystal", left: 12 }),
    shrine: site("shrine", { shrine: G.SHRINES[0].id }),
    shop: site("town", { name: "Ashen Ford" }),
    inn: site("inn"),
    bazaar: site("bazaar"),
    scriptorium: site("arcanist"),
    monument: site("monument"),
    "own monument": site("monument", { seed: 4 }),
    beacon: site("hunting_site", { siteKind: "arisen", siteTier: 5 }),
    dungeon: site("dungeon", { dtype: "crypt" }),
    "Wraith Manor": site("haunted_house"),
    "call of a raid": () => G.useConsumable("summon_scroll"),
    "Vanguard hall": () => G.worldHunts.openHall(),
    factions: () => G.chooseFaction(),
  };
}
