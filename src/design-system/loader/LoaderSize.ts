/**
 * Names the sizes that the spinner and the single skeleton share.
 */
export type LoaderSize = "xsmall" | "small" | "medium" | "large" | "xlarge";
