import type { TFunction } from "i18next";
import { EVENT_TYPE } from "../../../contracts/bookings.ts";
import type { Branch } from "../../../contracts/records/Branch.ts";
import { type BookingFormValues, isNewBooking } from "./BookingFormValues.ts";

const LEAD_TIMES = ["PT1H", "PT5H", "P1D", "P2D"] as const;

/** How long before an appointment its customer can be reminded. */
export const getReminderOptions = ({ t }: { t: TFunction }): { label: string; value: string }[] => [
  { label: t("NoReminder"), value: "none" },
  ...LEAD_TIMES.map((value) => ({ label: t(value), value })),
];

/** Until somebody chooses, a new appointment has the default of its branch, also after a change of branch. */
export function findReminder(
  values: Pick<BookingFormValues, "bookingId" | "type" | "reminder">,
  branch: Branch | null | undefined,
): BookingFormValues["reminder"] {
  const isBegun = isNewBooking(values) && values.type === EVENT_TYPE.Appointment;
  if (!isBegun || values.reminder?.remindBefore) return values.reminder;
  return { remindBefore: branch?.defaultReminderPeriod || "P1D" };
}
