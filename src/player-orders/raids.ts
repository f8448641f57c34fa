/** The raids of an Order: a lord for each tier, whose wounds stay until he falls. */

import { clamp, fmt, round } from "../basics/numbers";
import { own } from "../basics/own-rows";
import { type Child, h } from "../basics/page-elements";
import { MINUTE } from "../basics/time";
import type { MapEntity } from "../bestiary/map-entity";
import type { MonsterDef } from "../data/monster-species";
import { G } from "../registry";
import { bar, button, buttonRow, card, niche, picture, row, timeUntil } from "../ui/parts";
import { currentOrder, kFmt, type PlayerOrder, timeTo } from "./record";

/**
 * Keeps up to one raid lord a tier in the Order's record, while his remaining HP stands apart in
 * G.state.raids under the id of his entity. autoSpawnOrderRaids fills the tiers that are free and
 * whose wait is over, and fightOrderRaid checks cooldown and damage cap before it starts a battle.
 * The HP noted at that start lets the handler of "fightEnd" in the spoils work out the damage. The
 * tab draws its rows from the same catalog and the same stored HP.
 */
declare module "../registry" {
  interface Battle {
    /** The HP with which the Order's raid has begun this fight. */
    _kRaidStartHp?: number;
  }
}

declare module "../bestiary/map-entity" {
  interface MapEntity {
    /** A raid of an Order, and its tier there. */
    kingdom?: boolean;
    /**
     * The key under which the end of a fight finds the raid in the Order's record.
     */
    kTier?: number;
  }
}

const TIERS = [3, 4, 5, 6, 7, 8, 9, 10];
/**
 * Tier 3 stands at level 75, tier 10 at level 250.
 */
const LEVELS_PER_TIER = 25;
/**
 * Object.entries lists whole-number keys in ascending order and as strings, hence the Number(cap)
 * where the buttons are made.
 */
const CAPS = { 10: "10%", 20: "20%", 50: "50%", 100: "No Cap" };

interface OrderRaidDef extends Pick<MonsterDef, "name" | "sprite" | "filter"> {
  tier: number;
  mid: string;
  level: number;
}

export function getOrderRaidCatalog(): OrderRaidDef[] {
  const lords = G.CODEX_MONSTERS.filter(({ cat }) => cat === "raid");
  const others = Object.values(G.MONSTERS);
  return TIERS.map((tier) => {
    const isAtHome = ({ tiers }: MonsterDef) => tiers[0] <= tier && tier <= tiers[1];
    // The first match wins: a lord whose range begins at this tier, then one whose range contains
    // it, then a boss of another kind, then simply the first species. For tier 5 a lord of tiers 5
    // to 7 goes before one of 4 to 6.
    const { id, name, sprite, filter } =
      lords.find(({ tiers }) => tiers[0] === tier) ??
      lords.find(isAtHome) ??
      others.find((species) => species.boss && isAtHome(species)) ??
      others[0];
    return { tier, mid: id, name, sprite, filter, level: LEVELS_PER_TIER * tier };
  });
}

const maxHpOf = (ent: MapEntity) => G.monsterStats(ent).maxHp;
/**
 * A stored 0 stays 0 and means fallen; full HP is assumed only where nothing is stored.
 */
const hpOf = (ent: MapEntity) => own(G.state.raids, ent.id) ?? maxHpOf(ent);

/** Whoever has fallen to friends of the hero, while he was away, makes room for the next as well. */
export function autoSpawnOrderRaids() {
  const order = currentOrder();
  if (!order) return;
  const raids = (order.raids ??= {});
  order.raidRespawn ??= {};
  let hasSpawned = false;
  for (const { tier, mid, level } of getOrderRaidCatalog()) {
    const raid = own(raids, `${tier}`);
    // A tier is passed over while its lord has HP left or its wait still runs. A lord at 0 HP is
    // replaced in the same slot.
    if ((raid && hpOf(raid.ent) > 0) || timeTo(own(order.raidRespawn, `${tier}`))) continue;
    const ent: MapEntity = {
      id: `kraid_t${tier}_${G.uid()}`,
      pos: G.CONFIG.defaultPos,
      mid,
      level,
      tier,
      rank: "raid",
      type: "raid",
      kingdom: true,
      kTier: tier,
    };
    // The id is new for each lord, so he starts at full HP and inherits no wounds from the one
    // before.
    G.state.raids[ent.id] = maxHpOf(ent);
    raids[tier] = { ent, startedAt: Date.now(), dmgDealt: 0 };
    hasSpawned = true;
  }
  if (hasSpawned) G.save();
}

/** The name under which a lord falls: once, though two devices have each met one of their own. */
export function fallOf({ id, raidRespawn }: PlayerOrder, tier: number) {
  // The respawn time tells one lord of a tier from the next: the first falls under a name ending
  // in 0, a later one under a name ending in the time from which he could come.
  return `Order raid ${id} ${tier} ${own(raidRespawn, `${tier}`) ?? 0}`;
}

export function fightOrderRaid(tier: number) {
  const order = currentOrder();
  const raid = own(order?.raids, `${tier}`);
  if (!order || !raid) return;
  const { raidCap = 100 } = order;
  const { ent, dmgDealt } = raid;
  const wait = G.raidCooldown(ent.id);
  if (wait > 0) return G.toast(`Raid cooldown: ${Math.ceil(wait / MINUTE)}m remaining`, "bad");
  // With a cap of 20 and 1,000,000 max HP, no new fight begins once 200,000 damage is dealt. A cap
  // of 100 skips the test.
  if (raidCap < 100 && dmgDealt >= round((maxHpOf(ent) * raidCap) / 100)) {
    const told = `Damage cap reached (${raidCap}% of raid HP). Rally real Order allies or raise cap!`;
    return G.toast(told, "bad");
  }
  // Taken before the fight, because the fall writes a new respawn time and fallOf would then give
  // another name.
  const once = fallOf(order, tier);
  G.battle._kRaidStartHp = hpOf(ent);
  G.ui.closeModal();
  G.battle.start(ent, {
    onWin(rewards) {
      // The hero's own share, on top of what the fight gives: tier 5 adds 2,500 Gnosis and 375,000
      // gold.
      rewards.orns += 500 * tier;
      rewards.gold += 75_000 * tier;
      rewards.once = once;
    },
  });
}

// ---------- The tab ----------

export function raidsTab(order: PlayerOrder): Child[] {
  const { orns = 0, raidCap = 100 } = order;
  const hold = (cap: number) => {
    // Written to the Order of this moment, which may no longer be the one the tab was drawn from;
    // without any, the cap goes to a throwaway object.
    Object.assign(currentOrder() ?? {}, { raidCap: cap });
    G.save();
    G.ui.rerender();
  };
  return [
    card(
      h("p", {}, `Order Gnosis: ◆ ${fmt(orns)}.`),
      h(
        "p",
        { class: "note" },
        "Order Raid bosses return 24h after defeat. Damage persists across attempts.",
      ),
      h("p", { class: "cap" }, "Damage Cap:"),
      buttonRow(
        Object.entries(CAPS).map(([cap, label]) =>
          button(label, () => hold(Number(cap)), Number(cap) === raidCap ? "on" : ""),
        ),
      ),
    ),
    ...getOrderRaidCatalog().map((def) => raidRow(order, def)),
  ];
}

function raidRow({ raids }: PlayerOrder, { tier, name, sprite, filter, level }: OrderRaidDef) {
  const raid = own(raids, `${tier}`);
  return row({
    image: niche(picture(`monsters/${sprite}`, "monsters/imp", filter)),
    name: [h("span", {}, G.stars(tier)), " ", h("span", {}, name)],
    note: [h("p", {}, `T${tier} Order Raid`, " · ", `Lv ${level}`), raid && wounds(raid.ent, raid.dmgDealt)],
    deed: raid ? raidButton(raid.ent, tier) : h("span", { class: "dim" }, "Respawning..."),
    look: raid ? "lord" : "lord gone",
  });
}

function wounds(ent: MapEntity, dealt: number) {
  const maxHp = maxHpOf(ent);
  const hp = hpOf(ent);
  // Whole percent for the label, and a fraction again for the bar: 450 of 1,000 HP gives 45% and
  // 0.45.
  const share = clamp(round((hp / maxHp) * 100), 0, 100);
  return [
    bar(share / 100, `${fmt(hp)} / ${fmt(maxHp)} (${share}%)`),
    h("p", {}, `Your Damage: ${fmt(dealt)}`),
  ];
}

function raidButton({ id }: MapEntity, tier: number) {
  const wait = G.raidCooldown(id);
  // During the cooldown the button gets a countdown for its label and no action.
  if (!wait) return button("Battle Raid", () => fightOrderRaid(tier), "green");
  return button(timeUntil(Date.now() + wait, kFmt));
}
