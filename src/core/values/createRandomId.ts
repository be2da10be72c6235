const CHARACTERS = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789_-";

/** An id of 21 characters, for what is made on the device. Works on pages without a secure connection too. */
export const createRandomId = (): string =>
  Array.from(crypto.getRandomValues(new Uint8Array(21)), (byte) => CHARACTERS.charAt(byte % 64)).join("");
