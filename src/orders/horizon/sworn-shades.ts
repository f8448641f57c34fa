/** Path Imprints are charged by walking and call Sworn Shades: spirits of monsters, three of which go to the Trials. */

import { hash, type Random, randInt, rng } from "../../basics/chance";
import { clamp, GOLD_SCALE, round } from "../../basics/numbers";
import { heroTier } from "../../data/tiers";
import { G, provide } from "../../registry";
import type { ImprintSlot, SwornShade } from "./record";
import { type HorizonReward, note, reward } from "./standing";

declare module "../../registry" {
  interface Traveler {
    /** The steps that an Imprint needs which is slotted now: fewer with a higher hall. */
    reqStepsForAspect(): number;
    /** One Horizon Trial, won or lost at once. */
    runTrial(): void;
  }
}

export const PARTY = 3;
const BASE = { hp: 160, atk: 22, def: 12, spd: 10 };

export function install() {
  provide(G.traveler, { reqStepsForAspect, runTrial });
}

/** The tier of the hero, as the Order counts it. */
export const walkerTier = () => Math.min(10, heroTier());

function reqStepsForAspect() {
  const hall = G.state.buildings.find(({ type }) => type === "b_traveler_guild");
  const level = hall ? (hall.lvl ?? 1) : 0;
  return round(Math.max(1500, 3000 * Math.max(0.55, 1 - 0.04 * level)));
}

// ---------- Imprints ----------

export type Imprint = Pick<ImprintSlot, "name" | "tier" | "img">;

/** The caller saves. */
export function slotImprint(place: number, { name, tier, img }: Imprint) {
  const { traveler: order } = G.state;
  if (order.slots[place] || !G.pay({ aspectsInv: 1 })) return false;
  const needed = { steps: 0, reqSteps: G.traveler.reqStepsForAspect() };
  order.slots[place] = { id: `asp_${G.uid()}`, name, tier, img, ...needed, startedAt: Date.now() };
  return true;
}

/** Its steps are lost. The caller saves. */
export function takeOut(place: number) {
  if (!G.state.traveler.slots[place]) return;
  G.state.traveler.slots[place] = null;
  G.traveler.addAspects(1);
}

/** Gives what celebrates the Shades that awaken. */
export function chargeImprints(steps: number) {
  return G.state.traveler.slots.flatMap((slot, place) => {
    if (slot) slot.steps += steps;
    return awaken(place) ?? [];
  });
}

/** A charged Imprint calls a Shade; gives what celebrates it. */
export function awaken(place: number) {
  const { traveler: order, player } = G.state;
  const slot = order.slots[place];
  if (!slot || slot.steps < slot.reqSteps) return;
  order.slots[place] = null;
  order.aspectsCharged++;

  const found = call(slot);
  const known = order.manifests.find(({ mid }) => mid === found.mid);
  const shade = known ? strengthen(known) : swear(found);
  const { name, lvl, tier } = shade;
  const level = Math.max(1, player.level);
  const given: HorizonReward = {
    exp: 450 + 220 * level,
    gold: (1200 + 650 * found.tier) * GOLD_SCALE,
    orns: 35 + 12 * found.tier,
    guildXp: 12 + 2 * found.tier,
    proofsDist: 2 + Math.floor(found.tier / 3),
  };
  reward(given, `imprint ${slot.id}`);
  note(`${known ? "Upgraded" : "Awakened"} Sworn Shade: ${name} (Lv ${lvl}, ★${tier})`);
  const title = known ? `${name} — Sworn Shade Lv ${lvl - 1} → ${lvl}` : `${name} Awakened!`;
  return () => G.ui.showQuestCompletedModal(title, given);
}

/** One Imprint calls the same species on every device of the player. */
function call({ id, tier: wanted }: ImprintSlot) {
  const r: Random = rng(hash("shade", id));
  const limit = wanted ? clamp(wanted, 1, 10) : randInt(1, walkerTier(), r);
  const { mid, tier } = G.rollMonster(r, (limit - 1) * 25 + 1, limit, "normal");
  // Of the species: the element or rank of this one is not the Shade's.
  return { mid, tier, sprite: G.monsterDef(mid)?.sprite ?? mid, name: G.monsterName({ mid }) };
}

function strengthen(shade: SwornShade) {
  shade.lvl++;
  shade.atk = round(shade.atk * 1.16 + 4);
  shade.def = round(shade.def * 1.15 + 3);
  shade.hp = round(shade.hp * 1.18 + 20);
  return shade;
}

function swear(found: Pick<SwornShade, "mid" | "tier" | "sprite" | "name">) {
  const { traveler: order } = G.state;
  const might = 1 + 0.35 * (found.tier - 1);
  const shade: SwornShade = {
    id: `mf_${G.uid()}`,
    ...found,
    lvl: 1,
    wins: 0,
    hp: round(BASE.hp * might),
    atk: round(BASE.atk * might),
    def: round(BASE.def * might),
    spd: round(BASE.spd + 2 * found.tier),
  };
  order.manifests.push(shade);
  if (party().length < PARTY) order.party.push(shade.id);
  return shade;
}

// ---------- The Trials ----------

/** Who goes to the Trials. */
export function party() {
  const { manifests, party: chosen } = G.state.traveler;
  return chosen.flatMap((id) => manifests.find((shade) => shade.id === id) ?? []).slice(0, PARTY);
}

/** Takes a Shade along, or leaves it at home. */
export function choose({ id }: SwornShade) {
  const chosen = party().map((shade) => shade.id);
  const isIn = chosen.includes(id);
  if (!isIn && chosen.length >= PARTY) return G.toast("Party is full (max 3 Sworn Shades).", "warn");
  G.state.traveler.party = isIn ? chosen.filter((one) => one !== id) : [...chosen, id];
  G.save();
  G.ui.rerender();
}

function powerOf({ hp, atk, def, lvl }: SwornShade) {
  return hp * 0.25 + atk * 2.4 + def * 1.4 + (lvl - 1) * 18;
}

function runTrial() {
  const { traveler: order } = G.state;
  const shades = party();
  if (shades.length < PARTY)
    return G.toast("You must awaken and assign 3 Sworn Shades to compete in Horizon Trials!", "warn");
  const stage = order.trialStage;
  const power = shades.reduce((sum, shade) => sum + powerOf(shade), 0);
  if (power < (210 * stage + 180) * (0.78 + 0.35 * Math.random())) return fallShort(stage);

  for (const shade of shades) shade.wins++;
  order.trialStage++;
  const given: HorizonReward = {
    proofsDist: 3 + Math.min(10, Math.floor(stage / 2)),
    guildXp: 10 + 3 * stage,
    orns: 40 + 15 * stage,
    gold: (1500 + 700 * stage) * GOLD_SCALE,
    ...(stage % 2 === 0 && { seeds: 1 }),
  };
  reward(given, `horizon trial ${stage}`);
  note(`Cleared Horizon Trial Stage ${stage} with 3-Shade party!`);
  G.save();
  G.ui.showQuestCompletedModal(`Horizon Trial Stage ${stage} Cleared!`, given);
}

function fallShort(stage: number) {
  reward({ guildXp: 3 });
  note(`Fell short at Horizon Trial Stage ${stage} — charge more Path Imprints to level your Sworn Shades!`);
  G.save();
  G.toast(`Defeated in Trial Stage ${stage}. Level your Sworn Shades (+3 Order XP consolation).`, "bad");
}
