// Several bookings cancelled in one go, and what the person is told of it.
import type { TFunction } from "i18next";
import type { Booking } from "../../../contracts/records/Booking.ts";
import { logger } from "../../core/logging/logger.ts";
import { describeFailure } from "../../core/services/describeFailure.ts";
import type { ToastItem } from "../../core/toasts/ToastItem.ts";
import { type BookingAccess, getNonDeletableBookings } from "./bookingAccess.ts";

/**
 * Built by cancelBookings and read by describeCancellation. Each booking that was sent ends up in
 * exactly one of the two lists, while those held back show only in the flag.
 */
interface CancellationOutcome {
  cancelledIds: string[];
  failures: { bookingId: string; reason: string }[];
  /** Those that the member may not cancel were not sent. */
  hasNonDeletableBookings: boolean;
}

/** Every answer counts by itself. Never rejects. */
export async function cancelBookings(
  selectedBookings: readonly Booking[],
  access: BookingAccess,
  cancel: (booking: Booking) => Promise<unknown>,
): Promise<CancellationOutcome> {
  // The filter below compares by object identity, so a booking is held back only if the very
  // object from selectedBookings is in this list; a copy with the same id would still be sent.
  const { nonDeletableBookings, hasNonDeletableBookings } = getNonDeletableBookings({
    ...access,
    selectedBookings,
  });
  // The cancellations run side by side, not one after the other. Each callback catches its own
  // failure, so one refusal neither rejects the whole nor hides the other answers, and the answers
  // keep the order of the selection.
  const answers = await Promise.all(
    selectedBookings
      .filter((booking) => !nonDeletableBookings.includes(booking))
      .map(async (booking) => {
        const { bookingId } = booking;
        try {
          await cancel(booking);
          return { bookingId };
        } catch (failure) {
          logger.error("Error during booking deletion:", failure);
          return { bookingId, reason: describeFailure(failure) };
        }
      }),
  );
  // A missing reason is what marks success. The test is against undefined, so an empty reason
  // would still count as a failure.
  return {
    cancelledIds: answers.flatMap(({ bookingId, reason }) => (reason === undefined ? bookingId : [])),
    failures: answers.flatMap(({ bookingId, reason }) => (reason === undefined ? [] : { bookingId, reason })),
    hasNonDeletableBookings,
  };
}

/**
 * Failures come first, then the case that nothing was cancelled, then success. The order matters,
 * as the second test takes for granted that nothing failed.
 */
export function describeCancellation(
  { cancelledIds, failures, hasNonDeletableBookings }: CancellationOutcome,
  t: TFunction,
): Pick<ToastItem, "variant" | "color" | "title" | "children"> {
  const someLeft = t("SomeBookingsCouldNotBeDeleted");
  if (failures.length > 0) {
    // Groups the ids under each distinct reason, in the order in which the reasons first appear.
    // If A and C fail with "Offline" and B with "Locked", the text is "A, C: Offline · B: Locked".
    const byReason = [...new Set(failures.map(({ reason }) => reason))].map((reason) => {
      const ids = failures.flatMap((failed) => (failed.reason === reason ? failed.bookingId : []));
      return `${ids.join(", ")}: ${reason}`;
    });
    const title = cancelledIds.length > 0 ? someLeft : t("ErrorDeletingBooking");
    // A toast would be gone before the ids are read.
    return { variant: "banner", color: "danger", title, children: byReason.join(" · ") };
  }
  if (cancelledIds.length === 0)
    return { color: "danger", title: `${t("InsufficientPermission")}: ${someLeft}` };
  const done = t("BookingsDeleted");
  return { color: "success", title: hasNonDeletableBookings ? `${done} (${someLeft})` : done };
}
