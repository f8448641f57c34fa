/** How other players look: in every list, and in their profiles. */

import { guarded } from "../basics/guarded";
import { own } from "../basics/own-rows";
import { h } from "../basics/page-elements";
import type { HeroLook } from "../figures/hero-look";
import { G } from "../registry";
import { lookPicture } from "../ui/parts";
import type { PlayerCard } from "./profiles/profile-form";

declare module "../registry" {
  interface Social {
    /** The figure of another player, with his aura and add-ons. */
    fig(card: Look, size?: "sm" | "mid" | "big"): HTMLElement;
  }
}

type Look = Pick<PlayerCard, "classId" | "look" | "cosm">;

export function install() {
  G.social.fig = fig;
}

/** His outfit over what he has said over his class. */
export function lookOf({ classId, look, cosm }: Look): HeroLook {
  const outfit = own(G.COSMETICS.outfit, cosm?.outfit);
  const { sprite, filter } = outfit ?? look ?? G.classDef(classId) ?? {};
  return { sprite: sprite || "warrior", filter: filter || "none" };
}

/** The outfit's picture, the player's or the class's: whichever is there. */
function fig(card: Look, size = "sm") {
  const { sprite, filter } = lookOf(card);
  const figure = h("div", { class: `hero-fig model ${size}` }, lookPicture(sprite, filter));
  const { aura, mani, mani2 } = card.cosm ?? {};
  const addOns = [mani, mani2].filter((id) => id != null);
  if (aura || addOns.length) {
    guarded(() => G.cosm.attach(figure, aura, addOns, { dir: 1, lite: true, fps: size === "big" ? 24 : 12 }));
  }
  return figure;
}
