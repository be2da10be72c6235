import clsx from "clsx";
import { useMemo } from "react";
import { useTranslation } from "react-i18next";
import { useNavigate } from "react-router";
import { PAYMENT_PURPOSE, PAYMENT_STATUS } from "../../../../contracts/payments.ts";
import type { Payment } from "../../../../contracts/records/Payment.ts";
import { buildTessaroCheckoutLink } from "../../../core/addresses/buildTessaroCheckoutLink.ts";
import { ROUTES } from "../../../core/addresses/ROUTES.ts";
import { buildPaymentDetailsLink } from "../../../core/addresses/recordLinks.ts";
import { formatMoney } from "../../../core/money/formatMoney.ts";
import { DATE_FORMAT } from "../../../core/time/DATE_FORMAT.ts";
import { useTimeZone } from "../../../core/time/useTimeZone.ts";
import { PressArea } from "../../../design-system/behaviour/PressArea.tsx";
import { IconButton } from "../../../design-system/buttons/IconButton.tsx";
import { EmptyState } from "../../../design-system/display/EmptyState.tsx";
import { Link } from "../../../design-system/links/Link.tsx";
import { MenuButton } from "../../../design-system/popovers/MenuButton.tsx";
import { Text } from "../../../design-system/typography/Text.tsx";
import { getPayableTotal } from "../../../payments/records/paymentLines.ts";
import { useBusinessCurrency } from "../../../payments/records/useBusinessCurrency.ts";
import type { usePaymentsThisMonth } from "../../records/usePaymentsThisMonth.ts";
import { HubPanel } from "./HubPanel.tsx";
import styles from "./hub.module.css";

export interface RecentTransactionsPanelProps {
  payments: ReturnType<typeof usePaymentsThisMonth>;
}

const SHOWN = 5;

export function RecentTransactionsPanel({ payments }: RecentTransactionsPanelProps) {
  const { t } = useTranslation();
  const { paymentsThisMonth } = payments;
  const latest = useMemo(
    () =>
      paymentsThisMonth
        .toSorted((one, other) => (other.createdAt ?? 0) - (one.createdAt ?? 0))
        .slice(0, SHOWN),
    [paymentsThisMonth],
  );
  return (
    <HubPanel
      title={t("RecentTransactions")}
      description={t("RecentTransactionsDesc")}
      isLoading={payments.isLoading}
      error={payments.error}
      onRetry={payments.refetchRecentlyUpdatedBookingStatus}
      actions={
        <Link variant="with-arrow" size="small" href={ROUTES.PAYMENTS}>
          {t("ViewAll")}
        </Link>
      }
      emptyState={latest.length === 0 && <EmptyState title={t("NoTransactionsYet")} />}
    >
      <ul className={styles.payments}>
        {latest.map((payment) => (
          <li key={payment.paymentId}>
            <PaymentRow payment={payment} />
          </li>
        ))}
      </ul>
    </HubPanel>
  );
}

function PaymentRow({ payment }: { payment: Payment }) {
  const { t } = useTranslation();
  const navigate = useNavigate();
  const { formatTime } = useTimeZone();
  const currency = useBusinessCurrency();
  const { paymentId = "", createdAt, customerName, purpose, status } = payment;
  return (
    <PressArea
      className={clsx(styles.row, styles.payment)}
      onPress={() => void navigate(buildPaymentDetailsLink({ id: paymentId }))}
    >
      <div className={styles.words}>
        <Text $preset="subtitle">
          {formatTime({ timestamp: createdAt, format: DATE_FORMAT.FRIENDLY_DATE_TIME })}
        </Text>
        <Text $preset="h5" $clampTextRow={1}>
          {customerName || t("Guest")}
        </Text>
        {status === PAYMENT_STATUS.CANCELLED && (
          <Text $preset="pSmall" $colorTheme="danger">
            {t("Voided")}
          </Text>
        )}
      </div>
      <Text $preset="h5" className={styles.amount}>
        {formatMoney(getPayableTotal(payment), payment.currency || currency)}
      </Text>
      <MenuButton
        trigger={<IconButton iconName="more" extraTouchPadding aria-label={t("More")} />}
        minWidth={180}
        placement="bottom right"
        items={[
          {
            id: "copy-to-new",
            i18nLabel: "CopyToNew",
            iconName: "copy",
            disabled: !paymentId || purpose === PAYMENT_PURPOSE.DEPOSIT,
            onClick: () => void navigate(buildTessaroCheckoutLink({ cloneFromPaymentId: paymentId })),
          },
        ]}
      />
    </PressArea>
  );
}
