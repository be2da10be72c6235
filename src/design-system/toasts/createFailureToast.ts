import type { ToastItem } from "../../core/toasts/ToastItem.ts";
import { createErrorToast, type ErrorToastOptions } from "./createErrorToast.ts";

/** For whatever a call was rejected with. */
export const createFailureToast = (failure: unknown, options?: ErrorToastOptions): ToastItem =>
  createErrorToast({ error: Object(failure) }, options);
