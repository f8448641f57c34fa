/** The fighters on the page: where their effects play, and how they fall. */
import { $ } from "../../basics/page-elements";
import { G, provide } from "../../registry";
import type { FxTarget } from "../effects/effects";
import type { BattleActor, FoeActor, SkillUseOptions } from "../rules/actors";

declare module "../../registry" {
  interface Battle {
    /** Where effects on a fighter play. */
    fxSide(unit: BattleActor): FxTarget;
    /** Where the attack of a fighter starts. */
    actorNode(attacker: BattleActor, options?: SkillUseOptions): HTMLElement | null;
    /** The card of a summon dies and goes. */
    summonDies(uid: number): void;
    /** One of a pack dies while others still stand. */
    foeDies(foe: FoeActor): void;
    /** The last foe dies, and the companion at his side. */
    lastFoeDies(): void;
  }
}

export function install() {
  provide(G.battle, { fxSide, actorNode, summonDies, foeDies, lastFoeDies });
}

const summonCard = (uid: string | number) => $(`#summon-wrap [data-uid="${uid}"]`);
const foeCompanion = () => $("#foe-row .foe-fol");

function fxSide(unit: BattleActor): FxTarget {
  if (unit.side === "foe") {
    return (unit !== G.battle.foe && G.battle.cardNode(unit)) || "foe";
  }
  return ("uid" in unit && summonCard(unit.uid)) || "me";
}

function actorNode(attacker: BattleActor, options: SkillUseOptions = {}) {
  if (attacker.side === "foe") {
    const card = options.foeFollowerNode
      ? foeCompanion()
      : attacker !== G.battle.foe && G.battle.cardNode(attacker);
    return card || $("#foe-fighter");
  }
  const { actorUid, actorName } = options;
  const named = [...($("#summon-wrap")?.children ?? [])] as HTMLElement[];
  return (
    (actorUid != null && summonCard(actorUid)) ||
    (actorName && named.find(({ dataset }) => dataset.name === actorName)) ||
    $("#hero-fighter")
  );
}

function summonDies(uid: number) {
  const card = summonCard(uid);
  if (!card || card.classList.contains("dying")) return;
  card.classList.add("dying");
  const gone = () => card.remove();
  Promise.resolve(G.fx.die(card)).then(gone, gone);
}

function foeDies(foe: FoeActor) {
  const card = G.battle.cardNode(foe);
  card?.classList.add("dying");
  if (card) G.fx.die(card);
}

function lastFoeDies() {
  G.fx.die("foe");
  const companion = foeCompanion();
  if (companion) G.fx.die(companion);
}
