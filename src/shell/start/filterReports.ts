// What the error reports must not contain, and what is not worth a report.
import type { Breadcrumb, ErrorEvent } from "@sentry/react";

/** The browser, the network or the person's own choice, but no fault of the program. */
const HARMLESS = [
  "Network error",
  "Failed to fetch",
  "IDBDatabase",
  "OneSignal SDK load timeout",
  "Permission denied by user",
];

/** Answers the event as it may be sent, or null. */
export function filterErrorEvent(event: ErrorEvent): ErrorEvent | null {
  const failure = event.exception?.values?.[0]?.value ?? "";
  if (event.message?.includes("ResizeObserver") || HARMLESS.some((text) => failure.includes(text)))
    return null;
  delete event.request?.cookies;
  delete event.request?.headers?.Authorization;
  delete event.request?.headers?.authorization;
  return event;
}

export function filterBreadcrumb(breadcrumb: Breadcrumb): Breadcrumb | null {
  const { category, message = "", data } = breadcrumb;
  const isSignIn = category === "fetch" && /\/auth|\/token/.test(String(data?.url));
  const isPassword = category === "ui.input" && message.includes("password");
  return isSignIn || isPassword ? null : breadcrumb;
}
