/*
 * Checks what G tells about a picture from its key alone, and what it reads from the picture
 * itself. Each test starts a new game and asks through G, so the installed functions are tested
 * together. Sizes, pixels and the load and error events are set by hand, so the numbers expected
 * here follow from the tables and the arithmetic alone.
 */
import { expect, test, vi } from "vitest";
import { newGame, play } from "../../tests/new-game";
import { begin } from "./wing-flaps";

test("how figures stand: where they look, whether they are mirrored, where their feet are", () => {
  const G = newGame();
  // biome-ignore format: one figure a line
  const figures = [
    // key, looks, mirrored among the foes, mirrored beside the hero, hovers
    ["wolf", "L", 1, -1, false],
    ["bat_f2", "F", 1, 1, true],
    ["warrior_side", "R", -1, 1, false],
    ["k_arcanic_side", "R", -1, 1, false], // by its prefix
    ["f_archdemon", "L", 1, -1, false],
    ["imp", "F", 1, 1, false],
    ["archon_hierophant", "R", 1, 1, false], // a creature is never mirrored among the foes
    ["cm_x_drake", "L", 1, -1, true],
  ];
  for (const [key, ...shown] of figures as [string, ...unknown[]][]) {
    const { spriteFacing, flipFor, isFlyer } = G;
    // The calls stand in the order of the columns above, and the key as message names the figure
    // that fails.
    expect([spriteFacing(key), flipFor(key, "L"), flipFor(key, "R"), isFlyer(key)], key).toEqual(shown);
  }
  // SIDE_FLIP adds "_side" before it asks. sp_bard_side has no row, so the row of sp_bard ("L")
  // wins over the prefix sp ("R"), and the picture is mirrored.
  expect([G.FOE_FLIP.warrior_side, G.FOE_FLIP.wolf, G.SIDE_FLIP.sp_bard, G.SIDE_FLIP.mage]).toEqual([
    1, 0, 1, 0,
  ]);
  expect(["", "wolf", "monsters/wraith", "../heroes/mage_side"].map(G.spriteUrl)).toEqual([
    "assets/monsters/imp.png",
    "assets/monsters/wolf.png",
    "assets/monsters/wraith.png",
    "assets/heroes/mage_side.png",
  ]);
});

test("a picture keeps its ground whatever its shape, and another stands in for one that is missing", () => {
  const G = newGame();
  const image = G.h("img");
  document.body.append(image);
  const size = { naturalWidth: 0, naturalHeight: 0 };
  for (const side of ["naturalWidth", "naturalHeight"] as const) {
    Object.defineProperty(image, side, { get: () => size[side] });
  }
  const look = () => [
    image.getAttribute("src"),
    ...["--flip", "--padb"].map((n) => image.style.getPropertyValue(n)),
  ];
  // The size is still 0, so the ground comes straight from the table, without regard to shape.
  G.setSprite(image, "assets/monsters/wolf.png", "R");
  expect(look()).toEqual(["assets/monsters/wolf.png", "-1", "0.086"]);
  // Half as high as wide: 0.086 * 100 / 200 = 0.043.
  Object.assign(size, { naturalWidth: 200, naturalHeight: 100 });
  image.dispatchEvent(new Event("load"));
  expect(look()[2]).toBe("0.043"); // it lies lower in its square

  G.setSprite(image, "assets/monsters/bat.png", "L");
  const ground = look()[2];
  // The second frame counts as the same creature, so the bat keeps 0.051 / 2 and does not take the
  // 0.035 of bat_f2, which would make it jump at each flap.
  image.src = "assets/monsters/bat_f2.png"; // its wings go down
  image.dispatchEvent(new Event("load"));
  expect(look()[2]).toBe(ground);

  G.setSprite(image, "assets/heroes/k_oracle_side.png", "R");
  const tried = [look()[0]];
  // More errors than spares: the last spare has to stay, and the set drops its repeats.
  for (let i = 0; i < 4; i++) {
    image.dispatchEvent(new Event("error"));
    tried.push(look()[0]);
  }
  expect([...new Set(tried)]).toEqual([
    "assets/heroes/k_oracle_side.png",
    "assets/heroes/k_oracle.png",
    "assets/heroes/warrior.png",
  ]);
});

test("a spell shows its sign by what it does", () => {
  const G = newGame({ catalogue: {} });
  // The order of the tests shows here: a blood pact comes before its element fire, capitals in an
  // element do not matter, and an unknown element falls back to arcane.
  const kinds = [
    [null, "arcane"],
    [{ type: "ward", recoverOnly: true }, "ward_mend"],
    [{ type: "mag", pactKind: "blood", el: "fire" }, "drain"],
    [{ type: "phys" }, "physical"],
    [{ type: "mag", el: "Earth" }, "earthen"],
    [{ type: "mag", el: "moon" }, "arcane"],
  ] as const;
  for (const [skill, kind] of kinds) {
    expect(G.spellIconSrc(skill && { name: "Spell", ...skill })).toBe(`assets/icons/spells/${kind}.png`);
  }
  // A summoning spell shows the creature itself.
  expect(G.spellIconSrc(G.SKILLS.s_sum_wolf)).toBe("assets/monsters/wolf.png");
});

test("a long lance does not move the middle of the body", () => {
  const G = newGame();
  // The columns hold 0 0 5 5 1 1 1 1 2 2 dots. Squared, they weigh 62 with a moment of 246, so the
  // middle lies at 3.968 of 10, which is -0.103 from the centre.
  const rows = ["..##......", "..##....##", "..########", "..##......", "..##......"];
  // Only the fourth byte of each dot is read, the alpha.
  const data = [...rows.join("")].flatMap((dot) => [0, 0, 0, dot === "#" ? 255 : 0]);
  const brush = { drawImage() {}, getImageData: () => ({ data }) };
  vi.spyOn(HTMLCanvasElement.prototype, "getContext").mockReturnValue(brush as never);
  const picture = G.h("img", { src: "assets/heroes/lancer.png" });
  // Without a size nothing is cached, so the same picture can be measured below.
  expect(G.spriteLean(picture)).toBeUndefined(); // not loaded yet
  Object.defineProperties(picture, { naturalWidth: { value: 10 }, naturalHeight: { value: 5 } });
  expect(G.spriteLean(picture)).toBeCloseTo(-0.103, 3); // by area it would be 0
});

test("wings flap as long as somebody sees them, and begin anew with the next sight", async () => {
  const G = newGame();
  begin();
  const bat = G.h("img", { src: "assets/monsters/bat.png" });
  const battle = G.$("#battle")!;
  battle.append(bat);
  const flaps = async () => {
    G.bus.emit("beat", 1);
    // More than one source among the ten samples means that the wings moved.
    const frames = new Set<string | null>();
    for (let i = 0; i < 10; i++) {
      await play(220);
      frames.add(bat.getAttribute("src"));
    }
    return frames.size > 1;
  };
  // The second round shows that flapping starts again after a pause, not just once.
  for (const isSeen of [false, true, false, true]) {
    battle.classList.toggle("active", isSeen);
    await play(220);
    expect(await flaps()).toBe(isSeen);
  }
});
