/** What can be done with gear on the lists of the inventory. The caller saves. */
import { G } from "../../registry";
import { takeFromBag } from "../gear-rules";
import type { InventoryEntry } from "./inventory-entries";

/** Neither worn nor locked. */
export function isFree({ it, eq }: InventoryEntry) {
  return !!it && !eq && !it.locked;
}

/** What is worth a lock is no junk. */
export function lockGear(entries: InventoryEntry[], locked: boolean) {
  for (const { it } of entries) Object.assign(it!, { locked }, locked && { junk: false });
}

/** From the bag into the storage, or back. What is worn stays, and so does what lies at the smith's. */
export function moveGear(entries: InventoryEntry[]) {
  const movable = ({ stored, eq, it }: InventoryEntry) => !stored && !eq && !it!.forging;
  const fromBag = takeFromBag(uidsOf(entries.filter(movable)));
  const fromStorage = takeFromStorage(entries);
  G.state.inventory.push(...fromStorage);
  G.state.storage!.push(...fromBag);
}

/** For good. */
export function dropGear(entries: InventoryEntry[]) {
  takeFromStorage(entries);
  takeFromBag(uidsOf(entries.filter(({ stored }) => !stored)));
}

function takeFromStorage(entries: InventoryEntry[]) {
  const wanted = new Set(uidsOf(entries.filter(({ stored }) => stored)));
  const { storage = [] } = G.state;
  G.state.storage = storage.filter(({ uid }) => !wanted.has(uid));
  return storage.filter(({ uid }) => wanted.has(uid));
}

function uidsOf(entries: InventoryEntry[]) {
  return entries.map(({ it }) => it!.uid);
}
