import i18next from "i18next";
import type { ToastItem } from "../../core/toasts/ToastItem.ts";
import { createRandomId } from "../../core/values/createRandomId.ts";
import { createFailureToast } from "../../design-system/toasts/createFailureToast.ts";

/** What can be done to a member beside an edit, by the key of its name. */
type MemberOperationName = "Delete" | "RemoveAccess" | "GrantAccount" | "RevokeAccount" | "ResendInvitation";

/** Says that it worked or, with a failure, why it did not. */
export function createOperationToast(i18nOperation: MemberOperationName, failure?: unknown): ToastItem {
  const words = { field: i18next.t("TeamMember"), operation: i18next.t(i18nOperation) };
  if (failure) return createFailureToast(failure, { title: i18next.t("OperationOnFieldFailed", words) });
  return {
    toastId: createRandomId(),
    color: "success",
    children: i18next.t("OperationOnFieldSuccess", words),
  };
}
