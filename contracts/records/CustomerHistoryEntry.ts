import type { CustomAttributeDefinition } from "./CustomAttributeDefinition.ts";

export type CustomerHistoryEntry = CustomerHistoryEntryV1 | CustomerHistoryEntryV2;

export interface CustomerHistoryEntryV1 {
  version?: 1;
  action: string;
  changes?: { attr: string; old?: string | number; new?: string | number }[];
  itemName?: string;
  count?: number;
  items?: { name?: string; count?: number }[];
  paymentId?: string;
  updatedAt?: number;
  updatedBy?: string;
}

export interface CustomerHistoryEntryV2 {
  version: 2;
  eventId: string;
  eventType: string;
  categories?: string[];
  changes?: CustomerHistoryChange[];
  context?: {
    items?: { quantity?: number; name?: string }[];
    paymentId?: string;
    reason?: string;
    /** Signatures and filled forms that gave way to others. */
    attributes?: FilledAttribute[];
  };
  source?: { actorId?: string; actorName?: string };
  createdAt?: number;
}

/** One of the business's own fields, with what a customer holds for it. */
export interface FilledAttribute {
  attribute: CustomAttributeDefinition;
  value: unknown;
}

export interface CustomerHistoryChange {
  category: string;
  /** Anything but "increment" is a decrease. */
  changeType?: string;
  before?: Record<string, string | number>;
  after?: Record<string, string | number>;
  delta?: { amount?: number; unit?: string };
}
