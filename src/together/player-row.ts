/** Another player as a line of a list: who is online stands in the light. */

import type { ServerId } from "../basics/forms";
import { type Child, h } from "../basics/page-elements";
import { DAY, HOUR, MINUTE } from "../basics/time";
import { G } from "../registry";
import { niche, row, typed } from "../ui/parts";
import type { PlayerCard } from "./profiles/profile-form";

interface PlayerRow {
  figure?: HTMLElement;
  /** Short words beside the name. */
  tags?: Child[];
  deed?: Child;
  /** Opens his profile, unless told otherwise. */
  onTap?(): void;
}

export function playerRow(card: PlayerCard, { figure, tags = [], deed, onTap }: PlayerRow = {}) {
  const look = `soul ${card.online ? "here" : ""}`;
  const player = row({
    image: niche(figure ?? G.social.fig(card)),
    name: [typed(card.name), tags.filter(Boolean).map((tag) => h("em", { class: "badge" }, tag))],
    note: [h("p", {}, calling(card)), seen(card)],
    onTap: onTap ?? (() => G.social.openProfile(card.id)),
    look,
  });
  return deed ? h("div", { class: `row ${look}` }, player, deed) : player;
}

/** A player in a ranking. */
interface RankedPlayer extends Pick<PlayerCard, "name" | "classId" | "look" | "cosm" | "badges" | "online"> {
  id?: ServerId;
  /** The title that he wears, by its id. */
  title?: string | null;
  isYou?: boolean;
}

/** Of the first three. */
const METALS = ["#ffd36b", "#dbe4ea", "#e39a5a"];
/** So many are shown with their auras and add-ons. */
const IN_FULL = 20;

/** The first of the notes stands beside his light, and what ranks him at the end of the line. */
export function rankedRow(player: RankedPlayer, place: number, [first, ...notes]: string[], worth?: string) {
  const { name, classId, look, cosm, online, title, isYou } = player;
  const badges = G.companions.badgesOf(player).map(({ icon, name }) => h("span", { title: name }, icon));
  const worn = place > IN_FULL ? cosm && { outfit: cosm.outfit } : cosm;
  return row({
    image: [
      h("b", { class: "place", style: { "--metal": METALS[place - 1] } }, `#${place}`),
      niche(G.social.fig({ classId, look, cosm: worn })),
    ],
    name: [typed(name), isYou && " (You)", G.cosm.titleBadge(title, true), badges],
    note: [h("p", { class: online ? "seen online" : "seen" }, first), notes.map((text) => h("p", {}, text))],
    deed: [worth && h("b", { class: "worth" }, worth), h("i", { class: "chevron" }, "›")],
    onTap: () => visit(player),
    look: `soul ranked ${online ? "here" : ""} ${isYou ? "you" : ""}`,
  });
}

function visit({ id, isYou }: RankedPlayer) {
  if (id && G.auth.getToken()) return G.social.openProfile(id);
  if (isYou) return G.social.openProfile("self");
  G.toast("Sign in online to inspect other players.", "warn");
}

export function calling({ level, className, classId = "" }: Partial<PlayerCard>) {
  return `Lv ${level} · ${className ?? G.classDef(classId)?.name ?? classId}`;
}

/** A light, and when he was here last. */
export function seen(card: Pick<PlayerCard, "online" | "last_seen">) {
  return h("p", { class: card.online ? "seen online" : "seen" }, whenSeen(card));
}

function whenSeen({ online, last_seen: last }: Pick<PlayerCard, "online" | "last_seen">) {
  if (!online && !last) return "Offline";
  const since = online ? 0 : Date.now() - last!;
  if (since < MINUTE) return "Online";
  if (since < HOUR) return `Seen ${Math.floor(since / MINUTE)} min ago`;
  return since < DAY ? `Seen ${Math.floor(since / HOUR)} h ago` : `Seen ${Math.floor(since / DAY)} d ago`;
}
