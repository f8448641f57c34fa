/** The Celestial classes, which nobody sees among the others before he has unlocked them here. */

import { fmt } from "../../basics/numbers";
import { own } from "../../basics/own-rows";
import { h } from "../../basics/page-elements";
import type { ClassDef } from "../../data/classes";
import { G } from "../../registry";
import { button, row, section } from "../../ui/parts";

/**
 * Keyed by a class's path. Two paths, elysian and summoner, share one label, and a path without a
 * row here is shown under its own key.
 */
const DISCIPLINES: Record<string, string> = {
  warrior: "Valor (Warrior)",
  mage: "Mysticism (Mage)",
  thief: "Shadows (Thief)",
  valhallan: "Beastcraft (Valhallan)",
  elysian: "Summoning (Conjurer)",
  summoner: "Summoning (Conjurer)",
  gods: "Celestials (Deity)",
};

export function celestialClasses() {
  const classes = Object.entries(G.CLASSES)
    .filter(([, { celestial }]) => celestial)
    .sort(([, a], [, b]) => a.tier - b.tier || a.name.localeCompare(b.name));
  return section(
    "CELESTIAL CLASSES (HIDDEN IN CLASSES UNTIL UNLOCKED)",
    classes.map(([id, row]) => classRow(id, row)),
  );
}

/**
 * A row has three states. An owned class shows its spells and a button that leads to Classes; one
 * that is due shows what it teaches and can be bought if the shards suffice; any other lists its
 * level and required classes, with a button that does nothing.
 */
function classRow(id: string, hero: ClassDef) {
  const { name, tier, path, skills = [], req = [] } = hero;
  const level = G.classUnlockLevel(tier);
  const isOwned = G.isClassOwned(id);
  // Both the level and all required classes count. With an empty req, every() is true and the
  // level alone decides.
  const isDue = G.state.player.level >= level && req.every((one) => G.isClassOwned(one));
  const rank = [`Tier ${tier}`, " ", own(DISCIPLINES, path) ?? path];
  const spells = namesOf(skills);
  // Tier 9 pays the T9 price, tier 10 the T10 price; the border is above 9.
  const shards = G.TOWER_CFG[tier > 9 ? "CEL_CLASS_SHARDS_T10" : "CEL_CLASS_SHARDS_T9"];
  const price = { towerShards: shards };
  const leaf = () => G.openClassPreview({ id }, [{ id }]);
  const toClasses = () => {
    G.ui.closePopup();
    G.ui.open("classes");
  };
  return row({
    image: h("i", { class: "sign" }, "🌟"),
    name: h("a", { onclick: leaf }, name, " ", `(★T${tier})`),
    note: h("a", { onclick: leaf }, [
      isOwned
        ? ["✓ Unlocked", " · ", ...rank, spells && [" · ", "Spells:", " ", spells]]
        : isDue
          ? [...rank, spells && [" · ", "Teaches:", " ", spells]]
          : [
              `Requires Lv ${level}`,
              req.length > 0 && [" + ", req.map((one) => G.classDef(one)?.name ?? one).join(", ")],
            ],
    ]),
    quality: isOwned ? "var(--good)" : "var(--gold)",
    deed: isOwned
      ? button("✓ Owned", toClasses)
      : isDue && !G.shortOf(price)
        ? button(`✨ ${fmt(shards)}`, () => buy(id, hero, shards), "green")
        : button(`✨ ${fmt(shards)}`),
  });
}

/**
 * An unknown skill id yields an empty list, which flatMap drops. With no names left the result is
 * an empty string, and the row and the toast then leave out their part about spells.
 */
const namesOf = (skills: string[]) => skills.flatMap((id) => own(G.SKILLS, id)?.name ?? []).join(", ");

function buy(id: string, { name }: ClassDef, towerShards: number) {
  const { celestialClasses, player } = G.state;
  // Ownership is tested before payment, so a second click on an owned class costs nothing. A
  // refused payment ends it here, with no class given.
  if (G.isClassOwned(id) || !G.pay({ towerShards }, `class ${id}`)) return;
  // The class goes into both lists, each checked on its own, so an id that is already in one of
  // them is not doubled. Skills are learned only after this.
  for (const classes of [celestialClasses, player.ownedClasses]) if (!classes.includes(id)) classes.push(id);
  const learned = namesOf(G.learnClassSkills());
  G.save();
  // Without a tab the Workshop is drawn again on the one last open, and the bought row turns to
  // owned.
  G.tower.openCelestialSpire();
  G.ui.updateHud();
  const told = `Celestial class unlocked: ${name}! Now visible & equippable in Classes.`;
  G.toast(learned ? `${told} Learned: ${learned}!` : told, "good");
}
