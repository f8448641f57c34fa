/** The events that modules tell each other in the page. Handlers are never removed. */
import { G } from "../registry";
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
  /** The text of the position status. */
  geostatus: string;
  /** The mode of the position engine. */
  geomode: string;
}

interface EventBus {
  on<E extends keyof BusEvents>(event: E, handler: (data: BusEvents[E]) => void): void;
  emit<E extends keyof BusEvents>(event: E, data: BusEvents[E]): void;
}

export function install() {
  const handlers = new Map<string, ((data: never) => void)[]>();
  G.bus = {
    on(event, handler) {
      handlers.set(event, [...(handlers.get(event) ?? []), handler]);
    },
    emit(event, data) {
      for (const handler of handlers.get(event) ?? []) handler(data as never);
    },
  };
}
