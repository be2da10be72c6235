import { useMemo } from "react";
import type { Branch } from "../../../contracts/records/Branch.ts";
import { useAppContext, useAppStore } from "./AppContext.ts";
import { getAccessibleBranches } from "./rules/getAccessibleBranches.ts";

/** The branches among which the person may switch. Payments, expenses and reports of the others are closed. */
export function useAccessibleBranches(): Branch[] {
  const { branches, business, currUser } = useAppContext();
  const { isOrgAdmin, isZentrikAdmin } = useAppStore((state) => state.evaluatedPermission);
  return useMemo(
    () =>
      getAccessibleBranches({
        allBranches: branches,
        userId: currUser?.userId,
        business,
        isZentrikAdmin,
        isOrgAdmin,
        currUser,
      }),
    [branches, business, currUser, isOrgAdmin, isZentrikAdmin],
  );
}
