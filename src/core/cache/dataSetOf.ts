import type { QueryKey } from "@tanstack/react-query";

/** A key's first value names the data set, and reaches every copy of it. */
export const dataSetOf = (key: QueryKey): QueryKey => key.slice(0, 1);
