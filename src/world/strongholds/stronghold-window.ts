/** The window of a Stronghold: its five Seats, one at a time, and the duel at its gate. */

import { clamp, round } from "../../basics/numbers";
import { type Child, h } from "../../basics/page-elements";
import type { MapEntity } from "../../bestiary/map-entity";
import { heroTier } from "../../data/tiers";
import { G, provide } from "../../registry";
import {
  button,
  buttonRow,
  called,
  dot,
  fighter,
  gallery,
  holdButton,
  niche,
  picture,
  typed,
  wordOf,
} from "../../ui/parts";
import { renderDuelCard } from "./gate-duel";
import { carvedMessages } from "./messages";
import { hasCitadel, showOptInPopup } from "./opt-in";
import { ensureProxy, proxyName, proxyPicture } from "./proxies";
import { defenderOf } from "./seat-fight";
import {
  type BracketDef,
  isGuarded,
  isIn,
  isOwn,
  isWarded,
  type SettlementArea,
  type SettlementSlot,
  seatIn,
  titleOf,
  topLevel,
} from "./seats";
import { tributesOf } from "./tribute-choice";
import { renderBastionWards } from "./wards";

declare module "../../registry" {
  interface Ui {
    /** The Stronghold last opened, and the bracket on show. */
    _settleNav: { id: string; idx: number };
  }
}

export function install() {
  // No Stronghold has been opened yet, so the first one to open picks its bracket from the hero's
  // tier.
  provide(G.ui, { _settleNav: { id: "", idx: 0 } });
  G.screens.ent_settlement = openStronghold;
}

function openStronghold(site: MapEntity) {
  if (!hasCitadel()) return G.toast("Build a Dominion Citadel in your Origin Town first.", "warn");
  // Only an answer still outstanding stops here. The callback starts over with the same site once
  // the hero has joined.
  if (G.state.conquestOptIn === null) return showOptInPopup(() => openStronghold(site));
  const { id, pos } = site;
  const area = site.area ?? { id, name: "Sanctum", pos, h: 123 };
  // Called for its effect: from here on there is a record for the server's news and the tabs to
  // work with.
  G.settle.rec(area);
  // Not waited for, so the window opens at once with what the hero already knows.
  void G.settle.pullSettlementFromServer(id);
  // The bracket is chosen only when another Stronghold is opened. Returning to the same one shows
  // the Seat that was last on view.
  if (G.ui._settleNav.id !== id) {
    const tier = heroTier();
    // Below tier 2 no bracket matches and findIndex gives -1, which is raised to 0, the Warden's.
    const idx = Math.max(
      0,
      G.settle.BRACKETS.findIndex((bracket) => isIn(bracket, tier)),
    );
    G.ui._settleNav = { id, idx };
  }
  // Each tab gets a function instead of finished content, so that every drawing reads the bracket
  // and the Seat as they are then. The arrows rely on this: they only change the index and ask for
  // a rerender.
  const tab = (key: string, label: string, draw: () => Child[]) => ({
    key,
    label,
    render: (body: HTMLElement) => body.append(h("div", { class: "house stronghold" }, draw())),
  });
  G.ui.modal(`${area.name} Stronghold`, [
    tab("conquer", "Conquer", () => [seatOnShow(area), renderDuelCard(area)]),
    tab("othersouls", "Proxies", proxies),
    tab("messages", "Messages", () => carvedMessages(area)),
    tab("rewards", "Rewards", () => [tributesOf(area, shownBracket()), renderBastionWards(area.id)]),
  ]);
}

// ---------- The Seats ----------

function shownBracket() {
  const { BRACKETS } = G.settle;
  return BRACKETS[clamp(G.ui._settleNav.idx, 0, BRACKETS.length - 1)];
}

/**
 * A Seat without a figure counts as unhurt; 0.456 is shown as 46%.
 */
const health = ({ hp = 1 }: SettlementSlot) => `${round(hp * 100)}%`;

function seatOnShow(area: SettlementArea) {
  const bracket = shownBracket();
  const seat = seatIn(area, bracket);
  const tier = heroTier();
  // Asked before the tier, so a Seat the hero holds shows its own page whatever his tier is now.
  if (isOwn(seat)) return ownSeat(area, bracket, seat);
  // Only a tier too low closes the Seat. A hero of tier 5 may still contest the bracket of tiers 2
  // and 3, through his proxy.
  return tier < bracket.t[0] ? sealedSeat(area, bracket, seat) : contestedSeat(area, bracket, seat);
}

/** The Seat and who stands before it; the arrows lead to the others. */
function stage(bracket: BracketDef, look: string, ...figures: Child[]) {
  const { BRACKETS } = G.settle;
  const turn = (step: number) => () => {
    // The length is added so that a step back from the first does not turn negative: (0 - 1 + 5) %
    // 5 gives 4, the last. The bracket must come from this same array, because indexOf compares by
    // identity.
    G.ui._settleNav.idx = (BRACKETS.indexOf(bracket) + step + BRACKETS.length) % BRACKETS.length;
    G.ui.rerender();
  };
  const [lowest, highest] = bracket.t;
  return h(
    "div",
    { class: `scene seat ${look}` },
    h(
      "div",
      { class: "brackets" },
      h("button", { class: "orb", "aria-label": "Previous", onclick: turn(-1) }, "◀"),
      h("h3", {}, h("span", {}, `★${lowest} / ★${highest}`), h("b", {}, titleOf(bracket).toUpperCase())),
      h("button", { class: "orb", "aria-label": "Next", onclick: turn(1) }, "▶"),
    ),
    figures,
  );
}

/**
 * A Sentinel's name is the game's own text, while any other was chosen by a player and goes
 * through called.
 */
const holderName = (seat: SettlementSlot) => (isGuarded(seat) ? seat.name : called(seat.name));

function holder(area: SettlementArea, bracket: BracketDef, seat: SettlementSlot, note: Child) {
  // Made by the same function and from the same Seat as the foe in the fight, so the picture here
  // is that of the opponent to come.
  const { mid } = defenderOf(area, bracket, seat);
  return fighter(
    picture(G.spriteUrl(G.monsterDef(mid)?.sprite), "heroes/warrior_side"),
    holderName(seat),
    note,
    "them",
  );
}

function ownSeat(area: SettlementArea, bracket: BracketDef, seat: SettlementSlot) {
  const { name } = G.state.player;
  const isHere = isIn(bracket, heroTier());
  // In the bracket of his present tier the hero sits there himself; in the others his proxy does.
  const who = isHere ? (name ? typed(name) : "You") : proxyName(bracket);
  const maintain = () => {
    // Only health and the last visit change, so ward, tribute and the day of claiming stay. A
    // fresh visit also matters for the tribute, which shrinks when the Seat is left alone for
    // days.
    Object.assign(seatIn(area, bracket), { hp: 1, visit: Date.now() });
    G.save();
    G.ui.rerender();
    G.toast("Stronghold Seat maintained & healed!", "good");
  };
  // Without a chosen tribute there is no name to show, and the button below asks for a choice, in
  // gold.
  const tribute = G.settle.REWARDS[seat.reward ?? ""]?.n;
  return [
    stage(
      bracket,
      "own",
      fighter(
        proxyPicture(bracket),
        ["✓ Held by", " ", who, isWarded(seat) && [" · ", "🛡️ Warded"]],
        `Rank ${titleOf(bracket)} · HP ${health(seat)}`,
      ),
    ),
    wordOf("Your banner is up, my liege. The pigeons have accepted it."),
    buttonRow(
      button("Maintain", maintain),
      button(
        tribute ? `Tribute: ${tribute}` : "Pick Reward",
        () => G.ui.modalTab("rewards"),
        tribute ? "" : "gold",
      ),
    ),
  ];
}

function sealedSeat(area: SettlementArea, bracket: BracketDef, seat: SettlementSlot) {
  const [lowest, highest] = bracket.t;
  // Shows the holder but offers no button to challenge him, which is what keeps a hero of too low
  // a tier out.
  return [
    stage(bracket, "beyond", holder(area, bracket, seat, `Level ${seat.level} · Tier ${lowest}–${highest}`)),
    h("p", { class: "note" }, "Level up farther to begin fighting at this Stronghold Seat rank."),
  ];
}

function contestedSeat(area: SettlementArea, bracket: BracketDef, seat: SettlementSlot) {
  const { name } = G.state.player;
  // seatOnShow has already sent away those below the bracket, so whoever is not in it has outgrown
  // it and fights through his proxy.
  const hero = isIn(bracket, heroTier())
    ? fighter(
        picture(`heroes/${G.heroLook().sprite}_side`, "heroes/warrior_side"),
        [name ? typed(name) : "You", " ", "(Direct)"],
        "Current Tier",
      )
    : fighter(
        picture(`heroes/${ensureProxy(bracket).sprite}_side`, "heroes/warrior_side"),
        [proxyName(bracket), " ", "(Your Proxy)"],
        `Graduated Proxy (T${bracket.t[1]})`,
      );
  const challenge = () => {
    // The window has to go first, as the battle takes the screen.
    G.ui.closeModal();
    G.settle.fight(area, bracket);
  };
  return [
    stage(
      bracket,
      "contested",
      hero,
      h("em", { "data-noi18n": true }, "VS"),
      holder(area, bracket, seat, `Lv ${seat.level} · HP ${health(seat)}`),
    ),
    wordOf(
      isGuarded(seat)
        ? "Nobody sits here. I guard the nobody."
        : "The Seat is still warm. Somebody means to keep it so.",
    ),
    holdButton("HOLD TO CHALLENGE", challenge, "red big wide", 420),
    h("p", { class: "note" }, "Hold the button above to challenge this Stronghold Seat holder."),
  ];
}

function proxies() {
  const { BRACKETS } = G.settle;
  // Strictly above the highest tier: at tier 6 these are the brackets 2–3 and 4–5, but not 6–7.
  // With none outgrown, the gallery below offers the first bracket, so it is never empty.
  const graduated = BRACKETS.filter(({ t }) => heroTier() > t[1]);
  return [
    wordOf("I sit where you no longer care to. Somebody has to wear the hat."),
    h(
      "p",
      { class: "note" },
      "To contest Stronghold Seats in tiers you have graduated from, outfit Astral Proxies with gear, skills, and companions of lower tiers.",
    ),
    gallery(
      (graduated.length ? graduated : BRACKETS.slice(0, 1)).map((bracket) => {
        const [lowest, highest] = bracket.t;
        return {
          image: niche(proxyPicture(bracket)),
          name: [`${titleOf(bracket)} (${lowest}–${highest}★)`, dot(), proxyName(bracket)],
          note: `Cap Lv ${topLevel(bracket)} · Skills: ${ensureProxy(bracket).skills.length}/4`,
          deeds: button("Configure", () => G.settle.openOthersoulEditor(bracket)),
        };
      }),
    ),
  ];
}
