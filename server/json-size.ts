/** What one request may be made of: several times the greatest hero, and read in some 50 ms. */
const MOST = { depth: 50, values: 200_000, text: 100_000, kinds: 15_000 };

const [QUOTE, COMMA, COLON, BACKSLASH] = [...'",:\\'].map((sign) => sign.charCodeAt(0));
const [OPEN_LIST, OPEN_RECORD, END_LIST, END_RECORD] = [..."[{]}"].map((sign) => sign.charCodeAt(0));

/**
 * Whether a JSON text unpacks to something of a sound size, told before anything of it is built. Records with
 * keys that no other record has are dear: the engine learns each new kind by itself.
 */
export function isModest(json: Uint8Array) {
  const met = new Uint8Array(2 ** 16);
  /** For each record around the present place: a mark of the keys so far. */
  const marks = new Int32Array(MOST.depth + 1);
  let [depth, values, kinds, from, to] = [0, 0, 0, 0, 0];
  for (let i = 0; i < json.length; i++) {
    const sign = json[i];
    if (sign === QUOTE) {
      from = i + 1;
      while (++i < json.length && json[i] !== QUOTE) if (json[i] === BACKSLASH) i++;
      to = i;
      if (to - from > MOST.text) return false;
    } else if (sign === COMMA) values++;
    else if (sign === COLON) {
      let mark = marks[depth];
      for (let n = from; n < to; n++) mark = Math.imul(mark ^ json[n], 0x01000193);
      marks[depth] = mark;
      mark = (mark ^ (mark >>> 15)) & 0xffff;
      if (!met[mark]) kinds++;
      met[mark] = 1;
    } else if (sign === OPEN_LIST || sign === OPEN_RECORD) {
      values++;
      if (++depth > MOST.depth) return false;
      marks[depth] = SEED;
    } else if (sign === END_LIST || sign === END_RECORD) depth--;
  }
  return values <= MOST.values && kinds <= MOST.kinds;
}

/** Nobody can choose keys that look alike here. */
const SEED = Math.floor(Math.random() * 2 ** 31);
