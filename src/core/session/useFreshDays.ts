import { useQueryClient } from "@tanstack/react-query";
import { useEffect, useRef } from "react";
import type { Business } from "../../../contracts/records/Business.ts";

/**
 * Days and visits keep their time by the clock when the business's time zone is changed, here or on another device: all
 * records may have other instants then.
 */
export function useFreshDays(business: Business | null): void {
  const queryClient = useQueryClient();
  const known = useRef(business);
  useEffect(() => {
    const before = known.current;
    known.current = business;
    const isSameBusiness = before !== null && before.businessId === business?.businessId;
    if (isSameBusiness && before.timeZone !== business.timeZone) void queryClient.invalidateQueries();
  }, [queryClient, business]);
}
