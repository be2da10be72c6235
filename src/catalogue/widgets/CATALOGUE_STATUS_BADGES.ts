/*
 * Maps the status of a catalogue record to the badge that shows it, with a lookup that accepts any
 * value.
 */
import type { CatalogueStatus } from "../../../contracts/catalogue.ts";
import type { BadgeProps } from "../../design-system/badges/Badge.tsx";

/**
 * The type check demands a badge for each status, while the literal values stay known to readers.
 * A new status also needs adding to the condition in findStatusBadge.
 */
export const CATALOGUE_STATUS_BADGES = {
  active: { size: "small", preset: "success", iconName: "tick", i18nLabel: "Active" },
  inactive: { size: "small", preset: "warning", iconName: "close", i18nLabel: "Inactive" },
} as const satisfies Record<CatalogueStatus, BadgeProps>;

/** Undefined for a status that is missing or unknown. */
export const findStatusBadge = (status: unknown) =>
  status === "active" || status === "inactive" ? CATALOGUE_STATUS_BADGES[status] : undefined;
