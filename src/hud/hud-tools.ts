/** The tools around the map: badges, the trial of the hour, dungeons near the hero, runs to take up again. */
import { $, h } from "../basics/page-elements";
import { distM } from "../basics/places";
import { floorOf } from "../dungeons/runs";
import { G, layer } from "../registry";
import { picture } from "../ui/parts";
import { write } from "./hud";

const NEAR_M = 900;

export function install() {
  layer(G.ui, "updateHud", (earlier) => () => {
    earlier();
    if (!G.state) return;
    drawBadges();
    drawTrial();
    G.dayNight.update();
    drawNearDungeons();
    drawRuns();
  });
}

function drawBadges() {
  const { party, inbox } = G.state;
  // Once the server knows the hero's friends, it counts them.
  if (!G.social.st) write("party-n", String(party?.members?.length ?? 0));
  badge("inbox-n", inbox?.filter(({ read }) => !read).length ?? 0);
  badge("quests-n", G.questsDue());
  badge("aeon-n", G.aeon.seeds());
}

function badge(id: string, count: number) {
  const element = $(`#${id}`);
  if (!element) return;
  element.textContent = String(count);
  element.hidden = !count;
}

function drawTrial() {
  const trial = G.events.currentEvent();
  const [icon, label] = [$<HTMLImageElement>("#ev-ico"), $("#ev-lbl")];
  if (!icon || !label) return;
  if (icon.getAttribute("src") !== trial.img) icon.src = trial.img;
  const name = trial.name
    .replace(/^Reign of the /, "")
    .replace(/ Vigil$/, "")
    .replace(/^Blood Moon /, "");
  // The label may stand there translated: compare with what was written.
  if (label.dataset.shown === name) return;
  label.dataset.shown = name;
  label.textContent = name;
}

function drawNearDungeons() {
  const near = $("#near-ico");
  const { pos } = G.geo;
  if (!near || !pos) return;
  const dungeons = [...G.map.markers.values()].filter(
    ({ ent }) => ent.type === "dungeon" && distM(pos, ent.pos) < NEAR_M,
  ).length;
  if (near.dataset.shown === String(dungeons)) return;
  near.dataset.shown = String(dungeons);
  near.hidden = !dungeons;
  near.replaceChildren(...(dungeons ? [picture("places/dungeon"), h("b", {}, dungeons)] : []));
}

function drawRuns() {
  const column = $("#resume-col");
  const runs = Object.entries(G.dungeon.runs());
  const signature = runs.map(([id, { cleared }]) => `${id}:${cleared}`).join("|");
  if (!column || (column.dataset.runs ?? "") === signature) return;
  column.dataset.runs = signature;
  column.replaceChildren(
    ...runs.flatMap(([id, run]) => {
      const kind = G.dungeon.dt(run);
      if (!kind) return [];
      return h(
        "button",
        { class: "resume", onclick: () => G.dungeon.resume(id) },
        picture("places/dungeon", [], kind.filter),
        h("span", {}, h("span", {}, "Continue"), h("br"), h("span", {}, `Floor ${floorOf(run)}`)),
      );
    }),
  );
}
