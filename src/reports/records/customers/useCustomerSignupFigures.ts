/*
 * Loads the sign-up counts of a period and the business's tags, and combines them into chart
 * figures. The two queries run side by side and not until a business is known. The figures are
 * worked out from whatever has arrived, so they exist before the answers do; `reading` tells
 * whether both are there.
 */
import { today } from "@internationalized/date";
import { useQuery } from "@tanstack/react-query";
import { useMemo } from "react";
import { useTranslation } from "react-i18next";
import { QUERY_KEYS } from "../../../core/cache/QUERY_KEYS.ts";
import { useAppContext } from "../../../core/session/AppContext.ts";
import { useTimeZone } from "../../../core/time/useTimeZone.ts";
import { callListTags } from "../../../customers/records/tagCalls.ts";
import { toReading } from "../ReportReading.ts";
import type { ReportDateRange } from "../reportPeriod.ts";
import { useJoinedReading } from "../useJoinedReading.ts";
import { callGetCustomerDemography } from "./customerAnalyticsCalls.ts";
import { getReportDates } from "./getReportDates.ts";
import { countSignUps } from "./signupFigures.ts";

/** Who has signed up in the period, in the whole business. */
export function useCustomerSignupFigures(date: ReportDateRange) {
  const { t } = useTranslation();
  const { timeZone } = useTimeZone();
  const businessId = useAppContext().business?.businessId ?? "";
  const { afterDate, beforeDate } = getReportDates(date);
  const demography = useQuery({
    queryKey: QUERY_KEYS.analytics.demography(businessId, beforeDate, afterDate),
    queryFn: () => callGetCustomerDemography({ businessId, beforeDate, afterDate }),
    enabled: businessId !== "",
  });
  const tags = useQuery({
    queryKey: QUERY_KEYS.customers.tags(businessId),
    queryFn: () => callListTags({ businessId }),
    enabled: businessId !== "",
  });
  const figures = useMemo(() => {
    // Until the tags arrive the map is empty and every tag reads as not defined; their arrival
    // runs the memo again.
    const names = new Map(tags.data?.map(({ tagId, text }) => [tagId, text?.en]));
    // The year is that of the given zone, which around New Year may differ from the device's.
    return countSignUps(demography.data ?? [], {
      thisYear: today(timeZone).year,
      // `||` also replaces an empty name, which `??` would let through.
      nameTag: (tagId) => names.get(tagId) || t("NotDefined"),
    });
  }, [demography.data, tags.data, timeZone, t]);
  return { figures, reading: useJoinedReading(toReading(demography), toReading(tags)) };
}
