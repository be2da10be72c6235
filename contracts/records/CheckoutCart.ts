// The sale in progress. A saved cart is this document as it stands. Amounts are in the currency's main unit,
// percentages run from 0 to 100, times are Unix seconds.
import type { VALUE_TYPE } from "../catalogue.ts";
import type { Booking, BookingCustomer, ServiceChoice } from "./Booking.ts";
import type { CommissionPattern } from "./CommissionPattern.ts";
import type { Customer } from "./Customer.ts";
import type { COMMISSION_SPLIT_TYPE } from "./ItemCommission.ts";
import type { Member } from "./Member.ts";
import type {
  BillWideCharge,
  BillWideDiscount,
  BillWideTax,
  Payment,
  PaymentItem,
  PaymentItemDiscount,
  SubPayment,
} from "./Payment.ts";
import type { Product } from "./Product.ts";
import type { CustomerVoucher } from "./Redeemables.ts";
import type { RewardProgram } from "./RewardProgram.ts";
import type { Service } from "./Service.ts";
import type { Discount } from "./Voucher.ts";

/** Name and programme id of the manual bill discount, and the name of a line's own discount. Also a text key. */
export const CUSTOM_DISCOUNT_NAME = "CustomDiscount";
/** Name of the cart's tax. Also a text key. */
export const CUSTOM_TAX_NAME = "CustomTax";
/** Stands for the customer's main credit in a `CreditSelection`. */
export const MAIN_CREDIT_ID = "main";

export interface CheckoutCart {
  cartId: string;
  items: CartItem[];
  tax: BillFigure;
  /** By charge id. */
  otherCharges?: Record<string, BillWideCharge>;
  /** The manual bill discount. */
  discount: BillFigure;
  discountPrograms?: DiscountProgramEntry[];
  note?: string;
  privateNote?: string;
  termsNConditions?: string;
  displayNote: boolean;
  displayTermsNConditions: boolean;
  /** What the settings gave for these six fields. Where one differs, somebody has changed it by hand. */
  settingsApplied?: SaleDefaults;
  /** Becomes the payment's `createdAt`. */
  checkoutDate: number;
  /** The payment lines entered so far, one for each id. */
  payments: SubPayment[];
  /** Credit that pays the whole bill; it becomes lines when the sale is recorded. */
  creditSelections?: CreditSelection[];
  linkedBooking: Booking | null;
  /** For whom it was opened, though somebody else may pay. */
  linkedGuest?: BookingCustomer;
  /** The services with which the booking, or the voided sale of which it is a copy, has filled it. */
  billedServices?: ServiceChoice[];
  /** The booking's paid deposits. */
  paymentsFromLinkedBooking: SubPayment[] | null;
  /** Always null; kept in the record. */
  selectedOffsettingBookingPayments: SubPayment[] | null;
  /** Only name and contacts, until the whole record has been read. */
  customer?: Customer;
  servingMembers?: ServingMember[];
  commissionPattern: CommissionPattern | null;
  /** By the cashier, who may have taken it off as well. Otherwise it is the business's default. */
  isCommissionPatternChosen?: boolean;
  rewardProgram: RewardProgram | null;
  evaluatedCart: EvaluatedCart;
  submittedPayment: Payment | null;
}

export type SaleDefaults = Pick<
  CheckoutCart,
  "tax" | "otherCharges" | "note" | "termsNConditions" | "displayNote" | "displayTermsNConditions"
>;

interface BillFigure {
  type: VALUE_TYPE;
  percentage?: number;
  value?: number;
}

/** A member, or only id and name where no member's record is known. */
export interface ServingMember extends Partial<Member> {
  userId: string;
  name?: string;
}

export interface CartItem extends PaymentItem {
  cartItemId: string;
  /** The record that the line was built from. */
  service?: Service;
  product?: Product;
  /** It came into the cart with the linked booking. */
  isBooked?: boolean;
  commissionSplitType?: COMMISSION_SPLIT_TYPE;
}

export type CartItemDiscount = PaymentItemDiscount;

/** A discount, or a voucher of the customer, that is applied to the sale. */
export interface DiscountProgramEntry {
  type: "discount" | "voucher";
  /** Identifies the entry; it is not the id of a line. */
  cartItemId: string;
  discount?: Discount;
  voucher?: CustomerVoucher;
  customerVoucherId?: string;
  /** Stays true. Why an entry does not apply stands in `cartErrorMessages`. */
  valid: boolean;
  quantity?: number;
}

export interface CreditSelection {
  /** `MAIN_CREDIT_ID` or a `customerCreditId`. */
  creditId: string;
  amount: number;
}

/** Every amount is a whole number of cents. The optional ones are absent until the cart is evaluated. */
export interface EvaluatedCart {
  totalNetAmount: number;
  /** The part of it that discounts on the bill can lower. */
  discountableAmount?: number;
  totalDiscountAmount: number;
  totalChargeAmount: number;
  /** Net less discounts plus charges. */
  totalExcludingTax: number;
  /** What of it bears neither tax nor charges. */
  taxFreeAmount?: number;
  totalTaxAmount: number;
  /** With the tax, less the deposits. */
  totalIncludingTax: number;
  totalPayableAmount: number;
  billWideDiscounts: BillWideDiscount[];
  billWideCharges?: BillWideCharge[];
  billWideTaxes?: BillWideTax[];
  rounding?: number;
  totalPreviousPaidAmount?: number;
  totalPaidAmount?: number;
  totalUnpaidAmount?: number;
  rewardPtsCollected?: number;
  /** A part of the sum could not be worked out. */
  isIncomplete?: boolean;
  /** Why an offer gives nothing, by the `cartItemId` of its entry. */
  cartErrorMessages?: Record<string, string>;
  cartWarningMessages?: Record<string, string>;
  /** What offers for an item or a tag take off single lines, by the line's `cartItemId`. */
  lineOffers?: Record<string, { amount: number; freeUnits: number; offerIds: string[] }>;
}
