/** The first of the two that is a non-empty text, else the empty text. */
export const firstNonEmptyText = (first: unknown, second?: unknown): string =>
  [first, second].find((value): value is string => typeof value === "string" && value !== "") ?? "";
