import { type QueryKey, useMutation, useQuery, useQueryClient } from "@tanstack/react-query";
import type { SettingsDocument } from "../../../contracts/records/SettingsDocument.ts";
import { CACHE_POLICY, CACHE_POLICY_OPTIONS } from "../../core/cache/CACHE_POLICY.ts";
import { saveChanges } from "../../core/services/recordChanges.ts";
import { getBusinessSetting, type SettingAddress, updateBusinessSetting } from "./businessSettingCalls.ts";

interface SettingReader extends Omit<SettingAddress, "businessId"> {
  queryKey: QueryKey;
  /** Nothing is read until the business is known. */
  businessId: string | undefined;
  /** A save stores these for the fields that the document lacks. */
  defaults?: object | undefined;
  /** For a document that is not simply the one at its address. */
  read?: typeof getBusinessSetting;
}

/** The edited fields alone, or what works them out from the document as it is when the write has its turn. */
export type SettingEdit = object | ((stored: SettingsDocument) => object);

/** One settings document, which can be saved only after it was read. */
export function useBusinessSetting(reader: SettingReader) {
  const { queryKey, businessId = "", branchId, settingId, defaults, read = getBusinessSetting } = reader;
  const queryClient = useQueryClient();
  const address = { businessId, branchId, settingId };
  const query = useQuery({
    ...CACHE_POLICY_OPTIONS[CACHE_POLICY.SETTINGS],
    queryKey,
    // The cache takes null for an answer, and undefined for none.
    queryFn: async () => (await read(address)) ?? null,
    enabled: businessId !== "",
  });

  const save = useMutation({
    // One after another: each is laid over what the one before has left.
    scope: { id: `setting ${businessId} ${branchId} ${settingId}` },
    async mutationFn(changes: SettingEdit): Promise<SettingsDocument> {
      if (queryClient.getQueryData(queryKey) === undefined) {
        throw new Error("Settings that have not been read cannot be saved");
      }
      const saved = await saveChanges<SettingsDocument>({
        read: async () => (await read(address)) ?? address,
        write: (stored) => updateBusinessSetting({ ...address, input: { ...defaults, ...stored } }),
        changes,
      });
      // An answer that is under way would put the old values back.
      await queryClient.cancelQueries({ queryKey, exact: true });
      queryClient.setQueryData(queryKey, saved);
      return saved;
    },
  });

  return {
    /** Null when it was never saved; undefined as long as it has not been read. */
    setting: query.data,
    isLoading: query.isLoading,
    isFetched: query.isFetched,
    error: query.error,
    refetch: query.refetch,
    /** Lays the edit over the document as it is then. */
    saveSetting: save.mutateAsync,
  };
}
