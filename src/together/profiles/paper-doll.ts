/** What a player wears, as he wears it. */

import { SLOT_LABEL } from "../../bag/windows/slot-picker";
import { fmt, round } from "../../basics/numbers";
import { own } from "../../basics/own-rows";
import { h } from "../../basics/page-elements";
import { G } from "../../registry";
import { cell, facts, lookPicture, picture, typed, wayOut } from "../../ui/parts";
import { lookOf } from "../others-figure";
import type { PlayerProfile, PublicProfile } from "./profile-form";

type Piece = PublicProfile["equipment"][number];

/**
 * The slots come from SLOT_LABEL and not from the equipment, so empty ones are drawn too. Of
 * several pieces with the same slot the first is shown, and a piece whose slot has no label does
 * not appear.
 */
export function dollTab(profile: PlayerProfile) {
  const { equipment = [] } = profile;
  const { sprite, filter } = lookOf(profile);
  return [
    h(
      "div",
      { class: "doll" },
      lookPicture(sprite, filter),
      Object.entries(SLOT_LABEL).map(([slot, label]) =>
        stone(
          slot,
          label,
          equipment.find((piece) => piece.slot === slot),
        ),
      ),
    ),
    h("p", { class: "hint" }, equipment.length ? "Tap an item to see its stats." : "No equipment to show."),
  ];
}

function stone(slot: string, label: string, piece?: Piece) {
  // An empty slot gets no "--q" at all, since spreading undefined adds nothing.
  const look = { class: "slot", style: { "--slot": slot, ...(piece && { "--q": piece.color }) } };
  const content = [
    h("small", {}, label),
    h("span", { class: "stone" }, piece ? picture(pictureOf(piece)) : "✕"),
    piece && h("b", { class: "name" }, typed(piece.name)),
  ];
  // Only a worn piece becomes a button; an empty slot has no stats to open.
  return piece
    ? h("button", { ...look, onclick: () => openPiece(piece, label) }, content)
    : h("div", look, content);
}

function pictureOf({ type, cid, name, icon, slot, tier, el }: Piece) {
  // The form lets type, cid, tier and el be null. Those fields are dropped, so that itemIconSrc
  // finds them absent instead of null.
  const given = Object.entries({ type, cid, name, icon, slot, tier, el }).filter(
    ([, value]) => value !== null,
  );
  return G.itemIconSrc(Object.fromEntries(given));
}

function openPiece(piece: Piece, label: string) {
  // Quality, tier and slot label are joined by dots, and empty parts are filtered out first, so a
  // piece without a tier shows no stray dot.
  const { name, q, tier, color, stats } = piece;
  // Crit is kept as a fraction, so 0.25 is told as "25%". Other stats are plain numbers.
  const told = (stat: string, n: number) => (stat === "crit" ? `${round(n * 100)}%` : fmt(n));
  G.ui.popup(
    (body) =>
      body.append(
        h(
          "div",
          { class: "piece", style: { "--q": color } },
          cell(picture(pictureOf(piece)), color),
          h("h2", { class: "name" }, typed(name)),
          h("p", { class: "note" }, [q, tier && `T${tier}`, label].filter(Boolean).join(" · ")),
          facts(Object.entries(stats).map(([stat, n]) => [own(G.STAT_NAMES, stat) ?? stat, told(stat, n)])),
          wayOut("OK", "wide"),
        ),
      ),
    { dim: true },
  );
}
