/** The titles tab of the wardrobe: every title, how it is gained, and the one that the hero bears. */

import { own } from "../basics/own-rows";
import { h } from "../basics/page-elements";
import { type TitleDef, titleTexts } from "../data/titles";
import { inOwnWords, type OwnText } from "../lang/own-texts";
import { G } from "../registry";
import { typed } from "../ui/parts";
import { buyLook } from "./hero-look";

/** A title is chosen where gear is put on, and no switch stands there: nothing is "on" in the other languages. */
const WORDS = {
  worn: ["ON", "WYBRANE", "ВЫБРАНО", "使用中"],
  equip: ["Equip", "Wybierz", "Надеть", "装备"],
  equipped: ["Equipped", "Założony", "Надет", "已装备"],
  unequipped: ["Title unequipped", "Tytuł zdjęty", "Титул снят", "称号已卸下"],
} satisfies Record<string, OwnText>;

/** On the card of what the hero wears. */
export const wornMark = () => h("b", { class: "worn-mark" }, inOwnWords(WORDS).worn);

/**
 * Appends to the body and clears nothing. The record is read anew at each call, so a change shows
 * only after a rerender, which bear asks for. Secret titles are listed only once the hero owns
 * them.
 */
export function renderTitles(body: HTMLElement) {
  const { title } = G.cosm.st();
  // An id that the table does not know gives no row: the hero then shows as Wanderer, but the
  // button to unequip stays, because it depends on the id and not on the row.
  const row = own(G.TITLES, title);
  body.append(
    h(
      "div",
      { class: "wardrobe titles" },
      h(
        "p",
        { class: "dim note" },
        "Titles are earned in play: slay monsters, conquer bosses and clear dungeons.",
        " ",
        "Your title is displayed on your profile and to your friends.",
      ),
      h(
        "section",
        { class: "card borne" },
        h("p", { class: "dim" }, "Equipped Title:"),
        row ? shining(row) : h("p", {}, "No Title (Wanderer)"),
        title &&
          h(
            "button",
            { class: "btn", onclick: () => bear(null, inOwnWords(WORDS).unequipped) },
            "Unequip Title",
          ),
      ),
      Object.entries(G.TITLES)
        .filter(([id, { secret }]) => !secret || G.cosm.ownsTitle(id))
        .map(([id, row]) => card(id, row, id === title)),
    ),
  );
}

function shining(row: TitleDef) {
  const { name } = titleTexts(row);
  return h("b", { class: "shining", style: { "--c": row.color, "--glow": row.glow } }, `★ ${name}`);
}

/** The Polish words of a row stay as they are written. */
const asWritten = (text?: string, polish?: string) => (text && text === polish ? typed(text) : text);

function card(id: string, row: TitleDef, isBorne: boolean) {
  // True also for a title whose check passes now, though it was never put among the owned keys.
  const isOwned = G.cosm.ownsTitle(id);
  const { equip, equipped } = inOwnWords(WORDS);
  const { source, desc } = titleTexts(row);
  // The first case that fits wins: borne, owned, priced, other. An unowned title at 450 reads "450
  // 💎"; one without a price reads "Details", and a tap tells what it requires.
  const deed = isBorne ? equipped : isOwned ? equip : row.price ? `${row.price} 💎` : "Details";
  return h(
    "button",
    {
      class: isBorne ? "card title-card on" : "card title-card",
      style: { "--c": row.color },
      // isBorne is as old as the drawing, while choose asks again whether the title is owned.
      onclick: () => choose(id, row, isBorne),
    },
    shining(row),
    isBorne && wornMark(),
    desc && h("span", { class: "dim tale" }, asWritten(desc, row.descPl)),
    h(
      "span",
      { class: isOwned ? "won" : "dim" },
      isOwned ? "✓ Unlocked" : ["🔒 ", asWritten(source, row.sourcePl)],
    ),
    h("span", { class: "deed" }, deed),
  );
}

/**
 * The order matters: a tap on the borne title takes it off, an owned one is put on without paying,
 * and only then does the price count.
 */
function choose(id: string, row: TitleDef, isBorne: boolean) {
  const { price } = row;
  const { name, source } = titleTexts(row);
  if (isBorne) return bear(null, "Title unequipped");
  if (G.cosm.ownsTitle(id)) return bear(id, `Equipped: ${name}`);
  // A title without a price can't be bought, so it ends here with its requirement, as does one
  // that costs more than the hero has.
  if (!price || G.cosm.st().ichor < price) {
    return G.toast(`Requires: ${source}`, "bad");
  }
  const buy = () => {
    // The balance may have changed while the question stood, so buyLook decides again; when it
    // can't pay, the title stays as it was.
    if (!buyLook(`title:${id}`, price)) return;
    bear(id, `Purchased & equipped: ${name}`);
  };
  G.ui.confirm(`Purchase title "${name}" for ${price} Starshards?`, buy, "Buy");
}

/**
 * Null takes the title off. The record is changed first, so that both the save and the redrawn tab
 * have the new title.
 */
function bear(id: string | null, message: string) {
  G.cosm.st().title = id;
  G.save();
  G.ui.rerender();
  G.toast(message, "good");
}
