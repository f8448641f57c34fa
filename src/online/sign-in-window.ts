/** The window on the title screen where a player signs in, or makes an account and the first hero. */
import { own } from "../core/own-rows";
import { $, $$, h } from "../core/page-elements";
import { G } from "../registry";
import { starterClasses, validateEmail, validateNickname, validatePassword } from "./account-rules";
import { type AccountUser, headersFor, type ServerPlayerRecord } from "./session";

declare module "../registry" {
  interface Auth {
    /** Opens the window; `onSuccess` gets the server's character, and whether it has just been made. */
    showAuthModal(onSuccess: SignedIn): void;
    /** Each gives null, or the message for the player. */
    validateEmail(text: unknown): string | null;
    validateNickname(text: unknown): string | null;
  }
}

export type SignedIn = (character: ServerPlayerRecord, isNew: boolean) => void;

/** What the player has entered so far. */
interface Entry {
  isNew: boolean;
  starter: string;
  email: string;
  password: string;
  nickname: string;
  onSuccess: SignedIn;
}

interface AuthResponse {
  token: string;
  user: AccountUser;
  character: ServerPlayerRecord;
}

export function install() {
  Object.assign(G.auth, { showAuthModal, validateEmail, validateNickname });
}

function showAuthModal(onSuccess: SignedIn) {
  draw({ isNew: true, starter: "warrior", email: "", password: "", nickname: "", onSuccess });
}

function draw(entry: Entry) {
  const { isNew } = entry;
  const form = h(
    "form",
    {
      class: "sign-in",
      novalidate: true,
      onsubmit: (event: Event) => {
        event.preventDefault();
        submit(entry, form);
      },
    },
    h("div", { class: "tabs", role: "tablist" }, tab(true, "Create Account"), tab(false, "Log In")),
    field("📧 Email", "email", { type: "email", autocomplete: "email", placeholder: "wanderer@example.com" }),
    field(isNew ? "🔒 Password (min 6 chars)" : "🔒 Password", "password", {
      type: "password",
      autocomplete: isNew ? "new-password" : "current-password",
      placeholder: "••••••••",
    }),
    isNew && [
      field("⚔️ Character Nickname", "nickname", {
        type: "text",
        autocomplete: "nickname",
        maxlength: 16,
        placeholder: "Aurelian",
      }),
      starterPath(entry),
    ],
    h("p", { class: "error", role: "alert", hidden: true }),
    h(
      "button",
      { class: "btn gold big wide" },
      h("span", { class: "label" }, buttonLabel(entry)),
      DRIPS.map((style) => h("i", { class: "drip", style })),
    ),
  );
  $("#title-menu")?.replaceChildren(form);

  function tab(forNew: boolean, label: string) {
    const chosen = isNew === forNew;
    const choose = () => {
      keepTyped(entry, form);
      draw({ ...entry, isNew: forNew });
    };
    return h(
      "button",
      { type: "button", role: "tab", class: chosen && "on", "aria-selected": `${chosen}`, onclick: choose },
      label,
    );
  }

  function field(label: string, name: "email" | "password" | "nickname", attributes: object) {
    return h(
      "label",
      { class: "field" },
      h("span", {}, label),
      h("input", { name, value: entry[name], autocapitalize: "off", spellcheck: "false", ...attributes }),
    );
  }
}

const DRIPS = [
  { "--at": "21%", "--every": "4.2s", "--since": "-2.6s" },
  { "--at": "57%", "--every": "5.4s", "--since": "-1.2s" },
  { "--at": "84%", "--every": "3.8s", "--since": "-3.1s" },
];

const buttonLabel = ({ isNew }: Entry) => (isNew ? "⚔️ Register & Awaken" : "⚔️ Enter Halvenir");

function keepTyped(entry: Entry, form: HTMLElement) {
  for (const input of $$<HTMLInputElement>("input", form)) {
    entry[input.name as "email" | "password" | "nickname"] = input.value;
  }
}

function starterPath(entry: Entry) {
  const options = starterClasses.flatMap((id) => {
    const row = own(G.CLASSES, id);
    if (!row) return [];
    const picture = h("img", {
      src: `assets/heroes/${row.sprite}.png`,
      alt: "",
      style: { filter: row.filter },
    });
    const choose = () => {
      entry.starter = id;
      mark();
    };
    return h(
      "button",
      { type: "button", class: "starter", "data-id": id, onclick: choose },
      h("span", { class: "niche" }, picture),
      h("span", {}, row.name),
    );
  });
  const lore = h("div", { class: "lore", "data-noi18n": true }); // the cards know their languages
  // A switch of language reaches the page as an attribute of its root.
  const switches = new MutationObserver(() => (lore.isConnected ? mark() : switches.disconnect()));
  switches.observe(document.documentElement, { attributeFilter: ["data-lang"] });
  mark();
  return [h("h2", { class: "rubric" }, "🛡️ Starter Path"), h("div", { class: "starters" }, options), lore];

  function mark() {
    for (const option of options) {
      const chosen = option.dataset.id === entry.starter;
      option.classList.toggle("on", chosen);
      option.setAttribute("aria-pressed", `${chosen}`);
    }
    const { role, diff, bonuses } = G.auth.getClassLore(entry.starter);
    lore.replaceChildren(
      h("p", { class: "role" }, role),
      h("p", {}, diff),
      h("p", { class: "bonuses" }, bonuses),
    );
  }
}

async function submit(entry: Entry, form: HTMLFormElement) {
  keepTyped(entry, form);
  setState("", true);
  const fault = entry.isNew && findFault(entry);
  const answer = fault || (await ask(entry));
  if (typeof answer === "string") return setState(answer, false);

  const { token, user, character } = answer;
  G.auth.setSession(token, user);
  G.toast(`${entry.isNew ? "Welcome to Halvenir, " : "Awakened as "}${user.nickname}!`, "gold");
  entry.onSuccess(character, entry.isNew);

  function setState(message: string, busy: boolean) {
    const error = $(".error", form)!;
    error.textContent = message;
    error.hidden = !message;
    for (const button of $$<HTMLButtonElement>("button", form)) button.disabled = busy;
    $(".label", form)!.textContent = busy ? "Contacting server..." : buttonLabel(entry);
  }
}

function findFault({ email, password, nickname }: Entry) {
  return G.auth.validateEmail(email) ?? validatePassword(password) ?? G.auth.validateNickname(nickname);
}

/** The session that the server opens, or what went wrong. */
async function ask({ isNew, email, password, nickname, starter }: Entry): Promise<AuthResponse | string> {
  try {
    const answer = await fetch(G.apiUrl(isNew ? "/auth/register" : "/auth/login"), {
      method: "POST",
      headers: headersFor("json", "client"),
      body: JSON.stringify({
        email: email.trim(),
        password,
        ...(isNew && { nickname: nickname.trim(), starterClass: starter }),
      }),
    });
    const content = await answer.json();
    if (answer.ok) return content;
    return content.error || (isNew ? "Registration failed." : "Invalid email or password.");
  } catch {
    return "Server connection error. Please try again.";
  }
}
