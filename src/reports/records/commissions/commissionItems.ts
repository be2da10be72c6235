// What the three views of the commissions have in common: which payments and items count, and with what.
import type { CATALOGUE_TYPE } from "../../../../contracts/catalogue.ts";
import { ITEM_PURPOSE, PAYMENT_STATUS } from "../../../../contracts/payments.ts";
import type { ItemCommission, WorkType } from "../../../../contracts/records/ItemCommission.ts";
import type { Payment, PaymentItem } from "../../../../contracts/records/Payment.ts";
import { numberOr } from "../../../core/values/numbers.ts";

export const listPaidPayments = (payments: readonly Payment[] | undefined): Payment[] =>
  Array.isArray(payments) ? payments.filter((payment) => payment?.status === PAYMENT_STATUS.PAID) : [];

/** The items of these types, or all of them. Stored lists may have gaps. */
export const pickItems = (
  { items }: Payment,
  filteredTypes: readonly CATALOGUE_TYPE[] | undefined,
): PaymentItem[] =>
  (items ?? []).filter(
    (item) =>
      item &&
      (!filteredTypes?.length || (item.classification && filteredTypes.includes(item.classification))),
  );

/** What was redeemed from a package costs nothing on the bill, and counts with its price. */
export const getItemSalesValue = ({ purposeId, unitPrice, quantity, totalExcludingTax }: PaymentItem) =>
  purposeId === ITEM_PURPOSE.PACKAGE ? numberOr(unitPrice) * numberOr(quantity) : numberOr(totalExcludingTax);

export const listMemberAmounts = (commission: ItemCommission | undefined, workType: WorkType) =>
  Object.entries(commission?.[workType]?.membersComms ?? {}).map(
    ([memberId, amount]) => [memberId, numberOr(amount)] as const,
  );

export const sumAmounts = (amounts: readonly (readonly [string, number])[]): number =>
  amounts.reduce((sum, [, amount]) => sum + amount, 0);
