/** Whose turn it is: the portraits of all who act, the round, and the light on the stage. */
import { own } from "../../basics/own-rows";
import { $, $$, h } from "../../basics/page-elements";
import { G } from "../../registry";
import { alive } from "../rules/sides";

interface Tile {
  /** As in `G.battle.actor`. */
  key: string;
  name: string;
  src: string;
  filter: string;
  foe?: boolean;
}

/**
 * Rebuilds the strip only when its line-up or a picture has changed, but moves the `now` mark on
 * each call, because the turn passes on without any new picture.
 */
export function drawTurns() {
  const { turn } = G.battle;
  const strip = $("#turn-order");
  if (strip) {
    const tiles = inActingOrder();
    // Pictures that stay keep their elements, so nothing flickers.
    const shown = tiles.map(({ key, src, filter }) => key + src + filter).join();
    if (strip.dataset.shown !== shown) strip.replaceChildren(...tiles.map(tileNode));
    strip.dataset.shown = shown;
    for (const tile of $$(".tile", strip)) tile.classList.toggle("now", tile.dataset.key === actor());
  }
  const counter = $("#turn-num");
  // Shows 1 even while the turn is still 0.
  if (counter) counter.textContent = String(Math.max(1, turn));
  lightActor();
}

/**
 * An empty actor stands for the hero.
 */
const actor = () => G.battle.actor || "me";

/**
 * Hero, summons, follower, foes, foe's follower. Fallen foes are left out, which changes the
 * line-up and makes `drawTurns` rebuild the strip.
 */
function inActingOrder(): Tile[] {
  const { me, summons, follower, foes, foeFollower } = G.battle;
  const hero = G.heroLook();
  const companion = (key: string, row: { name: string; sprite: string; filter: string }, foe?: boolean) => {
    return { key, name: row.name, src: `assets/${row.sprite}.png`, filter: row.filter, foe };
  };
  return [
    { key: "me", name: me.name, src: `assets/heroes/${hero.sprite}.png`, filter: hero.filter },
    ...summons.flatMap(({ id, uid }) => {
      const row = own(G.SUMMONS, id);
      // A summon without a row in the table gets no tile.
      return row ? [companion(`s:${uid}`, row)] : [];
    }),
    ...(follower ? [companion("fol", follower)] : []),
    ...foes.filter(alive).map(({ uid, name, ent }) => ({
      key: `f:${uid}`,
      name,
      foe: true,
      src: G.spriteUrl(G.monsterDef(ent.mid)?.sprite),
      filter: G.variantFilter(ent),
    })),
    ...(foeFollower ? [companion("ffol", foeFollower, true)] : []),
  ];
}

function tileNode({ key, name, src, filter, foe }: Tile) {
  const image = h("img", { alt: name, style: { filter } });
  G.setSprite(image, src, null, { noFly: true });
  return h("span", { class: foe ? "tile foe" : "tile", "data-key": key }, image);
}

/** An ally who acts stands in the light, and the hero steps back into the dark. */
function lightActor() {
  // "s:7" splits into the kind "s" and the uid "7", while "me" or "fol" has no uid.
  const [kind, uid] = actor().split(":");
  const ally = kind === "s" || kind === "fol";
  $("#side-me")?.classList.toggle("foe-turn", kind === "f" || kind === "ffol");
  $("#side-me .slot-hero")?.classList.toggle("dim-unit", ally);
  // The cards of the allies use other keys than the tiles: the summon "s:7" has the card "u7", and
  // the follower is "fol" in both.
  const acting = kind === "s" ? `u${uid}` : kind;
  for (const card of $$("#summon-wrap .ally")) {
    card.classList.toggle("acting-unit", ally && card.dataset.key === acting);
  }
  for (const card of $$("#foe-row .foe")) {
    // The uid from the key is text, as is the one in the dataset, so the two can be compared
    // directly.
    card.classList.toggle("runs", kind === "f" && card.dataset.uid === uid);
  }
}
