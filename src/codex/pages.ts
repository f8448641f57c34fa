/** What the codex tells of one thing, one class, one companion. Monsters and skills have pages of their own. */
import type { CodexGemRow, CodexItemRow } from "../../catalogue/rows";
import { effectLine, effectsOf, immunitiesOf } from "../bag/item-description";
import { nameIn, own } from "../basics/own-rows";
import { type Child, h } from "../basics/page-elements";
import { followerPicture } from "../bestiary/followers";
import type { ClassDef } from "../data/classes";
import type { FollowerDef } from "../data/followers";
import { G } from "../registry";
import {
  button,
  buttonRow,
  card,
  cell,
  facts,
  lookPicture,
  niche,
  section,
  WITH_WAY_OUT,
  wayOut,
} from "../ui/parts";
import { sitePopup } from "../world/sites/site-popup";
import { gearPicture, line, pathName, rarityColor, statLine } from "./lines";

/**
 * Ends the gear, gem and class pages; the follower page sets its way out beside another button
 * instead.
 */
const close = () => wayOut("Close", "wide");

/**
 * Gives two elements in an array, the name and a dim line below it. The rarity colour reaches the
 * style sheet as the variable --q.
 */
function heading(name: string, quality: string, about: string) {
  return [h("h2", { class: "q-txt", style: { "--q": quality } }, name), h("p", { class: "dim" }, about)];
}

/**
 * Gives false rather than an empty card when fx yields no lines.
 */
function effects(fx?: string) {
  const lines = effectsOf(fx).map(effectLine);
  return lines.length > 0 && card(h("div", { class: "it-desc" }, lines));
}

/**
 * Parts that have nothing to tell are left out: statLine gives an empty text for a piece without
 * stats, and a missing ad counts as no slots.
 */
export function gearPage(row: CodexItemRow) {
  const { name, tier, rar, ty, st, fx, imm, ad = 0 } = row;
  const family = G.itemFamName({ cid: row.id });
  const immunities = immunitiesOf(imm);
  const stats = statLine(st);
  sitePopup(
    WITH_WAY_OUT,
    cell(gearPicture(row), rarityColor(rar)),
    heading(name, rarityColor(rar), line(`Tier ${tier}`, rar, own(G.ITEM_TYPES, ty)?.name, family)),
    stats && h("p", {}, stats),
    effects(fx),
    immunities.length > 0 && h("p", {}, `Immune: ${immunities.join(", ")}`),
    ad > 0 && h("p", {}, `Adornment slots: ${ad}`),
    close(),
  );
}

/**
 * Unlike gear, a gem without stats keeps its paragraph: the empty text from statLine falls back to
 * a fixed phrase.
 */
export function gemPage({ id, name, tier, rar, st, fx, aug }: CodexGemRow) {
  sitePopup(
    WITH_WAY_OUT,
    cell(G.gem(id, 96), rarityColor(rar)),
    heading(name, rarityColor(rar), line(`Tier ${tier}`, rar, aug ? "Celestial Augment" : "Adornment Gem")),
    h("p", {}, statLine(st) || "Socketable adornment gem."),
    effects(fx),
    close(),
  );
}

/**
 * Takes the live class definition, whose skills are ids; their names are looked up in G.SKILLS, so
 * the skill tables must be filled before the page opens.
 */
export function classPage({ name, tier, path, sprite, filter, celestial, desc, skills }: ClassDef) {
  const names = skills.map((id) => nameIn(G.SKILLS, id));
  // The double negation turns a missing celestial flag into a plain false, which line then drops
  // from the phrase.
  sitePopup(
    WITH_WAY_OUT,
    niche(lookPicture(sprite, filter)),
    h("h2", {}, name),
    h("p", { class: "dim" }, line(`Tier ${tier}`, pathName(path), !!celestial && "Celestial (Aeon Forge)")),
    h("p", {}, desc),
    names.length > 0 && section("Spells", listed(names)),
    close(),
  );
}

/** One phrase, one text. */
function listed(texts: string[]): Child {
  // The dots stand between the spans, not inside them, so each span holds one name and nothing
  // else. The first name gets no dot.
  return h(
    "p",
    { class: "names" },
    texts.map((text, i) => [i > 0 && " · ", h("span", {}, text)]),
  );
}

/**
 * Expects a finished follower, as followerOf makes it from a codex row. Rarity falls back to
 * "Common" for both the colour and the words.
 */
export function followerPage(follower: FollowerDef) {
  const { name, tier, rar = "Common", desc, bond = [], el } = follower;
  // Runs on the tap: leaves this page first, then opens the menagerie by its building id.
  const visit = () => {
    G.ui.closePopup();
    G.town.openBuilding("b_bestiary");
  };
  // Each perk is cut at its first ": " into a label and a text: "Level 2: Attack +5" gives "Level
  // 2" and "Attack +5". A later colon stays in the text. The match is used unchecked, so every
  // perk must contain that separator.
  sitePopup(
    WITH_WAY_OUT,
    niche(followerPicture(follower), { light: own(G.ELEMENTS, el)?.color }),
    heading(name, rarityColor(rar), line(`Tier ${tier}`, `${rar} Follower`)),
    h("p", {}, desc),
    bond.length > 0 &&
      section(
        "Bestial Bond Perks",
        facts(bond.map((perk) => /^(.+?): (.*)$/.exec(perk)!.slice(1) as [string, string])),
      ),
    buttonRow(button("🐾 Visit Menagerie", visit), wayOut()),
  );
}
