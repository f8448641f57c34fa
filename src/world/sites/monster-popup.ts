/** The popup of a monster or a raid: who it is, how strong, and whether the hero may fight it now. */

import { fmt } from "../../basics/numbers";
import { own } from "../../basics/own-rows";
import { $, h } from "../../basics/page-elements";
import { MINUTE } from "../../basics/time";
import type { MapEntity, MonsterRank } from "../../bestiary/map-entity";
import { G, provide } from "../../registry";
import { codexEntry } from "../../save/shared-lookups";
import { bar, button, niche, picture, WITH_WAY_OUT } from "../../ui/parts";
import { isOpen } from "../../ui/windows/window-shell";
import { elementText, sitePopup } from "./site-popup";

/**
 * Builds one popup for monsters and raids alike, from the entity on the map, the stats worked out
 * for it and its codex entry. Raids differ in their stored wounds, their cooldown and the line
 * that tells whose they are. A public raid is shown at once from what is known here, then checked
 * with `G.world`, and the popup closes if the raid is gone. Ranks without a row here get no word
 * of their own.
 */
const RANKS: Partial<Record<MonsterRank, string>> = { boss: "Boss", berserk: "Berserk", risen: "Risen" };

export function install() {
  provide(G.screens, { ent_monster: showFoe, ent_raid: showFoe });
}

function showFoe(ent: MapEntity) {
  const stats = G.monsterStats(ent);
  const species = G.monsterDef(ent.mid);
  const element = own(G.ELEMENTS, stats.element);
  const entry = codexEntry(ent.mid);
  // Seeing the popup counts as meeting the species; a value already there is kept.
  entry.seen ||= 1;

  sitePopup(
    WITH_WAY_OUT,
    h("h2", {}, G.monsterName(ent)),
    h("p", { class: "level" }, levelLine(ent)),
    scopeLine(ent),
    niche(picture(`monsters/${species?.sprite}`, "monsters/imp", G.variantFilter(ent)), {
      light: element?.color,
    }),
    hpBar(ent, stats.maxHp),
    fightButton(ent),
    button("📖 Codex", () => G.ui.monsterCodexPopup(species!, entry), "wide"),
    h("p", { class: "element", style: { "--c": element?.color } }, elementLine(ent, stats)),
    h("p", { class: "dim" }, readiness()),
  );
  // Must follow `sitePopup`, since the check remembers the content just drawn. A raid still marked
  // `_pendingPublic` is not asked about.
  if (isPublic(ent) && !ent._pendingPublic) checkPublicRaid(ent);
}

function isPublic(ent: MapEntity) {
  return ent.type === "raid" && G.world.isPublicRaid(ent);
}

function levelLine({ type, level, rank }: MapEntity) {
  // A rank with a name goes before the type: a raid of rank "boss" reads "Boss", one of rank
  // "raid" reads "Raid".
  const suffix = own(RANKS, rank) ?? (type === "raid" && "Raid");
  return `Level ${level}${suffix ? ` · ${suffix}` : ""}`;
}

/** Whose raid it is, and how long it stays. */
function scopeLine(ent: MapEntity) {
  const open = isPublic(ent);
  // A raid that is neither summoned, nor public, nor marked by its id gets no line.
  if (ent.type !== "raid" || !(ent.summoned || open || ent.id.startsWith("p:raid:"))) return null;
  // Without an end, or after it, this is 0 and the time is left out.
  const left = Math.max(0, (ent.exp ?? 0) - Date.now());
  const time = left > 0 && G.formatRemainingMs(left);
  return h(
    "p",
    { class: open ? "public" : "private" },
    open ? "Public World Raid" : "Private World Raid",
    ent.summonerName && [
      " · ",
      h("span", {}, "Summoned by"),
      " ",
      h("b", { "data-noi18n": true }, ent.summonerName),
    ],
    time && ` · ${time}`,
  );
}

function readiness() {
  if (G.state.player.hp < 1) return "You are too weak to fight. Rest or drink a potion.";
  return "You are ready for battle.";
}

/** Only raids keep their wounds. */
function hpBar(ent: MapEntity, maxHp: number) {
  // The stored wounds go first, then the health on the entity, then the maximum. A stored 0 counts
  // as a value and does not fall through to full health.
  const left = ent.type === "raid" ? (own(G.state.raids, ent.id) ?? ent.hp) : undefined;
  const hp = left ?? maxHp;
  // The figures appear only on a wounded foe; at full health the bar stays bare.
  return bar(hp / maxHp, hp < maxHp ? `${fmt(hp)} / ${fmt(maxHp)}` : undefined);
}

function fightButton(ent: MapEntity) {
  const wait = ent.type === "raid" ? G.raidCooldown(ent.id) : 0;
  if (wait > 0) {
    // Rounded up, so 90 seconds read as 2 minutes and the text never says 0. The button has no
    // deed.
    return button(`Cooldown ${Math.ceil(wait / MINUTE)} min`, null, "big wide");
  }
  return button("Battle", () => fight(ent), "red big wide");
}

/**
 * A group found while exploring fights as a pack, with loot times 1.5, and only a win marks its
 * node as cleared. The fields are read before the battle, so the win reports the node that was
 * entered.
 */
export function fight(ent: MapEntity) {
  G.ui.closePopup();
  if (!ent.isExploreGroup) return G.battle.start(ent);
  const { expNodeKey, expAreaName, packN } = ent;
  const onWin = () => G.traveler.markExplorationCleared(expNodeKey!, expAreaName!, packN!);
  G.battle.start(ent, { pack: packN, lootMul: 1.5, onWin });
}

function elementLine(ent: MapEntity, { element, weak }: { element?: string; weak: string[] }) {
  // The weakness stays hidden until the codex knows the species; whether this is a raid is passed
  // along, as it may count differently.
  if (!G.codexKnown(ent.mid!, ent.type === "raid")) return `${elementText(element)} · Weak: ???`;
  const icons = weak.map((id) => own(G.ELEMENTS, id)?.icon).join(" ");
  // A foe without weaknesses leaves `icons` empty, and the whole part about them is dropped.
  return elementText(element) + (icons && ` · Weak: ${icons}`);
}

/** Somebody else may have beaten it. Without an answer the raid stays. */
async function checkPublicRaid({ id }: MapEntity) {
  // Taken before the wait, to tell this popup from one opened in the meantime.
  const shown = $("#popup-body")!.firstChild;
  await G.world.fetchPublicRaid(id);
  // The answer is read from this set after the request, not from what the request returns.
  if (!G.world._gonePublicRaids.has(id)) return;
  // A late answer closes nothing that the player has opened since.
  if (isOpen("popup") && shown?.isConnected) G.ui.closePopup();
  // Said even if the popup is closed by now.
  G.toast("This Public World Raid has already been defeated.", "warn");
}
