/*
 * Binds the migration calls of a business to the functions that do the work, each behind the same
 * check for the right to edit the tools. An upload yields an s3Key, which is handed on for
 * checking and for starting; starting yields the jobId by which the status is followed.
 */
import { PERMISSION_LEVEL } from "../../contracts/permissions.ts";
import type { ImportCalls } from "../../contracts/services/ImportCalls.ts";
import type { Caller } from "../Caller.ts";
import type { ServiceHandlers } from "../defineService.ts";
import { requireLevel, requireMember } from "../services/rights.ts";
import { carryOutImports } from "./carryOutImports.ts";
import { followImport, openUpload, startImport, validateFile } from "./importJobs.ts";

export const importCalls: ServiceHandlers<ImportCalls> = {
  "/b/{businessId}/migration/upload-url": {
    post({ params: { businessId }, body, caller, ...tools }) {
      requireImporter(caller, businessId);
      return openUpload(tools, businessId, body);
    },
  },
  "/b/{businessId}/migration/validate": {
    post({ params: { businessId }, body, caller, store, now }) {
      requireImporter(caller, businessId);
      return validateFile({ store, now, businessId, caller }, body);
    },
  },
  "/b/{businessId}/migration/start": {
    post({ params: { businessId }, body, caller, store, now }) {
      requireImporter(caller, businessId);
      // The job and its entry among the waiting imports are written together, so neither can exist
      // without the other.
      const started = store.together(() => startImport({ store, now, businessId, caller }, body));
      // Not awaited, so the answer goes out while the rows are still being imported. It comes
      // after the transaction, when the waiting entry is stored.
      void carryOutImports({ store, now });
      return started;
    },
  },
  "/b/{businessId}/migration/{jobId}/status": {
    get({ params: { businessId, jobId }, caller, store }) {
      requireImporter(caller, businessId);
      return followImport(store, businessId, jobId);
    },
  },
};

/** What a row becomes needs its own right besides, as everywhere. */
function requireImporter(caller: Caller, businessId: string): void {
  requireLevel(requireMember(caller, businessId), "tools", PERMISSION_LEVEL.EDIT);
}
