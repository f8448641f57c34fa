/*
 * Opens a Menagerie in a new town and checks its daily offer and the adoption of followers. The
 * tests act on G as the game does, by pressing buttons or calling the town's methods, and then
 * read the state, the window and the toasts. Chance and the clock are replaced where a test must
 * tell a kept offer from a new draw.
 */
import { expect, test, vi } from "vitest";
import { press, toasts } from "../../../tests/fingers";
import { newTown } from "../../../tests/new-town";
import { DAY } from "../../basics/time";
import { G } from "../../registry";

/** A Menagerie of this level, and a hero. */
function enter(level: number, heroLevel = 225) {
  // The Menagerie is the second building of the new town, which is why the tests below reach it as
  // G.state.buildings[1].
  const [, menagerie] = newTown({ type: "b_bestiary", level });
  G.state.player.level = heroLevel;
  G.town.openBuilding("b_bestiary");
  return menagerie;
}

const offer = () => G.$$("#modal-body .gallery:first-of-type b").map(({ textContent }) => textContent);

// The counts follow from the highest tier allowed. A hero of level 50 has tier 3, so 3 + floor(3 /
// 2) = 4 followers; a Menagerie of level 1 gives 3 + 0 = 3; tier 10 would give 8, which is cut to
// 6.
test.each([
  [10, 50, 4, 3],
  [1, 225, 3, 1],
  [10, 225, 6, 10],
])(
  "at level %i a hero of level %i is offered %i followers up to tier %i",
  (level, heroLevel, count, most) => {
    const menagerie = enter(level, heroLevel);
    const stock = G.town.getBestiaryStock(menagerie);
    expect(stock).toHaveLength(count);
    expect(Math.max(...stock.map(({ tier }) => tier))).toBeLessThanOrEqual(most);
    expect(new Set(stock.map(({ name }) => name)).size).toBe(count);
  },
);

test("the offer holds for a day of the calendar, unless it is paid for anew", () => {
  const menagerie = enter(4);
  const { stock } = menagerie;
  // Chance now falls differently, so an offer that stays equal after reopening was kept and not
  // drawn again by luck.
  vi.spyOn(Math, "random").mockReturnValue(0.9);
  G.ui.closeModal();
  G.town.openBuilding("b_bestiary");
  expect(menagerie.stock).toEqual(stock);
  const before = offer();
  press("Refresh Stock");
  expect(menagerie.stock).not.toEqual(stock);
  expect(offer()).not.toEqual(before);
  // The first refresh uses up the gold, so the second press is refused.
  expect(G.state.player.gold).toBe(0);
  press("Refresh Stock");
  expect(toasts()).toEqual(["Menagerie stock refreshed!", "Refreshing stock costs 500 gold."]);

  vi.spyOn(Math, "random").mockReturnValue(0.1);
  // With the next day, drawing the window is enough to change the offer; nothing is paid.
  vi.setSystemTime(Date.now() + DAY);
  const paid = menagerie.stock;
  G.ui.rerender();
  expect(menagerie.stock).not.toEqual(paid);
});

test("a follower is paid once, and the first one goes along", () => {
  enter(1, 25);
  // The gold lasts for the wolf and the grimalkin, since the second wolf is refused before
  // payment. The wisp then fails for want of 400 gold, and the gargoyle for its tier, which is
  // checked before the purse.
  Object.assign(G.state.player, { gold: 800 });
  const told = ["f_wolf", "f_wolf", "f_grimalkin", "f_little_wisp", "f_gargoyle"].map((id) => {
    G.town.adoptFollower(G.state.buildings[1], id);
    return toasts().at(-1);
  });
  const name = (id: string) => G.FOLLOWERS[id].name;
  expect(told).toEqual([
    `Adopted ${name("f_wolf")}! Added to your menagerie.`,
    `${name("f_wolf")} is already in your menagerie!`,
    `Adopted ${name("f_grimalkin")}! Added to your menagerie.`,
    "Not enough gold (400 required)",
    "Tier 3 companions require your hero to reach Tier 3 (level 50).",
  ]);
  expect([G.state.followers, G.state.activeFollower]).toEqual([["f_wolf", "f_grimalkin"], "f_wolf"]);
  press("Dismiss");
  expect(G.state.activeFollower).toBeNull();
});

test("beside a summoner nobody walks", () => {
  enter(1);
  // Takes whichever class G.noFollowers holds for. The follower is still paid for and kept, but
  // does not become active.
  G.state.player.classId = Object.values(G.CLASSES).find(({ id }) => G.noFollowers(id))!.id;
  G.state.player.gold = 400;
  G.town.adoptFollower(G.state.buildings[1], "f_grimalkin");
  expect([G.state.followers, G.state.activeFollower]).toEqual([["f_grimalkin"], null]);
});
