/** What the account tab says. */
import type { OwnText } from "../lang/own-texts";

// biome-ignore format: one text a line
export const ACCOUNT_TEXTS = {
  title: ["👤 Your Halvenir Account", "👤 Twoje Konto Halvenir", "👤 Ваш аккаунт Halvenir", "👤 你的 Halvenir 账号"],
  email: ["Email:", "E-mail:", "Эл. почта:", "邮箱："],
  char: ["Active Character:", "Aktywna Postać:", "Активный герой:", "当前角色："],
  lvl: ["Lvl", "Poz.", "Ур.", "等级"],
  cloud: ["Cloud Status:", "Status Chmury:", "Синхронизация:", "云端状态："],
  synced: ["🟢 Synced with Halvenir Server", "🟢 Zsynchronizowano z serwerem", "🟢 Синхронизировано с сервером", "🟢 已与服务器同步"],
  local: ["Saved on this device", "Zapisano na tym urządzeniu", "Сохранено на этом устройстве", "已保存在此设备上"],
  full: ["Not saved: this device is full", "Niezapisane: brak miejsca na urządzeniu", "Не сохранено: на устройстве нет места", "未保存：设备存储空间已满"],
  logoutTitle: ["🚪 Log Out", "🚪 Wylogowanie z Konta", "🚪 Выход из аккаунта", "🚪 退出登录"],
  logoutDesc: ["Log out from this device to switch accounts. All progress is safely saved on the server.", "Wyloguj się z tego urządzenia, aby przełączyć konto lub zalogować się ponownie. Twoje postępy są bezpiecznie zapisane w chmurze.", "Выйти из аккаунта на этом устройстве. Весь игровой прогресс сохранен на сервере.", "从此设备退出登录以切换账号。您的所有进度已安全保存在服务器上。"],
  logoutBtn: ["🚪 Log Out", "🚪 Wyloguj się z konta", "🚪 Выйти из аккаунта", "🚪 退出当前账号"],
  logoutConfirmT: ["Log out of Halvenir?", "Wylogować się z konta?", "Выйти из аккаунта?", "退出登录？"],
  logoutConfirmB: ["Your game progress has been safely saved to the server. You will return to the title screen.", "Twoje postępy w grze zostały zapisane na serwerze. Po wylogowaniu wrócisz do ekranu powitalnego gry.", "Игровой прогресс сохранен в облаке. Вы вернетесь на начальный экран игры.", "游戏进度已安全存储在服务器。退出后将返回开始界面。"],
  logoutAction: ["Log out now", "Wyloguj się teraz", "Выйти сейчас", "立即退出"],
  cancel: ["Cancel", "Anuluj", "Отмена", "取消"],
  saving: ["Saving your progress on the server…", "Zapisywanie postępów na serwerze…", "Прогресс сохраняется на сервере…", "正在将进度保存到服务器…"],
  unsaved: ["The server cannot be reached. Your latest progress is saved on this device only: it is lost when somebody signs in here with another account.", "Serwer nie odpowiada. Twoje ostatnie postępy są zapisane tylko na tym urządzeniu: przepadną, gdy ktoś zaloguje się tu na inne konto.", "Сервер недоступен. Последний прогресс сохранен только на этом устройстве: он пропадет, если здесь войдут в другой аккаунт.", "无法连接服务器。您的最新进度仅保存在此设备上：如果有人在此登录其他账号，进度将会丢失。"],
  dangerTitle: ["⚠️ Danger Zone: Delete Account", "⚠️ Strefa Niebezpieczna: Usuń Konto", "⚠️ Опасная зона: Удалить аккаунт", "⚠️ 危险区域：注销账号"],
  dangerDesc: ["Permanently delete your account, characters, and inventory from the Halvenir server database.", "Trwałe i bezpowrotne usunięcie konta oraz wszystkich powiązanych danych, postaci i osiągnięć z bazy danych serwera Halvenir.", "Безвозвратное удаление аккаунта, персонажей и инвентаря из базы данных сервера.", "从 Halvenir 服务器永久彻底删除您的账号、角色、装备与成就。"],
  deleteBtn: ["🗑️ Delete Account", "🗑️ Trwale usuń konto", "🗑️ Удалить аккаунт навсегда", "🗑️ 彻底注销账号"],
  deleteModalT: ["⚠️ PERMANENT ACCOUNT DELETION", "⚠️ TRWAŁE USUNIĘCIE KONTA", "⚠️ БЕЗВОЗВРАТНОЕ УДАЛЕНИЕ АККАУНТА", "⚠️ 永久删除账号"],
  deleteModalQ: ["ARE YOU SURE YOU WANT TO PERMANENTLY DELETE YOUR ACCOUNT?", "CZY NA PEWNO CHCESZ BEZPOWROTNIE USUNĄĆ SWOJE KONTO?", "ВЫ УВЕРЕНЫ, ЧТО ХОТИТЕ УДАЛИТЬ АККАУНТ?", "您确定要永久删除您的账号吗？"],
  deleteModalW: ["This action CANNOT be undone. All characters, levels, inventory and Starshards will be wiped immediately from the server database.", "Ta operacja jest NIEODWRACALNA. Wszystkie Twoje postacie, odłamki, ekwipunek i historia zostaną natychmiast skasowane z bazy danych serwera.", "Это действие НЕОБРАТИМО. Все персонажи, уровни, инвентарь и осколки звезд будут немедленно стерты из базы данных сервера.", "此操作不可撤销！您的所有角色、等级、背包物品和星之碎片将立即从服务器数据库中完全抹除。"],
  deleteAction: ["🔴 YES, PERMANENTLY DELETE MY ACCOUNT", "🔴 TAK, TRWALE USUŃ MOJE KONTO", "🔴 ДА, УДАЛИТЬ МОЙ АККАУНТ НАВСЕГДА", "🔴 确认，彻底删除我的账号"],
  deleteCancel: ["Cancel (Keep Account)", "Anuluj (bezpieczny powrót)", "Отмена (сохранить аккаунт)", "取消（保留账号）"],
  deletingToast: ["Deleting account from server...", "Usuwanie konta z serwera...", "Удаление аккаунта с сервера...", "正在从服务器删除账号…"],
} satisfies Record<string, OwnText>;
