/** Three quests a day, the same for everybody in an Order. */

import { hash } from "../basics/chance";
import { fmt, round } from "../basics/numbers";
import { type Child, h } from "../basics/page-elements";
import { dayText, isPastDay } from "../basics/time";
import { G } from "../registry";
import { bar, button, card } from "../ui/parts";
import { currentOrder, type OrderQuest, type PlayerOrder } from "./record";

/**
 * Draws the day's quests into the Order's record, counts progress on them and pays for those
 * turned in. Advancing, accepting, turning in and showing the tab each go through
 * ensureOrderQuests first, so a set from a past day is replaced before it is used. The buttons
 * carry a quest's id and look it up in the current record, not in the object that was drawn on the
 * card.
 */
const QUESTS = [
  { title: "Cull the Kenoma Horde", kind: "kills", target: 20, rewardOrns: 120, rewardFlorins: 1500 },
  { title: "Hunt Archon Lieutenants", kind: "bosses", target: 5, rewardOrns: 280, rewardFlorins: 3500 },
  { title: "Purge Sealed Labyrinths", kind: "dungeons", target: 2, rewardOrns: 450, rewardFlorins: 6000 },
] as const;
/** Between their numbers. */
const STEPS = [0, 17, 41];

/** Today's quests, drawn when a new day has begun. The caller saves. */
function ensureOrderQuests(order: PlayerOrder): OrderQuest[] {
  // A set from a past day is dropped whole, with its progress and any reward not yet turned in.
  if (order.quests && !isPastDay(order.questsDay)) return order.quests;
  const day = dayText();
  // Depends on nothing but the Order's id and the day. A remainder of 234 gives base 1234, the ids
  // oq_1234_1 to oq_1234_3 and the numbers 1234, 1251 and 1275.
  const base = 1000 + ((hash("oq", order.id || "ord", day) || day.length) % 8999);
  order.questsDay = day;
  order.quests = QUESTS.map((quest, i) => ({
    id: `oq_${base}_${i + 1}`,
    num: base + STEPS[i],
    stars: i + 1,
    ...quest,
    prog: 0,
    accepted: false,
    done: false,
  }));
  return order.quests;
}

/** Only what was accepted advances. */
export function advanceQuests(order: PlayerOrder, deeds: OrderQuest["kind"][]) {
  for (const quest of ensureOrderQuests(order)) {
    if (!quest.accepted || quest.done || !deeds.includes(quest.kind)) continue;
    // One step a call, and no further than the target.
    quest.prog = Math.min(quest.target, quest.prog + 1);
  }
}

/** The quest of the record as it is now: a new day may have begun under the open window. */
function questOf(id: string) {
  const order = currentOrder();
  return order && ensureOrderQuests(order).find((quest) => quest.id === id);
}

function accept(id: string) {
  // When the id is no longer found, the flag lands on an object that is thrown away.
  Object.assign(questOf(id) ?? {}, { accepted: true });
  G.save();
  G.ui.rerender();
}

function turnIn(id: string) {
  const quest = questOf(id);
  if (quest && isReady(quest)) {
    const { num, rewardOrns, rewardFlorins } = quest;
    // Once this is set isReady is false, so a second press pays nothing.
    quest.done = true;
    const pools = { orns: rewardOrns, myContrib: rewardOrns, florens: rewardFlorins };
    // The Order gets the full sum and the hero half the Gnosis: 120 for the first quest brings him
    // 60.
    G.gain({ kingdom: pools, orns: round(rewardOrns / 2) }, `Order quest ${id} ${dayText()}`);
    G.toast(`Order Quest #${num} complete!`, "good");
  }
  G.save();
  G.ui.rerender();
}

const isReady = ({ accepted, done, prog, target }: OrderQuest) => accepted && !done && prog >= target;

export function questsTab(order: PlayerOrder): Child[] {
  const quests = ensureOrderQuests(order);
  const { florens = 0, orns = 0 } = order;
  return [
    card(
      `Complete shared Order hunting contracts to earn Florins (${fmt(florens)}) and Gnosis (◆ ${fmt(orns)}) for your Order.`,
    ),
    ...quests.map(questCard),
  ];
}

function questCard(quest: OrderQuest) {
  const { id, num, stars, title, prog, target, rewardOrns, rewardFlorins, accepted, done } = quest;
  // The four conditions in the footer exclude one another, since turnIn sets done only on an
  // accepted quest.
  return h(
    "article",
    { class: done ? "card contract done" : "card contract" },
    h("header", {}, h("b", {}, `ORDER QUEST #${num}`), " ", h("span", { class: "stars" }, "★".repeat(stars))),
    h("h3", {}, `${title} (${prog}/${target})`),
    bar(prog / target, null, "exp"),
    h(
      "footer",
      {},
      h("p", { class: "note" }, `Reward: ◆ ${rewardOrns} Gnosis · ${fmt(rewardFlorins)} Florins`),
      done && h("b", { class: "good" }, "✓ Turned In"),
      isReady(quest) && button("Turn In", () => turnIn(id), "gold"),
      !accepted && button("ACCEPT QUEST", () => accept(id), "green"),
      accepted && !done && !isReady(quest) && h("span", { class: "dim" }, "Active"),
    ),
  );
}
