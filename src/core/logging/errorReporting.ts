// The way to the error-reporting service. Its client is large, so it is loaded after the first page and only
// where a project is configured; what is reported before it arrives is kept for it.
import { IS_DEV_BUILD } from "../configuration/buildFlags.ts";
import { SETTINGS } from "../configuration/settings.ts";
import type { ReportingOptions } from "./createSentryReporter.ts";
import type { ErrorReporter } from "./ErrorReporter.ts";

type Report = (reporter: ErrorReporter) => void;

const MOST_KEPT_REPORTS = 200;

/** Reports without a reporter are kept while one is expected, and dropped otherwise. */
export function createReportLine(isReporterExpected: boolean) {
  let reporter: ErrorReporter | undefined;
  let kept: Report[] | undefined = isReporterExpected ? [] : undefined;
  return {
    send(report: Report) {
      if (reporter !== undefined) deliver(report, reporter);
      else if (kept !== undefined && kept.length < MOST_KEPT_REPORTS) kept.push(report);
    },
    /** Without a reporter, the line stays silent from now on. */
    connect(next: ErrorReporter | undefined) {
      const waiting = kept ?? [];
      reporter = next;
      kept = undefined;
      if (next !== undefined) for (const report of waiting) deliver(report, next);
    },
  };
}

function deliver(report: Report, reporter: ErrorReporter) {
  try {
    report(reporter);
  } catch {
    // One report that cannot be made must not cost the others, nor the page.
  }
}

const isConfigured = SETTINGS.errorReportingProject !== "" && !IS_DEV_BUILD;

export const reportLine = createReportLine(isConfigured);

/** Called once at start-up, it costs the first page nothing: the client arrives when it arrives. */
export async function startErrorReporting(options: ReportingOptions): Promise<void> {
  if (!isConfigured) return;
  try {
    const { createSentryReporter } = await import("./createSentryReporter.ts");
    reportLine.connect(createSentryReporter(options));
  } catch {
    // A client that does not load must not disturb the page that it was to watch.
    reportLine.connect(undefined);
  }
}
