// Which records lie on which shelf. What belongs to a business has its id as the scope.
// These are the kinds that several areas use. An area names a kind of its own beside its handlers:
// `const campaignsOf = (store: RecordStore) => store.shelf<Campaign>("campaigns")`.
import type { Booking } from "../contracts/records/Booking.ts";
import type { Branch } from "../contracts/records/Branch.ts";
import type { Business } from "../contracts/records/Business.ts";
import type { CataloguePackage } from "../contracts/records/CataloguePackage.ts";
import type { CommissionPattern } from "../contracts/records/CommissionPattern.ts";
import type { CustomerAttributeConfig } from "../contracts/records/CustomAttributeDefinition.ts";
import type { Customer, RecentCustomer } from "../contracts/records/Customer.ts";
import type { CustomerMessage } from "../contracts/records/CustomerMessage.ts";
import type { ManualTemplate } from "../contracts/records/ManualTemplate.ts";
import type { Member } from "../contracts/records/Member.ts";
import type { Payment } from "../contracts/records/Payment.ts";
import type { Product } from "../contracts/records/Product.ts";
import type { Service } from "../contracts/records/Service.ts";
import type { SettingsDocument } from "../contracts/records/SettingsDocument.ts";
import type { SmartFormResponse, SmartFormTemplate } from "../contracts/records/SmartForm.ts";
import type { Tag } from "../contracts/records/Tag.ts";
import type { RecordStore, Shelf } from "./RecordStore.ts";

interface Records {
  businesses: Business;
  branches: Branch;
  members: Member;
  /** Scoped by the business, or with "|" and a branch behind it. */
  settings: SettingsDocument;
  memberSettings: SettingsDocument;
  customerAttributes: CustomerAttributeConfig;
  formTemplates: SmartFormTemplate;
  formResponses: SmartFormResponse;
  /** Scoped by the business, "|" and a branch. */
  manualTemplates: ManualTemplate;
  /** Scoped by the business, "|" and the customer's communications id. */
  messages: CustomerMessage;
  recentCustomers: RecentCustomer;
  customers: Customer;
  tags: Tag;
  services: Service;
  products: Product;
  packages: CataloguePackage;
  commissionPatterns: CommissionPattern;
  bookings: Booking;
  payments: Payment;
}

/** The kinds that are listed in the order of their names. */
const NAMES: { [Kind in keyof Records]?: (record: Records[Kind]) => string } = {
  customers: ({ customerName = "" }) => customerName,
};

export function shelfOf<Kind extends keyof Records>(store: RecordStore, kind: Kind): Shelf<Records[Kind]> {
  return store.shelf(kind, NAMES[kind]);
}
