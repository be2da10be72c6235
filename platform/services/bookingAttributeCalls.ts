/*
 * Keeps the booking attributes of a business in a single record under its id, which members may
 * read and org admins may change. A put replaces the whole list, and a delete reads it, drops one
 * entry and writes the rest back.
 */
import { randomUUID } from "node:crypto";
import type { BookingAttributesConfig } from "../../contracts/records/CustomAttributeDefinition.ts";
import type { BookingAttributeCalls } from "../../contracts/services/BookingAttributeCalls.ts";
import type { ServiceHandlers } from "../defineService.ts";
import type { RecordStore } from "../RecordStore.ts";
import { found } from "./found.ts";
import { requireMember, requireOrgAdmin } from "./rights.ts";

export const bookingAttributesOf = (store: RecordStore) =>
  store.shelf<BookingAttributesConfig>("bookingAttributes");

export const bookingAttributeCalls: ServiceHandlers<BookingAttributeCalls> = {
  "/business/{businessId}/booking-attribute-config": {
    get({ params: { businessId }, caller, store }) {
      requireMember(caller, businessId);
      return bookingAttributesOf(store).get(businessId, businessId) ?? { bookingAttributesConfig: [] };
    },
    put({ params: { businessId }, body, caller, store }) {
      requireOrgAdmin(caller, businessId);
      // An attribute without an id, or with an empty one, gets a random one. An id that was sent
      // is kept, so an edited attribute can still be found by it.
      const bookingAttributesConfig = body.bookingAttributesConfig?.map((attribute) => ({
        ...attribute,
        attributeId: attribute.attributeId || randomUUID(),
      }));
      return bookingAttributesOf(store).put(businessId, businessId, { bookingAttributesConfig });
    },
  },
  "/business/{businessId}/booking-attributes/{attributeId}": {
    delete({ params: { businessId, attributeId }, caller, store }) {
      requireOrgAdmin(caller, businessId);
      // No record and a record without a list both count as an empty list.
      const all = bookingAttributesOf(store).get(businessId, businessId)?.bookingAttributesConfig ?? [];
      const deleted = found(all.find((attribute) => attribute.attributeId === attributeId));
      // Compares the entry itself, not its id: if two entries shared an id, only the first would
      // go.
      const bookingAttributesConfig = all.filter((attribute) => attribute !== deleted);
      bookingAttributesOf(store).put(businessId, businessId, { bookingAttributesConfig });
    },
  },
};
