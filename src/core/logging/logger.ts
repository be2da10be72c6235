// Where every module writes its warnings, errors, breadcrumbs and timings. Nothing here throws, so a failure
// path may log without a guard of its own.
import type { Breadcrumb, ReportDetails, ReportedUser } from "./ErrorReporter.ts";
import { reportLine } from "./errorReporting.ts";

/** The last argument of a report may say more about it. */
export interface LogContext {
  /**
   * These win over the endpoint tag that trackApiCall sets.
   */
  tags?: Record<string, string>;
  extra?: Record<string, unknown>;
  fingerprint?: string[];
  user?: ReportedUser;
}

export interface TransactionHandle {
  name: string;
  /** Milliseconds since 1970. */
  startTime: number;
}

const SLOW_TRANSACTION_MS = 1000;
const SLOW_API_CALL_MS = 3000;

/**
 * Holds no state of its own: what the reports share lives in reportLine, and the start of a
 * transaction in the handle that its caller keeps.
 */
export class Logger {
  info(..._values: unknown[]): void {}

  debug(..._values: unknown[]): void {}

  warn(message: unknown, ...values: unknown[]): void {
    quietly(() => {
      const { args, context } = splitContext(values);
      // Without values and without an extra in the context the key is left out altogether. The
      // context is spread last, so an args of its own replaces the values.
      const extra = args.length > 0 || context.extra ? { ...namedArgs(args), ...context.extra } : undefined;
      sendMessage(String(message), { level: "warning", ...(extra && { extra }) }, context);
    });
  }

  error(message: unknown, ...values: unknown[]): void {
    quietly(() => {
      const { args: rest, context } = splitContext(values);
      const args = rest.filter((value) => !(value instanceof Error));
      // The last error wins, and the message counts as the first candidate: error("t", first, 7,
      // second) reports second, with "t" as the message and [7] as args.
      const error = [message, ...rest].findLast((value) => value instanceof Error);
      const text = message instanceof Error ? message.message : String(message);
      if (error === undefined) {
        sendMessage(text, { level: "error", extra: { ...namedArgs(args), ...context.extra } }, context);
      } else {
        sendException(error, { extra: { message: text, ...namedArgs(args), ...context.extra } }, context);
      }
    });
  }

  fatal(message: string, error: unknown, context: LogContext = {}): void {
    quietly(() => {
      // Only a real Error goes out as an exception. Anything else, such as the text "why", travels
      // as extra.error beside the message.
      if (error instanceof Error) {
        sendException(error, { level: "fatal", extra: { message, ...context.extra } }, context);
      } else {
        sendMessage(message, { level: "fatal", extra: { error, ...context.extra } }, context);
      }
    });
  }

  captureException(error: unknown, context: LogContext = {}): void {
    // Unlike in error(), the value goes out as an exception even if it is no Error.
    quietly(() => sendException(error, context.extra ? { extra: context.extra } : {}, context));
  }

  track(category: string, message: string, data?: Record<string, unknown>): void {
    this.addBreadcrumb({ category, message, ...(data && { data }) });
  }

  addBreadcrumb(breadcrumb: Breadcrumb): void {
    // The default level comes first, so a breadcrumb that has its own keeps it.
    quietly(() => reportLine.send((reporter) => reporter.addBreadcrumb({ level: "info", ...breadcrumb })));
  }

  /**
   * Null stands for a start that failed. finishTransaction accepts it, so a caller can pass the
   * handle on unchecked.
   */
  startTransaction({ name, op }: { name: string; op: string }): TransactionHandle | null {
    try {
      const startTime = Date.now();
      this.addBreadcrumb({ category: "performance", message: `Transaction started: ${name}`, data: { op } });
      return { name, startTime };
    } catch {
      return null;
    }
  }

  finishTransaction(handle?: TransactionHandle | null): void {
    if (!handle) return;
    quietly(() => {
      const { name, startTime } = handle;
      const duration = Date.now() - startTime;
      const message = `Transaction completed: ${name}`;
      this.addBreadcrumb({ category: "performance", message, data: { duration } });
      if (duration > SLOW_TRANSACTION_MS) {
        reportLine.send((reporter) => reporter.setMeasurement(name, duration, "millisecond"));
      }
    });
  }

  setUser(user: ReportedUser | null): void {
    quietly(() => reportLine.send((reporter) => reporter.setUser(user)));
  }

  setContext(name: string, context: Record<string, unknown>): void {
    quietly(() => reportLine.send((reporter) => reporter.setContext(name, context)));
  }

  setTag(key: string, value: unknown): void {
    quietly(() => {
      // Turned into text before it is sent, so a report that waits for its client keeps the value
      // of this moment, and a value that has no text fails inside quietly.
      const text = String(value);
      reportLine.send((reporter) => reporter.setTag(key, text));
    });
  }

  /** Runs the call, warns when it is slow and reports its failure, which stays the caller's to handle. */
  async trackApiCall<Result>(
    endpoint: string,
    call: () => Promise<Result>,
    context: LogContext = {},
  ): Promise<Result> {
    const startTime = Date.now();
    // The context is spread last, so its own endpoint tag or duration would replace the measured
    // ones.
    const describe = (duration: number) => ({
      tags: { endpoint, ...context.tags },
      extra: { duration, ...context.extra },
    });
    const data = context.extra && { data: context.extra };
    this.addBreadcrumb({ category: "api", message: `API call to ${endpoint}`, ...data });
    try {
      // The await keeps a rejection inside this try; returning the bare promise would let it pass
      // the catch unreported.
      const result = await call();
      const duration = Date.now() - startTime;
      // warn swallows its own failures, so a warning that cannot be made does not turn a finished
      // call into a failed one.
      if (duration > SLOW_API_CALL_MS) this.warn(`Slow API response: ${endpoint}`, describe(duration));
      return result;
    } catch (failure) {
      this.error(`API call failed: ${endpoint}`, failure, describe(Date.now() - startTime));
      throw failure;
    }
  }
}

export const logger = new Logger();

/**
 * Has to name each field of LogContext: an object with only an unlisted field would count as an
 * ordinary value.
 */
const CONTEXT_KEYS = ["tags", "extra", "fingerprint", "user"];

/**
 * Only the last value can be the context, and one known key is enough. { id: 1 } stays a value,
 * while { id: 1, tags: {} } is taken as context and its id is not reported.
 */
function splitContext(values: unknown[]): { args: unknown[]; context: LogContext } {
  const last = values.at(-1);
  const isContext = typeof last === "object" && last !== null && CONTEXT_KEYS.some((key) => key in last);
  return isContext ? { args: values.slice(0, -1), context: last } : { args: values, context: {} };
}

const namedArgs = (args: unknown[]) => (args.length > 0 ? { args } : {});

function sendMessage(message: string, details: ReportDetails, context: LogContext) {
  const all = addContext(details, context);
  reportLine.send((reporter) => reporter.captureMessage(message, all));
  sendUser(context);
}

function sendException(error: unknown, details: ReportDetails, context: LogContext) {
  const all = addContext(details, context);
  reportLine.send((reporter) => reporter.captureException(error, all));
  sendUser(context);
}

/**
 * Adds tags and fingerprint only: extra is already merged into the details, and the user goes out
 * as a call of its own.
 */
function addContext(details: ReportDetails, { tags, fingerprint }: LogContext): ReportDetails {
  return { ...details, ...(tags && { tags }), ...(fingerprint && { fingerprint }) };
}

function sendUser({ user }: LogContext) {
  if (user) reportLine.send((reporter) => reporter.setUser(user));
}

/**
 * Catches what work throws while it runs, not a promise that rejects later, so work must stay
 * synchronous.
 */
function quietly(work: () => void) {
  try {
    work();
  } catch {
    // A report that cannot be made is dropped.
  }
}
