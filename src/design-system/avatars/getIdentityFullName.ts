/*
 * Trimming removes the space that a missing name leaves behind.
 */
import type { IdentityUser } from "../../core/identity/IdentityUser.ts";

export const getIdentityFullName = (user: Pick<IdentityUser, "given_name" | "family_name">): string =>
  `${user.given_name ?? ""} ${user.family_name ?? ""}`.trim();
