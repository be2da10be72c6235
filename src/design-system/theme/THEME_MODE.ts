export const THEME_MODE = {
  LIGHT: "light",
  DARK: "dark",
  /** As the device is, which may change in the evening. */
  SYSTEM: "system",
} as const;

export type THEME_MODE = (typeof THEME_MODE)[keyof typeof THEME_MODE];
