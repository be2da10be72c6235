import { hasViewLevel } from "../../core/permissions/permissionLevelUtils.ts";
import type { RESOURCE_TYPE } from "../../core/permissions/RESOURCE_TYPE.ts";
import { useAccessControl } from "../../core/permissions/useAccess.ts";
import { useAppContext, useAppStore } from "../../core/session/AppContext.ts";
import { nowInSeconds } from "../../core/time/nowInSeconds.ts";
import type { Reading } from "./Reading.ts";

/** For a list of the current branch that is asked for only with one of these rights. */
export function useBranchList(toAll: RESOURCE_TYPE, toOwn = toAll) {
  const businessId = useAppContext().business?.businessId ?? "";
  const branchId = useAppStore((state) => state.currBranch?.branchId) ?? "";
  const levels = [useAccessControl({ resourceType: toAll }), useAccessControl({ resourceType: toOwn })];
  const isAllowed = levels.some(({ permissionLevel }) => hasViewLevel(permissionLevel));
  const hasBranch = Boolean(businessId && branchId);
  return {
    businessId,
    branchId,
    enabled: hasBranch && isAllowed,
    /** No widget waits for a list that nobody asks for. */
    settle<Item>(reading: Reading<Item[]>): Reading<Item[]> {
      if (!hasBranch) return { ...reading, data: [], readAt: nowInSeconds() };
      return isAllowed ? reading : { ...reading, data: undefined, isForbidden: true };
    },
  };
}
