/**
 * Length alone decides: null, undefined, "" and [] are empty, while " " is not.
 */
type MaybeEmpty = string | readonly unknown[] | null | undefined;

export const isNullOrEmpty = (value: MaybeEmpty): boolean => !value?.length;

export const nonEmptyOr = <Value extends MaybeEmpty>(
  value: Value,
  fallback = "",
): NonNullable<Value> | string => (value?.length ? value : fallback);
