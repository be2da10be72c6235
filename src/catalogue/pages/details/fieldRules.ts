// What the forms of the catalogue check alike. Stored fields may be null.
import * as z from "zod/mini";

export const EMPTY = { error: "FieldCannotBeEmpty" };

export const text = z.nullish(z.string());

/** A rule over several fields, which speaks up even while others are wrong. */
export const across = <Values>(path: string, error: string, holds: (values: Values) => boolean) =>
  z.refine<unknown>((values) => holds(values as Values), { path: path.split("."), error, when: () => true });
