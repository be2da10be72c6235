/*
 * Draws one payment of a booking as a compact row: a link to its details with the amount beside
 * it, then badges for purpose and status, then the creation time. All of it comes from the payment
 * passed in, apart from the time zone's formatting and the business currency, which come from
 * hooks.
 */
import type { Payment } from "../../../../contracts/records/Payment.ts";
import { buildPaymentDetailsLink } from "../../../core/addresses/recordLinks.ts";
import { formatMoney } from "../../../core/money/formatMoney.ts";
import { DATE_FORMAT } from "../../../core/time/DATE_FORMAT.ts";
import { useTimeZone } from "../../../core/time/useTimeZone.ts";
import { Badge } from "../../../design-system/badges/Badge.tsx";
import { BadgeContainer } from "../../../design-system/badges/BadgeContainer.tsx";
import { Stack } from "../../../design-system/layout/Stack.tsx";
import { Link } from "../../../design-system/links/Link.tsx";
import { Text } from "../../../design-system/typography/Text.tsx";
import { PAYMENT_BADGES } from "../../../payments/records/paymentBadges.ts";
import { getPayableTotal } from "../../../payments/records/paymentLines.ts";
import { formatPaymentId } from "../../../payments/records/paymentTexts.ts";
import { useBusinessCurrency } from "../../../payments/records/useBusinessCurrency.ts";
import styles from "./payments.module.css";

export interface BookingPaymentRowProps {
  payment: Payment;
}

export function BookingPaymentRow({ payment }: BookingPaymentRowProps) {
  const { paymentId, purpose, status, totalIncludingTax, createdAt } = payment;
  const { formatTime } = useTimeZone();
  // Stands in only when the payment names no currency of its own.
  const currency = useBusinessCurrency();
  // The amount appears once totalIncludingTax is known, even if that is 0, but the figure itself
  // comes from getPayableTotal. A purpose without an entry in PAYMENT_BADGES gets no badge,
  // whereas a status without one still shows, labelled with the status itself.
  return (
    <Stack $size="S_50">
      <Stack $direction="horizontal" $spaceBetween $align>
        <Link variant="with-arrow" href={buildPaymentDetailsLink({ id: paymentId || "-" })}>
          {formatPaymentId(paymentId)}
        </Link>
        {totalIncludingTax !== undefined && (
          <Text $preset="h5" className={styles.amount}>
            {formatMoney(getPayableTotal(payment), payment.currency || currency)}
          </Text>
        )}
      </Stack>
      <BadgeContainer>
        {purpose && PAYMENT_BADGES[purpose] && <Badge {...PAYMENT_BADGES[purpose]} size="small" />}
        {status && <Badge i18nLabel={status} {...PAYMENT_BADGES[status]} size="small" />}
      </BadgeContainer>
      <Text $preset="subtitle" $colorTheme="subtle">
        {formatTime({ timestamp: createdAt, format: DATE_FORMAT.FRIENDLY_DATE_TIME_2 })}
      </Text>
    </Stack>
  );
}
