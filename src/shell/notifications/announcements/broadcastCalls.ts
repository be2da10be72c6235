// What the maker of the dashboard announces to a business.
import type { BroadcastList } from "../../../../contracts/records/Broadcast.ts";
import type { BroadcastQuery } from "../../../../contracts/services/AccountService.ts";
import { getAuthHeaders } from "../../../core/identity/getAuthHeaders.ts";
import { accountApi } from "../../../core/services/serviceClients.ts";

/**
 * Takes the business out of the query, since it belongs in the path; the rest, such as the limit,
 * goes along as query parameters.
 */
export async function callGetBroadcasts({
  merchantId,
  ...query
}: BroadcastQuery & { merchantId: string }): Promise<BroadcastList> {
  const { data, response } = await accountApi.GET("/merchants/{merchantId}/broadcasts", {
    params: { path: { merchantId }, query },
    headers: await getAuthHeaders(),
  });
  // Thrown so that the query reports an error; a refusal could otherwise pass for an empty list.
  if (!response.ok) throw new Error("Failed to get broadcasts");
  return data ?? { broadcasts: [] };
}

/** Says that the business has seen it. */
export async function callDismissBroadcast(path: { merchantId: string; broadcastId: string }) {
  const { data, response } = await accountApi.POST(
    "/merchants/{merchantId}/broadcasts/{broadcastId}/dismiss",
    {
      params: { path },
      headers: await getAuthHeaders(),
    },
  );
  // This throw is what makes useDismissBroadcast take its mark back.
  if (!response.ok) throw new Error("Failed to dismiss broadcast");
  return data ?? { success: false };
}
