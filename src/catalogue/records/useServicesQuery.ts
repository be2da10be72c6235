import { useQuery } from "@tanstack/react-query";
import { CACHE_POLICY, CACHE_POLICY_OPTIONS } from "../../core/cache/CACHE_POLICY.ts";
import { QUERY_KEYS } from "../../core/cache/QUERY_KEYS.ts";
import { callListAllServices } from "./serviceCalls.ts";

/** Every service of the business; it waits until the business is known. */
export const useServicesQuery = (businessId: string | undefined) =>
  useQuery({
    ...CACHE_POLICY_OPTIONS[CACHE_POLICY.COLLECTION],
    queryKey: QUERY_KEYS.services.list(businessId),
    queryFn: () => callListAllServices({ businessId: businessId ?? "" }),
    enabled: Boolean(businessId),
  });
