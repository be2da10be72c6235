import { useCallback } from "react";
import { findDataLevel } from "../../core/permissions/accessLevels.ts";
import { hasViewLevel } from "../../core/permissions/permissionLevelUtils.ts";
import { RESOURCE_TYPE } from "../../core/permissions/RESOURCE_TYPE.ts";
import { useAppStore } from "../../core/session/AppContext.ts";

/** One of these rights opens the list, if only the member's own part of it. */
const RIGHTS = {
  bookings: [RESOURCE_TYPE.BOOKING_ALL, RESOURCE_TYPE.BOOKING_SELF],
  payments: [RESOURCE_TYPE.PAYMENT, RESOURCE_TYPE.PAYMENT_SELF],
  reports: [RESOURCE_TYPE.REPORTING],
} as const;

export type HomeList = keyof typeof RIGHTS;

/** Gives a function that says whether the member may read what a widget shows. */
export function useMayRead() {
  const permission = useAppStore((state) => state.evaluatedPermission);
  return useCallback(
    (list: HomeList): boolean => RIGHTS[list].some((right) => hasViewLevel(findDataLevel(right, permission))),
    [permission],
  );
}
