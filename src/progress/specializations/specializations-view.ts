/** The specializations, tier by tier: what each is, teaches and costs. */

import { fmt } from "../../basics/numbers";
import { nameIn } from "../../basics/own-rows";
import { h } from "../../basics/page-elements";
import { bonusTexts } from "../../hero/class-change";
import { G } from "../../registry";
import { button, buttonRow, empty, lookPicture, niche, section } from "../../ui/parts";
import type { SpecDef } from "./specializations";

declare module "../../registry" {
  interface Registry {
    /** The specializations, drawn into a window. */
    renderSpecs(body: HTMLElement): void;
  }
}

export function install() {
  G.renderSpecs = renderSpecs;
}

function renderSpecs(body: HTMLElement) {
  const specs = Object.values(G.SPECS);
  const active = G.specDef();
  // A specialization without a tier counts as tier 1, and the filter below has to use the same
  // fallback, or such a one would appear in no group. The comparison by number matters from tier
  // 10 on, which a plain sort would put before 2.
  const tiers = [...new Set(specs.map(({ tier = 1 }) => tier))].sort((a, b) => a - b);
  body.append(
    h(
      "div",
      { class: "callings" },
      h(
        "p",
        { class: "dim" },
        "Your first Specialization is free; switching later costs Gnosis. Its spells are forgotten when you switch.",
      ),
      specs.length ? null : empty("No specializations yet."),
      active && h("h3", {}, h("span", {}, "Active:"), " ", h("span", { "data-noi18n": "" }, active.name)),
      tiers.map((tier) => {
        const ofTier = specs.filter((spec) => (spec.tier ?? 1) === tier);
        // The level is taken from the first of the tier and stands for all of them. There is
        // always a first, because the tiers were gathered from these same specializations.
        const heading = [
          h("span", { style: { color: G.tierColor(tier) } }, `T${tier}`),
          h("span", {}, `LEVEL ${G.specLevel(ofTier[0])}`),
        ];
        return section(heading, ofTier.map(specCard));
      }),
    ),
  );
}

function specCard(spec: SpecDef) {
  const { id, name, desc, stats, skills = [], ab = [], sprite, filter } = spec;
  const verdict = G.specCan(spec);
  const isActive = G.specDef()?.id === id;
  // The level alone decides whether the picture is dimmed, so a card that is locked for another
  // reason still shows it in full.
  const isReached = G.state.player.level >= G.specLevel(spec);
  const teaches = skills.map((skill) => nameIn(G.SKILLS, skill));
  // Being active is asked first: specCan refuses the active one too, and its card would otherwise
  // look locked.
  return h(
    "article",
    { class: `card calling ${isActive ? "current" : verdict.ok ? "available" : "locked"}` },
    niche(lookPicture(sprite, filter), { look: isReached ? "" : "dimmed" }),
    h(
      "div",
      { class: "about" },
      h("b", { "data-noi18n": "" }, name),
      h("p", {}, desc),
      h("p", { class: "gains" }, inRow(bonusTexts(stats))),
      teaches.length > 0 && h("p", { class: "spells", "data-noi18n": "" }, "✧ ", inRow(teaches)),
      ab.map((ability) =>
        h("p", {}, "✦ ", ability.n && [h("b", {}, `${ability.n}:`), " "], h("span", {}, ability.d)),
      ),
    ),
    buttonRow(isActive && lookButton(), chooseButton(spec)),
  );
}

/**
 * A loss is known by a minus between a space and a digit, so "HP -20%" is marked and "HP +10%" is
 * not. A text that begins with the minus would go unmarked.
 */
const inRow = (texts: string[]) =>
  texts.map((text, i) => [i > 0 && ", ", h("span", { class: / -\d/.test(text) && "loss" }, text)]);

function chooseButton(spec: SpecDef) {
  const verdict = G.specCan(spec);
  // A refusal becomes the label of a button that does nothing when pressed.
  if (!verdict.ok) return button(verdict.why);
  // The window is drawn again only if setSpec reports success.
  const choose = () => G.setSpec(spec.id) && G.ui.rerender();
  return verdict.cost ? button(`${fmt(verdict.cost)} Gnosis`, choose) : button("Free (1st)", choose, "green");
}

function lookButton() {
  const { useSpecLook } = G.state.player;
  const change = () => {
    // Read from the state at the moment of the press, not from the value the label was drawn with.
    // The map icon and the worn look are then refreshed one by one, and the window last, for the
    // new label.
    G.state.player.useSpecLook = !G.state.player.useSpecLook;
    G.save();
    G.map.updatePlayerIcon();
    G.cosm.applyPlayer();
    G.ui.rerender();
  };
  return button(useSpecLook ? "✓ Wearing Look" : "Wear Spec Look", change, useSpecLook ? "on" : "");
}
