/**
 * Limits the sizes of a field to those by which the components look up their CSS class.
 */
export type FieldSize = "small" | "medium" | "large";
