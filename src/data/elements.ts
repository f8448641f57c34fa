/** The elements of damage. */
import { own } from "../basics/own-rows";
import { G } from "../registry";

declare module "../registry" {
  interface Registry {
    ELEMENTS: Record<string, ElementDef>;
  }
}

interface ElementDef {
  name: string;
  color: string;
  /** Stands before the name. */
  icon: string;
}

// biome-ignore format: one row a line
const ELEMENTS: Record<string, ElementDef> = {
  physical: { name: "Physical", color: "#c9c9c9", icon: "⚔" },
  fire: { name: "Fire", color: "#ff6a2b", icon: "🔥" },
  water: { name: "Water", color: "#3ba7ff", icon: "💧" },
  lightning: { name: "Lightning", color: "#ffe23b", icon: "⚡" },
  earthen: { name: "Earth", color: "#a07a43", icon: "⛰" },
  holy: { name: "Radiant", color: "#fff3a8", icon: "✦" },
  dark: { name: "Shadow", color: "#9b59ff", icon: "☾" },
  arcane: { name: "Arcane", color: "#ff5ce1", icon: "✧" },
  dragon: { name: "Draconic", color: "#3bffb0", icon: "🐉" },
};

export function install() {
  G.ELEMENTS = structuredClone(ELEMENTS);
}

export function elementColor(id = "arcane") {
  return (own(G.ELEMENTS, id) ?? G.ELEMENTS.arcane).color;
}
