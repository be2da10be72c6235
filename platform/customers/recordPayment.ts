// What a payment leaves in its customer's history.
import type { Customer } from "../../contracts/records/Customer.ts";
import type { CustomerHistoryChange } from "../../contracts/records/CustomerHistoryEntry.ts";
import type { Payment } from "../../contracts/records/Payment.ts";
import type { CustomerDesk } from "./CustomerDesk.ts";
import { describePackage } from "./changeCredits.ts";
import { describeVoucherChange } from "./changeVouchers.ts";
import { describeNumberChange, readCurrency, recordHistory } from "./recordHistory.ts";

interface PaymentEvent {
  held: Customer;
  settled: Customer;
  /** The payment's earlier self; a new payment has none. */
  before: Payment | undefined;
  after: Payment;
}

export function recordPayment(desk: CustomerDesk, { held, settled, before, after }: PaymentEvent): Customer {
  const { paymentId, items = [] } = after;
  const unit = readCurrency(desk);
  const numbers = [
    ...describeNumberChange({ ...BALANCE, before: held.balance, after: settled.balance, unit }),
    ...describeNumberChange({ ...CREDIT, before: held.credit, after: settled.credit, unit }),
    ...describeNumberChange({ ...POINTS, before: held.rewardPts, after: settled.rewardPts }),
    ...describeHoldings(held, settled, unit),
  ];
  if (before === undefined) {
    const sold = items.map(({ name, quantity }) => ({ name, quantity }));
    const context = { paymentId, items: sold };
    return recordHistory(desk, settled, { eventType: "pos-checkout", changes: numbers, context });
  }
  const payment: CustomerHistoryChange = {
    category: "payments",
    before: describePayment(before),
    after: describePayment(after),
  };
  return recordHistory(desk, settled, {
    eventType: before.status === after.status ? "payment-edit" : "payment-void",
    changes: [payment, ...numbers],
    context: { paymentId },
  });
}

/** The packages and vouchers that have come, gone or been drawn on. One that is untouched is the same object. */
function describeHoldings(held: Customer, settled: Customer, unit: string): CustomerHistoryChange[] {
  const credits = pairChanged(held.credits, settled.credits, (credit) => credit.customerCreditId);
  const vouchers = pairChanged(held.vouchers, settled.vouchers, (voucher) => voucher.customerVoucherId);
  return [
    ...credits.flatMap(([before, after]) =>
      (after ?? before)?.originalCreditBalance
        ? describeNumberChange({
            ...CREDIT,
            before: before?.creditBalance,
            after: after?.creditBalance,
            unit,
          })
        : describePackage(before, after),
    ),
    ...vouchers.map(([before, after]) => ({
      ...describeVoucherChange(before, after),
      changeType: (after?.count ?? 0) > (before?.count ?? 0) ? "increment" : "decrement",
    })),
  ];
}

function pairChanged<Held>(before: Held[] = [], after: Held[] = [], idOf: (held: Held) => string) {
  const find = (list: Held[], id: string) => list.find((held) => idOf(held) === id);
  return [...new Set([...before, ...after].map(idOf))]
    .map((id) => [find(before, id), find(after, id)] as const)
    .filter(([old, current]) => old !== current);
}

const BALANCE = { category: "credit-balance", field: "balance" } as const;
const CREDIT = { category: "credit-balance", field: "credit" } as const;
const POINTS = { category: "reward-points", field: "points", unit: "points" } as const;

const describePayment = ({ paymentId, status = "PAID", totalPayableAmount = 0, currency = "" }: Payment) => ({
  paymentId,
  status,
  amount: totalPayableAmount,
  currency: currency.toUpperCase(),
});
