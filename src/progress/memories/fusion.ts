/** Memory Fusion: of three Soul-Charms that nobody needs, oracles distil one Clouded Remembrance. */

import { G } from "../../registry";
import { spareCharms } from "./soul-charms";

declare module "../../registry" {
  interface Registry {
    /** Fuses these charms three by three, as far as they are spare; what is left over stays. */
    echoConvert(uids: string[]): void;
  }
}

export const SET = 3;
const SIGILS = 2;
const EXP = 5;

export function install() {
  G.echoConvert = (uids) => {
    const charms = spareCharms().filter(({ uid }) => uids.includes(uid));
    const sets = Math.floor(charms.length / SET);
    if (!sets) return G.toast("Select at least 3 unused, unlocked charms.", "warn");
    const gone = charms.slice(0, sets * SET);
    G.state.echoCharms = G.state.echoCharms.filter((charm) => !gone.includes(charm));
    for (let i = 0; i < gone.length; i += SET) {
      // Where two devices fuse the same charms, one set has come of them.
      const once = `fusion ${gone[i].uid}`;
      G.gain({ consumables: { mnemonic: 1 }, proofs: { remembrance: SIGILS } }, once);
      G.guilds.addXp("seer", EXP, once);
    }
    G.save();
    G.toast(`Memory Fusion forged ${sets}x Clouded Remembrance (+${sets * EXP} Conclave XP)!`, "good");
  };
}
