/*
 * Puts the words of each Order on one page, both as bare paragraphs and as drawn rooms of its
 * hall, and then looks once for text left untranslated. The hero gets a high level, an item and
 * reputation in each Order first.
 */
import { expect, test } from "vitest";
import { newGame } from "../../tests/new-game";
import { untranslated } from "../../tests/untranslated";

test("what the Orders say, give and sell leaves nothing in English", async () => {
  const G = newGame({ level: 200 });
  G.state.inventory.push(G.makeItem("ring", 8, { q: 1.9 }));
  for (const order of Object.values(G.guilds.GUILDS)) {
    G.guilds.addXp(order.key, 5000);
    const { name, earnHint, says, proofName, altProofName, unlocks, shop } = order;
    const goods = shop?.().flatMap((good) => [good.name, good.desc]) ?? [];
    // No milestone is claimed here, so the toast is spelled out as claim() in the overview builds
    // it.
    const titles = unlocks.flatMap(({ name, grant }) => [
      name,
      `Claimed milestone: ${name}!`,
      grant.title?.[1],
    ]);
    const texts = [name, earnHint, says, `${proofName}: 5`, altProofName, ...goods, ...titles];
    document.body.append(...texts.map((text) => G.h("p", {}, text)));
    for (const room of ["hall", "shop", "forfeit", "craft", "lb"] as const) {
      // Only the monument's hall is drawn with these two rooms.
      if (order.key !== "monument" && /forfeit|craft/.test(room)) continue;
      G.ui._hall = undefined;
      G.guilds.renderHallTabs(document.body, order.key, room);
    }
  }
  expect(await untranslated()).toEqual([]);
});
