/** A Wayside Scriptorium: six skills a day, for gold. */

import { priceButton } from "../../bag/prices";
import type { Random } from "../../basics/chance";
import { pick } from "../../basics/chance";
import { fmt } from "../../basics/numbers";
import { own } from "../../basics/own-rows";
import { h } from "../../basics/page-elements";
import type { MapEntity } from "../../bestiary/map-entity";
import type { SkillDef, SkillType } from "../../data/skills";
import { heroTier } from "../../data/tiers";
import { summaryLine } from "../../hero/skill-description";
import { G } from "../../registry";
import { button, row, wayOut } from "../../ui/parts";
import { offersOfToday } from "./offers-of-the-day";
import { front, sitePopup } from "./site-popup";

/**
 * Kept in the save under `place:day`, as offersOfToday writes it.
 */
declare module "../../save/save-record" {
  interface SaveState {
    /** Skill ids by scriptorium and day. */
    arcanists?: Record<string, string[]>;
  }
}

/**
 * A skill of tier 3 costs 3 * 25,000 = 75,000 gold.
 */
const GOLD_PER_TIER = 25_000;
const SHOWN = 6;
/**
 * Limits the tries of one `take`. Where fewer skills exist than are wanted, the loop would
 * otherwise never end.
 */
const MOST_DRAWS = 25;
const SUPPORT: SkillType[] = ["buff", "debuff", "heal", "ward"];

export function install() {
  G.screens.ent_arcanist = openScriptorium;
}

/**
 * Also called again after a purchase. The offer is then read back, not drawn anew, so the same six
 * stay. An id that G.SKILLS no longer has gets no row.
 */
function openScriptorium(scriptorium: MapEntity) {
  const skills = offersOfToday("arcanists", scriptorium.id, drawSkills);
  sitePopup(
    { dim: true },
    front(
      scriptorium,
      "Wayside Scriptorium",
      "Ancient grimoires, martial techniques, and forbidden incantations are inscribed here for Gold.",
    ),
    h(
      "div",
      { class: "wares" },
      skills.map((id) => own(G.SKILLS, id) && skillRow(scriptorium, id, G.SKILLS[id])),
    ),
    wayOut("Leave", "wide"),
  );
}

/**
 * Runs at the first visit of the day, so the tier of that moment decides; a hero who rises later
 * sees the change in tomorrow's draw. The order of the `take` calls matters, as all share one row
 * of random numbers.
 */
function drawSkills(r: Random) {
  const tier = heroTier();
  const pool = Object.values(G.SKILLS).filter(
    ({ id, weaponOnly, tier: ofSkill = 1 }) => id && !weaponOnly && ofSkill <= tier,
  );
  const ofKind = (...kinds: SkillType[]) => pool.filter(({ type }) => kinds.includes(type));
  const summons = ofKind("summon");
  const chosen = new Set<string>();
  // Adds up to `count` skills that are not chosen yet. Drawing one twice leaves the set as it is
  // and only uses up a try; an empty `from` adds nothing.
  const take = (count: number, from: SkillDef[]) => {
    const wanted = chosen.size + count;
    for (let left = MOST_DRAWS; left > 0 && from.length && chosen.size < wanted; left--) {
      chosen.add(pick(from, r).id!);
    }
  };
  take(1, ofKind(...SUPPORT));
  take(2, ofKind("mag"));
  take(2, ofKind("phys"));
  // Summons may be missing at a low tier; any skill takes the place then.
  take(1, summons.length ? summons : pool);
  // Fills the gaps that the kinds have left: with no support skill in the pool five are chosen,
  // and 6 - 5 = 1 more is drawn.
  take(SHOWN - chosen.size, pool);
  return [...chosen];
}

function skillRow(scriptorium: MapEntity, id: string, skill: SkillDef) {
  const { name, tier = 1, mp } = skill;
  // Opening the scriptorium again redraws the rows, so the skill just bought now reads "Known".
  const learn = () => {
    G.state.player.learned.push(id);
    G.autoSlot(id);
    G.toast(`Learned ${name}!`, "good");
    openScriptorium(scriptorium);
  };
  const gold = GOLD_PER_TIER * tier;
  return row({
    image: G.spellIconNode(skill),
    name: [`${G.stars(tier)} `, h("span", {}, name)],
    note: G.describeSkill(skill).summary ? summaryLine(skill) : `Tier ${tier} Spell · ${mp} MP`,
    deed: G.state.player.learned.includes(id)
      ? button("Known")
      : priceButton(`${fmt(gold)}●`, { gold }, learn, { refusal: "Not enough gold.", once: `spell ${id}` }),
  });
}
