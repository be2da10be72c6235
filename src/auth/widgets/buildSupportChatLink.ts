import { SETTINGS } from "../../core/configuration/settings.ts";

/** What support calls the pages, by the part of their address after "/auth/". */
const AUTH_PAGE_TITLES = new Map([
  ["sign-in", "Sign In"],
  ["sign-up", "Sign Up"],
  ["confirm-password-reset", "Confirm Password Reset"],
  ["join", "Sign Up"],
  ["forget-password", "Forgot Password"],
  ["confirm-email", "Email Confirmation"],
  ["otp", "OTP Verification"],
]);

/** Opens the support chat with a message that says who is stuck where. Support reads English. */
export function buildSupportChatLink(pathname: string, email?: string): string {
  const [page = ""] = pathname.replace("/auth/", "").split("/");
  const message = [
    "Hi, I need help with my account signup/login.",
    "",
    `Email: ${email || "-"}`,
    `Page: ${AUTH_PAGE_TITLES.get(page) ?? "Authentication"}`,
    "",
    "Issue: ",
  ];
  return `${SETTINGS.supportChat}?text=${encodeURIComponent(message.join("\n"))}`;
}
