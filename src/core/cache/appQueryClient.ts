// The one cache of what the services answered.
import { QueryClient } from "@tanstack/react-query";
import { isUnreachable } from "../services/takeAnswer.ts";
import { failOfflineReads } from "./failOfflineReads.ts";
import { keepOutdated } from "./keepOutdated.ts";

declare module "@tanstack/react-query" {
  interface Register {
    queryMeta: {
      /** False keeps the data out of the copy on this device: secrets, and what JSON cannot hold. */
      cache?: boolean;
      [name: string]: unknown;
    };
  }
}

export const appQueryClient = keepOutdated(
  failOfflineReads(
    new QueryClient({
      defaultOptions: {
        queries: {
          // A refusal stays one, and its reason is to show at once.
          retry: (failures, failure) => failures < 3 && isUnreachable(failure),
          refetchOnWindowFocus: false,
        },
        // Without a network a write fails at once. It would wait otherwise, and surprise everybody later.
        mutations: { networkMode: "always" },
      },
    }),
  ),
);
