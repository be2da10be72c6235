/*
 * Sends one change of a customer's note with the caller's auth headers. Adding, editing and
 * deleting share one path, and `action` tells them apart. The answer may come without a note, so
 * callers that need it have to check.
 */
import type { CustomerNote } from "../../../contracts/records/Customer.ts";
import type { CustomerNoteWrite } from "../../../contracts/services/CatalogueService.ts";
import { getAuthHeaders } from "../../core/identity/getAuthHeaders.ts";
import { catalogueApi } from "../../core/services/serviceClients.ts";
import { takeAnswer } from "../../core/services/takeAnswer.ts";

/** Adding and editing answer the note as it was saved. */
export const callCustomerNote = async ({
  customerId,
  businessId,
  action,
  note,
}: {
  customerId: string;
  businessId: string;
  /**
   * `noteWriter.ts` passes "add", "edit" and "delete".
   */
  action: CustomerNoteWrite["options"]["action"];
  note: CustomerNote;
}): Promise<{ note?: CustomerNote }> =>
  takeAnswer(
    catalogueApi.POST("/b/{businessId}/c/{customerId}/note", {
      params: { path: { businessId, customerId } },
      body: { options: { action }, note },
      headers: await getAuthHeaders(),
    }),
  );
