/** Archons who ask: the guardian of the vault, and monsters that let the wise pass. */
import { chance, pick, randInt, shuffled } from "../../basics/chance";
import { h } from "../../basics/page-elements";
import { G, provide } from "../../registry";
import { button, niche, picture, wayOut } from "../../ui/parts";
import { onFloorAfter } from "../floor-fights";
import { ask, isAsked, say } from "../floor-screen";
import { species } from "../floors";
import { tierOf } from "../runs";
import { goldOf, onceAt } from "./finds";
import type { CatacombEntity, ExitKind } from "./floor";

declare module "../../registry" {
  interface Crawl {
    /** The hero has beaten the wardens of the vault's Archon, and comes back to another question. */
    asksAgain: boolean;
    /**
     * Needs an open run whose floor holds a statue.
     */
    askAgain(): void;
    /** Opens the question of an Archon. */
    riddle(archon: CatacombEntity): void;
    answer(archon: CatacombEntity, isRight: boolean): void;
    /** The Archon of the vault falls: nothing else opens the exit. */
    statueDown(statue: CatacombEntity): void;
  }
}

declare module "../../save/save-record" {
  interface SaveState {
    /** The places of the riddles that the catacombs have asked. */
    riddleSeen?: number[];
  }
}

const REVENGE_MS = 600;
const WARDENS_MS = 700;
const FALL_MS = 350;
/** So long the words before are read. */
const READING_MS = 1500;
/**
 * Each text ends the sentence "The Archon crumbles, and ...", hence the small first letters. The
 * Record type demands a text for every kind of exit.
 */
const OPENED: Record<ExitKind, string> = {
  gate: "the colossal gate of light grinds open!",
  down: "the stairway down lies open!",
  up: "the stairway of light lies open!",
  portal: "the portal awakens!",
  abyss: "space tears open into a black vortex!",
};

export function install() {
  provide(G.crawl, { asksAgain: false, askAgain, riddle, answer, statueDown });
}

/**
 * This one test decides on the wording, on who attacks, on the size of the reward and on whether
 * the exit opens.
 */
const isGuardian = ({ k }: CatacombEntity) => k === "statue";
const nameOf = ({ mid }: CatacombEntity) => G.monsterDef(mid)?.name ?? "Archon";

/**
 * An Archon that is done, or a question already open, makes this do nothing, so walking against it
 * again stacks no windows.
 */
function riddle(archon: CatacombEntity) {
  if (archon.done || isAsked("crawl")) return;
  const [question, right, wrong] = G.RIDDLES[questionOf(archon)];
  // The order changes with each opening. The right answer is recognised by its text, so no wrong
  // answer of the same riddle may have the same words.
  const answers = shuffled([right, ...wrong]).map((text) =>
    button(
      text,
      () => {
        // The window goes first, so that nothing the answer sets off meets an open question.
        leave();
        G.crawl.answer(archon, text === right);
      },
      "wide answer",
    ),
  );
  // Here `window` is the element of the question, not the browser's global. It is declared after
  // this function, which works because leave runs only on a tap, when ask has returned.
  const leave = () => window.remove();
  const window = ask(
    "crawl",
    faceOf(archon),
    h(
      "h2",
      {},
      isGuardian(archon)
        ? "ARCHON, GUARDIAN OF THE WAY"
        : `${nameOf(archon).toUpperCase()}, ARCHON OF THE DEEP`,
    ),
    h(
      "p",
      { class: "dim" },
      isGuardian(archon)
        ? "Answer truly and the Archon falls and the way opens. Answer wrong and it sends its wardens, then asks again."
        : "Answer as one who knows and it lets you pass. Answer wrong and it attacks.",
    ),
    h("p", { class: "question" }, question),
    answers,
    wayOut("Turn back", "quiet", leave),
  );
  window.style.setProperty("--light", G.crawl.run!.crawl!.exit.col);
}

/**
 * Where the definition names no sprite, the picture goes by the monster's id.
 */
function faceOf(archon: CatacombEntity) {
  const { sprite } = G.monsterDef(archon.mid) ?? {};
  return niche(
    isGuardian(archon)
      ? picture("dungeon/statue")
      : picture(`monsters/${sprite ?? archon.mid}`, "monsters/imp", G.variantFilter({ mid: archon.mid })),
    { look: "small" },
  );
}

/** An Archon keeps its question until it is answered, and nothing is asked twice before all was asked. */
function questionOf(archon: CatacombEntity) {
  // Looks up the riddle instead of testing the number, so place 0 counts, and a place that is not
  // in the list leads to a new draw.
  if (G.RIDDLES[archon.qi!]) return archon.qi!;
  const asked = (G.state.riddleSeen ?? []).filter((nth) => nth < G.RIDDLES.length);
  const all = [...G.RIDDLES.keys()];
  const left = all.filter((nth) => !asked.includes(nth));
  archon.qi = pick(left.length ? left : all);
  // With three riddles and [0, 2] seen, 1 is left and the list becomes [0, 2, 1]. The next draw
  // finds none left, takes any of the three, say 2, and the list starts again as [2].
  G.state.riddleSeen = [...(left.length ? asked : []), archon.qi];
  // Saved before the question is shown, so that loading the game anew does not exchange it for
  // another.
  G.save();
  return archon.qi;
}

function answer(archon: CatacombEntity, isRight: boolean) {
  // Cleared after right and wrong answers alike: whoever failed gets a newly drawn question next
  // time.
  archon.qi = undefined;
  if (isRight) letPass(archon);
  else if (isGuardian(archon)) callWardens(archon);
  else {
    say("crawl", `"You do not know yourself!" The ${nameOf(archon)} attacks!`);
    onFloorAfter(REVENGE_MS, "crawl", () => G.crawl.fight(archon));
  }
  G.save();
}

function callWardens(statue: CatacombEntity) {
  // Drawn once and before anything else, so that the words and the later fight agree; the tests
  // count on this being the first draw.
  const isPack = chance(0.5);
  const told = isPack
    ? "A pack of wardens answers the call of the Archon!"
    : "A warden steps out of the shadow of the statue!";
  say("crawl", `"You do not know yourself!" ${told}`);
  const { id: mid } = pick(species(false));
  const pack = isPack ? randInt(3, 4) : 0;
  // The warden is made up for this fight at the statue's place and is not added to the floor's
  // entities. The statue goes along as `warden`, and a pack of 0 means that one comes alone.
  onFloorAfter(WARDENS_MS, "crawl", () =>
    G.crawl.fight({ k: "m", x: statue.x, y: statue.y, mid }, true, { warden: statue, pack }),
  );
}

function askAgain() {
  // Cleared before the question opens, so that one victory brings one question.
  G.crawl.asksAgain = false;
  say("crawl", '"Again, child of the Kenoma..." The Archon asks once more.');
  G.crawl.riddle(G.crawl.run!.crawl!.ents.find(isGuardian)!);
}

function letPass(archon: CatacombEntity) {
  const run = G.crawl.run!;
  const tier = tierOf(run);
  const reward = isGuardian(archon)
    ? { gold: goldOf(run, 3), orns: 4 * tier }
    : { gold: goldOf(run, 1.5), orns: 2 * tier };
  // The key made from the run and this Archon goes with the reward, so that it can be told from
  // one given before.
  G.gain(reward, onceAt(run, archon));
  const farewell = isGuardian(archon) ? "" : `The ${nameOf(archon)} fades into the dark. `;
  say("crawl", `"Pass, child of Light..." ${farewell}+${G.fmt(reward.gold)} gold, +${reward.orns} Gnosis`);
  // The guardian is marked as done in statueDown, together with the opening of the exit; another
  // Archon only fades and opens nothing.
  if (isGuardian(archon)) G.crawl.statueDown(archon);
  else Object.assign(archon, { done: 1, fade: Date.now() });
  G.toast("Riddle solved!", "good");
}

function statueDown(statue: CatacombEntity) {
  const floor = G.crawl.run!.crawl!;
  const now = Date.now();
  Object.assign(statue, { done: 1, fade: now });
  floor.unlocked = 1;
  // One pass frees the exit and, on the last floor, shows the hidden boss, all with the same time
  // as the statue's fall.
  for (const one of floor.ents) {
    if (one.locked || one.hidden) Object.assign(one, { locked: 0, hidden: 0, appear: now });
  }
  G.crawl.updSeals();
  // The open way is saved before the delayed effects, so leaving during them loses nothing.
  G.save();
  const { kind, col } = floor.exit;
  const told = floor.ents.some(({ k, done }) => k === "b" && !done)
    ? "The Archon crumbles... and the guardian of the depths rises before the last gate!"
    : `The Archon crumbles, and ${OPENED[kind]}`;
  onFloorAfter(FALL_MS, "crawl", () => G.crawl.flash(col, 1100));
  // Both delays count from the fall, so the words come 1150 ms after the flash. They are dropped
  // if the floor is blocked by then.
  onFloorAfter(READING_MS, "crawl", () => !G.crawl.blocked && say("crawl", told));
}
