/*
 * Draws a payment as a card of labelled values, for the grid view of a collection. The fields are
 * first listed in full with the ids of the table's columns, then filtered by the column visibility
 * and the card size, then drawn. Because the ids are shared, hiding a column in the table hides
 * the field on the card as well. Values that are elements are placed as they are, and the others
 * become clamped text.
 */
import type { ReactNode } from "react";
import { useTranslation } from "react-i18next";
import type { Payment } from "../../../../contracts/records/Payment.ts";
import { formatMoney } from "../../../core/money/formatMoney.ts";
import { DATE_FORMAT } from "../../../core/time/DATE_FORMAT.ts";
import { useTimeZone } from "../../../core/time/useTimeZone.ts";
import { Badge } from "../../../design-system/badges/Badge.tsx";
import { CARD_GRID_SIZE } from "../../../design-system/collection/logic/CARD_GRID_SIZE.ts";
import type { CardConfig, CardOptions } from "../../../design-system/collection/table/CollectionForm.ts";
import { Text } from "../../../design-system/typography/Text.tsx";
import { computePaymentBreakdown } from "../../records/computePaymentBreakdown.ts";
import { namePaymentMethods } from "../../records/namePaymentMethod.ts";
import { PAYMENT_BADGES } from "../../records/paymentBadges.ts";
import { formatPaymentId } from "../../records/paymentTexts.ts";
import { useBusinessCurrency } from "../../records/useBusinessCurrency.ts";
import { useNamePaymentMethod } from "../../records/useNamePaymentMethod.ts";
import styles from "./PaymentCard.module.css";

const { COMPACT, DEFAULT, COMFORTABLE } = CARD_GRID_SIZE;

/**
 * The heights grow with the card size, and the largest has to hold one field more than the others,
 * the note.
 */
export const PAYMENT_CARDS: CardConfig<Payment> = {
  renderCard: (payment, options) => <PaymentCard payment={payment} options={options} />,
  gridLayout: {
    [COMPACT]: { contentHeight: 200 },
    [DEFAULT]: { contentHeight: 280 },
    [COMFORTABLE]: { contentHeight: 360 },
  },
};

/** What is hidden in the table is not shown here either. */
function PaymentCard({ payment, options }: { payment: Payment; options: CardOptions }) {
  const { columnVisibility, displayMode } = options;
  const { t } = useTranslation();
  const { formatTime } = useTimeZone();
  const nameMethod = useNamePaymentMethod();
  // Used for a payment that names no currency of its own.
  const businessCurrency = useBusinessCurrency();
  const { paymentId, status, createdAt, currency, customerName, note } = payment;
  // Stays empty for a payment without a status or with one that has no badge, and the card then
  // shows a dash.
  const badge = status && PAYMENT_BADGES[status];
  const { totalCollection } = computePaymentBreakdown(payment);
  // The ids are looked up in the column visibility, so a misspelt one would make its field
  // impossible to hide. Their order is the order on the card.
  const fields: [columnId: string, label: string, value: ReactNode][] = [
    ["paymentId", t("paymentId"), formatPaymentId(paymentId)],
    ["status", t("statusPayment"), badge && <Badge key="status" {...badge} size="xsmall" />],
    [
      "createdAt",
      t("PaymentDate"),
      formatTime({ timestamp: createdAt, format: DATE_FORMAT.FRIENDLY_DATE_TIME }),
    ],
    ["totalCollection", t("TotalCollection"), formatMoney(totalCollection, currency || businessCurrency)],
    ["customerId", t("Customer"), customerName],
    ["paymentMethods", t("paymentMode"), namePaymentMethods(payment, nameMethod)],
    ["note", t("note"), note],
  ];
  // A column is hidden only by an explicit false, so one that is not mentioned is shown. The note
  // also needs the comfortable size, whatever the table says.
  const isShown = (id: string) =>
    columnVisibility?.[id] !== false && (id !== "note" || displayMode === COMFORTABLE);
  // Small text for compact cards, whose content is lowest. Text values are cut after two lines at
  // each size.
  const preset = displayMode === COMPACT ? "pSmall" : "p";
  return (
    <div className={styles.card}>
      {fields
        .filter(([id]) => isShown(id))
        .map(([id, label, value]) => (
          <div key={id} className={styles.field}>
            <Text $preset={preset} $colorTheme="subtle" className={styles.label}>
              {label}
            </Text>
            {value && typeof value === "object" ? (
              value
            ) : (
              <Text $preset={preset} $clampTextRow={2} className={styles.value}>
                {value || "-"}
              </Text>
            )}
          </div>
        ))}
    </div>
  );
}
