import * as z from "zod/mini";

const WEB_ADDRESS = /^https?:\/\/[^\s$.?#].[^\s]*$/;

/** A field for a link, which may stay empty. */
export const optionalWebAddress = z.nullish(
  z
    .string()
    .check(z.refine((address) => address === "" || WEB_ADDRESS.test(address), { error: "Invalid URL" })),
);
