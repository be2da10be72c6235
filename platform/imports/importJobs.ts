// From an uploaded file to its records: a job that goes on a little each time somebody asks about it.
import { extname } from "node:path";
import type { AuditActionKey } from "../../contracts/audit.ts";
import type {
  ImportRequest,
  ImportSlot,
  ImportSlotRequest,
  ImportValidationRequest,
  MigrationJobStatus,
  MigrationStep,
  MigrationValidationResult,
} from "../../contracts/services/ImportCalls.ts";
import { addAsset, deleteAsset, readStoredFile } from "../assets.ts";
import { addAuditEntry } from "../audit/auditLog.ts";
import type { Caller } from "../Caller.ts";
import type { PlatformTools } from "../defineService.ts";
import type { RecordStore } from "../RecordStore.ts";
import { Refusal } from "../Refusal.ts";
import { found } from "../services/found.ts";
import { shelfOf } from "../shelfOf.ts";
import type { ImportDesk } from "./ImportDesk.ts";
import { importRows, openImportFile, rehearse } from "./importRows.ts";

interface ImportClerk extends Pick<PlatformTools, "store" | "now"> {
  businessId: string;
  caller: Caller;
}

/** Has the id of its file, so that there is one for each. */
interface ImportJob extends Pick<ImportRequest, "competitor" | "branchId"> {
  jobId: string;
  status: "processing" | "completed" | "failed";
  step: MigrationStep & { recordsSuccessful: number; recordsSkipped: number };
}

const ROWS_AT_ONCE = 500;

const jobsOf = (store: RecordStore) => store.shelf<ImportJob>("importJobs");

export function openUpload(
  tools: PlatformTools,
  businessId: string,
  { fileName }: ImportSlotRequest,
): ImportSlot {
  const fileExtension = extname(fileName).slice(1).toLowerCase() || "csv";
  const { presignedUrl, assetId } = addAsset(tools, businessId, { fileType: "text/csv", fileExtension });
  return { presignedUrl, s3Key: `imports/${assetId}.${fileExtension}` };
}

const readBytes = ({ store, businessId }: ImportClerk, s3Key: string) =>
  readStoredFile(store, businessId, s3Key)?.bytes;

export function validateFile(
  clerk: ImportClerk,
  { competitor, dataType, s3Key }: ImportValidationRequest,
): MigrationValidationResult {
  const nothing = {
    totalRows: 0,
    validRecords: 0,
    skippedRows: [],
    warnings: [],
    errors: [],
    sampleRecords: [],
  };
  try {
    const file = openImportFile(`${competitor}:${dataType}`, readBytes(clerk, s3Key));
    const skippedRows = rehearse(clerk.store, () => importRows(openDesk(clerk), file));
    const totalRows = file.rows.length;
    const sampleRecords = file.rows.slice(0, 3).map(({ values }) => values);
    return {
      ...nothing,
      totalRows,
      validRecords: totalRows - skippedRows.length,
      skippedRows,
      sampleRecords,
    };
  } catch (failure) {
    if (!(failure instanceof Refusal)) throw failure;
    return { ...nothing, errors: [failure.message] };
  }
}

const openDesk = (clerk: ImportClerk, branchId?: string): ImportDesk => ({
  ...clerk,
  // A rehearsal does not know yet where the records will go.
  branchId: branchId ?? shelfOf(clerk.store, "branches").list(clerk.businessId)[0]?.branchId ?? "",
  known: new Map(),
});

export function startImport(clerk: ImportClerk, { competitor, branchId, files: [file] }: ImportRequest) {
  const { store, businessId, now } = clerk;
  if (file === undefined) throw new Refusal(400, "There is no file to import");
  const [jobId = ""] = file.s3Key.slice(file.s3Key.lastIndexOf("/") + 1).split(".");
  const started = jobsOf(store).get(businessId, jobId);
  if (started) return { jobId, status: started.status };
  if (readBytes(clerk, file.s3Key) === undefined) throw new Refusal(404, "The file has not been uploaded");
  if (branchId !== undefined) found(shelfOf(store, "branches").get(businessId, branchId));
  const counts = { recordsTotal: 0, recordsSuccessful: 0, recordsFailed: 0, recordsSkipped: 0 };
  const step = { dataType: file.dataType, status: "processing", ...counts };
  jobsOf(store).put(businessId, jobId, { jobId, competitor, branchId, status: "processing", step }, now());
  return { jobId, status: "processing" };
}

export function followImport(clerk: ImportClerk, jobId: string): MigrationJobStatus {
  const { store, businessId } = clerk;
  const job = found(jobsOf(store).get(businessId, jobId));
  if (job.status !== "processing") return toStatus(job);
  return toStatus(jobsOf(store).put(businessId, jobId, continueJob(clerk, job)));
}

const toStatus = ({ status, step }: ImportJob): MigrationJobStatus => ({
  status,
  steps: [step],
  summary: { totalSuccessful: step.recordsSuccessful },
});

function continueJob(clerk: ImportClerk, job: ImportJob): ImportJob {
  const { competitor, branchId, jobId, step } = job;
  try {
    const file = openImportFile(`${competitor}:${step.dataType}`, readBytes(clerk, jobId));
    const done = step.recordsSuccessful + step.recordsSkipped;
    const rows = file.rows.slice(done, done + ROWS_AT_ONCE);
    const skipped = importRows(openDesk(clerk, branchId), { ...file, rows }).length;
    const isDone = done + rows.length === file.rows.length;
    const next = {
      ...step,
      status: isDone ? "completed" : "processing",
      recordsTotal: file.rows.length,
      recordsSuccessful: step.recordsSuccessful + rows.length - skipped,
      recordsSkipped: step.recordsSkipped + skipped,
    };
    if (isDone) finish(clerk, jobId, next);
    return { ...job, status: isDone ? "completed" : "processing", step: next };
  } catch (failure) {
    if (!(failure instanceof Refusal)) throw failure;
    return { ...job, status: "failed", step: { ...step, status: "failed", error: failure.message } };
  }
}

/** The kinds of records whose import has a name of its own in the audit log. */
const AUDITED: Partial<Record<string, AuditActionKey>> = {
  customers: "customer.bulk_create",
  services: "service.bulk_create",
  products: "product.bulk_create",
};

function finish(clerk: ImportClerk, jobId: string, step: ImportJob["step"]): void {
  // It holds people's names and numbers, and nobody needs it any more.
  deleteAsset(clerk.store, clerk.businessId, jobId);
  const actionKey = AUDITED[step.dataType];
  if (actionKey && step.recordsSuccessful > 0) {
    addAuditEntry(clerk, { actionKey, newValue: step.recordsSuccessful });
  }
}
