/** The fragments of a memory hunt on the map, and what each of them holds. */
import { pick, shuffled } from "../../basics/chance";
import { fmt, round } from "../../basics/numbers";
import { h } from "../../basics/page-elements";
import { G, layer } from "../../registry";
import { button, picture, wayOut } from "../../ui/parts";
import type { MapEntity } from "../../world/map-entity";
import { sitePopup, WITH_WAY_OUT } from "../../world/sites/site-popup";
import { addSites } from "../../world/spawns/map-contents";
import { relic } from "../quest-rewards";
import { type FragmentKind, inMemory, type MemoryFragment, type MemoryHunt, siteId } from "./memory-hunts";

declare module "../../world/map-entity" {
  interface MapEntity {
    /** The fragment that stands here. */
    echo?: MemoryFragment;
    /** A foe out of a memory. */
    remembered?: boolean;
  }
}

/** A fragment that the hero has reached. */
interface Found {
  fragment: MemoryFragment;
  hunt: MemoryHunt;
  /** Its name for all devices: what it gives, it gives once. */
  once: string;
  tier: number;
}

const SPOILS = 1.5;
const RELIC_LUCK = 1.4;

export function install() {
  addSites(
    () =>
      G.memories
        .active()
        ?.echoes.filter(({ done }) => !done)
        .map(siteOf) ?? [],
  );
  layer(G, "monsterName", (earlier) => (ent) => {
    return ent.remembered ? `Remembered ${earlier({ ...ent, rank: "normal" })}` : earlier(ent);
  });
  G.screens.ent_echo = (site) => {
    const hunt = G.memories.active();
    const fragment = hunt?.echoes.find(({ i }) => siteId(i) === site.id);
    if (!hunt || !fragment || fragment.done) return G.map.removeEnt(site.id); // resolved on another device
    const once = `memory ${hunt.started} ${fragment.i}`;
    const tier = G.tierForLevel(G.state.player.level);
    KINDS[fragment.kind]({ fragment, hunt, once, tier });
  };
}

function siteOf(echo: MemoryFragment): MapEntity {
  return { id: siteId(echo.i), type: "echo", pos: echo.pos, echo };
}

const KINDS: Record<FragmentKind, (found: Found) => void> = { riddle, battle, vision, relic: unearth };

/** A wrong answer costs nothing, but it stays wrong. */
function riddle({ fragment, once, tier }: Found) {
  const [question, right, wrong] = pick(G.RIDDLES);
  const orns = 10 * tier;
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
    G.gain({ orns }, once);
    G.toast(`The memory fragment is soothed. +${orns} Gnosis`, "good");
    G.memories.resolve(fragment);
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
function battle({ fragment, hunt, tier }: Found) {
  const { level } = G.state.player;
  const foe: MapEntity = {
    ...G.rollMonster(Math.random, level, tier, "normal"),
    id: `echo-foe-${fragment.i}-${hunt.seed}`,
    ...{ type: "monster", rank: "berserk", pos: fragment.pos, remembered: true },
  };
  const fight = () => {
    G.ui.closePopup();
    G.battle.start(foe, { lootMul: SPOILS, onWin: () => G.memories.resolve(fragment) });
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

function vision({ fragment, once, tier }: Found) {
  const gold = 400 * tier * tier * 13;
  const remember = () => {
    G.ui.closePopup();
    G.gain({ gold, exp: round(G.state.player.level * 40) }, once);
    G.toast(`The vision fades. +${fmt(gold)} gold`, "good");
    G.memories.resolve(fragment);
  };
  sitePopup(
    WITH_WAY_OUT,
    inMemory(),
    h("h2", {}, "A Vision"),
    h("p", { class: "question" }, pick(G.LORE_INTRO)),
    button("Remember", remember, "gold big wide"),
  );
}

function unearth({ fragment, once, tier }: Found) {
  const item = relic(once, tier, RELIC_LUCK);
  G.gain({ items: [item] }, once);
  G.ui.showGift(picture(G.itemIconSrc(item)), G.itemName(item), G.qualityOf(item.q).color);
  G.toast(`A buried relic surfaces: ${G.itemName(item)}`, "good");
  G.memories.resolve(fragment);
}
