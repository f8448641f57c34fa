/** Who plays here, and the two ways out: log out, or delete the account. */

import { readStored } from "../basics/device-store";
import { type Child, h, whileOpen } from "../basics/page-elements";
import { SECOND } from "../basics/time";
import { inWordsOf } from "../lang/own-texts";
import { G } from "../registry";
import { isKept } from "../save/known-states";
import { button, wayOut } from "../ui/parts";
import { ACCOUNT_TEXTS } from "./account-texts";

const UNKNOWN_EMAIL = "wanderer@example.com";

const words = () => inWordsOf(G.curLang(), ACCOUNT_TEXTS);

export function renderAccount() {
  return [whoPlays(), logoutCard(), deletionCard()];
}

function whoPlays() {
  const { title, email, char, lvl, cloud } = words();
  const place = h("span", {}, whereKept());
  whileOpen(place, SECOND, () => place.replaceChildren(whereKept()));
  const address = G.auth.getUser()?.email || readStored("halvenir_email") || UNKNOWN_EMAIL;
  return card(
    "",
    title,
    h("dl", { class: "facts" }, fact(email, address), fact(char, heroLine(lvl)), fact(cloud, place)),
  );
}

function whereKept() {
  const { synced, local, full } = words();
  if (G.auth.isInStep()) return h("b", { class: "in-step" }, synced);
  return isKept() ? local : full;
}

function logoutCard() {
  const { logoutTitle, logoutDesc, logoutBtn } = words();
  return card("", logoutTitle, h("p", { class: "dim" }, logoutDesc), button(logoutBtn, askToLogOut, "wide"));
}

export function askToLogOut() {
  const { logoutConfirmT, logoutConfirmB, logoutAction, cancel } = words();
  ask(
    h("h2", {}, logoutConfirmT),
    h("p", {}, logoutConfirmB),
    button(logoutAction, logOut, "gold wide"),
    wayOut(cancel),
  );
}

/** The next player on this device may replace the record: what he has reached goes to the server first. */
async function logOut() {
  const saving = h("p", { class: "ask", "data-noi18n": true }, words().saving);
  G.ui.popup((body) => body.append(saving), { dim: true, firm: true });
  if (await G.auth.saveOnServer()) G.auth.logout();
  else askToLeaveUnsaved(); // also after the session has expired
}

function askToLeaveUnsaved() {
  const { logoutConfirmT, unsaved, logoutAction, cancel } = words();
  ask(
    h("h2", {}, logoutConfirmT),
    h("p", {}, unsaved),
    button(logoutAction, () => G.auth.logout(), "danger wide"),
    wayOut(cancel),
  );
}

function deletionCard() {
  const { dangerTitle, dangerDesc, deleteBtn } = words();
  return card(
    "danger-zone",
    dangerTitle,
    h("p", { class: "dim" }, dangerDesc),
    button(deleteBtn, askToDelete, "danger wide"),
  );
}

function askToDelete() {
  const { deleteModalT, deleteModalQ, deleteModalW, deleteAction, deleteCancel } = words();
  ask(
    h("h2", { class: "error" }, deleteModalT),
    h("p", {}, h("b", {}, deleteModalQ)),
    h("p", { class: "dim" }, deleteModalW),
    button(deleteAction, deleteAccount, "danger wide"),
    wayOut(deleteCancel),
  );
}

function deleteAccount() {
  G.ui.closePopup();
  G.ui.closeModal();
  G.toast(words().deletingToast, "bad");
  return G.auth.deleteAccount();
}

function card(look: string, title: string, ...content: Child[]) {
  return h("section", { class: `card ${look}`.trim(), "data-noi18n": true }, h("h3", {}, title), content);
}

function fact(label: string, value: Child) {
  return [h("dt", {}, label), h("dd", {}, value)];
}

function heroLine(levelWord: string) {
  const { name, level, classId } = G.state.player;
  const className = classId ? (G.classDef(classId)?.name ?? classId) : "None";
  return `${name || G.auth.getUser()?.nickname || "Wanderer"} (${levelWord} ${level || 1} · ${G.tr(className)})`;
}

function ask(...content: Child[]) {
  G.ui.popup((body) => body.append(h("div", { class: "ask", "data-noi18n": true }, content)), { dim: true });
}
