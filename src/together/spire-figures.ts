/** Members of the party who stand on the same floor of a spire. */

import { $$, h } from "../basics/page-elements";
import { G, provide } from "../registry";
import { picture } from "../ui/parts";
import type { Peer } from "./presence";

declare module "../registry" {
  interface NetTower {
    /** Brings their figures on the open floor to where they are now. */
    sync(): void;
  }
}

export function install() {
  provide(G.netTower, { sync });
  G.bus.on("beat", () => G.netTower.sync());
}

function sync() {
  const { run, board } = G.tower;
  if (!run || !board) return;
  const here = Object.values(G.net.peers).filter(
    ({ id, tower }) => G.party.inParty(id) && tower?.spire === run.towerId && tower.floor === run.floor,
  );
  const figures = new Map($$(".spire-mate", board).map((one) => [one.dataset.id!, one]));
  for (const [id, one] of figures) if (!here.some((peer) => peer.id === id)) one.remove();
  for (const peer of here) {
    const one = figures.get(peer.id) ?? figure(peer);
    if (!one.isConnected) board.append(one);
    stand(one, peer.tower!);
  }
}

function figure({ id, sprite, filter }: Peer) {
  return h(
    "div",
    { class: "spire-mate", "data-id": id },
    picture(`heroes/${sprite}_side`, "heroes/warrior_side", filter),
  );
}

/** One and a half cells wide, the feet on the cell. */
function stand(figure: HTMLElement, { x, y }: { x: number; y: number }) {
  const cell = G.TOWER_CFG?.TS ?? 0;
  Object.assign(figure.style, {
    width: `${1.5 * cell}px`,
    height: `${1.5 * cell}px`,
    left: `${(x - 0.25) * cell}px`,
    top: `${(y - 0.6) * cell}px`,
  });
}
