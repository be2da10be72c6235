import type { BOOKING_STATUS } from "../../../contracts/bookings.ts";
import type { BadgeProps } from "../../design-system/badges/Badge.tsx";

/** The badges that stand for what a booking's record says. */
export const BOOKING_BADGE_PRESETS: Record<BOOKING_STATUS, BadgeProps> = {
  CANCELLED: { size: "small", preset: "danger", iconName: "bookingCancelled", i18nLabel: "Cancelled" },
  PENDING_BILLPLZ_PAYMENT: {
    size: "small",
    preset: "warning",
    iconName: "bookingPending",
    i18nLabel: "PendingBillPlzPayment",
  },
  PENDING_CUSTOM_PAYMENT: {
    size: "small",
    preset: "warning",
    iconName: "bookingPending",
    i18nLabel: "PendingCustomPayment",
  },
  CONFIRMED: { size: "small", preset: "success", iconName: "bookingConfirmed", i18nLabel: "Confirmed" },
};
