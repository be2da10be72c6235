/*
 * Checks the support link by reading its `text` parameter back through `URL`, which undoes the
 * encoding, so the rows can hold plain text.
 */
import { expect, test } from "vitest";
import { buildSupportChatLink } from "./buildSupportChatLink.ts";

// Only the first part after "/auth/" picks the title, and an empty e-mail reads like an absent
// one. "/brochure" splits into "" and "brochure", and "" has no title, hence "Authentication".
test.each([
  ["/auth/sign-in", "mei@salon.example", "Email: mei@salon.example\nPage: Sign In"],
  ["/auth/forget-password/confirm", "", "Email: -\nPage: Forgot Password"],
  ["/auth/join/confirm", undefined, "Email: -\nPage: Sign Up"],
  ["/brochure", undefined, "Email: -\nPage: Authentication"],
])("support learns who is stuck at %s", (pathname, email, facts) => {
  const link = new URL(buildSupportChatLink(pathname, email));
  expect(link.searchParams.get("text")).toBe(
    `Hi, I need help with my account signup/login.\n\n${facts}\n\nIssue: `,
  );
});
