/** The ranking of all players: the others as the server knows them, the hero as he is now. */

import * as v from "valibot";
import { FIRST_RATING } from "../arena/duels";
import { amount, count, id, ifSound, listOf, type ServerId, serverId, soundParts } from "../basics/forms";
import { fmt } from "../basics/numbers";
import { entriesOf } from "../basics/own-rows";
import { $, h } from "../basics/page-elements";
import { SECOND } from "../basics/time";
import { giveUpAfter, PATIENCE, readJson } from "../online/session";
import { G } from "../registry";
import { longList } from "../ui/long-list";
import { button, tabs } from "../ui/parts";
import { redrawWith } from "../ui/windows/window-shell";
import { rankedRow } from "./player-row";
import { type PlayerCard, playerCard } from "./profiles/profile-form";

declare module "../registry" {
  interface Registry {
    /** The ranking of the players, drawn into a window. */
    renderLeaderboards(body: HTMLElement): void;
    /** The players of the rankings, as the server has told last, and when. */
    _leaderboardCache?: LeaderboardRow[];
    /**
     * In milliseconds of Date.now(). Missing or 0 counts as stale, so the next drawing asks the
     * server.
     */
    _leaderboardAt?: number;
  }
  interface Ui {
    _lbSort: SortKey;
  }
}

type Deeds = v.InferOutput<typeof deeds>;

const deeds = v.object({
  exp: amount,
  rating: count,
  kills: count,
  bosses: count,
  dungeons: count,
  /** The highest floor of a spire. */
  spire: count,
});

export type LeaderboardRow = v.InferOutput<typeof leaderboardRow>;

/**
 * Later keys override earlier ones, so id and title must stay below the two spreads.
 */
const leaderboardRow = v.object({
  ...playerCard.entries,
  ...soundParts(deeds.entries).entries,
  id: ifSound(serverId),
  title: ifSound(v.nullable(id)),
});
const leaderboard = v.object({ players: listOf(leaderboardRow) });

interface RankingEntry extends Deeds, Pick<PlayerCard, "name" | "look" | "cosm" | "online"> {
  id?: ServerId;
  classId: string;
  cls: string;
  lvl: number;
  title?: string | null;
  isYou: boolean;
}

type SortKey = keyof typeof ORDERS;

interface Order {
  label: string;
  /** The highest stand first; the second number parts equals. */
  worth(entry: RankingEntry): [number, number?];
  /** What stands beside each. */
  told(entry: RankingEntry): string;
}

const ORDERS = {
  level: { label: "Level", worth: ({ lvl, exp }) => [lvl, exp], told: ({ lvl }) => `Lv ${lvl}` },
  slayer: {
    label: "Slayer",
    // One boss weighs as much as 50 kills: 2 bosses and 10 kills make 110 and beat 100 kills.
    worth: ({ bosses, kills }) => [bosses * 50 + kills],
    told: ({ bosses, kills }) => `${fmt(bosses)}B · ${fmt(kills)}K`,
  },
  arena: { label: "Arena", worth: ({ rating }) => [rating], told: ({ rating }) => `⚔ ${rating}` },
  spire: { label: "Spire", worth: ({ spire }) => [spire], told: ({ spire }) => `F${spire}` },
} satisfies Record<string, Order>;

const FRESH_MS = 15 * SECOND;

export function install() {
  G.ui._lbSort = "level";
  // The request under way, if there is one. Callers of renew wait for the same one, so quick
  // redraws don't each send their own.
  let reading: ReturnType<typeof readPlayers> | undefined;
  const renew = async () => {
    // A network failure, a timeout or an answer of the wrong form becomes null here, so it can't
    // surface as an unhandled rejection where nobody awaits renew.
    reading ??= readPlayers()
      .catch(() => null)
      .finally(() => {
        reading = undefined;
      });
    const players = await reading;
    // On failure the old list and its time stay, so a stale list is asked for again at the next
    // drawing.
    if (!players) return;
    // The time is set before the redraw: drawing then finds the list fresh and doesn't ask again,
    // which could otherwise go round without end.
    Object.assign(G, { _leaderboardCache: players, _leaderboardAt: Date.now() });
    redrawWith(".ranking");
  };
  G.renderLeaderboards = (body) => {
    if (!G.state.player) return;
    const list = h("div", { class: "ranking" });
    // Not awaited: the window shows at once what is known, and renew redraws it when the answer
    // comes.
    if (Date.now() - (G._leaderboardAt ?? 0) > FRESH_MS) renew();
    body.append(list);
    draw(list, renew);
  };
}

/** Anybody may ask. */
async function readPlayers(): Promise<LeaderboardRow[] | null> {
  const answer = await fetch(G.apiUrl("/leaderboard"), { cache: "no-store", signal: giveUpAfter(PATIENCE) });
  return answer.ok ? v.parse(leaderboard, await readJson(answer)).players : null;
}

function draw(body: HTMLElement, renew: () => void) {
  const { worth, told }: Order = ORDERS[G.ui._lbSort];
  // The worth is reckoned once for each entry. Higher first numbers come first, then higher second
  // ones, a missing one counting as 0: level 9 with exp 1 stands above level 9 with exp 0. Full
  // equals keep the order of everybody(), which puts the hero in front.
  const entries = everybody()
    .map((entry) => ({ entry, worth: worth(entry) }))
    .sort(({ worth: [a, b = 0] }, { worth: [c, d = 0] }) => c - a || d - b)
    .map(({ entry }, i) => ({ ...entry, place: i + 1 }));
  const sort = (key: SortKey) => {
    G.ui._lbSort = key;
    G.ui.rerender();
  };
  const refresh = () => {
    // Forgetting the time lets the next drawing ask again should this request fail.
    G._leaderboardAt = 0;
    renew();
  };
  const list = h("div");
  body.append(
    h(
      "header",
      {},
      h("p", {}, `Real Players (${entries.length}) · Tap player to inspect`),
      button("↻ Refresh", refresh),
    ),
    tabs(
      entriesOf(ORDERS).map(([key, { label }]) => ({ key, label })),
      G.ui._lbSort,
      sort,
    ),
    list,
  );
  const line = (entry: (typeof entries)[number]) =>
    rankedRow(entry, entry.place, [`Lv ${entry.lvl} · ${entry.cls}`], told(entry));
  longList(list, entries, line, { view: $("#modal-body")! });
}

/** By name, whatever its capitals: the hero first, as this phone knows him. */
function everybody() {
  const hero = ownEntry();
  const name = hero.name.toLowerCase();
  // Keyed by the name in small letters. The hero goes in first and keeps that place; of two others
  // with one name the later row wins, in the place of the earlier.
  const known = new Map([[name, hero]]);
  for (const player of G._leaderboardCache ?? []) {
    if (!player.name) continue;
    const key = player.name.toLowerCase();
    // A row with the hero's name or id is himself: it only lends him its id if he has none, and
    // his own numbers stand.
    if (key === name || (hero.id && player.id === hero.id)) hero.id ??= player.id;
    else known.set(key, entryOf(player));
  }
  return [...known.values()];
}

/**
 * A rating of 0 or none becomes FIRST_RATING, and without tower floors the spire is 0.
 */
function ownEntry(): RankingEntry {
  const { player, cosm, arena, towerBestFloors } = G.state;
  const { name, classId, level, exp, stats } = player;
  const { kills, bosses, dungeons } = stats;
  return {
    id: G.social.st?.me,
    name,
    classId,
    cls: G.classDef(classId)?.name ?? "Halvenir",
    lvl: level || 1,
    exp,
    rating: arena?.rating || FIRST_RATING,
    kills,
    bosses,
    dungeons,
    spire: Math.max(0, ...Object.values(towerBestFloors ?? {})),
    look: G.heroLook(),
    cosm,
    title: cosm.title,
    online: true,
    isYou: true,
  };
}

/**
 * Fills in what the server left out, so that the orders compare numbers; an undefined would make
 * their differences NaN. A class name that the server sent goes before the one known here.
 */
function entryOf(player: LeaderboardRow): RankingEntry {
  const { id, name, classId = "warrior", className, level, look, cosm, online } = player;
  const { exp = 0, rating, kills = 0, bosses = 0, dungeons = 0, spire = 0 } = player;
  return {
    id,
    name,
    classId,
    cls: className ?? G.classDef(classId)?.name ?? "Halvenir",
    lvl: level || 1,
    exp,
    rating: rating || FIRST_RATING,
    kills,
    bosses,
    dungeons,
    spire,
    look,
    cosm,
    title: player.title ?? cosm?.title,
    online,
    isYou: false,
  };
}
