/** The fragments of a memory hunt on the map, and what each of them holds. */

import type { Finds } from "../../bag/purse";
import { pick, shuffled } from "../../basics/chance";
import { fmt, GOLD_SCALE, round } from "../../basics/numbers";
import { h } from "../../basics/page-elements";
import type { MapEntity } from "../../bestiary/map-entity";
import { heroTier } from "../../data/tiers";
import { G, layer } from "../../registry";
import { button, picture, WITH_WAY_OUT, wayOut } from "../../ui/parts";
import { sitePopup } from "../../world/sites/site-popup";
import { addSites } from "../../world/spawns/map-contents";
import { relic } from "../quests/quest-rewards";
import { type FragmentKind, inMemory, type MemoryFragment, type MemoryHunt, siteId } from "./memory-hunts";

declare module "../../bestiary/map-entity" {
  interface MapEntity {
    /** The fragment that stands here. */
    echo?: MemoryFragment;
    /** A foe out of a memory. */
    remembered?: boolean;
  }
}

/** A fragment that the hero has reached, and the hunt that it belongs to. */
interface Found extends Pick<MemoryFragment, "i" | "pos">, Pick<MemoryHunt, "seed" | "started"> {
  /** Its name for all devices: what it gives, it gives once. */
  once: string;
  tier: number;
}

const SPOILS = 1.5;
const RELIC_LUCK = 1.4;

export function install() {
  addSites(() => G.memories.active()?.echoes.flatMap((echo) => (echo.done ? [] : siteOf(echo))) ?? []);
  layer(G, "monsterName", (earlier) => (ent) => {
    return ent.remembered ? `Remembered ${earlier({ ...ent, rank: "normal" })}` : earlier(ent);
  });
  G.screens.ent_echo = (site) => {
    const hunt = G.memories.active();
    const fragment = hunt?.echoes.find(({ i }) => siteId(i) === site.id);
    if (!hunt || !fragment || fragment.done) return G.map.removeEnt(site.id); // resolved on another device
    const { seed, started } = hunt;
    const { i, pos, kind } = fragment;
    const tier = heroTier();
    KINDS[kind]({ i, pos, seed, started, tier, once: `memory ${started} ${i}` });
  };
}

/** Resolves a fragment, unless that has happened on another device while the hero thought about it. */
function resolve({ i, started, once }: Found, finds: Finds = {}, told = "") {
  const hunt = G.memories.active();
  if (hunt?.started !== started || hunt.echoes.find((echo) => echo.i === i)?.done) return;
  G.gain(finds, once);
  if (told) G.toast(told, "good");
  G.memories.resolve({ i });
}

function siteOf(echo: MemoryFragment): MapEntity {
  return { id: siteId(echo.i), type: "echo", pos: echo.pos, sprite: "dungeon/portal", echo };
}

const KINDS: Record<FragmentKind, (found: Found) => void> = { riddle, battle, vision, relic: unearth };

/** A wrong answer costs nothing, but it stays wrong. */
function riddle(found: Found) {
  const [question, right, wrong] = pick(G.RIDDLES);
  const orns = 10 * found.tier;
  const answer = (text: string) => {
    const choice = button(
      text,
      () => {
        if (text === right) return soothe();
        choice.disabled = true;
        choice.classList.add("wrong");
        G.toast("The fragment wails - a wrong answer!", "bad");
      },
      "wide answer",
    );
    return choice;
  };
  const soothe = () => {
    G.ui.closePopup();
    resolve(found, { orns }, `The memory fragment is soothed. +${orns} Gnosis`);
  };
  sitePopup(
    WITH_WAY_OUT,
    inMemory(),
    h("h2", {}, "A Memory Fragment Speaks"),
    h("p", { class: "question" }, question),
    shuffled([right, ...wrong]).map(answer),
  );
}

/** The foe is another one each time, yet keeps the wounds of the last. */
function battle(found: Found) {
  const { i, pos, seed, tier } = found;
  const foe: MapEntity = {
    ...G.rollMonster(Math.random, G.state.player.level, tier, "normal"),
    id: `echo-foe-${i}-${seed}`,
    type: "monster",
    rank: "berserk",
    pos,
    remembered: true,
  };
  const fight = () => {
    G.ui.closePopup();
    G.battle.start(foe, { lootMul: SPOILS, onWin: () => resolve(found) });
  };
  const shade = picture(`monsters/${G.monsterDef(foe.mid)?.sprite}`, "monsters/imp", G.variantFilter(foe));
  sitePopup(
    { dim: true },
    inMemory(shade),
    h("h2", {}, "A Remembered Foe"),
    h("p", { class: "level" }, G.monsterName(foe)),
    h("p", {}, "A shade of an old battle takes form. Defeat it to set the memory free."),
    button("Fight", fight, "red big wide"),
    wayOut("Later", "wide"),
  );
}

function vision(found: Found) {
  const gold = 400 * found.tier ** 2 * GOLD_SCALE;
  const remember = () => {
    G.ui.closePopup();
    const exp = round(G.state.player.level * 40);
    resolve(found, { gold, exp }, `The vision fades. +${fmt(gold)} gold`);
  };
  sitePopup(
    WITH_WAY_OUT,
    inMemory(),
    h("h2", {}, "A Vision"),
    h("p", { class: "question" }, pick(G.LORE_INTRO)),
    button("Remember", remember, "gold big wide"),
  );
}

function unearth(found: Found) {
  const item = relic(found.once, found.tier, RELIC_LUCK);
  const name = G.itemName(item);
  G.ui.showGift(picture(G.itemIconSrc(item)), name, G.qualityOf(item.q).color);
  resolve(found, { items: [item] }, `A buried relic surfaces: ${name}`);
}
