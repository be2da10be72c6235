import { onlineManager, type QueryClient } from "@tanstack/react-query";

/**
 * Without a network a first read waits, neither loading nor failed, and would pass for an empty answer. Here it counts
 * as failed meanwhile. It still goes out when the network is back, and what was read before stays as it is.
 */
export function failOfflineReads(client: QueryClient): QueryClient {
  client.getQueryCache().subscribe(({ type, query }) => {
    const { fetchStatus, status } = query.state;
    // A hidden tab's retries wait too, but nobody looks at that one.
    if (type === "updated" && status === "pending" && fetchStatus === "paused" && !onlineManager.isOnline()) {
      // Of the kind with which the browser reports a broken connection.
      query.setState({ status: "error", error: new TypeError("There is no network") });
    }
  });
  return client;
}
