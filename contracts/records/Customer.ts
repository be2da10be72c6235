import type { Address } from "./Address.ts";
import type { CustomAttributes } from "./CustomAttributeValue.ts";
import type { CustomerHistoryEntry } from "./CustomerHistoryEntry.ts";
import type { CustomerCredit, CustomerVoucher } from "./Redeemables.ts";
import type { TagLabel } from "./Tag.ts";

export interface Customer {
  /** "create" on a record that is not saved yet. */
  customerId: string;
  businessId?: string;
  /** Where the record was last written. */
  branchId?: string;
  customerName?: string;
  /** The business's own code for the customer. */
  reference?: string;
  gender?: "male" | "female" | "nonBinary" | "preferNotToSay";
  /** E.164. */
  customerPhoneNo?: string | null;
  customerEmail?: string;
  /** Unix seconds of 00:00 of the day in the business's zone. */
  birthday?: number | null;
  /** "MM-DD". */
  birthdayMonthDay?: string;
  tags?: string[];
  tagsFull?: TagLabel[];
  note?: string;
  addresses?: CustomerAddress[];
  customAttributes?: CustomAttributes;
  /** What the business owes the customer; below 0 it is the other way round. */
  balance?: number;
  credit?: number;
  rewardPts?: number;
  totalSpentLifeTime?: number;
  signedUpDate?: number;
  lastPaymentDate?: number;
  /** The start of the latest visit, coming ones included, that is neither cancelled nor missed. */
  lastBookingDate?: number;
  /** A last visit of which there is no booking; 0 where it is known that there was none. */
  olderBookingDate?: number;
  lastUpdated?: number;
  credits?: CustomerCredit[];
  vouchers?: CustomerVoucher[];
  notes?: CustomerNote[];
  history?: CustomerHistoryEntry[];
}

export interface CustomerAddress {
  id: string;
  name?: string;
  address?: Address;
}

/** `createdAt` tells a customer's notes apart. */
export interface CustomerNote {
  /** Markup from the comment editor. */
  text?: string;
  image?: string[];
  createdAt?: number;
  updatedAt?: number;
  updatedBy?: string;
}

export interface RecentCustomer {
  customerId: string;
  customerName?: string;
  customerPhoneNo?: string | null;
  customerEmail?: string;
  lastUpdatedAt?: number;
}
