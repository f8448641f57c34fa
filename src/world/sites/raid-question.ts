/** Before a raid boss comes: the player chooses who will see it. */

import { own } from "../../basics/own-rows";
import { h } from "../../basics/page-elements";
import { formatRemainingMs } from "../../basics/time";
import type { Visibility } from "../../bestiary/map-entity";
import { G, provide } from "../../registry";
import { heroPicture, picture, row, WITH_WAY_OUT, wayOut } from "../../ui/parts";
import { sitePopup } from "./site-popup";

/**
 * Other code reaches both questions through G, without importing this module.
 */
declare module "../../registry" {
  interface Registry {
    formatRemainingMs: typeof formatRemainingMs;
    /** `onChoose` hears the answer, once; whoever closes the question has chosen nothing. */
    promptRaidSummon(question: RaidQuestion, onChoose: (visibility: Visibility) => void): "pending";
    /** Asks, and breaks the rune; then tells `onDone`. False when the hero holds no such rune. */
    promptRuneSummon(runeKey: string, onDone?: (raid: string) => void): "pending" | false;
  }
}

/**
 * All parts may be left out: the title and the days have defaults, and without a subtitle its line
 * is not shown.
 */
interface RaidQuestion {
  title?: string;
  subtitle?: string;
  days?: number;
}

export function install() {
  provide(G, { formatRemainingMs, promptRaidSummon, promptRuneSummon });
}

function promptRaidSummon(
  { title = "Summon World Raid", subtitle, days = G.RAID_SUMMON_DAYS }: RaidQuestion,
  onChoose: (visibility: Visibility) => void,
) {
  // The question closes before the answer is told. The other way round, a popup opened by
  // `onChoose` would be closed at once.
  const choose = (visibility: Visibility) => {
    G.ui.closePopup();
    onChoose(visibility);
  };
  sitePopup(
    WITH_WAY_OUT,
    h("h2", {}, title),
    subtitle && h("p", {}, subtitle),
    h("p", { class: "dim" }, `Stays on the map for ${days} days unless defeated.`),
    row({
      image: picture("ui/party"),
      name: "Public World Raid",
      note: "Visible on the world map to all players. Anyone nearby can join and fight it together.",
      onTap: () => choose("public"),
    }),
    row({
      image: heroPicture(),
      name: "Private World Raid",
      note: "Visible only to you on your map. Only you can fight this boss.",
      onTap: () => choose("private"),
    }),
    wayOut("Cancel", "wide"),
  );
  // Says only that the question is open. The answer comes later through `onChoose`, and not at all
  // after Cancel.
  return "pending" as const;
}

function promptRuneSummon(runeKey: string, onDone?: (raid: string) => void) {
  const { ru } = G.runeParse(runeKey);
  // The key must name a rune, and at least one must be held; a rune that was never owned counts as
  // 0. Nothing is opened otherwise.
  if (!ru || !((own(G.state.runes, runeKey) ?? 0) > 0)) return false;
  const question = { title: ru.name, subtitle: "Break this rune to summon a World Raid Boss." };
  // The rune is still whole while the question is open. G.summonRaid gets it only after a choice,
  // so cancelling costs nothing.
  return G.promptRaidSummon(question, (visibility) => {
    const raid = G.summonRaid(runeKey, { visibility });
    // A summoning that gives no raid back is not reported, so `onDone` can rely on having one.
    if (raid) onDone?.(raid);
  });
}
