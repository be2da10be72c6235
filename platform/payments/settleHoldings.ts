// A customer's packages, loose items and vouchers: what a sale takes and hands out, and how its void undoes that.
import { randomUUID } from "node:crypto";
import { CATALOGUE_TYPE } from "../../contracts/catalogue.ts";
import { ITEM_PURPOSE, PAYMENT_STATUS } from "../../contracts/payments.ts";
import type { Customer } from "../../contracts/records/Customer.ts";
import type { Payment, PaymentItem, ResourceChange } from "../../contracts/records/Payment.ts";
import {
  type CustomerCredit,
  type CustomerCreditItem,
  type CustomerVoucher,
  MISC_CREDIT_ID,
} from "../../contracts/records/Redeemables.ts";
import type { Voucher } from "../../contracts/records/Voucher.ts";
import type { CustomerDesk } from "../customers/CustomerDesk.ts";
import { grantVoucher } from "../customers/changeVouchers.ts";
import { addItems } from "../customers/looseItems.ts";
import type { RecordStore } from "../RecordStore.ts";
import { Refusal } from "../Refusal.ts";
import { findOffer } from "../services/deletedOffers.ts";
import { timeZoneOf } from "../timeZoneOf.ts";
import { changeStoredValue } from "./changeStoredValue.ts";
import { findPackageSold, grantPackage, isPackageSold } from "./grantPackage.ts";
import {
  chooseUnits,
  countVoucherUses,
  moveUnits,
  moveUses,
  type Occasion,
  withItems,
} from "./heldCounts.ts";
import { countSaved, ledgersOf, readLedger, requireUnused } from "./saleLedgers.ts";

/**
 * The customer after the step, along with the changes to be listed for the payment. Every step
 * passes its customer on to the next, so nothing is written to a shelf under this type;
 * `settleWithCustomer` stores the last one.
 */
interface Settled {
  customer: Customer;
  changes: ResourceChange[];
}

/**
 * Acts only when the payment starts or stops being paid. A new paid sale has no `before`, so it
 * goes from false to true and is applied; a void goes from true to false and is undone. An edit of
 * a payment that stays paid moves no packages, loose items or vouchers, whatever its lines say
 * now.
 */
export function settleHoldings(
  desk: CustomerDesk,
  customer: Customer,
  before: Payment | undefined,
  after: Payment,
): Settled {
  const wasPaid = before?.status === PAYMENT_STATUS.PAID;
  const isPaid = after.status === PAYMENT_STATUS.PAID;
  if (wasPaid === isPaid) return { customer, changes: [] };
  return isPaid ? applySale(desk, customer, after) : undoSale(desk, customer, after);
}

function applySale(desk: CustomerDesk, customer: Customer, payment: Payment): Settled {
  const { store, businessId, now, userId } = desk;
  const { paymentId } = payment;
  const { packages, defaultCredit } = listBought(desk, customer, payment);
  const clock = { now, timeZone: timeZoneOf(store, businessId) };
  // Units and uses are chosen from what the customer held before, without the packages bought
  // here, so a sale cannot redeem out of a package that it sells itself.
  const units = chooseUnits(customer, payment, clock);
  const uses = countVoucherUses(customer, payment, clock);
  const savedForLater = listSavedForLater(payment);
  // A later void reads exactly these counts back through `readLedger`. Choosing again at that time
  // could hit other packages, since the customer's holdings will have moved on.
  ledgersOf(store).put(businessId, paymentId, { units, uses, savedForLater, defaultCredit });

  const occasion: Occasion = { action: "redemption", paymentId, now, userId };
  const drawn = (customer.credits ?? []).map((credit) => moveUnits(credit, units, occasion));
  // Units are drawn first and saved items added after that, so the loose credit is filled from its
  // lowered counts. With 5 facials held, 2 used and 3 saved, it ends at 6.
  const credits = [...keepForLater(drawn, savedForLater, occasion), ...packages];
  const vouchers = [
    ...(customer.vouchers ?? []).map((voucher) => moveUses(voucher, uses, occasion)),
    ...listGivenVouchers(desk, customer, payment),
  ];
  const raised = changeDefaultCredit({ ...customer, credits, vouchers }, defaultCredit, occasion);
  // A credit counts as redeemed when `drawn` holds another object than the customer did. This
  // relies on `moveUnits` returning the same object for a credit that it leaves alone. `drawn` is
  // compared rather than `credits`, so loose items that were merely added are not reported as
  // redeemed.
  const changes = [
    ...raised.changes,
    ...drawn.filter((credit) => !customer.credits?.includes(credit)).map(describeChange("redeem")),
    ...packages.map(describeChange("add")),
    ...packages.flatMap(describeNewCredit),
    ...savedForLater.map(
      ({ id, name, count }): ResourceChange => ({
        resourceCategory: "saveForLaterItems",
        resourceId: id,
        resourceName: name,
        newValue: count,
      }),
    ),
  ];
  return { customer: raised.customer, changes };
}

/**
 * Gives back first, checks second, and only then removes what the sale handed out. A payment
 * without a ledger has nothing to give back, but its packages and vouchers still go, as they are
 * found by their `paymentId`.
 */
function undoSale(desk: CustomerDesk, customer: Customer, payment: Payment) {
  const { now, userId } = desk;
  const { paymentId } = payment;
  const { units, uses, savedForLater, defaultCredit } = readLedger(desk, paymentId);
  const occasion: Occasion = { action: "refund", paymentId, now, userId };
  const refunded: Customer = {
    ...customer,
    credits: customer.credits?.map((credit) => moveUnits(credit, units, occasion)),
    vouchers: customer.vouchers?.map((held) => moveUses(held, uses, occasion)),
  };
  // The check needs the refunded counts. Say 5 loose facials were held, this sale used 2 and saved
  // 3, and a later one used 4: that leaves 2, fewer than the 3 saved. With the 2 given back there
  // are 4, so nothing is missing and the void may go on.
  requireUnused(desk, refunded, payment);
  const isFromElsewhere = (held: CustomerCredit | CustomerVoucher) => held.paymentId !== paymentId;
  const credits = refunded.credits
    ?.filter(isFromElsewhere)
    .map((credit) => takeBackSaved(credit, savedForLater, occasion))
    // The credit for loose items goes with the last of them.
    .filter(({ customerCreditId, items }) => customerCreditId !== MISC_CREDIT_ID || items?.length);
  const vouchers = refunded.vouchers?.filter(isFromElsewhere);
  return changeDefaultCredit({ ...refunded, credits, vouchers }, -defaultCredit, occasion);
}

/**
 * An amount of 0 asks for no movement at all. A void passes the amount negated, so the same
 * function adds and takes back.
 */
const changeDefaultCredit = (customer: Customer, amount: number, occasion: Occasion): Settled =>
  changeStoredValue(customer, amount === 0 ? [] : [{ category: "customerCredit", amount }], occasion);

/**
 * Takes the action first so that the result can be handed to `map`. The loose credit is created
 * without a package name and is listed as "Misc".
 */
const describeChange =
  (action: string) =>
  ({ customerCreditId, packageName = "Misc" }: CustomerCredit): ResourceChange => ({
    resourceCategory: "customerPackage",
    resourceId: customerCreditId,
    resourceName: packageName,
    action,
  });

/** Reports on what is owed to customers add up these changes, also those of credit that is spent. */
const describeNewCredit = ({
  customerCreditId,
  packageName,
  creditBalance,
}: CustomerCredit): ResourceChange[] =>
  creditBalance === undefined
    ? []
    : [
        {
          resourceCategory: "customerCredit",
          resourceId: customerCreditId,
          resourceName: packageName,
          oldValue: 0,
          newValue: creditBalance,
        },
      ];

/**
 * Splits the packages sold into two kinds. Credit whose expiry is not tracked is summed up: a
 * `topUpValue` of 50 sold twice gives 100. Any other package becomes a credit of its own for each
 * unit.
 */
function listBought({ store, businessId, userId }: CustomerDesk, customer: Customer, payment: Payment) {
  const { paymentId, createdAt: at = 0, items = [] } = payment;
  const timeZone = timeZoneOf(store, businessId);
  const packages: CustomerCredit[] = [];
  let defaultCredit = 0;
  for (const item of items.filter(isPackageSold)) {
    const { name, quantity = 1, topUpValue = 0 } = item;
    const catalogue = findPackageSold(store, businessId, item) ?? refuseUnknown(name);
    if (catalogue.type === "credit" && !catalogue.trackCreditExpiry) defaultCredit += topUpValue * quantity;
    else {
      // Called once for each unit, so that two of the same package get different ids and are used
      // up separately. They share the `paymentId`, by which a void removes them together.
      const grant = () =>
        grantPackage(randomUUID(), catalogue, { customer, paymentId, at, timeZone, userId });
      packages.push(...Array.from({ length: quantity }, grant));
    }
  }
  return { packages, defaultCredit };
}

/** Also those that come out of a package, whose lines do not carry the voucher. They run from the day of the sale. */
function listGivenVouchers(desk: CustomerDesk, customer: Customer, payment: Payment): CustomerVoucher[] {
  const { items = [], paymentId, createdAt: now = desk.now } = payment;
  return items.flatMap((item) => {
    const { name, classification, quantity: count = 1 } = item;
    // Stands before the lookup, so a line with a quantity of 0 or less is passed over even if its
    // voucher is unknown.
    if (classification !== CATALOGUE_TYPE.VOUCHER || count <= 0) return [];
    const voucher = findVoucherSold(desk.store, desk.businessId, item) ?? refuseUnknown(name);
    return grantVoucher({ ...desk, now }, customer, { voucher, count, paymentId });
  });
}

/** As the catalogue has it now, also if it was deleted there. */
export const findVoucherSold = (
  store: RecordStore,
  businessId: string,
  { id = "", voucher }: PaymentItem,
): Voucher | undefined => findOffer(store, "vouchers", businessId, id) ?? voucher;

/**
 * Never returns, which lets callers put it after `??` and go on with a value that is surely
 * defined.
 */
function refuseUnknown(name = "-"): never {
  throw new Refusal(409, `${name} has been deleted, so the customer would get nothing. Take it off the bill`);
}

const KEPT_FOR_LATER: readonly unknown[] = [CATALOGUE_TYPE.SERVICE, CATALOGUE_TYPE.PRODUCT];

/**
 * `count` is what is left and `ori_count` what was put in; both start at the quantity, and a void
 * lowers both. Lines are not merged here, as `countSaved` adds up those of the same choice.
 */
const listSavedForLater = ({ items = [], currency }: Payment): CustomerCreditItem[] =>
  items
    .filter(
      (line) =>
        line.purposeId === ITEM_PURPOSE.SAVE_FOR_LATER && KEPT_FOR_LATER.includes(line.classification),
    )
    .map(({ id = "", name, classification: type, variantId, variantName, quantity = 1, unitPrice }) => ({
      id,
      name,
      type,
      variantId,
      variantName,
      count: quantity,
      ori_count: quantity,
      unit_p_amount: unitPrice,
      unit_p_curr: currency,
    }))
    .filter(({ count }) => count > 0);

/**
 * All loose items lie in the one credit with `MISC_CREDIT_ID`. It is created with the first saved
 * item, without an expiry date, and is replaced in its place afterwards, so the order of the
 * credits stays.
 */
function keepForLater(credits: CustomerCredit[], saved: CustomerCreditItem[], occasion: Occasion) {
  if (saved.length === 0) return credits;
  const held = credits.find(({ customerCreditId }) => customerCreditId === MISC_CREDIT_ID);
  const loose = held ?? { customerCreditId: MISC_CREDIT_ID, hasExpiryDate: false, purchasedAt: occasion.now };
  const filled = withItems(loose, addItems(loose, saved).items ?? [], { ...occasion, action: "create" });
  return held ? credits.map((credit) => (credit === held ? filled : credit)) : [...credits, filled];
}

/** What was taken out by hand meanwhile cannot be taken back. */
function takeBackSaved(
  credit: CustomerCredit,
  saved: CustomerCreditItem[],
  occasion: Occasion,
): CustomerCredit {
  if (credit.customerCreditId !== MISC_CREDIT_ID || saved.length === 0) return credit;
  const items = (credit.items ?? []).flatMap((item) => {
    // Takes back no more than is there, so the count cannot fall below 0 here. With 3 saved and 1
    // left, 1 goes back and an `ori_count` of 3 becomes 2; the item then stays, with a count of 0.
    // It is dropped only if this step took something and nothing of the original count remains.
    const back = Math.min(countSaved(saved, item), item.count);
    const left = { ...item, count: item.count - back, ori_count: item.ori_count - back };
    return back > 0 && left.ori_count <= 0 ? [] : left;
  });
  return withItems(credit, items, occasion);
}
