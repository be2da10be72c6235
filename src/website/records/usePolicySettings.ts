/*
 * Reads and saves one long text of a business, chosen by its purpose, and keeps the answer in the
 * query cache. The hook reads through `callGetLongText` under a key made of the business and the
 * policy. A save hands the same read and a write to `saveChanges`, then places the result under
 * that key, so that readers of the cache see it without another request.
 */
import { useQuery, useQueryClient } from "@tanstack/react-query";
import type { LONG_TEXT_PURPOSE, LongText } from "../../../contracts/records/LongText.ts";
import { CACHE_POLICY, CACHE_POLICY_OPTIONS } from "../../core/cache/CACHE_POLICY.ts";
import { QUERY_KEYS } from "../../core/cache/QUERY_KEYS.ts";
import { getAuthHeaders } from "../../core/identity/getAuthHeaders.ts";
import { saveChanges } from "../../core/services/recordChanges.ts";
import { businessApi } from "../../core/services/serviceClients.ts";
import { takeAnswer, takeBody } from "../../core/services/takeAnswer.ts";
import { useAppContext } from "../../core/session/AppContext.ts";

type TextAddress = Pick<LongText, "businessId" | "purpose">;

const LONG_TEXT = "/business/{businessId}/long-text/{purpose}";

/** A service may answer nothing for a text that was never saved. */
export async function callGetLongText(path: TextAddress): Promise<LongText> {
  const stored = await takeAnswer(
    businessApi.GET(LONG_TEXT, { params: { path }, headers: await getAuthHeaders() }),
  );
  // The fallback also keeps the query from failing, as React Query refuses `undefined` as data.
  return stored ?? { ...path, text: "" };
}

export const callPutLongText = async ({ text, ...path }: LongText): Promise<LongText> =>
  takeBody(
    businessApi.PUT(LONG_TEXT, {
      params: { path },
      body: { ...path, text },
      headers: await getAuthHeaders(),
    }),
  );

/** A text that customers agree to before a booking. */
export function usePolicySettings({ policy }: { policy: LONG_TEXT_PURPOSE }) {
  const queryClient = useQueryClient();
  const businessId = useAppContext().business?.businessId;
  // Without a business the id is empty and the query is disabled, so it does not read by itself.
  const address = { businessId: businessId ?? "", purpose: policy };
  const queryKey = QUERY_KEYS.website.policySettings(businessId, policy);
  const query = useQuery({
    ...CACHE_POLICY_OPTIONS[CACHE_POLICY.SETTINGS],
    queryKey,
    queryFn: () => callGetLongText(address),
    enabled: Boolean(businessId),
  });

  return {
    /** Undefined until it has been read. Its text is empty before the first save. */
    policySettings: query.data,
    error: query.error,
    refetch: query.refetch,
    async updatePolicySettings({ text = "" }: { text?: string | undefined }): Promise<LongText> {
      // Lets an empty text through, since that one was read; only missing data, as before the
      // first answer, stops the save.
      if (query.data === undefined) throw new Error("A text that has not been read cannot be saved");
      const saved = await saveChanges<LongText>({
        read: () => callGetLongText(address),
        write: ({ text }) => callPutLongText({ ...address, text }),
        changes: { text },
      });
      // An answer that is under way would put the old text back.
      await queryClient.cancelQueries({ queryKey });
      queryClient.setQueryData(queryKey, saved);
      return saved;
    },
  };
}
