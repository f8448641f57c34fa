/** Opens the catacombs to the hero's eyes, with all that stands around the view. */
import { h } from "../../basics/page-elements";
import { G, provide } from "../../registry";
import {
  announceFloor,
  closeFloor,
  flash,
  floorHead,
  floorLayer,
  showFloor,
  uncoverFloor,
} from "../floor-screen";
import type { DungeonRun } from "../runs";
import { type CatacombFloor, CELL, isCurrent } from "./floor";
import { stepPad } from "./walking";

declare module "../../registry" {
  interface Crawl {
    /** Draws the floor of the run anew, with the hero where he stands. */
    build(): void;
    /** Tells what is to be done on this floor. */
    updSeals(): void;
    /** Light breaks out over the view and fades. */
    flash(color: string, ms?: number): void;
  }
}

export function install() {
  provide(G.crawl, { run: null, open, close, build, updSeals });
  G.crawl.flash = (color, ms) => flash("crawl", color, ms);
}

function open(run: DungeonRun) {
  if (!isCurrent(run)) G.crawl.gen(run);
  G.save();
  G.crawl.run = run;
  uncoverFloor("crawl");
  G.crawl.build();
}

function close() {
  provide(G.crawl, { run: null, asksAgain: false });
  G.crawl.closeEyes();
  closeFloor("crawl");
}

function build() {
  const run = G.crawl.run!;
  const { floor } = run.crawl!;
  const shown = floorLayer("crawl")?.dataset.floor;
  const layer = showFloor(
    "crawl",
    G.crawl.openEyes(),
    floorHead(
      run,
      (where) => [where, " · ", h("span", { class: "task" })],
      () => G.crawl.close(),
      musicButton(),
    ),
    stepPad(),
  );
  layer.dataset.floor = String(floor);
  G.crawl.updSeals();
  G.crawl.stand();
  if (shown !== String(floor)) announceFloor("crawl", floor);
  if (G.crawl.asksAgain) G.crawl.askAgain();
}

function updSeals() {
  floorLayer("crawl")!.querySelector(".task")!.textContent = taskOn(G.crawl.run!.crawl!);
}

function taskOn({ unlocked, lever, g }: CatacombFloor) {
  if (unlocked) return "The way is open";
  return lever === null || g[lever] === CELL.pulled ? "Face the Archon" : "Find the lever";
}

function musicButton() {
  const label = () => (G.state.musicOff ? "♪̸" : "♫");
  const turn = () => {
    G.music.toggle("catacombs");
    note.textContent = label();
  };
  const note = h("button", { class: "btn", "aria-label": "Music", onclick: turn }, label());
  return note;
}
