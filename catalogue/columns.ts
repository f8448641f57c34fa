// What a column of a list may hold. Each kind turns the text of a cell into what the rules need, or says what is
// allowed there.

import * as v from "valibot";
import { EFFECT_NAMES, readEffect } from "../src/traits/effect-text";

export type Column<Value = unknown> = v.GenericSchema<string, Value>;
type Columns = Record<string, Column>;
type Value<C extends Column> = v.InferOutput<C>;

/** The words by which lines name each other: the keys of every list, filled before the first line is read. */
export const KNOWN = new Map<string, Set<string>>();

const MOST_TOLD = 24;

/** A display text. */
export const text = (most: number, least = 1) =>
  v.pipe(
    v.string(),
    v.minLength(least, ({ input }) => `has ${input.length} letters; at least ${least}`),
    v.maxLength(most, ({ input }) => `has ${input.length} letters; at most ${most}`),
    v.check((words) => !/ {2}| [,.;:!?]/.test(words), "has a space too many"),
  );

/** The name of a line in other lines and in saves. */
export const key = v.pipe(v.string(), v.regex(/^[a-z][a-z0-9_]*$/, "is no key: small letters, digits and _"));

export const whole = (lowest: number, highest: number) =>
  number(/^[+-]?\d+$/, lowest, highest, "a whole number");
export const decimal = (lowest: number, highest: number) =>
  number(/^[+-]?\d+(\.\d+)?$/, lowest, highest, "a number");
export const tier = whole(1, 10);
/** "15%" is 0.15. */
export const percent = v.pipe(
  v.string(),
  v.regex(/^[+-]?\d+(\.\d+)?%$/, "is no share; write it like 15%"),
  v.transform((word) => Number((Number.parseFloat(word) / 100).toFixed(4))),
);

function number(form: RegExp, lowest: number, highest: number, what: string) {
  const allowed = `is not ${what} from ${lowest} to ${highest}`;
  const fits = (word: string) => form.test(word) && Number(word) >= lowest && Number(word) <= highest;
  return v.pipe(v.string(), v.check(fits, allowed), v.transform(Number));
}

export const oneOf = <const Word extends string>(words: readonly Word[]) =>
  v.pipe(
    v.string(),
    v.picklist(words, ({ input }) => mistyped(String(input), words)),
  );

/** The key of a line in another list. */
export const known = (list: string) =>
  v.pipe(
    v.string(),
    v.check(
      (word) => !!KNOWN.get(list)?.has(word),
      ({ input }) => `is not among the ${list}${guess(input, [...(KNOWN.get(list) ?? [])])}`,
    ),
  );

/** Words between blanks, or another separator. */
export const list = <C extends Column>(item: C, separator: string | RegExp = " ") =>
  v.pipe(
    v.string(),
    v.transform((cell) => cut(cell, separator)),
    v.array(item),
  );

/** A fixed number of words, each of its own kind; the example shows them. */
export const inOrder = <const Kinds extends [Column, ...Column[]]>(
  example: string,
  kinds: Kinds,
  separator: string | RegExp = " ",
) =>
  v.pipe(
    v.string(),
    v.transform((cell) => cut(cell, separator)),
    v.check((words) => words.length === kinds.length, `is not written like ${example}`),
    v.tuple(kinds),
  );

/** What each rank of a spell has, between slashes; the last part also stands for the ranks above. */
export const byRank = <C extends Column>(column: C) =>
  v.pipe(
    v.string(),
    v.transform((cell) => cell.split("/").map((part) => part.trim().replace(/^-$/, ""))),
    v.array(column),
  );

type Saying<Forms extends Columns> = {
  [Word in keyof Forms & string]: [Word, Value<Forms[Word]>];
}[keyof Forms & string];

/** The first word says what follows it: "heal 15%". */
export const saying = <Forms extends Columns>(forms: Forms, separator = " ") =>
  v.pipe(
    v.string(),
    v.transform((cell): string[] => {
      const [word, ...rest] = cell.split(separator);
      return [word, rest.join(separator).trim()];
    }),
    v.lazy((input) => {
      const [word] = input as string[];
      return v.tuple([oneOf(Object.keys(forms)), Object.hasOwn(forms, word) ? forms[word] : v.string()]);
    }),
  ) as Column<Saying<Forms>>;

/** Several of them: "heal 10%; regen 3". */
export const sayings = <Forms extends Columns>(forms: Forms) => list(saying(forms), ";");

/** Words in pairs, "att 90 def -60". */
export const pairs = <Forms extends Columns>(forms: Forms) =>
  v.pipe(
    v.string(),
    v.transform((cell): string[] => cell.match(/\S+( +\S+)?/g) ?? []),
    v.array(saying(forms)),
    v.transform((entries) => Object.fromEntries(entries as [string, unknown][])),
  ) as unknown as Column<{ [Word in keyof Forms]?: Value<Forms[Word]> }>;

/** The same kind for many first words. */
export const each = <const Word extends string, C extends Column>(words: readonly Word[], kind: C) =>
  Object.fromEntries(words.map((word) => [word, kind])) as Record<Word, C>;

const absent = v.pipe(
  v.string(),
  v.transform(() => undefined),
);
/** A cell that may be "-". */
export const maybe = <C extends Column>(column: C) =>
  v.lazy((cell) => (cell ? column : absent)) as unknown as Column<Value<C> | undefined>;

/** Special effects, as the pages of gear tell them: "Crit Damage: +5%; +Skill: Tremor III". */
export const effects = v.pipe(
  v.string(),
  v.transform((cell) => cut(cell, ";")),
  v.array(
    v.pipe(
      v.string(),
      v.check(
        // "Collateral Chance: +5% / Collateral Damage: +15%"
        (clause) => clause.split(/(?<=:.*) \/ /).every(isInForce),
        ({ input }) => `does nothing${guess(input.split(":")[0], EFFECT_NAMES)}`,
      ),
    ),
  ),
  v.transform((clauses) => clauses.join("; ")),
);

const PERK = /^(Bonded (Attack|Magic|Dexterity|Defense|Resistance|HP|Ward|Crit) \(\d+%\)|\+Ability: .+)$/;
/** What a companion's bond brings: "Bonded Crit (6%), Gold Bonus: +5%". */
export const perks = v.pipe(
  v.string(),
  v.transform((cell) => cut(cell, ",")),
  v.array(
    v.pipe(
      v.string(),
      v.check(
        (clause) => PERK.test(clause) || isInForce(clause),
        "is no perk; write it like Bonded Crit (6%), Gold Bonus: +5% or +Ability: Last Howl",
      ),
    ),
  ),
  v.nonEmpty("is empty"),
  v.transform((clauses) => clauses.join(", ")),
);

function isInForce(clause: string) {
  const effect = readEffect(clause);
  return !!effect && (!("skill" in effect) || !!KNOWN.get("skills")?.has(effect.skill));
}

/** The first word is all. */
export const nothing = v.literal("", "is one word too many");

const cut = (cell: string, separator: string | RegExp) =>
  cell
    .split(separator)
    .map((word) => word.trim())
    .filter(Boolean);

function mistyped(word: string, words: readonly string[]) {
  const allowed = words.length > MOST_TOLD ? "" : `; allowed: ${words.join(", ")}`;
  return `is not known here${guess(word, words)}${allowed}`;
}

function guess(word: string, words: readonly string[]) {
  const near = words
    .map((known) => ({ known, steps: distance(word, known) }))
    .sort((a, b) => a.steps - b.steps)[0];
  return near && near.steps <= Math.max(2, word.length / 3) ? ` (${near.known}?)` : "";
}

/** How many letters must change, come or go to make one word of the other. */
function distance(a: string, b: string) {
  let row = Array.from({ length: b.length + 1 }, (_, i) => i);
  for (let i = 1; i <= a.length; i++) {
    const next = [i];
    for (let j = 1; j <= b.length; j++) {
      next[j] = Math.min(next[j - 1] + 1, row[j] + 1, row[j - 1] + (a[i - 1] === b[j - 1] ? 0 : 1));
    }
    row = next;
  }
  return row[b.length];
}
