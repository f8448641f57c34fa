/** Small texts that the device keeps. Where the browser keeps nothing, or no more, they last as long as the page. */

/** Where the hero was seen last. */
export const PLACE_KEY = "halvenir_last_pos";

export function readStored(key: string) {
  try {
    return localStorage.getItem(key);
  } catch {
    return null;
  }
}

/** An empty text removes what was kept. */
export function store(key: string, text: string | null) {
  try {
    if (text) localStorage.setItem(key, text);
    else localStorage.removeItem(key);
  } catch {}
}
