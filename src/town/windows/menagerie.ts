/** The Menagerie: a few followers a day who look for a hero, and those whom this one has adopted. */

import { lacks, lackText, priceButton } from "../../bag/prices";
import { shuffled } from "../../basics/chance";
import { clamp, fmt, several } from "../../basics/numbers";
import { own } from "../../basics/own-rows";
import { h } from "../../basics/page-elements";
import { dayText } from "../../basics/time";
import { adopted } from "../../bestiary/followers";
import type { FollowerDef } from "../../data/followers";
import { heroTier } from "../../data/tiers";
import { G, provide } from "../../registry";
import type { Building } from "../../save/save-record";
import { button, gallery, picture, row, section } from "../../ui/parts";
import { front, inHand, openHouse } from "../building-window";
import { beast, choice } from "../companions";
import { buildingOf } from "../town-record";
import { growth } from "../upgrades";

/**
 * These methods are reached through G.town, and install must have run before anyone calls them.
 */
declare module "../../registry" {
  interface Town {
    openBestiary(menagerie: Building): void;
    /** Whom a Menagerie offers today; the first who asks makes the choice. */
    getBestiaryStock(menagerie: Building): FollowerDef[];
    /** Pays for a follower and takes him in, whichever Menagerie it is. */
    adoptFollower(menagerie: Building, id: string): void;
  }
}

declare module "../../save/save-record" {
  interface Building {
    /** The day of a Menagerie's offer. */
    lastStockDay?: string;
  }
}

const REFRESH = { gold: 500 };
const HIGHEST_TIER = 10;
/**
 * The most followers in one offer, however high the tier.
 */
const MOST = 6;

export function install() {
  provide(G.town, { openBestiary, getBestiaryStock, adoptFollower });
  G.townUI.bestiary = (menagerie) => G.town.openBestiary(menagerie);
}

function openBestiary(menagerie: Building) {
  openHouse(menagerie, [{ key: "bestiary_main", label: "🐾 Beasts & Followers", draw }]);
}

/**
 * Reading the stock can also write it: without a usable offer for today it draws one, stores it in
 * the building and saves. Later calls on the same day find that offer, so the window can be
 * redrawn without the beasts changing.
 */
function getBestiaryStock(menagerie: Building) {
  const { level = 1, lastStockDay, stock = [] } = menagerie;
  // The lower of building level and hero tier decides, kept within 1 to 10. A Menagerie of level 8
  // offers a hero of tier 3 nothing above tier 3.
  const highest = clamp(Math.min(level, heroTier()), 1, HIGHEST_TIER);
  const fits = ({ tier = 1 }: FollowerDef) => tier <= highest;
  const today = dayText();
  // A stock from another day, or one without a date, counts as empty.
  const offer = lastStockDay === today ? (stock as string[]) : [];
  // Ids that G.FOLLOWERS does not have drop out, as do followers above the present limit. If none
  // is left, a new offer is drawn even though the day is the same.
  const known = offer.flatMap((id) => own(G.FOLLOWERS, id) ?? []).filter(fits);
  if (known.length) return known;

  const names = new Set<string>();
  const pool = Object.values(G.FOLLOWERS).filter((follower) => {
    // Of several followers with the same name the first that fits enters the pool, and aliases do
    // not. The Set that add returns is truthy, so the filter keeps the follower just recorded.
    if (follower.alias || !fits(follower) || names.has(follower.name)) return false;
    return names.add(follower.name);
  });
  // Three followers, and one more for every two tiers, up to six: tier 4 gives 3 + 2 = 5, tier 6
  // reaches 6, and higher tiers stay there. A smaller pool gives fewer.
  const offered = shuffled(pool).slice(0, Math.min(MOST, 3 + Math.floor(highest / 2)));
  menagerie.lastStockDay = today;
  // Ids alone are stored; the next reading looks up their definitions afresh.
  menagerie.stock = offered.map(({ id }) => id);
  G.save();
  return offered;
}

/**
 * The refusals come before G.pay, so a follower already owned or of too high a tier costs nothing.
 * An unknown id ends without a message. Once the price is paid, the follower is added, the game
 * saved and the window redrawn.
 */
function adoptFollower(_menagerie: Building, id: string) {
  const { followers, player } = G.state;
  const row = own(G.FOLLOWERS, id);
  if (!row) return;
  const { name, tier = 1 } = row;
  if (followers.includes(id)) return G.toast(`${name} is already in your menagerie!`, "bad");
  if (tier > heroTier()) {
    const level = G.classUnlockLevel(tier);
    return G.toast(
      `Tier ${tier} companions require your hero to reach Tier ${tier} (level ${level}).`,
      "bad",
    );
  }
  const price = G.town.getFollowerCost(row);
  if (!G.pay(price, `adopted ${id}`)) return G.toast(lackText(price), "bad");
  followers.push(id);
  // An active follower keeps his place; the new one takes it only when it is free and the hero's
  // class allows followers.
  if (!G.noFollowers(player.classId)) G.state.activeFollower ??= id;
  G.save();
  G.ui.rerender();
  G.toast(`Adopted ${name}! Added to your menagerie.`, "good");
}

function draw(menagerie: Building) {
  const { id, level = 1, virtual } = menagerie;
  const owned = adopted();
  const refresh = () => {
    // Removing the date is enough, because getBestiaryStock ignores a stock that is not dated
    // today. The building is looked up by id when the refresh happens, and if it is not found
    // nothing is removed.
    delete buildingOf(id)?.lastStockDay;
    G.toast("Menagerie stock refreshed!", "good");
  };
  return [
    front(
      menagerie,
      "They choose you. I hold the door, and count my fingers.",
      "The Menagerie",
      `Adopting loyal battle companions of Tier 1 to Tier ${level}. Companions act autonomously each turn in battle.`,
      inHand("gold", "orns"),
    ),
    virtual
      ? outdoors()
      : growth(menagerie, "All beast tiers unlocked", { brings: `Unlocks T${level + 1} Beasts` }),
    section(
      `Today's Beast Offerings (Tier 1–${level})`,
      priceButton(`Refresh Stock (${REFRESH.gold}●)`, REFRESH, refresh, {
        look: "wide",
        refusal: `Refreshing stock costs ${REFRESH.gold} gold.`,
      }),
      gallery(G.town.getBestiaryStock(menagerie).map((follower) => offer(menagerie, follower))),
    ),
    owned.length > 0 &&
      section(
        `Your Menagerie (${several(owned.length, "Beast")})`,
        gallery(owned.map((follower) => beast(follower, choice(follower, "Set Active")))),
      ),
  ];
}

/**
 * A follower who is already adopted stays in today's offer, but with the choice to set him active
 * in place of a price.
 */
function offer(menagerie: Building, follower: FollowerDef) {
  const { id } = follower;
  if (G.state.followers.includes(id)) {
    return beast(follower, choice(follower, "Set Active"), h("p", {}, "Adopted to your Menagerie"));
  }
  const price = G.town.getFollowerCost(follower);
  const missing = lacks(price);
  // When something is lacking, the button shows it and loses its highlight but still calls
  // adoptFollower, which answers with the reason.
  const adopt = button(["Adopt", missing], () => G.town.adoptFollower(menagerie, id), missing ? "" : "on");
  // A price with a nonzero orns amount is shown in Gnosis alone; otherwise the gold is shown.
  const cost = price.orns ? `Cost: ${fmt(price.orns)}◆ Gnosis` : `Cost: ${fmt(price.gold)}● Gold`;
  return beast(follower, adopt, h("p", { class: "price" }, cost));
}

/** Who has no Menagerie in town looks after them in the yard of the Keep. */
function outdoors() {
  return row({
    image: picture("aeon/stone"),
    name: "Build Menagerie in Origin Town",
    note: "Place a permanent Menagerie on your town map to upgrade it up to Level 10 and unlock higher-tier companions!",
    deed: button("🏗 Build in Town", () => G.town.openDirectory("buildings"), "wide"),
  });
}
