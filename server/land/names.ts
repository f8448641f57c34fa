/*
 * Gives streets, waters, greens and settlements their names from fixed lists, using nothing but
 * the place in the net and a number for the purpose. Streets step through their list in order,
 * other names are drawn singly, and names for wider land are drawn once for a whole square of
 * cells. No record is kept of names already given, so the same one can turn up in several places.
 * The length of a list enters every choice from it, so adding or removing an entry renames things
 * all over the map.
 */
import { draw, ROUND } from "./noise";

/**
 * Names are parted by commas or line ends, so none may contain a comma. Without the trim, the line
 * breaks inside the backticks would add an empty name at either end.
 */
const list = (text: string) => text.trim().split(/\s*[,\n]\s*/);

const STREETS = list(`
  Lantern Row, Ashmonger Street, Tallow Lane, Blind Lion Lane, Sophia's Stair, Candlewright Street, Thirteenth Bell
  Old Tide Street, Sleepers' Row, Wick Alley, Emberfall, Cinder Steps, Monad Yard, Silent Choir Lane, Glass Eel Street
  Saltmother Row, The Shambles of Iao, Moth Street, Waking Lane, Seven Seals Street, Quicksilver Row, Tin Nail Alley
  Pale Mirror Street, Widow's Lantern, Barbelo Street, First Thought Lane, Aeon Walk, Unlit Street, Gnostic Row
  Hollow Crown Street, Bonecarver Lane, Low Sphere Street, Candle Thief Alley, Serpent's Coil, Ladder Street
  Pearl Diver Row, Veil Street, Veilmender Lane, Rushlight Street, Forgotten Name Lane, Nightsoil Row, Ropewalk
  Ogdoad Street, Eighth Heaven Lane, Copper Rose Street, Toll of Horaios, Star Nail Street, Raven's Parley
  Feather Scale Lane, Weighhouse Street, Soot Angel Row, Wormwood Street, Chandlers' Rise, Tidewright Street
  Broken Halo Lane, Psalter Street, Inkhorn Alley, Sparkkeeper's Row, Dim Street, Little Kenoma, Mudlark Steps
  Nine Wells Street, Reliquary Lane, Owl Cloister, Moonwife Street, Basilisk Yard, Thorn Gate Street, Dreamless Row
  Harrow Street, Pilgrim's Elbow, Kneeling Lane, Whisper Cut, Gallows Thyme, Honeycomb Street, Deaf Bell Lane
  Salamander Row, Amber Street, Nail and Ladder, Drowned King Street, Oathbreaker's Alley, Ferryman's Rise
  Spindle Street, Weaver of Ash, Night Market Row, Third Lamp Street, Snuffer's Lane, Potter's Demiurge, Clay Street
  Gatewarden Street, Sleepless Lane, Beggar Saint Row, Hourglass Street, Sand Clock Alley, Marrow Street, Long Vigil
  Ebb Street, Flood Street, Neap Lane, Slack Water Row, Hymn Street, Leadenhall, Stormtin Street, Oak Seal Lane
  Crooked Spire Street, Mourner's Turn, Vesper Lane, Matins Lane, Compline Row, Exile Street, Returning Lane
`);

const LANES = list(`
  Barrow Lane, Hare's Lane, Ashfield Lane, Lychgate Lane, Old Tithe Lane, Sleeping Ox Lane, Reaper's Lane
  Wisp Lane, Cold Hearth Lane, Honey Lane, Three Crows Lane, Millrace Lane, Lambing Lane, Candlewood Lane
  Standing Stone Lane, Hermit's Lane, Hedgewitch Lane, Scarecrow Lane, Dew Lane, Foxfire Lane, Plough Star Lane
  Well of Names Lane, Broomstead Lane, Goosefoot Lane, Marl Lane, Hollow Yew Lane, Ember Barn Lane, Tallow Ox Lane
`);

const PATHS = list(`
  Anchorite's Path, Wolf Sister Path, Path of Small Lights, Mandrake Path, Lost Bell Path, Charcoal Burners' Path
  Nameless Path, Stag King's Path, Moss Cloister, Owl Light Path, Root Stair, Silphium Path, Whispering Path
  Ghost Deer Path, Sunken Way, Path of the Seventh Veil, Nightshade Path, Waking Path, Green Silence, Elder Path
`);

const ROADS = list(`
  Archon's Road, Road of the Seven Gates, Pilgrims' Road, Great Ash Road, Lantern Road, King's Tithe Road
  Old Moon Road, Salt Road, Road of Exiles, Sabaoth Road, Tide Road, Ember Road, Road to the Pleroma, Sophia's Road
  Demiurge Road, Iron Sphere Road, Bone Road, Long Candle Road, Amber Road, Road of the Unlit, Star Nail Road
`);

const QUAYS = list(`
  Ferrymen's Quay, Drowned Lantern Quay, Netmenders' Quay, Ebb Stairs, Tidewatch, Eelwives' Quay, Saltmother's Quay
  Silent Oar Quay, Coinless Quay, Heron Bank, Lanternfloat Bank, Bargemen's Walk, Floodmark, Washerwomen's Bank
`);

const BRIDGES = list(`
  Coinless Bridge, Bridge of Sparks, Unlit Bridge, Widow's Bridge, Veil Bridge, Seven Seals Bridge, Moth Bridge
  Bridge of Names, Drowned Bell Bridge, Ash Bridge, Sleepers' Bridge, Toll Bridge of Iao, Lantern Bridge, Low Bridge
`);

const RIVERS = list(`
  Lethane, Ashwater, Barbelane, Mirrow, Sorrowel, Veilwater, Eloane, Candleflow, Silver Iao, Ombre, Wakewater, Tharrow
`);

const BROOKS = list(`
  Wisp Brook, Cinder Brook, Pearl Beck, Moth Beck, Marrow Brook, Sleeper's Beck, Glass Brook, Hare Beck, Tin Brook
`);

const GREENS = list(`
  Garden of the First Thought, Sleepers' Garden, Aeon Green, Moth Garden, Lantern Green, Garden of Veils, Monad Green
  Pilgrims' Rest, Orchard of Ash, Nine Wells Green, Garden of Small Lights, Widow's Green
`);

const HEADS = list(`
  Ash, Candle, Raven, Tallow, Veil, Ember, Salt, Hollow, Thorn, Moth, Wick, Harrow, Lantern, Marrow, Sorrow, Wake, Gloam
  Barrow, Cinder, Pearl, Mourn, Elder
`);
const TAILS = list("mere, stead, wick, ford, moor, hallow, gate, combe, well, holt, haven, fell");

/**
 * Relies on `draw` staying from 0 up to but below 1; a full 1 would point past the end of the
 * list.
 */
const pick = (names: string[], i: number, j: number, purpose: number) =>
  names[Math.floor(draw(i, j, purpose) * names.length)];

/** One name for a wider land: cells in squares of 2, 4, 8 ... */
const share = (names: string[], i: number, j: number, bits: number, purpose: number) =>
  pick(names, (i & (ROUND - 1)) >> bits, j >> bits, purpose);

/** The n-th street of a cell; neighbouring cells begin elsewhere in the list, so that no name comes twice at a corner. */
export function streetName(i: number, j: number, n: number) {
  // The cell to the east begins 31 names further on, the one to the south 47, and the one to the
  // south-west 47 - 31 = 16. Cell (1, 1) with n = 3 takes index 31 + 47 + 3 = 81; larger sums
  // start over at the end of the list. The masks work because ROUND is a power of two, and they
  // give a column beyond the map's edge, even a negative one, the name of the column it stands
  // for.
  return STREETS[((i & (ROUND - 1)) * 31 + (j & (ROUND - 1)) * 47 + n) % STREETS.length];
}

/**
 * Each n makes a draw of its own, so unlike streets two lanes of a cell may get the same name.
 * From n = 100 on, lanes would share the draws of the paths.
 */
export const laneName = (i: number, j: number, n: number) => pick(LANES, i, j, 200 + n);
export const pathName = (i: number, j: number, n: number) => pick(PATHS, i, j, 300 + n);
/**
 * The purpose numbers from here on differ so that the choices do not follow one another; with a
 * shared number, two lists would be read at the same relative place.
 */
export const quayName = (i: number, j: number) => share(QUAYS, i, j, 1, 401);
export const bridgeName = (i: number, j: number, way: number) => pick(BRIDGES, i, j, 410 + way);
/**
 * Squares of 16 cells share a river name: columns 32 to 47 and rows 16 to 31 all become (2, 1).
 * Brooks use squares of 8 and quays squares of 2. A river that crosses into the next square may
 * change its name there.
 */
export const riverName = (i: number, j: number) => share(RIVERS, i, j, 4, 402);
export const brookName = (i: number, j: number) => share(BROOKS, i, j, 3, 403);
export const greenName = (i: number, j: number) => pick(GREENS, i, j, 404);

/** A main road keeps its name for some kilometres. */
export const roadName = (line: number, along: number) => pick(ROADS, line, (along & (ROUND - 1)) >> 4, 405);

export function settlementName(i: number, j: number) {
  // Two separate draws join a head and a tail, such as Ash and ford to Ashford. With 22 heads and
  // 12 tails there are 264 names, so distant settlements can share one.
  return pick(HEADS, i, j, 406) + pick(TAILS, i, j, 407);
}
