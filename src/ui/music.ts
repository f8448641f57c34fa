/** The switch for music and sounds. */
import { G } from "../registry";

declare module "../registry" {
  interface Music {
    /** Turns music and sounds on or off; true when they are on now. */
    toggle(): boolean;
    /** Plays what fits the place in which the hero is. */
    sync?(): void;
  }
}

declare module "../save/save-record" {
  interface SaveState {
    /** Stays on this device. */
    musicOff?: boolean;
  }
}

export function install() {
  G.music.toggle = () => {
    G.state.musicOff = !G.state.musicOff;
    G.save();
    return !G.state.musicOff;
  };
}
