// The ranks of a spell: "Tremor", "Tremor II" and so on.

const RANKS = ["", "II", "III", "IV", "V"];
export const MOST_RANKS = RANKS.length;

export const rankOf = (key: string, name: string, index: number) => ({
  key: [key, RANKS[index].toLowerCase()].filter(Boolean).join("_"),
  name: [name, RANKS[index]].filter(Boolean).join(" "),
});
