// What a filter bar hands to its page.

export interface FilterToken {
  propertyKey: string;
  /** One of LIST_OPERATOR, or "^" for "starts with". */
  operator: string;
  /** Nothing until the person has chosen something. */
  value?: string | number;
  /** Shown in place of the value. */
  valueLabel?: string;
  /** Sent on to the services as it is. */
  filterExpression?: string;
}

export interface FilterQuery {
  operation: "and" | "or";
  tokens: FilterToken[];
}

export const EMPTY_FILTER_QUERY: FilterQuery = { tokens: [], operation: "and" };

/** Without the blank that telephones put behind a word. */
export const readTokenValue = ({ value }: FilterToken) => (typeof value === "string" ? value.trim() : value);
