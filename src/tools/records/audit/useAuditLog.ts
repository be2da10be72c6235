/*
 * Provides the audit log as a source for a list page. The filters of the nearest collection become
 * a request, `useListQuery` reads it page by page through `callListAuditLog`, and the entries get
 * keys before they are handed on. The same keys are added to what an export fetches, so both give
 * `AuditRow`s.
 */
import { useMemo } from "react";
import type { ROUTES } from "../../../core/addresses/ROUTES.ts";
import { CACHE_POLICY } from "../../../core/cache/CACHE_POLICY.ts";
import { QUERY_KEYS } from "../../../core/cache/QUERY_KEYS.ts";
import { useCanUserAccessThisPage } from "../../../core/permissions/useAccess.ts";
import { useAppContext } from "../../../core/session/AppContext.ts";
import type { ListSource } from "../../../design-system/collection/page/ListSource.ts";
import { useListQuery } from "../../../design-system/collection/page/useListQuery.ts";
import { useListRequest } from "../../../design-system/collection/page/useListRequest.ts";
import type { FilteringProperty } from "../../../design-system/filter/FilteringProperty.ts";
import { callListAuditLog } from "./auditCalls.ts";
import { type AuditRow, keyAuditEntries } from "./keyAuditEntries.ts";

/**
 * The order counts beyond this list, because `FILTERS_AS_SENT` is its reverse: date, member, event
 * here become event, member, date there. A filter added here changes both.
 */
export const AUDIT_FILTERS: FilteringProperty[] = [
  {
    key: "timestamp",
    propertyLabel: "Date",
    operators: [">=", "<", "="],
    defaultOperator: ">=",
    inputType: "date-time",
    isWindow: true,
  },
  { key: "userId", propertyLabel: "Member", operators: ["=", "!="], inputType: "select" },
  { key: "actionKey", propertyLabel: "Event", operators: ["=", "!="], inputType: "select" },
];

/** The services expect the event before the member. */
const FILTERS_AS_SENT = AUDIT_FILTERS.toReversed();

/** Beyond any entry. */
const NO_END = 1_111_111_111_111;

/** What the members did, as far as it matches the nearest collection's filters. `href` says whose right counts. */
export function useAuditLog(href: ROUTES): ListSource<AuditRow> {
  const { canView } = useCanUserAccessThisPage({ href });
  const { business, currUser } = useAppContext();
  const businessId = business?.businessId ?? "";
  const { request, cacheKey } = useListRequest(FILTERS_AS_SENT);
  // Without a date filter both bounds are still sent, from 0 up to `NO_END`.
  const { filters, fromDateTime: startAt = 0, toDateTime: endAt = NO_END } = request;
  const { data, fetchAllForExport, ...list } = useListQuery({
    queryKey: QUERY_KEYS.audits.table(businessId, cacheKey),
    cachePolicy: CACHE_POLICY.AUDIT,
    // The `userId` here is the member who asks. A filter by member travels in `filters` instead.
    readPage: (pagination) =>
      callListAuditLog({ businessId, userId: currUser?.userId ?? "", startAt, endAt, pagination, filters }),
    enabled: canView && businessId !== "",
  });
  // Keys are given over all loaded entries together. Page by page the running number would start
  // again, and equal entries on two pages would share a key. The memo keeps the same array until
  // the data changes.
  return {
    ...list,
    data: useMemo(() => keyAuditEntries(data), [data]),
    fetchAllForExport:
      fetchAllForExport &&
      (async (onProgress) => {
        // An export fetches its own entries, so they are keyed afresh. Where the query offers no
        // export, none is offered here either.
        const all = await fetchAllForExport(onProgress);
        return { ...all, items: keyAuditEntries(all.items) };
      }),
  };
}
