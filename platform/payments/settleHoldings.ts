// A customer's packages, loose items and vouchers: what a sale takes and hands out, and how its void undoes that.
import { randomUUID } from "node:crypto";
import { CATALOGUE_TYPE } from "../../contracts/catalogue.ts";
import { ITEM_PURPOSE, PAYMENT_STATUS } from "../../contracts/payments.ts";
import type { Customer } from "../../contracts/records/Customer.ts";
import type { Payment, ResourceChange } from "../../contracts/records/Payment.ts";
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
import { shelfOf } from "../shelfOf.ts";
import { timeZoneOf } from "../timeZoneOf.ts";
import { changeStoredValue } from "./changeStoredValue.ts";
import { grantPackage } from "./grantPackage.ts";
import {
  chooseUnits,
  countVoucherUses,
  isSameItem,
  moveUnits,
  moveUses,
  type Occasion,
  type TakenUnits,
  type TakenUses,
  withItems,
} from "./heldCounts.ts";

/** What a void has to know and cannot read from the payment. */
interface Ledger {
  units: TakenUnits[];
  uses: TakenUses[];
  savedForLater: CustomerCreditItem[];
  /** From credit packages that are not kept apart. */
  defaultCredit: number;
}

const NOTHING: Ledger = { units: [], uses: [], savedForLater: [], defaultCredit: 0 };

const ledgersOf = (store: RecordStore) => store.shelf<Ledger>("paymentLedgers");

interface Settled {
  customer: Customer;
  changes: ResourceChange[];
}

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
  const units = chooseUnits(customer, payment, clock);
  const uses = countVoucherUses(customer, payment, clock);
  const savedForLater = listSavedForLater(payment);
  ledgersOf(store).put(businessId, paymentId, { units, uses, savedForLater, defaultCredit });

  const occasion: Occasion = { action: "redemption", paymentId, now, userId };
  const drawn = (customer.credits ?? []).map((credit) => moveUnits(credit, units, occasion));
  const credits = [...keepForLater(drawn, savedForLater, occasion), ...packages];
  const vouchers = [
    ...(customer.vouchers ?? []).map((voucher) => moveUses(voucher, uses, occasion)),
    ...listGivenVouchers(desk, customer, payment),
  ];
  const raised = changeDefaultCredit({ ...customer, credits, vouchers }, defaultCredit, occasion);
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

function undoSale({ store, businessId, now, userId }: CustomerDesk, customer: Customer, payment: Payment) {
  const { paymentId } = payment;
  const { units, uses, savedForLater, defaultCredit } =
    ledgersOf(store).get(businessId, paymentId) ?? NOTHING;
  const occasion: Occasion = { action: "refund", paymentId, now, userId };
  const isFromElsewhere = (held: CustomerCredit | CustomerVoucher) => held.paymentId !== paymentId;
  const credits = customer.credits
    ?.filter(isFromElsewhere)
    .map((credit) => takeBackSaved(moveUnits(credit, units, occasion), savedForLater, occasion));
  const vouchers = customer.vouchers?.filter(isFromElsewhere).map((held) => moveUses(held, uses, occasion));
  // The credit for loose items goes with the last of them.
  const kept = credits?.filter(
    ({ customerCreditId, items }) => customerCreditId !== MISC_CREDIT_ID || items?.length,
  );
  return changeDefaultCredit({ ...customer, credits: kept, vouchers }, -defaultCredit, occasion);
}

const changeDefaultCredit = (customer: Customer, amount: number, occasion: Occasion): Settled =>
  changeStoredValue(customer, amount === 0 ? [] : [{ category: "customerCredit", amount }], occasion);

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

function listBought({ store, businessId, userId }: CustomerDesk, customer: Customer, payment: Payment) {
  const { paymentId, createdAt: at = 0, items = [] } = payment;
  const packages: CustomerCredit[] = [];
  let defaultCredit = 0;
  for (const { id = "", classification, purposeId, quantity = 1, topUpValue = 0 } of items) {
    // Under that purpose, something is used up that a package holds.
    const isSold = classification === CATALOGUE_TYPE.PACKAGE && purposeId !== ITEM_PURPOSE.PACKAGE;
    const catalogue = isSold ? shelfOf(store, "packages").get(businessId, id) : undefined;
    if (catalogue === undefined) continue;
    if (catalogue.type === "credit" && !catalogue.trackCreditExpiry) defaultCredit += topUpValue * quantity;
    else {
      const grant = () => grantPackage(randomUUID(), catalogue, { customer, paymentId, at, userId });
      packages.push(...Array.from({ length: quantity }, grant));
    }
  }
  return { packages, defaultCredit };
}

/** Also those that come out of a package, whose lines do not carry the voucher. */
const listGivenVouchers = (desk: CustomerDesk, customer: Customer, { items = [], paymentId }: Payment) =>
  items.flatMap(({ id = "", classification, quantity: count = 1, voucher: sent }) => {
    if (classification !== CATALOGUE_TYPE.VOUCHER || count <= 0) return [];
    const voucher = desk.store.shelf<Voucher>("vouchers").get(desk.businessId, id) ?? sent;
    return voucher ? grantVoucher(desk, customer, { voucher, count, paymentId }) : [];
  });

const KEPT_FOR_LATER: readonly unknown[] = [CATALOGUE_TYPE.SERVICE, CATALOGUE_TYPE.PRODUCT];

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

function keepForLater(credits: CustomerCredit[], saved: CustomerCreditItem[], occasion: Occasion) {
  if (saved.length === 0) return credits;
  const held = credits.find(({ customerCreditId }) => customerCreditId === MISC_CREDIT_ID);
  const loose = held ?? { customerCreditId: MISC_CREDIT_ID, hasExpiryDate: false, purchasedAt: occasion.now };
  const filled = withItems(loose, addItems(loose, saved).items ?? [], { ...occasion, action: "create" });
  return held ? credits.map((credit) => (credit === held ? filled : credit)) : [...credits, filled];
}

/** What has been used meanwhile cannot be taken back. */
function takeBackSaved(
  credit: CustomerCredit,
  saved: CustomerCreditItem[],
  occasion: Occasion,
): CustomerCredit {
  if (credit.customerCreditId !== MISC_CREDIT_ID || saved.length === 0) return credit;
  const items = (credit.items ?? []).flatMap((item) => {
    const given = saved.reduce((sum, line) => sum + (isSameItem(line, item) ? line.count : 0), 0);
    const back = Math.min(given, item.count);
    const left = { ...item, count: item.count - back, ori_count: item.ori_count - back };
    return back > 0 && left.ori_count <= 0 ? [] : left;
  });
  return withItems(credit, items, occasion);
}
