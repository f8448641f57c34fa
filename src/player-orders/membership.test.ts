import { beforeEach, expect, test, vi } from "vitest";
import { press, toasts } from "../../tests/fingers";
import { newGame, play } from "../../tests/new-game";
import { untranslated } from "../../tests/untranslated";
import { mergeHeroes } from "../online/hero-merge";
import { G } from "../registry";
import { currentOrder, type PlayerOrder } from "./record";

/**
 * If no popup is there, reading its text throws, and the test fails at that place.
 */
const popup = () => G.$("#popup-body")!.textContent;
/**
 * Sets the value without an input event. That is enough for the founding, which reads the field at
 * the tap; the search field of the directory needs the event as well.
 */
const write = (name: string) => {
  G.$<HTMLInputElement>("#popup input")!.value = name;
};

/** The server answers by path, a number is a refusal; whatever it is not told about fails. */
function answer(answers: Record<string, object | number>) {
  // Without a session there is no token, and neither the directory nor the joining and founding
  // would send a request.
  G.auth.setSession("token", { id: "1", nickname: "Ariston", email: "a@x.example" });
  const line = vi.fn(async (url: string, { body }: RequestInit = {}) => {
    // Keeps what follows the last "/api", so that the keys of answers can be short paths like
    // "/orders/join".
    const path = url.replace(/^.*\/api/, "");
    // A request without a body is noted with undefined in the second place.
    asked.push([path, body && JSON.parse(String(body))]);
    const found = Object.hasOwn(answers, path) ? answers[path] : undefined;
    const isRefusal = typeof found === "number";
    // A number becomes the status, with "No." as the message that a toast may show. An object
    // comes with 200. A path that isn't listed gets 500, which membership takes for silence and
    // not for a refusal.
    return new Response(JSON.stringify(isRefusal ? { error: "No." } : (found ?? {})), {
      status: isRefusal ? found : found ? 200 : 500,
    });
  });
  vi.stubGlobal("fetch", line);
}
/**
 * Pairs of path and parsed body in the order of the requests. A test may empty it to count from a
 * certain moment on.
 */
let asked: unknown[][];

beforeEach(() => {
  newGame({ level: 100 });
  // Enough to pay twice, so that a second payment would show: one leaves 150,000, two would leave
  // 50,000.
  G.state.player.gold = 250_000;
  asked = [];
});

test("the way into an Order opens with the levels", () => {
  // The last level below the one for joining; 99 further down is the last below the one for
  // founding.
  G.state.player.level = 24;
  G.ui.open("kingdom");
  expect(popup()).toContain("Reach Level 25 to join");
  G.state.player.level = 99;
  G.ui.open("kingdom");
  press("+ Found Order");
  expect(popup()).toContain("Requires Level 100 (You are Lv 99)");
  // The hero has gold enough here, so it can only be his level that locks the button.
  expect(G.$<HTMLButtonElement>("#popup .btn.gold")!.disabled).toBe(true);
});

test("no Order is missed where the server has not answered", async () => {
  answer({});
  G.openKingdomDirectory();
  expect(popup()).toContain("Connecting…");
  await play(0);
  expect(popup()).toContain("Server connection error");
  // This time the server does answer, with an empty list, and the text must change from the lost
  // connection to the lack of Orders.
  answer({ "/orders": { orders: [] } });
  G.openKingdomDirectory();
  await play(0);
  expect(popup()).toContain("No player-founded Orders found yet");
});

test("an Order is founded and paid for once, however often its button is tapped", async () => {
  answer({ "/orders/create": { order: { id: "o7" } } });
  G.openKingdomDirectory();
  press("+ Found Order");
  // Four characters as typed, but two after trimming, one fewer than SHORTEST_NAME.
  write(" ab ");
  press("Found Order");
  await play(0);
  expect([G.state.player.gold, G.$(".toast.bad")!.textContent]).toEqual([
    250_000,
    "Order name must be at least 3 characters.",
  ]);
  write(" Wolves ");
  // Nothing is awaited between these taps, so the flag set by the first is still up at the later
  // ones. The gold goes from 250,000 to 150,000 and no lower.
  for (const _ of [1, 2]) press("Found Order");
  press("Found Order");
  await play(0);
  const { gold } = G.state.player;
  // The record and the listing are separate copies, so both have to show that the server's id has
  // replaced the one made on the device.
  expect([gold, G.state.kingdom, G.state.playerOrders]).toMatchObject([
    150_000,
    { id: "o7", name: "Wolves", el: "fire", role: "Arch-Magister", archMagister: "Ariston", orns: 0 },
    [{ id: "o7" }],
  ]);
  // Language and focus are the first entries of their lists, as nothing was chosen, and the
  // element is the one for a hero without a faction.
  const charter = { name: "Wolves", el: "fire", lang: "English", engagement: "Pacifist", minLvl: 25 };
  // Filtered, because the windows ask for the directory and the roster too. One entry proves that
  // the taps made one request.
  expect(asked.filter(([path]) => path === "/orders/create")).toEqual([["/orders/create", charter]]);
  expect(G.$("#modal.open .win-title")!.textContent).toBe("Order · Wolves");
});

test("who closes the game before the server has answered has the Order that he has paid", async () => {
  answer({});
  // A promise that never settles: found gets as far as its first wait and no further. The session
  // set by answer stays.
  vi.stubGlobal("fetch", () => new Promise(() => {}));
  G.openKingdomDirectory();
  press("+ Found Order");
  write("Wolves");
  press("Found Order");
  // Taken without any await after the tap, so it holds only what found has saved before it began
  // to wait for the server.
  const stored = { ...localStorage };
  newGame({ hero: null, stored });
  G.load();
  expect([G.state.player.gold, currentOrder()?.name]).toEqual([150_000, "Wolves"]);
});

test("an Order that was founded without a line reaches the server later, or its founder has his gold", async () => {
  const found = async () => {
    G.openKingdomDirectory();
    press("+ Found Order");
    write("Wolves");
    press("Found Order");
    await play(0);
  };
  // The gold, the id in the record and the id in the newest listing; the last two must agree as
  // long as the hero is in the Order that he has founded.
  const founded = () => [G.state.player.gold, G.state.kingdom?.id, G.state.playerOrders!.at(-1)?.id];
  answer({});
  await found();
  // With no answer the price stays paid and the Order keeps the id made on the device, in both
  // places.
  expect(founded()).toEqual([150_000, expect.stringMatching(/^ord_/), G.state.kingdom!.id]);
  answer({ "/orders/create": { order: { id: 7 } } });
  // Both beats ask before either answer is in. The first answer changes the id to "7", so the
  // second no longer fits the record and is dropped. With the request of the founding that makes
  // three, and beat 180 adds none.
  for (const minute of [60, 120]) G.bus.emit("beat", minute);
  await play(0);
  G.bus.emit("beat", 180);
  expect([founded(), asked.filter(([path]) => path === "/orders/create").length]).toEqual([
    [150_000, "7", "7"],
    3,
  ]);

  // A refusal with 409 undoes the founding: 150,000 falls to 50,000 and is paid back, the record
  // is emptied, and the newest listing is again the earlier Order "7".
  answer({ "/orders/create": 409 });
  await found();
  expect([founded(), toasts().at(-1)]).toEqual([[150_000, undefined, "7"], "No."]);
});

test("whoever has joined an Order without a line is told of later, unless it is gone by then", async () => {
  const joinsAfter = async (later: object | number) => {
    // No reply is given for "/orders/join", so joining meets silence, and the hero enters an Order
    // that still waits to be heard of.
    answer({ "/orders": { orders: [{ id: "o1", name: "Wolves" }] } });
    G.openKingdomDirectory();
    await play(0);
    press("Join");
    await play(0);
    answer({ "/orders/join": later });
    // Drops the attempt made at the tap, so that only those of the beats are counted.
    asked = [];
    for (const minute of [60, 120]) {
      G.bus.emit("beat", minute);
      await play(0);
    }
    return [G.state.kingdom?.id, asked.filter(([path]) => path === "/orders/join")];
  };
  // The first beat settles the matter either way, by marking the Order as known or by dropping it,
  // and the second has nothing left to send.
  const once = [["/orders/join", { orderId: "o1" }]];
  expect(await joinsAfter({})).toEqual(["o1", once]);
  // Without this the second round would find the hero already in "o1" and known there, and the
  // beats would send nothing.
  G.state.kingdom = null;
  expect([await joinsAfter(404), toasts().at(-1)]).toEqual([[undefined, once], "No."]);
});

test("nobody joins an Order that is gone", async () => {
  answer({ "/orders": { orders: [{ id: "o1", name: "Wolves" }] }, "/orders/join": 404 });
  G.openKingdomDirectory();
  await play(0);
  press("Join");
  await play(0);
  // The refusal is the only toast: a 404 stops join before it writes a record or reports success.
  expect([G.state.kingdom, toasts()]).toEqual([undefined, ["No."]]);
});

test("whatever another player has typed is text, also in the language of the reader", async () => {
  const hostile = "<img src=x onerror=alert(1)>";
  const order = {
    id: "o1",
    name: hostile,
    arch_magister_name: hostile,
    motto: "Hall",
    orns: 12,
    treasury: 7,
  };
  const member = { name: hostile, role: "Arch-Magister", lvl: 9, cls: "Adept", contrib: 5, benched: true };
  answer({
    "/orders": { orders: [order, { id: "o2", name: "Ravens", lang: "Polski" }] },
    "/orders/join": {},
    "/orders/o1/roster": { roster: [member, { ...member, name: "Ariston" }] },
  });
  G.openKingdomDirectory();
  await play(0);
  // Had the name been read as markup, the heading would have an element in it and no such text.
  const names = () => G.$$("#ord-dir-grid h3").map(({ textContent }) => textContent);
  expect(names()).toEqual([hostile, "Ravens"]);
  // The first two fields in the order of the page; the choice of focus comes after them and is
  // left out.
  const [search, language] = G.$$<HTMLInputElement>("#popup input, #popup select");
  search.value = " IMG ";
  search.dispatchEvent(new Event("input"));
  expect(names()).toEqual([hostile]);
  // The search for "img" is still in force and shuts out Ravens, while the other Order has no
  // language. Both conditions must hold, so nothing is left.
  language.value = "Polski";
  language.dispatchEvent(new Event("change"));
  expect(names()).toEqual([]);
  language.value = "All";
  language.dispatchEvent(new Event("change"));

  // The search still hides Ravens, so the only Order to join is "o1".
  press("Join");
  await play(0);
  expect(G.state.kingdom).toMatchObject({ id: "o1", orns: 12, florens: 7, role: "Initiate", motto: "Hall" });
  expect(G.$$("#modal .row")).toHaveLength(2); // the others, too, as soon as the server has told of them
  // A mark that would be lost if joining the same Order again made a new record of it.
  G.state.kingdom!.myContrib = 5;
  G.openKingdomDirectory();
  press("Join"); // once more, by a stray tap
  await play(0);
  expect(G.state.kingdom!.myContrib).toBe(5);
  expect(G.$$("#modal .row").map(({ textContent }) => textContent)).toEqual([
    `#1${hostile} · Arch-MagisterLv 9 Adept · Reserve◆ 5`,
    "#2Ariston (You) · Arch-MagisterLv 9 Adept · Reserve◆ 5",
  ]);
  // "Hall" is also the label of a tab. As a motto it must stay as the player wrote it, while the
  // title around the name is translated.
  await G.setLanguage("pl");
  expect(G.$("#modal .keeper")!.textContent).toBe("Hall");
  expect(G.$("#modal .win-title")!.textContent).toBe(`Zakon\u00a0· ${hostile}`);
  // Looks through the whole page for an element made out of the typed text.
  expect(document.querySelector("[onerror]")).toBeNull();
});

test("whoever leaves keeps nothing of the Order, and the server's silence holds nobody back", async () => {
  answer({});
  // The temple's time lies 1e6 milliseconds ahead, so its bonus of 0.05 counts now and has to
  // vanish along with the Order.
  G.state.kingdom = { id: "o1", name: "Wolves", orns: 5000, temple: { pow: Date.now() + 1e6 } };
  expect(G.activeBuffs().att).toBe(0.05);
  G.ui.open("kingdom", "options");
  press("LEAVE ORDER");
  await play(0);
  expect([G.state.kingdom, G.activeBuffs().att]).toEqual([null, undefined]);
  // Opening the window may send requests of its own, so the place of this one among the first
  // three is left open.
  expect(asked.slice(0, 3)).toContainEqual(["/orders/leave", undefined]);
  expect(popup()).toContain("Player Orders");
});

test("who leads reads the first word over the gate in his own language, and others in theirs", async () => {
  G.state.kingdom = {
    id: "o1",
    name: "Wolves",
    motto: "United beneath the First Light.",
    role: "Arch-Magister",
  };
  await G.setLanguage("pl");
  G.ui.open("kingdom", "options");
  // The field shows the motto in the reader's language. Saving it unchanged must keep the English
  // words in the record, because only those are recognised and translated for others.
  expect(G.$<HTMLInputElement>("#modal .charter input")!.value).toBe("Zjednoczeni pod Pierwszym Światłem.");
  press("Zapisz kartę");
  expect(G.state.kingdom!.motto).toBe("United beneath the First Light.");
});

test("a retired Order is none, one that only begins like it is", () => {
  // Writes the record before it asks, so an entry further on in the same list sees what the call
  // before it has left behind.
  const inOrder = (id: string, more = {}) => {
    G.state.kingdom = { id, name: "", ...more };
    return !!currentOrder();
  };
  // The retired id is cleared out of the record. One marked as left counts as no Order either, but
  // its record stays, as the next check shows with "o1".
  expect([inOrder("k_tempest"), G.state.kingdom]).toEqual([false, null]);
  expect([inOrder("k_tempestuous"), inOrder("o1", { left: true }), G.state.kingdom?.id]).toEqual([
    true,
    false,
    "o1",
  ]);
});

// The first argument of mergeHeroes is the state that both devices started from, here 100 orns.
test("an Order that was left or changed on one device is so on all, and its pools are never mixed", () => {
  const at = (kingdom: PlayerOrder | null) => ({ kingdom });
  const wolves = { id: "w", name: "Wolves", orns: 100, florens: 10 };
  const earned = { ...wolves, orns: 130 };
  const ravens = { id: "r", name: "Ravens", orns: 9 };
  // Merges in both orders, since the outcome must not depend on which device comes first.
  const merged = (one: PlayerOrder | null, other: PlayerOrder | null) =>
    [mergeHeroes(at(wolves), at(one), at(other)), mergeHeroes(at(wolves), at(other), at(one))].map(
      ({ kingdom }) => kingdom,
    );
  expect(merged(earned, null)).toEqual([null, null]);
  // The 30 orns earned for Wolves don't pass over to Ravens, which keeps its 9.
  expect(merged(earned, ravens)).toEqual([ravens, ravens]);
  // Within one Order the changes on both sides add up: 100, plus 30 earned, minus 50 spent, makes
  // 80.
  expect(merged(earned, { ...wolves, orns: 50 })).toMatchObject([{ orns: 80 }, { orns: 80 }]);
});

test("a wait is told in the units of the language", async () => {
  // A donation made this very moment leaves the whole wait of 24 hours to be told.
  G.state.kingdom = { id: "a", name: "Wolves", lastDonateAt: Date.now(), research: {} };
  const told = async (language: string) => {
    await G.setLanguage(language);
    G.ui.open("kingdom");
    await play(0);
    return G.$("#modal .btn.wide")!.textContent;
  };
  expect(await told("en")).toBe("Donate in 24h 0m");
  expect(await told("ru")).toBe("Новый взнос через 24\u00a0ч 0\u00a0мин");
  expect(await told("zh")).toBe("24 小时后可再捐献");
});

test("the windows of the Orders leave nothing in English", async () => {
  const left: string[] = [];
  // Gathers what is left over from all windows, so that a failure lists the words themselves.
  const look = async (open: () => void) => {
    open();
    left.push(...(await untranslated()));
  };
  await look(() => G.openKingdomDirectory());
  await look(() => press("+ Found Order"));
  // As Arch-Magister he also gets the field for the charter among the options.
  G.state.kingdom = { id: "a", name: "Wolves", role: "Arch-Magister", florens: 1e6, orns: 1e5, raidCap: 20 };
  for (const tab of ["citadel", "raids", "war", "gauntlet", "quests", "options"]) {
    await look(() => G.ui.open("kingdom", tab));
  }
  // The research tab is missing from the list above because it is reached here, by way of
  // "temple", once for each of its rooms.
  for (const room of ["basic", "hexes", "blessings", "temples"] as const) {
    G._kResTab = room;
    await look(() => G.ui.open("kingdom", "temple"));
    // Opens what lies behind the first row, so that its words are looked at too.
    await look(() => G.$("#modal .row .btn")!.click());
  }
  expect(left).toEqual([]);
});
