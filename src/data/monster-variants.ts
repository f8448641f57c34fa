/** Elemental variants of monsters. Their order is part of what every player sees at one place. */
import { G } from "../registry";

declare module "../registry" {
  interface Registry {
    /** By element. */
    VARIANT: Record<string, VariantDef>;
    /** What an element is weak to; no mirror: arcane gives holy, holy gives dark. */
    OPPOSITE: Record<string, string>;
  }
}

interface VariantDef {
  /** Stands before the species' name. */
  prefix: string;
  /** In place of the species' tint. */
  filter: string;
}

// biome-ignore format: one row a line
const VARIANT: Record<string, VariantDef> = {
  fire: { prefix: "Blazing", filter: "sepia(1) saturate(4) hue-rotate(-30deg)" },
  water: { prefix: "Frost", filter: "sepia(1) saturate(3) hue-rotate(160deg)" },
  lightning: { prefix: "Storm", filter: "sepia(1) saturate(4) hue-rotate(10deg) brightness(1.2)" },
  earthen: { prefix: "Stone", filter: "sepia(1) saturate(1.5) hue-rotate(40deg) brightness(0.8)" },
  dark: { prefix: "Shadow", filter: "brightness(0.5) saturate(1.5) hue-rotate(220deg)" },
  holy: { prefix: "Radiant", filter: "sepia(0.6) brightness(1.5) saturate(1.5)" },
  arcane: { prefix: "Arcane", filter: "sepia(1) saturate(4) hue-rotate(250deg)" },
};

const OPPOSITE = {
  fire: "water",
  water: "lightning",
  lightning: "earthen",
  earthen: "fire",
  dark: "holy",
  holy: "dark",
  arcane: "holy",
  dragon: "dragon",
  physical: "arcane",
};

export function install() {
  G.VARIANT = structuredClone(VARIANT);
  G.OPPOSITE = { ...OPPOSITE };
}
