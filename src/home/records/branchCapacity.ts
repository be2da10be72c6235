/*
 * Reads how full a branch is over a span of days and keeps the chart steady while the span moves
 * on. The hook rounds the present down to the hour, and the resulting window serves both as part
 * of the cache key and as the body of the request. The answer becomes a Reading, with the last
 * data for the same chart standing in while a new window has none.
 */
import { useQuery } from "@tanstack/react-query";
import { useState } from "react";
import type { Capacity, CapacityRequest } from "../../../contracts/services/HomeCalls.ts";
import { CACHE_POLICY, CACHE_POLICY_OPTIONS } from "../../core/cache/CACHE_POLICY.ts";
import { QUERY_KEYS } from "../../core/cache/QUERY_KEYS.ts";
import { getAuthHeaders } from "../../core/identity/getAuthHeaders.ts";
import { bookingsApi } from "../../core/services/serviceClients.ts";
import { takeBody } from "../../core/services/takeAnswer.ts";
import { nowInSeconds } from "../../core/time/nowInSeconds.ts";
import { toTimestamp, toZonedDateTime } from "../../core/time/timeValues.ts";
import { useTimeZone } from "../../core/time/useTimeZone.ts";
import { type Reading, toReading } from "./Reading.ts";
import { useBranchList } from "./useBranchList.ts";

export async function callGetBranchCapacity(
  request: CapacityRequest & { businessId: string; branchId: string },
): Promise<Capacity[]> {
  // The two ids go into the path, and only the window is sent as the body.
  const { businessId, branchId, ...body } = request;
  const { result = [] } = await takeBody(
    bookingsApi.POST("/b/{businessId}/branch/{branchId}/bookings/capacity", {
      params: { path: { businessId, branchId } },
      body,
      headers: await getAuthHeaders(),
    }),
  );
  // Fields absent from the answer become 0, so the chart always gets numbers.
  return result.map(({ timestamp, totalCapacity, occupied }) => ({
    timestamp: timestamp ?? 0,
    totalCapacity: totalCapacity ?? 0,
    occupied: occupied ?? 0,
  }));
}

/** From a day ago on. It counts from the start of the hour, since it is part of the cache's key. */
function getCapacityWindow(days: number, now: number, timeZone: string): CapacityRequest {
  const present = toZonedDateTime(now, timeZone);
  // At 14:35:20 this is 14:00:00. For one day the window then runs from 14:00 yesterday to 14:00
  // today by the hour; for seven days it ends six days ahead and counts by the day.
  const hour = present.subtract({ minutes: present.minute, seconds: present.second });
  return {
    fromDate: toTimestamp(hour.subtract({ days: 1 })),
    toDate: toTimestamp(hour.add({ days: days - 1 })),
    granularity: days === 1 ? "hour" : "day",
  };
}

export function useBranchCapacity(days: number): Reading<Capacity[]> {
  const { businessId, branchId, hasBranch, settle } = useBranchList();
  const window = getCapacityWindow(days, nowInSeconds(), useTimeZone().timeZone);
  // Holds everything the request depends on. With unrounded seconds, the key would change from one
  // second to the next.
  const key = QUERY_KEYS.dashboard.branchCapacity(
    branchId,
    businessId,
    `${days}d-${window.granularity}-${window.fromDate}-${window.toDate}`,
  );
  const query = useQuery({
    ...CACHE_POLICY_OPTIONS[CACHE_POLICY.REALTIME],
    queryKey: key,
    queryFn: () => callGetBranchCapacity({ businessId, branchId, ...window }),
    enabled: hasBranch,
    meta: { cache: false },
  });
  // When the hour turns, the chart stays until the new window has come, and also if it cannot be read.
  const chart = `${businessId} ${branchId} ${days}`;
  // Labelled with its chart, so that another branch or number of days never shows these figures.
  const [last, setLast] = useState<{ chart: string; data: Capacity[] }>();
  // Set while rendering, which React answers by rendering again at once. The comparison of the
  // arrays ends this after one round.
  if (query.data && query.data !== last?.data) setLast({ chart, data: query.data });
  const data = query.data ?? (last?.chart === chart ? last.data : undefined);
  // The data after the spread is needed: toReading gives undefined for a query that has no answer
  // yet, which would drop the kept chart.
  return settle({ ...toReading(data, query, query.refetch), data });
}
