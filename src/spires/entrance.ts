/** The foot of a spire: what is known of it, the ways in, and the keys that a wild one asks for. */

import { fmt } from "../basics/numbers";
import { own } from "../basics/own-rows";
import { h } from "../basics/page-elements";
import { G, provide } from "../registry";
import type { SpireRun } from "../save/save-record";
import { button, buttonRow, facts, niche, picture, WITH_WAY_OUT, wayOut, whole } from "../ui/parts";
import { sitePopup } from "../world/sites/site-popup";
import { endClimb, heightOf, kept, keyOf, type WhichSpire } from "./climbs";

/**
 * Draws the popup at the foot of a spire and the shop for keys, and lets the player start, resume
 * or give up a climb there. Both popups show G.state as it was when they opened, so whatever
 * changes keys or a run ends by opening the popup again. The run and the best floor are looked up
 * under the key that keyOf makes from the spire and its options, so the same options must go along
 * when the hub is reopened or a climb is started.
 */
declare module "../registry" {
  interface Tower {
    /** The foot of a spire. */
    openHub(towerId?: string, options?: WhichSpire): void;
    buyKeysModal(towerId?: string): void;
  }
}

/**
 * Five keys at once cost 2,000,000 gold each, a single one 2,500,000. The shop draws one button
 * for each row here.
 */
const KEY_OFFERS = [
  { keys: 1, gold: 2_500_000 },
  { keys: 5, gold: 10_000_000 },
];

export function install() {
  provide(G.tower, { openHub, buyKeysModal });
}

function openHub(towerId?: string, options: WhichSpire = {}) {
  G.tower.init();
  const spire = G.tower.resolveTower(towerId);
  const { id, name, title, desc, color, titanName } = spire;
  const key = keyOf(spire, options);
  const { towerRuns, towerBestFloors, towerKeys, towerShards } = G.state;
  // A record here turns the ascend button into resume and forfeit, so a second climb can't be
  // begun over the first from this popup.
  const run = own(towerRuns, key);
  const best = own(towerBestFloors, key);
  const floors = heightOf(options);
  const isOwn = !!options.own;
  // Passing the options again keeps one's own spire from coming back as the wild one of the same
  // id.
  const reopen = () => G.tower.openHub(towerId, options);
  G.towerPaint.loadTheme(spire); // whoever stands here may go in
  const enter = () => {
    // A climb that was begun elsewhere may have come into the record since this was drawn.
    if (own(G.state.towerRuns, key)) reopen();
    else G.tower.startRun(towerId, options);
  };
  // Filled by ownActions before the popup is drawn, and put on the page only for one's own spire.
  // A wild spire shows the way to the key shop in its place.
  const works = h("div", { class: "works" });
  if (options.own) G.towerBuild.ownActions(works, options.own, reopen);
  sitePopup(
    WITH_WAY_OUT,
    niche(picture(`places/${id}`, "places/light_cathedral"), { light: color }),
    h("h2", {}, isOwn ? `${name} (Yours)` : name),
    h("p", { class: "level" }, title, whole(" •"), " ", "Tier 10 Spire", " • ", `${floors} floors`),
    h("p", {}, desc),
    facts([
      ["Personal Record", best ? `Floor ${best} / ${floors}` : "None"],
      isOwn ? ["Entry", "Free"] : ["Spire Keys", `🗝️ ${towerKeys}`],
      ["Banked Shards", `✨ ${fmt(towerShards)}`],
      ["Summit Titan", titanName],
    ]),
    run
      ? [
          wayOn(run),
          button("Forfeit Run (Lose Unbanked Shards)", () => askToForfeit(run, reopen), "wide danger"),
        ]
      : button(isOwn ? "⚡ Ascend Your Spire" : "⚡ Ascend Spire (Cost: 1 Spire Key)", enter, "wide gold"),
    isOwn ? works : button("🗝️ Buy Spire Keys", () => G.tower.buyKeysModal(id), "wide"),
  );
}

/**
 * The label holds the floor and shards of the moment it was drawn, but the tap asks kept for the
 * run again. If that gives nothing, the popup just closes and no floor is opened.
 */
function wayOn(run: SpireRun) {
  const resume = () => {
    G.ui.closePopup();
    const now = kept(run);
    if (now) G.tower.openFloor(now);
  };
  const label = `🗡️ Resume Climb (Floor ${run.floor}) • ✨ ${run.unbankedShards} Shards`;
  return button(label, resume, "wide gold");
}

/**
 * The run is asked for again once the player confirms, as it may be gone by then. G.tower.run is
 * compared by key and not by identity, so another object for the same climb is let go as well. The
 * save comes before reopen, which then draws the hub without the run.
 */
function askToForfeit(given: SpireRun, reopen: () => void) {
  const forfeit = () => {
    const run = kept(given);
    if (run) endClimb(run);
    if (G.tower.run?.key === given.key) G.tower.run = null;
    G.save();
    G.toast("Spire ascent forfeited.", "warn");
    reopen();
  };
  const question = "Forfeit this ascent? All unbanked shards from this run will be permanently lost!";
  const answers = buttonRow(wayOut("Cancel"), button("Forfeit", forfeit, "red"));
  G.ui.popup((body) => body.append(h("p", { class: "question" }, question), answers), { over: true });
}

/**
 * The id serves only to find the way back. That way passes no options and so leads to the wild
 * spire's hub, the only hub that offers this shop.
 */
function buyKeysModal(towerId?: string) {
  const draw = () => G.tower.buyKeysModal(towerId);
  sitePopup(
    WITH_WAY_OUT,
    h("h2", {}, "🗝️ SPIRE KEYS"),
    h("p", {}, "Each ascent of a wild Spire consumes 1 Spire Key. (Spires you build yourself are free.)"),
    facts([["Current Keys", `🗝️ ${G.state.towerKeys}`]]),
    KEY_OFFERS.map(({ keys, gold }) => {
      const some = `${keys} Spire Key${keys > 1 ? "s" : ""}`;
      const price = fmt(gold);
      const buy = () => {
        // A refused payment ends here, before any key is given or anything is saved.
        if (!G.pay({ gold })) return G.toast(`Requires ${price} gold!`, "warn");
        G.gain({ towerKeys: keys });
        G.save();
        G.toast(`Acquired ${some}!`, "good");
        draw();
      };
      return button(`Buy ${some} (${price} Gold)`, buy, "wide");
    }),
    button("Back to Spire", () => G.tower.openHub(towerId), "wide"),
  );
}
