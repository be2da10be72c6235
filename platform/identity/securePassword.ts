// Secure remote passwords: the provider keeps a verifier, and a sign-in proves the password without sending it.
// The hashes and paddings are those of the user pool's protocol.
import {
  createHash,
  createHmac,
  getDiffieHellman,
  hkdfSync,
  randomBytes,
  timingSafeEqual,
} from "node:crypto";
import { LOCAL_USER_POOL } from "../../contracts/localUserPool.ts";
import { IdentityFailure } from "./IdentityFailure.ts";

/** What is stored in place of a password; both numbers in hexadecimal digits. */
export interface PasswordVerifier {
  salt: string;
  verifier: string;
}

interface PasswordChallenge {
  /** The provider's public number, in hexadecimal digits. */
  publicNumber: string;
  /** With the right password the client arrives at the same key. */
  key: Buffer;
}

const PRIME = fromHex(getDiffieHellman("modp15").getPrime("hex"));
const GENERATOR = 2n;
const MULTIPLIER = fromHex(hash(toPaddedBytes(PRIME), toPaddedBytes(GENERATOR)));
const POOL_NAME = LOCAL_USER_POOL.id.split("_")[1] ?? "";

export function createVerifier(username: string, password: string): PasswordVerifier {
  const salt = randomBytes(16).toString("hex");
  return { salt, verifier: deriveVerifier(username, password, salt) };
}

export function isRightPassword(username: string, password: string, stored: PasswordVerifier): boolean {
  return isEqual(deriveVerifier(username, password, stored.salt), stored.verifier);
}

export function challengePassword(clientNumber: string, stored: PasswordVerifier): PasswordChallenge {
  const clientPublic = /^[0-9a-f]+$/i.test(clientNumber) ? fromHex(clientNumber) : 0n;
  // With such a number the key would be known without the password.
  if (clientPublic % PRIME === 0n) throw new IdentityFailure("InvalidParameterException", "Invalid SRP_A");
  const verifier = fromHex(stored.verifier);
  const secret = fromHex(randomBytes(32).toString("hex"));
  const ownPublic = (MULTIPLIER * verifier + power(GENERATOR, secret)) % PRIME;
  const scrambler = fromHex(hash(toPaddedBytes(clientPublic), toPaddedBytes(ownPublic)));
  const shared = power(clientPublic * power(verifier, scrambler), secret);
  const key = hkdfSync("sha256", toPaddedBytes(shared), toPaddedBytes(scrambler), "Caldera Derived Key", 16);
  return { publicNumber: ownPublic.toString(16), key: Buffer.from(key) };
}

export function isRightProof(
  proof: string,
  {
    username,
    secretBlock,
    timestamp,
    key,
  }: { username: string; secretBlock: string; timestamp: string; key: Buffer },
): boolean {
  const signed = createHmac("sha256", key)
    .update(POOL_NAME + username)
    .update(Buffer.from(secretBlock, "base64"))
    .update(timestamp);
  return isEqual(signed.digest("base64"), proof);
}

function deriveVerifier(username: string, password: string, salt: string): string {
  const identity = Buffer.from(hash(`${POOL_NAME}${username}:${password}`), "hex");
  return power(GENERATOR, fromHex(hash(toPaddedBytes(fromHex(salt)), identity))).toString(16);
}

function hash(...parts: (string | Buffer)[]): string {
  const digest = createHash("sha256");
  for (const part of parts) digest.update(part);
  return digest.digest("hex");
}

function power(base: bigint, exponent: bigint): bigint {
  let result = 1n;
  let square = base % PRIME;
  for (let rest = exponent; rest > 0n; rest >>= 1n) {
    if (rest & 1n) result = (result * square) % PRIME;
    square = (square * square) % PRIME;
  }
  return result;
}

function fromHex(digits: string): bigint {
  return BigInt(`0x${digits}`);
}

/** Whole bytes, with a zero byte in front where the number would otherwise read as negative. */
function toPaddedBytes(number: bigint): Buffer {
  const digits = number.toString(16);
  const whole = digits.length % 2 === 0 ? digits : `0${digits}`;
  return Buffer.from(/^[89a-f]/.test(whole) ? `00${whole}` : whole, "hex");
}

function isEqual(one: string, other: string): boolean {
  const [first, second] = [Buffer.from(one), Buffer.from(other)];
  return first.length === second.length && timingSafeEqual(first, second);
}
