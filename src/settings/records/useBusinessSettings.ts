/*
 * Shows the business record in the form's shape and saves edits through the session's
 * `updateBusiness`. The cache holds the record as the server gives it, and `select` converts it on
 * the way out, so whatever a save puts into the cache must be converted back first. A save reads
 * the record afresh instead of trusting the cached one.
 */
import { useQuery, useQueryClient } from "@tanstack/react-query";
import { CACHE_POLICY, CACHE_POLICY_OPTIONS } from "../../core/cache/CACHE_POLICY.ts";
import { QUERY_KEYS } from "../../core/cache/QUERY_KEYS.ts";
import { logger } from "../../core/logging/logger.ts";
import { type Changes, saveChanges } from "../../core/services/recordChanges.ts";
import { useAppContext } from "../../core/session/AppContext.ts";
import { callGetBusiness } from "../../core/session/calls/businessCalls.ts";
import type { BusinessGeneral } from "./businessGeneralSchema.ts";
import { toBusiness, toBusinessGeneral } from "./businessGeneralSchema.ts";

/** The business's own record. A save reaches the whole shell. */
export function useBusinessSettings() {
  const queryClient = useQueryClient();
  const { business, updateBusiness } = useAppContext();
  const businessId = business?.businessId ?? "";
  const queryKey = QUERY_KEYS.business.settings(businessId);
  const { data, error, refetch } = useQuery({
    ...CACHE_POLICY_OPTIONS[CACHE_POLICY.SETTINGS],
    queryKey,
    queryFn: () => callGetBusiness(businessId),
    select: toBusinessGeneral,
    enabled: businessId !== "",
  });

  /** Lays the edited fields over the record as it is stored then. */
  async function updateBusinessSettings(changes: Changes<BusinessGeneral>): Promise<BusinessGeneral> {
    // The query merely stays idle without a business, but a save has to fail loudly, or the caller
    // would take it as done.
    if (!businessId) throw new Error("Missing businessId for business settings update");
    try {
      const saved = await saveChanges<BusinessGeneral>({
        read: async () => toBusinessGeneral(await callGetBusiness(businessId)),
        async write(values) {
          const record = toBusiness(values);
          // When the update returns no record, the one just sent stands in for it.
          return toBusinessGeneral((await updateBusiness(record)) ?? record);
        },
        changes,
      });
      // Keeps a read that is still under way from overwriting the saved record.
      await queryClient.cancelQueries({ queryKey });
      queryClient.setQueryData(queryKey, toBusiness(saved));
      // Takes the same two conversions as a value that passes through the cache and `select`, so
      // the caller gets what `businessSettings` will show.
      return toBusinessGeneral(toBusiness(saved));
    } catch (failure) {
      logger.error("Failed to update business settings", failure);
      // Logged here, but still the caller's to handle.
      throw failure;
    }
  }

  return { businessSettings: data, error, refetch, updateBusinessSettings };
}
