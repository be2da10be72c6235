/*
 * Reads the attribute definitions of one kind of record into a query and offers two mutations on
 * them, with the calls and the cache key supplied by the caller. Each document is first brought
 * into one shape, a list under `attributes`, so the cache, the saving and the returned values need
 * not know its type. An update puts its result straight into the cache, whereas a deletion has no
 * result and makes the query read again.
 */
import { type QueryKey, useMutation, useQuery, useQueryClient } from "@tanstack/react-query";
import type { CustomAttributeDefinition } from "../../../contracts/records/CustomAttributeDefinition.ts";
import { CACHE_POLICY, CACHE_POLICY_OPTIONS } from "../../core/cache/CACHE_POLICY.ts";
import { logger } from "../../core/logging/logger.ts";
import { type Changes, saveChanges } from "../../core/services/recordChanges.ts";

interface AttributeDocument<Config> {
  subject: "customer" | "booking";
  queryKey: QueryKey;
  read: (businessId: string) => Promise<Config>;
  /**
   * Takes the full list of definitions, not just the changed ones.
   */
  replace: (businessId: string, attributes: CustomAttributeDefinition[]) => Promise<Config>;
  remove: (businessId: string, attributeId: string) => Promise<void>;
  listOf: (config: Config) => CustomAttributeDefinition[] | undefined;
}

export interface AttributeList {
  attributes: CustomAttributeDefinition[];
}

/**
 * One shared array, so a business without attributes gets the same reference on each render, and
 * effects or memos that depend on it don't run again.
 */
const NONE: CustomAttributeDefinition[] = [];

/** The fields that a business has added to one kind of record. */
export function useAttributeConfig<Config>(
  businessId: string | undefined,
  stored: AttributeDocument<Config>,
) {
  const { subject, queryKey, read, replace, remove, listOf } = stored;
  const queryClient = useQueryClient();
  const toList = (config: Config): AttributeList => ({ attributes: listOf(config) ?? NONE });
  const { data, isLoading, error, refetch } = useQuery({
    ...CACHE_POLICY_OPTIONS[CACHE_POLICY.DETAIL],
    // Once for a page, and not for each card that scrolls into view.
    refetchOnMount: (query) => query.getObserversCount() === 1,
    queryKey,
    queryFn: async () => toList(await read(businessId ?? "")),
    enabled: Boolean(businessId),
  });
  const attributes = data?.attributes ?? NONE;

  const update = useMutation({
    // Takes changes rather than a finished list. saveChanges is given its own way to read the
    // stored list, so the changes need not rest on a cached copy that may be out of date.
    async mutationFn(changes: Changes<AttributeList>) {
      // `enabled` holds back the query only, so each mutation has to check the id for itself.
      if (!businessId) throw new Error("Missing businessId");
      return saveChanges<AttributeList>({
        read: async () => toList(await read(businessId)),
        write: async (list) => toList(await replace(businessId, list.attributes)),
        changes,
      });
    },
    // Fits the cache because the write has passed through toList too: the query holds an
    // AttributeList, never the raw document.
    onSuccess: (saved) => queryClient.setQueryData(queryKey, saved),
    onError: (failure) => logger.error(`Failed to update ${subject} attribute config`, failure),
  });
  const deletion = useMutation({
    async mutationFn(attributeId: string) {
      if (!businessId) throw new Error("Missing businessId");
      await remove(businessId, attributeId);
    },
    // The returned promise keeps the deletion pending until the new read has ended, so isDeleting
    // stays true during it.
    onSuccess: () => queryClient.invalidateQueries({ queryKey }),
    onError: (failure) => logger.error(`Failed to delete ${subject} attribute`, failure),
  });

  return {
    attributeConfig: data && businessId ? { businessId, attributes } : undefined,
    attributes,
    isLoading,
    isUpdating: update.isPending,
    isDeleting: deletion.isPending,
    /** A list that was read before goes on counting. */
    error: data ? null : error,
    refetch,
    updateConfig: update.mutateAsync,
    deleteAttribute: deletion.mutateAsync,
  };
}
