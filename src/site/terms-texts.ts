/** The terms in their other languages. */
import type { Texts } from "./languages";

/**
 * Each entry holds three strings in one fixed order: Polish, Russian, Simplified Chinese. Only the
 * position tells the languages apart, so a new entry needs all three in that order; two swapped
 * strings would still be valid code but stand in the wrong language. A key with `h-` is the
 * heading of the text that bears the same name without it, as `h-care` goes with `care`; `intro`
 * has no heading. The `leave` texts contain HTML, a relative link to the privacy page, so they
 * must be put into the page as markup. They also quote menu labels, which have to match the game's
 * menus.
 */
export const texts: Texts = {
  intro: [
    "Grając w Halvenir, zgadzasz się na tych kilka zasad.",
    "Играя в Halvenir, ты соглашаешься с этими правилами. Их немного.",
    "玩 Halvenir，即表示你同意以下几条规则。",
  ],
  "h-care": ["Uważaj na siebie", "Береги себя", "照顾好自己"],
  care: [
    "Grasz w prawdziwym świecie. Patrz na drogę, nie na ekran. Nigdy nie graj, kiedy prowadzisz albo przechodzisz przez ulicę. Szanuj cudzy teren, miejsca zamknięte i ludzi wokół. Grasz na własne ryzyko.",
    "Ты играешь в настоящем мире. Смотри на дорогу, а не на экран. Никогда не играй за рулём и на переходе. Уважай чужую землю, закрытые места и людей вокруг. Ты играешь на свой страх и риск.",
    "你是在真实世界里玩。看路，别看屏幕。开车或过马路时绝不要玩。请尊重私人土地、封闭场所和身边的人。风险由你自己承担。",
  ],
  "h-fair": ["Graj uczciwie", "Играй честно", "公平游戏"],
  fair: [
    "Nie fałszuj położenia, nie grzeb w pamięci gry, nie używaj botów ani przerobionych wersji. Za to konto może zostać zamknięte na zawsze, bez żadnych zwrotów.",
    "Не подделывай местоположение, не меняй память игры, не пользуйся ботами и изменёнными версиями. За это аккаунт могут закрыть навсегда, и ничего не вернут.",
    "不要伪造位置、修改游戏内存，也不要使用外挂、脚本或改版客户端。违规账号可能被永久封禁，概不退还。",
  ],
  "h-kind": ["Szanuj innych", "Уважай других", "与人为善"],
  kind: [
    "Wybieraj takie imię i takie słowa, jakie powiesz nieznajomemu prosto w twarz.",
    "Выбирай такое имя и такие слова, какие скажешь незнакомцу в лицо.",
    "昵称和言辞，都选你愿意当面对陌生人说出口的。",
  ],
  "h-alpha": ["Wczesna alfa", "Ранняя альфа", "早期 Alpha"],
  alpha: [
    "Gra wciąż powstaje. Zasady i balans się zmieniają, czasem coś zawodzi, a postępy mogą przepaść. Dostajesz ją taką, jaka jest, bez gwarancji.",
    "Игра ещё создаётся. Правила и баланс меняются, порой что-то ломается, а прогресс может пропасть. Она такая, какая есть, без гарантий.",
    "游戏仍在制作中。规则和平衡会变动，有时会出故障，进度也可能丢失。游戏按现状提供，不作任何担保。",
  ],
  "h-leave": ["Gdy chcesz odejść", "Если захочешь уйти", "离开"],
  leave: [
    'Konto usuniesz w każdej chwili: otwórz Opcje, potem Konto, potem „Trwale usuń konto”. Co przechowujemy do tego czasu, mówi <a href="./privacy.html">strona o prywatności</a>.',
    'Аккаунт можно удалить в любой момент: открой «Настройки», затем «Аккаунт», затем «Удалить аккаунт навсегда». Что хранится до тех пор, сказано на <a href="./privacy.html">странице о конфиденциальности</a>.',
    '你可以随时删除账号：打开“选项”，再点“账号”，然后点“彻底注销账号”。在此之前会保存什么，见<a href="./privacy.html">隐私页</a>。',
  ],
};
