/** Astral Proxies: in whose name the hero holds the Seats of a bracket. One is outfitted for each. */
import { fmt, round } from "../../basics/numbers";
import { own } from "../../basics/own-rows";
import { type Child, h } from "../../basics/page-elements";
import { adopted, followerPicture } from "../../bestiary/followers";
import { G } from "../../registry";
import {
  button,
  buttonRow,
  called,
  cell,
  dialog,
  dot,
  empty,
  hub,
  lookPicture,
  niche,
  picture,
  row,
  section,
  wayOut,
} from "../../ui/parts";
import { type BracketDef, titleOf, topLevel } from "./seats";

declare module "../../registry" {
  interface Settle {
    openOthersoulEditor(bracket: BracketDef): void;
  }
}

declare module "../../save/save-record" {
  interface SaveState {
    /** The Astral Proxies, by bracket. */
    othersouls: Record<string, ProxyLoadout>;
  }
}

export interface ProxyLoadout {
  name: string;
  /** Of a picture among the heroes. */
  sprite: string;
  /** By slot, the uid of an item of the bag. */
  gear: Record<string, string | null>;
  /**
   * Null as long as none is assigned, like an empty slot of the gear.
   */
  follower: string | null;
  skills: string[];
}

const LOOKS = "warrior mage thief cleric k_gladiator k_archmage k_dragoon k_atlas_vanguard".split(" ");
/**
 * Accessories have no slot here, in keeping with underTerms, which takes both of them off for the
 * fight.
 */
const SLOTS = ["weapon", "offhand", "head", "body", "legs"];
/**
 * Pieces is the number offered for each slot, and taught the number of skills listed. Neither
 * limits what may be owned.
 */
const MOST = { skills: 4, pieces: 6, taught: 20, letters: 24 };

export function install() {
  G.settle.openOthersoulEditor = openProxyEditor;
}

/**
 * The proxy is made when it is first asked for, so callers need not check whether there is one.
 * What comes back is the stored object itself, and writing to it changes the save state. The name
 * and look are taken from the hero at that moment and do not follow him later.
 */
export function ensureProxy({ k }: BracketDef): ProxyLoadout {
  const { name } = G.state.player;
  G.state.othersouls[k] ??= {
    name: name ? `${name} (Proxy)` : "Proxy",
    sprite: G.heroLook().sprite,
    gear: Object.fromEntries(SLOTS.map((slot) => [slot, null])),
    follower: null,
    skills: [],
  };
  return G.state.othersouls[k];
}

/** As its player has called it. */
export const proxyName = (bracket: BracketDef) => called(ensureProxy(bracket).name);

export function proxyPicture(bracket: BracketDef) {
  return lookPicture(ensureProxy(bracket).sprite);
}

/**
 * A hero of level 160 in a bracket whose top level is 74 has a proxy of level 74; one of level 60
 * has a proxy of level 60.
 */
const levelOfProxy = (bracket: BracketDef) => Math.min(G.state.player.level, topLevel(bracket));

function openProxyEditor(bracket: BracketDef) {
  const { t } = bracket;
  const [, tier] = t;
  // The whole editor is built inside this function, so each drawing reads the name, look and level
  // afresh. That is how a change shows after the rerender in change.
  const render = (body: HTMLElement) =>
    body.append(
      h(
        "div",
        { class: "proxy" },
        h(
          "p",
          { class: "note" },
          `Assign gear & skills up to T${tier}. This Astral Proxy defends your ${titleOf(bracket)} Seats when offline.`,
        ),
        hub(
          [
            niche(proxyPicture(bracket)),
            h("b", { class: "title" }, proxyName(bracket)),
            h("p", {}, `Lv ${levelOfProxy(bracket)} · Max T${tier}`),
          ],
          [
            { label: "Stats", icon: "items/potion_hp", at: [50, 10], go: () => showStats(bracket) },
            { label: "Equipment", icon: "items/armor", at: [15, 22], go: () => chooseGear(bracket) },
            {
              label: "Follower",
              icon: "items/crystal",
              at: [85, 22],
              go: () => chooseFollower(bracket),
            },
            { label: "Skills", icon: "items/staff", at: [15, 72], go: () => chooseSkills(bracket) },
            { label: "Appearance", icon: "items/ring", at: [85, 72], go: () => chooseLook(bracket) },
            { label: "Rename", icon: "items/helmet", at: [50, 88], go: () => rename(bracket) },
          ],
        ),
      ),
    );
  G.ui.modal(`${titleOf(bracket)} Astral Proxy (Max T${tier})`, [
    { key: "hub", label: "Proxy Loadout", render },
  ]);
}

/**
 * The content is built by the caller before the dialog opens, so a popup shows the proxy as it was
 * then. A chooser that stays open after a change has to be opened anew, as chooseSkills does.
 */
function ask(title: Child, ...content: Child[]) {
  dialog("proxy-choice", () => [h("h2", {}, title), content]);
}

/**
 * The merge is shallow: a field that is given replaces the old one whole. Whoever changes one slot
 * of the gear must pass the other slots along, or they are lost. An open popup is left as it is.
 */
function change(bracket: BracketDef, news: Partial<ProxyLoadout>) {
  Object.assign(ensureProxy(bracket), news);
  G.save();
  G.ui.rerender();
}

/** Back to the editor with what was chosen. */
function choose(bracket: BracketDef, news: Partial<ProxyLoadout>) {
  change(bracket, news);
  G.ui.closePopup();
}

function showStats(bracket: BracketDef) {
  const { level } = G.state.player;
  const { maxHp, att, mag } = G.calcStats();
  const shown = levelOfProxy(bracket);
  const [lowest, highest] = bracket.t;
  // Health is scaled by level for display: 4000 at level 160 becomes 1850 at a shown level of 74.
  // The lower bound of 1 keeps the division from running into zero. The fight does not use this
  // figure but reckons through calcStats.
  const hp = round((maxHp * shown) / Math.max(1, level));
  ask(
    [proxyName(bracket), " ", "· Bracket Cap Stats"],
    h(
      "p",
      {},
      `Tier Cap: T${lowest}-T${highest}`,
      dot(),
      `Level Cap: ${shown}`,
      dot(),
      "Classless & No Accessories",
    ),
    h("p", {}, `HP ~${fmt(hp)} · ATK ${fmt(att)} · MAG ${fmt(mag)}`),
    wayOut("OK", "wide"),
  );
}

function chooseGear(bracket: BracketDef) {
  const [, tier] = bracket.t;
  const { gear } = ensureProxy(bracket);
  const rowsOf = (slot: string) => {
    // Only the highest tier is a limit, so a T1 piece may be worn in every bracket. Items still
    // being forged are left out, and so are those whose type is not in the table, since they have
    // no slot to match.
    const pieces = G.state.inventory.filter(
      (item) => !item.forging && item.tier <= tier && own(G.ITEM_TYPES, item.type)?.slot === slot,
    );
    if (!pieces.length) return empty(`No T1–T${tier} ${slot} in inventory.`);
    // The first six in the order of the bag, not the six best.
    return pieces.slice(0, MOST.pieces).map((item) => {
      const wears = gear[slot] === item.uid;
      // The gear is read again at the click and spread, so that only this slot changes and the
      // others survive the shallow merge in change.
      const wear = () => choose(bracket, { gear: { ...ensureProxy(bracket).gear, [slot]: item.uid } });
      return row({
        image: cell(picture(G.itemIconSrc(item)), G.qualityOf(item.q).color),
        name: `${G.itemName(item)} · T${item.tier}`,
        deed: button(wears ? "Equipped ✓" : "Equip", wear, wears ? "on" : ""),
      });
    });
  };
  ask(
    `${titleOf(bracket)} Equipment (Max T${tier})`,
    h("p", {}, "Classless Astral Proxies cannot equip Accessories."),
    SLOTS.map((slot) => {
      // The slot holds only a uid, so the item is looked up for its name. When that finds nothing,
      // the heading says "Empty".
      const item = G.itemByUid(gear[slot]);
      return section([`${slot.toUpperCase()}`, " ", `(${item ? G.itemName(item) : "Empty"})`], rowsOf(slot));
    }),
    wayOut("Done", "wide"),
  );
}

function chooseFollower(bracket: BracketDef) {
  const [, highest] = bracket.t;
  const { follower } = ensureProxy(bracket);
  // A companion without a tier counts as tier 1 and therefore fits every bracket.
  const found = adopted().filter(({ tier = 1 }) => tier <= highest);
  ask(
    `Select Follower (Max T${highest})`,
    found.length
      ? found.map((one) => {
          const isHere = one.id === follower;
          return row({
            image: niche(followerPicture(one)),
            name: `${one.name} · ★${one.tier ?? 1}`,
            deed: button(
              isHere ? "Active ✓" : "Assign",
              () => choose(bracket, { follower: one.id }),
              isHere ? "on" : "",
            ),
          });
        })
      : empty(`No companions of Tier ${highest} or lower.`),
    wayOut("Close", "wide"),
  );
}

function chooseSkills(bracket: BracketDef) {
  const [, highest] = bracket.t;
  const taught = Object.entries(G.SKILLS).filter(([, { tier = 1 }]) => tier <= highest);
  const turn = (id: string) => {
    const { skills } = ensureProxy(bracket);
    // The skill itself is left out before counting, so one can still be removed when four are
    // known: three others remain. A fifth would find four others and is refused.
    const others = skills.filter((one) => one !== id);
    if (others.length >= MOST.skills) return G.toast("Max 4 skills per Astral Proxy.", "warn");
    // If the list has become shorter, the skill was known and is dropped; otherwise it is added at
    // the end.
    change(bracket, { skills: others.length < skills.length ? others : [...skills, id] });
    // Opened again because the buttons of the present popup were drawn from the old list.
    chooseSkills(bracket);
  };
  ask(
    `Proxy Skills (Max T${highest} · Up to ${MOST.skills})`,
    taught.slice(0, MOST.taught).map(([id, skill]) => {
      const knows = ensureProxy(bracket).skills.includes(id);
      return row({
        image: G.spellIconNode(skill),
        name: `${skill.name} · ★${skill.tier ?? 1}`,
        deed: button(knows ? "Remove" : "Add", () => turn(id), knows ? "danger" : "green"),
      });
    }),
    wayOut("Done", "wide"),
  );
}

function chooseLook(bracket: BracketDef) {
  // A new proxy has the hero's own look, which need not be among those offered; then no button is
  // marked.
  const { sprite } = ensureProxy(bracket);
  ask(
    "Proxy Appearance",
    h(
      "div",
      { class: "looks" },
      LOOKS.map((look) =>
        h(
          "button",
          {
            class: look === sprite && "on",
            "aria-pressed": String(look === sprite),
            onclick: () => choose(bracket, { sprite: look }),
          },
          niche(lookPicture(look)),
        ),
      ),
    ),
    wayOut("Close", "wide"),
  );
}

function rename(bracket: BracketDef) {
  // The field starts with the present name. A name left blank is saved as "Proxy", so a proxy is
  // never stored without one.
  const field = h("input", { value: ensureProxy(bracket).name, maxlength: String(MOST.letters) });
  ask(
    "Rename Astral Proxy",
    h("label", { class: "field" }, h("span", {}, "Name"), field),
    buttonRow(
      wayOut("Cancel"),
      button("Save", () => choose(bracket, { name: field.value.trim() || "Proxy" }), "gold"),
    ),
  );
}
