/** The language of special effects. Gear and gems carry them as one line of text, cut into clauses. */
import { EFFECTS, ELEMENT_EFFECTS, ELEMENT_WORDS, GIFTS } from "./gear-effects";

/** What a clause means. */
export type Effect =
  /** "+Skill: Herald's Muster" for the hero, "+Follower/Summon Spell: …" for those who fight beside him. */
  | { skill: string; forAllies: boolean; condition?: string }
  | (Known & { value: number | true; condition?: string });

interface Known {
  /** The field of the records that it adds to. */
  field: string;
  element?: string;
  /** Only the largest counts. */
  largest?: number;
  unsigned?: true;
}

const SKILL = /^\+(follower\/summon )?(?:skill|spell):\s*(.+?)\s*(?:\(([^)]*)\))?$/i;
const SHARE = /^(.+?):\s*([+-]?\d+(?:\.\d+)?)%\s*(?:\(([^)]*)\))?$/;
const NUMBER = "([+-]?\\d+(?:\\.\\d+)?)";

const elementId = (word: string) => (word === "Earth" ? "earthen" : word.toLowerCase());

/** Every name of a share, as texts write it. */
const NAMES: [name: string, what: Known][] = [
  ...EFFECTS.flatMap(([field, { label, unsigned }]) =>
    namesOf(label).map((name): [string, Known] => [name, { field, unsigned }]),
  ),
  ...Object.entries(ELEMENT_EFFECTS).flatMap(([field, { label }]) =>
    ELEMENT_WORDS.flatMap((word) =>
      namesOf(label).map((name): [string, Known] => [`${word} ${name}`, { field, element: elementId(word) }]),
    ),
  ),
];
export const EFFECT_NAMES = NAMES.map(([name]) => name);

const BY_NAME = new Map(NAMES.map(([name, what]) => [name.toLowerCase(), what]));
const OPEN_NAMES = NAMES.filter(([name]) => name.includes("…")).map(
  ([name, what]) => [new RegExp(`^${name.replace("…", ".*")}$`, "i"), what] as const,
);
const FORMS = EFFECTS.flatMap(([field, { form, worth = Number, largest }]) => {
  if (!form) return [];
  const source = form.replaceAll(" ", "\\s*").replace("#", NUMBER);
  const pattern = new RegExp(`^${source}(?:\\s*\\(([^)]*)\\))?`, "i");
  return { pattern, worth, known: { field, largest } };
});

function namesOf(label = "") {
  return label ? label.split("|") : [];
}

/** Takes one clause apart; null when it does nothing. */
export function readEffect(clause: string): Effect | null {
  const text = clause.trim();
  const skill = SKILL.exec(text);
  if (skill) return { skill: skill[2], forAllies: !!skill[1], condition: skill[3] };
  for (const [field, { label }] of Object.entries(GIFTS)) {
    if (text.toLowerCase() === `+${label.toLowerCase()}`) return { field, value: true };
  }
  for (const { pattern, worth, known } of FORMS) {
    const found = pattern.exec(text);
    if (found) return { ...known, value: worth(Number(found[1] ?? 100)), condition: found[2] };
  }
  const share = SHARE.exec(text);
  const known = share && named(share[1].trim());
  if (!known) return null;
  const value = Number(share[2]) / 100;
  return { ...known, value: known.unsigned ? Math.abs(value) : value, condition: share[3] };
}

function named(name: string) {
  return BY_NAME.get(name.toLowerCase()) ?? OPEN_NAMES.find(([pattern]) => pattern.test(name))?.[1];
}
