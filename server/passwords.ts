// Passwords are kept as salted scrypt hashes, tokens as plain hashes: both are useless to a thief of the data.
import { createHash, randomBytes, scrypt, timingSafeEqual } from "node:crypto";

/** How often scrypt goes over its 16 MB: what OWASP recommends. It stands behind each hash; the first had 1. */
const ROUNDS = 5;

export async function hashPassword(password: string) {
  const salt = randomBytes(16);
  return `${salt.toString("hex")}:${(await derive(password, salt, ROUNDS)).toString("hex")}:${ROUNDS}`;
}

/** Without a stored hash, or with an older one, a wrong password takes as long: nobody learns which accounts exist. */
export async function isPassword(password: string, stored = `::${ROUNDS}`) {
  const [salt, hash] = stored.split(":").map((part) => Buffer.from(part, "hex"));
  const derived = await derive(password, salt, roundsOf(stored));
  if (derived.length === hash.length && timingSafeEqual(derived, hash)) return true;
  if (isOutdated(stored)) await derive(password, salt, ROUNDS - roundsOf(stored));
  return false;
}

export function isOutdated(stored: string) {
  return roundsOf(stored) < ROUNDS;
}

function roundsOf(stored: string) {
  return Number(stored.split(":")[2] ?? 1);
}

const lines: Promise<unknown>[] = [Promise.resolve(), Promise.resolve()];

/** Two at a time: the other threads pack and read for everybody else. */
function derive(password: string, salt: Buffer, rounds: number) {
  const line = lines.shift()!;
  const derived = line.then(
    () =>
      new Promise<Buffer>((resolve, reject) =>
        scrypt(password, salt, 32, { p: rounds }, (error, key) => (error ? reject(error) : resolve(key))),
      ),
  );
  lines.push(derived.catch(() => {}));
  return derived;
}

export function newToken() {
  return randomBytes(32).toString("base64url");
}

export function hashToken(token: string) {
  return createHash("sha256").update(token).digest("hex");
}
