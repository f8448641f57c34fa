/** The tools around the map: badges, the trial of the hour, dungeons near the hero, runs to take up again. */
import { $, h, show } from "../basics/page-elements";
import { distM } from "../basics/places";
import { floorOf } from "../dungeons/runs";
import { G, layer } from "../registry";
import { picture } from "../ui/parts";

const NEAR_M = 900;

export function install() {
  // The drawing that was there before runs first, and the tools follow it. Leaving out the call to
  // it would stop the rest of the HUD from being drawn.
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
  // A save may hold neither party nor inbox, so both counts fall back to 0.
  const { party, inbox } = G.state;
  // Once the server knows the hero's friends, it counts them.
  if (!G.social.st) show($("#party-n"), String(party?.members?.length ?? 0));
  badge("inbox-n", inbox?.filter(({ read }) => !read).length ?? 0);
  badge("aeon-n", G.aeon.seeds());
}

/**
 * A count of 0 is still written into the badge, but the badge is hidden.
 */
function badge(id: string, count: number) {
  const element = $(`#${id}`);
  if (!element) return;
  show(element, String(count));
  element.toggleAttribute("hidden", !count);
}

function drawTrial() {
  const trial = G.events.currentEvent();
  const icon = $<HTMLImageElement>("#ev-ico");
  // The attribute is compared as written, because the src property would give back a full address
  // that never equals a relative path.
  if (icon && icon.getAttribute("src") !== trial.img) icon.src = trial.img;
  const name = trial.name
    .replace(/^Reign of the /, "")
    .replace(/ Vigil$/, "")
    .replace(/^Blood Moon /, "");
  show($("#ev-lbl"), name);
}

function drawNearDungeons() {
  const near = $("#near-ico");
  const { pos } = G.geo;
  // Without a position the badge keeps what it last showed.
  if (!near || !pos) return;
  // The limit is exclusive: 898 m counts, exactly 900 m does not.
  const dungeons = [...G.map.markers.values()].filter(
    ({ ent }) => ent.type === "dungeon" && distM(pos, ent.pos) < NEAR_M,
  ).length;
  near.toggleAttribute("hidden", !dungeons);
  show(near, String(dungeons), () => [picture("places/dungeon"), h("b", {}, dungeons)]);
}

function drawRuns() {
  const runs = Object.entries(G.dungeon.runs());
  // Id and cleared count decide whether the buttons are rebuilt: one run with two floors cleared
  // gives "id:2", and clearing another changes it to "id:3".
  const signature = runs.map(([id, { cleared }]) => `${id}:${cleared}`).join("|");
  show($("#resume-col"), signature, () =>
    runs.map(([id, run]) => {
      // A run whose kind is not found gets no button.
      const kind = G.dungeon.dt(run);
      if (!kind) return null;
      return h(
        "button",
        { class: "resume", onclick: () => G.dungeon.resume(id) },
        picture("places/dungeon", [], kind.filter),
        h("span", {}, h("span", {}, "Continue"), h("br"), h("span", {}, `Floor ${floorOf(run)}`)),
      );
    }),
  );
}
