import * as z from "zod/mini";

/** Stands for a text that is no complete phone number, so that a form does not save it as none. */
export const UNREADABLE_PHONE_NO = "?";

/** For the schema of a form. The message is a text key. */
export const phoneRule = z
  .string()
  .check(z.refine((phoneNo) => phoneNo !== UNREADABLE_PHONE_NO, { error: "NotAPhoneNumber" }));
