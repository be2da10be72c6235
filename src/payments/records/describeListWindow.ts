import { getDateRangeFromTokens } from "../../design-system/collection/logic/dateFilters.ts";
import type { FilterToken } from "../../design-system/collection/logic/FilterQuery.ts";
import type { FilteringProperty } from "../../design-system/filter/FilteringProperty.ts";

export const CREATED_AT_FILTER: FilteringProperty = {
  key: "createdAt",
  propertyLabel: "CreatedAt",
  inputType: "date",
  operators: ["=", ">=", "<"],
  defaultOperator: ">=",
};

/**
 * The time that a list is asked for: the range of the first property that is filtered by, else all, also what is dated
 * ahead. A range may end now, which is taken at each reading and is no part of the key.
 */
export function describeListWindow(
  tokens: readonly FilterToken[],
  propertyNames: string[],
  timeZone: string,
) {
  const dates = tokens.filter(({ propertyKey, value }) => value && propertyNames.includes(propertyKey));
  return {
    windowKey: dates.map(({ propertyKey, operator, value }) => `|${propertyKey}${operator}${value}`).join(""),
    readWindow() {
      const [range] = propertyNames.flatMap(
        (propertyName) => getDateRangeFromTokens({ tokens: dates, propertyName, timeZone }) ?? [],
      );
      return { fromDateTime: range?.start ?? 0, toDateTime: range?.end ?? Number.MAX_SAFE_INTEGER };
    },
  };
}
