/*
 * Reads one business setting, the one under SETTING_ID.COMMISSIONS, and returns its state together
 * with a mutation that saves changes to it. The business id from the app context goes into both
 * the query key and the lookup.
 */
import { useMutation } from "@tanstack/react-query";
import { QUERY_KEYS } from "../../core/cache/QUERY_KEYS.ts";
import { useAppContext } from "../../core/session/AppContext.ts";
import { SETTING_ID } from "../../settings/records/SETTING_ID.ts";
import { useBusinessSetting } from "../../settings/records/useBusinessSetting.ts";

export interface CommissionSettings {
  settingId?: string;
  /** The pattern that a new cart takes. */
  defaultCommissionPatternId?: string;
}

/** The one copy of the document, which the list of patterns writes and the till reads. */
export function useCommissionSettings() {
  const businessId = useAppContext().business?.businessId;
  const { setting, isFetched, isLoading, error, refetch, saveSetting } = useBusinessSetting({
    queryKey: QUERY_KEYS.commission.settings(businessId),
    businessId,
    settingId: SETTING_ID.COMMISSIONS,
  });
  // The mutation is there for its pending flag. Readers get mutateAsync, whose promise rejects
  // when the save fails, so a caller has to handle that.
  const save = useMutation({
    mutationFn: (changes: CommissionSettings) => saveSetting(changes),
  });
  // May be null or undefined, so readers have to allow for missing settings.
  const commissionSettings: CommissionSettings | null | undefined = setting;
  return {
    commissionSettings,
    isCommissionSettingsFetched: isFetched,
    isCommissionSettingsLoading: isLoading,
    isSettingCommissionSettings: save.isPending,
    error,
    refetch,
    updateCommissionSettings: save.mutateAsync,
  };
}
