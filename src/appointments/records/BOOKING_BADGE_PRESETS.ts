import type { BadgeProps } from "../../design-system/badges/Badge.tsx";

/** The badges that stand for what a booking's record says. */
export const BOOKING_BADGE_PRESETS = {
  Appointment: badge("brand", "appointment", "Appointment"),
  Blocker: badge("neutral", "blocker", "Blocker"),
  AdminBooking: badge("brand", "appointment", "AdminBooking"),
  CustomerBooking: badge("brand", "customer", "CustomerBooking"),
  BranchBlocker: badge("neutral", "blocker", "BranchBlocker"),
  PersonalBlocker: badge("neutral", "blocker", "PersonalBlocker"),
  CANCELLED: badge("danger", "bookingCancelled", "Cancelled"),
  PENDING_BILLPLZ_PAYMENT: badge("warning", "bookingPending", "PendingBillPlzPayment"),
  PENDING_CUSTOM_PAYMENT: badge("warning", "bookingPending", "PendingCustomPayment"),
  CONFIRMED: badge("success", "bookingConfirmed", "Confirmed"),
  PAST: badge("warning", "recent", "Past"),
  NEW: badge("neutral", "ai", "New"),
  ATTENDED: badge("brand", "attended", "Attended"),
  NO_SHOW: badge("danger", "absent", "NoShow"),
  CONFIRMED_ATTENDING: badge("success", "confirmAttending", "ConfirmedAttending"),
  DEPOSIT_PAID: badge("warning", "deposit", "DepositPaid"),
  PAID_IN_PART: badge("neutral", "pieChart", "PaidInPart"),
  CHANGED_AFTER_PAYMENT: badge("neutral", "edit", "ChangedAfterPayment"),
  PAID: badge("success", "successful", "Paid"),
  BIRTHDAY: badge("special", "birthday", "Birthday"),
};

export type BookingBadgeKey = keyof typeof BOOKING_BADGE_PRESETS;

function badge(
  preset: BadgeProps["preset"],
  iconName: BadgeProps["iconName"],
  i18nLabel: string,
): BadgeProps {
  return { size: "small", preset, iconName, i18nLabel };
}
