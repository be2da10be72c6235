/** How a select tells where its options stand, for each status of the query that brings them. */
export const OPTION_STATUS_BY_QUERY_STATUS = {
  error: "error",
  success: "finished",
  pending: "loading",
} as const;
