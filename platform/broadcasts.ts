// What the maker has announced to a business, and what of it the business has seen.
import type { Broadcast } from "../contracts/records/Broadcast.ts";
import type { BroadcastQuery } from "../contracts/services/AccountService.ts";
import type { RecordStore, Shelf } from "./RecordStore.ts";
import { found } from "./services/found.ts";

const shelfOfBroadcasts = (store: RecordStore): Shelf<Broadcast> => store.shelf("broadcasts");

export const publish = (store: RecordStore, merchantId: string, broadcast: Broadcast) =>
  shelfOfBroadcasts(store).put(merchantId, broadcast.broadcastId, broadcast, broadcast.startsAt);

/** The newest first. */
export function listBroadcasts(
  store: RecordStore,
  merchantId: string,
  { placement, includeAll, limit }: BroadcastQuery,
  now: number,
): Broadcast[] {
  return shelfOfBroadcasts(store)
    .list(merchantId, { to: now, newestFirst: true })
    .filter((broadcast) => placement === undefined || broadcast.placement === placement)
    .filter(({ viewed }) => !viewed || String(includeAll) === "true")
    .slice(0, Number(limit ?? 50));
}

export function markViewed(store: RecordStore, merchantId: string, broadcastId: string, now: number): void {
  const shelf = shelfOfBroadcasts(store);
  const broadcast = found(shelf.get(merchantId, broadcastId));
  shelf.put(merchantId, broadcastId, { ...broadcast, viewed: true, viewedAt: now });
}
