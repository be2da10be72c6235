// Watches how much the cache of server data holds.
import type { QueryClient } from "@tanstack/react-query";
import { logger } from "../../core/logging/logger.ts";

const CHECK_INTERVAL_MS = 60_000;
const MAX_QUERIES_THRESHOLD = 50;
const MAX_STALE_THRESHOLD = 30;

/**
 * Kept after stop, so the figures can still be read from the console.
 */
let client: QueryClient | undefined;
let timer: ReturnType<typeof setInterval> | undefined;
/** Reported once in the life of a page. */
let isReported = false;

/** Also on the window, for whoever looks into a slow page from its console. */
export const queryCacheMonitor = { init, stop, getMetrics, getTopQueriesBySize, debug };

function init(queryClient: QueryClient): void {
  Object.assign(window, { __queryCacheMonitor: queryCacheMonitor });
  client = queryClient;
  // A repeated init replaces the timer, so two never run side by side.
  clearInterval(timer);
  timer = setInterval(check, CHECK_INTERVAL_MS);
}

function stop(): void {
  clearInterval(timer);
}

function getMetrics() {
  if (client === undefined) return null;
  const queries = client.getQueryCache().getAll();
  // A query counts as active while at least one observer, such as a mounted component, uses it.
  const activeQueries = queries.filter((query) => query.getObserversCount() > 0).length;
  return {
    totalQueries: queries.length,
    activeQueries,
    inactiveQueries: queries.length - activeQueries,
    staleQueries: queries.filter((query) => query.isStale()).length,
    fetchingQueries: queries.filter(({ state }) => state.fetchStatus === "fetching").length,
  };
}

/**
 * Serializes all cached data on each call, so it is meant for a look from the console and not for
 * the regular check.
 */
function getTopQueriesBySize(count = 10): { key: string; size: number }[] {
  const queries = client?.getQueryCache().getAll() ?? [];
  return queries
    .map(({ queryKey, state }) => ({ key: JSON.stringify(queryKey), size: measure(state.data) }))
    .sort((one, other) => other.size - one.size)
    .slice(0, count);
}

function debug(): void {
  console.log({ ...getMetrics(), largest: getTopQueriesBySize(5) });
}

function check() {
  const metrics = getMetrics();
  if (metrics === null) return;
  // The number of running fetches is left out of the report.
  const { fetchingQueries: _, ...extra } = metrics;
  if (extra.totalQueries > MAX_QUERIES_THRESHOLD && !isReported) {
    isReported = true;
    const tags = { alert_type: "query_cache_high", current_path: location.pathname };
    logger.warn("The cache of server data has grown large", { tags, extra });
  }
  // Unlike the warning above, this has no limit of once: each check that finds 31 or more stale
  // queries leaves another breadcrumb.
  if (extra.staleQueries > MAX_STALE_THRESHOLD) {
    const message = `High stale query count: ${extra.staleQueries}`;
    logger.addBreadcrumb({ category: "server-data-cache", message, level: "warning" });
  }
}

function measure(data: unknown): number {
  try {
    // Counts characters of the JSON text, not bytes. A query without data yields undefined here
    // and counts as 0.
    return JSON.stringify(data)?.length ?? 0;
  } catch {
    return 0; // What JSON cannot hold has no size here.
  }
}
