import i18next from "i18next";
import type { AuthErrorKey } from "../forms/AUTH_FORM_ERROR.ts";
import type { AuthData, AuthToast, AuthTools } from "./AuthTools.ts";

/** How the flows end, in the words for the person. */
const OUTCOMES = {
  "signup-success": { color: "success", text: "AccountCreated" },
  "signup-error": { color: "danger", text: "SignupFailed" },
  "brochure-error": { color: "danger", text: "BrochureSignupFailed" },
  "session-not-found": { color: "warning", text: "SessionExpiredStartAgain" },
  "signup-email-confirmed": { color: "success", text: "EmailConfirmed" },
  "signup-email-error": { color: "danger", text: "ConfirmationFailed" },
  "resend-code-success": { color: "success", text: "CodeResentSuccessfully" },
  "resend-code-error": { color: "danger", text: "FailedToResendCode" },
  "join-error": { color: "danger", text: "JoinExistingBusinessFailed" },
  "reset-password-success": { color: "success", text: "ResetPasswordSuccessfully" },
  "oauth-callback-error": { color: "danger", text: "UnknownLoginError" },
  "oauth-failure": { color: "danger", text: "GoogleSignInFailed" },
} as const satisfies Record<string, { color: AuthToast["color"]; text: string }>;

/** `reason` takes the place of the usual words. */
export function showToast(
  { change }: AuthTools,
  label: string,
  toastId: keyof typeof OUTCOMES,
  reason?: AuthErrorKey,
): void {
  const { color, text } = OUTCOMES[toastId];
  const title = i18next.t(reason ?? text);
  change(label, (state) => void state.toasts.push({ toastId, title, color }));
}

/** With a new attempt, how the one before ended is no news any more. */
export function dropOutcomes(state: AuthData): void {
  state.toasts = state.toasts.filter(({ toastId }) => !(toastId in OUTCOMES));
}
