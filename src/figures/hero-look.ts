/** How the hero looks, and which title he bears. Nothing here changes a stat. */

import { own } from "../basics/own-rows";
import { $, $$, h } from "../basics/page-elements";
import { earnedTitle, type TitleDef, titleTexts } from "../data/titles";
import { G, provide } from "../registry";
import type { CosmeticsState } from "../save/save-record";
import { lookPicture } from "../ui/parts";

declare module "../registry" {
  interface Registry {
    cosm: Cosmetics;
    /** The picture's name among the heroes, and its tint. */
    heroLook(): HeroLook;
  }
}

declare module "../save/save-record" {
  interface CosmeticsState {
    outfit?: string | null;
    mani2?: string | null;
    title?: string | null;
  }
  interface Player {
    /** Shows the specialization in place of the class. */
    useSpecLook?: boolean;
  }
}

export interface HeroLook {
  sprite: string;
  filter: string;
}

export interface Cosmetics {
  /** The live record: change it in place, and save. */
  st(): CosmeticsState;
  owns(kind: "outfit" | "aura" | "mani" | "title", id?: string | null): boolean;
  ownsTitle(id?: string | null): boolean;
  /** Gives a title to the hero, who does not wear it yet. */
  addTitle(id: string, name?: string, about?: Partial<TitleDef>): boolean;
  titleBadge(id?: string | null, small?: boolean): HTMLElement | null;
  /** A living figure of the hero. */
  figure(look?: string): HTMLElement;
  /** Puts the hero's aura and add-ons on a figure. */
  decorate<E extends HTMLElement | null>(figure: E): E;
  /** Puts the present look on every figure of the hero. */
  applyPlayer(): void;
}

/** Auras that colour the ring under the hero on the map. */
const RING_AURAS: Record<string, string[]> = {
  "aura-storm": ["storm"],
  "aura-blood": ["blood", "aeon_eclipse"],
  "aura-golden_surge": ["golden_surge"],
};

export function install() {
  G.heroLook = heroLook;
  G.cosm = {} as Cosmetics;
  provide(G.cosm, { st, owns, ownsTitle, addTitle, titleBadge, figure, decorate, applyPlayer });
}

const undressed = () => ({
  ichor: 0,
  owned: [],
  aura: null,
  mani: null,
  mani2: null,
  outfit: null,
  title: null,
});

function st() {
  G.state.cosm = Object.assign(G.state.cosm ?? {}, { ...undressed(), ...G.state.cosm });
  return G.state.cosm;
}

function owns(kind: string, id?: string | null) {
  return kind === "title" ? G.cosm.ownsTitle(id) : G.cosm.st().owned.includes(`${kind}:${id}`);
}

function ownsTitle(id?: string | null) {
  if (!id) return true;
  const row = own(G.TITLES, id);
  if (!row || !G.state?.player) return false;
  return G.cosm.st().owned.includes(`title:${id}`) || !!row.check?.(G.state.player);
}

function addTitle(id: string, name = id, about: Partial<TitleDef> = {}) {
  if (!id) return false;
  if (!own(G.TITLES, id)) G.TITLES[id] = { ...earnedTitle(name), ...about };
  const { owned } = G.cosm.st();
  if (!owned.includes(`title:${id}`)) owned.push(`title:${id}`);
  return true;
}

function titleBadge(id?: string | null, small = false) {
  const row = own(G.TITLES, id);
  if (!row) return null;
  return h(
    "span",
    {
      class: small ? "hero-title-badge sm" : "hero-title-badge",
      style: { "--c": row.color, "--glow": row.glow },
    },
    `★ ${titleTexts(row).name}`,
  );
}

function heroLook() {
  return lookWith(G.state?.cosm?.outfit);
}

/** An outfit over the specialization over the class. */
export function lookWith(outfit?: string | null): HeroLook {
  const player = G.state?.player;
  const spec = player?.useSpecLook ? G.specDef(player) : null;
  const look = own(G.COSMETICS.outfit, outfit) ?? (spec?.sprite ? spec : G.classDef(player?.classId));
  return { sprite: look?.sprite || "warrior", filter: look?.filter || "none" };
}

function figure(look = "") {
  const { sprite, filter } = G.heroLook();
  const body = lookPicture(sprite, filter);
  return G.cosm.decorate(h("div", { class: `hero-fig ${look}`.trim() }, body));
}

function decorate<E extends HTMLElement | null>(figure: E): E {
  if (figure && G.state) wear(figure, { lite: true, fps: figure.id === "nav-fig" ? 15 : 24 });
  return figure;
}

function wear(figure: HTMLElement, options: { lite?: boolean; fps?: number }, withAura = true) {
  const { aura, mani, mani2 } = G.cosm.st();
  const addOns = [mani, mani2].filter((id) => id != null);
  G.cosm.attach(figure, withAura ? aura : null, addOns, { dir: 1, ...options });
}

function applyPlayer() {
  if (!G.state) return;
  const fighter = $("#hero-fighter");
  if (fighter) wear(fighter, {});
  const marker = $(".player-icon");
  if (marker) {
    const { aura } = G.cosm.st();
    for (const [style, auras] of Object.entries(RING_AURAS)) {
      marker.classList.toggle(style, auras.includes(aura ?? ""));
    }
    wear(marker, { lite: true, fps: 15 }, false); // the ground under him shows his aura
  }
  // A model in the wardrobe keeps what it shows, whatever he wears.
  for (const one of $$(".hero-fig:not(.model)")) if (one !== fighter) G.cosm.decorate(one);
}

/** Buys a look. False when the Starshards are gone: the server may have corrected them while the question stood. */
export function buyLook(key: string, price: number) {
  const worn = G.cosm.st();
  if (worn.owned.includes(key)) return true;
  if (!G.pay({ ichor: price }, key)) return false;
  worn.owned.push(key);
  return true;
}
