/** The privacy page in its other languages. */
import type { Texts } from "./languages";

/**
 * Rows of Polish, Russian and Chinese, keyed by the `data-t` of an element in `privacy.html`,
 * where the English stands. What a row promises, such as the two hours for which login attempts
 * are remembered, is said in every column and in the page, so a change has to reach all four. The
 * `delete` row quotes the names of menu entries in each language, and they help the reader only
 * while the game uses the same words. The quotation marks inside the texts are typographic; a
 * straight one would end the string. Headings have keys starting with `h-`, which need quotes
 * because of the hyphen.
 */
export const texts: Texts = {
  intro: [
    "Halvenir musi wiedzieć, gdzie jesteś i kim jest twój bohater. Tu przeczytasz, co się z tym dzieje.",
    "Halvenir нужно знать, где ты и кто твой герой. Здесь сказано, что происходит с этими сведениями.",
    "Halvenir 需要知道你在哪里，以及你的英雄是谁。本页说明这两样信息的去向。",
  ],
  "h-place": ["Twoje położenie", "Твоё местоположение", "你的位置"],
  place: [
    "Gra pyta urządzenie o położenie, żeby pokazać mapę wokół ciebie. Serwer gry przechowuje przy bohaterze twoje ostatnie położenie oraz to, gdzie stoi twoje miasto i miejsca, z których ostatnio korzystasz. Tras twoich spacerów nie zapisuje.",
    "Игра спрашивает у устройства, где ты, чтобы показать карту вокруг. Игровой сервер хранит рядом с героем твоё последнее местоположение, а ещё — где стоит твой город и места, где недавно побывал герой. Маршруты прогулок он не записывает.",
    "游戏会向设备询问位置，以显示你周围的地图。游戏服务器会随英雄一起保存你最近的位置、你的城镇以及你最近用过的地点所在之处，但不记录你走过的路线。",
  ],
  friends: [
    "Znajomi i drużyna widzą, gdzie jesteś i gdzie stoi twoje miasto; inni gracze nie. To, co stawiasz na mapie dla wszystkich, na przykład boss rajdu, nosi imię twojego bohatera.",
    "Друзья и отряд видят, где ты и где стоит твой город; другие игроки — нет. То, что ты ставишь на карту для всех, например рейдового босса, подписано именем твоего героя.",
    "好友和队友能看到你在哪里、你的城镇在哪里，其他玩家看不到。你放在地图上供所有人挑战的东西，例如讨伐首领，会标有你的昵称。",
  ],
  map: [
    "Mapa pobiera się kawałkami, dla okolicy wokół ciebie, więc ten, kto ją udostępnia, wie z grubsza, na jaką okolicę patrzysz.",
    "Карта загружается по кусочкам, для местности вокруг тебя, поэтому тот, кто её предоставляет, примерно знает, какую местность ты смотришь.",
    "地图按你周围的区域分块加载，因此提供地图的一方大致知道你在看哪片区域。",
  ],
  ads: [
    "Nikt tego nie sprzedaje. Nie ma reklam ani śledzenia.",
    "Никто этого не продаёт. Нет ни рекламы, ни слежки.",
    "没有人出售这些信息，也没有广告和跟踪。",
  ],
  "h-account": ["Twoje konto", "Твой аккаунт", "你的账号"],
  account: [
    "Serwer gry przechowuje twój adres e-mail, imię bohatera, hasło w postaci, której nie da się odczytać, oraz postępy bohatera z zapisem wygranych walk.",
    "Игровой сервер хранит твой адрес эл. почты, имя героя, пароль в виде, который нельзя прочесть, и прогресс героя с записью выигранных боёв.",
    "游戏服务器保存你的邮箱、英雄的昵称、无法还原的密码，以及英雄的进度和获胜战斗的记录。",
  ],
  hero: [
    "Twojego bohatera widzą wszyscy: imię, poziom, klasę, wygląd, ekwipunek, osiągnięcia, przebytą drogę, notatkę o sobie i czas ostatniej gry.",
    "Твоего героя видят все: имя, уровень, класс, облик, снаряжение, достижения, пройденное расстояние, заметку о себе и время последнего входа.",
    "所有人都能看到你的英雄：昵称、等级、职业、外观、装备、成就、你走过的总路程、你的留言，以及你上次在线的时间。",
  ],
  guests: [
    "Żeby powstrzymać tych, którzy zgadują hasła, serwer pamięta do dwóch godzin, że ktoś próbował się zalogować z danego adresu internetowego. Przechowuje kod, który zastępuje adres, a nie sam adres. Na twoim urządzeniu zostawia też plik cookie, po którym pozna je przy następnym logowaniu.",
    "Чтобы остановить тех, кто подбирает пароли, сервер до двух часов помнит, что с какого-то интернет-адреса пытались войти. Хранится не сам адрес, а код вместо него. Ещё сервер оставляет на твоём устройстве файл cookie, по которому узнаёт его при следующем входе.",
    "为了防止有人猜密码，服务器会在最多两小时内记住某个网络地址曾尝试登录。它保存的是代表该地址的代码，而不是地址本身。它还会在你的设备上留下一个 Cookie，以便下次登录时认出这台设备。",
  ],
  copy: [
    "Urządzenie przechowuje kopię bohatera, ustawienia i logowanie, żeby dało się grać dalej, gdy serwer nie odpowiada.",
    "Устройство хранит копию героя, настройки и вход, чтобы можно было играть дальше, когда сервер недоступен.",
    "你的设备会保留英雄、设置和登录状态的副本，这样连不上服务器时也能继续玩。",
  ],
  "h-delete": ["Jak to usunąć", "Как всё удалить", "如何删除"],
  delete: [
    "W grze otwórz Opcje, potem Konto, potem „Trwale usuń konto”. Konto i bohater znikną z serwera, a kopia z urządzenia. Tego nie da się cofnąć. Wylogowanie zostawia kopię na urządzeniu; usunie ją wyczyszczenie danych tej strony w przeglądarce.",
    "В игре открой «Настройки», затем «Аккаунт», затем «Удалить аккаунт навсегда». Аккаунт и герой исчезнут с сервера, а копия — с устройства. Отменить это нельзя. После выхода из аккаунта копия остаётся на устройстве; её удалит очистка данных этого сайта в браузере.",
    "在游戏中打开“选项”，再点“账号”，然后点“彻底注销账号”。账号和英雄会从服务器删除，设备上的副本也会删除，且无法撤销。退出登录会保留设备上的副本；在浏览器中清除本站数据即可将其删除。",
  ],
};
