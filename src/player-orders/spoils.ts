/** What fights bring to the Order of the hero: each victory a little, a fallen lord of its raids far more. */

import { fmt, round } from "../basics/numbers";
import { own } from "../basics/own-rows";
import { h } from "../basics/page-elements";
import { DAY } from "../basics/time";
import { hasBossRank } from "../bestiary/map-entity";
import { G } from "../registry";
import { dialog, wayOut } from "../ui/parts";
import { advanceQuests } from "./quests";
import { fallOf } from "./raids";
import { currentOrder, type OrderRaid, type PlayerOrder } from "./record";

/**
 * Listens for the end of each fight and books what it brings to the current Order. A raid is
 * settled first, won or not, because its damage counts even in defeat; a victory of any kind then
 * adds Gnosis and Florins by rank and advances the quests. A slain lord passes through both steps
 * and so brings both sums.
 */
const BY_RANK: Record<string, [orns: number, florens: number]> = {
  raid: [400, 5000],
  boss: [95, 1200],
  dungeonBoss: [95, 1200],
};
/**
 * Also for a foe without a rank.
 */
const OTHERS = [25, 250] as const;

const TOAST_AFTER_MS = 500;
/** Over the result of the fight. */
const POPUP_AFTER_MS = 900;

export function install() {
  G.bus.on("fightEnd", (win) => {
    const order = currentOrder();
    if (!order) return;
    const { id, kTier } = G.battle.ent;
    // An ordinary foe has no kTier, and the key "undefined" finds no raid.
    const raid = own(order.raids, `${kTier}`);
    if (raid?.ent.id === id) settleRaid(order, raid, win); // a friend's Order has raids of the same tiers
    if (win) creditVictory(order);
  });
}

function creditVictory(order: PlayerOrder) {
  const { ent, opts } = G.battle;
  const { rank = "", final } = ent;
  const [orns, florens] = own(BY_RANK, rank) ?? OTHERS;
  G.gain({ kingdom: { orns, myContrib: orns, florens } });
  // The last boss of a dungeon can advance all three kinds at once, each by one.
  advanceQuests(order, [
    "kills",
    ...(hasBossRank(ent) ? ["bosses" as const] : []),
    ...(opts.dungeon && final ? ["dungeons" as const] : []),
  ]);
}

function settleRaid(order: PlayerOrder, raid: OrderRaid, win: boolean | null) {
  const [{ hp, maxHp }] = G.battle.foes;
  // Starting at 8,000 HP and ending at 3,000 counts 5,000; a win counts the full 8,000. A lord who
  // ends with more than he had counts 0.
  const dealt = Math.max(0, (G.battle._kRaidStartHp ?? maxHp) - (win ? 0 : Math.max(0, round(hp))));
  raid.dmgDealt += dealt;
  if (win) return fell(order, raid, maxHp);
  if (!dealt) return;
  const told = `Order Raid attempt ended. Damage persisted: ${fmt(dealt)}`;
  setTimeout(() => G.toast(told, "bad"), TOAST_AFTER_MS);
}

function fell(order: PlayerOrder, { ent, dmgDealt }: OrderRaid, maxHp: number) {
  const tier = ent.kTier!;
  const orns = 600 * tier;
  order.raidsSlain = (order.raidsSlain ?? 0) + 1;
  // Must come before the respawn time is rewritten below, as fallOf builds the name from it. Tier
  // 5 brings 3,000 Gnosis and 1,250 contribution.
  G.gain({ kingdom: { orns, myContrib: 250 * tier } }, fallOf(order, tier));
  delete order.raids![tier];
  order.raidRespawn = { ...order.raidRespawn, [tier]: Date.now() + DAY };
  // HP and cooldown are kept by entity id, and the next lord gets a new one, so these entries
  // would be left behind.
  delete G.state.raids[ent.id];
  delete G.state.raidCd?.[ent.id];

  const name = G.monsterDef(ent.mid)?.name ?? "";
  // The damage of the last fight is already included. The divisor is at least 1, so a max HP of 0
  // cannot break the share.
  const share = Math.min(100, round((dmgDealt / Math.max(1, maxHp)) * 100));
  const contributed = `Damage Contributed: ${fmt(dmgDealt)} (${share}%)`;
  G.leaveMessage(
    "kingdom",
    `Order Raid Slain: ${name} (T${tier})`,
    [contributed, `Order Gnosis Earned: +${fmt(orns)}`, "Personal Vault Spoils Credited."].join("\n"),
  );
  const told = [
    h("h2", { class: "leaf" }, "Order Raid Defeated!"),
    h("p", {}, h("span", {}, name), " · ", `Tier ${tier}`),
    h("p", {}, `${contributed} · Order Gnosis +${fmt(orns)}`),
    wayOut("Claim & View Inbox", "gold wide"),
  ];
  const show = () => dialog("asked", () => told, { dim: true, over: true });
  setTimeout(show, POPUP_AFTER_MS);
}
