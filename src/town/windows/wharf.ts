/** The Drowned Wharf: a game of patience and a quick finger, and what the wharf gives for a fish. */

import { priceButton } from "../../bag/prices";
import type { Amounts } from "../../bag/purse";
import { randInt } from "../../basics/chance";
import { fmt, round } from "../../basics/numbers";
import { own } from "../../basics/own-rows";
import { h } from "../../basics/page-elements";
import { G } from "../../registry";
import type { Building } from "../../save/save-record";
import { bar, button, cell, empty, glory, picture, row, scene, section, sign } from "../../ui/parts";
import { front, openHouse } from "../building-window";
import {
  CATCHES,
  type Catch,
  type Cord,
  castsLeft,
  coffer,
  cordAtHand,
  fray,
  LINES,
  land,
  rig,
  trade,
} from "../fishing";

/** A fish makes up its mind within this time. */
const BITE_MS = [950, 2349] as const;
/** So long it stays. */
const HOLDS_MS = 2600;
const BUZZ_MS = 60;

/**
 * Something the wharf sells for Reef Amber alone. The price is also the rank XP that buying it
 * brings.
 */
interface Ware {
  name: string;
  desc: string;
  amber: number;
  id: string;
  /**
   * A function and not a fixed amount, so that the contents of a coffer are worked out at each
   * purchase and not once when the module loads.
   */
  gives: () => Amounts;
}

const WARE_LUCK = 2.5;

// biome-ignore format: one ware a line
const WARES: Ware[] = [
  { id: "mnemonic", name: "Clouded Remembrance", amber: 8, desc: "Reveal a Memory Hunt nearby.", gives: () => ({ consumables: { mnemonic: 1 } }) },
  { id: "monster_remains", name: "Fiend Remains", amber: 6, desc: "Summons a World Boss near your location.", gives: () => ({ consumables: { monster_remains: 1 } }) },
  { id: "", name: "Wharf Exalted Coffer", amber: 15, desc: "Guarantees a Tier-matched Mythic/Exalted relic.", gives: () => coffer(WARE_LUCK) },
];

/** Rod, line and float over the water. The line hangs or is taut; below the waterline nothing is seen. */
const TACKLE = `<svg viewBox="0 0 412 340" preserveAspectRatio="xMaxYMax slice">
  <clipPath id="waterline"><path d="M0 0H412V236Q208 244 0 236Z"/></clipPath>
  <linearGradient id="cane"><stop stop-color="#c08a50"/><stop offset=".6" stop-color="#5a3620"/></linearGradient>
  <g class="rings"><ellipse cx="206" cy="236" rx="34" ry="8"/><ellipse cx="206" cy="236" rx="34" ry="8"/></g>
  <g clip-path="url(#waterline)"><image class="float" href="assets/items/gear/float.png" x="182" y="196" width="48" height="48"/></g>
  <path class="line slack" d="M322 92C306 210 236 214 207 206"/>
  <path class="line taut" d="M300 102L206 236"/>
  <g class="rod">
    <path fill="url(#cane)" d="M428 352L440 346Q386 208 323 90Q364 206 428 352Z"/>
    <path class="whipping" d="M333 112l5-2M352 157l7-3M376 216l9-4M379 223l9-4M401 279l11-5M404 286l11-5"/>
  </g>
</svg>`;

declare module "../../registry" {
  interface Registry {
    /** The Drowned Wharf. */
    fishing: { LINES: Cord[]; open(wharf: Building): void };
  }
}

export function install() {
  G.fishing = { LINES, open };
  G.townUI.angler = (wharf) => G.fishing.open(wharf);
}

function open(wharf: Building) {
  // Taken once for each visit and passed on at every drawing, so rerenders within a visit still
  // know which catches belong to it.
  const openedAt = Date.now();
  openHouse(wharf, [
    { key: "fish", label: "🎣 Cast", draw: () => waterside(openedAt) },
    { key: "shop", label: "Wharf Shop", draw: shop },
    { key: "guild", label: "Milestones & Rank", draw: hall },
  ]);
}

/**
 * The guild's renderer fills an element that it is given, so an empty one is made for it and then
 * returned.
 */
function hall() {
  const place = h("div");
  G.guilds.renderHallTabs(place, "angler");
  return place;
}

function waterside(openedAt: number) {
  const { fishing } = G.state;
  // The newest catch stands first in the log. With an empty log `latest` is undefined; the
  // comparison with `openedAt` is then false, and its name is never asked for.
  const [latest] = fishing.log;
  const caught = CATCHES.find(({ name }) => latest?.at >= openedAt && name === latest.name);
  // The catch is shown in both cases, so the fish landed with the very last cast still gets its
  // trophy although there is no cord left to cast.
  return [
    cordAtHand() ? angling(caught) : [water(caught), overDoor(), noCord()],
    h("p", { class: "keeper" }, "The fish are older than the town. Be polite, and quick."),
    basket(),
  ];
}

/**
 * Reef Amber is kept among the materials under the id "coral"; prices and trades have to use that
 * id.
 */
const amber = () => own(G.state.mats, "coral") ?? 0;

function overDoor() {
  return sign(
    "Drowned Wharf",
    `Rank ${G.guilds.ensure("angler").lvl}`,
    `Reef Amber: ${amber()} · Total Caught: ${G.state.fishing.totalCaught}`,
  );
}

function water(caught?: Catch) {
  return scene(h("div", { class: "tackle", html: TACKLE }), caught && trophy(caught));
}

function trophy({ id, name, kind, xp }: Catch) {
  // Fish have icons of materials and the coffer has the picture of a chest; every other kind of
  // catch is looked up among the consumables.
  const image =
    kind === "mats" ? G.matIconSrc(id) : kind === "coffer" ? "aeon/chest" : G.consumableIconSrc(id);
  return h(
    "div",
    { class: "trophy" },
    glory(picture(image)),
    h("b", {}, `Hauled In: ${name}!`),
    h("span", {}, `+${xp} Wharf Rank XP`),
  );
}

/**
 * `buy` only hands over the twine, as the gold is taken by the price button. The 500 stands in the
 * label, the price and the refusal, which must stay the same.
 */
function noCord() {
  const buy = () => {
    G.gain({ consumables: { line_string: 1 } });
    G.toast("Bought Hemp Twine!", "good");
  };
  return [
    h(
      "p",
      { class: "told" },
      "No fishing cord rigged. Purchase Hemp Twine for Gold or buy stronger cords for Reef Amber!",
    ),
    priceButton("Buy Hemp Twine · 500●", { gold: 500 }, buy, {
      look: "gold wide",
      refusal: "Need 500 Gold.",
    }),
  ];
}

const nameOf = ({ id }: Cord) => G.CONSUMABLES[id].name;

/** One cast after the other, with the thumb in one place: the button, or the water itself. */
function angling(caught?: Catch) {
  // `waterside` calls this only when a cord is at hand, so there is one here. It stays fixed for
  // this drawing, and `cast` checks that it is still the right one.
  const cord = cordAtHand()!;
  // A cord that is already on the rod tells its remaining casts. With none left on it, a new one
  // would come from the bag, so the number owned is told instead.
  const ready = castsLeft(cord)
    ? `Rigged: ${nameOf(cord)} (${castsLeft(cord)} casts left)`
    : `Ready: ${nameOf(cord)} (Owned: ${G.state.consumables[cord.id]})`;
  const told = h("p", { class: "told" }, ready, " · ", `+${round(cord.rare * 100)}% Rare`);
  const deed = h("button", { class: "btn gold big wide" });
  const place = water(caught);
  const spot = h("div", { class: "angling" }, place, overDoor(), told, bar(0), deed);
  // What a tap does at this stage. It is undefined while there is nothing to do, and button and
  // water both go through it.
  let act: (() => void) | undefined;

  // Stage, label, action and the disabled state change here together, so the button can never be
  // pressed without an action behind it. Without a text the line above the button keeps its last
  // words.
  const show = (stage: string, label: string, next?: () => void, text?: string) => {
    spot.className = `angling ${stage}`;
    deed.textContent = label;
    deed.disabled = !next;
    act = next;
    if (text) told.textContent = text;
  };
  const tap = () => act?.();
  deed.addEventListener("click", tap);
  // The water counts only during a bite. At other stages a touch on the picture would otherwise
  // start a cast by accident.
  place.addEventListener("pointerdown", () => spot.matches(".bite") && tap());
  show("", "🌊 Cast Line", cast);
  return spot;

  /** Who has left, or sees something else by now, loses nothing. */
  function later(ms: number, next: () => void) {
    // A closed or redrawn window no longer holds this element, so the step is skipped and no cast
    // is used up. The timer is returned so that a haul can stop it.
    return setTimeout(() => spot.closest(".open") && next(), ms);
  }

  function cast() {
    // The cord is asked for again, since it may have been used up after this view was drawn.
    // Comparing the objects themselves works only as long as `cordAtHand` gives the same one for
    // the same cord.
    const now = cordAtHand();
    if (now !== cord || !rig(cord)) {
      G.ui.rerender(); // the last one has frayed
      return G.toast(`Requires a ${nameOf(cord)} to cast!`, "bad");
    }
    // The trophy of the cast before would otherwise hang over the water during this one.
    place.querySelector(".trophy")?.remove();
    // Read only after `rig` has put the cord on the rod; before that a fresh cord would show no
    // casts left.
    const text = `Casting ${nameOf(cord)}... (${castsLeft(cord)} casts left)`;
    show("cast", "Waiting for a nibble...", undefined, text);
    // Both ends of the span can be drawn: the fish bites after 950 ms at the earliest and 2349 ms
    // at the latest.
    later(randInt(...BITE_MS), bite);
  }

  function bite() {
    // A fish that slips uses up a cast just as a landed one does. "Cast Again" does not cast by
    // itself but redraws, so that the view can turn to the cord now at hand, or to the offer of
    // twine if that was the last cast.
    const away = later(HOLDS_MS, () => {
      fray();
      show("", "Cast Again", () => G.ui.rerender(), "The catch slipped loose...");
    });
    // Not every browser can vibrate, so a missing function is passed over.
    navigator.vibrate?.(BUZZ_MS);
    show("cast bite", "🎣 HAUL CATCH!", () => haul(away), "💥 TUG ON THE LINE! HAUL IT IN!");
  }

  function haul(away: ReturnType<typeof setTimeout>) {
    // The slip has to be stopped before the catch is landed, as `land` already counts the cast and
    // a later `fray` would count it twice.
    clearTimeout(away);
    const { name, xp } = land(cord);
    // The redrawing comes after `land`, because the trophy is read from the log that the catch has
    // just entered. It replaces this whole view, so the next cast starts from a fresh one.
    G.ui.rerender();
    G.toast(`Caught ${name}! (+${xp} Wharf XP)`, "good");
  }
}

function basket() {
  // Catches without a price in amber, such as the coffer, cannot be traded and stay out. So do
  // fish that the player has none of, as a missing count is not greater than 0.
  const fish = CATCHES.filter(({ id, amber }) => amber && G.state.mats[id] > 0);
  return section(
    "Catch Basket -> Trade for Reef Amber",
    fish.length ? fish.map(offer) : empty("Catch basket is empty. Cast your cord above!"),
  );
}

function offer(fish: Catch) {
  const { id, name, amber } = fish;
  // The count is kept from the drawing, since after the trade the store holds 0 and the toast
  // could no longer tell how many were sold.
  const count = G.state.mats[id];
  const sell = () => {
    // `trade` takes all fish of the kind and gives the amber earned. If that is nothing, the
    // window is still redrawn but no toast appears.
    const total = trade(fish);
    G.save();
    G.ui.rerender();
    if (total) G.toast(`Traded ${count} ${name} for ${total} Reef Amber!`, "good");
  };
  return row({
    image: cell(picture(G.matIconSrc(id))),
    name: [name, " ", `(×${count})`],
    note: `Trades for ${amber} Reef Amber each (${count * amber} total)`,
    deed: button(`Trade All (+${count * amber} Amber)`, sell, "wide"),
  });
}

function shop(wharf: Building) {
  const { consumables } = G.state;
  return [
    front(wharf, "Amber up front. The sea gives credit; I have seen what it takes back."),
    h("p", { class: "note" }, `Held Reef Amber: ${amber()}`, " · ", `Gold: ${fmt(G.state.player.gold)}`),
    LINES.map((cord) => {
      const { id, gold, amber = 0, desc } = cord;
      const name = nameOf(cord);
      // A cord with a price in gold costs gold alone; only without one does the amber price count.
      // The label of the button makes the same choice.
      const price: Amounts = gold ? { gold } : { mats: { coral: amber } };
      const take = () => {
        G.gain({ consumables: { [id]: 1 } });
        G.toast(`Purchased ${name}!`, "good");
      };
      return row({
        image: cell(picture(G.consumableIconSrc(id), [], G.CONSUMABLES[id].filter)),
        name: consumables[id] ? [name, " ", `(${consumables[id]})`] : name,
        note: desc,
        deed: priceButton(gold ? `${gold}●` : `${amber} Amber`, price, take),
      });
    }),
    WARES.map(({ id, name, desc, amber, gives }) =>
      row({
        image: cell(picture(id ? G.consumableIconSrc(id) : "aeon/chest")),
        name,
        note: desc,
        deed: priceButton(`${amber} Amber`, { mats: { coral: amber } }, () => {
          // `gives` is called only now, after the payment, so each coffer is filled afresh. The
          // amber spent then comes back as rank XP, 15 for a coffer, whereas the cords above bring
          // none.
          G.gain(gives());
          G.guilds.addXp("angler", amber);
          G.toast(`Acquired ${name}!`, "good");
        }),
      }),
    ),
  ];
}
