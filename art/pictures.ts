import type { Picture } from "./picture";

/** Every picture that the workshop makes. A theme exports its list, and joins here. */
export const pictures: Picture[] = [];
