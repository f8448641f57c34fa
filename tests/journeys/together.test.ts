/*
 * Brings several players together through friendship, a party, a shared fight and a public
 * profile, each on a phone of its own. What one does reaches another through the server or between
 * the pages, so the helpers poll before they look, and the steps wait for a message before the
 * other side answers. Experience and the foe's health are compared across phones to show that
 * nothing is counted twice or lost. Each test ends by checking that no phone has reported an
 * error.
 */
import { expect, test } from "vitest";
import { deed, newHero, newPage, open, type Phone, save, tap, told, win } from "./phone";

/** Opens a tab of the friends, as the server knows them now. */
async function look({ page }: Phone, tab: "f" | "p" | "r") {
  await page.evaluate(async (tab) => {
    G.ui.closeModal();
    // Polled before the tab is drawn, so that a request or invitation just sent is already in it.
    await G.social.poll();
    G.screens.friends(tab);
  }, tab);
}

async function befriend(one: Phone, other: Phone, name: string) {
  await look(one, "f");
  await one.page.getByPlaceholder("Player name").fill(name);
  await tap(one, "+ Add");
  // The other phone may look only after this message, otherwise the request might not be there to
  // accept.
  await told(one, `Friend request sent to ${name}`);
  await look(other, "r");
  await tap(other, "Accept");
  await told(other, "are now friends!");
}

/** A victory, and what the hero keeps of its experience. */
const triumph = ({ page }: Phone) =>
  page.evaluate(async () => {
    const { player } = G.state;
    // Level and experience are turned into one running total, so a level gained in between does
    // not spoil the difference.
    const before = G.auth._totalExpOf(player.level, player.exp);
    // The time in the id keeps one wolf apart from the next.
    const wolf = { id: `m:${Date.now()}`, type: "monster", mid: "wolf", rank: "normal" } as const;
    G.battle.start({ ...wolf, level: 9, tier: 1, pos: G.geo.pos! });
    for (const foe of G.battle.foes) foe.hp = 0;
    await G.battle.end(true);
    await G.social.poll();
    G.ui.closePopup();
    return G.auth._totalExpOf(player.level, player.exp) - before;
  });

/** What the hero has won since he stood at 0, after the server was asked twice. */
const exp = ({ page }: Phone) =>
  page.evaluate(async () => {
    await G.social.poll();
    await G.social.poll();
    const { level, exp } = G.state.player;
    return G.auth._totalExpOf(level, exp);
  });

test("three phones become a party: invitations cross, one vanishes, and a victory counts once for each", async () => {
  const [ariston, phryne, thais] = await Promise.all(
    ["Ariston", "Phryne", "Thais"].map((name) => newHero(name)),
  );
  // One after the other, because both friendships are accepted on Phryne's page.
  await befriend(ariston, phryne, "Phryne");
  await befriend(thais, phryne, "Phryne");

  await Promise.all([look(ariston, "p"), look(phryne, "p")]);
  // Both tabs were drawn before either invitation went out, so each still offers the button.
  // Phryne has two friends by now, so hers is picked by the row.
  await Promise.all([
    tap(ariston, "Invite"),
    phryne.page.locator(".row", { hasText: "Ariston" }).getByText("Invite", { exact: true }).tap(),
  ]);
  await look(phryne, "p");
  // The crossed invitations have made one party of two, though nobody tapped Join.
  await phryne.page.getByText("Party (2/6)").waitFor();
  await tap(phryne, "Invite");
  await told(phryne, "Party invitation sent to Thais");
  await look(thais, "r");
  await tap(thais, "Join");
  await told(thais, "You joined the party!");

  await look(ariston, "p");
  await ariston.page.getByText("33% each (3 players)").waitFor();
  // Thais is away when the wolf falls, so her share has to wait for her.
  await thais.page.close();
  const share = await triumph(ariston);
  expect(share).toBeGreaterThan(0);
  // A new hero starts at 0, so Phryne's whole total must equal the share that Ariston kept.
  expect(await exp(phryne)).toBe(share);
  thais.page = await newPage(thais);
  await open(thais);
  // Thais is asked again and must still have one share: what waited for her is handed out once.
  expect([await exp(thais), await exp(thais), await exp(phryne)]).toEqual([share, share, share]);
  expect([ariston, phryne, thais].flatMap(({ errors }) => errors)).toEqual([]);
});

test("a profile shows what its player says of himself as text, whatever he says", async () => {
  const [ariston, phryne] = await Promise.all(["Solon", "Myrto"].map((name) => newHero(name)));
  // Read as markup, this would become an image and a bold word, and the literal string searched
  // for below would not be found on the profile.
  const note = '<img src=x onerror="document.title=1"> <b>Hi</b>';
  await phryne.page.evaluate(() => G.social.openProfile("self"));
  await tap(phryne, "Edit");
  await phryne.page.locator("textarea").fill(note);
  await tap(phryne, "Save");
  await told(phryne, "Note saved");
  // Saved before the other hero opens the profile, which he sees from his own phone.
  await save(phryne);

  await befriend(ariston, phryne, "Myrto");
  await look(ariston, "f");
  await ariston.page.locator(".company .soul", { hasText: "Myrto" }).locator("button.row").tap();
  const profile = ariston.page.locator(".public-profile");
  await profile.getByText(note).waitFor();
  await profile.getByText("Level 1").waitFor();
  await ariston.page.locator("#modal-tabs").getByText("Equipment").tap();
  await profile.locator("button.slot").first().tap();
  await tap(ariston, "OK");
  expect([ariston, phryne].flatMap(({ errors }) => errors)).toEqual([]);
});

/** How much of the foe is left, in thousandths. */
const left = ({ page }: Phone) =>
  page.evaluate(() => {
    const [{ hp, maxHp }] = G.battle.foes;
    // An unhurt foe gives 1000, and one with 450 of 600 gives 750. As a share it can be compared
    // between phones whatever maxHp each holds.
    return Math.round((1000 * hp) / maxHp);
  });

async function strike(phone: Phone) {
  await deed(phone, "attack").tap();
  // Waits until the button shows again, so that the next blow can follow.
  await deed(phone, "attack").waitFor();
}

test("two in one browser fight one foe: each blow counts once for both, until one vanishes", async () => {
  const ariston = await newHero("Kleon");
  const phryne = await newHero("Lais", { beside: ariston, starter: "mage" });
  const other = ({ page }: Phone) => page.locator("#map .other-player");
  await other(ariston).dispatchEvent("click");
  await tap(ariston, "Invite to party");
  await tap(phryne, "Join");
  await told(ariston, "Lais joined your party!");

  for (const { page } of [ariston, phryne]) {
    // Strong enough to stand beside a wolf of level 40.
    await page.evaluate(() => Object.assign(G.state.player, { level: 40, hp: 5000 }));
  }
  await ariston.page.evaluate(() => {
    const ent = { id: "m:1", type: "monster", mid: "wolf", rank: "normal", level: 40, tier: 2 } as const;
    G.battle.start({ ...ent, pos: G.geo.pos! });
  });
  await other(phryne).getByText("⚔").waitFor();
  await other(phryne).dispatchEvent("click");
  await phryne.page.getByText(/^⚔ Join battle/).tap();
  for (const [phone, ally] of [
    [ariston, "Lais"],
    [phryne, "Kleon"],
  ] as const) {
    await phone.page.locator("#summon-wrap .ally", { hasText: ally }).waitFor();
    await phone.page.evaluate(() => (G.battle.me.godMode = true)); // it may take some blows
  }
  await strike(phryne);
  // Strikes at least once, and again until the foe is hurt on Ariston's own page.
  do await strike(ariston);
  while ((await left(ariston)) === 1000); // blows can miss
  // The blows need a moment to cross over, hence the poll. A blow counted twice on one side would
  // keep the difference from ever reaching 0.
  await expect.poll(async () => (await left(ariston)) - (await left(phryne))).toBe(0);

  await phryne.page.close();
  await ariston.page.evaluate(() => {
    // Sets the last sign of life back to the epoch, so a peer counts as long gone without a real
    // wait.
    for (const peer of Object.values(G.net.peers)) peer._seen = 0;
  });
  await ariston.page.locator("#summon-wrap .ally").waitFor({ state: "detached" });
  // The fight must still be winnable by the one who stays.
  await win(ariston);
  await ariston.page.getByText("VICTORY!").waitFor();
  expect([ariston, phryne].flatMap(({ errors }) => errors)).toEqual([]);
});
