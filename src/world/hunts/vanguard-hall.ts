/** The hall of the Vanguard of the Crown: tallies, candles, bounties, and who hunts best. */
import { keysOf, own } from "../../basics/own-rows";
import { h } from "../../basics/page-elements";
import { G } from "../../registry";
import { button, card, cell, facts, picture, row, scene, section, sign, wordOf } from "../../ui/parts";
import { BOUNTIES, type BountyDef, claimBounty, isCapped, priceOf } from "./royal-bounties";
import { bountyWeek, minutesUntil, TALLIES, VIGILS, type Vigil } from "./vigils";

declare module "../../registry" {
  interface WorldHunts {
    openHall(): void;
  }
}

export function install() {
  // Set on an object that must already be there, so the candles' part of `G.worldHunts` has to be
  // provided before this runs.
  G.worldHunts.openHall = () => {
    // Lives as long as this opening of the hall: it outlasts redraws and tab changes, and starts
    // from "watch" the next time.
    let ranked = "watch";
    const choose = (order: string) => {
      ranked = order;
      G.ui.rerender();
    };
    G.ui.modal("Vanguard of the Crown", [
      { key: "hall", label: "Vanguard Hall", render: (body) => body.append(hall()) },
      { key: "bounties", label: "Bounties", render: (body) => body.append(...BOUNTIES.map(bountyRow)) },
      { key: "lb", label: "Leaderboard", render: (body) => renderLeaders(body, ranked, choose) },
    ]);
  };
}

function hall() {
  const { proofs } = G.state;
  const counts = Object.entries(TALLIES).map(
    ([id, { name }]) => [name.replace(" Tally", ""), own(proofs, id) ?? 0] as const,
  );
  return h(
    "div",
    { class: "house" },
    scene(picture("places/bld_kings_guard")),
    sign("Vanguard of the Crown", `Rank ${G.guilds.ensure("watch").lvl}`),
    wordOf("Seek Starlit foes & Quarry Beacons around you. Hourly respawns ignore map view caps."),
    card(facts(counts)),
    section("Tallow Vigils (1h Stackable)", keysOf(VIGILS).map(vigilRow)),
  );
}

function vigilRow(vigil: Vigil) {
  const { candle, label } = VIGILS[vigil];
  const owned = own(G.state.consumables, candle) ?? 0;
  const isLit = G.worldHunts.candleActive(vigil);
  // Draws again only if a candle was really lit, so that the count and the minutes left are up to
  // date.
  const light = () => G.worldHunts.lightCandle(vigil) && G.ui.rerender();
  return row({
    image: supplyPicture(candle),
    name: label,
    note: isLit
      ? `Lit · ${minutesUntil(G.state.hunting.candles[vigil])}m remaining`
      : `Inactive · Owned: ${owned}`,
    deed: button(isLit ? "+1h Stack" : "Light", owned > 0 && light),
    look: isLit ? "here" : "",
  });
}

function supplyPicture(id: string) {
  return cell(picture(G.consumableIconSrc(id), [], G.CONSUMABLES[id].filter));
}

function bountyRow(bounty: BountyDef) {
  const { name, cost, img, item, desc, capKey, capMax } = bounty;
  // Costs of zero and missing limits drop out when the parts are joined. The Gnosis grant reads
  // "30 Hunt · 10 Arch-Foe · Weekly: 0/10" in a fresh week.
  const parts = [
    cost.b && `${cost.b} Hunt`,
    cost.a && `${cost.a} Arch-Foe`,
    cost.r && `${cost.r} Starlit`,
    capKey && `Weekly: ${bountyWeek()[capKey]}/${capMax}`,
  ];
  const capped = isCapped(bounty);
  const canPay = !G.shortOf(priceOf(bounty));
  return row({
    image: img ? cell(picture(img)) : supplyPicture(item!),
    name,
    note: [h("p", {}, desc), h("p", { class: "gold-sum" }, parts.filter(Boolean).join(" · "))],
    deed: button(capped ? "Cap Reached" : "Claim", !capped && canPay && (() => claimBounty(bounty)), "green"),
  });
}

function renderLeaders(body: HTMLElement, order: string, choose: (order: string) => void) {
  // A box of its own, made anew at each drawing, for the guilds' code to fill.
  const list = h("div", { class: "house order watch" });
  body.append(list);
  G.guilds.renderLeaderboard(list, order, choose);
}
