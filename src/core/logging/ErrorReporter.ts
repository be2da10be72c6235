// What the dashboard asks of the error-reporting service, whichever it is.

type ReportLevel = "fatal" | "error" | "warning" | "info";

export interface ReportDetails {
  level?: ReportLevel;
  tags?: Record<string, string>;
  extra?: Record<string, unknown>;
  fingerprint?: string[];
}

export type ReportedUser = {
  id?: string;
  email?: string;
  businessId?: string;
};

export interface Breadcrumb {
  category: string;
  message: string;
  level?: ReportLevel;
  data?: Record<string, unknown>;
}

/** The operations of the error-reporting service that the dashboard uses. */
export interface ErrorReporter {
  captureMessage(message: string, details: ReportDetails): void;
  captureException(error: unknown, details: ReportDetails): void;
  setUser(user: ReportedUser | null): void;
  addBreadcrumb(breadcrumb: Breadcrumb): void;
  setMeasurement(name: string, value: number, unit: "millisecond"): void;
  setContext(name: string, context: Record<string, unknown>): void;
  setTag(key: string, value: string): void;
}
