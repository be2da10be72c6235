/** What a widget knows of the list that it shows. */
export interface Reading<Data> {
  /** Undefined until the first answer. It stays when a later reading fails. */
  data: Data | undefined;
  /** In Unix seconds: "today" and "now" are those of this moment. */
  readAt: number;
  hasFailed: boolean;
  retry: () => void;
}

interface QueryState {
  dataUpdatedAt: number;
  error: Error | null;
  isPaused: boolean;
}

export function toReading<Data>(data: Data, query: QueryState, refetch: () => unknown) {
  const { dataUpdatedAt, error, isPaused } = query;
  return {
    data: dataUpdatedAt > 0 ? data : undefined,
    readAt: Math.floor(dataUpdatedAt / 1000),
    // Without a network the request waits for one, perhaps all day.
    hasFailed: error !== null || isPaused,
    retry: () => void refetch(),
  };
}
