/*
 * Describes the columns of the quotations table, each with a raw value, a text and a string for
 * export. The helper field supplies all three from one key, and a column spreads it first so that
 * what follows replaces single parts. A replaced text or cell therefore leaves the exported string
 * as it was: the status is translated in its text and stays in its stored form in the export.
 */
import { useMemo } from "react";
import { useTranslation } from "react-i18next";
import type { Quotation } from "../../../../contracts/records/Quotation.ts";
import { buildCustomerDetailsLink } from "../../../core/addresses/customerLinks.ts";
import { buildQuotationDetailsLink } from "../../../core/addresses/recordLinks.ts";
import { formatAmount } from "../../../core/money/formatMoney.ts";
import { LinkCell } from "../../../design-system/collection/cells/LinkCell.tsx";
import { describeColumns } from "../../../design-system/collection/table/describeColumns.tsx";
import { ReadonlyDateCell } from "../../../design-system/tables/ReadonlyDateCell.tsx";
import { formatPaymentId, translateName } from "../../records/paymentTexts.ts";

/** The file holds each field as it is stored. */
const field = (id: keyof Quotation) => ({
  id,
  icon: "rewardPts" as const,
  value: (quotation: Quotation) => quotation[id],
  text: (quotation: Quotation) => String(quotation[id] ?? ""),
  // An absent field is exported as "0", whereas its text above is empty. A stored 0 gives "0" in
  // both, since ?? replaces null and undefined alone.
  exported: (quotation: Quotation) => String(quotation[id] ?? 0),
});

export function useQuotationColumns() {
  const { t } = useTranslation();
  // The descriptions are kept until t changes, as it does with the language, so the table is not
  // given new columns at each render.
  return useMemo(
    () =>
      describeColumns<Quotation>([
        {
          ...field("quotationId"),
          header: t("quotationId"),
          minSize: 250,
          cell: ({ item: { quotationId: id } }) => (
            <LinkCell label={formatPaymentId(id)} href={buildQuotationDetailsLink({ id })} />
          ),
        },
        {
          ...field("customerName"),
          header: t("Customer"),
          minSize: 250,
          // A link needs a customer id. Without one the bare name is shown, or a dash when that is
          // absent too.
          cell: ({ item: { customerId, customerName = "-" } }) =>
            customerId ? (
              <LinkCell label={customerName} href={buildCustomerDetailsLink(customerId)} />
            ) : (
              customerName
            ),
        },
        {
          ...field("status"),
          header: t("Status"),
          exportHeader: t("status"),
          minSize: 250,
          text: ({ status }) => translateName(t, status),
        },
        { ...field("amount"), header: t("amount"), size: 140, text: ({ amount }) => formatAmount(amount) },
        { ...field("application"), header: t("application"), size: 170 },
        { ...field("createdAt"), header: t("createdAt"), size: 150, cell: ReadonlyDateCell },
      ]),
    [t],
  );
}
