/*
 * Shows a dismissal before the service has confirmed it: cached lists are marked, the call is
 * sent, a failure restores them, and either way they are fetched again. Since useBroadcasts reads
 * the same cache, its users follow without being told.
 */
import { useMutation, useQueryClient } from "@tanstack/react-query";
import type { BroadcastList } from "../../../../contracts/records/Broadcast.ts";
import { QUERY_KEYS } from "../../../core/cache/QUERY_KEYS.ts";
import { nowInSeconds } from "../../../core/time/nowInSeconds.ts";
import { callDismissBroadcast } from "./broadcastCalls.ts";

/** Marks an announcement as seen by the business, at once and in every list. A failure takes the mark back. */
export function useDismissBroadcast({ merchantId }: { merchantId: string | undefined }) {
  const queryClient = useQueryClient();
  const lists = { queryKey: QUERY_KEYS.broadcasts.all };
  return useMutation({
    async mutationFn(broadcastId: string) {
      if (!merchantId) throw new Error("Merchant ID is required");
      return callDismissBroadcast({ merchantId, broadcastId });
    },
    async onMutate(broadcastId) {
      // A fetch under way could otherwise come back with the old list and wipe out the mark.
      await queryClient.cancelQueries(lists);
      // Copied before the marking; what is returned here reaches onError as its third argument.
      const copies = queryClient.getQueriesData<BroadcastList>(lists);
      queryClient.setQueriesData<BroadcastList>(lists, (list) => list && markViewed(list, broadcastId));
      return copies;
    },
    // The default covers a failure in onMutate itself, when there are no copies yet.
    onError(_failure, _broadcastId, copies = []) {
      for (const [queryKey, copy] of copies) queryClient.setQueryData(queryKey, copy);
    },
    onSettled: () => queryClient.invalidateQueries(lists),
  });
}

const markViewed = ({ broadcasts = [], ...rest }: BroadcastList, broadcastId: string): BroadcastList => ({
  ...rest,
  broadcasts: broadcasts.map((broadcast) =>
    broadcast.broadcastId === broadcastId
      ? { ...broadcast, viewed: true, viewedAt: nowInSeconds() }
      : broadcast,
  ),
});
