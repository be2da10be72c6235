/*
 * Reads one setting of the whole business and reduces it to a strict boolean and an optional id. A
 * change goes through a mutation around the shared save, which reads the setting again once it
 * succeeds.
 */
import { useMutation } from "@tanstack/react-query";
import { QUERY_KEYS } from "../../core/cache/QUERY_KEYS.ts";
import { useAppContext } from "../../core/session/AppContext.ts";
import { SETTING_ID } from "./SETTING_ID.ts";
import { useBusinessSetting } from "./useBusinessSetting.ts";

export interface ReserveWithGoogleSetting {
  enabled: boolean;
  /** Never edited here. */
  googleBusinessProfileId?: string;
}

/** Whether the business can be booked from Google's search and maps. */
export function useReserveWithGoogleSettings() {
  const businessId = useAppContext().business?.businessId;
  // No branch is passed, so all branches share this document, and no defaults either: the
  // fallbacks are applied below.
  const { setting, saveSetting, isLoading, error, refetch } = useBusinessSetting({
    queryKey: QUERY_KEYS.integrations.googleReserve(businessId),
    businessId,
    settingId: SETTING_ID.RESERVE_WITH_GOOGLE,
  });
  const update = useMutation({
    mutationFn: (changes: Pick<ReserveWithGoogleSetting, "enabled">) => saveSetting(changes),
    // Returns nothing to wait for, so updateSettings resolves without waiting for the new read.
    onSuccess: () => void refetch(),
  });
  const profileId = setting?.googleBusinessProfileId;
  // Only a stored true switches it on: null, a missing field or the text "true" all give false.
  const settings: ReserveWithGoogleSetting = {
    enabled: setting?.enabled === true,
    googleBusinessProfileId: typeof profileId === "string" ? profileId : undefined,
  };
  return {
    /** Undefined until they have been read. */
    settings: setting === undefined ? undefined : settings,
    isLoading,
    error,
    refetch,
    updateSettings: update.mutateAsync,
    isUpdating: update.isPending,
  };
}
