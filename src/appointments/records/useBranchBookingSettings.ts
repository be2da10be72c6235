/*
 * Reads a branch through a query of its own and saves edits to it through the session's
 * `updateBranch`. Both the query and the save use the same `read`, but the save is handed the
 * function and not the query's data, which may be older.
 */
import { useQuery } from "@tanstack/react-query";
import type { Branch } from "../../../contracts/records/Branch.ts";
import { CACHE_POLICY, CACHE_POLICY_OPTIONS } from "../../core/cache/CACHE_POLICY.ts";
import { QUERY_KEYS } from "../../core/cache/QUERY_KEYS.ts";
import { type Changes, saveChanges } from "../../core/services/recordChanges.ts";
import { useAppContext } from "../../core/session/AppContext.ts";
import { callGetBranch } from "../../core/session/calls/branchCalls.ts";

/** How a branch takes bookings: a part of its record. */
export function useBranchBookingSettings({ branchId = "" }: { branchId: string | undefined }) {
  const { business, updateBranch } = useAppContext();
  const businessId = business?.businessId ?? "";
  // Without both ids nothing is read, and an update resolves to undefined without writing.
  const isKnown = Boolean(businessId && branchId);
  const read = () => callGetBranch({ businessId, branchId });
  const { data, isFetched, isFetching, error, refetch } = useQuery({
    ...CACHE_POLICY_OPTIONS[CACHE_POLICY.SETTINGS],
    queryKey: QUERY_KEYS.branches.bookingSettings(businessId, branchId),
    queryFn: read,
    enabled: isKnown,
  });
  // The loading flag is also true during a later refetch, when settings are already at hand. The
  // fetched flag turns true after a failed read too, so it does not promise settings.
  return {
    bookingSettings: data,
    isBookingSettingsFetched: isFetched,
    isBookingSettingsLoading: isFetching,
    error,
    refetch,
    /** Lays the edited fields over the branch as it is at this moment. */
    updateBookingSettings: async (changes: Changes<Branch>): Promise<Branch | undefined> =>
      isKnown ? saveChanges({ read, write: updateBranch, changes }) : undefined,
  };
}
