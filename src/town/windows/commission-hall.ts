/** The Commission Hall: fifty monsters a day, and a board on which players hang contracts for others. */

import { isPaidToday, payOut } from "../../bag/payouts";
import { lacks } from "../../bag/prices";
import { fmt } from "../../basics/numbers";
import { h } from "../../basics/page-elements";
import { dayText } from "../../basics/time";
import { heroTier } from "../../data/tiers";
import { G } from "../../registry";
import { button, card, forToday, section } from "../../ui/parts";
import { front, openHouse } from "../building-window";

/**
 * The record is optional because a save has none until a hall is first opened.
 */
declare module "../../save/save-record" {
  interface SaveState {
    /** The day's commission, and how many monsters the hero had slain when it began. */
    commission?: { day: string; base: number };
  }
}

const TO_SLAY = 50;
const REWARD = 3000;
const GNOSIS = 25;
const CONTRACT = 10_000;

export function install() {
  G.townUI.lodge = (lodge) =>
    openHouse(lodge, (lodge) => [
      front(lodge, "Fifty. I count heads, not stories."),
      commission(),
      section("Contract Board", board()),
    ]);
}

/** It is the hero's own, in whichever hall he reads it. */
function commission() {
  // The day's count starts when a hall is first drawn that day, not at midnight. With 1000 kills
  // at that moment the base is 1000, and whatever was slain earlier doesn't count. As the record
  // lies in the save and not in the building, a second hall continues the same count.
  const { state } = G;
  const { kills } = state.player.stats;
  if (state.commission?.day !== dayText()) state.commission = { day: dayText(), base: kills };
  // Capped for display: 1060 kills over a base of 1000 read as 50/50, not 60/50.
  const slain = Math.min(TO_SLAY, kills - state.commission.base);
  const reward = { gold: REWARD * heroTier(), orns: GNOSIS };
  const isPaid = isPaidToday("commission");
  const claim = () => {
    // Asked again at the press, because the card may have been drawn before the reward was taken
    // elsewhere.
    if (isPaidToday("commission")) return;
    payOut("commission", reward);
    G.save();
    G.ui.rerender();
  };
  return card(
    h("b", {}, forToday(`Commission: slay ${TO_SLAY} monsters`)),
    h("p", {}, `${slain}/${TO_SLAY}`, " · ", `${fmt(reward.gold)} gold + ${GNOSIS} Gnosis`),
    isPaid ? h("b", { class: "gain" }, "✓") : button("Claim", slain >= TO_SLAY && claim, "gold wide"),
  );
}

/**
 * The reward named in the contract is exactly what the hero pays, 10,000 gold for each tier.
 * Payment comes first and is saved before the message goes out; if it fails, nothing is sent.
 */
function board() {
  const price = { gold: CONTRACT * heroTier() };
  const post = () => {
    if (!G.pay(price)) return G.toast("Not enough gold.", "bad");
    G.save();
    G.net.send("bounty", { by: G.state.player.name, reward: price.gold, task: "Slay 25 monsters" });
    G.ui.rerender();
    G.toast("Contract posted for other players.", "good");
  };
  return button([`Post a contract (${fmt(price.gold)}●)`, lacks(price)], post, "wide");
}
