/*
 * Ready inputs for `Badge`, each joining a size, a colour preset and a text key.
 */
import type { BadgeProps } from "./Badge.tsx";

/**
 * These keys are not those of `BADGE_PRESETS`: `new` here takes the colours of `success` and no
 * star, while the preset `new` has brand colours and a star.
 */
export const STATUS_BADGE_PRESETS = {
  new: { size: "small", preset: "success", i18nLabel: "New" },
  active: { size: "small", preset: "success", i18nLabel: "Active" },
  inactive: { size: "small", preset: "neutral", i18nLabel: "Inactive" },
  beta: { size: "small", preset: "brand", i18nLabel: "Beta" },
  system: { size: "small", preset: "neutral", i18nLabel: "System" },
  custom: { size: "small", preset: "brand", i18nLabel: "Custom" },
  default: { size: "small", preset: "brand", iconName: "star", i18nLabel: "Default" },
  admin: { size: "small", preset: "brand", iconName: "star", i18nLabel: "Admin" },
  member: { size: "small", preset: "neutral", i18nLabel: "Member" },
  invited: { size: "small", preset: "warning", i18nLabel: "Invited" },
} as const satisfies Record<string, BadgeProps>;
