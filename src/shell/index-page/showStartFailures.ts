/*
 * Logs uncaught errors and unhandled rejections and puts their text into a root that is still
 * empty. The first text fills the root, so later failures reach only the console.
 */
import { fillEmptyRoot } from "./fillEmptyRoot.ts";

export function showStartFailures(): void {
  window.addEventListener("error", ({ message, filename, lineno }) => {
    console.error("[DEBUG-HTML] Global error:", message, filename, lineno);
    fillEmptyRoot(`GLOBAL ERROR:\n${message}\n${filename || ""}:${lineno || ""}`);
  });
  window.addEventListener("unhandledrejection", ({ reason }) => {
    console.error("[DEBUG-HTML] Unhandled rejection:", reason);
    fillEmptyRoot(`UNHANDLED REJECTION:\n${String(reason)}`);
  });
}
