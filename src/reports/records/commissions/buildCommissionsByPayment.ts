/*
 * Turns each paid payment into a row with its members' commissions, discounts and adjusted totals.
 * Payments are filtered by member first, then their items by type, and the commissions of the
 * remaining items are summed per member. sumCounted applies the filter of members to such sums,
 * here for the row's total and for other callers that hold a row.
 */
import type { Payment, PaymentItem } from "../../../../contracts/records/Payment.ts";
import { DATE_FORMAT } from "../../../core/time/DATE_FORMAT.ts";
import { formatTimestamp } from "../../../core/time/timeTexts.ts";
import { numberOr } from "../../../core/values/numbers.ts";
import type { CommissionSelection, CommissionsByPaymentRow, MemberCommission } from "./CommissionRows.ts";
import { listMemberAmounts, listPaidPayments, pickItems } from "./commissionItems.ts";

type Input = CommissionSelection & { timeZone: string };

/** One row for each paid payment in which one of the members took part. */
export function buildCommissionsByPayment(input: Input): CommissionsByPaymentRow[] {
  const { payments, filteredMembers = [], filteredTypes = [], timeZone } = input;
  // Goes by the payment's own memberIds, so a listed member who earned nothing still brings the
  // payment in.
  const isMeant = ({ memberIds }: Payment) =>
    filteredMembers.length === 0 || (memberIds ?? []).some((memberId) => filteredMembers.includes(memberId));
  return listPaidPayments(payments)
    .filter(isMeant)
    .flatMap((payment) => {
      const items = pickItems(payment, filteredTypes);
      // Without a filter of types, a payment with no items keeps its row.
      if (filteredTypes.length > 0 && items.length === 0) return [];
      // Holds everybody's earnings, even under a filter of members; totalComms alone is narrowed
      // to those.
      const commsByMember = sumByMember(items);
      const billWideDiscount = numberOr(payment.totalDiscountAmount);
      const adjustedTotal = numberOr(payment.totalIncludingTax);
      // The payment is spread first so that the fields below win over its own. Discounts add up
      // from the bill's: 10 on the bill and 3 and 2 on items make 15. If the net amount is
      // missing, a total of 90 with 10 off gives a subtotal of 100.
      return {
        ...payment,
        paymentId: payment.paymentId ?? "",
        paymentDate: payment.createdAt
          ? formatTimestamp({
              timestamp: payment.createdAt,
              timeZone,
              format: DATE_FORMAT.FRIENDLY_DATE_TIME,
            })
          : "",
        commsByMember,
        totalComms: sumCounted({ commsByMember }, filteredMembers).total,
        billWideDiscount,
        totalDiscount: items.reduce(
          (sum, { totalDiscountAmount }) => sum + numberOr(totalDiscountAmount),
          billWideDiscount,
        ),
        adjustedTotal,
        adjustedSubtotal: numberOr(payment.totalNetAmount, adjustedTotal + billWideDiscount),
      };
    });
}

/** Of the members that are filtered by, or of everybody. */
export function sumCounted(
  { commsByMember }: Pick<CommissionsByPaymentRow, "commsByMember">,
  filteredMembers: readonly string[],
): MemberCommission {
  // An empty filter means everybody, not nobody.
  const counted = [...commsByMember].filter(
    ([memberId]) => filteredMembers.length === 0 || filteredMembers.includes(memberId),
  );
  const sum = (name: keyof MemberCommission) =>
    counted.reduce((total, [, earned]) => total + earned[name], 0);
  return { sales: sum("sales"), services: sum("services"), total: sum("total") };
}

function sumByMember(items: readonly PaymentItem[]): Map<string, MemberCommission> {
  const earnings = new Map<string, MemberCommission>();
  // An item whose total commission is zero or missing adds nothing, whatever amounts its members
  // have.
  for (const { commission } of items.filter((item) => numberOr(item.commission?.totalComms) !== 0)) {
    for (const workType of ["sales", "services"] as const) {
      for (const [memberId, amount] of listMemberAmounts(commission, workType)) {
        const earned = earnings.get(memberId) ?? { sales: 0, services: 0, total: 0 };
        // Both fields grow together, so total stays the sum of sales and services.
        earned[workType] += amount;
        earned.total += amount;
        earnings.set(memberId, earned);
      }
    }
  }
  return earnings;
}
