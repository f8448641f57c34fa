/** What the starter classes are like, for somebody who chooses the first one: a card in each language. */

import { own } from "../basics/own-rows";
import { inWordsOf, type OwnText } from "../lang/own-texts";
import { G } from "../registry";

declare module "../registry" {
  interface Registry {
    getClassLore(classId: string): LoreCard;
  }
  interface Auth {
    getClassLore(classId: string): LoreCard;
  }
}

/**
 * `CARDS` takes its keys from this type, so a new field here needs a text in every card.
 */
interface LoreCard {
  role: string;
  /** What makes it different. */
  diff: string;
  /**
   * Plain text that is not worked out from the class data: whoever changes a bonus there has to
   * change the words in all languages here.
   */
  bonuses: string;
}

export function install() {
  G.auth.getClassLore = getClassLore;
  // Looks up the function on `G.auth` at each call, so replacing it there changes both entries.
  G.getClassLore = (classId) => G.auth.getClassLore(classId);
}

/**
 * Picks the card and returns its texts in the current language. An id without a card gets the
 * warrior's, so the caller need not handle a missing one. The language is asked for at each call,
 * which is why the window can redraw its card after a switch. Every text lists its versions in the
 * same order, English, Polish, Russian and Chinese, and a new card must keep to it.
 */
function getClassLore(classId: string) {
  return inWordsOf(G.curLang(), own(CARDS, classId) ?? CARDS.warrior);
}

// biome-ignore format: one text a line
const CARDS: Record<string, Record<keyof LoreCard, OwnText>> = {
  warrior: {
    role: ["⚔️ Fighter · Melee Frontliner", "⚔️ Fighter · Walka Wręcz i Pancerz", "⚔️ Воин · Ближний бой и броня", "⚔️ 战士 · 近战护甲先锋"],
    diff: ["Sturdy armored champion wielding blades and shields. High HP and Armor.", "Krzepki, zakuty w zbroję mistrz miecza i tarczy. Dużo zdrowia i pancerza.", "Стойкий латник с клинком и щитом. Много здоровья и брони.", "身披重甲、手持刀剑与盾牌的坚毅勇士，生命与护甲出众。"],
    bonuses: ["+10% HP · +10% Attack · +10% Defense", "+10% Zdrowie · +10% Atak · +10% Obrona", "+10% Здоровье · +10% Атака · +10% Защита", "+10% 生命 · +10% 攻击 · +10% 防御"],
  },
  mage: {
    role: ["🔮 Adept · Elemental Spellcaster", "🔮 Adept · Magia Żywiołów", "🔮 Адепт · Магия стихий", "🔮 侍灵师 · 元素法师"],
    diff: ["Harnesses fire, frost and lightning to obliterate enemies from afar.", "Włada ogniem, mrozem i błyskawicą, by unicestwiać wrogów z daleka.", "Повелевает огнём, льдом и молнией и сокрушает врагов издалека.", "驾驭火焰、冰霜与闪电，从远处歼灭敌人。"],
    bonuses: ["+20% Mana · +15% Magic Power", "+20% Mana · +15% Moc Magiczna", "+20% Мана · +15% Магическая сила", "+20% 法力 · +15% 法术强度"],
  },
  thief: {
    role: ["🗡️ Rogue · Agile Assassin", "🗡️ Rogue · Zwinny Zabójca", "🗡️ Разбойник · Ловкий убийца", "🗡️ 游侠 · 敏捷刺客"],
    diff: ["Lethal shadow blade with high critical strikes, evasion, and bonus gold.", "Zabójcze ostrze cienia: silne ciosy krytyczne, uniki i dodatkowe złoto.", "Смертоносный клинок из тени: сильные криты, уклонение и больше золота.", "来自暗影的致命利刃：暴击高，善闪避，还能多得金币。"],
    bonuses: ["+20% Dexterity · +5% Attack · +5% Critical", "+20% Zręczność · +5% Atak · +5% Kryt", "+20% Ловкость · +5% Атака · +5% Крит", "+20% 敏捷 · +5% 攻击 · +5% 暴击率"],
  },
};
