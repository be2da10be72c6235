// The way of one file into the business. It stands outside of any page: a started import is followed to its end.
import i18next from "i18next";
import { createStore } from "zustand/vanilla";
import type {
  MigrationJobStatus,
  MigrationValidationResult,
} from "../../../../contracts/services/ImportCalls.ts";
import { logger } from "../../../core/logging/logger.ts";
import { describeFailure } from "../../../core/services/describeFailure.ts";
import { mayHaveArrived, settleWrite } from "../../../core/services/lostAnswers.ts";
import { isNotFound } from "../../../core/services/takeAnswer.ts";
import { sleep } from "../../../core/values/sleep.ts";
import {
  callGetMigrationStatus,
  callGetMigrationUploadUrl,
  callStartMigration,
  callValidateMigrationFile,
  uploadMigrationFile,
} from "./migrationCalls.ts";
import { forgetStartedImport, keepStartedImport, type StartedImport } from "./startedImports.ts";

export type MigrationPhase =
  ("idle" | "uploading" | "validating" | "review") | ("processing" | "completed" | "failed");

export interface MigrationUploadState {
  phase: MigrationPhase;
  validationResult?: MigrationValidationResult | undefined;
  /** The latest answer about the job. */
  jobStatus?: MigrationJobStatus | undefined;
  /** What to tell the person while it is "failed". */
  error?: string | undefined;
}

export interface MigrationUploadOptions {
  businessId: string;
  /** The system that the file comes from. */
  competitor: string;
  dataType: string;
  /** Where appointments go. */
  branchId?: string | undefined;
  formatVariant?: string | undefined;
  /** Called before the start, and at every end, also where nobody knows what became of the records. */
  refreshLists(): void;
  /** Called at the end of an import, whether or not somebody still looks at this upload. */
  onSuccess(status: MigrationJobStatus, isSeen: boolean): void;
  /** Called in place of showing the error, when nobody looks at this upload any more. */
  onUnseenFailure(error: string): void;
}

const POLL_INTERVAL_MS = 3000;
const MOST_POLLS = 300;
/** For the job of a start whose answer was lost, which may still be on its way. */
const MOST_LOOKS = 5;
const IDLE: MigrationUploadState = {
  phase: "idle",
  validationResult: undefined,
  jobStatus: undefined,
  error: undefined,
};

/** `readOptions` is asked when they are needed, so that the branch is the one that is chosen by then. */
export function createMigrationUpload(readOptions: () => MigrationUploadOptions) {
  const store = createStore<MigrationUploadState>(() => IDLE);
  let stored: { s3Key: string; fileName: string } | undefined;
  /** Aborted as soon as the person turns to something else: what comes later then changes nothing. */
  let turn = new AbortController();
  let isSeen = false;

  function reset(): void {
    turn.abort();
    turn = new AbortController();
    stored = undefined;
    store.setState(IDLE);
  }

  async function upload(file: File): Promise<void> {
    reset();
    const { signal } = turn;
    const show = (state: MigrationUploadState) => {
      if (!signal.aborted) store.setState(state);
    };
    const { businessId, competitor, dataType, formatVariant } = readOptions();
    show({ phase: "uploading" });
    try {
      await requireUnchanged(file);
      const slot = await callGetMigrationUploadUrl({ businessId, fileName: file.name, dataType, competitor });
      if (!slot.presignedUrl || !slot.s3Key) throw new Error(i18next.t("MigrationFailedGetUploadUrl"));
      if (signal.aborted) return;
      await uploadMigrationFile(slot.presignedUrl, file, signal);
      if (signal.aborted) return;
      stored = { s3Key: slot.s3Key, fileName: file.name };
      show({ phase: "validating" });
      const request = { businessId, competitor, s3Key: slot.s3Key, dataType, formatVariant };
      const validationResult = await callValidateMigrationFile(request);
      const { totalRows, validRecords, errors } = validationResult;
      const isUseless = validRecords === 0 && (errors.length > 0 || totalRows === 0);
      const error = isUseless ? (errors[0] ?? i18next.t("MigrationNothingToImport")) : undefined;
      show({ phase: isUseless ? "failed" : "review", validationResult, error });
    } catch (failure) {
      if (signal.aborted) return;
      logger.error("Migration upload/validation failed", failure);
      show({ phase: "failed", error: explain(failure, i18next.t("MigrationUploadFailed")) });
    }
  }

  async function confirm(): Promise<void> {
    if (stored === undefined) {
      store.setState({ phase: "failed", error: i18next.t("MigrationNoUploadedFile") });
      return;
    }
    const { s3Key } = stored;
    const { businessId, competitor, dataType, formatVariant, branchId } = readOptions();
    const files = [{ ...stored, dataType, formatVariant }];
    const [jobId = ""] = s3Key.slice(s3Key.lastIndexOf("/") + 1).split(".");
    const started = { businessId, dataType, s3Key, jobId };
    keepStartedImport(started);
    readOptions().refreshLists();
    await complete(started, () =>
      settleWrite(
        () => callStartMigration({ businessId, competitor, branchId, files }),
        () => findJob(started),
      ),
    );
  }

  /** For an import that was under way when the page was loaded anew. */
  const resume = (started: StartedImport): Promise<void> => complete(started, () => findJob(started));

  async function complete(
    started: StartedImport,
    begin: () => Promise<{ jobId: string } | undefined>,
  ): Promise<void> {
    const { signal } = turn;
    let hasEnded = true;
    store.setState({ phase: "processing" });
    try {
      const { jobId } = (await begin()) ?? {};
      if (!jobId) throw new Error(i18next.t("MigrationFailedToStart"));
      keepStartedImport({ ...started, jobId });
      hasEnded = await follow(jobId, signal);
    } catch (failure) {
      hasEnded = !mayHaveArrived(failure);
      logger.error("Migration start failed", failure);
      fail(
        signal,
        hasEnded ? explain(failure, i18next.t("MigrationFailedToStart")) : i18next.t("MigrationMayBeRunning"),
      );
    } finally {
      if (hasEnded) forgetStartedImport(started);
      readOptions().refreshLists();
    }
  }

  /**
   * Another file may be under way by then: the import goes on, and its end is told all the same. Answers whether it
   * has ended.
   */
  async function follow(jobId: string, signal: AbortSignal): Promise<boolean> {
    const { businessId } = readOptions();
    for (let poll = 0; poll < MOST_POLLS; poll += 1) {
      if (poll > 0) await sleep(POLL_INTERVAL_MS);
      const jobStatus = await callGetMigrationStatus({ businessId, jobId }).catch((failure) =>
        logger.error("Failed to poll migration status", failure),
      );
      if (!jobStatus) continue;
      if (!signal.aborted) store.setState({ jobStatus });
      if (jobStatus.status === "completed" || jobStatus.status === "partial") {
        if (!signal.aborted) store.setState({ phase: "completed" });
        readOptions().onSuccess(jobStatus, isSeen && !signal.aborted);
        return true;
      }
      if (jobStatus.status === "failed") {
        const step = jobStatus.steps?.find(({ status }) => status === "failed");
        fail(signal, step?.error || i18next.t("MigrationFailed"));
        return true;
      }
    }
    fail(signal, `${i18next.t("MigrationTimedOut")}. ${i18next.t("MigrationMayBeRunning")}`);
    return false;
  }

  function fail(signal: AbortSignal, error: string): void {
    if (!signal.aborted) store.setState({ phase: "failed", error });
    if (signal.aborted || !isSeen) readOptions().onUnseenFailure(error);
  }

  return {
    store,
    upload,
    confirm,
    resume,
    reset,
    /** For as long as somebody sees the state. */
    watch() {
      isSeen = true;
      return () => {
        isSeen = false;
      };
    },
  };
}

/** A file that was corrected on the disk since it was chosen cannot be read, which would look like a lost connection. */
async function requireUnchanged(file: File): Promise<void> {
  await file
    .slice(0, 1)
    .arrayBuffer()
    .catch((cause) => {
      throw new Error(i18next.t("FileHasChanged"), { cause });
    });
}

/**
 * A start is never sent twice: nothing obliges a service to take the second for the same import. Answers nothing if
 * there is no such job.
 */
async function findJob({ businessId, jobId }: StartedImport) {
  for (let look = 1; ; look += 1) {
    try {
      await callGetMigrationStatus({ businessId, jobId });
      return { jobId };
    } catch (failure) {
      logger.error("Failed to find a migration whose start was not answered", failure);
      if (look === MOST_LOOKS && isNotFound(failure)) return undefined;
      if (look === MOST_LOOKS) throw failure;
    }
    await sleep(POLL_INTERVAL_MS);
  }
}

const explain = (failure: unknown, otherwise: string): string =>
  Object(failure).message ? describeFailure(failure) : otherwise;
