/**
 * The sizes of a list box, of which `ListBoxOption` gives a class only to `small`.
 */
export type ListBoxSize = "small" | "medium" | "large";
