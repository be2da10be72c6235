import { useMemo } from "react";
import { useTranslation } from "react-i18next";
import { useNavigate } from "react-router";
import type { Payment } from "../../../../contracts/records/Payment.ts";
import { buildPaymentsListLink } from "../../../core/addresses/quickViews.ts";
import { ROUTES } from "../../../core/addresses/ROUTES.ts";
import { buildPaymentDetailsLink } from "../../../core/addresses/recordLinks.ts";
import { withQuery } from "../../../core/addresses/withQuery.ts";
import { formatMoney } from "../../../core/money/formatMoney.ts";
import { DATE_FORMAT } from "../../../core/time/DATE_FORMAT.ts";
import { useTimeZone } from "../../../core/time/useTimeZone.ts";
import { Badge } from "../../../design-system/badges/Badge.tsx";
import { LinkCell } from "../../../design-system/collection/cells/LinkCell.tsx";
import { ReadonlyTextCell } from "../../../design-system/collection/cells/TextCell.tsx";
import type { ColumnDefinition } from "../../../design-system/collection/table/ColumnDefinition.ts";
import { PAYMENT_BADGES } from "../../../payments/records/paymentBadges.ts";
import { formatPaymentId, translateItemName } from "../../../payments/records/paymentTexts.ts";
import { useCustomerPayments } from "../../records/useCustomerPayments.ts";
import { useCustomerDetails, useCustomerDetailsStore } from "../details/useCustomerDetails.ts";
import { RecordsOfCustomer } from "./RecordsOfCustomer.tsx";

/** What the customer had paid when the profile was opened. */
export function CustomerPaymentsTab() {
  const { t } = useTranslation();
  const { formatTime } = useTimeZone();
  const navigate = useNavigate();
  const { business, branch, customer } = useCustomerDetails();
  const { customerId, customerName } = customer ?? {};
  const { payments, ...reading } = useCustomerPayments({
    businessId: business?.businessId,
    branchId: branch?.branchId,
    customerId,
    dateRange: useCustomerDetailsStore((state) => state.historiesDateFilter),
  });
  const currency = business?.currency;
  const columns = useMemo(
    (): ColumnDefinition<Payment>[] => [
      {
        id: "paymentId",
        header: t("PaymentId"),
        size: 140,
        cell: ({ item: { paymentId: id } }) => (
          <LinkCell label={formatPaymentId(id)} href={buildPaymentDetailsLink({ id })} />
        ),
      },
      // A phone shows the first two columns.
      {
        id: "total",
        header: t("Total"),
        size: 140,
        accessorFn: ({ totalIncludingTax, amount }) => totalIncludingTax ?? amount ?? 0,
        cell: ({ item, value }) => formatMoney(Number(value), item.currency ?? currency),
      },
      {
        id: "createdAt",
        header: t("PaymentDate"),
        size: 220,
        cell: ({ item: { createdAt: timestamp } }) =>
          formatTime({ timestamp, format: DATE_FORMAT.FRIENDLY_DATE_TIME }),
      },
      {
        id: "status",
        header: t("Status"),
        cell: ({ item: { status } }) => (status ? <Badge {...PAYMENT_BADGES[status]} /> : "-"),
      },
      {
        id: "items",
        header: t("Items"),
        size: 280,
        accessorFn: ({ items }) => items?.map(({ name }) => translateItemName(name)).join(", "),
        cell: ReadonlyTextCell,
      },
    ],
    [t, formatTime, currency],
  );
  return (
    <RecordsOfCustomer
      {...reading}
      tableId="tessaro-customer-details-payments"
      columns={columns}
      data={payments}
      getItemKey={({ paymentId }) => paymentId}
      field={t("payments")}
      createLabel={t("CreateNewFieldd", { field: t("Payment") })}
      onCreate={() => void navigate(withQuery(ROUTES.CHECKOUT_MENU, { customerId, customerName }))}
      onViewAll={() => void navigate(buildPaymentsListLink())}
    />
  );
}
