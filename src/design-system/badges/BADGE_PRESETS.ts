import { tokenVar } from "../tokens/tokenVar.ts";
import type { BadgeBaseProps } from "./BadgeBase.tsx";

type BadgeGroup =
  | "inverted"
  | "neutral"
  | "brand"
  | "success"
  | "warning"
  | "danger"
  | "subtle"
  | "information"
  | "whatsapp"
  | "special";

const NEW = {
  customFontColor: readable(tokenVar("color.text.brand")),
  customBackgroundColor: tokenVar("color.background.brand.lighter"),
  customBorderColor: tokenVar("color.background.brand.default"),
  size: "small",
} as const;

/** What a badge says by its colours. */
export const BADGE_PRESETS = {
  inverted: colorsOf("inverted"),
  neutral: colorsOf("neutral"),
  brand: onBright(colorsOf("brand")),
  success: colorsOf("success"),
  warning: onBright(colorsOf("warning")),
  danger: colorsOf("danger"),
  subtle: colorsOf("subtle"),
  information: colorsOf("information"),
  whatsapp: colorsOf("whatsapp"),
  special: colorsOf("special"),
  default: colorsOf("information"),
  disabled: colorsOf("information"),
  discovery: colorsOf("information"),
  subtlest: colorsOf("information"),
  dark: colorsOf("inverted"),
  light: colorsOf("neutral"),
  new: { ...NEW, iconName: "star" },
  beta: { ...NEW, i18nLabel: "Beta" },
} as const satisfies Record<string, BadgeBaseProps>;

export type BadgePreset = keyof typeof BADGE_PRESETS;

function colorsOf(group: BadgeGroup) {
  return {
    customFontColor: readable(tokenVar(`color.badge.${group}.text`)),
    customBackgroundColor: tokenVar(`color.badge.${group}.background`),
    customBorderColor: tokenVar(`color.badge.${group}.border`),
  };
}

/** Ink brings every colour to a contrast of 4.5 or more on its own pale ground. */
function readable(color: string) {
  return `color-mix(in srgb, ${color} 30%, ${tokenVar("color.text.default")})`;
}

/** For grounds that are bright in the dark theme as well, where white ink fades. */
function onBright(colors: ReturnType<typeof colorsOf>) {
  return { ...colors, customFontColor: `var(--badge-ink-on-bright, ${colors.customFontColor})` };
}
