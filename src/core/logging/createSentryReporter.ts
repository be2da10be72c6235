// The client of the error-reporting service. Only startErrorReporting loads this file.
import {
  addBreadcrumb,
  type BrowserOptions,
  breadcrumbsIntegration,
  browserTracingIntegration,
  captureException,
  captureMessage,
  init,
  replayIntegration,
  setContext,
  setMeasurement,
  setTag,
  setUser,
} from "@sentry/react";
import { SETTINGS } from "../configuration/settings.ts";
import type { ErrorReporter } from "./ErrorReporter.ts";

export interface ReportingOptions {
  /** Names the build that a report comes from. */
  release: string;
  /** See every event and breadcrumb before it leaves; null drops it. */
  beforeSend: NonNullable<BrowserOptions["beforeSend"]>;
  beforeBreadcrumb: NonNullable<BrowserOptions["beforeBreadcrumb"]>;
}

export function createSentryReporter(options: ReportingOptions): ErrorReporter {
  init({
    ...options,
    dsn: SETTINGS.errorReportingProject,
    environment: "production",
    integrations: [
      browserTracingIntegration(),
      breadcrumbsIntegration(),
      // Screens show customers' contacts, notes and signed forms.
      replayIntegration({ maskAllText: true, blockAllMedia: true, maskAllInputs: true }),
    ],
    tracesSampleRate: 0.1,
    replaysSessionSampleRate: 0.1,
    replaysOnErrorSampleRate: 1,
    // Bodies of requests carry passwords and customers' records.
    dataCollection: { userInfo: false, cookies: false, httpBodies: [] },
  });
  return {
    captureMessage,
    captureException,
    setUser,
    addBreadcrumb,
    setMeasurement,
    setContext,
    setTag,
  };
}
