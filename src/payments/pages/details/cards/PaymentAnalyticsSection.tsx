/*
 * Shows four totals that computePaymentBreakdown derives from the payment, formatted in the
 * payment currency. The sales figure gets an extra explanation when it is higher than the actual
 * sales.
 */
import { useTranslation } from "react-i18next";
import type { Payment } from "../../../../../contracts/records/Payment.ts";
import { formatMoney, roundAmount } from "../../../../core/money/formatMoney.ts";
import { ColumnLayout } from "../../../../design-system/display/layouts/ColumnLayout.tsx";
import { LabelledValue } from "../../../../design-system/display/values/LabelledValue.tsx";
import { HelpHotspot } from "../../../../help/widgets/HelpHotspot.tsx";
import { computePaymentBreakdown } from "../../../records/computePaymentBreakdown.ts";
import { SectionCard } from "../SectionCard.tsx";
import { usePaymentCurrency } from "../usePaymentCurrency.ts";

/**
 * Each field must be a key of the computed breakdown; `as const` keeps the names literal so the
 * compiler can check that. The order here is the order on screen.
 */
const FIGURES = [
  { field: "totalCollection", i18nLabel: "TotalCollection", infoId: "payment-total-collection" },
  { field: "totalSales", i18nLabel: "TotalSales", infoId: "payment-total-sales" },
  { field: "totalTax", i18nLabel: "TotalTax", infoId: "payment-total-tax" },
  { field: "totalDiscount", i18nLabel: "TotalDiscount", infoId: "payment-total-discount" },
] as const;

/** What the payment counts for in reports. */
export function PaymentAnalyticsSection({ payment }: { payment: Payment }) {
  const { t } = useTranslation();
  const currency = usePaymentCurrency();
  const figures = computePaymentBreakdown(payment);
  // Either false or the explanation to show. With totalSales 0 and actualSales -15 the difference
  // is 15, so the text names -15. Rounding before the comparison keeps floating-point remainders
  // from passing for a real difference.
  const floored =
    roundAmount(figures.totalSales - figures.actualSales) > 0 &&
    t("SalesFlooredExplanation", { amount: formatMoney(figures.actualSales, currency) });
  return (
    <SectionCard title={t("Analytics")} iconName="analytics">
      <ColumnLayout columns={2} $variant="text-grid">
        {FIGURES.map(({ field, i18nLabel, infoId }) => (
          <LabelledValue
            key={field}
            variant="emphasis"
            label={t(i18nLabel)}
            hotspot={<HelpHotspot infoId={infoId} />}
            subtitle={field === "totalSales" && floored}
          >
            {formatMoney(figures[field], currency)}
          </LabelledValue>
        ))}
      </ColumnLayout>
    </SectionCard>
  );
}
