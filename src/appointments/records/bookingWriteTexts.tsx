// What the toasts about a booking's write say, in the calendar and on the pages.
import i18next from "i18next";
import { BOOKING_OPERATION, EVENT_TYPE } from "../../../contracts/bookings.ts";
import { getBookingSettingsPath } from "../../core/addresses/branchSettingsLinks.ts";
import { UnderlineLink } from "../../design-system/links/UnderlineLink.tsx";
import type { BookingFormValues } from "./BookingFormValues.ts";

/**
 * Any type but Appointment, even a missing one, is called a blocker, and a missing operation
 * counts as an addition. The texts are looked up at each call, so they follow the current
 * language.
 */
export const describeWrite = ({ type, operation = BOOKING_OPERATION.ADD, bookingId }: BookingFormValues) => ({
  eventType: i18next.t(type === EVENT_TYPE.Appointment ? "Booking" : "Blocker"),
  actionType: i18next.t(operation === BOOKING_OPERATION.ADD ? "created" : "updated"),
  bookingId,
});

/**
 * The explicit space is needed, since JSX drops the line break between sentence and link.
 */
export const pointToSettings = (branchId: string | undefined) => (
  <>
    {i18next.t("EventCreationWarningToastMessage")}{" "}
    <UnderlineLink inline href={getBookingSettingsPath(branchId)}>
      {i18next.t("BookingSettings")}
    </UnderlineLink>
  </>
);
