/*
 * Describes the columns of the two tables of what one customer holds. Name, status and date
 * columns come from the shared builders, and each table adds one column of its own for what is
 * left.
 */
import type { CustomerCredit, CustomerVoucher } from "../../../../../contracts/records/Redeemables.ts";
import { describeColumns } from "../../../../design-system/collection/table/describeColumns.tsx";
import { formatUses, sumCounts } from "../../../records/redeemables/redeemableFacts.ts";
import {
  type ColumnTools,
  creditStatusColumn,
  dateColumn,
  nameColumn,
  voucherStatusColumn,
} from "../../../widgets/redeemables/redeemableColumns.tsx";

type CustomerColumnTools = ColumnTools & { customerId: string | undefined };

/**
 * The customer's id is split off from the tools because only the name column takes it.
 */
export const buildCustomerCreditColumns = ({ customerId, ...tools }: CustomerColumnTools) =>
  describeColumns<CustomerCredit>([
    nameColumn(tools, { id: "packageName", header: tools.t("Package"), customerId }),
    creditStatusColumn(tools),
    {
      id: "itemsCount",
      header: tools.t("ItemsCount"),
      icon: "package",
      enableSorting: false,
      // Adds up what is left in all rows of the credit: counts of 5 and 4 read "9".
      text: (credit) => String(sumCounts(credit, "count")),
    },
    dateColumn(tools, "purchasedAt"),
    dateColumn(tools, "expiredAt"),
  ]);

/**
 * Differs from the credits in its status and in the count, which is written by formatUses as uses,
 * such as "1 / 1", and not as a sum over items.
 */
export const buildCustomerVoucherColumns = ({ customerId, ...tools }: CustomerColumnTools) =>
  describeColumns<CustomerVoucher>([
    nameColumn(tools, { id: "voucherName", header: tools.t("Voucher"), customerId }),
    voucherStatusColumn(tools),
    {
      id: "count",
      header: tools.t("Remaining"),
      icon: "number",
      enableSorting: false,
      text: formatUses,
    },
    dateColumn(tools, "purchasedAt"),
    dateColumn(tools, "expiredAt"),
  ]);
