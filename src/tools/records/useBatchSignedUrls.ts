import { useQuery } from "@tanstack/react-query";
import { QUERY_KEYS } from "../../core/cache/QUERY_KEYS.ts";
import { isNativeRuntime } from "../../core/device/phoneShell.ts";
import { callGetBatchSignedUrls } from "./mediaCalls.ts";

/** The addresses are good for an hour. */
const FRESH_MS = 50 * 60 * 1000;

/** Lets the phone shell show private files. A browser has a cookie for them. */
export function useBatchSignedUrls(businessId: string | undefined, assetIds: readonly string[]) {
  const ids = assetIds.filter(Boolean);
  return useQuery({
    queryKey: QUERY_KEYS.media.batchSignedUrls(businessId, ids),
    queryFn: async () => (await callGetBatchSignedUrls(businessId ?? "", ids)).urls ?? {},
    enabled: isNativeRuntime() && Boolean(businessId) && ids.length > 0,
    staleTime: FRESH_MS,
    refetchOnWindowFocus: false,
    // A further page asks for all of them; those of the pages before stay in view meanwhile.
    placeholderData: (before) => before,
  });
}
