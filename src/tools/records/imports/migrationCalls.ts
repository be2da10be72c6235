// How a file goes to the services, and what becomes of it there.
import type {
  ImportRequest,
  ImportSlotRequest,
  ImportValidationRequest,
  MigrationJobStatus,
  MigrationValidationResult,
} from "../../../../contracts/services/ImportCalls.ts";
import { getAuthHeaders } from "../../../core/identity/getAuthHeaders.ts";
import { accountApi } from "../../../core/services/serviceClients.ts";
import { takeBody } from "../../../core/services/takeAnswer.ts";

/**
 * The business is part of the address, so the calls below take it out of what they send as the
 * body.
 */
type InBusiness<Fields> = Fields & { businessId: string };

/**
 * Missing fields become empty strings, which `upload` takes as a failure to get a place for the
 * file.
 */
export async function callGetMigrationUploadUrl({ businessId, ...body }: InBusiness<ImportSlotRequest>) {
  const { presignedUrl = "", s3Key = "" } = await takeBody(
    accountApi.POST("/b/{businessId}/migration/upload-url", {
      params: { path: { businessId } },
      body,
      headers: await getAuthHeaders(),
    }),
  );
  return { presignedUrl, s3Key };
}

/** What a file is goes by the end of its name, written just so. */
const FILE_TYPES = [
  [".xlsx", "application/vnd.openxmlformats-officedocument.spreadsheetml.sheet"],
  [".xls", "application/vnd.ms-excel"],
] as const;

/** The address itself is the permission, so nothing else goes with the file. */
export async function uploadMigrationFile(address: string, file: File, signal: AbortSignal): Promise<void> {
  // "people.xls" goes as Excel. With no ending found the empty list leaves `type` at its default,
  // so "people.txt" goes as CSV.
  const [, type = "text/csv"] = FILE_TYPES.find(([ending]) => file.name.endsWith(ending)) ?? [];
  const { ok, status } = await fetch(address, {
    method: "PUT",
    headers: { "Content-Type": type },
    body: file,
    signal,
  });
  // `fetch` rejects only when no answer comes. Without this check a 403 would pass for a stored
  // file, and its validation would begin.
  if (!ok) throw new Error(`S3 upload failed: ${status}`);
}

export async function callValidateMigrationFile({
  businessId,
  ...body
}: InBusiness<ImportValidationRequest>): Promise<MigrationValidationResult> {
  const result = await takeBody(
    accountApi.POST("/b/{businessId}/migration/validate", {
      params: { path: { businessId } },
      body,
      headers: await getAuthHeaders(),
    }),
  );
  // `upload` reads `errors.length` and `errors[0]`, so the lists have to be there even if the
  // answer leaves them out. An answer without counts reads as a file without rows.
  return {
    totalRows: result.totalRows ?? 0,
    validRecords: result.validRecords ?? 0,
    skippedRows: result.skippedRows ?? [],
    warnings: result.warnings ?? [],
    errors: result.errors ?? [],
    sampleRecords: result.sampleRecords ?? [],
  };
}

/**
 * An empty `jobId` makes `complete` report that the import failed to start.
 */
export async function callStartMigration({ businessId, ...body }: InBusiness<ImportRequest>) {
  const { jobId = "", status = "" } = await takeBody(
    accountApi.POST("/b/{businessId}/migration/start", {
      params: { path: { businessId } },
      body,
      headers: await getAuthHeaders(),
    }),
  );
  return { jobId, status };
}

/**
 * Fills in no defaults. A failed call has to reject, because `findJob` tells a missing job from
 * other failures by what is thrown.
 */
export const callGetMigrationStatus = async (path: {
  businessId: string;
  jobId: string;
}): Promise<MigrationJobStatus> =>
  takeBody(
    accountApi.GET("/b/{businessId}/migration/{jobId}/status", {
      params: { path },
      headers: await getAuthHeaders(),
    }),
  );
