/*
 * Reads one quotation through the query cache. The key holds the quotation's id and the
 * business's, so a change of either is a separate entry.
 */
import { useQuery } from "@tanstack/react-query";
import { CACHE_POLICY, CACHE_POLICY_OPTIONS } from "../../core/cache/CACHE_POLICY.ts";
import { QUERY_KEYS } from "../../core/cache/QUERY_KEYS.ts";
import { useAppContext } from "../../core/session/AppContext.ts";
import { callGetQuotation } from "./quotationCalls.ts";

/** One quotation. Its data is null when the service knows none with that id. */
export function useQuotationQuery(quotationId: string | undefined) {
  const businessId = useAppContext().business?.businessId;
  return useQuery({
    ...CACHE_POLICY_OPTIONS[CACHE_POLICY.DETAIL],
    queryKey: QUERY_KEYS.quotations.details(quotationId, businessId),
    // `enabled` holds the query back until both ids are known; the fallback satisfies the type.
    queryFn: () => callGetQuotation({ quotationId: quotationId ?? "" }),
    enabled: Boolean(businessId && quotationId),
  });
}
