/** The HUD over the map: who the hero is, how he fares, what he owns, and the blessings that run. */

import { clamp, fmt, withCommas } from "../basics/numbers";
import { $, $$, h, show } from "../basics/page-elements";
import type { Position } from "../basics/places";
import { runningBlessings } from "../hero/blessings";
import { timeTag } from "../hero/windows/blessing-details";
import { G } from "../registry";
import { picture } from "../ui/parts";

declare module "../registry" {
  interface Registry {
    /** The name of the land around a position. */
    areaName(pos?: Position | null): string;
  }
  interface Ui {
    /** Draws the HUD anew from the save record: every second, and after each change that it shows. */
    updateHud(): void;
  }
}

const AREAS = [
  "Kenoma Wastes",
  "Barbelo Vale",
  "Sophia's Fall",
  "Hollow of Saklas",
  "Ogdoad Fields",
  "Aeon Gate",
  "Pleroma Rise",
  "Archon Hold",
  "Abyss of Samael",
  "Hebdomad Marches",
  "Veil of Yaltabaoth",
  "Ennoia Shore",
  "Bythos Deep",
  "Ashen Demiurgia",
];

export function install() {
  G.areaName = areaName;
  G.ui.updateHud = updateHud;
}

/** Lands of about 2 km; their names return across the world, the same for every player. */
function areaName(pos?: Position | null) {
  if (!pos) return "Halvenir";
  const k = Math.floor(pos[0] / 0.02) * 7349 + Math.floor(pos[1] / 0.03) * 1931;
  return AREAS[Math.abs(k) % AREAS.length];
}

function updateHud() {
  if (!G.state) return;
  const { player } = G.state;
  const { maxHp, maxMp } = G.calcStats();
  const need = G.expForLevel(player.level);

  // The name was typed by the player and stays; the class is a word of the game.
  const calling = ` · ${G.classDef(player.classId)?.name ?? ""}`;
  const name = () => [h("span", { "data-noi18n": true }, player.name), calling];
  show($("#hud-name"), player.name + calling, name);
  show($("#hud-lvl"), `Lv ${player.level}`);
  show($("#hud-gold"), fmt(player.gold));
  show($("#hud-orns"), fmt(player.orns));
  fillBar("hud-hp", player.hp, maxHp, `${fmt(player.hp)} / ${fmt(maxHp)}`);
  fillBar("hud-mp", player.mp, maxMp, `${fmt(player.mp)} / ${fmt(maxMp)}`);
  fillBar("hud-exp", player.exp, need, `${withCommas(player.exp)} / ${withCommas(need)} XP`);
  drawPortrait();
  drawBlessings();

  fillBar("nav-hp", player.hp, maxHp);
  fillBar("nav-mp", player.mp, maxMp);
  show($("#nav-lvl"), String(player.level));
  show($("#area-name"), G.areaName(G.geo.pos));
  drawLocks();
}

function fillBar(id: string, value: number, max: number, label?: string) {
  const fill = $(`#${id}`);
  if (fill) fill.style.width = `${clamp((value / max) * 100, 0, 100)}%`;
  const text = $(`#${id}-t`);
  if (!text || !label) return;
  show(text, label);
  text.style.setProperty("--letters", String(G.asShown(label).length)); // as it stands there
}

function drawPortrait() {
  const { sprite, filter } = G.heroLook();
  const path = `assets/heroes/${sprite}.png`;
  const portrait = $("#hud-portrait");
  const backgroundImage = `url("${path}"), var(--backlight)`;
  if (portrait) Object.assign(portrait.style, { backgroundImage, filter });
  const figure = $<HTMLImageElement>("#nav-hero");
  if (!figure) return;
  if (figure.getAttribute("src") !== path) figure.src = path;
  figure.style.filter = filter;
  G.cosm.decorate($("#nav-fig")!);
}

function drawBlessings() {
  const infos = [...runningBlessings(), ...G.aeon.getBuffObjects()].flatMap((blessing) => {
    const info = G.getBuffInfo(blessing);
    return info ? { ...info, blessing, time: timeTag(info) } : [];
  });
  // A chip that is drawn anew under a finger would lose the tap.
  const shown = infos.map(({ title, bonusText, time }) => `${title}: ${bonusText} (${time})`);
  show($("#buff-row"), shown.join("|"), () =>
    infos.map(({ icon, filter, bonusText, time, blessing }, i) =>
      h(
        "button",
        { class: "map-buff-chip chip", title: shown[i], onclick: () => G.inspectBuff(blessing) },
        picture(icon, [], filter),
        h("span", {}, bonusText.split(" · ")[0]),
        h("span", { class: "dim" }, time),
      ),
    ),
  );
}

function drawLocks() {
  for (const button of $$("#bottom-nav .nb[data-lvl]")) {
    const locked = G.state.player.level < Number(button.dataset.lvl);
    button.classList.toggle("locked", locked);
    show($("span", button), locked ? `Level ${button.dataset.lvl}` : button.dataset.label!);
  }
}
