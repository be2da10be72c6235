// Changes the customer's record and the stock by what a payment moves.
import { ITEM_PURPOSE, PAYMENT_METHOD, PAYMENT_STATUS } from "../../contracts/payments.ts";
import type { Customer } from "../../contracts/records/Customer.ts";
import type { Payment, ResourceChange } from "../../contracts/records/Payment.ts";
import type { CustomerCredit } from "../../contracts/records/Redeemables.ts";
import { isKeptForCustomer } from "../../rules/saleItems.ts";
import { recordPayment } from "../customers/recordPayment.ts";
import { toCents } from "../money.ts";
import type { RecordStore } from "../RecordStore.ts";
import { Refusal } from "../Refusal.ts";
import { shelfOf } from "../shelfOf.ts";
import { timeZoneOf } from "../timeZoneOf.ts";
import { changeStock } from "./changeStock.ts";
import { changeStoredValue, requireHeld } from "./changeStoredValue.ts";
import { compareMovements, compareSpending, type Movement } from "./listMovements.ts";
import { settleHoldings } from "./settleHoldings.ts";

/**
 * Who makes the change and when. One `now` serves the whole settlement, so the customer's dates
 * and the stock change agree.
 */
export interface PaymentWriter {
  store: RecordStore;
  userId: string;
  now: number;
}

interface Settlement {
  changes: ResourceChange[];
  customer?: Customer;
  /** The credits that were changed. */
  customerCredits?: CustomerCredit[];
}

/** `before` is the payment's earlier self; a new payment has none. */
export function settlePayment(
  writer: PaymentWriter,
  before: Payment | undefined,
  after: Payment,
): Settlement {
  // The customer comes before the stock because that step can refuse. If it throws, no product has
  // been written yet.
  const movements = compareMovements(before, after);
  const settled = settleWithCustomer(writer, before, after, movements);
  return { ...settled, changes: [...settled.changes, ...settleWithStock(writer, after, movements)] };
}

/**
 * Works out the customer's new record in steps, each on the result of the one before, and writes
 * it once at the end. A refusal on the way leaves the stored customer as it was.
 */
function settleWithCustomer(
  writer: PaymentWriter,
  before: Payment | undefined,
  after: Payment,
  movements: Movement[],
): Settlement {
  const { store, now } = writer;
  const { businessId = "", customerId = "" } = after;
  const held = shelfOf(store, "customers").get(businessId, customerId);
  const spending = compareSpending(before, after);
  if (held === undefined) {
    // Only a new payment is refused for what it redeems or sells to a customer who is not found.
    // An edit or a void of an older one still goes through, unless it spends stored value.
    const redeems = !before && after.items?.some(({ purposeId }) => purposeId === ITEM_PURPOSE.PACKAGE);
    if (redeems || spending.length > 0) throw new Refusal(409, "There is no customer to take that from");
    if (!before && after.items?.some(isKeptForCustomer)) {
      throw new Refusal(
        409,
        "There is no such customer any more, so nobody would hold what is sold. Choose another one",
      );
    }
    return { changes: [] };
  }
  // Checked against the record as it was before this payment, so a top-up on the same bill cannot
  // cover what the bill spends.
  requireHeld(held, spending, { now, timeZone: timeZoneOf(store, businessId) });
  const desk = { ...writer, businessId };
  const value = changeStoredValue(held, movements, { ...writer, paymentId: after.paymentId });
  const packages = settleHoldings(desk, value.customer, before, after);
  // The lifetime total moves by the difference: a new sale of 100 adds 100, an edit from 100 to 80
  // takes off 20, and a void takes off what was counted. Only a new payment moves the last payment
  // date. With a last date of 900 and now at 1000, a sale dated 800 leaves 900, and one dated 1200
  // gives 1000.
  const settled: Customer = {
    ...packages.customer,
    totalSpentLifeTime: toCents((held.totalSpentLifeTime ?? 0) + sumMoney(after) - sumMoney(before)),
    lastPaymentDate: before
      ? held.lastPaymentDate
      : Math.min(now, Math.max(held.lastPaymentDate ?? 0, after.createdAt ?? 0)),
    lastUpdated: now,
  };
  const customer = recordPayment(desk, { held, settled, before, after });
  shelfOf(store, "customers").put(businessId, customerId, customer);
  // Compares objects, not contents: a credit that was added or replaced is listed, one that was
  // removed is not.
  const customerCredits = customer.credits?.filter((credit) => !held.credits?.includes(credit));
  return { changes: [...value.changes, ...packages.changes], customer, customerCredits };
}

/**
 * Lines paid by these methods spend what the customer already holds, so they do not count as money
 * spent. A bill of 100 with 30 from the profile balance and 70 by card adds 70.
 */
const STORED_VALUE: readonly unknown[] = [
  PAYMENT_METHOD.PROFILE_BALANCE,
  PAYMENT_METHOD.PROFILE_CREDIT,
  PAYMENT_METHOD.REWARD_PTS,
];

/**
 * Returns 0 for a payment that is missing or not paid, which lets the caller subtract before from
 * after without looking at the status.
 */
function sumMoney(payment: Payment | undefined): number {
  if (payment?.status !== PAYMENT_STATUS.PAID) return 0;
  const { payments = [], paymentMode: paymentMethod, totalIncludingTax: total } = payment;
  // Most deposits have no lines.
  const lines = payments.length > 0 ? payments : [{ paymentMethod, total }];
  return lines
    .filter((line) => !STORED_VALUE.includes(line.paymentMethod))
    .reduce((sum, line) => sum + (line.total ?? 0), 0);
}

function settleWithStock(
  { store, userId, now }: PaymentWriter,
  payment: Payment,
  movements: Movement[],
): ResourceChange[] {
  const { businessId = "" } = payment;
  const products = shelfOf(store, "products");
  return movements.flatMap(({ category, resourceId = "", amount }) => {
    // Movements of other categories are passed over, and so are products that are no longer on the
    // shelf. The product is read anew for each movement, so a second line of the same product
    // builds on the first.
    const held = category === "productStockCount" ? products.get(businessId, resourceId) : undefined;
    if (held === undefined) return [];
    const moved = payment.status === PAYMENT_STATUS.PAID ? undefined : readTaken(payment, resourceId);
    const { product, change } = changeStock(held, moved ?? amount, payment, userId, now);
    products.put(businessId, resourceId, product);
    return [change];
  });
}

/** A void gives back what its sale took. Older sales took goods at a price below 0 off the shelf, too. */
function readTaken({ resourceChanges = [] }: Payment, productId: string): number | undefined {
  const changes = resourceChanges.filter(
    ({ resourceCategory, resourceId }) =>
      resourceCategory === "productStockCount" && resourceId === productId,
  );
  // Undefined is not the same as 0 here. Without a recorded change the caller falls back on the
  // movement's amount, while a sum of 0 is kept and moves nothing.
  if (changes.length === 0) return undefined;
  // Old minus new is what left the shelf: 10 to 7 and then 7 to 5 gives 3 + 2 = 5 to put back.
  return changes.reduce((sum, { oldValue, newValue }) => sum + Number(oldValue) - Number(newValue), 0);
}
