// What scenes need beside the maths of the sculptor.

export type Chance = () => number;

export const within = (value: number, low: number, high: number) => Math.max(low, Math.min(high, value));
