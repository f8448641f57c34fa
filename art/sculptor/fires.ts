// The colours of fire, wisps, lightning and smoke.

/** Core, middle and edge colours. */
export const FIRES = {
  ember: ["#ffe890", "#ff8a1e", "#c2260e"],
  gold: ["#fffbe0", "#ffd257", "#c97a16"],
  frost: ["#dcfaff", "#58c8ff", "#1f5ac8"],
  soul: ["#c8ffe4", "#3ce8a0", "#0b7a60"],
  venom: ["#f0ffa0", "#9ae02c", "#2f8a1e"],
  void: ["#f0c8ff", "#a84cff", "#45179a"],
  blood: ["#ffb8a0", "#f03028", "#7a0a18"],
  storm: ["#ffffff", "#b8c8ff", "#5a50e0"],
  shade: ["#8656e6", "#3f2390", "#150b33"],
  smoke: ["#4a4456", "#2c2836", "#16131c"],
};
