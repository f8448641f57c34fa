/** Who plays here, and the two ways out: log out, or delete the account. */

import { readStored } from "../basics/device-store";
import { type Child, h } from "../basics/page-elements";
import { inOwnWords } from "../lang/own-texts";
import { G } from "../registry";
import { isKept } from "../save/known-states";
import { ACCOUNT_TEXTS } from "./account-texts";
import { button, wayOut } from "./parts";

/**
 * Reached only when neither the account nor the device gives an email; an empty string falls
 * through as well.
 */
const UNKNOWN_EMAIL = "wanderer@example.com";

/**
 * The handlers below share the texts read here. The cloud row asks in order: a state in step with
 * the server wins, then one kept on this device, and only when both fail does it show the text for
 * full.
 */
export function renderAccount() {
  const texts = inOwnWords(ACCOUNT_TEXTS);
  return [
    card(
      "",
      texts.title,
      h(
        "dl",
        { class: "facts" },
        fact(texts.email, G.auth.getUser()?.email || readStored("halvenir_email") || UNKNOWN_EMAIL),
        fact(texts.char, heroLine(texts.lvl)),
        fact(
          texts.cloud,
          G.auth.isInStep()
            ? h("b", { class: "in-step" }, texts.synced)
            : isKept()
              ? texts.local
              : texts.full,
        ),
      ),
    ),
    card(
      "",
      texts.logoutTitle,
      h("p", { class: "dim" }, texts.logoutDesc),
      button(texts.logoutBtn, askToLogOut, "wide"),
    ),
    card(
      "danger-zone",
      texts.dangerTitle,
      h("p", { class: "dim" }, texts.dangerDesc),
      button(texts.deleteBtn, askToDelete, "danger wide"),
    ),
  ];

  function askToDelete() {
    ask(
      h("h2", { class: "error" }, texts.deleteModalT),
      h("p", {}, h("b", {}, texts.deleteModalQ)),
      h("p", { class: "dim" }, texts.deleteModalW),
      button(texts.deleteAction, deleteAccount, "danger wide"),
      wayOut(texts.deleteCancel),
    );
  }

  // Runs only from the button inside the question. Both windows close before the request starts,
  // so that button can't be pressed again meanwhile.
  function deleteAccount() {
    G.ui.closePopup();
    G.ui.closeModal();
    G.toast(texts.deletingToast, "bad");
    return G.auth.deleteAccount();
  }
}

/**
 * Also callable from outside the tab, so it reads its own texts. Nothing ends until the gold
 * button calls `logOut`.
 */
export function askToLogOut() {
  const texts = inOwnWords(ACCOUNT_TEXTS);
  ask(
    h("h2", {}, texts.logoutConfirmT),
    h("p", {}, texts.logoutConfirmB),
    button(texts.logoutAction, logOut, "gold wide"),
    wayOut(texts.cancel),
  );
}

/** The next player on this device may replace the record: what he has reached goes to the server first. */
async function logOut() {
  const texts = inOwnWords(ACCOUNT_TEXTS);
  // Without a token there is no save to wait for, and the logout follows at once.
  if (G.auth.getToken()) {
    G.ui.popup((body) => body.append(h("p", { class: "ask", "data-noi18n": true }, texts.saving)), {
      dim: true,
      firm: true,
    });
    const isSafe = await G.auth.saveOnServer();
    // After a failed save the player stays logged in and is asked again; this second button logs
    // out without another attempt to save.
    if (!isSafe) {
      ask(
        h("h2", {}, texts.logoutConfirmT),
        h("p", {}, texts.unsaved),
        button(texts.logoutAction, () => G.auth.logout(), "danger wide"),
        wayOut(texts.cancel),
      );
      // Without this return the logout below would run while the question is still open.
      return;
    }
  }
  G.auth.logout();
}

/**
 * With an empty `look` the trim turns "card " into "card".
 */
function card(look: string, title: string, ...content: Child[]) {
  return h("section", { class: `card ${look}`.trim(), "data-noi18n": true }, h("h3", {}, title), content);
}

/**
 * Label and value come as a pair without a wrapper, so that both sit directly in the `dl`.
 */
function fact(label: string, value: Child) {
  return [h("dt", {}, label), h("dd", {}, value)];
}

/**
 * With no name, nickname, level or class, and "Lv" as the level word, this gives "Wanderer (Lv 1 ·
 * None)" before translation. A class id without a definition is shown as it stands.
 */
function heroLine(levelWord: string) {
  const { name, level, classId } = G.state.player;
  const className = classId ? (G.classDef(classId)?.name ?? classId) : "None";
  return `${name || G.auth.getUser()?.nickname || "Wanderer"} (${levelWord} ${level || 1} · ${G.tr(className)})`;
}

function ask(...content: Child[]) {
  G.ui.popup((body) => body.append(h("div", { class: "ask", "data-noi18n": true }, content)), { dim: true });
}
