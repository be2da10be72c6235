// What the calls do with a file that is to be imported.
import { extname } from "node:path";
import type {
  ImportRequest,
  ImportSlot,
  ImportSlotRequest,
  ImportValidationRequest,
  MigrationJobStatus,
  MigrationValidationResult,
} from "../../contracts/services/ImportCalls.ts";
import { addAsset } from "../assets.ts";
import type { PlatformTools } from "../defineService.ts";
import type { RecordStore } from "../RecordStore.ts";
import { Refusal } from "../Refusal.ts";
import { found } from "../services/found.ts";
import { shelfOf } from "../shelfOf.ts";
import { type ImportClerk, jobsOf, openDesk, readBytes, waitingImportsOf } from "./carryOutImports.ts";
import { importRows, listLeftOut, openImportFile, rehearse } from "./importRows.ts";

export function openUpload(
  tools: PlatformTools,
  businessId: string,
  { fileName }: ImportSlotRequest,
): ImportSlot {
  // "records.CSV" gives "csv", and so does a name without an extension.
  const fileExtension = extname(fileName).slice(1).toLowerCase() || "csv";
  const { presignedUrl, assetId } = addAsset(tools, businessId, { fileType: "text/csv", fileExtension });
  // The asset's id is the file name within the key, and startImport takes it out again as the id
  // of the job.
  return { presignedUrl, s3Key: `imports/${assetId}.${fileExtension}` };
}

export function validateFile(
  clerk: ImportClerk,
  { competitor, dataType, s3Key }: ImportValidationRequest,
): MigrationValidationResult {
  // The answer for a file that is refused whole; a readable file overwrites all of it but the
  // errors.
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
    // The rows are really imported and then rolled back, so a row that clashes with an earlier one
    // of the same file is found too.
    const skippedRows = rehearse(clerk.store, () => importRows(openDesk(clerk), file));
    const totalRows = file.rows.length;
    const leftOut = listLeftOut(file);
    const { warning } = file.format;
    const sampleRecords = file.rows.slice(0, 3).map(({ values }) => values);
    return {
      ...nothing,
      totalRows,
      validRecords: totalRows - skippedRows.length,
      skippedRows,
      warnings: [
        ...(leftOut.length > 0 ? [`These columns will be left out: ${leftOut.join(", ")}`] : []),
        ...(warning ? [warning] : []),
      ],
      sampleRecords,
    };
  } catch (failure) {
    // Only a Refusal is an answer for the user. Anything else is a failure of the program and goes
    // on up.
    if (!(failure instanceof Refusal)) throw failure;
    return { ...nothing, errors: [failure.message] };
  }
}

/**
 * Takes the first file alone, and only writes down what is to be done; carryOutImports does it
 * later.
 */
export function startImport(clerk: ImportClerk, { competitor, branchId, files: [file] }: ImportRequest) {
  const { store, businessId, caller, now } = clerk;
  if (file === undefined) throw new Refusal(400, "There is no file to import");
  // "imports/abc.csv" gives "abc". The same upload thus gives the same job each time, and a second
  // start finds it below and answers with its status instead of importing twice.
  const [jobId = ""] = file.s3Key.slice(file.s3Key.lastIndexOf("/") + 1).split(".");
  const started = jobsOf(store).get(businessId, jobId);
  if (started) return { jobId, status: started.status };
  if (readBytes(clerk, file.s3Key) === undefined) throw new Refusal(404, "The file has not been uploaded");
  if (branchId !== undefined) found(shelfOf(store, "branches").get(businessId, branchId));
  const counts = { recordsTotal: 0, recordsSuccessful: 0, recordsFailed: 0, recordsSkipped: 0 };
  const step = { dataType: file.dataType, status: "processing", ...counts };
  const job = { jobId, competitor, branchId, status: "processing", startedAt: now(), step } as const;
  // followImport reads this record, while the waiting entry next to it keeps the caller for whom
  // the rows are imported later. The two belong in one transaction, which the calling handler
  // opens.
  jobsOf(store).put(businessId, jobId, job, job.startedAt);
  waitingImportsOf(store).put("", jobId, { jobId, businessId, caller }, now());
  return { jobId, status: "processing" };
}

export function followImport(store: RecordStore, businessId: string, jobId: string): MigrationJobStatus {
  // A job has one step, as it has one file, so the summary is taken from that step alone.
  const { status, step } = found(jobsOf(store).get(businessId, jobId));
  return { status, steps: [step], summary: { totalSuccessful: step.recordsSuccessful } };
}
