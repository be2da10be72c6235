import { useMutation, useQuery, useQueryClient } from "@tanstack/react-query";
import type { CustomAttributeDefinition } from "../../../contracts/records/CustomAttributeDefinition.ts";
import { CACHE_POLICY, CACHE_POLICY_OPTIONS } from "../../core/cache/CACHE_POLICY.ts";
import { QUERY_KEYS } from "../../core/cache/QUERY_KEYS.ts";
import { logger } from "../../core/logging/logger.ts";
import {
  callDeleteCustomerAttribute,
  callGetCustomerAttributeConfig,
  callPutCustomerAttributeConfig,
} from "./attributeCalls.ts";

const NONE: CustomAttributeDefinition[] = [];

/** The fields that the business has added to its customers. */
export function useCustomerAttributeConfig(businessId: string | undefined) {
  const queryClient = useQueryClient();
  const queryKey = QUERY_KEYS.customers.attributeConfig(businessId);
  const { data, isLoading, error, refetch } = useQuery({
    ...CACHE_POLICY_OPTIONS[CACHE_POLICY.SETTINGS],
    queryKey,
    queryFn: () => callGetCustomerAttributeConfig(businessId ?? ""),
    enabled: Boolean(businessId),
  });
  const attributes = data?.customerAttributesConfig ?? NONE;

  const update = useMutation({
    mutationFn(list: CustomAttributeDefinition[]) {
      if (!businessId) throw new Error("Missing businessId");
      return callPutCustomerAttributeConfig(businessId, list);
    },
    onSuccess: (saved) => queryClient.setQueryData(queryKey, saved),
    onError: (failure) => logger.error("Failed to update customer attribute config", failure),
  });
  const deletion = useMutation({
    async mutationFn(attributeId: string) {
      if (!businessId) throw new Error("Missing businessId");
      await callDeleteCustomerAttribute(businessId, attributeId);
    },
    onSuccess: () => queryClient.invalidateQueries({ queryKey }),
    onError: (failure) => logger.error("Failed to delete customer attribute", failure),
  });

  return {
    attributeConfig: data && businessId ? { businessId, attributes } : undefined,
    attributes,
    isLoading,
    isUpdating: update.isPending,
    isDeleting: deletion.isPending,
    error,
    refetch,
    /** The whole list. */
    updateConfig: update.mutateAsync,
    deleteAttribute: deletion.mutateAsync,
  };
}
