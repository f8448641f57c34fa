/** Who stands in the ring: the practice construct of the day, and the constructs of real players. */

import * as v from "valibot";
import { count, heroLevel, id, listOf, pictureName, serverId, shownName, soundParts } from "../basics/forms";
import { h } from "../basics/page-elements";
import { dayText } from "../basics/time";
import { askServer, type Refused } from "../online/ask-server";
import { G } from "../registry";
import { button, called, empty, niche, picture, row, scene, section, typed } from "../ui/parts";
import { type ChampionEntity, champion } from "./constructs";
import { arenaRecord, ENTRY, FIRST_RATING } from "./duels";
import { edictInForce } from "./edicts";
import { buyButton, entryButton, sigils } from "./sigils";

/**
 * Derived from the form below, so a field added there is known here as well.
 */
type RankedChallenger = v.InferOutput<typeof rankedChallenger>;

/** A real player, whose construct waits in the arena. */
const rankedChallenger = soundParts({
  id: serverId,
  name: shownName,
  level: heroLevel,
  sprite: pictureName,
  classId: id,
  rating: count,
});
/**
 * A challengers value that does not pass becomes an empty list, which leads to the NOBODY line and
 * not to a failed request.
 */
const bracket = v.object({ challengers: v.fallback(listOf(rankedChallenger), []) });

/** From which rating on, and its metal. */
const RANKS = [
  [2000, "Archon", "#d78bff"],
  [1700, "Diamond", "#8fe3ff"],
  [1450, "Gold", "#ffd36b"],
  [1200, "Silver", "#cfd8dc"],
  [0, "Bronze", "#cd7f32"],
] as const;
const NOBODY =
  "No real player challengers matched in your bracket yet. Train against Practice Constructs above or wait for other players to sync!";
const NO_SERVER = "Server offline — connect online to match real player challengers.";

export function sparringTab() {
  return [
    standing(),
    edict(),
    ...practice(),
    section("Ranked Challengers (Real Players)", rankedChallengers()),
  ];
}

function standing() {
  const { rating, wins, losses } = arenaRecord();
  // RANKS runs from the highest threshold down, and the first one reached counts: 1500 misses 2000
  // and 1700 and stops at 1450, Gold. Another order would give wrong ranks. The last row begins at
  // 0, and remember() keeps a rating from sinking below that, so a row is found.
  const [, rank, metal] = RANKS.find(([from]) => rating >= from)!;
  return h(
    "header",
    { class: "standing", style: { "--c": metal } },
    h("span", { class: "laurel" }, h("i", {}, "⚔")),
    h("p", {}, h("b", {}, `Rank: ${rank} · ${rating} pts`), h("span", {}, `Wins ${wins} · Losses ${losses}`)),
    h("span", { class: "chip" }, "⚔ ", `${sigils()} Sigils`),
    buyButton(),
  );
}

function edict() {
  const { name, desc } = edictInForce();
  return h("p", { class: "edict" }, "⚖️ Active Arena Edict — ", h("b", {}, `${name}:`), " ", desc);
}

/** Another one each day, and after each result. */
function practice() {
  const { sprite, filter } = G.heroLook();
  const { wins, losses } = arenaRecord();
  // After 3 wins and 2 losses the seed ends in ":5:quick", so the next counted result brings
  // another foe; Mirror duels count as neither and leave it. The foe is made once for picture,
  // name and fight, so the hero meets the one he sees.
  const foe = champion(G.state.player.level, `${dayText()}:${wins + losses}:quick`);
  const spar = () => G.arena.fight(foe, { deductSigil: true });
  return [
    h(
      "div",
      { class: "duel" },
      scene(
        h("h3", {}, "PRACTICE PROVING GROUNDS"),
        picture(`heroes/${sprite}_side`, "heroes/warrior_side", filter),
        picture("ui/arena"),
        construct(foe),
      ),
    ),
    h(
      "p",
      { class: "about" },
      "Practice combat and test your loadout against Automated Training Constructs (PvE).",
    ),
    h("p", { class: "opponent" }, "Opponent:", " ", called(foe.name), ` · Lv ${foe.level}`),
    h("p", { class: "fee" }, "Costs: 1 Arena Sigil"),
    entryButton("HOLD TO SPAR", spar, "No Arena Sigils left! Acquire more above."),
  ];
}

function construct({ mid }: ChampionEntity) {
  return picture(G.spriteUrl(G.monsterDef(mid)?.sprite), "heroes/warrior_side");
}

/** The server is asked each time. */
function rankedChallengers() {
  // Returned at once with the waiting line in it; the rows replace that line when the answer is
  // there.
  const list = h("div", {}, empty("Checking online bracket for real challengers..."));
  const path = `/arena/ranked?level=${G.state.player.level || 1}`;
  // The catch stands before the last step, so success and refusal both end as rows for the same
  // list. A refusal with a status shows NOBODY, one without shows NO_SERVER.
  askServer(path, bracket)
    .then(({ challengers }) => (challengers.length ? challengers.map(challengerRow) : [empty(NOBODY)]))
    .catch(({ status }: Refused) => [empty(status ? NOBODY : NO_SERVER)])
    .then((rows) => list.replaceChildren(...rows));
  return list;
}

function challengerRow({ id, name, level, sprite, classId, rating }: RankedChallenger, place: number) {
  // place is the index that map() hands over, and serves only when both id and name are empty. The
  // same id gives the same seed at each visit.
  const seed = `real:${id || name || place}`;
  const foe = champion(level || G.state.player.level, seed, 1, { name: name || "Challenger", sprite });
  // The class in the foe's mid goes first, so "champ_warrior" is looked up as "warrior"; the class
  // that the server named is asked only if that finds nothing.
  const calling = G.classDef(foe.mid.replace("champ_", "")) ?? G.classDef(classId);
  // livePvp makes triumph() in duels.ts count the win in livePvpWins too.
  const duel = () => G.arena.fight(foe, { livePvp: true, deductSigil: true });
  return row({
    image: niche(construct(foe)),
    name: typed(foe.name),
    note: [
      `Lv ${foe.level}`,
      " · ",
      calling?.name ?? classId ?? "Fighter",
      " · ",
      `Rating ${rating || FIRST_RATING}`,
    ],
    deed: button("Duel · 1 Sigil", !G.shortOf(ENTRY) && duel),
    look: "here",
  });
}
