/** The story that frames the game. */
import { G } from "../registry";

declare module "../registry" {
  interface Registry {
    /** Read by a new hero, line by line. */
    LORE_INTRO: string[];
    /** The spheres of ascent, sphere t for tier t. */
    SPHERES: string[];
    /**
     * Tiers count from 1. A tier without a sphere gives an empty string, not undefined, so the
     * result can go straight into text.
     */
    sphereName(tier: number): string;
  }
}

const LORE_INTRO = [
  "Before the first star there was the Monad, the unknown Father: an invisible Spirit, a light that no name holds and no measure ends.",
  "From the Father and from Barbelo, his First Thought, the Aeons flowed, pair after pair, until the Pleroma was full of their light.",
  "Pistis Sophia, youngest of the Aeons, longed to know what none may know. Alone and unbidden she reached out into the Abyss.",
  "Her longing took a shape with no light in it: Yaldabaoth, Samael, the Blind Demiurge. “I am God,” he cried into the dark, “and there is no other!”",
  "Out of matter he forged the Kenoma, a prison without walls, and set Seven Archons over the planetary spheres to keep every soul asleep.",
  "But Sophia had hidden a Divine Spark in humankind, deeper than any chain can reach. Tonight, through Gnosis, it has woken in you.",
  "You are one of the Halvenir, a child of the Light in the Demiurge's world. Walk the Kenoma, break the Archons' gates, and rise back to the Pleroma.",
];

/**
 * The place in the list is the tier less one, so inserting or moving an entry renames the spheres
 * of the tiers after it. Ten entries serve tiers 1 to 10.
 */
const SPHERES = [
  "The Kenoma (Earth)",
  "First Sphere of the Moon (Iao)",
  "Second Sphere of Mercury (Eloaios)",
  "Third Sphere of Venus (Astaphaios)",
  "Fourth Sphere of the Sun (Adonaios)",
  "Fifth Sphere of Mars (Sabaoth)",
  "Sixth Sphere of Jupiter (Horaios)",
  "Seventh Sphere of Saturn (Yaldabaoth)",
  "The Ogdoad (Realm of Sophia)",
  "The Pleroma (Fullness of the Monad)",
];

export function install() {
  // Copies, so that lines changed or added through G do not reach the constants.
  G.LORE_INTRO = [...LORE_INTRO];
  G.SPHERES = [...SPHERES];
  // Tier 1 reads index 0, "The Kenoma (Earth)". Tier 0 reads index -1 and tier 11 index 10;
  // neither exists, so both give "".
  G.sphereName = (tier) => G.SPHERES[tier - 1] ?? "";
}
