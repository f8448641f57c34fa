// From a line to a companion: its roles and its rarity say how often it does what.

import { fixed } from "../../src/basics/numbers";
import type { Line } from "../lists";
import { report, row, rowsOf } from "../problems";
import { type CodexFollowerRow, type CodexMonsterRow, fols as form } from "../rows";
import type { Ranks } from "./spells";

type FollowerLine = Line<"followers">;
type Role = FollowerLine["roles"][number];
type Rate = keyof CodexFollowerRow["r"];

const RATES: Record<Role, Rate> = {
  biter: "att",
  mender: "heal",
  herald: "buff",
  hexer: "debuff",
  caster: "spell",
  guardian: "prot",
};
/** In this order they are tried in a fight. */
const ORDER: Rate[] = ["att", "heal", "buff", "debuff", "spell", "prot"];
/** What a role cannot do without. */
const NEEDS: Partial<Record<Role, string>> = { herald: "buff", hexer: "debuff" };

/** Common ones act often, rare ones seldom, with more at once. Each further role comes at a part of the first. */
const FIRST_RATE = { Common: 0.8, Uncommon: 0.65, Rare: 0.5, Storied: 0.4, Steward: 0.35, Cryptid: 0.25 };
const NEXT_RATE = 0.6;
const MOST_PROTECTION = 0.12;

/** The first two bonds, by role; the third is the line's own. */
const BONDS: Record<Role, [string, string]> = {
  biter: ["Bonded Attack", "Bonded Dexterity"],
  caster: ["Bonded Magic", "Bonded Crit"],
  mender: ["Bonded HP", "Bonded Resistance"],
  herald: ["Bonded Dexterity", "Bonded Magic"],
  hexer: ["Bonded Resistance", "Bonded Magic"],
  guardian: ["Bonded Defense", "Bonded Ward"],
};

export function followers(lines: FollowerLine[], ranks: Ranks, monsters: CodexMonsterRow[]) {
  const spells = new Map([...ranks.values()].flat().map((rank) => [rank.id, rank]));
  const rows = rowsOf(lines, form, (line) => {
    const { key, name, tiers, rarity: rar, roles, skills, looks, comes, bond } = line;
    const monster = monsters.find(({ id }) => id === `x_${key}`);
    if (!monster && !looks) report(line, "looks", key, "is no monster: say whose picture it borrows");
    return tiers.map((tier) => {
      const known = skills.map((spell) => {
        const all = ranks.get(spell)!;
        return (all.findLast((rank) => rank.tier! <= tier) ?? all[0]).id;
      });
      // Nobody waits until a companion has gathered his strength.
      const sk = (known.length ? known : (monster?.sk ?? [])).filter((id) => !spells.get(id)!.cast);
      for (const role of roles) {
        const needed = NEEDS[role];
        if (needed && !sk.some((id) => spells.get(id)!.type === needed)) {
          report(line, "roles", role, `needs a ${needed} spell`);
        }
      }
      return row<CodexFollowerRow>({
        id: `f_${key}`,
        name,
        tier,
        rar,
        r: ratesOf(roles, rar),
        sk,
        bond: bondsOf(roles[0], tier, bond),
        ev: comes === "event" ? 1 : 0,
        mid: looks ? undefined : monster?.id,
        spr: looks,
      });
    });
  });
  return rows.sort((a, b) => a.tier - b.tier);
}

function ratesOf(roles: Role[], rarity: FollowerLine["rarity"]): CodexFollowerRow["r"] {
  const deeds: Role[] = roles.filter((role) => role !== "guardian"); // who protects does so beside whatever else he does
  const rateOf = (role: Role) => FIRST_RATE[rarity] * NEXT_RATE ** Math.max(0, deeds.indexOf(role));
  const rates = new Map(roles.map((role) => [RATES[role], fixed(rateOf(role), 2)]));
  const inOrder = ORDER.filter((rate) => rates.has(rate));
  return Object.fromEntries(
    inOrder.map((rate) => [
      rate,
      rate === "prot" ? Math.min(rates.get(rate)!, MOST_PROTECTION) : rates.get(rate)!,
    ]),
  );
}

function bondsOf(role: Role, tier: number, third: string): CodexFollowerRow["bond"] {
  const [first, second] = BONDS[role];
  return [`Level 1: ${first} (${2 + tier}%)`, `Level 2: ${second} (${4 + tier}%)`, `Level 3: ${third}`];
}
