import i18next from "i18next";
import type { ServiceError } from "../../../contracts/Paths.ts";
import { describeFailure } from "../../core/services/describeFailure.ts";
import type { ToastItem } from "../../core/toasts/ToastItem.ts";
import { createRandomId } from "../../core/values/createRandomId.ts";

/** The result of a failed call or mutation. Some services wrap what they refuse with into `err`. */
export interface FailedResult {
  error?: (ServiceError & { err?: ServiceError | null }) | null;
}

export interface ErrorToastOptions {
  /** The text for the code of a refusal; an empty answer leaves the text out. */
  getErrorMessage?: (code: ServiceError["code"]) => string | undefined;
  title?: string;
  /** Stands on a line of its own below the message. */
  additionalContext?: string;
  toastId?: string;
}

export function createErrorToast({ error }: FailedResult, options: ErrorToastOptions = {}): ToastItem {
  const { getErrorMessage, title, additionalContext, toastId } = options;
  const message = getErrorMessage
    ? (getErrorMessage(error?.err?.code ?? error?.code) ?? "")
    : describeFailure(error);
  return {
    toastId: toastId ?? createRandomId(),
    color: "danger",
    title: title ?? i18next.t("ErrorOccurred"),
    children: additionalContext ? `${message}\n${additionalContext}` : message,
  };
}
