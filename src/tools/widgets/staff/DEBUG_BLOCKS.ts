/*
 * Lists the blocks of a debug panel as plain data: headings, lines of text and buttons with the
 * action each one runs. Building the list sends nothing; a line, report or error arises only when
 * a button's run is called. Most actions call the logger with made-up values, one for each shape
 * of arguments, while others go to the reporting line directly or throw. The errors are created
 * inside run, so each press makes a fresh one.
 */
import { reportLine } from "../../../core/logging/errorReporting.ts";
import { logger } from "../../../core/logging/logger.ts";
import type { ButtonColor } from "../../../design-system/buttons/ButtonProps.ts";

/**
 * Only the title is required. A block may carry lines, buttons or both, so whoever draws it has to
 * cope with either being absent.
 */
export interface DebugBlock {
  title: string;
  subtitle?: string;
  lines?: string[];
  /**
   * run takes no arguments and gives nothing back; a failure inside it can show itself only by
   * being thrown.
   */
  buttons?: { label: string; color?: ButtonColor; run: () => void }[];
}

/**
 * Marks the buttons that log at error or fatal level and the one that throws; the literal type
 * keeps it from widening to string.
 */
const danger = "danger" as const;

/** For the maker's staff, who speak English. */
export const DEBUG_BLOCKS: DebugBlock[] = [
  {
    title: "Error reporting test",
    subtitle: "Sends test errors and messages to the error-reporting service",
    buttons: [
      {
        label: "Report a caught error",
        // The error is thrown and caught in the same place, so it reaches the reports only through
        // captureException and nothing escapes to the caller.
        run() {
          try {
            throw new Error("Test error from the debug panel");
          } catch (failure) {
            logger.captureException(failure);
          }
        },
      },
      {
        label: "Send a test message",
        // Goes past the logger: send is given a callback, which receives the reporter and calls it
        // directly. That tells a fault in the reporting apart from one in the logger.
        run: () =>
          reportLine.send((reporter) =>
            reporter.captureMessage("Test message from the debug panel", { level: "info" }),
          ),
      },
      {
        label: "💥 Break the World (Uncaught Error)",
        color: danger,
        run() {
          // Deliberately not caught here. React's error boundaries do not catch what an event
          // handler throws, so from a press this is a test of the global error handling, not of a
          // boundary.
          throw new Error("Critical Error - Uncaught exception test!");
        },
      },
    ],
  },
  {
    title: "📘 Logger - INFO Level",
    subtitle: "Test info logging with different input types",
    buttons: [
      { label: "Simple message", run: () => logger.info("Simple message") },
      {
        label: "With inline data",
        // The values lie directly in the object, without tags or extra around them.
        run: () => logger.info("User logged in", { userId: "123", email: "user@example.com" }),
      },
      { label: "With number", run: () => logger.info("Invalid value:", 42) },
      { label: "With object", run: () => logger.info("Cart updated", { items: 3, total: 99.99 }) },
      {
        label: "With tags and extra",
        // The other way of calling: the values are sorted under tags and extra instead of lying
        // loose in the object.
        run: () =>
          logger.info("Order created", {
            tags: { order_id: "ORD-123", payment_method: "card" },
            extra: { total: 99.99, items: 3 },
          }),
      },
    ],
  },
  {
    title: "⚠️ Logger - WARN Level",
    subtitle: "Test warning logging with different input types",
    buttons: [
      { label: "Simple warning", run: () => logger.warn("API response slow") },
      { label: "With number", run: () => logger.warn("Invalid tilesPerRow:", 1.5) },
      {
        label: "With data object",
        run: () => logger.warn("Deprecated feature used", { feature: "oldApi", userId: "123" }),
      },
      {
        label: "With context",
        run: () =>
          logger.warn("Rate limit approaching", {
            tags: { endpoint: "/api/users" },
            extra: { current: 95, limit: 100 },
          }),
      },
    ],
  },
  {
    title: "❌ Logger - ERROR Level",
    subtitle: "Test error logging with various patterns (most important!)",
    buttons: [
      { label: "Simple error message", color: danger, run: () => logger.error("Something went wrong") },
      {
        label: "Message + Error object",
        color: danger,
        // The message comes first and the error second, so the log line can say what was being
        // done when it failed.
        run: () => logger.error("Failed to load data", new Error("Test error object")),
      },
      {
        label: "Direct Error object",
        color: danger,
        // The error stands in the place of the message, so the first argument is not always a
        // string.
        run: () => logger.error(new Error("Direct error test")),
      },
      {
        label: "With data object",
        color: danger,
        // No Error object is passed, so the call brings no stack of its own.
        run: () => logger.error("API call failed", { statusCode: 500, endpoint: "/api/users" }),
      },
      {
        label: "Full context (tags + extra)",
        color: danger,
        // Three arguments: message, error, and the context with tags and extra.
        run: () =>
          logger.error("Critical database error", new Error("Database connection failed"), {
            tags: { database: "postgres", severity: "critical" },
            extra: { host: "db.example.com", port: 5432 },
          }),
      },
      {
        label: "With a colon message",
        color: danger,
        // Differs from the full context in two ways: the message ends in a colon, and the third
        // argument is a plain object without tags or extra.
        run: () => logger.error("Request failed:", new Error("Network timeout"), { retryCount: 3 }),
      },
    ],
  },
  {
    title: "🐛 Logger - DEBUG Level",
    subtitle: "Test debug logging (dev only, creates breadcrumbs in prod)",
    buttons: [
      { label: "Simple debug", run: () => logger.debug("Debug message") },
      { label: "With data", run: () => logger.debug("State updated", { oldValue: 1, newValue: 2 }) },
      {
        label: "Multiple arguments",
        // Three values of different types follow the message, to try more arguments than a single
        // object.
        run: () => logger.debug("Multiple args:", "value1", 123, { key: "value" }),
      },
    ],
  },
  {
    title: "💀 Logger - FATAL Level",
    subtitle: "Test fatal error logging (critical issues)",
    buttons: [
      {
        label: "Test Fatal Error",
        color: danger,
        // Has the same shape as the full error call, at the fatal level. It only logs; nothing is
        // thrown, so the page goes on.
        run: () =>
          logger.fatal("Application crash", new Error("Critical system failure"), {
            tags: { severity: "critical", module: "core" },
            extra: { memory: "95%", cpu: "100%" },
          }),
      },
    ],
  },
  {
    title: "📍 Logger - Breadcrumbs & Tracking",
    subtitle: "Test user action tracking and breadcrumbs",
    buttons: [
      {
        label: "Track user action",
        // Two strings come before the values here, unlike the level methods, which take one
        // message.
        run: () => logger.track("user-action", "Button clicked", { button: "checkout", page: "/cart" }),
      },
      {
        label: "Add custom breadcrumb",
        // Takes a single object that holds the message and the level, not a message as first
        // argument.
        run: () =>
          logger.addBreadcrumb({
            category: "navigation",
            message: "User navigated to checkout",
            level: "info",
            data: { from: "/cart", to: "/checkout" },
          }),
      },
    ],
  },
  {
    title: "🧪 Logger - Edge Cases",
    subtitle: "Test logger with unusual input types",
    buttons: [
      { label: "With null", run: () => logger.info("Testing null:", null) },
      { label: "With a missing value", run: () => logger.info("Testing undefined:", undefined) },
      { label: "With array", run: () => logger.info("Testing array:", [1, 2, 3, "four"]) },
      {
        label: "With nested object",
        // The name lies three objects deep, under user and profile. The timestamp is read inside
        // run, so it is the time of the press and not of loading.
        run: () =>
          logger.info("Testing nested:", {
            user: { id: "123", profile: { name: "Test" } },
            timestamp: Date.now(),
          }),
      },
    ],
  },
  {
    title: "📖 How to Use",
    lines: [
      "1. Click a button to test the logger.",
      "2. In development, open the browser's developer console to see the lines.",
      "3. In production, look at the dashboard of the error-reporting service.",
      "4. The logger never throws.",
      "5. Try both ways of calling it: a message with values, and a message with tags and extra.",
    ],
  },
];
