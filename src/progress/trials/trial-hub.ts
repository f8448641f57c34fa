/** The Trial Hub: the trial of the world that runs, its path, and what is new in the game. */

import { priceTag } from "../../bag/prices";
import { h } from "../../basics/page-elements";
import { G } from "../../registry";
import { button, buttonRow, card, dialog, picture, row, scene, section, wayOut } from "../../ui/parts";
import { ascentPrice, isSerpentfall } from "./trial-ascent";
import { renderTrialPath, today } from "./trial-path-tab";
import { GAME_UPDATES } from "./updates";
import { eventTimeRemaining, MAIN_EVENTS, TIDES } from "./world-trials";

declare module "../../registry" {
  interface Screens {
    events(tab?: HubTab): void;
  }
  interface Events {
    /** The Trial Hub. */
    open(tab?: HubTab): void;
    /** The Trial Hub, at the path of the running trial. */
    openPath(): void;
  }
}

type HubTab = "events" | "paths" | "news";

/**
 * Sets properties on G.screens and G.events, so both objects must exist before this runs. The
 * ascent is looked up on G.events at the click, so its install may come before or after this one.
 */
export function install() {
  G.screens.events = renderEventsHub;
  G.events.open = renderEventsHub;
  G.events.openPath = () => renderEventsHub("paths");
}

function renderEventsHub(tab: HubTab = "events") {
  // The keys are the values of HubTab, and "View Trial Path" switches by the same key "paths".
  // Renaming one means changing all three places.
  const tabs = [
    { key: "events", label: "World Trials", render: renderTrials },
    { key: "paths", label: "Trial Paths", render: renderTrialPath },
    { key: "news", label: "Updates", render: renderNews },
  ];
  G.ui.modal("Trial Hub", tabs, tab, { nav: "events" });
}

function renderTrials(body: HTMLElement) {
  const { id, img, badge, name, desc } = G.events.currentEvent();
  const tide = G.events.currentBooster();
  // Asks the same question as ascentPrice, so the name on the button and the key on its price tag
  // change together.
  const ascent = isSerpentfall() ? "Enter Cinder-Wyrm Spire" : "Vespera's Ascent";
  // The click works out the price again and ignores the answer. Without the key, a toast tells why
  // and the window stays; an ascent that begins closes the window itself.
  body.append(
    h(
      "div",
      { class: `trial ${id}` },
      scene(picture(img)),
      h(
        "p",
        { class: "edict" },
        today(() => `${badge} · Ends in ${eventTimeRemaining()}`),
      ),
      h("h2", { class: "leaf" }, name),
      h("p", { class: "tale" }, desc),
      button("View Trial Path", () => G.ui.modalTab("paths"), "wide"),
      button([ascent, priceTag(ascentPrice())], () => G.events.startMnemosyneAscent(), "red wide"),
      row({ image: picture("aeon/hourglass"), name: `⚡ Active Tide: ${tide.name}`, note: tide.desc }),
      buttonRow(
        button("📅 Trial Calendar", openCalendarModal),
        button("🎁 Daily Rewards", () => G.ui.open("inbox", "daily")),
      ),
    ),
  );
}

function renderNews(body: HTMLElement) {
  body.append(
    h(
      "div",
      { class: "updates" },
      GAME_UPDATES.map(({ ver, date, notes }) =>
        card(
          h("header", {}, h("b", {}, ver), h("small", {}, date)),
          notes.map((note) => h("p", {}, "• ", h("span", {}, note))),
        ),
      ),
    ),
  );
}

/** What comes after what. It names no days. */
function openCalendarModal() {
  // Trial and tide are read once, before the dialog is built, so its marks belong to one moment.
  const trial = G.events.currentEvent();
  const tide = G.events.currentBooster();
  // The text in now does two jobs: it is added to the name, and its presence gives the row the
  // "here" look. False leaves both out. Tides pass no image.
  const entry = (name: string, desc: string, now: string | false, img?: string) =>
    row({ image: img && picture(img), name: now ? name + now : name, note: desc, look: now ? "here" : "" });
  // The running entry is found by identity, not by id. That works as long as currentEvent and
  // currentBooster give the very objects of MAIN_EVENTS and TIDES; a copy would leave the calendar
  // without a mark.
  dialog("trial-calendar", () => [
    h("h2", {}, "Trial & Surge Calendar"),
    MAIN_EVENTS.map((one) => entry(one.name, one.desc, one === trial && " (ACTIVE NOW)", one.img)),
    section(
      "Daily Rotating World Tides",
      TIDES.map((one) => entry(one.name, one.desc, one === tide && " · ACTIVE")),
    ),
    buttonRow(wayOut()),
  ]);
}
