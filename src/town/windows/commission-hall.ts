/** The Commission Hall: fifty monsters a day, and a board on which players hang contracts for others. */

import * as v from "valibot";
import { isPaidToday, payOut } from "../../bag/payouts";
import { held, lacks } from "../../bag/prices";
import { count, shownName } from "../../basics/forms";
import { fmt } from "../../basics/numbers";
import { h } from "../../basics/page-elements";
import { dayText } from "../../basics/time";
import { heroTier } from "../../data/tiers";
import { G } from "../../registry";
import { bar, button, card, forToday, section, typed } from "../../ui/parts";
import { front, openHouse } from "../building-window";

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
/** As another player hangs it up. */
const contract = v.object({ by: shownName, reward: count });

export function install() {
  G.townUI.lodge = (lodge) =>
    openHouse(lodge, (lodge) => [
      front(lodge, "Fifty. I count heads, not stories."),
      commission(),
      section("Contract Board", board()),
    ]);
  G.net.on("bounty", contract, ({ by, reward }) => {
    const told = `New contract: slay 25 monsters for ${fmt(reward)} gold`;
    G.toast(h("span", {}, typed(by), " · ", told), "gold");
  });
}

/** It is the hero's own, in whichever hall he reads it. */
function commission() {
  const { state } = G;
  const { kills } = state.player.stats;
  if (state.commission?.day !== dayText()) state.commission = { day: dayText(), base: kills };
  const slain = Math.min(TO_SLAY, kills - state.commission.base);
  const reward = { gold: REWARD * heroTier(), orns: GNOSIS };
  const isPaid = isPaidToday("commission");
  const claim = () => {
    if (isPaidToday("commission")) return;
    payOut("commission", reward);
    G.save();
    G.ui.rerender();
  };
  return card(
    h("b", {}, forToday(`Commission: slay ${TO_SLAY} monsters`)),
    h("p", { class: "stock" }, held("gold", fmt(reward.gold)), held("orns", GNOSIS)),
    bar(isPaid ? 1 : slain / TO_SLAY, isPaid ? "✓" : `${slain}/${TO_SLAY}`, "exp"),
    isPaid ? button("Claimed", null, "wide") : button("Claim", slain >= TO_SLAY && claim, "gold wide"),
  );
}

function board() {
  const price = { gold: CONTRACT * heroTier() };
  const post = () => {
    if (!Object.keys(G.net.peers).length)
      return G.toast("Nobody is here to read it: your gold stays with you.", "warn");
    if (!G.pay(price)) return G.toast("Not enough gold.", "bad");
    G.save();
    G.net.send("bounty", { by: G.state.player.name, reward: price.gold, task: "Slay 25 monsters" });
    G.ui.rerender();
    G.toast("Contract posted for other players.", "good");
  };
  return button([`Post a contract (${fmt(price.gold)}●)`, lacks(price)], post, "wide");
}
