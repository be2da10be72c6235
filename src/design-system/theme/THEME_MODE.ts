export const THEME_MODE = {
  LIGHT: "light",
  DARK: "dark",
  /** Light for the time being, whatever the device prefers. */
  SYSTEM: "system",
} as const;

export type THEME_MODE = (typeof THEME_MODE)[keyof typeof THEME_MODE];
