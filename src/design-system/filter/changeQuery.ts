// Every change of a filter makes a new query: the page may still hold the old one.
import { LIST_OPERATOR } from "../../../contracts/lists.ts";
import type { FilterQuery, FilterToken } from "../collection/logic/FilterQuery.ts";
import { type FilteringProperty, readOperator } from "./FilteringProperty.ts";

export function addToken(query: FilterQuery, property: FilteringProperty): FilterQuery {
  // The property's own default wins, then the first operator of its list, then equals. With
  // operators [">", "<"] and no default, the token starts with ">".
  const operator = property.defaultOperator ?? property.operators?.[0] ?? LIST_OPERATOR.EQUALS;
  const token: FilterToken = {
    propertyKey: property.key,
    operator: readOperator(operator),
    value: property.defaultValue,
    valueLabel: property.defaultValueLabel,
    filterExpression: property.filterExpression,
  };
  return { ...query, tokens: [...query.tokens, token] };
}

/**
 * An index outside the list matches no token and changes none. Tokens at other places keep their
 * identity.
 */
export const changeToken = (
  query: FilterQuery,
  index: number,
  changes: Partial<FilterToken>,
): FilterQuery => ({
  ...query,
  tokens: query.tokens.map((token, place) => (place === index ? { ...token, ...changes } : token)),
});

/**
 * toSpliced copies, so the old list stays as it was. A negative index counts from the end: -1
 * removes the last token.
 */
export const removeToken = (query: FilterQuery, index: number): FilterQuery => ({
  ...query,
  tokens: query.tokens.toSpliced(index, 1),
});
