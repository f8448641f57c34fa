/** Achievements: the stages of each track are claimed one after the other, for Gnosis and some for a title. */

import { fmt, roman } from "../../basics/numbers";
import { h } from "../../basics/page-elements";
import type { AchievementTrack } from "../../data/achievements";
import { metric } from "../../data/lifetime-metrics";
import { earnedTitle } from "../../data/titles";
import { G } from "../../registry";
import { medal } from "../../ui/parts";

/** Bronze, silver and gold, then what lies beyond. */
const COLORS = "#cd7f32 #b0bec5 #ffd36b #d78bff #60a5fa #4ade80 #fb923c #f472b6 #38bdf8 #ff3a3a".split(" ");
/** How far the hero is on a track. */
export interface Standing {
  value: number;
  /** Stages claimed. */
  got: number;
  /** The next threshold; undefined when all are claimed. */
  next?: number;
  /** From 0 to 1, on the way to it. */
  share: number;
}

export function install() {
  for (const track of G.ACH) {
    for (const place of track.titleBase ? track.tiers.keys() : []) {
      G.TITLES[titleId(track, place)] = earnedTitle(
        stageTitle(track, place)!,
        `${track.name} ${numeral(place)}`,
      );
    }
  }
}

export function numeral(place: number) {
  return roman(place + 1);
}

export function stageColor(place: number) {
  return COLORS[place] ?? COLORS[COLORS.length - 1];
}

const titleId = ({ id }: AchievementTrack, place: number) => `ach_${id}_${place + 1}`;

/** The title that a stage gives. */
export function stageTitle({ titleBase, tiers }: AchievementTrack, place: number) {
  return titleBase && place < tiers.length ? `${titleBase} ${numeral(place)}` : undefined;
}

export function standing({ id, m, tiers }: AchievementTrack): Standing {
  const value = metric(m);
  const got = Math.min(tiers.length, G.state.progress.ach[id] ?? 0);
  const next = tiers[got] as number | undefined;
  return { value, got, next, share: next ? Math.min(1, value / next) : 1 };
}

export function isDue(track: AchievementTrack) {
  const { next, share } = standing(track);
  return !!next && share === 1;
}

/** The next stage, once it is reached. */
export function claimStage(track: AchievementTrack) {
  if (!isDue(track)) return;
  const { got } = standing(track);
  const gnosis = track.rewards[got];
  const title = stageTitle(track, got);
  G.state.progress.ach[track.id] = got + 1;
  G.gain({ orns: gnosis }, `stage ${track.id} ${got + 1}`);
  if (title) G.cosm.addTitle(titleId(track, got));
  G.save();
  G.ui.rerender();
  const light = stageColor(got);
  const name = stageName(track, got);
  G.ui.showGift(medal(track.sign, light), title ?? name.cloneNode(true), light);
  G.toast(h("span", {}, name, `! +${fmt(gnosis)} Gnosis`, title && [" · ", quoted(title)]), "good");
}

/** The track and the numeral of a stage. */
export function stageName({ name }: AchievementTrack, place: number) {
  return h("span", {}, h("span", {}, name), ` ${numeral(place)}`);
}

export function quoted(title: string) {
  return [h("span", {}, "Title"), " ", h("q", {}, title)];
}
