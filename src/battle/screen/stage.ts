/** The foes on the painted floor, and the hand that points at the one the hero strikes at. */
import { round } from "../../basics/numbers";
import { own } from "../../basics/own-rows";
import { $, $$, h } from "../../basics/page-elements";
import type { FollowerDef } from "../../data/followers";
import { G, provide } from "../../registry";
import type { FoeActor } from "../rules/actors";
import { hpBar } from "./hp-bar";
import { FOE_FOLLOWER, foePlace, stand } from "./places";
import { drawHeader } from "./readouts";

declare module "../../registry" {
  interface Battle {
    /** Builds the foe row anew. */
    renderFoe(): void;
    /** What burns and drips around a demon lord, behind and before his figure. */
    buildLordAuras(mid?: string): { bg: HTMLElement[]; fg: HTMLElement[] };
    /** Points at the card of `foe`. */
    markTarget(): void;
    /**
     * Leaves the hand where it is if the card is missing, the hand is no longer on the page or the
     * picture has not loaded.
     */
    placeHand(card?: HTMLElement | null, hand?: HTMLElement | null): void;
    /** The player taps a foe. */
    setTarget(foe?: FoeActor | null): void;
    cardNode(foe?: FoeActor | null): HTMLElement | null;
  }
}

/** The pieces of a layer lie over one another. */
const LORD_LAYERS: Record<string, { back: string; front?: string }> = {
  mammon: { back: "mammon-sigil-core mammon-greed-glow", front: "mammon-flame-shimmer" },
  leviathan: { back: "leviathan-flame-aura" },
  beelzebub: { back: "beelzebub-wings-glow", front: "beelzebub-sigil-glow" },
  belphegor: { back: "belphegor-miasma", front: "belphegor-toxic-maw belphegor-venom-drip" },
  azazel: { back: "azazel-shadow-aura", front: "azazel-blade-glint" },
};
/**
 * These ranks enlarge a foe only when he stands alone; in a pack his place decides the class.
 */
const ENLARGED_RANKS = ["boss", "raid", "dungeonBoss"];

/** The hand is 24 by 30 pixels and lies on its side; its fingertip stops short of the target. */
const HAND = { reach: 36, half: 15 };
const POINTING_HAND = `<svg viewBox="0 0 24 30"><path d="M9 17V4.4a2.4 2.4 0 0 1 4.8 0v8.3l6 1.5c1.6.4 2.5 1.7
  2.3 3.3l-.9 6.6c-.2 1.6-1.1 3.3-2.6 4.4H9.200c-1.200-.700-2-1.500-2.600-2.600L2.600 19c-.900-1.800 1.200-3.600
  3-2.600z"/></svg>`;

export function install() {
  provide(G.battle, { renderFoe, buildLordAuras, markTarget, placeHand, setTarget, cardNode });
}

/**
 * The cards must be in the row before `markTarget` looks them up by uid. The layout comes last,
 * because it measures the raid bar switched on here and places the hand again.
 */
function renderFoe() {
  const { battle } = G;
  const { foes, foeFollower } = battle;
  const side = $("#side-foe");
  if (side) {
    side.className = marks(`foes-${foes.length}`, foes.length > 1 && "pack", foeFollower && "has-foe-fol");
  }
  $("#foe-row")?.replaceChildren(...foes.map(foeCard), ...(foeFollower ? [followerCard(foeFollower)] : []));
  $("#raid-bar")?.classList.toggle("on", battle.ent.rank === "raid");
  battle.markTarget();
  battle.renderSummons();
  battle.layoutStage();
}

const marks = (...names: unknown[]) => names.filter(Boolean).join(" ");

function foeCard(foe: FoeActor, place: number) {
  const { ent, rank, hp, uid } = foe;
  const alone = G.battle.foes.length === 1;
  const { bg, fg } = G.battle.buildLordAuras(ent.mid);
  // A negative delay starts the animation partway through, so the foes of a pack do not move in
  // step: the second starts 0.7 s in, the fifth at 2.8 % 2.4, about 0.4 s.
  const figure = G.spriteNodes(G.monsterDef(ent.mid)?.sprite, "L", {
    filter: G.variantFilter(ent),
    animationDelay: `${-((0.7 * place) % 2.4)}s`,
  });
  // A lone raid boss becomes "big huge", while the first foe of a pack gets "foe-slot-1" whatever
  // his rank.
  const look = marks(
    `unit foe lord-${ent.mid}`,
    alone ? ENLARGED_RANKS.includes(rank) && "big" : `foe-slot-${place + 1}`,
    alone && rank === "raid" && "huge",
    (rank === "berserk" || rank === "risen") && `aura-${rank}`,
    hp <= 0 && "gone",
  );
  // `cardNode` finds the card again by this uid, and the turn strip compares it with the acting
  // foe.
  const card = h(
    "div",
    { class: look, "data-uid": uid, onclick: () => G.battle.setTarget(foe) },
    h("span", { class: "sprite" }, bg, figure, fg),
    h("span", { class: "under" }, hpBar(foe)),
  );
  stand(card, foePlace(foe, place, G.battle.foes.length, !!G.battle.foeFollower));
  return card;
}

/**
 * The card has the class `foe-fol` but not `foe`, so the searches for `.foe` pass it by: it has no
 * tap handler and cannot become the target.
 */
function followerCard({ name, sprite, filter }: FollowerDef) {
  const image = h("img", { alt: "", style: { filter } });
  G.setSprite(image, `assets/${sprite}.png`, "L");
  const card = h(
    "div",
    { class: "unit foe-fol" },
    h("span", { class: "sprite" }, image),
    h("span", { class: "under" }, name, h("small", {}, "Follower")),
  );
  stand(card, FOE_FOLLOWER);
  return card;
}

/**
 * A monster without an entry gets two empty lists, so callers can put both into a card unchecked.
 */
function buildLordAuras(mid?: string) {
  const { back, front } = own(LORD_LAYERS, mid) ?? {};
  return { bg: layers("lord-aura-bg", back), fg: layers("lord-aura-fg", front) };
}

function layers(style: string, pieces?: string) {
  return pieces
    ? [
        h(
          "span",
          { class: style },
          pieces.split(" ").map((piece) => h("i", { class: piece })),
        ),
      ]
    : [];
}

function cardNode(foe?: FoeActor | null) {
  return foe ? $(`#foe-row .foe[data-uid="${foe.uid}"]`) : null;
}

/**
 * Refuses a tap outside the fight, during a round, on a fallen foe or on the present target. After
 * a change the marks move first, then the rest is drawn.
 */
function setTarget(foe?: FoeActor | null) {
  const { battle } = G;
  if (!battle.active || battle.busy || !foe || foe.hp <= 0 || foe === battle.foe) return;
  battle.foe = foe;
  battle.markTarget();
  battle.render();
}

/** Effects find the target by its two ids, which go with it. */
function markTarget() {
  const { battle } = G;
  // Clears every card before marking one, since an id may exist only once on the page and the old
  // target may be any of them.
  for (const card of $$("#foe-row .foe")) {
    card.removeAttribute("id");
    card.classList.remove("tgt");
    $(".foe-sprite", card)?.removeAttribute("id");
    $(".target-hand", card)?.remove();
  }
  const card = battle.cardNode(battle.foe);
  const image = card && $<HTMLImageElement>(".foe-sprite", card);
  if (card && image) {
    card.id = "foe-fighter";
    image.id = "foe-sprite";
    // A lone foe needs no hand, as there is nothing to choose.
    if (battle.foes.length > 1) point(card, image);
  }
  drawHeader();
  battle.updateRaidMeta();
  battle.updatePack();
}

function point(card: HTMLElement, image: HTMLImageElement) {
  const hand = h("span", { class: "target-hand", html: POINTING_HAND });
  const aim = () => G.battle.placeHand(card, hand);
  card.classList.add("tgt");
  card.append(hand);
  // Aims in the next frame, once the hand is in the card and the browser can lay both out.
  requestAnimationFrame(aim);
  // Until the picture has loaded its natural width is 0 and `placeHand` does nothing, so it aims
  // again on load.
  if (!image.naturalWidth) image.addEventListener("load", aim, { once: true });
}

/** The finger ends beside the painted figure, not beside its empty square. */
function placeHand(card?: HTMLElement | null, hand?: HTMLElement | null) {
  const image = card && $<HTMLImageElement>("img", card);
  if (!card || !hand?.isConnected || !image?.naturalWidth) return;
  // The painted part as fractions of the picture; if it is unknown, the whole picture counts.
  const { l, r, t, b } = G.spriteBBox(image) ?? { l: 0, r: 1, t: 0, b: 1 };
  const box = image.getBoundingClientRect();
  const { left, top } = card.getBoundingClientRect();
  const { naturalWidth: w, naturalHeight: h } = image;
  // The picture is fitted into its box without distortion. A 100 by 200 picture in a 100 by 100
  // box gets scale 0.5 and is drawn 50 wide, with 25 free on either side.
  const scale = Math.min(box.width / w, box.height / h);
  const mirrored = Number(image.style.getPropertyValue("--flip") || 1) < 0;
  // A mirrored figure has its right edge on the left. With the drawing above, l = 0.2 gives 25 +
  // 10 = 35 from the box's left, and mirrored with r = 0.9 it is 25 + 5 = 30.
  const artLeft = box.left + (box.width - w * scale) / 2 + (mirrored ? 1 - r : l) * w * scale;
  // Measured from the bottom, where the figure stands, so spare height lies above it. The finger
  // points 40% of the way down the painted part: t = 0.1 and b = 0.9 give 0.42 of the drawn
  // height.
  const aimedAt = box.bottom - h * scale + (t + 0.4 * (b - t)) * h * scale;
  // Turned into lengths from the card's corner, since the hand is a child of the card.
  hand.style.left = `${round(artLeft - left - HAND.reach)}px`;
  hand.style.top = `${round(aimedAt - top - HAND.half)}px`;
}
