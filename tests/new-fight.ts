/** A fight in a fresh game with its base tables and the classes of its players, without a screen and without waiting. */
import { vi } from "vitest";
import type { CodexItemDef } from "../src/bag/named-gear";
import type { BattleOptions } from "../src/battle/rules/actors";
import type { MapEntity } from "../src/bestiary/map-entity";
import type { SkillDef } from "../src/data/skills";
import { G, type Registry } from "../src/registry";
import { CATALOGUE, type GameOptions, newGame, play } from "./new-game";

interface FightOptions extends GameOptions {
  /** The species of the foe, and more of its record. */
  foe?: string;
  ent?: Partial<MapEntity>;
  opts?: BattleOptions;
  follower?: string;
  /** With everything that the player sees. */
  screen?: boolean;
  /** Skills that the hero knows. */
  learned?: string[];
  /** What the game looks like before the fight begins. */
  before?(G: Registry): void;
}

export function newFight(options: FightOptions = {}) {
  const { foe = "wolf", ent, opts, follower, screen, learned = [], before, ...game } = options;
  newGame({ catalogue: { classes: CATALOGUE.classes }, ...game });
  const { battle, state } = G;
  if (!screen) G.$("#battle")!.replaceChildren(); // the rules alone
  battle.sleep = async () => {};
  if (follower) state.activeFollower = follower;
  state.player.learned.push(...learned);
  before?.(G);
  const level = game.level ?? 1;
  const site: MapEntity = {
    id: "m:1",
    type: "monster",
    pos: [0, 0],
    mid: foe,
    level,
    tier: G.tierForLevel(level),
    rank: "normal",
    ...ent,
  };
  battle.start(site, opts);
  return {
    G,
    site,
    battle,
    hero: battle.me,
    foe: battle.foe,
    act: battle.act,
    /** The foe uses a skill on the hero: one of its own, or any other. */
    foeUses: (skill: string | SkillDef) =>
      battle.useSkill(battle.foe, battle.me, typeof skill === "string" ? G.MSKILLS[skill] : skill),
    /** What the log has told since the last question. */
    told: () => battle.history.splice(0).map(({ msg }) => msg),
    luck,
  };
}

/** From now on every draw comes out so. */
export function luck(draw: number) {
  vi.mocked(Math.random).mockReturnValue(draw);
}

/** Ends the fight that goes on, and leaves its result. Who flees has neither won nor lost. */
export async function endFight(win: boolean | null) {
  if (win) for (const foe of G.battle.foes) foe.hp = 0;
  await Promise.all([G.battle.end(win), play(1000)]);
  G.$$("#popup .btn")
    .find(({ textContent }) => textContent === "Continue")!
    .click();
  await play(0);
}

/** Makes the hero a summoner of a class tier, whom so many summons join uncalled. */
export function asSummoner(tier: number, uncalled = 0) {
  return (G: Registry) => {
    G.CLASSES.binder = { ...G.CLASSES.mage, id: "binder", path: "binder", tier, uncalled };
    G.state.player.classId = "binder";
  };
}

/** Puts a ring with special effects on the hero, and whatever else its row has. */
export function wearing(fx: string, row: Partial<CodexItemDef> = {}) {
  return (G: Registry) => {
    const id = `ring${Object.keys(G.CODEX_ITEMS).length}`;
    G.CODEX_ITEMS[id] = { id, name: id, tier: 1, rar: "Rare", ty: "ring", fam: "all", st: {}, fx, ...row };
    const item = G.makeItem("ring", 1, { cid: id });
    G.state.inventory.push(item);
    const { equipped } = G.state.player;
    equipped[equipped.acc1 ? "acc2" : "acc1"] = item.uid;
  };
}
