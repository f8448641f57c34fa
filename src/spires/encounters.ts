/** The groups on a floor: who they are, the fight with them, and what their fall changes in the climb. */

import type { Rewards } from "../bag/purse";
import { fmt } from "../basics/numbers";
import { add, own } from "../basics/own-rows";
import { h } from "../basics/page-elements";
import type { MapEntity } from "../bestiary/map-entity";
import { G, provide } from "../registry";
import type { SpireRun } from "../save/save-record";
import { button, buttonRow, card, niche, picture, WITH_WAY_OUT, wayOut } from "../ui/parts";
import { sitePopup } from "../world/sites/site-popup";
import { climbing, countFloor, endClimb } from "./climbs";
import { LEADS } from "./doors";
import type { GroupRole, SpireDoor, SpireGroup, SpireGroupMember } from "./floor/floor-map";

declare module "../registry" {
  interface Tower {
    /** `viaDoor` is the door that they guard, when the hero has come to it. */
    openEncounterPreview(group?: SpireGroup, viaDoor?: SpireDoor): void;
    startCombat(group: SpireGroup): void;
    /** Writes a victory into the climb, and adds what it brings. */
    onGroupWon(group: SpireGroup, rewards: Rewards): void;
  }
}

interface Role {
  badge: string;
  color: string;
  reward: string;
}

/**
 * The preview takes its badge, light and reward heading from here. The type demands a row for each
 * role, so a new role does not compile without one.
 */
const ROLES: Record<GroupRole, Role> = {
  titan: { badge: "👑 APEX TITAN OF THE SUMMIT", color: "#ff3366", reward: "TITAN REWARDS" },
  stairs: { badge: "⚔️ STAIRCASE GATEKEEPERS", color: "#ffd700", reward: "GUARANTEED ASCENT REWARDS" },
  door: { badge: "🛡️ DOOR WARDENS", color: "#ff9a4a", reward: "DOOR REWARDS" },
  roam: { badge: "💀 ROAMING SENTINELS (OPTIONAL)", color: "#00d4ff", reward: "BONUS SHARD REWARD" },
};

export function install() {
  provide(G.tower, { openEncounterPreview, startCombat, onGroupWon });
  // Only an end that is exactly `false` counts as a fall; an end with any other value leaves the
  // climb as it is.
  G.bus.on("fightEnd", (win) => win === false && fall());
}

export const signOf = (element?: string) => own(G.ELEM_ICON, element) ?? "";
/**
 * An element without a row is shown by its bare id, without a sign.
 */
const elementText = (element?: string) => `${signOf(element)} ${own(G.ELEMENTS, element)?.name ?? element}`;

/**
 * Does nothing when the climb is over, the group is missing or it has already fallen, so callers
 * may pass on whatever they found on the cell. The first member leads: picture, name and
 * weaknesses are his.
 */
function openEncounterPreview(group?: SpireGroup, viaDoor?: SpireDoor) {
  const run = climbing();
  if (!run || !group || run.fs.cleared[group.id]) return;
  const { role, members, name, shards } = group;
  const [leader] = members;
  const row = G.monsterDef(leader.mid);
  const { badge, color, reward } = ROLES[role];
  // The strongest member sets the level in the heading; the leader's own level stands below his
  // picture and can be lower.
  const level = Math.max(...members.map((member) => member.level));
  const weak = [...new Set(row?.weak ?? [])];
  const engage = () => {
    G.ui.closePopup();
    G.tower.startCombat(group);
  };
  sitePopup(
    WITH_WAY_OUT,
    h("p", { class: "spire-badge", style: { color } }, badge),
    h("h2", {}, name),
    h("p", { class: "level" }, ["Tier 10", " • ", `Lv ${level}`, " • ", elementText(leader.element)]),
    niche(picture(`monsters/${row?.sprite ?? "golem"}`, "monsters/golem", G.variantFilter(leader)), {
      light: color,
    }),
    h("p", {}, h("b", {}, row?.name ?? leader.mid), " · ", `Lv ${leader.level}${rankText(leader)}`),
    weak.length > 0 && h("p", { class: "dim" }, "Weak to: ", weak.map(elementText).join(" · ")),
    card(
      h("p", { class: "dim" }, reward),
      h("p", { class: "leaf" }, `+${fmt(shards)} ✨ Spire Shards`),
      h("p", {}, promise(group, run, viaDoor)),
    ),
    buttonRow(button(`⚔️ Engage (+${shards} ✨)`, engage, "red"), wayOut("Retreat / Bypass")),
  );
}

function rankText({ rank, element }: SpireGroupMember) {
  const title = rank === "normal" ? "" : ` · ${rank.toUpperCase()}`;
  return `${title} ${signOf(element)}`;
}

/**
 * Wardens name what lies behind their door only when the hero came by way of that door; met
 * directly, they give the shorter sentence.
 */
function promise({ role }: SpireGroup, { floor, towerId }: SpireRun, viaDoor?: SpireDoor) {
  switch (role) {
    case "stairs":
      return `Defeat them to reach the stairs to Floor ${floor + 1}. Other staircases are guarded by different monsters - scout first!`;
    case "door":
      return viaDoor
        ? `Defeat the wardens and the door opens (${LEADS[viaDoor.leads][1]} behind it).`
        : "Defeat the wardens and the door opens.";
    case "titan": {
      const gem = own(G.ADORNS, G.tower.resolveTower(towerId).coreId)?.name ?? "Aeon Gem";
      return `Slay the Titan to conquer the Spire and claim the ${gem}!`;
    }
    default:
      return "Optional. Defeat them for shards, gold and materials - or sneak past.";
  }
}

// ---------- The fight ----------

function startCombat(group: SpireGroup) {
  // Asked again because the preview may have stood open while the climb ended or the group fell.
  const run = climbing();
  if (!run || run.fs.cleared[group.id]) return;
  if (G.state.player.hp < 1) {
    G.toast("You are too weak to fight. Drink a potion or find a Font of Renewal!", "bad");
    return;
  }
  const { key, towerId, floor, maxFloor } = run;
  const { role, members, name, shards } = group;
  const [{ mid, level, rank, element }] = members;
  const isSummit = role === "titan";
  // Key, floor and group make the id, as in `tower-spire_dawn-50-T`. The record of raids uses it
  // too, so it has to be the same at each try.
  const foe: MapEntity = {
    id: `tower-${key}-${floor}-${group.id}`,
    type: isSummit ? "raid" : "monster",
    pos: G.geo.pos ?? [0, 0],
    mid,
    level,
    rank,
    element,
    name,
    tier: 10,
    variant: null,
  };
  if (isSummit) delete G.state.raids[foe.id]; // he never keeps his wounds
  G.tower.busy = true;
  // `group` carries all members, while the foe itself is the leader under the group's name.
  // `isHigh` begins above half the height: with 50 floors, 25 is not high and 26 is.
  G.battle.start(foe, {
    pack: members.length,
    tower: {
      towerId: key,
      spireId: towerId,
      name: G.tower.resolveTower(towerId).name,
      floor,
      group: members,
      isGuardian: role === "stairs",
      isHigh: floor > maxFloor / 2,
      isSummit,
      shardsReward: shards,
      run,
      onWin: (rewards) => G.tower.onGroupWon(group, rewards),
    },
  });
  // The floor goes off the page only once the battle really runs; if it did not start, the hero
  // stays there and `busy` is taken back.
  if (G.battle.active) G.tower.closeFloorScreen(true);
  else G.tower.busy = false;
}

/**
 * Marks come first, then the loot, and the end of the climb last: `conquer` banks the shards at
 * risk, so the Titan's own must be among them by then. If the climb ended elsewhere during the
 * fight, nothing is written and no loot is added.
 */
function onGroupWon(group: SpireGroup, rewards: Rewards) {
  const run = climbing();
  if (!run) return;
  const { id, members, doorId, role } = group;
  run.fs.cleared[id] = true;
  run.stats.kills += members.length;
  if (doorId) run.fs.open[doorId] = true;
  G.tower.grantWinLoot(group, rewards);
  if (role === "stairs") G.toast("Gatekeepers slain! The staircase is unsealed!", "good");
  if (role === "titan") conquer(run, rewards);
}

function conquer(run: SpireRun, rewards: Rewards) {
  // Written into the battle's own rewards object, which may come without `adorns`.
  add((rewards.adorns ??= {}), `${G.tower.resolveTower(run.towerId).coreId}:10`);
  const { unbankedShards, maxFloor } = run;
  countFloor(run, maxFloor);
  // Takes the run out of the record, so its shards and height are read beforehand. The object
  // itself lives on and still gets its `summit` mark.
  endClimb(run, unbankedShards);
  run.summit = true;
  G.toast(`APEX TITAN CONQUERED! ${fmt(unbankedShards)} shards banked.`, "good");
}

/** Whoever falls loses the climb, and half of its shards. */
function fall() {
  // Fights outside a spire carry no `tower` and end here.
  const { tower } = G.battle.opts;
  if (!tower) return;
  const { run } = tower;
  const unbankedShards = run?.unbankedShards ?? 0;
  // Rounded down: of 7 shards 3 are kept, of a single one none.
  const keptShards = Math.floor(unbankedShards / 2);
  // Both numbers are left on the battle's options, since the run is gone from the record after the
  // next step.
  Object.assign(tower, { unbankedShards, keptShards });
  // Ends the climb even when nothing is kept; with 0 shards `endClimb` pays nothing but still
  // removes the run, and its boons with it.
  if (run) endClimb(run, keptShards);
}
