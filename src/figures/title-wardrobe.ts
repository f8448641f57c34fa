/** The titles tab of the wardrobe: every title, how it is gained, and the one that the hero bears. */
import { own } from "../basics/own-rows";
import { h } from "../basics/page-elements";
import type { TitleDef } from "../data/titles";
import { G } from "../registry";
import { pay } from "./wardrobe";

/** Titles have their own Polish words, which the phrases of the page do not know. */
const say = (english: string, polish = english) => (G.isPlLang() ? polish : english);
const nameOf = ({ name, pl }: TitleDef) => say(name, pl || name);
const sourceOf = ({ source = "", sourcePl }: TitleDef) => say(source, sourcePl || source);

export function renderTitles(body: HTMLElement) {
  const { title } = G.cosm.st();
  const row = own(G.TITLES, title);
  body.append(
    h(
      "div",
      { class: "wardrobe titles" },
      h(
        "p",
        { class: "dim note" },
        say(
          "Titles are earned in play: slay monsters, conquer bosses and clear dungeons.",
          "Tytuły zdobywasz w grze: zabijaj potwory i bossy, oczyszczaj lochy.",
        ),
        " ",
        say(
          "Your title is displayed on your profile and to your friends.",
          "Twój tytuł jest widoczny dla Ciebie i Twoich znajomych.",
        ),
      ),
      h(
        "section",
        { class: "card borne" },
        h("p", { class: "dim" }, say("Equipped Title:", "Aktualnie Wybrany Tytuł:")),
        row ? shining(row) : h("p", {}, say("No Title (Wanderer)", "Brak Tytułu (Wędrowiec)")),
        title &&
          h(
            "button",
            { class: "btn", onclick: () => bear(null, say("Title unequipped", "Tytuł zdjęty")) },
            say("Unequip Title", "Zdejmij Tytuł"),
          ),
      ),
      Object.entries(G.TITLES).map(([id, row]) => card(id, row, id === title)),
    ),
  );
}

function shining(row: TitleDef) {
  return h("b", { class: "shining", style: { "--c": row.color, "--glow": row.glow } }, `★ ${nameOf(row)}`);
}

function card(id: string, row: TitleDef, isBorne: boolean) {
  const isOwned = G.cosm.ownsTitle(id);
  const deed = isBorne
    ? say("Equipped", "Zdjęty")
    : isOwned
      ? say("Equip", "Wybierz")
      : row.price
        ? `${row.price} 💎`
        : say("Details", "Szczegóły");
  return h(
    "button",
    {
      class: isBorne ? "card title-card on" : "card title-card",
      style: { "--c": row.color },
      onclick: () => choose(id, row, isBorne),
    },
    shining(row),
    isBorne && h("b", { class: "worn-mark" }, "ON"),
    row.desc && h("span", { class: "dim tale" }, say(row.desc, row.descPl)),
    h(
      "span",
      { class: isOwned ? "won" : "dim" },
      isOwned ? say("✓ Unlocked", "✓ Odblokowany") : ["🔒 ", sourceOf(row)],
    ),
    h("span", { class: "deed" }, deed),
  );
}

function choose(id: string, row: TitleDef, isBorne: boolean) {
  const { price } = row;
  if (isBorne) return bear(null, say("Title unequipped", "Zdjęto tytuł"));
  if (G.cosm.ownsTitle(id)) return bear(id, say(`Equipped: ${nameOf(row)}`, `Wybrano tytuł: ${nameOf(row)}`));
  if (!price || G.cosm.st().ichor < price) {
    return G.toast(say(`Requires: ${sourceOf(row)}`, `Wymóg: ${sourceOf(row)}`), "bad");
  }
  const buy = () => {
    if (!pay(`title:${id}`, price)) return;
    bear(id, say(`Purchased & equipped: ${nameOf(row)}`, `Kupiono i założono: ${nameOf(row)}`));
  };
  G.ui.confirm(
    say(
      `Purchase title "${nameOf(row)}" for ${price} Starshards?`,
      `Kupić tytuł "${nameOf(row)}" za ${price} Starshards?`,
    ),
    buy,
    say("Buy", "Kup"),
  );
}

function bear(id: string | null, message: string) {
  G.cosm.st().title = id;
  G.save();
  G.ui.rerender();
  G.toast(message, "good");
}
