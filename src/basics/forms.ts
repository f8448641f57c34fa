/** Forms of what comes from outside: what another player, or any client of the server, may say. */
import * as v from "valibot";

/** A number as JSON writes it: 1e999 would be read as endless. */
export const amount = v.pipe(v.number(), v.finite());

export const count = v.pipe(amount, v.integer(), v.minValue(0));

/** A text of a usual length: a name, an id. */
export const word = v.pipe(v.string(), v.maxLength(200));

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
