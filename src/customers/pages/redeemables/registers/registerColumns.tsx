import type { CustomerCredit, CustomerVoucher } from "../../../../../contracts/records/Redeemables.ts";
import { buildCustomerDetailsLink } from "../../../../core/addresses/customerLinks.ts";
import { buildPaymentDetailsLink } from "../../../../core/addresses/recordLinks.ts";
import { Badge } from "../../../../design-system/badges/Badge.tsx";
import type { ColumnDefinition } from "../../../../design-system/collection/table/ColumnDefinition.ts";
import { formatPaymentId } from "../../../../payments/records/paymentTexts.ts";
import { maskPhone } from "../../../records/contactMasks.ts";
import {
  formatRemainingValue,
  getTypeBadge,
  listItemCounts,
  type Redeemable,
  sumCounts,
} from "../../../records/redeemables/redeemableFacts.ts";
import {
  type ColumnTools,
  creditStatusColumn,
  dateColumn,
  describeColumn,
  nameColumn,
  voucherStatusColumn,
} from "../../../widgets/redeemables/redeemableColumns.tsx";

export interface RegisterColumnTools extends ColumnTools {
  currency?: string | undefined;
  shouldHideContacts?: boolean;
}

export function buildRedeemablesPackagesColumns(
  tools: RegisterColumnTools,
): ColumnDefinition<CustomerCredit>[] {
  const { t, currency } = tools;
  const column = describeColumn<CustomerCredit>;
  return [
    customerColumn(tools),
    column({
      id: "packageType",
      header: t("Type"),
      iconName: "package",
      size: 160,
      write: (credit) => t(getTypeBadge(credit).i18nLabel),
      cell: ({ item }) => <Badge {...getTypeBadge(item)} />,
    }),
    creditStatusColumn(tools),
    inServiceOrder(nameColumn(tools, { id: "packageName", header: t("Name") })),
    dateColumn(tools, "purchasedAt"),
    dateColumn(tools, "validFrom"),
    dateColumn(tools, "expiredAt"),
    ...countColumns(tools),
    column({
      id: "remainingValues",
      header: t("RemainingValues"),
      iconName: "payment",
      write: (credit) => formatRemainingValue(credit, currency),
    }),
    column({
      id: "itemsList",
      header: t("Items"),
      iconName: "package",
      size: 320,
      write: (credit) => listItemCounts(credit, t),
    }),
    column({
      id: "paymentId",
      header: t("Payment"),
      iconName: "payment",
      write: ({ paymentId }) => formatPaymentId(paymentId),
      link: ({ paymentId: id }) => id && buildPaymentDetailsLink({ id }),
    }),
    column({ id: "note", header: t("Notes"), iconName: "note", write: ({ note }) => note || "-" }),
  ];
}

export function buildRedeemablesVouchersColumns(
  tools: RegisterColumnTools,
): ColumnDefinition<CustomerVoucher>[] {
  const { t, shouldHideContacts } = tools;
  return [
    customerColumn(tools),
    describeColumn<CustomerVoucher>({
      id: "customerPhoneNo",
      header: t("PhoneNo"),
      iconName: "phone",
      write: ({ customerPhoneNo: phone }) => (shouldHideContacts ? maskPhone(phone) : phone || "-"),
    }),
    inServiceOrder(nameColumn(tools, { id: "voucherName", header: t("Name") })),
    voucherStatusColumn(tools),
    ...countColumns(tools),
    dateColumn(tools, "purchasedAt"),
    dateColumn(tools, "expiredAt"),
  ];
}

const inServiceOrder = <Held,>(column: ColumnDefinition<Held>) => ({
  ...column,
  meta: { ...column.meta, isServiceOrder: true },
});

const customerColumn = ({ t }: ColumnTools) =>
  describeColumn<Redeemable>({
    id: "customerName",
    header: t("Customer"),
    iconName: "profile",
    size: 240,
    enableSorting: true,
    write: ({ customerName }) => customerName || "-",
    link: ({ customerId }) => customerId && buildCustomerDetailsLink(customerId),
  });

const countColumns = ({ t }: ColumnTools) => [
  describeColumn<Redeemable>({
    id: "totalItemsCount",
    header: t("TotalItemsCount"),
    iconName: "package",
    size: 150,
    write: (held) => sumCounts(held, "ori_count"),
  }),
  describeColumn<Redeemable>({
    id: "remainingItemsCount",
    header: t("RemainingItemsCount"),
    iconName: "package",
    size: 150,
    write: (held) => sumCounts(held, "count"),
  }),
];
