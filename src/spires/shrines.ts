/** The font that restores the hero, and the altar at which he chooses a boon. */

import { randInt } from "../basics/chance";
import { h } from "../basics/page-elements";
import type { SpireBoonDef } from "../data/spires";
import { G, provide } from "../registry";
import { row, WITH_WAY_OUT, wayOut } from "../ui/parts";
import { sitePopup } from "../world/sites/site-popup";
import { boonShare, shareText } from "./boons";
import { climbing } from "./climbs";
import { redraw } from "./figures";
import type { SpireShrine } from "./floor/floor-map";

declare module "../registry" {
  interface Tower {
    useSpring(font: SpireShrine): void;
    openAltar(altar: SpireShrine): void;
  }
}

const ALTAR_STRENGTH = 2.4;

export function install() {
  provide(G.tower, { useSpring, openAltar });
}

/**
 * Works once per font and floor state: the mark in `run.fs.used` is set before saving, so the save
 * holds both the healing and the spent font.
 */
function useSpring(font: SpireShrine) {
  const run = climbing();
  if (!run) return;
  if (run.fs.used[font.id]) return G.tower.say("The font has run dry.");
  run.fs.used[font.id] = true;
  const { player } = G.state;
  const { maxHp, maxMp } = G.calcStats();
  Object.assign(player, { hp: maxHp, mp: maxMp });
  // Takes away just the statuses marked `neg`; good ones, and those `G.STATUSES` doesn't know,
  // remain.
  for (const id of Object.keys(player.st ?? {})) if (G.STATUSES[id]?.neg) delete player.st![id];
  G.save();
  redraw(font);
  G.tower.updateBars();
  G.tower.say("💧 Font of Renewal! HP & MP fully restored!");
  G.toast("Drank from the Font! 100% HP & MP restored!", "good");
}

function openAltar(altar: SpireShrine) {
  const run = climbing();
  if (!run) return;
  if (run.fs.used[altar.id]) return G.tower.say("The altar is silent now.");
  const boons = [...G.TOWER_BUFFS];
  // Each boon drawn is taken out of the copied list, so the three differ and the shared table
  // stays whole. The table must hold at least three.
  const offers = [1, 2, 3].map(() => boons.splice(randInt(0, boons.length - 1), 1)[0]);
  sitePopup(
    WITH_WAY_OUT,
    h("h2", {}, "✨ Altar of Boons"),
    h("p", {}, "Choose ONE blessing. It lasts until you leave or fall in this Spire."),
    offers.map((boon) => {
      // Worked out once per offer, so the share shown is the one handed on by the tap.
      const share = boonShare(boon, run, ALTAR_STRENGTH);
      return row({
        image: h("span", { class: "sign" }, boon.icon),
        name: boon.name,
        note: `${shareText(share)} ${boon.lbl}`,
        onTap: () => choose(altar, boon, share),
        look: "boon-offer",
      });
    }),
    wayOut("Not now", "wide"),
  );
}

function choose(altar: SpireShrine, boon: SpireBoonDef, share: number) {
  // Asked for again, since the climb may have ended or the altar been used while the popup was
  // open.
  const run = climbing();
  G.ui.closePopup();
  if (!run || run.fs.used[altar.id]) return;
  run.fs.used[altar.id] = true;
  // Reports what `addBoon` returns, which need not be the share offered; without a result it reads
  // as 0.
  const added = shareText(G.tower.addBoon(run, boon, share) ?? 0);
  G.save();
  redraw(altar);
  G.tower.say(`${boon.icon} ${boon.name} ${added} ${boon.lbl}`);
  G.toast(`${boon.name}: ${added} ${boon.lbl} for this climb!`, "good");
}
