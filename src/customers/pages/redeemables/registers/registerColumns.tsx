/*
 * Builds the table columns of the two registers. Each builder lists sketches and lets
 * describeColumns turn them into full definitions; a sketch gives the text of a row and, where
 * needed, a link or a cell of its own. Customer and count columns are defined here and used by
 * both builders, while name, status and date columns come from the shared redeemable widgets. The
 * tools object carries the translation, time and business settings from RegisterPage into them.
 */
import type { CustomerCredit, CustomerVoucher } from "../../../../../contracts/records/Redeemables.ts";
import { buildCustomerDetailsLink } from "../../../../core/addresses/customerLinks.ts";
import { buildPaymentDetailsLink } from "../../../../core/addresses/recordLinks.ts";
import { Badge } from "../../../../design-system/badges/Badge.tsx";
import type { ColumnDefinition } from "../../../../design-system/collection/table/ColumnDefinition.ts";
import {
  type ColumnSketch,
  describeColumns,
} from "../../../../design-system/collection/table/describeColumns.tsx";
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
  nameColumn,
  voucherStatusColumn,
} from "../../../widgets/redeemables/redeemableColumns.tsx";

/**
 * Only the packages builder reads currency and only the vouchers builder reads shouldHideContacts.
 * Both are optional, and leaving out shouldHideContacts counts as false.
 */
export interface RegisterColumnTools extends ColumnTools {
  currency?: string | undefined;
  shouldHideContacts?: boolean;
}

export function buildRedeemablesPackagesColumns(
  tools: RegisterColumnTools,
): ColumnDefinition<CustomerCredit>[] {
  const { t, currency } = tools;
  return describeColumns<CustomerCredit>([
    customerColumn(tools),
    {
      id: "packageType",
      header: t("Type"),
      icon: "package",
      enableSorting: false,
      size: 160,
      // Text and badge both start from getTypeBadge, so the plain text of a row can't disagree
      // with the badge it shows.
      text: (credit) => t(getTypeBadge(credit).i18nLabel),
      cell: ({ item }) => <Badge {...getTypeBadge(item)} />,
    },
    creditStatusColumn(tools),
    { ...nameColumn(tools, { id: "packageName", header: t("Name") }), isServiceOrder: true },
    dateColumn(tools, "purchasedAt"),
    dateColumn(tools, "validFrom"),
    dateColumn(tools, "expiredAt"),
    ...countColumns(tools),
    {
      id: "remainingValues",
      header: t("RemainingValues"),
      icon: "payment",
      enableSorting: false,
      // currency is undefined while no business is loaded, and is passed on as it is.
      text: (credit) => formatRemainingValue(credit, currency),
    },
    {
      id: "itemsList",
      header: t("Items"),
      icon: "package",
      enableSorting: false,
      size: 320,
      text: (credit) => listItemCounts(credit, t),
    },
    {
      id: "paymentId",
      header: t("Payment"),
      icon: "payment",
      enableSorting: false,
      text: ({ paymentId }) => formatPaymentId(paymentId),
      // An absent or empty payment id ends the expression early, so no address is built for it.
      link: ({ paymentId: id }) => id && buildPaymentDetailsLink({ id }),
    },
    { id: "note", header: t("Notes"), icon: "note", text: ({ note }) => note, enableSorting: false },
  ]);
}

export function buildRedeemablesVouchersColumns(
  tools: RegisterColumnTools,
): ColumnDefinition<CustomerVoucher>[] {
  const { t, shouldHideContacts } = tools;
  return describeColumns<CustomerVoucher>([
    customerColumn(tools),
    {
      id: "customerPhoneNo",
      header: t("PhoneNo"),
      icon: "phone",
      enableSorting: false,
      // The number is masked in the text itself rather than in a separate cell, so whatever reads
      // this column's text gets the masked form.
      text: ({ customerPhoneNo: phone }) => (shouldHideContacts ? maskPhone(phone) : phone),
    },
    { ...nameColumn(tools, { id: "voucherName", header: t("Name") }), isServiceOrder: true },
    voucherStatusColumn(tools),
    ...countColumns(tools),
    dateColumn(tools, "purchasedAt"),
    dateColumn(tools, "expiredAt"),
  ]);
}

/**
 * Declared below the builders that call it, which works because they run only after the module has
 * loaded. Calling a builder at the top level above this line would throw a ReferenceError. The
 * same holds for countColumns.
 */
const customerColumn = ({ t }: ColumnTools): ColumnSketch<Redeemable> => ({
  id: "customerName",
  header: t("Customer"),
  icon: "profile",
  size: 240,
  text: ({ customerName }) => customerName,
  // A record without a customer id still shows its name, just without a link.
  link: ({ customerId }) => customerId && buildCustomerDetailsLink(customerId),
});

/**
 * Returns an array, so the builders have to spread it into their lists.
 */
const countColumns = ({ t }: ColumnTools): ColumnSketch<Redeemable>[] => [
  {
    id: "totalItemsCount",
    header: t("TotalItemsCount"),
    icon: "package",
    enableSorting: false,
    size: 150,
    // This column sums ori_count and the next one count, over the same record. String makes a
    // total of 0 the visible text "0".
    text: (held) => String(sumCounts(held, "ori_count")),
  },
  {
    id: "remainingItemsCount",
    header: t("RemainingItemsCount"),
    icon: "package",
    enableSorting: false,
    size: 150,
    text: (held) => String(sumCounts(held, "count")),
  },
];
