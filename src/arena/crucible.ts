/** The Grand Crucible: twenty constructs in a row, each stronger than the one before. */

import type { Item } from "../bag/item-model";
import { type Rewards, wasGiven } from "../bag/purse";
import { fmt, GOLD_SCALE, round } from "../basics/numbers";
import { $, h } from "../basics/page-elements";
import { SECOND } from "../basics/time";
import { fightOnce } from "../battle/rules/one-fight";
import { heroTier } from "../data/tiers";
import { G, layer, provide } from "../registry";
import { battlements, button, empty, picture, scene, wayOut } from "../ui/parts";
import { champion } from "./constructs";
import { arenaRecord } from "./duels";
import { sigils } from "./sigils";

declare module "../registry" {
  interface Coliseum {
    run(): CrucibleRun | undefined;
    open(): void;
    /** It stands in the Castle. */
    hasCastle(): boolean;
    render(body: HTMLElement): void;
    /** Starts the fight of the present round. */
    nextRound(): void;
    /** Pays the prize of a run that is through. */
    complete(): void;
  }
}

declare module "../save/save-record" {
  interface SaveState {
    coliseum?: CrucibleRun;
  }
}

declare module "../bag/purse" {
  interface Amounts {
    arenaTokens?: number;
    coliseumClears?: number;
  }
}

export interface CrucibleRun {
  /** Rounds that were won. */
  round: number;
  /** What they have brought. */
  gold: number;
  /** Gnosis. */
  orns: number;
  seed: string;
}

/**
 * TERMS and the label in entry() repeat the numbers of this file as plain text, so a change to the
 * rounds, the fee or the 0.03 in nextRound() has to be made there too.
 */
const ROUNDS = 20;
const ENTRY = { arenaTokens: 20 };
const TERMS =
  "20 rounds against escalating Combat Constructs. Entry: 20 Arena Sigils. Foes gain +3% stats every round. Fleeing or losing ends the run at once.";
const NO_CASTLE =
  "The Grand Crucible stands inside your Castle (evolve your Keep: Keep -> Fortress -> Castle).";

export function install() {
  G.KEEPERS.coliseumClears = ({ arena }) => arena;
  provide(G.coliseum, { open, hasCastle, render, nextRound, complete });
  G.coliseum.run = () => G.state.coliseum;
  layer(G.ui, "battleResult", (earlier) => (win, rewards, ups, options, ent) => {
    // The earlier layers draw the result first, because showNextRound() puts its button into that
    // popup. Once complete() has deleted the run, no button is added.
    earlier(win, rewards, ups, options, ent);
    if (win && options.coliseum && G.coliseum.run()) showNextRound();
  });
}

function open() {
  G.screens.arena();
  G.ui.modalTab("crucible");
}

function hasCastle() {
  return G.state.buildings.some(({ type, stage }) => type === "b_keep" && stage === "castle");
}

function render(body: HTMLElement) {
  const run = G.coliseum.run();
  const isOpen = G.coliseum.hasCastle();
  body.append(
    h(
      "div",
      { class: "crucible" },
      scene(picture("places/castle"), isOpen && battlements(run?.round ?? 0, ROUNDS)),
      h("p", { class: "about" }, TERMS),
      !isOpen && empty(NO_CASTLE),
      isOpen && (run ? underWay(run) : entry()),
    ),
  );
}

function underWay({ round, gold, orns }: CrucibleRun) {
  const fight = () => {
    G.ui.closeModal();
    G.coliseum.nextRound();
  };
  return [
    h("h3", {}, `Round ${round + 1} / ${ROUNDS}`),
    h("p", { class: "fee" }, `Earned so far: ${fmt(gold)} gold · ${fmt(orns)} Gnosis`),
    button(`Fight round ${round + 1}`, fight, "red big wide"),
  ];
}

function entry() {
  const label = `Enter the Grand Crucible · 20 Sigils (you have ${sigils()})`;
  const enter = () => {
    // The button may have been drawn a while ago, so the payment decides: if it fails, no run is
    // written. Fee and run are both in the state before the save.
    if (!G.pay(ENTRY)) return;
    G.state.coliseum = { round: 0, gold: 0, orns: 0, seed: G.uid() };
    G.save();
    G.ui.closeModal();
    G.coliseum.nextRound();
  };
  return button(label, !G.shortOf(ENTRY) && enter, "gold wide");
}

function nextRound() {
  const run = G.coliseum.run();
  if (!run) return tellEnd(); // another device has lost it
  const { seed, round } = run;
  // round counts wins and begins at 0: the factor is 1 in the first fight, 1.15 at round 5 and
  // 1.57 in the twentieth, where round is 19. The seed text depends on run and round alone, so a
  // round fought again asks for the foe under the same seed.
  const foe = champion(G.state.player.level, `${seed}:${round}`, 1 + 0.03 * round);
  foe.id = `col-${seed}-${round}`;
  const onWin = (rewards: Rewards) => triumph(rewards, run);
  // pvp keeps blessings from raising the rewards and Sigils from being found; coliseum is what the
  // layer in install() looks for. No houseRule is passed, so the week's Edict caps nothing here. A
  // null result ends the run just as a defeat does.
  fightOnce(foe, { pvp: true, coliseum: true, onWin }, (win) => {
    if (!win) lose();
  });
}

/** Two devices may both fight a round: it pays once. */
function triumph(rewards: Rewards, { seed, round: won }: CrucibleRun) {
  const run = G.coliseum.run()!;
  // With heroTier() at 3 and four rounds won before, ofTier is 3 × 1.4 = 4.2, which makes 84 orns.
  // The run's own round came in as won, to leave the name round to the imported function.
  const ofTier = heroTier() * (1 + 0.1 * won);
  const prize = { gold: round(1500 * GOLD_SCALE * ofTier), orns: round(20 * ofTier) };
  const once = `crucible ${seed} ${won}`;
  // The key names run and round. If it was paid before, neither the totals nor the rewards grow,
  // yet the round below is still set.
  if (!wasGiven(once)) {
    rewards.once = once;
    for (const coin of ["gold", "orns"] as const) {
      run[coin] += prize[coin];
      rewards[coin] += prize[coin];
    }
  }
  // Set from the round that was fought, not counted up: winning at index 4 twice gives 5 both
  // times. Index 19 gives 20 and completes the run.
  run.round = won + 1;
  if (run.round >= ROUNDS) G.coliseum.complete();
}

function lose() {
  delete G.state.coliseum;
  G.save();
  setTimeout(tellEnd, 400);
}

function tellEnd() {
  G.toast("The Grand Crucible run is over.", "bad");
}

/**
 * A second call finds no run and pays nothing, since the first one deletes it. The gain comes
 * before the deletion and is keyed by the run's seed, without a round number, so it differs from
 * the keys in triumph().
 */
function complete() {
  const run = G.coliseum.run();
  if (!run) return;
  const tier = heroTier();
  const items = [1, 2, 3].map(() => G.makeItem(G.randomItemType(), tier, { luck: 2 }));
  const gnosis = 500 * tier;
  // Creates the arena record if there is none yet, since the keeper set in install() hands out
  // G.state.arena for the count of clears.
  arenaRecord();
  G.gain({ items, orns: gnosis, coliseumClears: 1 }, `crucible ${run.seed}`);
  delete G.state.coliseum;
  setTimeout(() => celebrate(gnosis, items), 1.2 * SECOND);
}

function celebrate(gnosis: number, items: Item[]) {
  G.ui.popup(
    (body) =>
      body.append(
        h("h2", { class: "leaf" }, "GRAND CRUCIBLE CONQUERED!"),
        h("p", { class: "question" }, `◆ ${fmt(gnosis)}`),
        ...items.map((item) => G.ui.itemLine(item, () => G.itemPopup(item))),
        wayOut("Glory!", "gold wide"),
      ),
    { dim: true, over: true },
  );
}

/** From the result, the way leads on into the next round. */
function showNextRound() {
  const goOn = () => {
    G.ui.leaveFight();
    G.coliseum.nextRound();
  };
  $("#popup-body .btn-row .gold")?.classList.remove("gold"); // one way forward in a view
  $("#popup-body .btn-row")?.prepend(button([`Round ${G.coliseum.run()!.round + 1}`, " ▸"], goOn, "red"));
}
