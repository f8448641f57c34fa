/** The painted ground of a fight: which one it is, where its floor lies, and what moves on it. */
import { own } from "../../basics/own-rows";
import { $, h } from "../../basics/page-elements";
import type { MapEntity } from "../../bestiary/map-entity";
import { G } from "../../registry";
import type { BattleOptions, SpireBattleOptions } from "../rules/actors";
import { type Geometry, layersOf, pictureOf } from "./backdrop-layers";
import { type BackdropTheme, GROUND, type Range, THEMES } from "./backdrop-themes";

declare module "../../registry" {
  interface Registry {
    battleBg: BattleBg;
  }
}

interface BattleBg {
  /** Pixels of every picture. */
  IW: number;
  IH: number;
  /** The one on show; it stays after the fight. */
  theme: string;
  THEMES: Record<string, BackdropTheme>;
  GROUND: Record<string, Range>;
  pick(ent: Partial<MapEntity>, opts?: BattleOptions): string;
  set(theme: string): void;
  /** Draws what moves anew. */
  build(): void;
  /** The painted floor, in pixels from the top of the screen. */
  groundPx(): { y0: number; y1: number };
  geom(): Geometry;
  /** A point of the picture on the screen. */
  pt(geometry: Geometry, fx: number, fy: number): { x: number; y: number };
}

const FLOOR: Range = [0.55, 0.75];
const DAY = { from: 7, to: 19 };

export function install() {
  G.battleBg = {
    IW: 768,
    IH: 1376,
    theme: "",
    THEMES: structuredClone(THEMES),
    GROUND: structuredClone(GROUND),
    pick,
    set,
    build,
    groundPx,
    geom,
    pt,
  };
  const redraw = () => {
    if (G.battle.active && G.battleBg.theme) G.battleBg.build();
  };
  addEventListener("resize", redraw, { signal: G.signal });
}

function pick({ mid, rank }: Partial<MapEntity>, opts: BattleOptions = {}) {
  if (opts.dungeon) return rank === "dungeonBoss" ? "rift" : "dungeon";
  if (opts.tower) return spireArena(opts.tower);
  const { arena } = G.monsterDef(mid) ?? {};
  if (arena) return arena;
  if (rank === "raid" || rank === "boss") return "rift";
  const hour = new Date().getHours();
  return hour >= DAY.from && hour < DAY.to ? "meadow" : "field";
}

/** A spire whose arena is painted lends it the torches and the floor of a dungeon. */
function spireArena({ spireId, isSummit }: SpireBattleOptions) {
  const { THEMES, GROUND } = G.battleBg;
  const arena = `spire_${own(G.TOWERS, spireId)?.key}`;
  if (!G.TOWER_BATTLE_BG.includes(arena)) return isSummit ? "rift" : "dungeon";
  THEMES[arena] ??= THEMES.dungeon;
  GROUND[arena] ??= GROUND.dungeon;
  return arena;
}

function set(theme: string) {
  G.battleBg.theme = theme;
  const ground = $("#battle-bg");
  if (ground) ground.style.backgroundImage = pictureOf(theme);
  G.battleBg.build();
  G.battle.updateWaterReflections();
}

function build() {
  const { theme, THEMES } = G.battleBg;
  const scene = own(THEMES, theme);
  $("#bg-anim")?.replaceWith(h("div", { id: "bg-anim" }, scene && layersOf(scene)));
}

function groundPx() {
  const { GROUND, theme, pt } = G.battleBg;
  const geometry = G.battleBg.geom();
  const [back, front] = own(GROUND, theme) ?? FLOOR;
  return { y0: pt(geometry, 0, back).y, y1: pt(geometry, 0, front).y };
}

function geom(): Geometry {
  const { IW, IH } = G.battleBg;
  const ground = $("#battle-bg");
  const W = ground?.clientWidth || innerWidth;
  const H = ground?.clientHeight || innerHeight;
  const s = Math.max(W / IW, H / IH);
  return { s, ox: (W - IW * s) / 2, oy: (H - IH * s) / 2, W, H };
}

function pt({ ox, oy, s }: Geometry, fx: number, fy: number) {
  return { x: ox + fx * G.battleBg.IW * s, y: oy + fy * G.battleBg.IH * s };
}
