/*
 * Checks what the logger hands to a reporter, by connecting one that writes its calls down instead
 * of sending them. Before each test the shared report line gets a fresh recorder and the clock is
 * faked; a test then logs something, moves the time where a duration matters and compares the list
 * of calls. One test connects a reporter that throws, and the last one uses a report line of its
 * own that has no client at first.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import type { ErrorReporter } from "./ErrorReporter.ts";
import { createReportLine, reportLine } from "./errorReporting.ts";
import { logger } from "./logger.ts";

type Call = [operation: string, ...values: unknown[]];

/**
 * The methods push their name and arguments onto one list, so it also shows the order across
 * methods: setTag("a", "1") becomes ["tag", "a", "1"].
 */
function recordCalls(): { reporter: ErrorReporter; calls: Call[] } {
  const calls: Call[] = [];
  const record =
    (operation: string) =>
    (...values: unknown[]) =>
      void calls.push([operation, ...values]);
  const reporter: ErrorReporter = {
    captureMessage: record("message"),
    captureException: record("exception"),
    setUser: record("user"),
    addBreadcrumb: record("breadcrumb"),
    setMeasurement: record("measurement"),
    setContext: record("context"),
    setTag: record("tag"),
  };
  return { reporter, calls };
}

let calls: Call[];

beforeEach(() => {
  // The fake timers replace Date as well, so the durations that the logger takes from Date.now()
  // grow only when a test moves the clock.
  vi.useFakeTimers();
  const recorder = recordCalls();
  calls = recorder.calls;
  reportLine.connect(recorder.reporter);
});
afterEach(() => void vi.useRealTimers());

const first = new Error("first");
const second = new Error("second");

test.each<[string, () => void, Call[]]>([
  ["info and debug report nothing", () => [logger.info("a", first), logger.debug("b")], []],
  ["a warning alone", () => logger.warn("text"), [["message", "text", { level: "warning" }]]],
  [
    "a warning with a value and tags",
    () => logger.warn("text", 1, { tags: { a: "b" } }),
    [["message", "text", { level: "warning", extra: { args: [1] }, tags: { a: "b" } }]],
  ],
  [
    "an object without a context key is an ordinary value",
    () => logger.warn("text", { id: 1 }),
    [["message", "text", { level: "warning", extra: { args: [{ id: 1 }] } }]],
  ],
  ["an error alone", () => logger.error(first), [["exception", first, { extra: { message: "first" } }]]],
  [
    "of two errors the last, with what the context adds",
    () =>
      logger.error("t", first, 7, second, { extra: { args: "own" }, fingerprint: ["f"], user: { id: "u" } }),
    [
      ["exception", second, { extra: { message: "t", args: "own" }, fingerprint: ["f"] }],
      ["user", { id: "u" }],
    ],
  ],
  ["an error text alone", () => logger.error("text"), [["message", "text", { level: "error", extra: {} }]]],
  [
    "a fatal failure that is no error",
    () => logger.fatal("text", "why", { tags: { a: "b" } }),
    [["message", "text", { level: "fatal", extra: { error: "why" }, tags: { a: "b" } }]],
  ],
  ["a tag becomes text", () => logger.setTag("branch", 5), [["tag", "branch", "5"]]],
])("%s", (_name, log, reports) => {
  log();
  expect(calls).toEqual(reports);
});

test("a transaction is measured when it took more than a second", () => {
  // The limit itself is not slow yet: 1000 ms must give no measurement, 1001 ms must give one.
  for (const duration of [1000, 1001]) {
    const handle = logger.startTransaction({ name: `took ${duration}`, op: "load" });
    vi.advanceTimersByTime(duration);
    logger.finishTransaction(handle);
  }
  // The start of a transaction may return null, and finishing that must do nothing.
  logger.finishTransaction(null);
  expect(calls.filter(([operation]) => operation === "measurement")).toEqual([
    ["measurement", "took 1001", 1001, "millisecond"],
  ]);
});

test("an API call warns above three seconds, and its failure is reported and stays the caller's", async () => {
  // The call moves the fake clock by its own duration. advanceTimersByTime returns vi, which is
  // truthy, so the && hands the duration on as the result.
  const call = (duration: number) =>
    logger.trackApiCall(`/${duration}`, async () => vi.advanceTimersByTime(duration) && duration, {
      tags: { area: "x" },
    });
  await call(3000);
  await call(3001);
  await expect(logger.trackApiCall("/broken", () => Promise.reject(first))).rejects.toBe(first);
  // Breadcrumbs are left out because every tracked call writes one at its start. The call of 3000
  // ms leaves nothing here, and the broken one fails at once, hence its duration of 0.
  expect(calls.filter(([operation]) => operation !== "breadcrumb")).toEqual([
    [
      "message",
      "Slow API response: /3001",
      { level: "warning", tags: { endpoint: "/3001", area: "x" }, extra: { duration: 3001 } },
    ],
    [
      "exception",
      first,
      { tags: { endpoint: "/broken" }, extra: { message: "API call failed: /broken", duration: 0 } },
    ],
  ]);
});

test("a reporter that fails never disturbs the page", () => {
  const { reporter } = recordCalls();
  reporter.captureException = () => {
    throw new Error("broken client");
  };
  reportLine.connect(reporter);
  expect(() => logger.error("text", first)).not.toThrow();
});

test("what is reported before the client arrives is sent after, in order", () => {
  const { reporter, calls: sent } = recordCalls();
  const line = createReportLine(true);
  // Two reports are made before connect and one after it.
  line.send((client) => client.setTag("a", "1"));
  line.send((client) => client.captureMessage("early", {}));
  line.connect(reporter);
  line.send((client) => client.setTag("b", "2"));
  expect(sent).toEqual([
    ["tag", "a", "1"],
    ["message", "early", {}],
    ["tag", "b", "2"],
  ]);
});
