/*
 * Shows two things that change in different ways. The status comes from the stored booking and
 * leaves only through the callbacks, while attendance is a field of the form and is written there
 * at once. A booking that waits for its custom payment gets buttons to reject or confirm; with
 * another status, only the badge is shown.
 */
import { useTranslation } from "react-i18next";
import { BOOKING_STATUS } from "../../../../contracts/bookings.ts";
import type { Booking } from "../../../../contracts/records/Booking.ts";
import { ATTENDANCE_STATUS_OPTIONS } from "../../../core/values/bookingValues.ts";
import { Badge } from "../../../design-system/badges/Badge.tsx";
import { SolidButton } from "../../../design-system/buttons/SolidButton.tsx";
import { LabelledValue } from "../../../design-system/display/values/LabelledValue.tsx";
import { Select } from "../../../design-system/selects/Select.tsx";
import { Text } from "../../../design-system/typography/Text.tsx";
import { useBookingPermissions } from "../../records/useBookingAccess.ts";
import { BookingBadges } from "../display/BookingBadges.tsx";
import styles from "./form.module.css";
import { useBookingField } from "./useBookingForm.ts";
import { type FormAround, useSaveFirst } from "./useSaveFirst.tsx";

export interface BookingStatusFieldsProps extends FormAround {
  /** As stored: only a decision or a cancellation changes its status, never the form. */
  booking: Booking;
  /**
   * Reached through the wrapper from useSaveFirst, not straight from the button.
   */
  onConfirm: () => void;
  /**
   * Reached straight from the button, whatever the form holds.
   */
  onReject: () => void;
}

/** The status of a stored booking with the decision that it may wait for, and whether the customer came. */
export function BookingStatusFields(props: BookingStatusFieldsProps) {
  const { booking, onConfirm, onReject, isEdited, isSaving } = props;
  const { t } = useTranslation();
  const { status } = booking;
  // Locks the two decision buttons only. The attendance select follows the lock of its own form
  // field.
  const isDisabled = !useBookingPermissions(booking).canEdit;
  // Read from the form, not from the booking, so a choice that is not saved yet shows here.
  const attendance = useBookingField("attendanceStatus");
  // Both belong to the confirmation: hold wraps its handler and notice stands above the buttons.
  // Rejecting takes no part in this, which is why isSaving locks the confirm button alone.
  const { hold, notice } = useSaveFirst(isEdited);
  // A booking without a status gives an empty list of badges, not a list with a gap in it.
  const badge = <BookingBadges badges={status ? [status] : []} />;
  return (
    <>
      {status === BOOKING_STATUS.PENDING_CUSTOM_PAYMENT ? (
        <div className={styles.decision}>
          <Text $preset="h5">{t("BookingStatus")}</Text>
          {badge}
          {notice}
          <div className={styles.answers}>
            <SolidButton
              $expand
              $size="small"
              $color="danger"
              iconName="close"
              isDisabled={isDisabled}
              onPress={onReject}
            >
              {t("RejectBooking")}
            </SolidButton>
            <SolidButton
              $expand
              $size="small"
              $color="success"
              iconName="tick"
              isDisabled={isDisabled || isSaving}
              onPress={hold(onConfirm)}
            >
              {t("ConfirmBooking")}
            </SolidButton>
          </div>
        </div>
      ) : (
        <LabelledValue variant="form" label={t("BookingStatus")}>
          {badge}
        </LabelledValue>
      )}
      <Select
        label={t("AttendanceStatus")}
        placeholder={t("SelectOne")}
        items={ATTENDANCE_STATUS_OPTIONS}
        renderItem={({ color, iconName, i18nLabel }) => (
          <Badge size="small" preset={color} iconName={iconName} i18nLabel={i18nLabel} />
        )}
        isDisabled={attendance.isDisabled}
        selectedKey={attendance.value ?? null}
        onSelectionChange={attendance.onChange}
      />
    </>
  );
}
