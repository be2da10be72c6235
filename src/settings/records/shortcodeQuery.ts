/*
 * Describes a query that asks the server who owns a shortcode. Its answer is stale at once and a
 * failure is not retried, so each new use asks afresh.
 */
import { queryOptions } from "@tanstack/react-query";
import { QUERY_KEYS } from "../../core/cache/QUERY_KEYS.ts";
import { callGetBusinessByShortcode } from "../../core/session/calls/businessCalls.ts";

/** Whether another business than this one has the shortcode. */
export const shortcodeQuery = (businessId: string | undefined, shortcode: string) =>
  queryOptions({
    queryKey: QUERY_KEYS.business.shortcode(businessId, shortcode),
    async queryFn() {
      const owner = await callGetBusinessByShortcode(shortcode);
      // A shortcode without an owner is free, and one that this business holds itself is no clash.
      return owner !== undefined && owner.businessId !== businessId;
    },
    staleTime: 0,
    retry: false,
    networkMode: "always",
    refetchOnWindowFocus: false,
    meta: { cache: false },
  });
