/** What the hero puts on and takes off again. */

import { inOwnWords, type OwnText } from "../lang/own-texts";
import { button } from "../ui/parts";

/** Taken off, not thrown away. */
const DEEDS = {
  putOn: ["Equip", "Załóż", "Надеть", "装备"],
  takeOff: ["Remove", "Zdejmij", "Снять", "卸下"],
} satisfies Record<string, OwnText>;

export function wearButton(isWorn: boolean, act: (() => void) | false) {
  const { putOn, takeOff } = inOwnWords(DEEDS);
  return button(isWorn ? takeOff : putOn, act, isWorn ? "on" : "");
}
