// Turns what a person typed and picked above a list into the filters of its request.
import { LIST_OPERATOR, type ListFilter, type ListPagination } from "../../../../contracts/lists.ts";
import { type FilterToken, readTokenValue } from "./FilterQuery.ts";

export const DEFAULT_PAGE_SIZE = 100;

/** Asks for the first page; later ones add the key of the page before. */
export const DEFAULT_PAGINATION = { pageSize: DEFAULT_PAGE_SIZE } as const satisfies ListPagination;

interface PropertyTokens {
  tokens: readonly FilterToken[] | undefined;
  propertyNames: readonly string[];
}

/** The first token of each property counts. */
export function getStringFiltersFromTokens({
  tokens,
  propertyNames,
}: PropertyTokens): ListFilter[] | undefined {
  return tokens && propertyNames.flatMap((name) => toFilter(tokens, name) ?? []);
}

export function getNumberFiltersFromTokens(propertyTokens: PropertyTokens): ListFilter[] | undefined {
  return getStringFiltersFromTokens(propertyTokens)
    ?.map((filter) => ({ ...filter, value: Number(filter.value) }))
    .filter(({ value }) => !Number.isNaN(value));
}

export const parseFreeTextSearchIntoFilter = ({
  filterText,
  propertyName,
}: {
  filterText?: string;
  propertyName: string;
}): ListFilter[] => {
  const value = filterText?.trim();
  return value && propertyName ? [{ key: propertyName, value, operator: LIST_OPERATOR.CONTAINS }] : [];
};

/** Tells one set of filters from another in the cache. */
export const getFilterCacheKey = (filters?: readonly ListFilter[]): string =>
  filters?.length ? JSON.stringify(filters) : "nofilter";

function toFilter(tokens: readonly FilterToken[], key: string): ListFilter | undefined {
  const token = tokens.find(({ propertyKey }) => propertyKey === key);
  const value = token && readTokenValue(token);
  if (!value) return undefined;
  const { operator, filterExpression } = token;
  return {
    key,
    value,
    operator: isListOperator(operator) ? operator : LIST_OPERATOR.EQUALS,
    filterExpression,
  };
}

const isListOperator = (operator: string): operator is LIST_OPERATOR =>
  Object.values<string>(LIST_OPERATOR).includes(operator);
