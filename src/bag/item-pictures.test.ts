/*
 * Checks which picture file the resolvers choose, comparing bare file names so that the tables
 * stay readable. Gear is tested with a stubbed catalogue lookup, which lets each case bring its
 * own row. Consumables, materials, runes and adornments are tested by id alone. The cases lean on
 * the order of the rules, so moving a row or a rule in the tables can break them.
 */
import { expect, test } from "vitest";
import { newGame } from "../../tests/new-game";
import type { ItemLook } from "./item-pictures";
import type { CodexItemDef } from "./named-gear";

/** The name of the picture alone. */
const bare = (path: string) => path.replace(/^assets\/items\/gear\/|\.png$/g, "");

test("gear looks like its type, name, element and tier", () => {
  const G = newGame();
  // The hash of a single letter is its code: "a" 97, "b" 98, "d" 100.
  const look = (item: ItemLook, row?: Partial<CodexItemDef>) => {
    // The stub is replaced at each call, so a case without a row sees no catalogue entry left over
    // from the case before.
    G.itemDef = () => (row ? (row as CodexItemDef) : null);
    return bare(G.itemIconSrc(item));
  };
  // For the first sword, tier 1 adds nothing and 97 % 3 = 1 shifts the look from 16 to 17. At tier
  // 11 the place would be 16 + 1 = 17, which is cut to the last index, 15, and gives 31. The
  // katana ignores its fire because names are tried before elements.
  const cases: [string, ItemLook, Partial<CodexItemDef>?][] = [
    ["sword_17", { type: "sword", tier: 1, uid: "a" }],
    ["sword_31", { type: "sword", tier: 11, uid: "a" }],
    ["sword_23", { type: "sword", tier: 3, el: "fire" }],
    ["sword_22", { type: "sword", el: "fire" }, { name: "Dusk Katana" }],
    ["sword_8", { type: "sword", uid: "b" }, { name: "Rusted Pike" }],
    ["cel_greatsword", { type: "shield" }, { name: "Colossus Plate" }],
    ["cel_aegis", { type: "cel_aegis" }],
    ["mace_16", { type: "mace", el: "lightning" }, { name: "War Hammer" }],
    ["mace_11", { type: "mace", tier: 6 }, { name: "War Hammer" }],
    ["shield_9", { type: "shield", el: "water" }, { name: "Bone Wall" }],
    ["shield_12", { type: "shield", el: "holy" }, { name: "Bone Wall" }],
    ["helmet_mage_13", { type: "helmet", el: "fire", tier: 8 }, { name: "Helm", fam: "mage" }],
    ["helmet_10", { type: "helmet", el: "fire", tier: 8 }, { name: "Helm", fam: "warrior" }],
    ["armor_warrior_15", { type: "armor", el: "dark" }, { name: "Plate", fam: "summoner" }],
    ["armor_thief_3", { type: "armor", el: "dark" }, { name: "Leather Coat" }],
    ["focus_13", { type: "focus", el: "fire" }],
    ["sigil_1", { icon: "crystal", name: "Binding Sigil" }],
    ["dagger_1", { icon: "dagger", name: "Knife", uid: "d" }],
    ["ring_8", { slot: "acc2", name: "Signet of Dawn", el: "holy" }],
    ["amulet_16", { slot: "acc1", name: "Charm", el: "fire" }],
    ["focus_5", { slot: "offhand", name: "Old Tome", uid: "a" }],
  ];
  // The item stands on both sides of the comparison so that a failure shows which case it was.
  for (const [picture, item, row] of cases) expect([item, look(item, row)]).toEqual([item, picture]);
  expect(G.itemIconSrc()).toBe("assets/items/sword.png");
  expect(G.itemIconSrc({ type: "constructor" })).toBe("assets/items/sword.png");
});

test("everything else looks like a word of its id", () => {
  const G = newGame();
  // Several ids contain a word of more than one row: "cm_snail_shell" holds both "shell" and
  // "nail", and "cm_blood_iron" holds "blood" and "iron". They pass only while the right row comes
  // first.
  const cases: [(id: string) => string, Record<string, string>][] = [
    [
      G.consumableIconSrc,
      {
        hp_s: "cons_hp_s",
        hp_m: "cons_hp_l",
        elixir_life: "cons_hp_l",
        elixir: "cons_elixir",
        olympian_coin: "cons_coin_silver",
        echo_compass: "cons_compass",
        mnemonic: "cons_memory",
        mnemonic_event: "mat_crystal_purple",
        ward_p: "cons_hp_s",
        u_small_mana_potion: "cons_mp_s",
        codex_kit: "assets/aeon/tome",
        wax_fallen: "cons_candle_aff",
      },
    ],
    [
      G.matIconSrc,
      {
        ore: "mat_ore_iron",
        crystal: "mat_crystal_blue",
        cm_stone: "mat_stone",
        cm_bat_wing: "mat_wing",
        cm_blood_iron: "mat_bars_blood",
        cm_wolf_s_blood: "mat_vial",
        cm_snail_shell: "mat_shell",
        cm_unknown: "mat_ore_iron",
      },
    ],
    [G.runeIconSrc, { "rune_grave:4": "rune_grave", other: "rune_storm" }],
    [
      G.adornIconSrc,
      {
        ironheart: "adorn_heart_ocean",
        themis_scale: "adorn_emerald",
        archon_fang: "adorn_creation",
        eye_saturn: "adorn_eye_saturn",
        beast_eye: "adorn_eye_beast",
      },
    ],
  ];
  for (const [resolve, pictures] of cases) {
    for (const [id, picture] of Object.entries(pictures)) {
      // Only the gear folder is stripped, so a picture from another folder keeps its path, as
      // "assets/aeon/tome" does.
      expect([id, bare(resolve(id))]).toEqual([id, picture]);
    }
  }
});
