// What the schemas of forms ask of typed texts. Blanks around a text are not kept.
import * as z from "zod/mini";
import { isEmailAddress } from "../../../rules/isEmailAddress.ts";
import { isBlank } from "../../core/values/isBlank.ts";

/** Blanks, and characters that cannot be seen, are nothing. `error` is a text key. */
export const filledOr = (error: string) =>
  z.string({ error }).check(
    z.trim(),
    z.refine((text) => !isBlank(text), { error }),
  );

export const filled = filledOr("FieldCannotBeEmpty");
export const filledName = filledOr("NameCannotBeEmpty");

/** A name that a record can do without. */
export const optionalName = z.optional(
  z.pipe(
    z.string(),
    z.transform((name) => (isBlank(name) ? "" : name.trim())),
  ),
);

export const emailAddress = filled.check(z.refine(isEmailAddress, { error: "InvalidEmail" }));
