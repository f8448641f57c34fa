/** Forms of what comes from outside: what another player, or any client of the server, may say. */
import * as v from "valibot";

/** A number as JSON writes it: 1e999 would be read as endless. */
export const amount = v.pipe(v.number(), v.finite());

export const count = v.pipe(amount, v.integer(), v.minValue(0));

/** A text of a usual length: a name, an id. */
export const word = v.pipe(v.string(), v.maxLength(200));

/** By which a server knows somebody or something: many count them. It goes back as it came. */
export const serverId = v.union([word, count]);
export type ServerId = v.InferOutput<typeof serverId>;

/** A text of any length: of a longer one only the beginning is kept. */
export const beginning = (most: number) =>
  v.pipe(
    v.string(),
    v.transform((text) => text.slice(0, most)),
  );

/** The name by which a table of the game or a record knows something. */
export const id = v.pipe(v.string(), v.regex(/^[\w:.-]{1,60}$/));

/** What somebody or something is called: of a longer name the others see the beginning. */
export const shownName = v.pipe(
  word,
  v.transform((name) => name.slice(0, 40)),
);

export const heroLevel = v.pipe(count, v.minValue(1), v.maxValue(300));

/** The mightiest foes stand some 40 levels above the highest hero. */
export const foeLevel = v.pipe(count, v.minValue(1), v.maxValue(350));

export const foeRank = v.picklist(["normal", "berserk", "risen", "boss", "dungeonBoss", "raid"]);

export const tier = v.pipe(count, v.minValue(1), v.maxValue(11));

/** Something that may be missing; what has another form counts as missing. */
export const ifSound = <Form extends v.GenericSchema>(form: Form) => v.fallback(v.optional(form), undefined);

/** A record all of whose fields may be missing, each for itself. */
export function soundParts<Entries extends v.ObjectEntries>(entries: Entries) {
  const parts = Object.entries(entries).map(([key, form]) => [key, ifSound(form)]);
  return v.object(
    Object.fromEntries(parts) as { [Key in keyof Entries]: ReturnType<typeof ifSound<Entries[Key]>> },
  );
}

/** A list, without what has another form. */
export function listOf<Form extends v.GenericSchema>(form: Form) {
  return v.pipe(
    v.array(v.unknown()),
    v.transform((all) =>
      all.flatMap((one) => {
        const { success, output } = v.safeParse(form, one);
        return success ? [output] : [];
      }),
    ),
  );
}

/** A position on the globe. */
export const place = v.tuple([
  v.pipe(amount, v.minValue(-90), v.maxValue(90)),
  v.pipe(amount, v.minValue(-180), v.maxValue(180)),
]);

/** The name of a picture of ours: it leads nowhere else. */
export const pictureName = v.pipe(v.string(), v.regex(/^\w{1,60}$/));

/** Colours of a picture, in the few words that cannot hide it, stretch it or fetch anything. */
export const tint = v.pipe(
  v.string(),
  v.regex(
    /^(none|((hue-rotate|saturate|brightness|contrast|sepia|grayscale)\(-?[\d.]{1,8}(deg|%)?\) ?){1,6})$/,
  ),
);
