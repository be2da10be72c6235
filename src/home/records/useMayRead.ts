import { useCallback } from "react";
import { PERMISSION_KEY } from "../../../contracts/permissions.ts";
import { findPageLevel } from "../../core/permissions/accessLevels.ts";
import { hasViewLevel } from "../../core/permissions/permissionLevelUtils.ts";
import { useAppStore } from "../../core/session/AppContext.ts";

/** What opens the list's own page. */
const RIGHTS = {
  bookings: PERMISSION_KEY.booking_all,
  payments: PERMISSION_KEY.payment,
  reports: PERMISSION_KEY.reporting,
} as const;

export type HomeList = keyof typeof RIGHTS;

/** Gives a function that says whether the member may read what a widget shows. */
export function useMayRead() {
  const permission = useAppStore((state) => state.evaluatedPermission);
  return useCallback(
    (list: HomeList): boolean =>
      // Whoever administers the branch sees its figures, also where the page behind them is closed.
      permission.isBranchAdmin || hasViewLevel(findPageLevel(RIGHTS[list], permission)),
    [permission],
  );
}
