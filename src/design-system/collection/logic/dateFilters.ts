// Turns the date tokens of a filter bar into one range of time for the services.
import { LIST_OPERATOR, type ListFilter } from "../../../../contracts/lists.ts";
import type { FilterToken } from "./FilterQuery.ts";
import { type DateRange, readDateRange } from "./readDateRange.ts";

interface DateTokens {
  tokens: readonly FilterToken[] | undefined;
  propertyName: string;
  timeZone: string;
}

/**
 * Stand for the open side of a one-sided range, so that each range has two numbers to compare.
 */
const EARLIEST = 0;
const LATEST = Number.MAX_SAFE_INTEGER;

/** What all tokens of the property leave; it starts after its end when they exclude each other. */
export function getDateRangeFromTokens({ tokens, propertyName, timeZone }: DateTokens): DateRange | null {
  // Tokens for other properties and those without a readable date or a known operator drop out,
  // instead of narrowing the range.
  const ranges = (tokens ?? [])
    .filter(({ propertyKey }) => propertyKey === propertyName)
    .flatMap((token) => toRange(token, timeZone) ?? []);
  // Needed because Math.max and Math.min of nothing are -Infinity and Infinity.
  if (ranges.length === 0) return null;
  return {
    start: Math.max(...ranges.map(({ start }) => start)),
    end: Math.min(...ranges.map(({ end }) => end)),
  };
}

/**
 * Both ends belong to the range, hence the two inclusive operators; without a date token no filter
 * is sent.
 */
export function parseDateOperatorIntoFilter(dateTokens: DateTokens): ListFilter[] {
  const range = getDateRangeFromTokens(dateTokens);
  if (!range) return [];
  return [
    { key: dateTokens.propertyName, value: range.start, operator: LIST_OPERATOR.AT_LEAST },
    { key: dateTokens.propertyName, value: range.end, operator: LIST_OPERATOR.AT_MOST },
  ];
}

function toRange({ operator, value }: FilterToken, timeZone: string): DateRange | undefined {
  const range = readDateRange(value, timeZone);
  if (!range) return undefined;
  switch (operator) {
    case LIST_OPERATOR.EQUALS:
      return range;
    case LIST_OPERATOR.AT_LEAST:
      return { start: range.start, end: LATEST };
    case LIST_OPERATOR.ABOVE:
      // Ranges are whole seconds with both ends included. A day from 1710432000 to 1710518399 is
      // thus followed by 1710518400, and "below" ends at 1710431999.
      return { start: range.end + 1, end: LATEST };
    case LIST_OPERATOR.AT_MOST:
      return { start: EARLIEST, end: range.end };
    case LIST_OPERATOR.BELOW:
      return { start: EARLIEST, end: range.start - 1 };
    default:
      return undefined;
  }
}
