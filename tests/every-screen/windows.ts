/** Windows that open by themselves: all that has a name in the game, and every building. */
import type { Screens, Shared } from "./shared";

export function windows({ enter }: Shared): Screens {
  const byName = Object.keys(G.screens).filter((name) => !/^ent_/.test(name));
  const houses = Object.entries({ ...G.BUILDINGS, ...G.FACILITIES }).filter(([, { ui }]) => ui in G.townUI);
  return {
    map: () => {},
    ...Object.fromEntries(byName.map((name) => [name, () => G.ui.open(name as "status")])),
    ...Object.fromEntries(houses.map(([type, { name }]) => [name, enter(type)])),
  };
}
