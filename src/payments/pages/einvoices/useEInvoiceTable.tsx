/*
 * Turns the answer of the e-invoice query into rows and column definitions for a list. The query
 * is enabled only for a user who can view the invoice page. Each document becomes a flat row of
 * finished texts plus the bare total, and the columns read nothing but these rows. Rows are
 * rebuilt when the answer or the time zone changes, columns when the translation function does. A
 * rejection travels as a flag on the row, from which the cell makes a badge and the export a word.
 */
import type { TFunction } from "i18next";
import { useMemo } from "react";
import { useTranslation } from "react-i18next";
import type { EInvoiceDocument } from "../../../../contracts/records/EInvoiceDocument.ts";
import { ROUTES } from "../../../core/addresses/ROUTES.ts";
import { buildInvoiceDetailsLink } from "../../../core/addresses/recordLinks.ts";
import { formatMoney } from "../../../core/money/formatMoney.ts";
import { useCanUserAccessThisPage } from "../../../core/permissions/useAccess.ts";
import { DATE_FORMAT } from "../../../core/time/DATE_FORMAT.ts";
import { formatTimestamp } from "../../../core/time/timeTexts.ts";
import { useTimeZone } from "../../../core/time/useTimeZone.ts";
import { Badge } from "../../../design-system/badges/Badge.tsx";
import { LinkCell } from "../../../design-system/collection/cells/LinkCell.tsx";
import type { ListSource } from "../../../design-system/collection/page/ListSource.ts";
import { describeColumns } from "../../../design-system/collection/table/describeColumns.tsx";
import { readEInvoice } from "../../records/readEInvoice.ts";
import { useEInvoices } from "../../records/useEInvoices.ts";

/**
 * Derived from toRow, so a value added there is at once available to the columns.
 */
export type EInvoiceRow = ReturnType<typeof toRow>;

export function useEInvoiceTable() {
  const { t } = useTranslation();
  const { timeZone } = useTimeZone();
  const { canView } = useCanUserAccessThisPage({ href: ROUTES.INVOICE });
  const { data: answer, isPending, isFetching, error, refetch } = useEInvoices({ enabled: canView });
  // Kept between renders, so the rows stay the same objects until the answer or the time zone
  // changes. Without an answer the list is empty, not undefined.
  const data = useMemo(
    () => answer?.result?.map((document) => toRow(document, timeZone)) ?? [],
    [answer, timeZone],
  );
  // The total named by the answer, which need not equal the number of rows that came with it.
  const allCount = answer?.totalCount ?? 0;
  const list: ListSource<EInvoiceRow> = { data, allCount, isLoading: isPending, isFetching, error, refetch };
  return { list, columns: useMemo(() => getEInvoiceTableColumns(t), [t]) };
}

/** Search and filter work on these values, so they are what the cells show, and the UID. */
function toRow(document: EInvoiceDocument, timeZone: string) {
  const { documentUid, buyer, payableTotal, currency } = readEInvoice(document);
  // A document without a code gets an empty text here, and the dash is added by the cell alone. So
  // search and export never meet a "-" that is not in the data.
  const { invoiceCodeNumber = "", issuanceDate: timestamp } = document;
  // A missing or zero timestamp gives an empty date instead of one in 1970. The total is kept
  // twice, as a number and as text in the document's own currency.
  return {
    documentUid,
    invoiceCode: invoiceCodeNumber,
    issuanceDate: timestamp ? formatTimestamp({ timestamp, timeZone, format: DATE_FORMAT.LEGACY_DATE }) : "",
    customer: buyer.name,
    totalAmount: payableTotal,
    totalText: formatMoney(payableTotal, currency.toLowerCase()),
    isRejected: document.result === "rejected",
  };
}

/** The payments of a rejected one may stand on a later document, and would be counted twice. */
export const nameEInvoice = ({ invoiceCode, isRejected }: EInvoiceRow, t: TFunction) =>
  isRejected ? `${invoiceCode} (${t("Rejected")})` : invoiceCode;

const getEInvoiceTableColumns = (t: TFunction) =>
  describeColumns<EInvoiceRow>([
    {
      id: "invoiceCode",
      header: t("invoiceCode"),
      icon: "id",
      size: 240,
      text: ({ invoiceCode }) => invoiceCode,
      // An exported file has no badge, so the rejection is written behind the code.
      exported: (row) => nameEInvoice(row, t),
      // The link leads by the UID, not the code, so a row without a code can still be opened
      // through its dash.
      cell: ({ item: { invoiceCode, documentUid: id, isRejected } }) => (
        <LinkCell
          label={invoiceCode || "-"}
          href={buildInvoiceDetailsLink({ id })}
          badge={isRejected && <Badge size="xsmall" preset="danger" i18nLabel="Rejected" />}
        />
      ),
    },
    {
      id: "issuanceDate",
      header: t("issuanceDate"),
      icon: "date",
      minSize: 280,
      text: ({ issuanceDate }) => issuanceDate,
      cell: ({ item }) => item.issuanceDate,
    },
    { id: "customer", header: t("Customer"), icon: "customer", size: 280, text: ({ customer }) => customer },
    {
      id: "totalAmount",
      header: t("totalAmount"),
      icon: "payment",
      // The number goes beside its text because texts compare differently: "RM 10.00" comes before
      // "RM 9.00".
      value: ({ totalAmount }) => totalAmount,
      text: ({ totalText }) => totalText,
    },
  ]);
