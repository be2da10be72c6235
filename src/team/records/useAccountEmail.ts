import * as z from "zod/mini";
import { normalizeEmail } from "../../core/values/normalizeEmail.ts";
import { emailAddress } from "../../design-system/forms/textRules.ts";
import { useMembers } from "./useMembers.ts";

/** The rule for an e-mail that is to sign this member in: with a colleague's, somebody would be in the team twice. */
export function useAccountEmail(userId: string) {
  const { members = [] } = useMembers();
  const isFree = (email: string) =>
    !members.some(
      (colleague) =>
        colleague.accAccess &&
        colleague.userId !== userId &&
        normalizeEmail(colleague.userEmail) === normalizeEmail(email),
    );
  return emailAddress.check(z.refine(isFree, { error: "ColleagueHasEmail" }));
}
