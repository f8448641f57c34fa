/** Another player as a line of a list: who is online stands in the light. */

import { type Child, h } from "../basics/page-elements";
import { HOUR, MINUTE } from "../basics/time";
import { G } from "../registry";
import { niche, row, typed } from "../ui/parts";
import type { PlayerCard } from "./social";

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
  return since < 24 * HOUR
    ? `Seen ${Math.floor(since / HOUR)} h ago`
    : `Seen ${Math.floor(since / (24 * HOUR))} d ago`;
}
