/*
 * Describes the badge for each of three states of a redeemable; `satisfies` checks the entries
 * against `BadgeProps` and keeps their literal types.
 */
import type { BadgeProps } from "../../../design-system/badges/Badge.tsx";

export const REDEEMABLE_STATUS_BADGES = {
  active: { size: "small", preset: "success", iconName: "tick", i18nLabel: "ActiveRedeemable" },
  expired: { size: "small", preset: "danger", iconName: "expired", i18nLabel: "Expired" },
  redeemed: { size: "small", preset: "warning", iconName: "redeemed", i18nLabel: "FullyRedeemed" },
} as const satisfies Record<string, BadgeProps>;
