/** The weather: another one each hour, the same for all under one sky. It draws creatures of its kind outside. */
import { DAY } from "../basics/time";
import { G, layer } from "../registry";
import { isOn } from "../save/preferences";

declare module "../registry" {
  interface Registry {
    weather: {
      /** That of a time, or of this moment. */
      now(time?: number): WeatherDef;
    };
  }
}

interface WeatherDef {
  id: string;
  name: string;
  icon: string;
  /** The elements and the families that it favours. */
  el?: string[];
  fam?: string[];
}

const CLEAR: WeatherDef = { id: "clear", name: "Clear skies", icon: "☀" };
const MOON: WeatherDef = {
  id: "moon",
  name: "Moonlit night",
  icon: "🌙",
  el: ["dark"],
  fam: ["undead", "demon"],
};
/** One step an hour; each day begins one step later. */
const CYCLE: WeatherDef[] = [
  CLEAR,
  { id: "rain", name: "Rain", icon: "🌧", el: ["water"] },
  CLEAR,
  { id: "fog", name: "Fog", icon: "🌫", el: ["dark"], fam: ["spirit", "undead"] },
  { id: "snow", name: "Snow", icon: "❄", el: ["water"], fam: ["beast"] },
  CLEAR,
  { id: "storm", name: "Thunderstorm", icon: "⛈", el: ["lightning"] },
];

const REPLACED = 0.45;
const MORE_ROLLS = 6;
const LOOK_BEATS = 60;

export function install() {
  G.weather = { now: weatherAt };
  layer(G, "rollMonster", (earlier) => (r, level, tier, rank, ...rest) => {
    const roll = () => earlier(r, level, tier, rank, ...rest);
    const first = roll();
    const weather = G.weather.now();
    if (!weather.el || rank === "raid" || rank === "boss" || suits(first.mid, weather)) return first;
    if (r() >= REPLACED) return first;
    for (let left = MORE_ROLLS; left > 0; left--) {
      const next = roll();
      if (suits(next.mid, weather)) return next;
    }
    return first;
  });

  let seen = "";
  G.bus.on("beat", (beats) => {
    if (beats % LOOK_BEATS) return;
    const { id, icon, name } = G.weather.now();
    if (seen && id !== seen && isOn("notifWorld")) G.toast(`${icon} The weather turns: ${name}`, "warn");
    seen = id;
  });
}

function weatherAt(time = Date.now()) {
  const hour = new Date(time).getHours();
  const weather = CYCLE[(hour + Math.floor(time / DAY)) % CYCLE.length];
  return weather === CLEAR && (hour >= 21 || hour < 5) ? MOON : weather;
}

function suits(mid: string, { el = [], fam = [] }: WeatherDef) {
  const species = G.monsterDef(mid);
  return !!species && (el.includes(species.el) || fam.includes(species.family));
}
