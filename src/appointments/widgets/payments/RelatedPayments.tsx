/*
 * Shows the payments that belong to a booking. A skeleton holds the place while they load, and the
 * empty note appears only if none came and nothing failed. After a failure the notice with its
 * retry stands above whatever rows there are.
 */
import { useTranslation } from "react-i18next";
import type { Booking } from "../../../../contracts/records/Booking.ts";
import { ColoredList } from "../../../design-system/display/ColoredList.tsx";
import { EmptyState } from "../../../design-system/display/EmptyState.tsx";
import { Skeleton } from "../../../design-system/loader/Skeleton.tsx";
import { ReadingFailure } from "../../../design-system/toasts/ReadingFailure.tsx";
import { useRelatedPayments } from "../../records/useRelatedPayments.ts";
import { BookingPaymentRow } from "./BookingPaymentRow.tsx";

export interface RelatedPaymentsProps {
  booking: Booking;
}

/** The newest first. */
export function RelatedPayments({ booking }: RelatedPaymentsProps) {
  const { t } = useTranslation();
  const { payments, isLoading, error, refetch } = useRelatedPayments(booking);
  if (isLoading) return <Skeleton skeletonMinHeight={76} />;
  if (payments.length === 0 && !error)
    return <EmptyState variant="small">{t("NoRelatedPayments")}</EmptyState>;
  // toSorted makes a copy, so the hook's own array keeps its order. A payment without createdAt
  // counts as 0 and goes last: 300, none, 500 become 500, 300, none.
  const rows = payments
    .toSorted((one, other) => (other.createdAt ?? 0) - (one.createdAt ?? 0))
    .map((payment) => <BookingPaymentRow key={payment.paymentId} payment={payment} />);
  return (
    <>
      <ReadingFailure failure={error} onRetry={refetch} />
      {rows.length > 0 && <ColoredList items={rows} />}
    </>
  );
}
