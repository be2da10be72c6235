// Which records lie on which shelf. What belongs to a business has its id as the scope.
import type { Booking } from "../contracts/records/Booking.ts";
import type { Branch } from "../contracts/records/Branch.ts";
import type { Business } from "../contracts/records/Business.ts";
import type { CataloguePackage } from "../contracts/records/CataloguePackage.ts";
import type { CommissionPattern } from "../contracts/records/CommissionPattern.ts";
import type { Customer } from "../contracts/records/Customer.ts";
import type { Member } from "../contracts/records/Member.ts";
import type { Payment } from "../contracts/records/Payment.ts";
import type { Product } from "../contracts/records/Product.ts";
import type { Service } from "../contracts/records/Service.ts";
import type { SettingsDocument } from "../contracts/records/SettingsDocument.ts";
import type { Tag } from "../contracts/records/Tag.ts";
import type { RecordStore, Shelf } from "./RecordStore.ts";

interface Records {
  businesses: Business;
  branches: Branch;
  members: Member;
  /** Scoped by the business, or with "|" and a branch behind it. */
  settings: SettingsDocument;
  memberSettings: SettingsDocument;
  customers: Customer;
  tags: Tag;
  services: Service;
  products: Product;
  packages: CataloguePackage;
  commissionPatterns: CommissionPattern;
  bookings: Booking;
  payments: Payment;
}

export function shelfOf<Kind extends keyof Records>(store: RecordStore, kind: Kind): Shelf<Records[Kind]> {
  return store.shelf(kind);
}
