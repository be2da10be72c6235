// How fresh each kind of data has to be. A reader spreads the options of its policy into its query; what it
// writes after them wins.

export const CACHE_POLICY = {
  SESSION: "session",
  SETTINGS: "settings",
  COLLECTION: "collection",
  REALTIME: "realtime",
  REALTIME_EXPENSIVE: "realTime-expensive",
  STATIC: "static",
  SEARCH: "search",
  DETAIL: "detail",
  AUDIT: "audit",
  PREFERENCE: "preference",
} as const;
export type CACHE_POLICY = (typeof CACHE_POLICY)[keyof typeof CACHE_POLICY];

const SECOND = 1000;
const MINUTE = 60 * SECOND;

/** A new reader takes the copy however old it is, unless a change of the data has marked it as outdated. */
const onlyWhenInvalidated = (query: { state: { isInvalidated: boolean } }) => query.state.isInvalidated;

/** For each event: false is never, true is when the copy is stale. */
export const CACHE_POLICY_OPTIONS = {
  [CACHE_POLICY.SESSION]: {
    staleTime: 20 * MINUTE,
    refetchOnMount: onlyWhenInvalidated,
    refetchOnWindowFocus: false,
    refetchOnReconnect: true,
  },
  [CACHE_POLICY.SETTINGS]: {
    staleTime: 10 * MINUTE,
    refetchOnMount: onlyWhenInvalidated,
    refetchOnWindowFocus: false,
    refetchOnReconnect: true,
  },
  [CACHE_POLICY.COLLECTION]: {
    staleTime: 2 * MINUTE,
    gcTime: 5 * MINUTE,
    refetchOnMount: onlyWhenInvalidated,
    refetchOnWindowFocus: true,
    refetchOnReconnect: true,
  },
  [CACHE_POLICY.REALTIME]: {
    staleTime: 30 * SECOND,
    gcTime: 2 * MINUTE,
    refetchOnMount: true,
    refetchOnWindowFocus: true,
    refetchOnReconnect: true,
  },
  [CACHE_POLICY.REALTIME_EXPENSIVE]: {
    staleTime: 2 * MINUTE,
    gcTime: 3 * MINUTE,
    refetchOnMount: "always",
    refetchOnWindowFocus: true,
    refetchOnReconnect: true,
    refetchInterval: 5 * MINUTE,
    refetchIntervalInBackground: false,
  },
  [CACHE_POLICY.STATIC]: {
    staleTime: 24 * 60 * MINUTE,
    refetchOnMount: onlyWhenInvalidated,
    refetchOnWindowFocus: false,
    refetchOnReconnect: false,
  },
  [CACHE_POLICY.SEARCH]: {
    staleTime: 500,
    gcTime: 2 * MINUTE,
    refetchOnMount: onlyWhenInvalidated,
    refetchOnWindowFocus: false,
    refetchOnReconnect: false,
  },
  [CACHE_POLICY.DETAIL]: {
    staleTime: 0,
    refetchOnMount: true,
    refetchOnWindowFocus: true,
    refetchOnReconnect: true,
  },
  [CACHE_POLICY.AUDIT]: {
    staleTime: 0,
    gcTime: MINUTE,
    refetchOnMount: "always",
    refetchOnWindowFocus: true,
    refetchOnReconnect: true,
  },
  [CACHE_POLICY.PREFERENCE]: {
    staleTime: 5 * MINUTE,
    refetchOnMount: onlyWhenInvalidated,
    refetchOnWindowFocus: false,
    refetchOnReconnect: true,
  },
} as const;
