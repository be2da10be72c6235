import { logger } from "../../core/logging/logger.ts";
import { reloadForPageCode } from "../errors/reloadForPageCode.ts";
import { hasFirstPageShown } from "./firstPage.tsx";

/**
 * A start that fails begins anew. Once a page has shown, a reload could cost somebody a half-filled form, so
 * failures are only reported.
 */
export function watchFailures(): () => void {
  window.addEventListener("error", handleError);
  window.addEventListener("unhandledrejection", handleRejection);
  return () => {
    window.removeEventListener("error", handleError);
    window.removeEventListener("unhandledrejection", handleRejection);
  };
}

function handleError({ error, message, filename }: ErrorEvent) {
  if (isForeign(filename, message)) return;
  logger.error(`Uncaught: ${message}`, error);
  if (!hasFirstPageShown()) void reloadForPageCode();
}

function handleRejection({ reason }: PromiseRejectionEvent) {
  console.error("Unhandled promise rejection:", reason);
  logger.error("Unhandled promise rejection", reason);
}

/** Comes from a browser extension or another site's script, or says nothing. */
const isForeign = (filename: string, message: string) =>
  (filename !== "" && !filename.startsWith(location.origin)) ||
  message === "Script error." ||
  message.includes("ResizeObserver");
