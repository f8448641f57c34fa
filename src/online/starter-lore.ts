/** What the starter classes are like, for somebody who chooses the first one: a card in each language. */
import { own } from "../basics/own-rows";
import { G } from "../registry";

declare module "../registry" {
  interface Registry {
    getClassLore(classId: string): LoreCard;
  }
  interface Auth {
    getClassLore(classId: string): LoreCard;
  }
}

export interface LoreCard {
  role: string;
  /** What makes it different. */
  diff: string;
  bonuses: string;
}

export function install() {
  G.auth.getClassLore = getClassLore;
  G.getClassLore = (classId) => G.auth.getClassLore(classId);
}

function getClassLore(classId: string) {
  const cards = own(CARDS, G.curLang()) ?? CARDS.en;
  return own(cards, classId) ?? own(CARDS.en, classId) ?? CARDS.en.warrior;
}

const CARDS: Record<string, Record<string, LoreCard>> = {
  en: {
    warrior: {
      role: "⚔️ Fighter · Melee Frontliner",
      diff: "Sturdy armored champion wielding blades and shields. High HP and Armor.",
      bonuses: "+10% HP · +10% Attack · +10% Defense",
    },
    mage: {
      role: "🔮 Adept · Elemental Spellcaster",
      diff: "Harnesses fire, frost and lightning to obliterate enemies from afar.",
      bonuses: "+20% Mana · +15% Magic Power",
    },
    thief: {
      role: "🗡️ Rogue · Agile Assassin",
      diff: "Lethal shadow blade with high critical strikes, evasion, and bonus gold.",
      bonuses: "+20% Dexterity · +5% Attack · +5% Critical",
    },
  },
  pl: {
    warrior: {
      role: "⚔️ Fighter · Walka Wręcz i Pancerz",
      diff: "Krzepki, zakuty w zbroję mistrz miecza i tarczy. Dużo zdrowia i pancerza.",
      bonuses: "+10% Zdrowie · +10% Atak · +10% Obrona",
    },
    mage: {
      role: "🔮 Adept · Magia Żywiołów",
      diff: "Włada ogniem, mrozem i błyskawicą, by unicestwiać wrogów z daleka.",
      bonuses: "+20% Mana · +15% Moc Magiczna",
    },
    thief: {
      role: "🗡️ Rogue · Zwinny Zabójca",
      diff: "Zabójcze ostrze cienia: silne ciosy krytyczne, uniki i dodatkowe złoto.",
      bonuses: "+20% Zręczność · +5% Atak · +5% Kryt",
    },
  },
  ru: {
    warrior: {
      role: "⚔️ Воин · Ближний бой и броня",
      diff: "Стойкий латник с клинком и щитом. Много здоровья и брони.",
      bonuses: "+10% Здоровье · +10% Атака · +10% Защита",
    },
    mage: {
      role: "🔮 Адепт · Магия стихий",
      diff: "Повелевает огнём, льдом и молнией и сокрушает врагов издалека.",
      bonuses: "+20% Мана · +15% Магическая сила",
    },
    thief: {
      role: "🗡️ Разбойник · Ловкий убийца",
      diff: "Смертоносный клинок из тени: сильные криты, уклонение и больше золота.",
      bonuses: "+20% Ловкость · +5% Атака · +5% Крит",
    },
  },
  zh: {
    warrior: {
      role: "⚔️ 战士 · 近战护甲先锋",
      diff: "身披重甲、手持刀剑与盾牌的坚毅勇士，生命与护甲出众。",
      bonuses: "+10% 生命 · +10% 攻击 · +10% 防御",
    },
    mage: {
      role: "🔮 侍灵师 · 元素法师",
      diff: "驾驭火焰、冰霜与闪电，从远处歼灭敌人。",
      bonuses: "+20% 法力 · +15% 法术强度",
    },
    thief: {
      role: "🗡️ 游侠 · 敏捷刺客",
      diff: "来自暗影的致命利刃：暴击高，善闪避，还能多得金币。",
      bonuses: "+20% 敏捷 · +5% 攻击 · +5% 暴击率",
    },
  },
};
