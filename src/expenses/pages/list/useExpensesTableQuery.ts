/*
 * Reads the expenses table of the current branch, narrowed by the list's filters. useListRequest
 * turns the filters into a request and a cache key; the key goes into the query key, the request
 * into the reading of a page. Before a page is read, findBounds turns the dates of the request
 * into a window in seconds. A window that it rejects is answered here with an empty list, so the
 * service is not called for it.
 */
import type { ListAnswer, ListRequest } from "../../../../contracts/lists.ts";
import type { Expense } from "../../../../contracts/records/Expense.ts";
import { CACHE_POLICY } from "../../../core/cache/CACHE_POLICY.ts";
import { QUERY_KEYS } from "../../../core/cache/QUERY_KEYS.ts";
import { logger } from "../../../core/logging/logger.ts";
import { nowInSeconds } from "../../../core/time/nowInSeconds.ts";
import { useListQuery } from "../../../design-system/collection/page/useListQuery.ts";
import { useListRequest } from "../../../design-system/collection/page/useListRequest.ts";
import type { FilteringProperty } from "../../../design-system/filter/FilteringProperty.ts";
import { callListExpenses } from "../../records/expenseCalls.ts";
import { useExpenseScope } from "../../records/useExpenseScope.ts";

// Whatever their keys say, both dates are about the day of the expense.
const DATE: FilteringProperty = {
  key: "createdAt",
  propertyLabel: "Date",
  inputType: "date",
  operators: ["=", ">=", "<"],
  defaultOperator: ">=",
  isWindow: true,
};
const BETWEEN: FilteringProperty = {
  key: "createdBetween",
  propertyLabel: "DateRange",
  inputType: "date-range",
  operators: ["="],
  isWindow: true,
};
const FIELDS: FilteringProperty[] = [
  { key: "categoryId", propertyLabel: "Category", inputType: "select", operators: ["="], defaultValue: "" },
  { key: "description", propertyLabel: "Description", operators: [":", "!:"], defaultValue: "" },
  { key: "notes", propertyLabel: "Notes", operators: [":", "!:"], defaultValue: "" },
];

/**
 * DATE stands first here, while BY_PRECEDENCE puts BETWEEN first. One array cannot serve for both
 * without changing either this order or which window wins.
 */
export const EXPENSE_FILTERS = [DATE, BETWEEN, ...FIELDS];
/** Of two windows the first counts. */
const BY_PRECEDENCE = [BETWEEN, DATE, ...FIELDS];

/**
 * In seconds, like nowInSeconds: 90 * 86,400 = 7,776,000.
 */
const NINETY_DAYS = 90 * 86_400;
/**
 * Shaped like an answer of the service, so that readPage can return it in place of a call.
 */
const NO_EXPENSES: ListAnswer<Expense> = { result: [], pagination: {}, totalCount: 0 };

export function useExpensesTableQuery() {
  const { businessId, branchId = "", mayRead } = useExpenseScope();
  const { request, cacheKey } = useListRequest(BY_PRECEDENCE);
  const list = useListQuery({
    queryKey: QUERY_KEYS.expenses.table(businessId, cacheKey),
    branchId,
    cachePolicy: CACHE_POLICY.REALTIME,
    isAlwaysRefetched: true,
    enabled: mayRead,
    async readPage(pagination) {
      // The clock is read here and not while rendering, so the moving default start stays out of
      // the query key.
      const bounds = findBounds(request, nowInSeconds());
      // The bounds are spread after the request, so that the defaults fill in for dates it lacks.
      return bounds
        ? callListExpenses({ businessId, branchId, ...request, ...bounds, pagination })
        : NO_EXPENSES;
    },
  });
  /** A date filter counts once it has a value. */
  return { list, isDated: request.fromDateTime !== undefined };
}

/** Without a date filter all since 90 days ago, expenses dated ahead too; undefined for a range in which nothing can lie. */
function findBounds(window: Partial<ListRequest>, now: number) {
  // Defaults replace undefined alone, so a start of 0 is kept. With now = 1,000,000,000 and no
  // dates, the window runs from 992,224,000 to the largest exact integer. Equal bounds pass the
  // checks below.
  const { fromDateTime = now - NINETY_DAYS, toDateTime = Number.MAX_SAFE_INTEGER } = window;
  const bounds = { fromDateTime, toDateTime };
  if (fromDateTime < 0 || toDateTime < 0)
    logger.error("Invalid date range: negative timestamp detected", bounds);
  else if (fromDateTime > toDateTime) logger.error("Invalid date range: fromDateTime > toDateTime", bounds);
  else return bounds;
  return undefined;
}
