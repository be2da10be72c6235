import { useTranslation } from "react-i18next";
import type { Booking } from "../../../../contracts/records/Booking.ts";
import { hasRecurrenceRule } from "../../../core/time/recurrenceTimes.ts";
import { Toast } from "../../../design-system/toasts/Toast.tsx";
import { isNewBooking } from "../../records/BookingFormValues.ts";

export interface RepetitionBannerProps {
  /** As it is stored, whatever the form holds by now. */
  blocker: Booking;
}

/** For the form of a stored blocker with several days. */
export function RepetitionBanner({ blocker }: RepetitionBannerProps) {
  const { t } = useTranslation();
  if (isNewBooking(blocker) || !hasRecurrenceRule(blocker.rrule)) return null;
  return (
    <Toast toastId="repeats" variant="banner" color="brand" iconName="info" hideClose>
      {t("ChangesEveryRepetition")}
    </Toast>
  );
}
