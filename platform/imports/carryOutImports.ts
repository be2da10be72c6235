// Started imports go on by themselves to their end, whether or not somebody still asks about them.
import { setImmediate } from "node:timers/promises";
import type { AuditActionKey } from "../../contracts/audit.ts";
import type { ImportRequest, MigrationStep } from "../../contracts/services/ImportCalls.ts";
import { deleteAsset, readStoredFile } from "../assets.ts";
import { addAuditEntry } from "../audit/auditLog.ts";
import type { Caller } from "../Caller.ts";
import type { PlatformTools } from "../defineService.ts";
import type { RecordStore } from "../RecordStore.ts";
import { Refusal } from "../Refusal.ts";
import { shelfOf } from "../shelfOf.ts";
import type { ImportDesk } from "./ImportDesk.ts";
import { importRows, openImportFile } from "./importRows.ts";

export interface ImportClerk extends Pick<PlatformTools, "store" | "now"> {
  businessId: string;
  caller: Caller;
}

/** Has the id of its file, so that there is one for each. */
interface ImportJob extends Pick<ImportRequest, "competitor" | "branchId"> {
  jobId: string;
  status: "processing" | "completed" | "failed";
  startedAt?: number;
  step: MigrationStep & { recordsSuccessful: number; recordsSkipped: number };
}

interface WaitingImport extends Pick<ImportClerk, "businessId" | "caller"> {
  jobId: string;
}

const ROWS_AT_ONCE = 500;

export const jobsOf = (store: RecordStore) => store.shelf<ImportJob>("importJobs");
/** Those that have not ended, whatever business they are for. */
export const waitingImportsOf = (store: RecordStore) => store.shelf<WaitingImport>("waitingImports");

export const readBytes = ({ store, businessId }: ImportClerk, s3Key: string) =>
  readStoredFile(store, businessId, s3Key)?.bytes;

export const openDesk = (clerk: ImportClerk, branchId?: string): ImportDesk => ({
  ...clerk,
  // A rehearsal does not know yet where the records will go.
  branchId: branchId ?? shelfOf(clerk.store, "branches").list(clerk.businessId)[0]?.branchId ?? "",
  known: new Map(),
});

/** Other calls are answered between the parts. A second run, as of another server on the same records, does no harm. */
export async function carryOutImports({ store, now }: Pick<PlatformTools, "store" | "now">): Promise<void> {
  for (;;) {
    await setImmediate();
    const [waiting] = store.isOpen() ? waitingImportsOf(store).list("", { limit: 1 }) : [];
    if (waiting === undefined) return;
    const { jobId, ...who } = waiting;
    const clerk = { store, now, ...who };
    try {
      store.together(() => writeOn(clerk, jobId, importPart));
    } catch (failure) {
      console.error(`[platform] import ${jobId}`, failure);
      const error = "The local platform failed; its console says why";
      store.together(() => writeOn(clerk, jobId, (_, job) => fail(job, error)));
    }
  }
}

function writeOn(
  clerk: ImportClerk,
  jobId: string,
  work: (clerk: ImportClerk, job: ImportJob) => ImportJob,
): void {
  const { store, businessId } = clerk;
  const stored = jobsOf(store).get(businessId, jobId);
  const job = stored?.status === "processing" ? work(clerk, stored) : undefined;
  if (job) jobsOf(store).put(businessId, jobId, job);
  if (job?.status !== "processing") waitingImportsOf(store).remove("", jobId);
}

function importPart(clerk: ImportClerk, job: ImportJob): ImportJob {
  const { competitor, branchId, jobId, startedAt, step } = job;
  try {
    const file = openImportFile(`${competitor}:${step.dataType}`, readBytes(clerk, jobId));
    const done = step.recordsSuccessful + step.recordsSkipped;
    const rows = file.rows.slice(done, done + ROWS_AT_ONCE);
    const desk = { ...openDesk(clerk, branchId), begunAt: done > 0 ? startedAt : undefined };
    const skipped = importRows(desk, { ...file, rows }).length;
    const isDone = done + rows.length === file.rows.length;
    const status = isDone ? "completed" : "processing";
    const next = {
      ...step,
      status,
      recordsTotal: file.rows.length,
      recordsSuccessful: step.recordsSuccessful + rows.length - skipped,
      recordsSkipped: step.recordsSkipped + skipped,
    };
    if (isDone) finish(clerk, jobId, next);
    return { ...job, status, step: next };
  } catch (failure) {
    if (!(failure instanceof Refusal)) throw failure;
    return fail(job, failure.message);
  }
}

const fail = (job: ImportJob, error: string): ImportJob => ({
  ...job,
  status: "failed",
  step: { ...job.step, status: "failed", error },
});

/** The kinds of records whose import has a name of its own in the audit log. */
const AUDITED: Partial<Record<string, AuditActionKey>> = {
  customers: "customer.bulk_create",
  services: "service.bulk_create",
  products: "product.bulk_create",
};

function finish(clerk: ImportClerk, jobId: string, { dataType, recordsSuccessful }: ImportJob["step"]): void {
  // It holds people's names and numbers, and nobody needs it any more.
  deleteAsset(clerk.store, clerk.businessId, jobId);
  const actionKey = AUDITED[dataType];
  if (actionKey && recordsSuccessful > 0) addAuditEntry(clerk, { actionKey, newValue: recordsSuccessful });
}
