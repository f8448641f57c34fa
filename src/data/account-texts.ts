/** What the account tab says, in the four languages of the game. */
import type { Language } from "../lang/languages";

/**
 * One text in each language. As a Record over the Language union it makes every language required:
 * once a language is added to that union, each row below fails to compile until it has the new
 * text.
 */
type Row = Record<Language, string>;

/**
 * Picks one column of the table: for "pl" the key cancel gives "Anuluj", for "en" it gives
 * "Cancel". The result is a new flat object on each call, so a caller may change it without
 * touching the table, but one kept from before does not follow a change of language; call again
 * for that. A value outside the four languages would not throw here: every text would come out
 * undefined.
 */
export function accountTexts(language: Language) {
  // Object.fromEntries forgets which keys it was given and types them as plain strings. The cast
  // brings the names back, so a misspelled key is caught where a text is read. It holds because
  // every row passes through with its key unchanged; filtering or renaming rows here would make
  // the cast untrue without any compile error.
  return Object.fromEntries(Object.entries(TEXTS).map(([key, row]) => [key, row[language]])) as Record<
    keyof typeof TEXTS,
    string
  >;
}

/**
 * Checked with satisfies instead of a type annotation: each row must have all its languages, yet
 * the exact keys survive for keyof in accountTexts. Annotated as a Record of strings, any key at
 * all would pass. The texts are complete as they stand, with no placeholders, so a value such as
 * an address or a level has to be set beside its label by the caller. Several of them state facts
 * about saving, logging out and deletion; when that behaviour changes, the wording has to change
 * in all four languages together.
 */
const TEXTS = {
  title: {
    en: "👤 Your Halvenir Account",
    pl: "👤 Twoje Konto Halvenir",
    zh: "👤 你的 Halvenir 账号",
    ru: "👤 Ваш аккаунт Halvenir",
  },
  email: { en: "Email:", pl: "E-mail:", zh: "邮箱：", ru: "Эл. почта:" },
  char: { en: "Active Character:", pl: "Aktywna Postać:", zh: "当前角色：", ru: "Активный герой:" },
  lvl: { en: "Lvl", pl: "Poz.", zh: "等级", ru: "Ур." },
  cloud: { en: "Cloud Status:", pl: "Status Chmury:", zh: "云端状态：", ru: "Синхронизация:" },
  synced: {
    en: "🟢 Synced with Halvenir Server",
    pl: "🟢 Zsynchronizowano z serwerem",
    zh: "🟢 已与服务器同步",
    ru: "🟢 Синхронизировано с сервером",
  },
  local: {
    en: "Saved on this device",
    pl: "Zapisano na tym urządzeniu",
    zh: "已保存在此设备上",
    ru: "Сохранено на этом устройстве",
  },
  logoutTitle: {
    en: "🚪 Log Out",
    pl: "🚪 Wylogowanie z Konta",
    zh: "🚪 退出登录",
    ru: "🚪 Выход из аккаунта",
  },
  logoutDesc: {
    en: "Log out from this device to switch accounts. All progress is safely saved on the server.",
    pl: "Wyloguj się z tego urządzenia, aby przełączyć konto lub zalogować się ponownie. Twoje postępy są bezpiecznie zapisane w chmurze.",
    zh: "从此设备退出登录以切换账号。您的所有进度已安全保存在服务器上。",
    ru: "Выйти из аккаунта на этом устройстве. Весь игровой прогресс сохранен на сервере.",
  },
  logoutBtn: {
    en: "🚪 Log Out",
    pl: "🚪 Wyloguj się z konta",
    zh: "🚪 退出当前账号",
    ru: "🚪 Выйти из аккаунта",
  },
  logoutConfirmT: {
    en: "Log out of Halvenir?",
    pl: "Wylogować się z konta?",
    zh: "退出登录？",
    ru: "Выйти из аккаунта?",
  },
  logoutConfirmB: {
    en: "Your game progress has been safely saved to the server. You will return to the title screen.",
    pl: "Twoje postępy w grze zostały zapisane na serwerze. Po wylogowaniu wrócisz do ekranu powitalnego gry.",
    zh: "游戏进度已安全存储在服务器。退出后将返回开始界面。",
    ru: "Игровой прогресс сохранен в облаке. Вы вернетесь на начальный экран игры.",
  },
  logoutAction: { en: "Log out now", pl: "Wyloguj się teraz", zh: "立即退出", ru: "Выйти сейчас" },
  cancel: { en: "Cancel", pl: "Anuluj", zh: "取消", ru: "Отмена" },
  saving: {
    en: "Saving your progress on the server…",
    pl: "Zapisywanie postępów na serwerze…",
    zh: "正在将进度保存到服务器…",
    ru: "Прогресс сохраняется на сервере…",
  },
  unsaved: {
    en: "The server cannot be reached. Your latest progress is saved on this device only: it is lost when somebody signs in here with another account.",
    pl: "Serwer nie odpowiada. Twoje ostatnie postępy są zapisane tylko na tym urządzeniu: przepadną, gdy ktoś zaloguje się tu na inne konto.",
    zh: "无法连接服务器。您的最新进度仅保存在此设备上：如果有人在此登录其他账号，进度将会丢失。",
    ru: "Сервер недоступен. Последний прогресс сохранен только на этом устройстве: он пропадет, если здесь войдут в другой аккаунт.",
  },
  dangerTitle: {
    en: "⚠️ Danger Zone: Delete Account",
    pl: "⚠️ Strefa Niebezpieczna: Usuń Konto",
    zh: "⚠️ 危险区域：注销账号",
    ru: "⚠️ Опасная зона: Удалить аккаунт",
  },
  dangerDesc: {
    en: "Permanently delete your account, characters, and inventory from the Halvenir server database.",
    pl: "Trwałe i bezpowrotne usunięcie konta oraz wszystkich powiązanych danych, postaci i osiągnięć z bazy danych serwera Halvenir.",
    zh: "从 Halvenir 服务器永久彻底删除您的账号、角色、装备与成就。",
    ru: "Безвозвратное удаление аккаунта, персонажей и инвентаря из базы данных сервера.",
  },
  deleteBtn: {
    en: "🗑️ Delete Account",
    pl: "🗑️ Trwale usuń konto",
    zh: "🗑️ 彻底注销账号",
    ru: "🗑️ Удалить аккаунт навсегда",
  },
  deleteModalT: {
    en: "⚠️ PERMANENT ACCOUNT DELETION",
    pl: "⚠️ TRWAŁE USUNIĘCIE KONTA",
    zh: "⚠️ 永久删除账号",
    ru: "⚠️ БЕЗВОЗВРАТНОЕ УДАЛЕНИЕ АККАУНТА",
  },
  deleteModalQ: {
    en: "ARE YOU SURE YOU WANT TO PERMANENTLY DELETE YOUR ACCOUNT?",
    pl: "CZY NA PEWNO CHCESZ BEZPOWROTNIE USUNĄĆ SWOJE KONTO?",
    zh: "您确定要永久删除您的账号吗？",
    ru: "ВЫ УВЕРЕНЫ, ЧТО ХОТИТЕ УДАЛИТЬ АККАУНТ?",
  },
  deleteModalW: {
    en: "This action CANNOT be undone. All characters, levels, inventory and Starshards will be wiped immediately from the server database.",
    pl: "Ta operacja jest NIEODWRACALNA. Wszystkie Twoje postacie, odłamki, ekwipunek i historia zostaną natychmiast skasowane z bazy danych serwera.",
    zh: "此操作不可撤销！您的所有角色、等级、背包物品和星之碎片将立即从服务器数据库中完全抹除。",
    ru: "Это действие НЕОБРАТИМО. Все персонажи, уровни, инвентарь и осколки звезд будут немедленно стерты из базы данных сервера.",
  },
  deleteAction: {
    en: "🔴 YES, PERMANENTLY DELETE MY ACCOUNT",
    pl: "🔴 TAK, TRWALE USUŃ MOJE KONTO",
    zh: "🔴 确认，彻底删除我的账号",
    ru: "🔴 ДА, УДАЛИТЬ МОЙ АККАУНТ НАВСЕГДА",
  },
  deleteCancel: {
    en: "Cancel (Keep Account)",
    pl: "Anuluj (bezpieczny powrót)",
    zh: "取消（保留账号）",
    ru: "Отмена (сохранить аккаунт)",
  },
  deletingToast: {
    en: "Deleting account from server...",
    pl: "Usuwanie konta z serwera...",
    zh: "正在从服务器删除账号…",
    ru: "Удаление аккаунта с сервера...",
  },
} satisfies Record<string, Row>;
