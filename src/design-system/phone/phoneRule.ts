import * as z from "zod/mini";

/** Begins what stands for a text that is no complete phone number, so that a form does not save it as none. */
const UNREADABLE = "?";

export const isUnreadablePhoneNo = (phoneNo: string | null | undefined): boolean =>
  phoneNo?.startsWith(UNREADABLE) ?? false;

/** Keeps what was typed for the field that shows it again. A country has two letters. */
export const packUnreadablePhoneNo = (typed: { country: string; phoneNo: string }): string =>
  `${UNREADABLE}${typed.country}${typed.phoneNo}`;

export const unpackUnreadablePhoneNo = (packed: string) => ({
  country: packed.slice(1, 3),
  phoneNo: packed.slice(3),
});

/** For the schema of a form. The message is a text key. */
export const phoneRule = z
  .string()
  .check(z.refine((phoneNo) => !isUnreadablePhoneNo(phoneNo), { error: "NotAPhoneNumber" }));
