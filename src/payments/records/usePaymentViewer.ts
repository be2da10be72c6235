/*
 * Gathers the user's id, the evaluated permissions and the branches closed to the user from the
 * session.
 */
import { useAppContext, useAppStore } from "../../core/session/AppContext.ts";
import { useAccessibleBranches } from "../../core/session/useAccessibleBranches.ts";
import type { PaymentViewer } from "./paymentRights.ts";

/** The signed-in member, for the rules of paymentRights.ts. */
export function usePaymentViewer(): PaymentViewer {
  const { currUser, branches } = useAppContext();
  const open = useAccessibleBranches();
  // `includes` compares by identity, so both lists must hold the same branch objects.
  return {
    userId: currUser?.userId,
    permissions: useAppStore((state) => state.evaluatedPermission.permissions),
    closedBranches: (branches ?? []).filter((branch) => !open.includes(branch)),
  };
}
