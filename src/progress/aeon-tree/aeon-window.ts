/** The window of the Aeon Tree: the stars of the week, and what one of them holds. */

import { several } from "../../basics/numbers";
import { $$, type Child, h } from "../../basics/page-elements";
import { daysAndHours, MINUTE, shortTime, weekEnd } from "../../basics/time";
import { G } from "../../registry";
import { button, buttonRow, picture, row, section, timeUntil, wayOut } from "../../ui/parts";
import { type SkyPlace, skyView } from "./sky-view";
import { showAeonItemModal } from "./star-find";
import { type AeonGrantResult, describe, icon, label } from "./star-rewards";
import { type AeonStar, CONSTELLATIONS, CORE, MAP, namePlace } from "./stars";
import { aeonState, type StarState, stateOf, tryUnlock } from "./tree";

declare module "../../registry" {
  interface Screens {
    aeon(): void;
  }
  interface Ui {
    _sky: SkyPlace;
  }
}

/**
 * Added to the zoom or taken from it, unlike the wheel, which multiplies. The sky view keeps the
 * result within its limits.
 */
const ZOOM_STEP = 0.15;
/** On the map: half a star, half a letter of its words, and how far they stand from it. */
const [STAR_PX, LETTER_PX, WORDS_AWAY] = [24, 4, 34];
/** The light runs to the star, and it catches fire, before its gift is shown. */
const IGNITION_MS = 1000;

export function install() {
  // Without a corner the first look is centred on the map. The sky view writes zoom and corner
  // back into this same object, so a redraw of the window finds the place where the player left
  // it.
  G.ui._sky = { zoom: 0.8 };
  G.screens.aeon = () =>
    G.ui.modal("Aeon Tree", [{ key: "t", label: "Aeon Tree", render }], null, {
      sub: "The weekly tree of stars",
    });
}

/**
 * Builds the sky with its purses and zoom buttons, then the running blessings, if there are any.
 */
function render(body: HTMLElement) {
  const { seeds, week } = aeonState();
  const sky = skyView(starMap(), G.ui._sky);
  const blessings = G.aeon.getBuffObjects();
  body.append(
    h(
      "div",
      { class: "aeon-tree" },
      h(
        "div",
        { class: "firmament" },
        sky.view,
        h(
          "div",
          { class: "at-head" },
          purse("seed", seeds, "Aeon Seeds"),
          purse("shard", G.aeon.shards(), "Star Shards"),
        ),
        h("p", { class: "at-fade" }, timeUntil(weekEnd(week), fading)),
        h(
          "div",
          { class: "at-zoom" },
          orb("+", "Zoom in", () => sky.zoomBy(ZOOM_STEP)),
          orb("−", "Zoom out", () => sky.zoomBy(-ZOOM_STEP)),
        ),
      ),
      blessings.length > 0 &&
        section("⏳ Active Timed Star Blessings (3h Duration)", blessings.map(blessingRow)),
      h(
        "p",
        { class: "closing" },
        "Aeon Seeds come from Daily Rewards. Star Shards come from bosses and dungeons and open the rarest stars. All active 3h boosts are also displayed in your Character Menu & Map HUD.",
      ),
    ),
  );
  // Must come after the append: it measures the view and scrolls it, and an element outside the
  // page has no size and cannot be scrolled.
  sky.show();
}

function fading(left: number) {
  return `The stars fade in ${daysAndHours(left)}. New rewards every week. Drag to explore, tap a star.`;
}

function purse(coin: string, count: number, word: string) {
  return h(
    "span",
    { class: `held ${coin}` },
    picture(`aeon/${coin}`),
    h("span", {}, h("b", {}, count), " ", word),
  );
}

function orb(sign: string, name: string, act: () => void) {
  return h("button", { class: "orb", "aria-label": name, onclick: act }, sign);
}

function blessingRow(blessing: ReturnType<typeof G.aeon.getBuffObjects>[number]) {
  // Rounded to whole minutes but never below one, so a blessing with 20 seconds left shows 1
  // minute and not 0.
  const minutes = Math.max(1, Math.round((blessing.until! - Date.now()) / MINUTE));
  return row({
    image: picture(blessing.icon!, [], blessing.filter),
    name: blessing.title,
    note: blessing.bonusText,
    deed: h("span", { class: "chip" }, shortTime(minutes)),
    onTap: () => G.inspectBuff(blessing),
  });
}

// ---------- The map ----------

function starMap() {
  // Each star's state is read once, so its line and its button agree within one drawing.
  const stars = G.aeon.tree().map((star) => ({ star, state: stateOf(star) }));
  // The same lines go into the drawing twice, once for the glow and once for the line itself. A
  // star's id therefore marks two paths and one button.
  const ways = stars.map(({ star, state }) => way(star, state)).join("");
  return h(
    "div",
    { class: "at-map" },
    h("div", { class: "at-figures" }),
    h("div", {
      class: "at-ways",
      html: `<svg viewBox="0 0 ${MAP} ${MAP}"><g class="glow">${ways}</g><g>${ways}</g></svg>`,
    }),
    CONSTELLATIONS.map((one) => {
      // The place alone goes to at(); the turn is applied separately, as a rotation.
      const { x, y, turn } = namePlace(one);
      return h(
        "b",
        { class: "at-name", style: { ...at({ x, y }), "--c": one.color, rotate: `${turn}deg` } },
        one.name,
      );
    }),
    h("span", { class: "at-core", style: at(CORE) }, picture("aeon/seed")),
    stars.map(({ star, state }) => starButton(star, state)),
  );
}

const at = ({ x, y }: { x: number; y: number }) => ({ left: `${x}px`, top: `${y}px` });

/**
 * A line runs from the parent to the star and carries the star's state and colour, so it lights up
 * together with the star it leads to.
 */
function way({ id, c, parent, x, y }: AeonStar, state: StarState) {
  const line = [parent.x, parent.y, x, y].map((n) => n.toFixed(1));
  return `<path class="${state}${state === "done" ? " on" : ""}" data-star="${id}" style="--c: ${c.color}" d="M${line[0]} ${line[1]}L${line[2]} ${line[3]}"/>`;
}

/** The words of a star stand under it, unless they would hide another one there. */
function isToldAbove({ id, parent, x, y, rw }: AeonStar) {
  // Half the width of the words plus half a star. A label of ten letters reaches 24 + 4 × 10 = 64
  // pixels to either side.
  const reach = STAR_PX + LETTER_PX * label(rw).length;
  // The star itself and its parent do not count as neighbours that could be hidden.
  const others = G.aeon.tree().filter((other) => other.id !== id && other.id !== parent.id);
  // Given the height at which the words would stand, tells whether another star lies within reach
  // sideways and less than 32 pixels above or below.
  const isTaken = (words: number) =>
    others.some((other) => Math.abs(other.x - x) < reach && Math.abs(other.y - words) < STAR_PX + 8);
  // The words move up only if the place below is taken and the one above is free. When both are
  // taken they stay below.
  return isTaken(y + WORDS_AWAY) && !isTaken(y - WORDS_AWAY);
}

function starButton(star: AeonStar, state: StarState) {
  const { id, c, rw } = star;
  const image = picture(icon(rw));
  // The map is larger than the view, so the browser may put off loading pictures that are far from
  // sight.
  image.loading = "lazy";
  return h(
    "button",
    {
      class: `at-node ${state}${rw.rare ? " rare" : ""}${isToldAbove(star) ? " told-above" : ""}`,
      "data-star": id,
      style: { ...at(star), "--c": c.color },
      // Hands over the star object itself, which light() later looks for in the tree.
      onclick: () => showStar(star),
    },
    h("i"),
    image,
    h("span", {}, label(rw)),
  );
}

// ---------- One star ----------

function showStar(star: AeonStar) {
  const { c, rw } = star;
  // Read when the leaf opens and not refreshed while it stays open, so light() and tryUnlock have
  // to check again.
  const state = stateOf(star);
  G.ui.popup(
    (body) =>
      body.append(
        h(
          "div",
          { class: "star-leaf", style: { "--c": c.color } },
          h("span", { class: rw.rare ? "at-pop-ico rare" : "at-pop-ico" }, picture(icon(rw))),
          h("h2", {}, label(rw)),
          h("p", { class: "dim" }, c.name),
          h("p", {}, describe(rw)),
          h("p", { class: "price" }, priceLine(star, state)),
          buttonRow(wayOut(), state === "open" && button("Light the star", () => light(star), "gold")),
        ),
      ),
    { dim: true },
  );
}

/**
 * A star that costs no shards drops out of the list, so its price names the seeds alone, without a
 * plus sign. A locked star still shows its price, followed by what is needed first.
 */
function priceLine({ seeds, shards }: AeonStar, state: StarState): Child {
  if (state === "done") return "Already lit this week.";
  const price = [several(seeds, "Aeon Seed"), shards && several(shards, "Star Shard")].filter(Boolean);
  return `Cost: ${price.join(" + ")}${state === "locked" ? " (light the star before it first)" : ""}`;
}

/**
 * Pays for the star, closes the leaf, redraws the window and only then starts the ignition.
 */
function light(star: AeonStar) {
  const leave = () => {
    G.ui.closePopup();
    G.ui.rerender();
  };
  // The comparison is by identity, so tree() has to hand out the same objects for as long as a
  // week lasts.
  if (!G.aeon.tree().includes(star)) return leave(); // a new week has begun over the open leaf
  const gift = tryUnlock(star);
  // On a refusal the leaf stays open, and the reason is told by tryUnlock in a toast.
  if (!gift) return;
  // Has to run before the marks are set, because the redraw replaces the buttons and paths, and
  // marks on the old ones would vanish with them.
  leave();
  // Finds both paths and the button of the star. A pathLength of 1 lets dashes be measured as a
  // share of the line, so one animation fits lines of every length.
  for (const part of $$(`[data-star="${star.id}"]`)) {
    if (part.matches("path")) part.setAttribute("pathLength", "1");
    part.classList.add("new");
  }
  // The gift already belongs to the hero by now; only its showing waits for the light.
  setTimeout(() => present(gift, star), IGNITION_MS);
}

/**
 * A result holds either one piece of gear, which gets its own window, or a list of simple finds
 * shown under the constellation's name.
 */
function present(gift: AeonGrantResult, star: AeonStar) {
  if ("item" in gift) showAeonItemModal(gift.item, star);
  else G.ui.showFoundModal("Aeon Star Lit!", star.c.name, gift.items);
}
