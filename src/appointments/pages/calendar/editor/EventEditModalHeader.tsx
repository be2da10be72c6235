/*
 * Writes the heading of the booking editor and, for an appointment with an id, a button that
 * copies the id. The wording follows the store's view first: a picker names what is to be chosen,
 * or the service whose variants are listed. In the details it depends on whether the form's
 * booking is new and whether it is an appointment.
 */
import { useTranslation } from "react-i18next";
import { EVENT_TYPE } from "../../../../../contracts/bookings.ts";
import { IconButton } from "../../../../design-system/buttons/IconButton.tsx";
import { CopyButton } from "../../../../design-system/popovers/CopyButton.tsx";
import { Text } from "../../../../design-system/typography/Text.tsx";
import { isNewBooking } from "../../../records/BookingFormValues.ts";
import { useBookingForm } from "../../../widgets/form/useBookingForm.ts";
import { useCalendarStore } from "../AppointmentsCalendarContext.ts";
import styles from "./editor.module.css";
import { useEventEditMode } from "./useEventEditMode.ts";

const PICKER_TITLES = {
  "edit-customers": "SelectCustomer",
  "edit-service": "SelectService",
  "edit-staffs": "SelectStaffs",
} as const;

export function EventEditModalHeader() {
  const { t } = useTranslation();
  const { eventType } = useEventEditMode();
  const isNew = isNewBooking(useBookingForm().getValues());
  const view = useCalendarStore((state) => state.editEventView);
  // Undefined unless variants are showing, which lets the title fall back to the picker's own
  // text.
  const variantsOf = useCalendarStore((state) =>
    state.showingVariants ? state.selectedService?.name : undefined,
  );
  const bookingId = useCalendarStore((state) => state.selectedEvent?.bookingId);
  const isAppointment = eventType === EVENT_TYPE.Appointment;

  function writeTitle(): string {
    // A service name is shown as it stands; only the fixed titles are translation keys.
    if (view !== "details") return variantsOf ?? t(PICKER_TITLES[view]);
    // Every type other than Appointment gets the blocker wording.
    if (isNew) return t(isAppointment ? "CreateBooking" : "CreateBlocker");
    return t(isAppointment ? "EditBooking" : "EditBlocker");
  }
  return (
    <div className={styles.title}>
      <Text $preset="h4" role="heading" aria-level={2}>
        {writeTitle()}
      </Text>
      {view === "details" && isAppointment && bookingId && (
        <CopyButton
          copyValue={bookingId}
          trigger={
            <IconButton $size="small" $color="subtle" iconName="copy" iconPlacement="right">
              <i>{bookingId}</i>
            </IconButton>
          }
        />
      )}
    </div>
  );
}
