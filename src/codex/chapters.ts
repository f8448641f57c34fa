/** The chapters of the codex: what stands in each, how it looks there, and what the hero has of it. */
import { several } from "../basics/numbers";
import { own } from "../basics/own-rows";
import { type Child, h } from "../basics/page-elements";
import { followerOf, followerPicture } from "../bestiary/followers";
import { toldOf } from "../hero/skill-description";
import { G } from "../registry";
import { cell, lookPicture, niche, picture, row } from "../ui/parts";
import { gearPicture, line, pathName, rarityColor, statLine } from "./lines";
import { classPage, followerPage, gearPage, gemPage } from "./pages";

export interface Entry {
  name: string;
  tier: number;
  /** The hero has met it, learned it, or holds it. */
  has: boolean;
  /** All about it is known. */
  complete?: boolean;
  /** Its name in the player's language, where it has one. */
  translated?: string;
  /** Its place in the list; a tap opens its page. */
  draw(onTap: () => void): HTMLElement;
  open(): void;
}

interface Chapter {
  label: string;
  image: string;
  /** Pictures side by side, or one thing a line; some need more words. */
  look: "plates" | "lines" | "lines wordy";
  entries(): Entry[];
  /** Tells how many of them the hero has. */
  tally(count: number): string;
}

const owned = (count: number) => `${count} owned`;

// biome-ignore format: one chapter a line
export const CHAPTERS: Record<string, Chapter> = {
  monsters: { label: "Monsters", image: "monsters/dragon", look: "plates", entries: monsters, tally: (count) => `${count} discovered` },
  gear: { label: "Gear", image: "items/sword", look: "lines", entries: gear, tally: owned },
  spells: { label: "Spells", image: "icons/spells/fire", look: "lines wordy", entries: spells, tally: (count) => `${count} learned` },
  classes: { label: "Classes", image: "heroes/mage", look: "plates", entries: classes, tally: owned },
  followers: { label: "Followers", image: "monsters/f_wolf", look: "lines", entries: followers, tally: owned },
  adorns: { label: "Gems", image: "items/gear/adorn_ruby", look: "lines", entries: gems, tally: owned },
};

interface Plate {
  /** In its arch. */
  image: Child;
  /** Lies on the picture. */
  badge?: string | false;
  name: string;
  note: string;
  onTap(): void;
}

function plate({ image, badge, name, note, onTap }: Plate) {
  return h(
    "button",
    { class: "plate", onclick: onTap },
    image,
    badge && h("em", { class: "badge" }, badge),
    h("b", {}, name),
    h("small", {}, note),
  );
}

/** Until the hero meets a monster only its shadow is in the book; what he knows all about stands in the light. */
function monsters(): Entry[] {
  return Object.values(G.MONSTERS).flatMap((species) => {
    const { id, name, sprite, filter, family, boss, el, tiers, champ } = species;
    if (champ) return [];
    const { seen = 0, kills = 0 } = own(G.state.codex, id) ?? {};
    const has = seen > 0 || kills > 0;
    const complete = G.codexKnown(id, boss);
    const tier = tiers[0] ?? 1;
    const draw = (onTap: () => void) => {
      const image = picture(`monsters/${sprite}`, "monsters/imp", has ? filter : "brightness(0)");
      const light = has ? own(G.ELEMENTS, el)?.color : undefined;
      return plate({
        image: niche(image, { light, look: complete ? "complete" : "" }),
        name: has ? name : "???",
        badge: boss && "BOSS",
        note: line(`T${tier}`, family, has && several(kills, "kill")),
        onTap,
      });
    };
    return {
      name,
      tier,
      has,
      complete,
      draw,
      open: () => G.ui.monsterCodexPopup(species, own(G.state.codex, id)),
    };
  });
}

function gear(): Entry[] {
  const { inventory, storage = [] } = G.state;
  const held = new Set([...inventory, ...storage].map(({ cid }) => cid));
  return G.CODEX.items.map((piece) => {
    const { id, name, tier, rar, ty, st } = piece;
    const draw = (onTap: () => void) =>
      row({
        name,
        quality: rarityColor(rar),
        look: held.has(id) ? "has" : "",
        image: cell(gearPicture(piece), rarityColor(rar)),
        note: line(`T${tier}`, own(G.ITEM_TYPES, ty)?.name, statLine(st)),
        onTap,
      });
    return { name, tier, has: held.has(id), draw, open: () => gearPage(piece) };
  });
}

function spells(): Entry[] {
  const learned = new Set(G.state.player.learned);
  return G.CODEX.spells.map(({ id }) => {
    const skill = G.SKILLS[id];
    const { name, tier = 1, kind, mp = 0 } = skill;
    const draw = (onTap: () => void) =>
      row({
        name,
        look: learned.has(id) ? "has" : "",
        image: G.spellIconNode(skill),
        note: [
          line(`T${tier}`, kind, `${mp} mana`),
          h(
            "p",
            {},
            toldOf(skill).map((text, i) => [i > 0 && h("br"), text]),
          ),
        ],
        onTap,
      });
    return { name, tier, has: learned.has(id), draw, open: () => G.showSkillInfo(skill) };
  });
}

function classes(): Entry[] {
  return Object.values(G.CLASSES).map((known) => {
    const { id, name, tier, path, sprite, filter, celestial, skills } = known;
    const has = G.isClassOwned(id);
    const draw = (onTap: () => void) =>
      plate({
        image: niche(lookPicture(sprite, filter), { look: has ? "complete" : "" }),
        badge: celestial && "Celestial",
        name,
        note: line(`T${tier}`, pathName(path), `${skills.length} spells`),
        onTap,
      });
    return { name, translated: G.tr(name), tier, has, draw, open: () => classPage(known) };
  });
}

/** Some are in the book with several tiers; in the world there is the last one. */
function followers(): Entry[] {
  return G.CODEX.fols.map((page) => {
    const { id, name, tier, rar, bond } = page;
    const has = G.state.followers.includes(id) && G.FOLLOWERS[id].tier === tier;
    const follower = followerOf(page);
    const perks = bond.flatMap((perk) => perk.replace(/^Level \d+: /, "").split(", "));
    const draw = (onTap: () => void) =>
      row({
        name,
        quality: rarityColor(rar),
        look: has ? "has" : "",
        image: niche(followerPicture(follower)),
        note: [line(`T${tier}`, rar), h("p", {}, line(...perks))],
        onTap,
      });
    return { name, tier, has, draw, open: () => followerPage(follower) };
  });
}

function gems(): Entry[] {
  const held = new Set(
    Object.entries(G.state.adorns ?? {}).map(([key, count]) => count > 0 && key.split(":")[0]),
  );
  return G.CODEX.adorns.map((gem) => {
    const { id, name, tier, rar, st } = gem;
    const draw = (onTap: () => void) =>
      row({
        name,
        quality: rarityColor(rar),
        look: held.has(id) ? "has" : "",
        image: cell(G.gem(id, 38), rarityColor(rar)),
        note: line(`T${tier}`, statLine(st)),
        onTap,
      });
    return { name, tier, has: held.has(id), draw, open: () => gemPage(gem) };
  });
}
