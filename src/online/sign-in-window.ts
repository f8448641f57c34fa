/** The window on the title screen where a player signs in, or makes an account and the first hero. */

import { own } from "../basics/own-rows";
import { $, $$, h } from "../basics/page-elements";
import { G, provide } from "../registry";
import { lookPicture, niche } from "../ui/parts";
import { starterClasses, validateEmail, validateNickname, validatePassword } from "./account-rules";
import {
  type AccountUser,
  giveUpAfter,
  headersFor,
  NO_ANSWER,
  PATIENCE,
  type ServerPlayerRecord,
  takeNotice,
} from "./session";

declare module "../registry" {
  interface Auth {
    /** Opens the window; `onSuccess` gets the server's character, and whether it has just been made. */
    showAuthModal(onSuccess: SignedIn): void;
    /** Each gives null, or the message for the player. */
    validateEmail(text: unknown): string | null;
    validateNickname(text: unknown): string | null;
  }
}

type SignedIn = (character: ServerPlayerRecord, isNew: boolean) => void;

/** What the player has entered so far. */
interface Entry {
  /**
   * The chosen tab: true creates an account, false logs in. `knock` also sets it when a repeated
   * registration ends in a login.
   */
  isNew: boolean;
  starter: string;
  email: string;
  password: string;
  nickname: string;
  /** He may be registered already: no answer has come. */
  isUnheard?: boolean;
  onSuccess: SignedIn;
}
/**
 * These are both keys of `Entry` and the `name` attributes of the inputs; `keepTyped` relies on
 * the two being equal.
 */
type Field = "email" | "password" | "nickname";

/**
 * What registration and login both return on success. `ask` accepts it only with a token.
 */
interface AuthResponse {
  token: string;
  user: AccountUser;
  character: ServerPlayerRecord;
}

export function install() {
  provide(G.auth, { showAuthModal, validateEmail, validateNickname });
}

/**
 * Does nothing away from the title screen. One entry lives as long as the window and is shared by
 * all its handlers, so it outlasts every redraw. The notice is shown after `draw`, which ends with
 * an empty message and would wipe it.
 */
function showAuthModal(onSuccess: SignedIn) {
  if (!$("#title-menu")) return;
  const entry: Entry = { isNew: true, starter: "warrior", email: "", password: "", nickname: "", onSuccess };
  draw(entry);
  showState(entry, takeNotice());
  // The card of the class is written in the language of the page.
  const switches = new MutationObserver(() => ($(".sign-in") ? showStarter(entry) : switches.disconnect()));
  // The observer stops itself at the first change of language after the form has gone.
  switches.observe(document.documentElement, { attributeFilter: ["data-lang"] });
}

/**
 * Rebuilds the whole form from the entry. Anything typed but not yet taken over by `keepTyped` is
 * lost here.
 */
function draw(entry: Entry) {
  const { isNew } = entry;
  // Without `preventDefault` the browser would send the form itself and load the page anew.
  // `novalidate` leaves the checks to `findFault`, so the player reads the game's own messages.
  const onsubmit = (event: Event) => {
    event.preventDefault();
    submit(entry);
  };
  const form = h(
    "form",
    { class: "sign-in", novalidate: true, onsubmit },
    h(
      "div",
      { class: "tabs", role: "tablist" },
      tab(entry, true, "Create Account"),
      tab(entry, false, "Log In"),
    ),
    field(entry, "email", "📧 Email", {
      type: "email",
      autocomplete: "email",
      placeholder: "wanderer@example.com",
    }),
    field(entry, "password", isNew ? "🔒 Password (min 6 chars)" : "🔒 Password", {
      type: "password",
      autocomplete: isNew ? "new-password" : "current-password",
      placeholder: "••••••••",
    }),
    isNew && newHero(entry),
    h(
      "div",
      { class: "advice" },
      h("p", { class: "error", role: "alert" }),
      isNew && h("div", { class: "lore", "data-noi18n": true }),
    ),
    h("button", { class: "btn gold big wide" }, h("span", { class: "label" })),
  );
  // The form must be on the page first, since the next two calls find their elements there.
  $("#title-menu")!.replaceChildren(form);
  showState(entry);
  showStarter(entry);
}

function newHero(entry: Entry) {
  return [
    field(entry, "nickname", "⚔️ Character Nickname", {
      type: "text",
      autocomplete: "nickname",
      maxlength: 16,
      placeholder: "Aurelian",
    }),
    h("h2", { class: "rubric" }, "🛡️ Starter Path"),
    h(
      "div",
      { class: "starters" },
      starterClasses.map((id) => starter(entry, id)),
    ),
  ];
}

function tab(entry: Entry, isNew: boolean, label: string) {
  const chosen = entry.isNew === isNew;
  // The typed text has to be saved before `isNew` changes and the form is redrawn, or the new
  // inputs would show old values.
  const onclick = () => {
    keepTyped(entry);
    entry.isNew = isNew;
    draw(entry);
  };
  // Inside a form a button submits unless its type says otherwise; the starters need the same.
  const attributes = { type: "button", role: "tab", class: chosen && "on", "aria-selected": `${chosen}` };
  return h("button", { ...attributes, onclick }, label);
}

function field(entry: Entry, name: Field, label: string, attributes: object) {
  return h(
    "label",
    { class: "field" },
    h("span", {}, label),
    h("input", { name, value: entry[name], spellcheck: "false", ...attributes }),
  );
}

/**
 * Copies only the inputs that are on the page. On the Log In tab there is no nickname input, so
 * the one entered earlier stays in the entry.
 */
function keepTyped(entry: Entry) {
  for (const input of $$<HTMLInputElement>(".sign-in input")) entry[input.name as Field] = input.value;
}

/**
 * A class without a row in `G.CLASSES` gets no button.
 */
function starter(entry: Entry, id: string) {
  const row = own(G.CLASSES, id);
  if (!row) return null;
  // Updates the marks in place and does not redraw, so the inputs keep their text. An earlier
  // error message is cleared.
  const onclick = () => {
    entry.starter = id;
    showState(entry);
    showStarter(entry);
  };
  return h(
    "button",
    { type: "button", class: "starter", "data-id": id, onclick },
    niche(lookPicture(row.sprite, row.filter)),
    h("span", {}, row.name),
  );
}

/** Marks the chosen class and tells about it. */
function showStarter({ starter }: Entry) {
  // On the Log In tab there are neither starters nor a lore card: the loop finds nothing and the
  // last line is skipped.
  for (const option of $$(".starter")) {
    const chosen = option.dataset.id === starter;
    option.classList.toggle("on", chosen);
    option.setAttribute("aria-pressed", `${chosen}`);
  }
  const { role, diff, bonuses } = G.auth.getClassLore(starter);
  const lines = [
    h("p", { class: "role" }, role),
    h("p", { class: "diff" }, diff),
    h("p", { class: "bonuses" }, bonuses),
  ];
  $(".sign-in .lore")?.replaceChildren(...lines);
}

/** The message and the button; while the server is asked, nothing can be pressed. */
function showState({ isNew }: Entry, message = "", busy = false) {
  const error = $(".sign-in .error")!;
  error.textContent = message;
  error.hidden = !message;
  // This locks the tabs and the starters too, so the entry cannot change while a request is under
  // way.
  for (const button of $$<HTMLButtonElement>(".sign-in button")) button.disabled = busy;
  const label = isNew ? "⚔️ Register & Awaken" : "⚔️ Enter Halvenir";
  $(".sign-in .label")!.textContent = busy ? "Contacting server..." : label;
}

/**
 * Takes over the inputs, locks the window, checks a new account on the device and only then asks
 * the server. A string at any stage is a message for the player; showing it unlocks the buttons.
 * Otherwise the session is stored before `onSuccess` runs, so requests made from there already
 * carry the token.
 */
async function submit(entry: Entry) {
  keepTyped(entry);
  showState(entry, "", true);
  const answer = (entry.isNew && findFault(entry)) || (await knock(entry));
  if (typeof answer === "string") return showState(entry, answer);

  const { token, user, character } = answer;
  G.auth.setSession(token, user);
  G.toast(`${entry.isNew ? "Welcome to Halvenir, " : "Awakened as "}${user.nickname}!`, "gold");
  // Read only now, because `knock` may have changed `isNew` since the button was pressed.
  entry.onSuccess(character, entry.isNew);
}

/**
 * Each check gives null when it finds nothing, so `??` passes on the first message and skips the
 * later checks.
 */
function findFault({ email, password, nickname }: Entry) {
  return G.auth.validateEmail(email) ?? validatePassword(password) ?? G.auth.validateNickname(nickname);
}

/** Who was registered without hearing of it, and tries again, comes in all the same. */
async function knock(entry: Entry) {
  const answer = await ask(entry);
  if (typeof answer !== "string" || !entry.isNew) return answer;
  // The mark stays on the entry for later taps. Example: the first tap gets no answer, the second
  // is told that the email is taken, and only then is a login tried.
  if (answer === NO_ANSWER) entry.isUnheard = true;
  else if (entry.isUnheard) {
    // Asks with a copy, so a failed login leaves the entry on registration and the player sees the
    // server's first refusal.
    const known = await ask({ ...entry, isNew: false });
    if (typeof known !== "string") {
      entry.isNew = !known.character.inv_srv; // whoever has played already keeps that
      return known;
    }
  }
  return answer;
}

/** The session that the server opens, or what went wrong. */
async function ask({ isNew, email, password, nickname, starter }: Entry): Promise<AuthResponse | string> {
  // Failures come back as strings and are not thrown, so callers tell success from failure by the
  // type alone.
  try {
    const answer = await fetch(G.apiUrl(isNew ? "/auth/register" : "/auth/login"), {
      method: "POST",
      headers: headersFor("json", "client"),
      body: JSON.stringify({
        email: email.trim(),
        password,
        ...(isNew && { nickname: nickname.trim(), starterClass: starter }),
      }),
      cache: "no-store",
      signal: giveUpAfter(PATIENCE),
    });
    // The body is read before the status is looked at, since a refusal carries its reason in
    // `error`.
    const content = await answer.json();
    if (answer.ok && content.token) return content;
    return content.error || (isNew ? "Registration failed." : "Invalid email or password.");
  } catch {
    // Reached when the connection fails, when `PATIENCE` runs out, and when the body is not JSON.
    // In each case the server may still have acted on the request.
    return NO_ANSWER;
  }
}
