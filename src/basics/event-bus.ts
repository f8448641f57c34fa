/** The events that modules tell each other in the page. */
import { G } from "../registry";
import { guarded } from "./guarded";
import type { Position } from "./places";

declare module "../registry" {
  interface Registry {
    bus: EventBus;
  }
}

interface BusEvents {
  /** A new position of the hero; `first` when there was none before. */
  pos: { pos: Position; first: boolean };
  /** Every second while the game runs: how many there were. */
  beat: number;
  /** A fight ends: won, lost, or null for a flight. Its rewards are not gathered yet. */
  fightEnd: boolean | null;
  /** The text of the position status. */
  geostatus: string;
  /** The mode of the position engine. */
  geomode: string;
}

interface EventBus {
  /** Returns a function that takes the handler off again. */
  on<E extends keyof BusEvents>(event: E, handler: (data: BusEvents[E]) => void): () => void;
  /** What fails in one handler holds up no other. */
  emit<E extends keyof BusEvents>(event: E, data: BusEvents[E]): void;
}

export function install() {
  const handlers = new Map<string, Set<(data: never) => void>>();
  G.bus = {
    on(event, handler) {
      const known = handlers.get(event) ?? new Set();
      handlers.set(event, known.add(handler));
      return () => known.delete(handler);
    },
    emit(event, data) {
      for (const handler of [...(handlers.get(event) ?? [])]) guarded(() => handler(data as never));
    },
  };
}
