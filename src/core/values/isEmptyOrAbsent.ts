/**
 * Only the length counts, so " " is not empty.
 */
export const isEmptyOrAbsent = (value: string | readonly unknown[] | null | undefined): boolean =>
  value === null || value === undefined || value.length === 0;
