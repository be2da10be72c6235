import type { CATALOGUE_TYPE, VALUE_TYPE } from "../catalogue.ts";
import type {
  ITEM_PURPOSE,
  PAYMENT_LOCATION,
  PAYMENT_PURPOSE,
  PAYMENT_RECORD_VERSION,
  PAYMENT_STATUS,
} from "../payments.ts";
import type { ServiceChoice } from "./Booking.ts";
import type { CataloguePackage } from "./CataloguePackage.ts";
import type { ItemCommission } from "./ItemCommission.ts";
import type { CustomerCredit, CustomerVoucher } from "./Redeemables.ts";
import type { RewardProgram } from "./RewardProgram.ts";
import type { Voucher } from "./Voucher.ts";

/** Amounts are in the main unit of `currency`, times in Unix seconds. */
export interface Payment {
  /** The business id, "|" and the number that people see; "create" on a record that is not saved yet. */
  paymentId: string;
  version?: PAYMENT_RECORD_VERSION;
  businessId?: string;
  branchId?: string;
  bookingId?: string;
  /** The cart that became this payment. */
  cartId?: string;
  /** Sent along with the sale of a booking: the booking's payments as the cart was filled. They are not recorded. */
  knownPaymentIds?: string[];
  /** On the sale of a class: the payer was one of its guests when the cart was filled. She may have left it since. */
  isGuestsOwn?: boolean;
  /** On the sale of a booking: the services with which its bill began. No other was left out at the till. */
  billedServices?: ServiceChoice[];
  status?: PAYMENT_STATUS;
  purpose?: PAYMENT_PURPOSE;
  application?: string;
  paymentLocation?: PAYMENT_LOCATION;
  paymentProvider?: string;
  billPlzId?: string;
  /** The payment date, which people may change. */
  createdAt?: number;
  actualCreatedAt?: number;
  updatedAt?: number;
  currency?: string;

  customerId?: string;
  customerName?: string;
  customerPhoneNo?: string | null;
  customerEmail?: string;
  customerSignature?: string;
  customerSignatureCreatedAt?: number;
  customerMembershipSnapshot?: MembershipSnapshot;

  /** A payment method or the reference of one of the business's own; "MIXED" for several. */
  paymentMode?: string;
  /** The methods of its lines, each once. The service fills it in. */
  paymentModes?: string[];
  payments?: SubPayment[];
  previousPayments?: SubPayment[];
  items?: PaymentItem[];
  billWideDiscounts?: BillWideDiscount[];
  billWideCharges?: BillWideCharge[];
  billWideTaxes?: BillWideTax[];

  totalNetAmount?: number;
  totalDiscountAmount?: number;
  totalChargeAmount?: number;
  totalExcludingTax?: number;
  totalTaxAmount?: number;
  totalIncludingTax?: number;
  rounding?: number;
  totalPayableAmount?: number;
  totalPreviousPaidAmount?: number;

  memberIds?: string[];
  members?: PaymentMember[];
  totalComms?: number;
  commissionPatternId?: string;
  commissionPatternVersion?: number;
  rewardProgramId?: string;
  /** Sent along when an edit chooses another programme. */
  rewardProgram?: RewardProgram;

  note?: string;
  privateNote?: string;
  termsNConditions?: string;
  displayNote?: boolean;

  resourceChanges?: ResourceChange[];
  audit?: PaymentAuditEntry[];

  /** Only on records before version 5. */
  subtotal?: number;
  discount?: number;
  discountAmount?: number;
  otherCharges?: { name?: string; percentage?: number; amount?: number }[];
  taxRate?: number;
  taxAmount?: number;
  amount?: number;
}

/** One of the ways in which a payment was paid. */
export interface SubPayment {
  id: string;
  name?: string;
  paymentMethod?: string;
  type?: "PARTIAL" | "PREVIOUS" | "DEPOSIT";
  purpose?: PAYMENT_PURPOSE;
  /** Who paid a booking's deposit. */
  customerName?: string;
  price_amount?: number;
  quantity?: number;
  total?: number;
  cashTendered?: number;
  cashChange?: number;
  /** The credit that was drawn on; missing for the customer's main credit. */
  redeemCreditId?: string;
  rewardPtsRedempted?: number;
}

export interface PaymentItem {
  id?: string;
  name?: string;
  description?: string;
  classification?: CATALOGUE_TYPE;
  purposeId?: ITEM_PURPOSE;
  variantId?: string;
  variantName?: string;
  unitPrice?: number;
  currency?: string;
  quantity?: number;
  discounts?: PaymentItemDiscount[];
  subtotal?: number;
  totalDiscountAmount?: number;
  totalExcludingTax?: number;
  /** Spelled this way in the records. */
  totalchargeAmount?: number;
  totalTaxAmount?: number;
  charges?: { chargeType?: VALUE_TYPE; chargeRate?: number; chargeAmount?: number }[];
  taxes?: { taxType?: VALUE_TYPE; taxRate?: number; taxAmount?: number }[];
  topUpValue?: number;
  intrinsicValue?: number;
  voucher?: Voucher;
  /** The package as it was sold. Records of older sales lack it. */
  orvellaPackage?: CataloguePackage;
  redeemPackageId?: string;
  tags?: string[];
  staffName?: string;
  notes?: string;

  commission?: ItemCommission;
  commsOverwrite?: boolean;
  itemValueForCommsCalc?: number;
  isOverwrittingItemValueForCommsCalc?: boolean;

  rewardPtsCollectedPerItem?: number;
  isOverwrittingRewardPtsCollectedPerItem?: boolean;
  rewardPtsRedemptedPerItem?: number;
  isOverwrittingRewardPtsRedemptedPerItem?: boolean;

  isAutoAddedComplimentaryItem?: boolean;
  complimentaryFromDiscountId?: string;

  /** Only on records before version 5. */
  total?: number;
  discountAmount?: number;
  discountRate?: number;
  commsType?: string;
  commsValue?: number;
  totalComms?: number;
}

export interface PaymentItemDiscount {
  discountName?: string;
  discountType?: VALUE_TYPE;
  /** Off the whole line. */
  discountAmount?: number;
  /** What the catalogue takes off each unit, until somebody types an amount for the line. */
  discountAmountPerUnit?: number;
  /** In percent, like every rate below. */
  discountRate?: number;
  discountReason?: string;
  discountProgramId?: string;
  discountNature?: "voucher";
  customerVoucherId?: string;
}

export interface BillWideDiscount {
  discountProgramId?: string;
  discountName?: string;
  discountType?: VALUE_TYPE;
  discountAmount?: number;
  discountRate?: number;
  quantity?: number;
  cartItemId?: string;
  discountNature?: "voucher";
  customerVoucherId?: string;
}

export interface BillWideCharge {
  id?: string;
  chargeProgramId?: string;
  chargeType?: VALUE_TYPE;
  chargeName?: string;
  chargeRate?: number;
  chargeAmount?: number;
  quantity?: number;
}

export interface BillWideTax {
  taxName?: string;
  taxType?: VALUE_TYPE;
  taxRate?: number;
  taxAmount?: number;
}

export interface PaymentMember {
  userId: string;
  name?: string;
  userFirstName?: string;
  userLastName?: string;
}

/** The customer's stored value as the payment left it. */
export interface MembershipSnapshot {
  balanceToDate?: number;
  creditToDate?: number;
  rewardPtsToDate?: number;
  activePackages?: (Partial<CustomerCredit> & { creditId?: string })[];
  activeVouchers?: CustomerVoucher[];
}

/** What the payment changed in another record. */
export interface ResourceChange {
  resourceCategory:
    | "customerBalance"
    | "customerCredit"
    | "customerRewardPts"
    | "customerPackage"
    | "productStockCount"
    | "saveForLaterItems";
  resourceId?: string;
  resourceName?: string;
  oldValue?: string | number;
  newValue?: string | number;
  action?: string;
}

export interface PaymentAuditEntry {
  updatedAt?: number;
  updatedBy?: string;
  changes?: { attr: string; old?: string | number; new?: string | number }[];
}
