import type { Mesh } from "../engine/mesh";
import type { Stand } from "../engine/portrait";

/** A site or building of the map. It stands on the lower edge of its picture; its front looks to the lower right. */
export interface Place {
  /** from where it is seen, where that differs from its neighbours */
  view?: Stand;
  build(mesh: Mesh): void;
}

/** By the name of the picture. */
export type Places = Record<string, Place>;
