// Payment records as the checkout writes them, with sums that agree.
import { CATALOGUE_TYPE } from "../../contracts/catalogue.ts";
import {
  ITEM_PURPOSE,
  PAYMENT_APPLICATION,
  PAYMENT_LOCATION,
  PAYMENT_METHOD,
  PAYMENT_PURPOSE,
  PAYMENT_RECORD_VERSION,
  PAYMENT_STATUS,
} from "../../contracts/payments.ts";
import type { Customer } from "../../contracts/records/Customer.ts";
import type { ItemCommission, WorkTypeCommission } from "../../contracts/records/ItemCommission.ts";
import type { Payment, PaymentItem, PaymentMember, SubPayment } from "../../contracts/records/Payment.ts";
import type { Product } from "../../contracts/records/Product.ts";
import { toCents } from "../money.ts";
import { COMMISSION_PATTERN } from "./COMMISSION_PATTERN.ts";

/**
 * What createItem needs to make a line of a payment. The picked fields pass through to the line
 * unchanged.
 */
export interface SoldItem
  extends Pick<PaymentItem, "variantId" | "variantName" | "purposeId" | "topUpValue"> {
  id: string;
  name?: string;
  classification: CATALOGUE_TYPE;
  unitPrice: number;
  quantity: number;
}

export const sellService = (id: string, name: string, unitPrice: number): SoldItem => ({
  id,
  name,
  classification: CATALOGUE_TYPE.SERVICE,
  unitPrice,
  quantity: 1,
});

/** What every payment says about where, when, whom and by whom. */
export interface Occasion {
  paymentId: string;
  businessId: string;
  branchId: string;
  bookingId?: string;
  at: number;
  currency: string;
  /**
   * May be undefined for a sale to somebody unknown; the payment then has no customer id, name or
   * contacts.
   */
  customer: Customer | undefined;
  member: PaymentMember;
}

export interface Sale extends Occasion {
  sold: SoldItem[];
  method: PAYMENT_METHOD;
  /** In percent. */
  discountRate: number;
  /**
   * In percent as well, like chargeRate. Tax is taken after the discount and the charge.
   */
  taxRate: number;
  chargeRate?: number;
  /**
   * An earlier payment whose totalIncludingTax is taken off this bill.
   */
  deposit?: Payment;
}

/**
 * Each sum builds on the one before, so the order matters. For a net of 100 with 10% discount, 10%
 * charge and 8% tax: discount 10, charge 9, taxed 99, tax 7.92, due 106.92, payable 106.90 and
 * rounding -0.02.
 */
export function createSale(sale: Sale): Payment {
  // What is left after taking out the parts of the sale is the occasion, which is shared by the
  // record and each of its items.
  const { sold, method, discountRate, taxRate, chargeRate = 0, deposit, ...occasion } = sale;
  const items = sold.map((item) => createItem(item, occasion));
  const net = toCents(items.reduce((sum, item) => sum + (item.totalExcludingTax ?? 0), 0));
  const discount = toCents((net * discountRate) / 100);
  // The charge is reckoned on what remains after the discount, and is itself taxed below.
  const charge = toCents(((net - discount) * chargeRate) / 100);
  const taxed = toCents(net - discount + charge);
  const tax = toCents((taxed * taxRate) / 100);
  // The deposit comes off after tax, so tax covers the full bill and totalIncludingTax is what is
  // still owed. A deposit above taxed + tax would make due and payable negative.
  const previous = deposit?.totalIncludingTax ?? 0;
  const due = toCents(taxed + tax - previous);
  // Rounds to the nearest 0.05, since a twentieth is the smallest step: 106.92 * 20 = 2,138.4,
  // rounded to 2,138, is 106.90.
  const payable = toCents(Math.round(due * 20) / 20);
  const payments = payBy(method, payable);
  return {
    ...describeOccasion(occasion),
    purpose: PAYMENT_PURPOSE.GENERAL,
    application: "ORVELLA",
    paymentLocation: PAYMENT_LOCATION.IN_STORE,
    items,
    billWideDiscounts: [
      {
        discountProgramId: "CustomDiscount",
        discountName: "CustomDiscount",
        discountType: "percentage",
        discountAmount: discount,
        discountRate,
      },
    ],
    billWideCharges: chargeRate
      ? [{ chargeName: "Service charge", chargeType: "percentage", chargeRate, chargeAmount: charge }]
      : [],
    billWideTaxes: [{ taxName: "CustomTax", taxType: "percentage", taxRate, taxAmount: tax }],
    totalNetAmount: net,
    totalDiscountAmount: discount,
    totalChargeAmount: charge,
    totalExcludingTax: taxed,
    totalTaxAmount: tax,
    totalIncludingTax: due,
    totalPreviousPaidAmount: previous,
    totalPayableAmount: payable,
    rounding: toCents(payable - due),
    // Lines that were typed in at the till make a payment mixed, even a single one.
    paymentMode: payments[0]?.type === "PARTIAL" ? PAYMENT_METHOD.MIXED : method,
    payments,
    previousPayments: deposit && [toPreviousPayment(deposit)],
    commissionPatternId: COMMISSION_PATTERN.patternId,
    commissionPatternVersion: COMMISSION_PATTERN.version,
  };
}

/** Money that a customer paid on the website to hold an appointment. */
export function createDeposit(occasion: Occasion, amount: number): Payment {
  const { currency } = occasion;
  return {
    ...describeOccasion(occasion),
    purpose: PAYMENT_PURPOSE.DEPOSIT,
    application: PAYMENT_APPLICATION.ORVELLA,
    paymentLocation: PAYMENT_LOCATION.ONLINE,
    paymentMode: PAYMENT_METHOD.BANK_TRANSFER,
    items: [
      {
        id: "DEPOSIT",
        name: "Deposit",
        classification: CATALOGUE_TYPE.DEPOSIT,
        purposeId: ITEM_PURPOSE.DEPOSIT,
        quantity: 1,
        unitPrice: amount,
        currency,
        totalExcludingTax: amount,
        intrinsicValue: amount,
      },
    ],
    totalNetAmount: amount,
    totalDiscountAmount: 0,
    totalChargeAmount: 0,
    totalExcludingTax: amount,
    totalTaxAmount: 0,
    totalIncludingTax: amount,
    totalPayableAmount: amount,
    totalComms: 0,
  };
}

/**
 * A product without a price is sold at 0.
 */
export function toSoldProduct({ productId, name, price }: Product): SoldItem {
  return {
    id: productId,
    name,
    classification: CATALOGUE_TYPE.PRODUCT,
    unitPrice: price?.amount ?? 0,
    quantity: 1,
  };
}

/**
 * The base of both sales and deposits; the callers spread it first and add their sums. All three
 * times are the moment of the occasion, and its status is paid from the start.
 */
function describeOccasion({ at, customer, member, ...known }: Occasion): Payment {
  return {
    ...known,
    version: PAYMENT_RECORD_VERSION.V5_1,
    status: PAYMENT_STATUS.PAID,
    createdAt: at,
    actualCreatedAt: at,
    updatedAt: at,
    customerId: customer?.customerId,
    customerName: customer?.customerName,
    customerPhoneNo: customer?.customerPhoneNo,
    customerEmail: customer?.customerEmail,
    members: [member],
    memberIds: [member.userId],
    note: "",
    privateNote: "",
  };
}

/**
 * Lines have no discount of their own. The bill-wide discount is taken later in createSale, so
 * commission is reckoned on the value before it.
 */
function createItem({ unitPrice, quantity, ...item }: SoldItem, { currency, member }: Occasion): PaymentItem {
  const value = toCents(unitPrice * quantity);
  return {
    ...item,
    unitPrice,
    quantity,
    currency,
    discounts: [],
    subtotal: value,
    totalDiscountAmount: 0,
    totalExcludingTax: value,
    itemValueForCommsCalc: value,
    commission: payCommission(item.classification, value, member.userId),
  };
}

function payCommission(itemType: CATALOGUE_TYPE, value: number, userId: string): ItemCommission {
  // The order of the two work types must match the names on the left, as the results are taken by
  // position.
  const [sales, services] = (["sales", "services"] as const).map((workType): WorkTypeCommission => {
    // Where several conditions match, the last one in the pattern wins. Without a match the
    // commission is 0.
    const rule = COMMISSION_PATTERN.conditions.findLast(
      (condition) => condition.workType === workType && condition.itemType === itemType,
    );
    // commsValue is a percentage: 5 on a value of 80 gives 4. The one member gets all of it.
    const amount = ((rule?.commsValue ?? 0) / 100) * value;
    return {
      totalComms: amount,
      membersComms: { [userId]: amount },
      // In thousandths.
      membersSplitRatio: { [userId]: 1000 },
      commsOverwriteMembers: {},
    };
  });
  return { totalComms: (sales?.totalComms ?? 0) + (services?.totalComms ?? 0), sales, services };
}

/**
 * Splits the payable amount into lines that add up to it again. The type PARTIAL on the first line
 * is what makes createSale set the mode to MIXED.
 */
function payBy(method: PAYMENT_METHOD, payable: number): SubPayment[] {
  if (method === PAYMENT_METHOD.MIXED) {
    // The cash half is cut to a whole amount and the card takes the remainder: 106.90 becomes 53
    // in cash and 53.90 by card.
    const cash = Math.floor(payable / 2);
    return [
      { ...toSubPayment(PAYMENT_METHOD.CASH, cash), type: "PARTIAL" },
      { ...toSubPayment(PAYMENT_METHOD.CARD, toCents(payable - cash)), type: "PARTIAL" },
    ];
  }
  if (method !== PAYMENT_METHOD.CASH) return [toSubPayment(method, payable)];
  // The customer hands over the next multiple of 10: for 106.90 that is 110, with 3.10 in change.
  // An amount such as 110 is paid exactly and gets neither field.
  const cashTendered = Math.ceil(payable / 10) * 10;
  const change = cashTendered > payable ? { cashTendered, cashChange: toCents(cashTendered - payable) } : {};
  return [{ ...toSubPayment(method, payable), type: "PARTIAL", ...change }];
}

function toSubPayment(method: PAYMENT_METHOD, total: number): SubPayment {
  return { id: method, name: method, paymentMethod: method, price_amount: total, quantity: 1, total };
}

/**
 * The name uses what follows the first "|" in the payment id, so "busy|000012" adds 000012 to the
 * purpose. Ids therefore need that separator.
 */
function toPreviousPayment({ paymentId, purpose, paymentMode, totalIncludingTax }: Payment): SubPayment {
  return {
    id: paymentId,
    name: `${purpose} ${paymentId.split("|")[1]}`,
    paymentMethod: paymentMode,
    type: "PREVIOUS",
    purpose,
    price_amount: totalIncludingTax,
    quantity: 1,
    total: totalIncludingTax,
  };
}
