/** The landing page in its other languages. */
import type { Texts } from "./languages";

/**
 * Each key is the `data-t` of an element in `index.html`, and each row holds Polish, Russian and
 * Chinese in that order, because `speak` picks the text by column number. The texts are set as
 * `innerHTML`, so tags such as `<b>` and `<em>` take effect and a stray `<` or `&` would be read
 * as markup. `{game}` becomes the host and path of the game, but only at its first place in a
 * text. A test fails for a key that no element uses and for a text equal to the English one;
 * another compares the Polish and Chinese `dl` word for word.
 */
export const texts: Texts = {
  eyebrow: ["Gnostycka gra RPG z GPS", "Гностическая RPG с GPS", "诺斯替 GPS 角色扮演游戏"],
  tag: [
    "Świat za twoimi drzwiami jest więzieniem, a ty właśnie się w nim budzisz.",
    "Мир за твоей дверью — тюрьма, и ты в ней только что открываешь глаза.",
    "门外的世界是一座牢笼，而你刚刚在其中醒来。",
  ],
  dl: ["POBIERZ NA ANDROIDA", "СКАЧАТЬ ДЛЯ ANDROID", "下载安卓版"],
  dlsub: [
    "Plik .APK · ~108 MB · Android 8.0+",
    "Файл .APK · ~108 МБ · Android 8.0+",
    ".APK 文件 · 约 108 MB · Android 8.0+",
  ],
  iosln: [
    "Masz iPhone’a? Tam też się otworzy.",
    "У тебя iPhone? Откроется и там.",
    "用的是 iPhone？那里也能打开。",
  ],
  note: [
    "Twoje kroki to kroki bohatera, więc załóż dobre buty i patrz przed siebie na każdym przejściu.",
    "Твои шаги — шаги героя, так что обуйся поудобнее и смотри по сторонам на каждом переходе.",
    "你的脚步就是英雄的脚步：穿双好鞋，过马路时记得抬头。",
  ],
  quote: [
    "Zawiesili na twoim niebie siedem lamp, żeby nikt nigdy nie spytał o słońce. Ale coś w tobie <em>pamięta</em> światło.",
    "Они повесили на твоём небе семь ламп, чтобы никто не спросил о солнце. Но что-то в тебе <em>помнит</em> свет.",
    "他们在你的天空挂起七盏灯，好让你永远不问太阳在哪里。可你心中有什么仍<em>记得</em>那道光。",
  ],
  cite: ["Z PRZEBUDZENIA HALVENIR", "ИЗ «ПРОБУЖДЕНИЯ HALVENIR»", "摘自《HALVENIR 觉醒》"],
  "h-arch": ["Oni wiedzą, że nie śpisz", "Они знают, что ты не спишь", "他们知道你醒了"],
  a1: [
    "Przyniósł światło i nikt mu tego nie wybaczył. Zapytaj o cenę, zanim po nie sięgniesz.",
    "Он принёс свет, и этого ему не простили. Спроси о цене, прежде чем протянуть руку.",
    "他带来了光，却从未被宽恕。伸手之前，先问问代价。",
  ],
  a2: [
    "Zna twoje pragnienia szybciej niż ty i już wystawia rachunek.",
    "Знает твои желания раньше тебя, и счёт уже выписан.",
    "比你更早知道你想要什么，账单也早已写好。",
  ],
  a3: [
    "Wszystkie drogi w jego mieście prowadzą do teatru. Wyjdź przed drugim aktem.",
    "Все дороги его города ведут в театр. Уходи до второго акта.",
    "他城中的每条路都通向剧院。请在第二幕之前离场。",
  ],
  "h-feat": ["Co czeka za drzwiami", "Что ждёт за дверью", "门外有什么"],
  f1t: ["Twoje ulice, inny świat", "Твои улицы, другой мир", "你的街道，另一个世界"],
  f1: [
    "Na mapie wokół ciebie stoją potwory, kapliczki i skarby. Podejdź: jedne pokonasz, inne znajdziesz.",
    "На карте вокруг тебя — чудовища, святилища и клады. Подойди: с одними сразишься, другие найдёшь.",
    "你周围的地图上有怪物、圣坛与宝藏。走过去，该打的打，该捡的捡。",
  ],
  f2t: ["Walki, w których się myśli", "Бои, в которых думают", "需要动脑的战斗"],
  f2: [
    "Tura po turze: właściwy żywioł, Bariera na czas i czar, który kończy walkę. Dziesiątki klas, a każda myśli po swojemu.",
    "Ход за ходом: верная стихия, вовремя поднятый Барьер и заклинание, которое ставит точку. Десятки классов, и у каждого свой нрав.",
    "一回合接一回合：选对元素，及时举起护盾，再用一道法术收尾。数十种职业，各有脾性。",
  ],
  f3t: ["Pięć iglic i wiele głębin", "Пять шпилей и много глубин", "五座尖塔，无数深渊"],
  f3: [
    "Wspinaj się na wieże pełne zamkniętych drzwi albo schodź w dół przy pochodniach. Kiedy zawrócić, decydujesz ty.",
    "Поднимайся на башни, полные запертых дверей, или спускайся вниз при свете факелов. Когда повернуть назад, решать тебе.",
    "攀登满是锁门的高塔，或举着火把走向地底。走多远才算够，由你决定。",
  ],
  f4t: ["Miasto tam, gdzie mieszkasz", "Город там, где ты живёшь", "建在你家门口的城镇"],
  f4: [
    "Załóż je na własnym progu. Kuj, warz mikstury i łów ryby, a przyjaciołom otwórz portal.",
    "Заложи его у своего порога. Куй, вари зелья, лови рыбу и открой портал друзьям.",
    "就在自家门前建城。锻造、酿药、垂钓，再为朋友打开传送门。",
  ],
  "h-inst": ["Jak się przebudzić", "Как пробудиться", "如何觉醒"],
  s1: [
    "Pobierz <b>Halvenir.apk</b> i otwórz plik.",
    "Скачай <b>Halvenir.apk</b> и открой файл.",
    "下载 <b>Halvenir.apk</b> 并打开文件。",
  ],
  s2: [
    "Jeśli Android zapyta, pozwól przeglądarce instalować aplikacje. Potem dotknij Zainstaluj.",
    "Если Android спросит, разреши браузеру устанавливать приложения. Затем нажми «Установить».",
    "如果安卓询问，请允许浏览器安装应用，然后点按“安装”。",
  ],
  s3: [
    "Uruchom <b>Halvenir</b> z ikony na telefonie, wybierz język i przebudź się.",
    "Запусти <b>Halvenir</b> с главного экрана, выбери язык и пробудись.",
    "从主屏幕启动 <b>Halvenir</b>，选择语言，然后觉醒。",
  ],
  i1: [
    "Otwórz <b>{game}</b> w Safari.",
    "Открой <b>{game}</b> в Safari.",
    "在 Safari 中打开 <b>{game}</b>。",
  ],
  i2: ["Dotknij przycisku <b>Udostępnij</b>.", "Нажми кнопку <b>«Поделиться»</b>.", "点按<b>共享</b>按钮。"],
  i3: [
    "Wybierz <b>Do ekranu początkowego</b>.",
    "Выбери <b>«На экран „Домой“»</b>.",
    "选择<b>添加到主屏幕</b>。",
  ],
  i4: [
    "Uruchom Halvenir z nowej ikony: teraz ma dla siebie cały ekran.",
    "Запусти Halvenir с новой иконки: теперь ему принадлежит весь экран.",
    "从新图标启动 Halvenir：整个屏幕都属于它。",
  ],
  idl: ["ZAGRAJ NA IPHONIE", "ИГРАТЬ НА IPHONE", "在 IPHONE 上玩"],
  idlsub: [
    "Otwórz w Safari · iOS 15+ · bez pobierania",
    "Открой в Safari · iOS 15+ · без загрузки",
    "用 Safari 打开 · iOS 15+ · 无需下载",
  ],
  itip: [
    "Logujesz się tylko raz. Postępy są na serwerze, więc na każdym urządzeniu czeka ten sam bohater.",
    "Войти нужно только раз. Прогресс хранится на сервере, и на каждом устройстве ждёт тот же герой.",
    "只需登录一次。进度保存在服务器上，同一位英雄会在每台设备上等你。",
  ],
};
