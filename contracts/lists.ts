// How every list is asked for and answered, page by page.

/** Says where the next page begins; sent back as it came. */
export interface ListKey {
  at: number;
  id: string;
  /** In lists that are ordered by it. */
  name?: string;
}

export interface ListPagination {
  pageSize?: number;
  lastEvaluatedKey?: ListKey;
}

export const LIST_OPERATOR = {
  EQUALS: "=",
  DIFFERS: "!=",
  CONTAINS: ":",
  LACKS: "!:",
  BELOW: "<",
  AT_MOST: "<=",
  ABOVE: ">",
  AT_LEAST: ">=",
} as const;
export type LIST_OPERATOR = (typeof LIST_OPERATOR)[keyof typeof LIST_OPERATOR];

/** The key of the filter that looks for a text in everything that a person would search by. */
export const FREE_TEXT_SEARCH = "freeTextSearch";

export interface ListFilter {
  key: string;
  operator: LIST_OPERATOR;
  value: string | number | boolean;
  /** Passed on from the filter bar; key, operator and value already say it all. */
  filterExpression?: string;
}

export interface ListRequest {
  businessId: string;
  branchId?: string;
  /** Unix seconds; both ends belong to the range. */
  fromDateTime?: number;
  toDateTime?: number;
  pagination?: ListPagination;
  filters?: ListFilter[];
}

export interface ListAnswer<Listed> {
  result: Listed[];
  /** Without a key this was the last page. */
  pagination: { lastEvaluatedKey?: ListKey };
  /** All records that match, whatever the page. */
  totalCount: number;
}
