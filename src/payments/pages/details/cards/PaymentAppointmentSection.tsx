/*
 * Shows the booking that a payment belongs to, read by its id when the card renders. The card
 * itself stands in every state, and its content follows the read: a skeleton, a failure with
 * retry, the booking's details, or the bare id.
 */
import { useTranslation } from "react-i18next";
import { BOOKING_BADGE_PRESETS } from "../../../../appointments/records/BOOKING_BADGE_PRESETS.ts";
import { useBookingById } from "../../../../appointments/records/useBookingById.ts";
import { buildAppointmentDetailsLink } from "../../../../core/addresses/appointmentLinks.ts";
import { DATE_FORMAT } from "../../../../core/time/DATE_FORMAT.ts";
import { useTimeZone } from "../../../../core/time/useTimeZone.ts";
import { Badge } from "../../../../design-system/badges/Badge.tsx";
import { ColumnLayout } from "../../../../design-system/display/layouts/ColumnLayout.tsx";
import { LabelledValue } from "../../../../design-system/display/values/LabelledValue.tsx";
import { ArrowLink } from "../../../../design-system/links/ArrowLink.tsx";
import { Skeleton } from "../../../../design-system/loader/Skeleton.tsx";
import { ReadingFailure } from "../../../../design-system/toasts/ReadingFailure.tsx";
import { SectionCard } from "../SectionCard.tsx";

export function PaymentAppointmentSection({ bookingId }: { bookingId: string }) {
  const { t } = useTranslation();
  const { formatTime } = useTimeZone();
  // The states aren't strictly exclusive: an error next to an available booking shows the failure
  // above the details. The bare id appears only when the read has ended with neither a booking nor
  // an error, so the reference isn't lost.
  const { data: booking, isLoading, error, refetch } = useBookingById(bookingId);
  // Accepts undefined because a booking's times may be missing; formatTime decides what is shown
  // then.
  const date = (timestamp: number | undefined) =>
    formatTime({ timestamp, format: DATE_FORMAT.SHORT_FRIENDLY_DATE_TIME });
  // The link is built from the payment's bookingId, while its text is the bookingId of the record
  // that was read. The badge preset is looked up only with a status, and "-" stands in without
  // one.
  return (
    <SectionCard title={t("Appointment")} iconName="appointment">
      {isLoading && <Skeleton size="large" skeletonWidthPercentage={80} skeletonMinHeight={100} />}
      <ReadingFailure failure={error} onRetry={refetch} />
      {!isLoading && !booking && !error && <LabelledValue label={t("BookingId")}>{bookingId}</LabelledValue>}
      {booking && (
        <ColumnLayout columns={2} $variant="text-grid">
          <LabelledValue label={t("Date")}>{date(booking.startTime)}</LabelledValue>
          <LabelledValue label={t("AppointmentId")}>
            <ArrowLink href={buildAppointmentDetailsLink({ id: bookingId })}>{booking.bookingId}</ArrowLink>
          </LabelledValue>
          <LabelledValue label={t("Status")}>
            {booking.status ? <Badge {...BOOKING_BADGE_PRESETS[booking.status]} /> : "-"}
          </LabelledValue>
          <LabelledValue label={t("CreatedAt")}>{date(booking.createdAt)}</LabelledValue>
          <LabelledValue label={t("LastUpdatedAt")}>{date(booking.updatedAt)}</LabelledValue>
        </ColumnLayout>
      )}
    </SectionCard>
  );
}
