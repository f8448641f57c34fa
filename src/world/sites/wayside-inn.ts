/** A Wayside Inn: three jobs a day, a rumour, and a bed. */

import { priceButton } from "../../bag/prices";
import { pick, type Random, randInt } from "../../basics/chance";
import { fmt, GOLD_SCALE, round, withCommas } from "../../basics/numbers";
import { nameIn, own } from "../../basics/own-rows";
import { distM } from "../../basics/places";
import { dayText } from "../../basics/time";
import type { MapEntity, SiteType } from "../../bestiary/map-entity";
import { expText } from "../../hero/experience";
import { G } from "../../registry";
import { button, row, section, wayOut } from "../../ui/parts";
import { offersOfToday } from "./offers-of-the-day";
import { front, sitePopup } from "./site-popup";

declare module "../../save/save-record" {
  interface SaveState {
    /** By inn and day. */
    innJobs?: Record<string, InnJob[]>;
  }
}

/**
 * The kind does double duty: progressOf uses "kills" and "bosses" as keys into the player's stats,
 * and turnIn finds a job again by its kind. A board must therefore hold no more than one job of a
 * kind.
 */
export interface InnJob {
  kind: "kills" | "bosses" | "mat";
  /** How many are asked for. */
  n: number;
  /** What the hero had slain when the job was hung up. */
  base?: number;
  mat?: string;
  label: string;
  done?: boolean;
}

const RUMOUR = { gold: 1000 };
const PER_POINT = 10;
/**
 * Serves as filter and wording at once: tellRumour passes over a site whose type has no entry
 * here, and puts the phrase into its sentence.
 */
const WORTH_A_WORD: Partial<Record<SiteType, string>> = {
  dungeon: "a dungeon",
  raid: "a raid boss",
  shrine: "a shrine",
  monster: "a boss",
};

export function install() {
  G.screens.ent_inn = openInn;
}

/**
 * Builds the popup anew from the present state. turnIn calls it again to show a job as paid.
 */
function openInn(inn: MapEntity) {
  sitePopup(
    { dim: true },
    front(
      inn,
      "Wayside Inn",
      "Travellers rest here. The job board pays well, and the tavern hears everything.",
    ),
    section(
      "Job board",
      jobsOf(inn).map((job) => jobRow(inn, job)),
    ),
    section("Tavern", rumourButton()),
    restButton(),
    wayOut("Leave", "wide"),
  );
}

function jobsOf({ id }: MapEntity) {
  return offersOfToday("innJobs", id, drawJobs);
}

/**
 * The draws come from r in a fixed order: kills, bosses, material, amount. Swapping them changes
 * what the same seed yields. The stats of the moment go into base, so what was slain earlier does
 * not count.
 */
function drawJobs(r: Random): InnJob[] {
  const { kills, bosses } = G.state.player.stats;
  return [
    { kind: "kills", n: randInt(20, 40, r), base: kills, label: "Slay monsters" },
    { kind: "bosses", n: randInt(2, 4, r), base: bosses, label: "Slay bosses" },
    {
      kind: "mat",
      mat: pick(["wood", "stone", "hide", "ore"], r),
      n: randInt(15, 30, r),
      label: "Deliver materials",
    },
  ];
}

/**
 * Materials are read from the stock as it stands, with 0 for one the hero has none of. Kills are a
 * difference: hung up at 120 slain and now at 145, the job stands at 25.
 */
function progressOf({ kind, mat, base = 0 }: InnJob) {
  return kind === "mat" ? (own(G.state.mats, mat) ?? 0) : G.state.player.stats[kind] - base;
}

/**
 * Reckoned from the hero's present level, so an open job's reward moves when he levels up. At tier
 * 3 a boss job gives 1500 × 3 × 2 = 9000 gold before GOLD_SCALE, and 45 orns like the others.
 */
function rewardOf({ kind }: InnJob) {
  const { level } = G.state.player;
  const tier = G.tierForLevel(level);
  const isHard = kind === "bosses";
  return {
    gold: 1500 * tier * GOLD_SCALE * (isHard ? 2 : 1),
    exp: round(G.monsterExp(level) * (isHard ? 30 : 15)),
    orns: 15 * tier,
  };
}

function jobRow(inn: MapEntity, job: InnJob) {
  const { kind, n, mat, label, done } = job;
  const { gold, exp, orns } = rewardOf(job);
  // Capped at n so that the note reads 30/30 and not 37/30; the check for the button still holds.
  const progress = Math.min(n, progressOf(job));
  const wanted = mat ? ` ${nameIn(G.MATS, mat)}` : "";
  return row({
    name: `${label}: ${n}${wanted}`,
    note: `${progress}/${n} · ${fmt(gold)}● · ${expText(exp)} · ${orns}◆`,
    deed: done ? "✓" : button("Turn in", progress >= n && (() => turnIn(inn, kind)), "green"),
  });
}

/** Looks again at the job: it may have been paid, or be yesterday's. */
function turnIn(inn: MapEntity, kind: InnJob["kind"]) {
  // drawJobs hangs up one job of each kind, so the search by kind finds its match.
  const job = jobsOf(inn).find((one) => one.kind === kind)!;
  const { n, mat, done } = job;
  // Inn, kind and day make the key, and payment and reward share it.
  const once = `inn job ${inn.id} ${kind} ${dayText()}`;
  // Payment stands last, so materials are asked for once the job is known to be open and
  // fulfilled. Jobs without a material skip it.
  if (!done && progressOf(job) >= n && (!mat || G.pay({ mats: { [mat]: n } }, once))) {
    job.done = true;
    // The reward is worked out before gain runs, so it follows the level from before any rise.
    for (const level of G.gain(rewardOf(job), once)) G.toast(`Level up! Lv ${level}`, "good");
    G.save();
    G.ui.updateHud();
  }
  // Runs after a refusal too, so the board shows how things stand now.
  openInn(inn);
}

function rumourButton() {
  return priceButton(`Buy a rumour (${withCommas(RUMOUR.gold)}●)`, RUMOUR, tellRumour, {
    look: "wide",
    refusal: "A rumour costs 1,000 gold.",
  });
}

/**
 * Measures from the live position, or the saved one without it, and takes the nearest site that
 * fits. An ordinary monster is passed over; one of rank boss counts. With no match, nearest is
 * undefined and the quiet answer follows.
 */
function tellRumour() {
  const hero = G.geo.pos ?? G.geo.savedPos();
  const [nearest] = G.world
    .entitiesAround(hero)
    .filter(({ type, rank }) => type in WORTH_A_WORD && (type !== "monster" || rank === "boss"))
    .map((site) => ({ site, metres: distM(hero, site.pos) }))
    .sort((a, b) => a.metres - b.metres);
  G.ui.closePopup();
  if (!nearest) {
    return G.toast('"Quiet times, stranger. Nothing worth your blade around here."', "warn");
  }
  const { site, metres } = nearest;
  G.toast(`"They say ${WORTH_A_WORD[site.type]} lies ${round(metres)} m from here..."`, "good");
  G.map.lookAt(site.pos);
}

/**
 * Missing HP and mana are added up and priced together: 80 HP and 30 mana make 110 points, so 1100
 * gold. At 0 the button gets no action.
 */
function restButton() {
  const { player } = G.state;
  const { maxHp, maxMp } = G.calcStats();
  const missing = Math.max(0, round(maxHp - player.hp) + round(maxMp - player.mp));
  if (!missing) return button("Rest (HP & Mana Full)", null, "wide");
  const gold = PER_POINT * missing;
  const rest = () => {
    Object.assign(G.state.player, { hp: maxHp, mp: maxMp });
    G.ui.closePopup();
    G.toast("You rest at the inn. HP & Mana restored.", "good");
  };
  return priceButton(`Rest (${gold}● · ${PER_POINT}● per missing HP/MP)`, { gold }, rest, {
    look: "gold wide",
    refusal: "Not enough gold.",
  });
}
