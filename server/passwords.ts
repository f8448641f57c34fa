// Passwords are kept as salted scrypt hashes, tokens as plain hashes: both are useless to a thief of the data.
import { createHash, randomBytes, scrypt, timingSafeEqual } from "node:crypto";
import { promisify } from "node:util";

const derive = promisify<string, Buffer, number, Buffer>(scrypt);

export async function hashPassword(password: string) {
  const salt = randomBytes(16);
  return `${salt.toString("hex")}:${(await derive(password, salt, 32)).toString("hex")}`;
}

/** Without a stored hash it takes as long and fails, so that nobody learns which accounts exist. */
export async function isPassword(password: string, stored = ":") {
  const [salt, hash] = stored.split(":").map((part) => Buffer.from(part, "hex"));
  const derived = await derive(password, salt, 32);
  return derived.length === hash.length && timingSafeEqual(derived, hash);
}

export function newToken() {
  return randomBytes(32).toString("base64url");
}

export function hashToken(token: string) {
  return createHash("sha256").update(token).digest("hex");
}
