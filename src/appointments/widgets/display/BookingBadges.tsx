/*
 * Renders a row of badges from their keys, taking the look of each from the presets.
 */
import { Badge } from "../../../design-system/badges/Badge.tsx";
import { BadgeContainer } from "../../../design-system/badges/BadgeContainer.tsx";
import { BOOKING_BADGE_PRESETS, type BookingBadgeKey } from "../../records/BOOKING_BADGE_PRESETS.ts";

export interface BookingBadgesProps {
  badges: readonly BookingBadgeKey[];
}

/**
 * A key without a preset yields `false`, which React leaves out.
 */
export const BookingBadges = ({ badges }: BookingBadgesProps) => (
  <BadgeContainer>
    {badges.map((key) => key in BOOKING_BADGE_PRESETS && <Badge key={key} {...BOOKING_BADGE_PRESETS[key]} />)}
  </BadgeContainer>
);
