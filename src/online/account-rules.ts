// What a new account's e-mail, password and nickname must look like: the page checks it first, the server
// checks it again. Each rule gives null, or the message for the player.

const reserved = ["admin", "moderator", "gm", "support", "system", "root", "halvenir", "morvel", "developer"];

export const starterClasses = ["warrior", "mage", "thief"];

/** No address is longer, and on an endless one the pattern would take for ever. */
const LONGEST_EMAIL = 254;

export function validateEmail(text: unknown): string | null {
  if (typeof text !== "string" || text === "") return "Email is required.";
  const address = text.trim();
  const isSound = address.length <= LONGEST_EMAIL && /^[^\s@]+@[^\s@]+\.[^\s@]+$/.test(address);
  return isSound ? null : "Invalid email address.";
}

export function validatePassword(text: unknown): string | null {
  return typeof text === "string" && text.length >= 6 ? null : "Password must be at least 6 characters.";
}

export function validateNickname(text: unknown): string | null {
  if (typeof text !== "string" || text === "") return "Nickname is required.";
  const name = text.trim();
  if (name.length < 3 || name.length > 16) return "Nickname must be 3–16 characters.";
  if (!/^[a-z0-9]\w*[a-z0-9]$/i.test(name)) {
    return "Only letters, numbers, and underscores (cannot start/end with _).";
  }
  return reserved.includes(name.toLowerCase()) ? "This nickname is reserved. Choose another." : null;
}
