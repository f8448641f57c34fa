/** The Mirror: the hero fights himself, as he is now. */

import { fmt } from "../basics/numbers";
import { own } from "../basics/own-rows";
import { h } from "../basics/page-elements";
import { followerPicture } from "../bestiary/followers";
import type { MonsterEntity } from "../bestiary/map-entity";
import type { HeroStats } from "../hero/hero-stats";
import { G } from "../registry";
import { scene, typed } from "../ui/parts";
import { constructRow, skillsOf } from "./constructs";
import { buyButton, entryButton, sigils } from "./sigils";

const SKILLS = 5;

export function mirrorTab() {
  const { player } = G.state;
  // Worked out once, so the figures shown in the tab are the very ones that reflection() hands to
  // the foe.
  const stats = G.calcStats(player, "pvp");
  const companion = activeCompanion();
  const { maxHp, att, mag, def, res } = stats;
  const calling = G.classDef(player.classId)?.name ?? "Halvenir";
  const look = () => {
    // The row is copied and gets its key as id; a companion was found under activeFollower, so
    // that is set. Without a companion this stays undefined.
    const foeFollower = companion && { ...companion, id: G.state.activeFollower! };
    // mirror leaves rating, wins and losses alone, though the duel still enters the replays. The
    // Sigil is paid only once the fight has begun.
    G.arena.fight(reflection(stats), { mirror: true, deductSigil: true, foeFollower });
  };
  return [
    h(
      "div",
      { class: "mirror" },
      scene(h("div", { class: "glass" }, G.cosm.figure("big")), companion && followerPicture(companion)),
      h("h3", {}, "ARENA MIRROR"),
      h(
        "p",
        { class: "about" },
        "Battle yourself by peering into the Arena's mirror. Faces a reflection matching your equipped gear, stats, and level.",
      ),
      h(
        "p",
        { class: "self" },
        typed(player.name),
        ` · Lv ${player.level} `,
        h("span", {}, calling),
        companion && [" · Companion: ", h("span", {}, companion.name)],
      ),
      h(
        "p",
        { class: "measures" },
        `HP ${fmt(maxHp)} · ATT ${fmt(att)} · MAG ${fmt(mag)} · DEF ${fmt(def)} · RES ${fmt(res)}`,
      ),
      h("p", { class: "fee" }, `Costs: 1 Arena Sigil (You have ${sigils()})`),
      buyButton(),
      entryButton("HOLD TO LOOK", look),
    ),
  ];
}

/** Summoners walk alone. */
function activeCompanion() {
  const { activeFollower, player } = G.state;
  return G.noFollowers(player.classId) ? undefined : own(G.FOLLOWERS, activeFollower);
}

function reflection(mirrorStats: HeroStats): MonsterEntity & { name: string } {
  const { name, level, classId, learned } = G.state.player;
  const { sprite, filter } = G.heroLook();
  const called = `${name} (Mirror)`;
  // Takes the first five learned skills that have a row in G.MSKILLS: of seven learned with one
  // unknown there, six are left and five are taken. If none is left, skillsOf() supplies them by
  // class.
  const known = learned.filter((id) => own(G.MSKILLS, id)).slice(0, SKILLS);
  // The foe returned below points to this row by its mid, so the row is written first. There is a
  // single champ_mirror, and each look replaces the reflection before it.
  G.MONSTERS.champ_mirror = constructRow("champ_mirror", {
    name: called,
    sprite: `heroes/${sprite}_side`,
    filter,
    el: mirrorStats.weaponEl || "physical",
    sk: known.length ? known : skillsOf(classId),
  });
  return {
    id: `mirror-${Date.now()}`,
    type: "monster",
    mid: "champ_mirror",
    name: called,
    pos: [0, 0],
    level,
    tier: G.tierForLevel(level),
    rank: "risen",
    champ: true,
    mirror: true,
    mirrorStats,
  };
}
