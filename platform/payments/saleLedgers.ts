// What a void has to know and cannot read from the payment: what the sale took, and who has used what it gave.
import { PAYMENT_STATUS } from "../../contracts/payments.ts";
import type { Customer } from "../../contracts/records/Customer.ts";
import type { Payment } from "../../contracts/records/Payment.ts";
import { type CustomerCreditItem, MISC_CREDIT_ID } from "../../contracts/records/Redeemables.ts";
import { isSameChoice } from "../../rules/visitParts.ts";
import type { CustomerDesk } from "../customers/CustomerDesk.ts";
import type { RecordStore } from "../RecordStore.ts";
import { Refusal } from "../Refusal.ts";
import { shelfOf } from "../shelfOf.ts";
import type { TakenUnits, TakenUses } from "./heldCounts.ts";

interface Ledger {
  units: TakenUnits[];
  uses: TakenUses[];
  savedForLater: CustomerCreditItem[];
  /** From credit packages that are not kept apart. */
  defaultCredit: number;
}

const NOTHING: Ledger = { units: [], uses: [], savedForLater: [], defaultCredit: 0 };

export const ledgersOf = (store: RecordStore) => store.shelf<Ledger>("paymentLedgers");

export const readLedger = ({ store, businessId }: CustomerDesk, paymentId: string): Ledger =>
  ledgersOf(store).get(businessId, paymentId) ?? NOTHING;

export const countSaved = (saved: CustomerCreditItem[], item: CustomerCreditItem): number =>
  saved.reduce((sum, line) => sum + (isSameChoice(line, item) ? line.count : 0), 0);

/**
 * Refuses to take back what a payment that is still paid has used: that one would keep it for nothing. The customer
 * has got back already what this sale took.
 */
export function requireUnused(desk: CustomerDesk, customer: Customer, { paymentId }: Payment): void {
  const { credits = [], vouchers = [] } = customer;
  const given = [...credits, ...vouchers].filter((held) => held.paymentId === paymentId);
  const givenIds = new Set(
    given.map((held) => ("customerVoucherId" in held ? held.customerVoucherId : held.customerCreditId)),
  );
  // Loose items lie together, whichever sale they come from: only those that are missing matter.
  const { savedForLater } = readLedger(desk, paymentId);
  const loose = credits.filter(({ customerCreditId }) => customerCreditId === MISC_CREDIT_ID);
  const missing = loose
    .flatMap(({ items = [] }) => items)
    .filter((item) => item.count < countSaved(savedForLater, item));

  const hasUsed = ({ paymentId: otherId, payments = [] }: Payment) => {
    const { units, uses } = readLedger(desk, otherId);
    return (
      units.some(({ customerCreditId, item }) =>
        customerCreditId === MISC_CREDIT_ID
          ? missing.some((one) => isSameChoice(one, item))
          : givenIds.has(customerCreditId),
      ) ||
      uses.some(({ customerVoucherId }) => givenIds.has(customerVoucherId)) ||
      payments.some(({ redeemCreditId = "" }) => givenIds.has(redeemCreditId))
    );
  };
  const hasGivenMissing = (saleId: string) =>
    missing.some((item) => countSaved(readLedger(desk, saleId).savedForLater, item) > 0);
  // Of the loose items, whoever came before this sale has used others. But once those have been taken back, out of
  // what this sale gave, it is this sale's that were used, and so on.
  const findStart = (history: { paymentId?: string }[]): number =>
    history.reduceRight(
      (start, { paymentId: saleId = "" }, index) => {
        const isTakenBack = () => history.slice(start + 1).some((later) => later.paymentId === saleId);
        return index < start && isTakenBack() && hasGivenMissing(saleId) ? index : start;
      },
      history.findIndex((entry) => entry.paymentId === paymentId),
    );
  const user = [...given, ...loose]
    .flatMap(({ history = [] }) => history.slice(findStart(history) + 1))
    .flatMap((entry) => shelfOf(desk.store, "payments").get(desk.businessId, entry.paymentId ?? "") ?? [])
    .find((other) => other.paymentId !== paymentId && other.status === PAYMENT_STATUS.PAID && hasUsed(other));
  if (user === undefined) return;
  const number = user.paymentId.split("|")[1];
  throw new Refusal(409, `What it gave was used for payment ${number}. Void that payment first`);
}
