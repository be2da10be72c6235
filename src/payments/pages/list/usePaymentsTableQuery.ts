/*
 * Supplies the list with pages of payments. The store's filters and search text, the time zone and
 * the viewer's rights become request filters, a cache key and a function that reads the time
 * window. Each page load reads that window and checks it before calling the service.
 */
import type { Payment } from "../../../../contracts/records/Payment.ts";
import { CACHE_POLICY } from "../../../core/cache/CACHE_POLICY.ts";
import { QUERY_KEYS } from "../../../core/cache/QUERY_KEYS.ts";
import { logger } from "../../../core/logging/logger.ts";
import { useAppContext, useAppStore } from "../../../core/session/AppContext.ts";
import { useTimeZone } from "../../../core/time/useTimeZone.ts";
import { useListQuery } from "../../../design-system/collection/page/useListQuery.ts";
import { useCollectionState } from "../../../design-system/collection/store/TableStoreContext.ts";
import { describePaymentsList } from "../../records/describePaymentsList.ts";
import { callListPayments } from "../../records/paymentCalls.ts";
import { findListRights } from "../../records/paymentRights.ts";
import { usePaymentViewer } from "../../records/usePaymentViewer.ts";
import { PAYMENT_FILTERS } from "./paymentFilters.ts";

/** The current branch's payments that match the search and the filters of the nearest collection. */
export function usePaymentsTableQuery({ enabled }: { enabled: boolean }) {
  const businessId = useAppContext().business?.businessId ?? "";
  const branchId = useAppStore((state) => state.currBranch?.branchId) ?? "";
  const { ownUserId } = findListRights(usePaymentViewer());
  const { filters, filterKey, readWindow } = describePaymentsList({
    filteringProperties: PAYMENT_FILTERS,
    filterQuery: useCollectionState((state) => state.ec_filterQuery),
    filterText: useCollectionState((state) => state.ec_filterText),
    timeZone: useTimeZone().timeZone,
    ownUserId,
  });
  // Nothing is fetched until the business is known; its id is part of the cache key, so businesses
  // do not share entries.
  return useListQuery<Payment>({
    queryKey: QUERY_KEYS.paymentsTable.table(businessId, filterKey),
    branchId,
    cachePolicy: CACHE_POLICY.REALTIME,
    isAlwaysRefetched: true,
    enabled: enabled && businessId !== "",
    async readPage(pagination) {
      // Read inside the page load and not during render, so each fetch asks for its window anew.
      const window = readWindow();
      // A faulty window is logged and answered with an empty page and a count of 0. The list then
      // shows no payments instead of an error, and the service is not called.
      const fault = findWindowFault(window);
      if (!fault) return callListPayments({ businessId, branchId, filters, ...window, pagination });
      logger.error(`Invalid date range: ${fault}`, window);
      return { result: [], pagination: {}, totalCount: 0 };
    },
  });
}

/** No payment can lie in such a range. */
function findWindowFault({ fromDateTime, toDateTime }: Record<"fromDateTime" | "toDateTime", number>) {
  // Either end below zero is enough, and this is tested before the order of the two.
  if (fromDateTime < 0 || toDateTime < 0) return "negative timestamp detected";
  // From 200 to 100 is a fault, while 100 to 100 passes: equal ends still span one moment.
  return fromDateTime > toDateTime ? "fromDateTime > toDateTime" : undefined;
}
