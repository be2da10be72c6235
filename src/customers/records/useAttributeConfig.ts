import { type QueryKey, useMutation, useQuery, useQueryClient } from "@tanstack/react-query";
import type { CustomAttributeDefinition } from "../../../contracts/records/CustomAttributeDefinition.ts";
import { CACHE_POLICY, CACHE_POLICY_OPTIONS } from "../../core/cache/CACHE_POLICY.ts";
import { logger } from "../../core/logging/logger.ts";
import { settleWrite } from "../../core/services/lostAnswers.ts";

interface AttributeDocument<Config> {
  subject: "customer" | "booking";
  queryKey: QueryKey;
  read: (businessId: string) => Promise<Config>;
  replace: (businessId: string, attributes: CustomAttributeDefinition[]) => Promise<Config>;
  remove: (businessId: string, attributeId: string) => Promise<void>;
  listOf: (config: Config) => CustomAttributeDefinition[] | undefined;
}

const NONE: CustomAttributeDefinition[] = [];

/** The fields that a business has added to one kind of record. */
export function useAttributeConfig<Config>(
  businessId: string | undefined,
  stored: AttributeDocument<Config>,
) {
  const { subject, queryKey, read, replace, remove, listOf } = stored;
  const queryClient = useQueryClient();
  const { data, isLoading, error, refetch } = useQuery({
    ...CACHE_POLICY_OPTIONS[CACHE_POLICY.SETTINGS],
    queryKey,
    queryFn: () => read(businessId ?? ""),
    enabled: Boolean(businessId),
  });
  const attributes = (data ? listOf(data) : undefined) ?? NONE;

  const update = useMutation({
    mutationFn(list: CustomAttributeDefinition[]) {
      if (!businessId) throw new Error("Missing businessId");
      return settleWrite(
        () => replace(businessId, list),
        async () => {
          const now = await read(businessId);
          // As JSON, which leaves out what is undefined.
          return JSON.stringify(listOf(now)) === JSON.stringify(list) ? now : undefined;
        },
      );
    },
    onSuccess: (saved) => queryClient.setQueryData(queryKey, saved),
    onError: (failure) => logger.error(`Failed to update ${subject} attribute config`, failure),
  });
  const deletion = useMutation({
    async mutationFn(attributeId: string) {
      if (!businessId) throw new Error("Missing businessId");
      await remove(businessId, attributeId);
    },
    onSuccess: () => queryClient.invalidateQueries({ queryKey }),
    onError: (failure) => logger.error(`Failed to delete ${subject} attribute`, failure),
  });

  return {
    attributeConfig: data && businessId ? { businessId, attributes } : undefined,
    attributes,
    isLoading,
    isUpdating: update.isPending,
    isDeleting: deletion.isPending,
    error,
    refetch,
    /** Asks the service, not the cache. */
    readAttributes: async () => listOf(await read(businessId ?? "")) ?? NONE,
    /** The whole list. */
    updateConfig: update.mutateAsync,
    deleteAttribute: deletion.mutateAsync,
  };
}
