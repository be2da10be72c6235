/*
 * Reads how much storage a business uses through a cached query, which does not start by itself
 * until a businessId is known.
 */
import { useQuery } from "@tanstack/react-query";
import { CACHE_POLICY, CACHE_POLICY_OPTIONS } from "../../core/cache/CACHE_POLICY.ts";
import { QUERY_KEYS } from "../../core/cache/QUERY_KEYS.ts";
import { callGetStorageUsage } from "./mediaCalls.ts";

export const useStorageUsage = (businessId: string | undefined) =>
  useQuery({
    ...CACHE_POLICY_OPTIONS[CACHE_POLICY.SETTINGS],
    queryKey: QUERY_KEYS.media.storageUsage(businessId),
    queryFn: () => callGetStorageUsage(businessId ?? ""),
    enabled: Boolean(businessId),
  });
