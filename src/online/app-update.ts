/** Keeps the Android app new: the website always is. Only the app asks, and only it can be too old. */

import { clamp, round } from "../basics/numbers";
import { $, h } from "../basics/page-elements";
import { inWordsOf, type OwnText } from "../lang/own-texts";
import { G } from "../registry";
import { bar, button } from "../ui/parts";
import type { NativeBridge } from "./session";

/**
 * Not optional: `install` sets it in a browser too, so callers need no check.
 */
declare module "../registry" {
  interface Registry {
    update: AppUpdate;
  }
}

/** What the server says about the newest app; some servers use the other names. */
interface VersionInfo {
  latest_code?: number;
  /** Who is older can't play. */
  min_code?: number;
  latest_name?: string;
  apk_url?: string;
  notes?: string;
  /**
   * Stands in for `latest_code`, and for `min_code` as well when that is missing.
   */
  code?: number;
  version?: string;
  apkUrl?: string;
}

interface AppUpdate {
  native(): NativeBridge | null;
  /** The number of the installed build; 0 outside the app. */
  code(): number;
  check(): Promise<void>;
  /** Stands before the whole game; a forced one stays. */
  wall(info: VersionInfo, forced: boolean): void;
  start(info: VersionInfo): void;

  // The app reports here.
  progress(percent: number): void;
  done(): void;
  failed(message?: string): void;
  needPermission(): void;
}

/**
 * Each row holds English, Polish, Russian and Chinese, in this order; `satisfies` checks the rows
 * and still keeps their keys known to `words()`.
 */
const TEXTS = {
  req: ["Update required", "Wymagana aktualizacja", "Требуется обновление", "需要更新"],
  avail: ["New version available", "Dostępna nowa wersja", "Доступна новая версия", "发现新版本"],
  now: ["Update now", "Aktualizuj teraz", "Обновить", "立即更新"],
  later: ["Later", "Później", "Позже", "稍后"],
  inst: ["Install", "Zainstaluj", "Установить", "安装"],
  reqBody: [
    "A new version of Halvenir is out. Update to keep playing – your progress is saved on the server.",
    "Jest nowa wersja Halvenir. Zaktualizuj grę, aby grać dalej – twój postęp jest zapisany na serwerze.",
    "Вышла новая версия Halvenir. Обнови игру, чтобы продолжить – прогресс сохранён на сервере.",
    "Halvenir 新版本已发布。更新后即可继续游戏——你的进度已保存在服务器上。",
  ],
  optBody: [
    "A new version of Halvenir is out. Your progress is saved on the server.",
    "Jest nowa wersja Halvenir. Twój postęp jest zapisany na serwerze.",
    "Вышла новая версия Halvenir. Прогресс сохранён на сервере.",
    "Halvenir 新版本已发布。你的进度已保存在服务器上。",
  ],
  dl: ["Downloading update…", "Pobieranie aktualizacji…", "Загрузка обновления…", "正在下载更新…"],
  done: [
    "Download complete. Tap Install.",
    "Pobrano. Dotknij „Zainstaluj”.",
    "Загружено. Нажми «Установить».",
    "下载完成。请点“安装”。",
  ],
  fail: [
    "Download failed. Opening the website…",
    "Pobieranie nie powiodło się. Otwieram stronę…",
    "Загрузка не удалась. Открываю сайт…",
    "下载失败。正在打开网站…",
  ],
  perm: [
    'Allow "Install unknown apps" for Halvenir, then tap Update now again.',
    "Zezwól Halvenir na „Instalowanie nieznanych aplikacji”, a potem ponownie dotknij „Aktualizuj teraz”.",
    "Разреши Halvenir «Установку неизвестных приложений», затем снова нажми «Обновить».",
    "请允许 Halvenir“安装未知应用”，然后再次点“立即更新”。",
  ],
} satisfies Record<string, OwnText>;

/**
 * The second check makes up for a first one that failed; when a wall already stands, it changes
 * nothing.
 */
const FIRST_CHECKS_MS = [700, 2500];
const CHECK_ON_RETURN_MS = 800;

export function install() {
  G.update = { native, code, check, wall, start, progress, done, failed, needPermission };
  if (!isApp()) return;
  // Looks `check` up when the timer fires, so a function put on `G.update` later is the one that
  // runs.
  const checkIn = (ms: number) => setTimeout(() => G.update.check(), ms);
  for (const ms of FIRST_CHECKS_MS) checkIn(ms);
  // The event comes on leaving as well as on returning; only a visible page asks.
  const back = () => document.hidden || checkIn(CHECK_ON_RETURN_MS);
  document.addEventListener("visibilitychange", back, { signal: G.signal });
}

const words = () => inWordsOf(G.curLang(), TEXTS);
const isApp = () => navigator.userAgent.includes("HalvenirNativeApp");
const native = () => globalThis.HalvenirNative ?? null;

/**
 * A missing bridge, a missing method, an answer that is no number and a throwing call all end as
 * 0, which `check` takes as unknown and leaves alone.
 */
function code() {
  try {
    return Number(G.update.native()?.versionCode?.()) || 0;
  } catch {
    return 0;
  }
}

async function check() {
  if (!isApp()) return;
  try {
    // Past the browser's cache, or an old answer could hide a new build.
    const answer = await fetch(G.apiUrl("/version"), { cache: "no-store" });
    const info: VersionInfo | null = await answer.json();
    const own = G.update.code();
    if (!own || !info) return;
    const latest = Number(info.latest_code ?? info.code) || 0;
    // Without `min_code` the least build falls back to `code`, then to the newest. So
    // `latest_code` 60 alone forces build 58 to update, while `min_code` 55 beside it only makes
    // an offer.
    const least = Number(info.min_code ?? info.code ?? latest) || 0;
    // The least build is compared first: a build below it is mostly below the newest too, and
    // would otherwise be offered "Later".
    if (own < least) G.update.wall(info, true);
    else if (own < latest) G.update.wall(info, false);
  } catch {
    // The next check comes with the player's next return.
  }
}

function wall(info: VersionInfo, forced: boolean) {
  // Checks repeat, so a standing wall is kept as it is, with its first `info`. "Later" removes it
  // and records nothing: the next check may bring it back.
  if ($("#upd-wall")) return;
  const text = words();
  const name = info.latest_name ?? info.version ?? "";
  const later = () => $("#upd-wall")?.remove();
  document.body.append(
    h(
      "div",
      { id: "upd-wall", role: "alertdialog", "aria-modal": "true", "data-noi18n": true },
      h("p", { class: "leaf" }, "HALVENIR"),
      h("h1", {}, forced ? text.req : text.avail),
      h("p", { class: "dim" }, `v${name}`),
      h("p", {}, forced ? text.reqBody : text.optBody),
      info.notes && h("p", { class: "notes" }, info.notes),
      button(text.now, () => G.update.start(info), "gold big wide"),
      h("div", { class: "way", hidden: true }, bar(0, "", "exp")),
      h("p", { class: "status", role: "status" }),
      !forced && button(text.later, later),
    ),
  );
}

function start(info: VersionInfo) {
  // `||` and not `??`, so that an empty `apk_url` also gives way to `apkUrl`.
  const url = packageOf(info.apk_url || info.apkUrl);
  const app = G.update.native();
  if (app?.updateApp) {
    // Shown before the call, so that a report which the app makes at once isn't painted over.
    show({ status: words().dl, share: 0, isBusy: true });
    app.updateApp(url);
  } else if (app?.openUrl) app.openUrl(url);
  else window.open(url, "_blank", "noopener");
}

/** The app installs what lies there: it has to come over a line that nobody else can write on. */
function packageOf(address = "") {
  const usual = `${G.CONFIG.webOrigin}/Halvenir.apk`;
  try {
    // Throws on an empty or relative address, which leads to the usual package. `hostname` comes
    // without the port, so any port of the own machine will do.
    const { protocol, hostname, href } = new URL(address);
    const isOwnMachine = ["localhost", "127.0.0.1"].includes(hostname);
    return protocol === "https:" || (protocol === "http:" && isOwnMachine) ? href : usual;
  } catch {
    return usual;
  }
}

interface Way {
  status: string;
  /** Of the download, in per cent. */
  share?: number;
  isBusy?: boolean;
  label?: string;
}

/**
 * Paints one state onto the standing wall; without a wall, late reports from the app are dropped.
 * The button is freed unless `isBusy` is given, which lets the player try again after `done`,
 * `failed` and `needPermission`.
 */
function show({ status, share, isBusy = false, label }: Way) {
  const wall = $("#upd-wall");
  if (!wall) return;
  const go = $<HTMLButtonElement>(".btn.gold", wall)!;
  go.disabled = isBusy;
  if (label) go.textContent = label;
  $(".status", wall)!.textContent = status;
  // Compared with undefined because 0 is a real share: `start` uses it to bring out the empty bar.
  // Without a share the bar stays as it was.
  if (share === undefined) return;
  $(".way", wall)!.hidden = false;
  $(".bar > i", wall)!.style.setProperty("--full", `${share}%`);
}

function progress(percent: number) {
  // At least 2, so that a sliver of the bar shows from the start: 0 gives 2%, and 130 gives 100%.
  const share = clamp(Number(percent) || 0, 2, 100);
  show({ status: `${words().dl} ${round(percent)}%`, share, isBusy: true });
}

function done() {
  // Inside, `done` is the text and hides the function's own name.
  const { done, inst } = words();
  // Only the label changes; a tap still runs `start` with the same `info`.
  show({ status: done, label: inst });
}

function failed() {
  show({ status: words().fail });
}

function needPermission() {
  // The button keeps its label, since the text asks for another tap on it.
  show({ status: words().perm });
}
