/** Who stands highest in an Order: real players, and the hero among them. */

import * as v from "valibot";
import { count, heroLevel, id, ifSound, listOf, pictureName, serverId, shownName } from "../basics/forms";
import { fmt, round } from "../basics/numbers";
import { own } from "../basics/own-rows";
import { h } from "../basics/page-elements";
import { tryServer } from "../online/ask-server";
import { G } from "../registry";
import { rankedRow } from "../together/player-row";
import { playerCard } from "../together/profiles/profile-form";
import { card, selection } from "../ui/parts";
import { redrawWith } from "../ui/windows/window-shell";
import { heading } from "./overview";
import { heldOf } from "./seals";

declare module "../registry" {
  interface Guilds {
    /** `choose` is told when the player wants to see another Order. */
    renderLeaderboard(
      body: HTMLElement,
      order?: string | null,
      choose?: ((order: string) => void) | null,
    ): void;
  }
  interface Screens {
    leaderboards(order?: string): void;
  }
}

interface OrderLeaderboardRow extends v.InferOutput<typeof orderLeaderboardRow> {
  isYou?: boolean;
}

/** A player as the server tells of him, and as the hero is shown beside him. */
const orderLeaderboardRow = v.object({
  ...v.pick(playerCard, ["name", "classId", "look", "cosm", "badges", "online"]).entries,
  /** His picture, where `look` doesn't tell of it. */
  sprite: ifSound(pictureName),
  id: ifSound(serverId),
  userId: ifSound(serverId),
  /** His class. */
  title: v.fallback(shownName, ""),
  /** The title that he wears, by its id. */
  playerTitle: ifSound(v.nullable(id)),
  lvl: v.fallback(heroLevel, 1),
  guildLvl: v.fallback(count, 1),
  /** What he has gathered. */
  metric: v.fallback(shownName, ""),
});
const leaderboard = v.object({ rows: listOf(orderLeaderboardRow) });

export function install() {
  /** What the server has told, by Order: it holds until the page is loaded anew. */
  const known = new Map<string, OrderLeaderboardRow[]>();
  let shown = "distance";

  G.guilds.renderLeaderboard = (body, order, choose) => {
    shown = order ?? shown;
    const def = own(G.guilds.GUILDS, shown) ?? G.guilds.GUILDS.distance;
    const orders = Object.entries(G.guilds.GUILDS).map(([key, { name }]) => [key, name]);
    const pick = (other: string) => {
      shown = other;
      if (choose) choose(other);
      else G.ui.rerender();
    };
    if (!known.has(shown)) void fetchRows(shown);
    const rows = ranked(ownRow(def.key), known.get(shown) ?? []);
    body.append(
      h(
        "label",
        { class: "which" },
        h("span", {}, "ORDER:"),
        selection("Order", Object.fromEntries(orders), shown, pick),
      ),
      heading(def.name.toUpperCase(), "REAL PLAYER RANKINGS"),
      rows.length < 2
        ? card("Showing real synced players only. Sign in online to compare with other living Halvenir!")
        : "",
      ...rows.map(rankRow),
    );
  };

  G.screens.leaderboards = (order) => {
    shown = order ?? shown;
    const render = (body: HTMLElement) => {
      const list = h("div", { class: "house order" });
      G.guilds.renderLeaderboard(list, shown);
      body.append(list);
    };
    G.ui.modal("Order Leaderboards", [{ key: "lb", label: "Rankings", render }]);
  };

  async function fetchRows(order: string) {
    const path = `/leaderboards/guilds?guild=${encodeURIComponent(order)}`;
    const answer = await tryServer(path, leaderboard);
    if (!answer) return;
    known.set(order, answer.rows);
    redrawWith(".which");
  }
}

function ownRow(order: string): OrderLeaderboardRow {
  const { player, cosm, profileBadges } = G.state;
  const def = G.guilds.GUILDS[order];
  const id = G.social.st?.me;
  return {
    id,
    userId: id,
    name: player.name || "You",
    classId: player.classId,
    lvl: player.level || 1,
    title: G.classDef(player.classId)?.name ?? "Halvenir",
    playerTitle: cosm.title,
    guildLvl: G.guilds.ensure(order).lvl,
    metric: order === "distance" ? `${fmt(round(player.stats.walked))}m` : `${heldOf(def)} seals`,
    look: G.heroLook(),
    cosm,
    badges: profileBadges,
    online: true,
    isYou: true,
  };
}

/** One row a name: the server's copy of the hero lends his own row its id. The highest rank comes first. */
function ranked(you: OrderLeaderboardRow, others: OrderLeaderboardRow[]) {
  const byName = new Map<string, OrderLeaderboardRow>();
  for (const one of [you, ...others]) {
    const name = one?.name?.toLowerCase();
    if (!name) continue;
    const kept = byName.get(name);
    const id = one.id ?? one.userId;
    if (!kept) byName.set(name, { ...one, id });
    else kept.id ??= id;
  }
  return [...byName.values()].sort((a, b) => b.guildLvl - a.guildLvl || b.lvl - a.lvl);
}

function rankRow(player: OrderLeaderboardRow, place: number) {
  const { title, playerTitle, lvl, guildLvl, metric, sprite } = player;
  const look = player.look ?? (sprite ? { sprite, filter: "none" } : null);
  const notes = [title ? `Lv ${lvl} · ${title}` : `Lv ${lvl}`, `Order Rank ${guildLvl} · ${metric}`];
  return rankedRow({ ...player, look, title: playerTitle }, place + 1, notes);
}
