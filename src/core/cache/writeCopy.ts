// The text of the server data's copy. Only data that changed is written anew: a business's lists are long,
// and the cache changes with every click.
import type { DehydratedState } from "@tanstack/react-query";
import type { PersistedClient } from "@tanstack/react-query-persist-client";

type CachedQuery = DehydratedState["queries"][number];

interface DataText {
  data: unknown;
  /** Undefined for data that JSON cannot hold, or that is too long to be kept. */
  text: string | undefined;
}

/** Leaves out the longest data first when there is not room for all: what every start needs is short. */
export function createCopyWriter(longestText: number) {
  let written = new Map<string, DataText>();

  function writeData({ queryHash, state: { data } }: CachedQuery): DataText {
    const known = written.get(queryHash);
    if (known !== undefined && known.data === data) return known;
    const text = toText(data);
    return { data, text: text !== undefined && text.length <= longestText ? text : undefined };
  }

  return ({ buster, timestamp, clientState }: PersistedClient, room: number): string | undefined => {
    written = new Map(clientState.queries.map((query) => [query.queryHash, writeData(query)]));
    const entries = clientState.queries
      .flatMap((query) => {
        const text = written.get(query.queryHash)?.text;
        return text === undefined ? [] : [`[${JSON.stringify(withoutData(query))},${text}]`];
      })
      .sort((one, other) => one.length - other.length);
    let length = 0;
    const kept = entries.filter((entry) => {
      length += entry.length + 1;
      return length <= room;
    });
    if (kept.length === 0) return undefined;
    return `{"buster":${JSON.stringify(buster)},"timestamp":${timestamp},"queries":[${kept.join()}]}`;
  };
}

export function readCopy(text: string): PersistedClient {
  const { buster, timestamp, queries } = JSON.parse(text) as {
    buster: string;
    timestamp: number;
    queries: [CachedQuery, unknown][];
  };
  const restored = queries.map(([query, data]) => ({ ...query, state: { ...query.state, data } }));
  return { buster, timestamp, clientState: { mutations: [], queries: restored } };
}

/** A refresh that failed leaves the data as good as it was, so its error is not kept. */
const withoutData = (query: CachedQuery): CachedQuery => ({
  ...query,
  state: {
    ...query.state,
    data: undefined,
    status: "success",
    error: null,
    errorUpdateCount: 0,
    errorUpdatedAt: 0,
    fetchFailureCount: 0,
    fetchFailureReason: null,
    fetchMeta: null,
    fetchStatus: "idle",
  },
});

function toText(data: unknown): string | undefined {
  try {
    return JSON.stringify(data);
  } catch {
    return undefined;
  }
}
