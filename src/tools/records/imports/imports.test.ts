/*
 * Drives the real upload machine and the format tables, with only the auth headers and `fetch`
 * replaced. A test says through `answer` what the services reply, builds a machine with spies
 * through `open`, then runs `upload` and `confirm` and reads the store. `answer` has to come
 * first, as the machine asks as soon as `upload` runs. Nothing is translated, so expected errors
 * are text keys unless a service or a thrown error supplied the words.
 */
import { randomUUID } from "node:crypto";
import { openAsBlob, rmSync, writeFileSync } from "node:fs";
import { tmpdir } from "node:os";
import { join } from "node:path";
import i18next from "i18next";
import { afterEach, beforeAll, expect, test, vi } from "vitest";
import { createMigrationUpload } from "./createMigrationUpload.ts";
import { MIGRATION_FORMATS } from "./MIGRATION_FORMATS.ts";
import {
  getEnabledMigrationSources,
  getMigrationDataTypesOf,
  getMigrationFormat,
  isMigrationDataTypeSupported,
} from "./migrationSupport.ts";

vi.mock("../../../core/identity/getAuthHeaders.ts", () => ({ getAuthHeaders: async () => ({}) }));
// In "cimode" `t` gives back the key itself. `void` keeps the result of `init` from Vitest, which
// would take a returned function for a teardown.
beforeAll(() => void i18next.init({ lng: "cimode" }));
afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllGlobals();
});

test("every kind of records that a system offers has a format, and no other", () => {
  const sources = getEnabledMigrationSources();
  expect(sources.map(({ id }) => id)).toEqual(["fresha", "tunai", "ebteq", "aoikumo", "generic"]);
  // Built like the keys that `getMigrationFormat` looks up, such as "tunai:products". Comparing
  // both sorted lists finds a missing format as well as a surplus one.
  const offered = sources.flatMap(({ id, supportedDataTypes }) =>
    supportedDataTypes.map((dataType) => `${id}:${dataType}`),
  );
  expect(Object.keys(MIGRATION_FORMATS).toSorted()).toEqual(offered.toSorted());
  expect(getMigrationDataTypesOf("other")).toEqual([]);
  // "Fresha" is the name and "fresha" the id: a difference in case alone finds no source.
  expect(isMigrationDataTypeSupported("Fresha", "customers")).toBe(false);
  const { rows = [] } = getMigrationFormat("tunai", "customerRedeemableCredits")?.example ?? {};
  expect(rows[1]).toEqual({
    Member: "",
    "Member Phone Number": "",
    Voucher: expect.stringMatching(/ \(P\)$/),
    "Voucher Balance": 3,
  });
});

/**
 * Some valid records and no errors lead to "review"; the call itself fills in the missing lists.
 */
const REVIEWED = { totalRows: 2, validRecords: 2 };

/**
 * An object is sent as JSON with status 200. A function can refuse, reject, wait, or reply
 * differently from call to call.
 */
type Answer = object | (() => Promise<Response> | Response);

/** Answers each call by the end of its address, and lists what was asked. */
function answer(answers: Record<string, Answer>) {
  // "status" has no default answer, so a test whose import gets as far as a job has to bring one.
  const asked: Request[] = [];
  const all: Record<string, Answer> = {
    "upload-url": { presignedUrl: "https://store.test/file", s3Key: "k" },
    file: () => new Response(null),
    validate: REVIEWED,
    start: { jobId: "j" },
    ...answers,
  };
  vi.stubGlobal("fetch", async (input: Request | string, init?: RequestInit) => {
    // The calls may come as a `Request` or as an address with its options; this makes one kind of
    // both, so that address and body can be read later.
    const request = new Request(input, init);
    asked.push(request);
    const found = all[request.url.split("/").at(-1) ?? ""];
    return typeof found === "function" ? found() : Response.json(found);
  });
  // Filters anew whenever it is asked, so one lister can count in the middle of an import and
  // again at its end.
  return (name: string) => asked.filter(({ url }) => url.endsWith(`/${name}`));
}

/**
 * Nobody watches this machine until a test calls `watch`, so a failure is also told to
 * `onUnseenFailure`.
 */
function open(branchId?: string) {
  const onSuccess = vi.fn();
  const onUnseenFailure = vi.fn();
  const refreshLists = vi.fn();
  const options = { businessId: "b", competitor: "generic", dataType: "customers", branchId };
  const machine = createMigrationUpload(() => ({ ...options, onSuccess, onUnseenFailure, refreshLists }));
  return { ...machine, onSuccess, onUnseenFailure, refreshLists };
}

const FILE = new File(["name\nAnn\nBo"], "people.csv");

test("a job that never ends is asked about 300 times, and may go on", async () => {
  vi.useFakeTimers();
  // The sixth poll rejects. It is logged and passed over, yet still counts as one of the 300.
  let failures = 0;
  const listAsked = answer({
    // A single failure ends nothing.
    status: () =>
      failures++ === 5 ? Promise.reject(new TypeError("Offline")) : Response.json({ status: "?" }),
  });
  const { upload, confirm, store, onSuccess, refreshLists } = open("bangsar");
  await upload(FILE);
  expect(store.getState()).toMatchObject({ phase: "review", validationResult: REVIEWED });
  // Not awaited here: it sleeps on the fake clock, which moves only through the lines below.
  const confirmation = confirm();
  // The first poll comes at once and poll n after (n - 1) * 3000 ms. One millisecond before
  // 897,000 there have been 299, and the last is still due.
  await vi.advanceTimersByTimeAsync(299 * 3000 - 1);
  expect(listAsked("status")).toHaveLength(299);
  expect(store.getState().phase).toBe("processing");
  await vi.advanceTimersByTimeAsync(10_000);
  await confirmation;
  expect(listAsked("status")).toHaveLength(300);
  expect(store.getState()).toMatchObject({
    phase: "failed",
    error: "MigrationTimedOut. MigrationMayBeRunning",
  });
  expect(onSuccess).not.toHaveBeenCalled();
  // Before the start and at the end: whoever looks into them sees what has arrived, and does not import it again.
  expect(refreshLists).toHaveBeenCalledTimes(2);
  // The business goes into the address and not the body, and JSON drops the undefined
  // `formatVariant`.
  expect(await listAsked("start")[0]?.json()).toEqual({
    competitor: "generic",
    branchId: "bangsar",
    files: [{ s3Key: "k", fileName: "people.csv", dataType: "customers" }],
  });
});

/**
 * A refusal is an answer: the row with the refused start expects its message, not
 * "MigrationMayBeRunning".
 */
const refuse = (message: string) => () => Response.json({ message }, { status: 400 });
const REJECTED = { totalRows: 3, validRecords: 0, errors: ["No names"] };

// Each row changes one answer and leaves the others at their defaults. An empty object stands for
// missing fields: `{}` from the validation becomes 0 rows and 0 valid records, hence
// "MigrationNothingToImport".
test.each<[string, Record<string, Answer>, string]>([
  ["no place for the file", { "upload-url": {} }, "MigrationFailedGetUploadUrl"],
  ["a refused file", { file: () => new Response(null, { status: 403 }) }, "S3 upload failed: 403"],
  ["a refused validation", { validate: refuse("Not today") }, "Not today"],
  ["an empty validation", { validate: () => new Response("") }, "ServicesNotReached"],
  ["a file without rows", { validate: {} }, "MigrationNothingToImport"],
  ["a file with errors only", { validate: REJECTED }, "No names"],
  ["a refused start", { start: refuse("Not today") }, "Not today"],
  ["a start without a job", { start: {} }, "MigrationFailedToStart"],
  [
    "a failed job",
    { status: { status: "failed", steps: [{ status: "failed", error: "No room" }] } },
    "No room",
  ],
])("%s ends in its reason", async (_name, answers, error) => {
  answer(answers);
  const { upload, confirm, store } = open();
  await upload(FILE);
  // Confirming after a failed upload would replace the error under test with
  // "MigrationNoUploadedFile", and after a failed validation it would start the import.
  if (store.getState().phase === "review") await confirm();
  expect(store.getState()).toMatchObject({ phase: "failed", error });
});

test("a file that was corrected on the disk since it was chosen has to be chosen again", async () => {
  const listAsked = answer({});
  const path = join(tmpdir(), randomUUID());
  writeFileSync(path, "name\nAnn");
  // The blob reads from the disk only when asked, and Node refuses once the file differs from what
  // it was when opened.
  const file = new File([await openAsBlob(path)], "people.csv");
  writeFileSync(path, "name\nAnn\nBo");
  const { upload, store } = open();
  await upload(file);
  // Comes before the expectations, so that a failing one leaves no file behind.
  rmSync(path);
  expect(store.getState()).toMatchObject({ phase: "failed", error: "FileHasChanged" });
  expect(listAsked("upload-url")).toEqual([]);
});

test("a start is sent once: after a lost answer its job is looked for, and may be running if there is none", async () => {
  vi.useFakeTimers();
  const notFound = () => Response.json({}, { status: 404 });
  // The first look finds nothing and the second finds the job. With the list used up, the poll
  // that follows hears "completed".
  const looks = [notFound, () => Response.json({ status: "processing" })];
  const listAsked = answer({
    "upload-url": { presignedUrl: "https://store.test/file", s3Key: "imports/f1.csv" },
    start: () => new Response(null, { status: 504 }),
    status: () => looks.shift()?.() ?? Response.json({ status: "completed" }),
  });
  const { upload, confirm, store, refreshLists } = open();
  async function importFile() {
    await upload(FILE);
    const confirmation = confirm();
    // Longer than the four waits of 3 seconds between the five looks of `findJob`.
    await vi.advanceTimersByTimeAsync(60_000);
    await confirmation;
  }
  await importFile();
  expect(store.getState().phase).toBe("completed");
  expect(listAsked("start")).toHaveLength(1);
  // The job is looked for under the name of its file, without folder and ending: "imports/f1.csv"
  // gives "f1".
  expect(listAsked("status")[0]?.url).toMatch(/\/f1\/status$/);

  // Takes the place of the first answers and counts from zero. Now no look finds a job, and the
  // import is not declared ended.
  const listAskedNext = answer({
    start: () => Promise.reject(new TypeError("Offline")),
    status: notFound,
  });
  await importFile();
  expect(store.getState()).toMatchObject({ phase: "failed", error: "MigrationMayBeRunning" });
  expect(listAskedNext("start")).toHaveLength(1);
  // Two for each of the two imports, since the lists are refreshed at a failed end too.
  expect(refreshLists).toHaveBeenCalledTimes(4);
});

test("another file drops the answers about the one before, but a started import is told to its end", async () => {
  // Held back by the test, so that it decides what happens before the answer arrives.
  const late = Promise.withResolvers<Response>();
  const ended = Promise.withResolvers<Response>();
  answer({ validate: () => late.promise, status: () => ended.promise });
  const { upload, confirm, reset, store, onSuccess, onUnseenFailure } = open();
  const first = upload(FILE);
  // The reset has to fall after the validation was sent, or the late answer would not be tried.
  await vi.waitFor(() => expect(store.getState().phase).toBe("validating"));
  reset();
  late.resolve(Response.json(REVIEWED));
  await first;
  expect(store.getState()).toMatchObject({ phase: "idle", validationResult: undefined });
  // The reset also forgot the stored file, so there is nothing to confirm.
  await confirm();
  expect(store.getState().error).toBe("MigrationNoUploadedFile");

  answer({ status: () => ended.promise });
  await upload(FILE);
  // Runs as far as its first wait before `reset` is called, and so holds the signal that `reset`
  // aborts. The import goes on, but no longer touches the store.
  const confirmation = confirm();
  reset();
  ended.resolve(Response.json({ status: "partial" }));
  await confirmation;
  expect(store.getState().phase).toBe("idle");
  // "partial" counts as a success, and `false` says that nobody sees this upload any more.
  expect(onSuccess).toHaveBeenCalledWith({ status: "partial" }, false);
  expect(onUnseenFailure).not.toHaveBeenCalled();
});

test("whoever has left the page hears of a failed import", async () => {
  answer({ status: { status: "failed" } });
  const { upload, confirm, watch, onUnseenFailure } = open();
  const leave = watch();
  await upload(FILE);
  // Leaving aborts nothing: the store still turns to "failed", and the failure is told besides.
  // Without a failed step in the answer the general text is used.
  leave();
  await confirm();
  expect(onUnseenFailure).toHaveBeenCalledExactlyOnceWith("MigrationFailed");
});
