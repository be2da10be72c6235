/** The colour roles of the kit; role X colours text and icons with the token color.text.X. */
export type TextColorTheme =
  | "default"
  | "subtle"
  | "subtlest"
  | "brand"
  | "danger"
  | "warning"
  | "success"
  | "discovery"
  | "information"
  | "inverted"
  | "disabled"
  | "neutral"
  | "special"
  | "dark"
  | "light";
