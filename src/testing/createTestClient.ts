import { QueryClient } from "@tanstack/react-query";
import { appQueryClient } from "../core/cache/appQueryClient.ts";
import { failOfflineReads } from "../core/cache/failOfflineReads.ts";
import { keepOutdated } from "../core/cache/keepOutdated.ts";

const { queries, mutations } = appQueryClient.getDefaultOptions();

/** For tests: an empty cache that works as the dashboard's own, but gives up at the first failure. */
export const createTestClient = (): QueryClient =>
  keepOutdated(
    failOfflineReads(
      new QueryClient({
        defaultOptions: { queries: { ...queries, retry: false, retryDelay: 0 }, mutations },
      }),
    ),
  );
