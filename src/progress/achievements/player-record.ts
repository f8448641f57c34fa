/** Who the hero is, what he wears, and what he has done since he woke. */

import { fmt } from "../../basics/numbers";
import { own } from "../../basics/own-rows";
import { h } from "../../basics/page-elements";
import { shortTime } from "../../basics/time";
import { followerPicture } from "../../bestiary/followers";
import { metric } from "../../data/lifetime-metrics";
import { currentOrder } from "../../player-orders/record";
import { G } from "../../registry";
import { cell, empty, facts, niche, picture, row, scene, section, typed } from "../../ui/parts";

/**
 * Counted in beats and added as seconds, so the playtime is right only while one beat lasts one
 * second.
 */
const PLAYTIME_BEATS = 30;

export function install() {
  // While the page is hidden nobody plays.
  G.bus.on("beat", (beats) => {
    // The page is looked at only on every thirtieth beat, and then the full 30 seconds count or
    // none of them. Time is thus added in coarse steps rather than on each beat.
    if (beats % PLAYTIME_BEATS === 0 && !document.hidden) G.state.player.stats.playtimeSec += PLAYTIME_BEATS;
  });
}

export function renderPlayerRecord(body: HTMLElement) {
  body.append(
    h(
      "div",
      { class: "player-record" },
      portrait(),
      section("Player", facts(whoHeIs())),
      section("Equipment", equipment()),
      section("Statistics", facts(whatHeHasDone())),
    ),
  );
}

function portrait() {
  const { name, level, classId } = G.state.player;
  const { name: calling = "Wanderer", tier = 1 } = G.classDef(classId) ?? {};
  return scene(
    G.cosm.figure("mid"),
    G.cosm.titleBadge(G.cosm.st().title),
    h("h3", { "data-noi18n": "" }, name || "Halvenir"),
    h("p", {}, h("span", {}, calling), " · ", `Level ${level}`, ` · ${"★".repeat(tier)}`),
  );
}

/**
 * Taken from the parameter of facts itself, so the two lists below follow if its rows change
 * shape.
 */
type Facts = Parameters<typeof facts>[0];

/**
 * The creation date is cut from the ISO text and is therefore the day in UTC, which near midnight
 * can differ from the player's own. Playtime goes in as whole minutes: 5,400 seconds become 90.
 */
function whoHeIs(): Facts {
  const { player, created } = G.state;
  const { level, classId, stats } = player;
  const order = currentOrder();
  return [
    ["Level", level],
    ["Order", order ? typed(order.name) : "None"],
    ["Faction", G.factionLabel()],
    ["Class", G.classDef(classId)?.name ?? classId],
    ["Date Created", created ? new Date(created).toISOString().slice(0, 10) : "—"],
    ["Playtime", shortTime(Math.floor(stats.playtimeSec / 60), ", ")],
  ];
}

/**
 * Some figures are counters in the hero's stats, others come from metric, the same source that
 * measures the achievement tracks. The distance is divided by 1,000, so 1,234 reads 1.23 km.
 */
function whatHeHasDone(): Facts {
  const { stats } = G.state.player;
  return [
    ["Monsters slain", fmt(stats.kills)],
    ["Bosses slain", fmt(stats.bosses)],
    ["Dungeons cleared", fmt(stats.dungeons)],
    ["Endless best floor", stats.endlessBest],
    ["Distance walked", `${(stats.walked / 1000).toFixed(2)} km`],
    ["Arena victories", fmt(metric("pvpWins"))],
    ["Items upgraded", stats.upgrades],
    ["Draughts brewed", stats.brewed],
    ["Fish caught", metric("angler")],
    ["Creatures studied", metric("researcher")],
    ["Highest Spire floor", metric("spire")],
    ["Species discovered", metric("codex")],
    ["Defeats", stats.deaths],
  ];
}

function equipment() {
  // A slot whose uid finds no item yields an empty list, which flatMap drops, so no blank row
  // appears.
  const worn = Object.values(G.getEquipped()).flatMap((uid) => G.itemByUid(uid) ?? []);
  const follower = own(G.FOLLOWERS, G.state.activeFollower);
  const rows = worn.map((item) => {
    const { color } = G.qualityOf(item.q);
    return row({ image: cell(picture(G.itemIconSrc(item)), color), name: G.itemName(item), quality: color });
  });
  // The companion is no item and has no quality, so his row is built apart and comes last.
  if (follower)
    rows.push(row({ image: niche(followerPicture(follower)), name: `Companion: ${follower.name}` }));
  // The notice appears only when there is neither gear nor a companion; either one is enough for a
  // list.
  return rows.length ? rows : empty("No equipment or companion equipped.");
}
