import { useEffect, useMemo } from "react";
import type { PosSettings } from "../../../contracts/records/PosSettings.ts";
import { QUERY_KEYS } from "../../core/cache/QUERY_KEYS.ts";
import { unlessOffline } from "../../core/cache/unlessOffline.ts";
import { logger } from "../../core/logging/logger.ts";
import type { Changes } from "../../core/services/recordChanges.ts";
import { useAppContext } from "../../core/session/AppContext.ts";
import { DEFAULT_RECEIPT_DISPLAY_SETTINGS } from "../../core/values/receiptValues.ts";
import { SETTING_ID } from "../../settings/records/SETTING_ID.ts";
import { useBusinessSetting } from "../../settings/records/useBusinessSetting.ts";

/** `posSettings` is undefined until it has been read; a business that never saved any gets the defaults. */
export function usePosSettings({
  dataUpdatedHook,
  defaults,
}: {
  dataUpdatedHook?: (settings: PosSettings) => void;
  /** A save stores these for the fields that the document lacks. */
  defaults?: PosSettings;
} = {}) {
  const businessId = useAppContext().business?.businessId;
  const { setting, isFetched, isLoading, error, refetch, saveSetting } = useBusinessSetting({
    queryKey: QUERY_KEYS.checkout.posSettings(businessId),
    businessId,
    settingId: SETTING_ID.POS,
    defaults,
  });
  const posSettings = useMemo(
    () => (setting === undefined ? undefined : withDefaults(setting, businessId)),
    [setting, businessId],
  );

  useEffect(() => {
    if (posSettings) dataUpdatedHook?.(posSettings);
  }, [posSettings, dataUpdatedHook]);

  /** Asks again for settings that have not been read yet, and rejects when they cannot be had. */
  async function requirePosSettings(): Promise<PosSettings> {
    if (posSettings) return posSettings;
    const { data } = await unlessOffline(refetch({ throwOnError: true, cancelRefetch: false }));
    return withDefaults(data, businessId);
  }

  /** Lays the edited fields over the document as it is stored then. */
  async function updatePosSettings(changes: Changes<PosSettings>): Promise<PosSettings> {
    if (!businessId) throw new Error("Missing businessId for POS settings update");
    try {
      return { ...DEFAULT_RECEIPT_DISPLAY_SETTINGS, ...(await saveSetting(changes)) };
    } catch (failure) {
      logger.error("Failed to update POS settings", failure);
      throw failure;
    }
  }

  return {
    posSettings,
    isPOSSettingsFetched: isFetched,
    isPOSSettingsLoading: isLoading,
    error,
    refetch,
    requirePosSettings,
    updatePosSettings,
  };
}

const withDefaults = (
  setting: PosSettings | null | undefined,
  businessId: string | undefined,
): PosSettings => ({
  businessId,
  settingId: SETTING_ID.POS,
  ...DEFAULT_RECEIPT_DISPLAY_SETTINGS,
  ...setting,
});
