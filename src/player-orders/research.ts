/** What an Order does for its members for a day: its research, and the braziers of its temple. */

import { payOut, payoutIn } from "../bag/payouts";
import type { Amounts } from "../bag/purse";
import { fmt, round } from "../basics/numbers";
import { type Child, h } from "../basics/page-elements";
import { DAY, dayText } from "../basics/time";
import { blessWith } from "../hero/blessings";
import { inOwnWords, type OwnText } from "../lang/own-texts";
import { G, layer } from "../registry";
import { button, card, cell, picture, row, tabs, timeUntil } from "../ui/parts";
import { currentOrder, kFmt, type PlayerOrder, timeTo } from "./record";

/**
 * Sells effects that last a day for Order Gnosis, and turns Florins into Gnosis and gold. Lighting
 * a brazier or activating a research writes its end time into the Order's temple or research
 * table. From these tables shares() picks what still runs, and install passes that on to the
 * hero's blessings and to the dungeon boost. Nothing has to be cleared when an effect ends, since
 * an end time in the past counts as no time left. Each purchase looks up the current Order again
 * when its button is pressed.
 */
declare module "../registry" {
  interface Registry {
    /** The room of the research that was looked at last. */
    _kResTab?: ResearchRoom;
  }
}

type ResearchRoom = "basic" | "hexes" | "blessings" | "temples";

/**
 * An effect bought for a day. The key is also its place in the temple or research table, so
 * renaming one would cut off effects that are already running.
 */
interface TimedEffect {
  key: string;
  name: string;
  /** In Order Gnosis. */
  cost: number;
  /**
   * Written by hand beside buff, so the two must be changed together: 0.1 there is "+10%" here.
   */
  desc: string;
  /** Shares by stat. */
  buff: Record<string, number>;
  img: string;
}

/**
 * An exchange that can be made once a day. Its key also names the payout whose wait is checked
 * before the next one.
 */
interface Conversion {
  key: "lesser_met" | "greater_met";
  name: string;
  /** Florins in; Order Gnosis and the hero's own gold out. */
  florensCost: number;
  ornsOut: number;
  /**
   * Goes to the hero, while ornsOut goes to the Order.
   */
  goldOut: number;
  desc: string;
  img: string;
}

// biome-ignore format: one brazier a line
const TEMPLE_BLESSINGS: TimedEffect[] = [
  { key: "exp", name: "Brazier of Wisdom", cost: 2000, desc: "+10% EXP from all battles for 24h", buff: { exp: 0.1 }, img: "aeon/tome" },
  { key: "gold", name: "Brazier of Wealth", cost: 2000, desc: "+10% Gold from all battles for 24h", buff: { gold: 0.1 }, img: "aeon/gold" },
  { key: "orns", name: "Brazier of Gnosis", cost: 2500, desc: "+10% Gnosis from all battles for 24h", buff: { orns: 0.1 }, img: "aeon/gnosis" },
  { key: "luck", name: "Brazier of Fortune", cost: 2500, desc: "+10% Item drop luck for 24h", buff: { luck: 0.1 }, img: "aeon/luck" },
  { key: "pow", name: "Brazier of Might", cost: 3000, desc: "+5% Attack & Magic in all battles for 24h", buff: { att: 0.05, mag: 0.05 }, img: "aeon/flame" },
];

// biome-ignore format: one research a line
const ORDER_RESEARCH: { basic: Conversion[]; hexes: TimedEffect[]; blessings: TimedEffect[] } = {
  basic: [
    { key: "lesser_met", name: "Lesser Metallurgy", florensCost: 50_000, ornsOut: 250, goldOut: 325_000, img: "items/ore", desc: "Convert 50,000 Order Florins into 325,000● Gold & 250◆ Order Gnosis (24h cooldown)." },
    { key: "greater_met", name: "Greater Metallurgy", florensCost: 200_000, ornsOut: 1200, goldOut: 1_560_000, img: "items/crystal", desc: "Convert 200,000 Order Florins into 1,560,000● Gold & 1,200◆ Order Gnosis (24h cooldown)." },
  ],
  hexes: [
    { key: "hex_frailty", name: "Hex of Frailty", cost: 2000, buff: { crit: 0.05, luck: 0.1 }, img: "items/dagger", desc: "+5% Critical Chance & +10% Item Drop Luck for all members (24h)." },
    { key: "hex_scorn", name: "Hex of Scorn", cost: 2500, buff: { dungeon: 0.12 }, img: "places/dungeon", desc: "+12% Dungeon Spoils for all members (24h)." },
  ],
  blessings: [
    { key: "bls_ascent", name: "Blessing of Ascent", cost: 2500, buff: { exp: 0.12 }, img: "aeon/feather", desc: "+12% EXP gain in all battles for 24h." },
    { key: "bls_plunder", name: "Blessing of Plunder", cost: 2500, buff: { gold: 0.12 }, img: "aeon/chest", desc: "+12% Gold gain in all battles for 24h." },
    { key: "bls_illumination", name: "Blessing of Illumination", cost: 3000, buff: { orns: 0.12 }, img: "aeon/relic", desc: "+12% Gnosis gain in all battles for 24h." },
  ],
};

/** Elsewhere the word is a status of those who fight. */
const STATES = { burning: ["Burning", "Płonie", "Горит", "燃烧着"] } satisfies Record<string, OwnText>;

const { basic, hexes, blessings } = ORDER_RESEARCH;

export function install() {
  // The function itself is handed over, not its result, because what lasts changes with the time
  // and with the Order.
  blessWith(shares);
  // What dungeons give is raised by boosts alone.
  layer(G, "boost", (earlier) => (key) => {
    // Takes the first entry for the stat, which is enough while the Hex of Scorn is the one effect
    // that carries "dungeon"; a second would not be added.
    const ofOrder = key === "dungeon" ? shares().find(([stat]) => stat === key) : undefined;
    // Added to what the earlier layers give: 0.3 from them and a running Hex of Scorn make 0.42.
    return earlier(key) + (ofOrder?.[1] ?? 0);
  });
}

/** What lasts now, stat by stat. */
function shares() {
  const order = currentOrder();
  if (!order) return [];
  const { temple, research } = order;
  // One pair for each stat of each running effect. The Brazier of Might and the Hex of Frailty
  // together give att 0.05, mag 0.05, crit 0.05 and luck 0.1. Equal stats are not summed here: the
  // Brazier of Wisdom and the Blessing of Ascent leave two pairs for exp.
  return [
    ...TEMPLE_BLESSINGS.filter(({ key }) => timeTo(temple?.[key])),
    ...[...hexes, ...blessings].filter(({ key }) => timeTo(research?.[key])),
  ].flatMap(({ buff }) => Object.entries(buff));
}

// ---------- The tab ----------

const ROOMS: { key: ResearchRoom; label: string; rows: (order: PlayerOrder) => Child }[] = [
  { key: "basic", label: "Basic", rows: () => basic.map(conversionRow) },
  { key: "hexes", label: "Hexes", rows: (order) => hexes.map((hex) => effectRow(order, hex, "research")) },
  {
    key: "blessings",
    label: "Blessings",
    rows: (order) => blessings.map((blessing) => effectRow(order, blessing, "research")),
  },
  {
    key: "temples",
    label: "Temples",
    // The last argument chooses the table in which the end time is kept; shares() looks for
    // braziers in temple and for the rest in research.
    rows: (order) => TEMPLE_BLESSINGS.map((brazier) => effectRow(order, brazier, "temple")),
  },
];

export function researchTab(order: PlayerOrder): Child[] {
  const { orns = 0, florens = 0 } = order;
  // Before any room has been chosen the first one, Basic, is shown.
  const { key: shown, rows } = ROOMS.find(({ key }) => key === G._kResTab) ?? ROOMS[0];
  const show = (room: ResearchRoom) => {
    // Kept on G and not in the tab, because the tab is built anew by the rerender that follows.
    G._kResTab = room;
    G.ui.rerender();
  };
  return [
    card(`Order Gnosis: ◆ ${fmt(orns)} · Treasury Florins: ${fmt(florens)}`),
    tabs(ROOMS, shown, show),
    rows(order),
  ];
}

/** In whichever Order he is: whoever leaves one and comes back finds its treasury full again. */
function conversionRow(conversion: Conversion) {
  const { key, name, florensCost, ornsOut, goldOut, desc, img } = conversion;
  const price: Amounts = { kingdom: { florens: florensCost } };
  // Asked by key alone, without the Order, so that a change of Order does not shorten the wait.
  const wait = payoutIn(key, DAY);
  const convert = () => {
    const order = currentOrder();
    // Paying comes last, so nothing is taken when there is no Order or the wait still runs. The
    // wait is asked again because the row may have been drawn some time ago.
    if (!order || payoutIn(key, DAY) || !G.pay(price, `${key} ${dayText()}`)) return;
    order.research = { ...order.research, [key]: Date.now() + DAY };
    // The Order gets the full Gnosis and the hero a fifth of it besides the gold: Lesser
    // Metallurgy brings 250 to the Order, and 50 with 325,000 gold to him.
    payOut(key, { kingdom: { orns: ornsOut }, gold: goldOut, orns: round(ornsOut / 5) });
    G.save();
    G.toast(h("span", {}, name, `: +${fmt(goldOut)}● · +${fmt(ornsOut)}◆`), "good");
    G.ui.rerender();
  };
  // While the wait runs the button shows a countdown without an action. Otherwise it gets convert
  // only if the price can be met, and false in its place if not.
  return row({
    image: cell(picture(img)),
    name,
    note: desc,
    deed: wait
      ? button(timeUntil(Date.now() + wait, kFmt))
      : button(`${fmt(florensCost)} Fl.`, !G.shortOf(price) && convert, "green"),
  });
}

/** A brazier burns, anything else is active; the record keeps them apart. */
function effectRow(order: PlayerOrder, effect: TimedEffect, kept: "temple" | "research") {
  const { key, name, cost, desc, img } = effect;
  const price: Amounts = { kingdom: { orns: cost } };
  const isBrazier = kept === "temple";
  // The end of the last run, or 0 if there was none. It becomes part of the payment's name, so
  // each new run is paid under a name of its own.
  const before = order[kept]?.[key] ?? 0;
  const left = timeTo(before);
  const begin = () => {
    const now = currentOrder();
    // Looks at the table again, since the effect may have been started after this row was drawn; a
    // running one is neither paid for twice nor prolonged.
    if (!now || timeTo(now[kept]?.[key]) || !G.pay(price, `Order ${kept} ${key} ${before}`)) return;
    // The copy keeps the other effects of the table, and also works when there is no table yet.
    now[kept] = { ...now[kept], [key]: Date.now() + DAY };
    G.save();
    if (!isBrazier) G.toast(`Activated ${name} for 24h!`, "good");
    G.ui.rerender();
  };
  // A brazier shows just the word, anything else its remaining time.
  const lasts = isBrazier
    ? inOwnWords(STATES).burning
    : timeUntil(Date.now() + left, (rest) => `Active (${kFmt(rest)})`);
  return row({
    image: cell(picture(img)),
    name: h("span", { class: left ? "good" : "" }, name),
    note: desc,
    deed: left
      ? button(lasts)
      : button(
          [h("span", {}, isBrazier ? "Light" : "Activate", " ·"), " ", h("span", {}, `◆ ${fmt(cost)}`)],
          !G.shortOf(price) && begin,
          "green price",
        ),
  });
}
