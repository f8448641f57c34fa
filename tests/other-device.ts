/** Another device of the same hero, on which he plays from now on. */
import { G } from "../src/registry";
import type { SaveState } from "../src/save/save-record";

/** Gives a way to let what he has done there come into the record here, through the server. */
export function otherDevice() {
  G.save({ noSync: true });
  G.state._known = [{ texts: {} }];
  const { player } = structuredClone(G.state);
  return (done: Partial<SaveState>) => {
    const _sync_rev = (G.state.player._sync_rev ?? 0) + 1;
    G.auth.applyServerSnapshot({ ...player, _sync_rev, exp: 5, _ext: structuredClone(done) });
  };
}
