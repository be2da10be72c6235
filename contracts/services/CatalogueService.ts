import type { CustomerNote } from "../records/Customer.ts";
import type { CatalogueItemCalls } from "./CatalogueItemCalls.ts";
import type { PatternCalls } from "./PatternCalls.ts";
import type { SavedCartCalls } from "./SavedCartCalls.ts";

/** A customer as a file or an address book has it: all texts. */
export interface CustomerUploadRow {
  name: string;
  phoneNumber?: string;
  email?: string;
  /** "DD/MM/YYYY". */
  birthday?: string;
  gender?: string;
  balance?: string;
  credit?: string;
  rewardPts?: string;
}

export interface CustomerUploadAnswer {
  /** Customers whose phone number was there already count as `existing` alone. */
  summary?: { successful?: number; failed?: number; existing?: number };
}

export interface CustomerNoteWrite {
  options: { action: "add" | "edit" | "delete" };
  note: CustomerNote;
}

export interface CatalogueService extends CatalogueItemCalls, PatternCalls, SavedCartCalls {
  "/b/{businessId}/customers/bulkupload": {
    post: { body: { customers: CustomerUploadRow[] }; answer: CustomerUploadAnswer };
  };
  "/b/{businessId}/c/{customerId}/note": {
    post: { body: CustomerNoteWrite; answer: { note?: CustomerNote } };
  };
}
