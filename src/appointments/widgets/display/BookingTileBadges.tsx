/*
 * Chooses how a tile shows the badges of its booking. The default variant hands them to
 * `BookingBadges`, while the compact one draws icons alone and gives up on low tiles.
 */
import type { Booking } from "../../../../contracts/records/Booking.ts";
import { useTimeZone } from "../../../core/time/useTimeZone.ts";
import { Badge } from "../../../design-system/badges/Badge.tsx";
import { BOOKING_BADGE_PRESETS } from "../../records/BOOKING_BADGE_PRESETS.ts";
import { listBookingBadges } from "../../records/bookingBadges.ts";
import { BookingBadges } from "./BookingBadges.tsx";
import styles from "./display.module.css";

export interface BookingTileBadgesProps {
  event: Booking;
  /** "compact" shows only the icons. */
  variant?: "default" | "compact";
  /** Of the tile, in px. */
  height?: number;
}

const LOWEST_TILE_WITH_BADGES = 40;

export function BookingTileBadges({ event, variant = "default", height }: BookingTileBadgesProps) {
  const { timeZone } = useTimeZone();
  if (variant === "default") return <BookingBadges badges={listBookingBadges(event, timeZone)} />;
  // At 39 px nothing is shown, at 40 px the icons are. An unknown height counts as high enough.
  if (height !== undefined && height < LOWEST_TILE_WITH_BADGES) return null;
  return (
    <span className={styles.compactBadges}>
      {listBookingBadges(event, timeZone, true).map((key) => {
        // The empty object covers a key without a preset. Presets without an icon are skipped too,
        // as a compact badge has no text to show instead.
        const { preset, iconName } = BOOKING_BADGE_PRESETS[key] ?? {};
        return (
          iconName && <Badge key={key} data-tag={key} size="xsmall" preset={preset} iconName={iconName} />
        );
      })}
    </span>
  );
}
