/*
 * Uses the wardrobe as a player does, through tabs, cards and buttons, and compares the page with
 * the record in G.state.cosm. The helpers search the page anew at each call, so they show what the
 * last click left. What is tried on must stay out of the record until it is bought or equipped.
 */
import { expect, test } from "vitest";
import { press, toasts } from "../../tests/fingers";
import { newGame, play } from "../../tests/new-game";
import { G } from "../registry";

const tab = (label: string) =>
  G.$$("#modal-tabs button")
    .find((one) => one.textContent === label)!
    .click();
/**
 * The first card whose text contains the name; a name that is nowhere fails at the click.
 */
const card = (name: string) => G.$$(".wardrobe button.card").find((one) => one.textContent!.includes(name))!;
const onStage = () => [G.$(".chosen h3")!.textContent, G.$(".mirror img")!.getAttribute("src")];
/**
 * The mark is itself a b element, so the name is the b that follows it.
 */
const marked = () =>
  G.$$(".look:has(.worn-mark)").map((one) => G.$(":scope > .worn-mark ~ b", one)!.textContent);

function openWardrobe(ichor = 0) {
  newGame();
  // Set before the wardrobe opens, so that its first drawing knows the balance.
  G.state.cosm.ichor = ichor;
  G.ui.open("appearance");
}

test("looks are tried on for nothing, and bought once", async () => {
  openWardrobe(1300);
  expect(onStage()).toEqual(["Class look", "assets/heroes/warrior_side.png"]);
  expect(marked()).toEqual(["Class look"]);
  card("Ossuary Knight").click();
  tab("Auras");
  // The heading follows the tab, while the mirror keeps the outfit tried on.
  expect(onStage()).toEqual(["No aura", "assets/heroes/outfit_boneknight_side.png"]);
  G.ui.closeModal();
  G.ui.open("appearance");
  expect(onStage()[0]).toBe("Class look");
  expect(G.heroLook().sprite).toBe("warrior");

  card("Ossuary Knight").click();
  press("Buy · 800 Ichor");
  press("Cancel", "#popup");
  expect(G.state.cosm).toMatchObject({ ichor: 1300, owned: [] });
  press("Buy · 800 Ichor");
  // Held in a constant, so that the second click reaches the same button even if the popup has
  // closed.
  const yes = G.$("#popup .btn.gold")!;
  yes.click();
  yes.click(); // a double tap
  // 1300 - 800 = 500: paid once, and the key stands once among the owned.
  expect(G.state.cosm).toMatchObject({ ichor: 500, owned: ["outfit:boneknight"], outfit: "boneknight" });
  expect(G.heroLook()).toEqual({ sprite: "outfit_boneknight", filter: "none" });
  expect(card("Ossuary Knight").textContent).toContain("Owned");

  card("Blood Priest").click();
  press("Buy");
  await play(0);
  expect(toasts().at(-1)).toBe("Not enough Ichor (1200 needed).");

  // While the question stands, the server takes back Starshards that were never earned.
  card("Void Shroud").click();
  press("Buy");
  // The question was asked at 500 Ichor and is answered at 20: nothing may be paid or put on.
  G.state.cosm.ichor = 20;
  press("Buy", "#popup");
  expect(G.state.cosm).toMatchObject({ ichor: 20, outfit: "boneknight" });
});

test("an add-on sits in one of the two slots", () => {
  openWardrobe();
  G.state.cosm.owned = ["mani:crows", "mani:eyes"];
  tab("Add-ons");
  card("Murder of Crows").click();
  press("Equip");
  press("Add-on II");
  card("Murder of Crows").click();
  press("Equip");
  // The same add-on can't fill both slots, so equipping it in the second empties the first.
  expect(G.state.cosm).toMatchObject({ mani: null, mani2: "crows" });
  expect(marked()).toEqual(["Murder of Crows"]);
  card("Empty").click();
  press("Remove");
  expect(G.state.cosm.mani2).toBeNull();
});

test("what is tried on stays on when the server's word about the hero arrives", () => {
  openWardrobe();
  tab("Auras");
  card("Blood Covenant").click();
  const shown = () =>
    [...G.cosm.list].filter(({ host }) => G.$(".wardrobe")!.contains(host)).map(({ aura }) => aura);
  const before = shown();
  expect(before).toEqual(["blood", null, "storm", "blood", "golden_surge"]);
  // applyPlayer puts the worn aura on every hero figure without the class model; a wardrobe figure
  // lacking that class would lose what is tried on.
  G.cosm.applyPlayer();
  expect(shown()).toEqual(before);
});

test("titles are borne by who has earned or bought them", () => {
  // One short of the price of 450, as the 99 kills are one short of 100.
  openWardrobe(449);
  G.state.player.stats.kills = 99;
  // Five entries but three classes, since mage and k_mage count as one, and so do warrior and
  // k_warrior.
  G.state.player.ownedClasses = ["mage", "k_mage", "warrior", "k_warrior", "thief"];
  tab("Titles");
  card("Bane of the Fallen").click();
  card("Bloodsworn Sovereign").click();
  card("Master of Many Paths").click(); // he knows three
  expect(toasts()).toEqual([
    "Requires: Slay 100 Monsters",
    "Requires: 450 Starshards",
    "Requires: Unlock 5 Classes",
  ]);

  G.state.player.stats.kills = 100;
  card("Bane of the Fallen").click();
  // An earned title is borne without a key among the owned: its check answers for it.
  expect(G.state.cosm).toMatchObject({ title: "slayer_hundred", owned: [] });
  G.state.cosm.ichor = 450;
  card("Bloodsworn Sovereign").click();
  press("Buy", "#popup");
  expect(G.state.cosm).toMatchObject({ title: "blood_archon", owned: ["title:blood_archon"], ichor: 0 });
  // A second tap on the borne title takes it off; the purchase remains.
  card("Bloodsworn Sovereign").click();
  expect(G.state.cosm.title).toBeNull();
  // An id without a row must neither break the tab nor trap the hero: it shows as no title and can
  // still be unequipped.
  G.state.cosm.title = "of_a_later_build";
  G.ui.rerender();
  expect(G.$(".borne")!.textContent).toContain("No Title (Wanderer)");
  press("Unequip Title");
  expect(G.state.cosm.title).toBeNull();
});
