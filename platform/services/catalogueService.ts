/*
 * Serves the catalogue endpoints by merging three tables of calls with two handlers of its own,
 * for the bulk upload of customers and for customer notes. Both handlers check the caller's rights
 * first and take the user id from that check. They then hand the work to a customer function,
 * together with the store, the ids and the present time.
 */
import { PERMISSION_LEVEL } from "../../contracts/permissions.ts";
import type { CatalogueService } from "../../contracts/services/CatalogueService.ts";
import { addAuditEntry } from "../audit/auditLog.ts";
import { changeNotes } from "../customers/changeNotes.ts";
import { requireCustomers, requireService } from "../customers/customerRights.ts";
import { uploadCustomers } from "../customers/uploadCustomers.ts";
import { defineService } from "../defineService.ts";
import { catalogueItemCalls } from "./catalogueItemCalls.ts";
import { patternCalls } from "./patternCalls.ts";
import { savedCartCalls } from "./savedCartCalls.ts";

export const catalogueService = defineService<CatalogueService>({
  ...catalogueItemCalls,
  ...patternCalls,
  ...savedCartCalls,
  "/b/{businessId}/customers/bulkupload": {
    post({ params: { businessId }, body, caller, store, now }) {
      const { userId } = requireCustomers(caller, businessId, PERMISSION_LEVEL.EDIT);
      const desk = { store, businessId, userId, now: now() };
      // The upload and its audit entry share one `together` call, so the summary that is logged
      // belongs to the same piece of work.
      return store.together(() => {
        const { summary } = uploadCustomers(desk, body.customers);
        const entry = { actionKey: "customer.bulk_create", newValue: summary.successful } as const;
        // An upload that created nobody leaves no audit entry, though its summary is still
        // answered.
        if (summary.successful > 0) addAuditEntry({ store, now, businessId, caller }, entry);
        return { summary };
      });
    },
  },
  "/b/{businessId}/c/{customerId}/note": {
    // Whoever serves a customer may write down what the next one should know.
    post({ params: { businessId, customerId }, body, caller, store, now }) {
      const { userId } = requireService(caller, businessId, PERMISSION_LEVEL.VIEW);
      return { note: changeNotes({ store, businessId, userId, now: now() }, customerId, body) };
    },
  },
});
