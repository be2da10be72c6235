// Looking back at a customer without leaving the sale.
import clsx from "clsx";
import { type ReactNode, useMemo } from "react";
import { useTranslation } from "react-i18next";
import { PAYMENT_PURPOSE } from "../../../../contracts/payments.ts";
import type { Payment } from "../../../../contracts/records/Payment.ts";
import { getVisibleBookings } from "../../../appointments/records/bookingAccess.ts";
import { useBookingAccess } from "../../../appointments/records/useBookingAccess.ts";
import { AppointmentCard } from "../../../appointments/widgets/cards/AppointmentCard.tsx";
import { buildPaymentDetailsLink } from "../../../core/addresses/recordLinks.ts";
import { formatMoney } from "../../../core/money/formatMoney.ts";
import { DATE_FORMAT } from "../../../core/time/DATE_FORMAT.ts";
import { nowInSeconds } from "../../../core/time/nowInSeconds.ts";
import { useTimeZone } from "../../../core/time/useTimeZone.ts";
import { sortHistoryNewestFirst } from "../../../customers/records/history/historyPipeline.ts";
import { CustomerHistoryList } from "../../../customers/widgets/history/CustomerHistoryList.tsx";
import { useReachedPart } from "../../../customers/widgets/history/useReachedPart.ts";
import { Badge } from "../../../design-system/badges/Badge.tsx";
import { EmptyState } from "../../../design-system/display/EmptyState.tsx";
import { Icon } from "../../../design-system/icons/Icon.tsx";
import { Link } from "../../../design-system/links/Link.tsx";
import { Skeleton } from "../../../design-system/loader/Skeleton.tsx";
import { ReadingFailure } from "../../../design-system/toasts/ReadingFailure.tsx";
import { Text } from "../../../design-system/typography/Text.tsx";
import { computePaymentBreakdown } from "../../../payments/records/computePaymentBreakdown.ts";
import { PAYMENT_BADGES } from "../../../payments/records/paymentBadges.ts";
import { formatPaymentId } from "../../../payments/records/paymentTexts.ts";
import { useBusinessCurrency } from "../../../payments/records/useBusinessCurrency.ts";
import { useAllCustomerBookings, useAllCustomerPayments } from "../../records/customerActivity.ts";
import { findDepositUtilization } from "../../records/findDepositUtilization.ts";
import type { CustomerViewProps } from "./CustomerViewProps.ts";
import styles from "./customer.module.css";

/**
 * The two tests are exact opposites, so each payment lands in one section and never in both. A
 * payment without a purpose counts as general.
 */
export function CustomerPastPaymentsView({ at }: CustomerViewProps) {
  const { t } = useTranslation();
  // The undivided list is also handed to each card, because a deposit and the payment that used it
  // can stand in different sections.
  const { data, error, refetch } = useAllCustomerPayments(at);
  return (
    <Sections
      list={{ data, error, refetch }}
      parts={[
        [t("DepositPayments"), ({ purpose }) => purpose === PAYMENT_PURPOSE.DEPOSIT],
        [t("GeneralPayments"), ({ purpose }) => purpose !== PAYMENT_PURPOSE.DEPOSIT],
      ]}
      draw={(payment) => (
        <CustomerPaymentCard key={payment.paymentId} payment={payment} allPayments={data ?? []} />
      )}
    />
  );
}

/**
 * Bookings pass the access filter before they are split, so neither section can show one that the
 * filter removed.
 */
export function CustomerBookingsView({ at }: CustomerViewProps) {
  const { t } = useTranslation();
  const access = useBookingAccess();
  const { data, error, refetch } = useAllCustomerBookings(at);
  // Read once per render and shared by both tests, so no booking can slip between two clock
  // readings. A booking that starts exactly now is already past, and one without a start time
  // counts as zero and falls under past too. The clock alone doesn't move a booking across; that
  // takes another render.
  const now = nowInSeconds();
  // The filter runs only once data is there. Passing undefined through keeps a list that is still
  // loading distinct from one that is empty.
  return (
    <Sections
      list={{ data: data && getVisibleBookings({ ...access, events: data }), error, refetch }}
      parts={[
        [t("UpcomingBookings"), ({ startTime = 0 }) => startTime > now],
        [t("PastBookings"), ({ startTime = 0 }) => startTime <= now],
      ]}
      draw={(booking) => (
        <AppointmentCard key={booking.bookingId} booking={booking} variant="collapse-history" />
      )}
    />
  );
}

/**
 * Unlike its two neighbours, this view reads nothing itself: the history comes with the customer,
 * so there is no loading or failure state to draw.
 */
export function CustomerHistoryView({ customer: { history } }: CustomerViewProps) {
  const { t } = useTranslation();
  // Sorted again only when the customer brings another history array. A missing history becomes an
  // empty list, which leads to the empty state below.
  const entries = useMemo(() => sortHistoryNewestFirst(history ?? []), [history]);
  return (
    <>
      <Text $preset="subtitle" className={styles.centred}>
        {t("HistoryDesc")}
      </Text>
      {entries.length > 0 ? (
        <CustomerHistoryList items={entries} />
      ) : (
        <EmptyState title={t("NoFieldd", { field: t("History") })} />
      )}
    </>
  );
}

interface SectionsProps<Item> {
  /**
   * Data and error can be present together, for instance when a later read fails after an earlier
   * one succeeded. Undefined data without an error means the read is still under way.
   */
  list: { data: readonly Item[] | undefined; error: Error | null; refetch: () => unknown };
  /**
   * The title doubles as the React key and the accessible name of its section, so titles within
   * one list must differ. The tests should cover the whole list between them, as an item that
   * passes none is not drawn.
   */
  parts: [title: string, holds: (item: Item) => boolean][];
  /**
   * Has to return an element with its own key, since the results are placed straight into a list.
   */
  draw: (item: Item) => ReactNode;
}

/** One list in titled parts. A list that could not be read is not called empty. */
function Sections<Item>({ list: { data, error, refetch }, parts, draw }: SectionsProps<Item>) {
  const { t } = useTranslation();
  // There are three cases. With neither data nor error, each titled section holds a skeleton. With
  // an error and no data, only the failure notice and its retry remain. With data, the sections
  // are drawn even if an error stands above them, so a failed refresh doesn't take away what was
  // already read.
  return (
    <>
      <ReadingFailure failure={error} onRetry={refetch} />
      {(data || !error) &&
        parts.map(([title, holds]) => (
          <section key={title} aria-label={title} className={styles.section}>
            <Text $preset="h4" role="heading" aria-level={4}>
              {title}
            </Text>
            {!data && <Skeleton skeletonMinHeight={200} />}
            {data?.length === 0 && <EmptyState title={t("NoFieldd", { field: title })} />}
            {data && <Cards items={data.filter(holds)} draw={draw} />}
          </section>
        ))}
    </>
  );
}

/**
 * Each section has its own instance, so how far one list has been drawn doesn't affect the other.
 */
function Cards<Item>({ items, draw }: Pick<SectionsProps<Item>, "draw"> & { items: readonly Item[] }) {
  const { reached, endRef } = useReachedPart(items);
  // The empty element must stay after the last card, because the hook's ref marks the end of what
  // has been drawn so far.
  return (
    <>
      {reached.map(draw)}
      <div ref={endRef} />
    </>
  );
}

/**
 * Failed and cancelled payments share one look. A status mapped to undefined adds no class, as
 * clsx skips empty values.
 */
const STATUS_LOOKS = {
  PAID: styles.paid,
  FAILED: styles.failed,
  CANCELLED: styles.failed,
  PENDING: styles.pending,
  NA: undefined,
};

function CustomerPaymentCard({
  payment,
  allPayments,
}: {
  payment: Payment;
  /**
   * The customer's whole list, not just the section's part, for finding the payment that used a
   * deposit.
   */
  allPayments: readonly Payment[];
}) {
  const { t } = useTranslation();
  const { formatTime } = useTimeZone();
  const currency = useBusinessCurrency();
  const { paymentId = "", status, createdAt: timestamp } = payment;
  // Without a match this stays undefined, and the link at the foot of the card is left out.
  const { utilizedPaymentId } = findDepositUtilization(payment, allPayments);
  const badge = status && PAYMENT_BADGES[status];
  // The constant assertion keeps the icon names as literal types, which the icon's property can
  // then check. Each name is also the row's key, so it may appear only once. The amount uses the
  // payment's own currency and falls back to that of the business.
  const details = [
    ["calendar", formatTime({ timestamp, format: DATE_FORMAT.LEGACY_DATE })],
    ["time", formatTime({ timestamp, format: DATE_FORMAT.LEGACY_TIME })],
    ["balance", formatMoney(computePaymentBreakdown(payment).totalCollection, payment.currency || currency)],
  ] as const;
  // The links open a new tab: leaving the checkout would drop the cart.
  return (
    <article className={clsx(styles.payment, status && STATUS_LOOKS[status])}>
      <div className={styles.spread}>
        <div className={styles.inRow}>
          <Icon iconName="id" size="small" />
          <Link variant="with-arrow" size="large" external href={buildPaymentDetailsLink({ id: paymentId })}>
            {formatPaymentId(paymentId)}
          </Link>
        </div>
        {badge && <Badge {...badge} />}
      </div>
      <div className={styles.details}>
        {details.map(([iconName, text]) => (
          <div key={iconName} className={styles.inRow}>
            <Icon iconName={iconName} size="small" color="subtle" />
            <Text>{text}</Text>
          </div>
        ))}
      </div>
      {utilizedPaymentId && (
        <Link
          variant="with-arrow"
          size="small"
          external
          href={buildPaymentDetailsLink({ id: utilizedPaymentId })}
        >
          {t("ThisDepositIsUtilizedInPaymentId", { paymentId: formatPaymentId(utilizedPaymentId) })}
        </Link>
      )}
    </article>
  );
}
