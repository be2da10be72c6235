import type { CustomerCredit, CustomerVoucher } from "../../../../../contracts/records/Redeemables.ts";
import { formatUses, sumCounts } from "../../../records/redeemables/redeemableFacts.ts";
import {
  type ColumnTools,
  creditStatusColumn,
  dateColumn,
  describeColumn,
  nameColumn,
  voucherStatusColumn,
} from "../../../widgets/redeemables/redeemableColumns.tsx";

type CustomerColumnTools = ColumnTools & { customerId: string | undefined };

export const buildCustomerCreditColumns = ({ customerId, ...tools }: CustomerColumnTools) => [
  nameColumn<CustomerCredit>(tools, { id: "packageName", header: tools.t("Package"), customerId }),
  creditStatusColumn(tools),
  describeColumn<CustomerCredit>({
    id: "itemsCount",
    header: tools.t("ItemsCount"),
    iconName: "package",
    write: (credit) => sumCounts(credit, "count"),
  }),
  dateColumn<CustomerCredit>(tools, "purchasedAt"),
  dateColumn<CustomerCredit>(tools, "expiredAt"),
];

export const buildCustomerVoucherColumns = ({ customerId, ...tools }: CustomerColumnTools) => [
  nameColumn<CustomerVoucher>(tools, { id: "voucherName", header: tools.t("Voucher"), customerId }),
  voucherStatusColumn<CustomerVoucher>(tools),
  describeColumn<CustomerVoucher>({
    id: "count",
    header: tools.t("Remaining"),
    iconName: "number",
    write: formatUses,
  }),
  dateColumn<CustomerVoucher>(tools, "purchasedAt"),
  dateColumn<CustomerVoucher>(tools, "expiredAt"),
];
