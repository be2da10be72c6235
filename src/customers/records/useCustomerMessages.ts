/*
 * Loads the messages written to a customer through a cached query and hands them on as an array
 * that is there from the first render. The hook adds the signed-in member's id to the request and
 * waits until business, customer and member are all known. callListCustomerMessages then sends it:
 * the two ids of the path are taken out, and what remains travels as the body.
 */
import { useQuery } from "@tanstack/react-query";
import type { CustomerMessage } from "../../../contracts/records/CustomerMessage.ts";
import type { CustomerMessagesRequest } from "../../../contracts/services/CustomerCalls.ts";
import { CACHE_POLICY, CACHE_POLICY_OPTIONS } from "../../core/cache/CACHE_POLICY.ts";
import { QUERY_KEYS } from "../../core/cache/QUERY_KEYS.ts";
import { getAuthHeaders } from "../../core/identity/getAuthHeaders.ts";
import { businessApi } from "../../core/services/serviceClients.ts";
import { takeAnswer } from "../../core/services/takeAnswer.ts";
import { useAppContext } from "../../core/session/AppContext.ts";

interface MessagesReader {
  businessId: string | undefined;
  customerId: string | undefined;
  enabled?: boolean;
}

/**
 * One shared array: renders without data get the same reference, so effects and memos that depend
 * on it do not run again.
 */
const NONE: CustomerMessage[] = [];

/** What was written to the customer: the first page of it. */
export function useCustomerMessages({ businessId = "", customerId = "", enabled = true }: MessagesReader) {
  const userId = useAppContext().currUser?.userId ?? "";
  const { data, isLoading, isError, error, refetch } = useQuery({
    ...CACHE_POLICY_OPTIONS[CACHE_POLICY.DETAIL],
    queryKey: QUERY_KEYS.customers.messages(businessId, customerId),
    async queryFn() {
      // The two ids are joined with nothing between them: "b1" and "c7" give "b1c7".
      const commsId = businessId + customerId;
      const request = { businessId, userId, commsId, pagination: {} };
      // An answer without `result` becomes an empty list, because a query function must not
      // resolve to undefined.
      return (await callListCustomerMessages(request)).result ?? NONE;
    },
    enabled: enabled && Boolean(businessId && customerId && userId),
  });
  return { messages: data ?? NONE, isLoading, isError, error, refetch };
}

export const callListCustomerMessages = async ({
  businessId,
  userId,
  ...request
}: CustomerMessagesRequest & { businessId: string; userId: string }): Promise<{
  result?: CustomerMessage[];
}> =>
  takeAnswer(
    businessApi.POST("/b/{businessId}/u/{userId}/messages", {
      params: { path: { businessId, userId } },
      body: request,
      headers: await getAuthHeaders(),
    }),
  );
