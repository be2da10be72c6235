/*
 * Puts the calls of bookings' fields, campaigns, offers and memberships together into one service,
 * and adds its own for the fields of customers and for changes to what a customer holds. The
 * fields are one document per business, which is read and replaced as a whole. Changes to credits
 * and vouchers are checked for rights here and then carried out by the customers' own modules.
 */
import { randomUUID } from "node:crypto";
import { PERMISSION_LEVEL } from "../../contracts/permissions.ts";
import type { PromotionsService } from "../../contracts/services/PromotionsService.ts";
import { changeCredits } from "../customers/changeCredits.ts";
import { changeVouchers } from "../customers/changeVouchers.ts";
import { requireCustomers } from "../customers/customerRights.ts";
import { defineService } from "../defineService.ts";
import type { RecordStore } from "../RecordStore.ts";
import { Refusal } from "../Refusal.ts";
import { shelfOf } from "../shelfOf.ts";
import { bookingAttributeCalls } from "./bookingAttributeCalls.ts";
import { campaignCalls } from "./campaignCalls.ts";
import { membershipCalls } from "./membershipCalls.ts";
import { offerCalls } from "./offerCalls.ts";
import { requireMember, requireOrgAdmin } from "./rights.ts";

const { EDIT } = PERMISSION_LEVEL;

/**
 * The groups are merged by path, so a path that appears twice would silently take the later
 * handler.
 */
export const promotionsService = defineService<PromotionsService>({
  ...bookingAttributeCalls,
  ...campaignCalls,
  ...offerCalls,
  ...membershipCalls,
  "/business/{businessId}/customer-attribute-config": {
    get({ params: { businessId }, caller, store }) {
      requireMember(caller, businessId);
      return readAttributes(store, businessId);
    },
    put({ params: { businessId }, body, caller, store }) {
      requireOrgAdmin(caller, businessId);
      // An attribute without an id, or with an empty one, is new and gets one; the others keep
      // theirs, so that they can still be addressed.
      const customerAttributesConfig = body.customerAttributesConfig.map((attribute) => ({
        ...attribute,
        attributeId: attribute.attributeId || randomUUID(),
      }));
      // The business's id is both scope and key. The list replaces the stored one, so an attribute
      // missing from the body is gone afterwards.
      return shelfOf(store, "customerAttributes").put(businessId, businessId, { customerAttributesConfig });
    },
  },
  "/business/{businessId}/customer-attributes/{attributeId}": {
    delete({ params: { businessId, attributeId }, caller, store }) {
      requireOrgAdmin(caller, businessId);
      const { customerAttributesConfig: attributes } = readAttributes(store, businessId);
      const left = attributes.filter((attribute) => attribute.attributeId !== attributeId);
      // Equal lengths mean that nothing matched. Refusing here also keeps the document from being
      // written without a change.
      if (left.length === attributes.length) throw new Refusal(404, "Not found");
      shelfOf(store, "customerAttributes").put(businessId, businessId, { customerAttributesConfig: left });
    },
  },
  "/b/{businessId}/c/{customerId}/redeemables/credit": {
    post({ params: { businessId, customerId }, body, caller, store, now }) {
      // Returns the member as well, whose id goes along with the change.
      const { userId } = requireCustomers(caller, businessId, EDIT);
      // The clock is read once, so everything this call changes bears the same time.
      const desk = { store, businessId, userId, now: now() };
      // The whole change runs inside one together call, from the first read of the customer to the
      // last write; a step moved out of it would no longer belong to that unit.
      return store.together(() => changeCredits(desk, customerId, body));
    },
  },
  "/b/{businessId}/c/{customerId}/redeemables/voucher": {
    post({ params: { businessId, customerId }, body, caller, store, now }) {
      // Vouchers need the same level as credits: EDIT for customers, whatever the action,
      // deletions included.
      const { userId } = requireCustomers(caller, businessId, EDIT);
      const desk = { store, businessId, userId, now: now() };
      return store.together(() => changeVouchers(desk, customerId, body));
    },
  },
});

/**
 * A business that has saved no fields yet has an empty list, so reading works at once and a
 * deletion ends in 404.
 */
const readAttributes = (store: RecordStore, businessId: string) =>
  shelfOf(store, "customerAttributes").get(businessId, businessId) ?? { customerAttributesConfig: [] };
