import { useMutation, useQueryClient } from "@tanstack/react-query";
import { QUERY_KEYS } from "../../core/cache/QUERY_KEYS.ts";
import { logger } from "../../core/logging/logger.ts";
import { callDeleteAsset } from "./mediaCalls.ts";

/** Takes the id of a file. Every list of files is read again, also when no answer came: the file may be gone. */
export function useDeleteAsset(businessId: string | undefined) {
  const queryClient = useQueryClient();
  return useMutation({
    async mutationFn(assetId: string) {
      if (!businessId) throw new Error("Missing businessId for asset deletion");
      await callDeleteAsset(businessId, assetId);
      return assetId;
    },
    onSettled: () => queryClient.invalidateQueries({ queryKey: QUERY_KEYS.media.all }),
    onError: (failure) => logger.error("Failed to delete asset", failure),
  });
}
