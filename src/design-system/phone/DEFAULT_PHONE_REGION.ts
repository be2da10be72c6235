/**
 * Country of last resort, for numbers without a supported one.
 */
export const DEFAULT_PHONE_REGION = "MY";
