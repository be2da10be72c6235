import { type QueryKey, useQuery, useQueryClient } from "@tanstack/react-query";
import type { SettingsDocument } from "../../../contracts/records/SettingsDocument.ts";
import { CACHE_POLICY, CACHE_POLICY_OPTIONS } from "../../core/cache/CACHE_POLICY.ts";
import { getBusinessSetting, type SettingAddress, updateBusinessSetting } from "./businessSettingCalls.ts";

interface SettingReader extends Omit<SettingAddress, "businessId"> {
  queryKey: QueryKey;
  /** Nothing is read until the business is known. */
  businessId: string | undefined;
}

/** One settings document, which can be saved only after it was read: a save replaces it as a whole. */
export function useBusinessSetting({ queryKey, businessId = "", branchId, settingId }: SettingReader) {
  const queryClient = useQueryClient();
  const address = { businessId, branchId, settingId };
  const query = useQuery({
    ...CACHE_POLICY_OPTIONS[CACHE_POLICY.SETTINGS],
    queryKey,
    // The cache takes null for an answer, and undefined for none.
    queryFn: async () => (await getBusinessSetting(address)) ?? null,
    enabled: businessId !== "",
  });

  /** Lays the changes over the document. */
  async function saveSetting(changes: object): Promise<SettingsDocument> {
    const stored = queryClient.getQueryData<SettingsDocument | null>(queryKey);
    if (stored === undefined) throw new Error("Settings that have not been read cannot be saved");
    const saved = await updateBusinessSetting({ ...address, input: { ...stored, ...changes } });
    queryClient.setQueryData(queryKey, saved);
    return saved;
  }

  return {
    /** Null when it was never saved; undefined as long as it has not been read. */
    setting: query.data,
    isLoading: query.isLoading,
    isFetched: query.isFetched,
    saveSetting,
  };
}
