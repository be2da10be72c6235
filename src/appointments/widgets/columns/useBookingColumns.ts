/*
 * Builds the column definitions of an appointments table from the current translation, date
 * language, time zone and time format, plus the active ones among the given attributes.
 */
import { useMemo } from "react";
import { useTranslation } from "react-i18next";
import type { CustomAttributeDefinition } from "../../../../contracts/records/CustomAttributeDefinition.ts";
import { useDateLanguage } from "../../../core/time/useDateLanguage.ts";
import { useTimeZone } from "../../../core/time/useTimeZone.ts";
import { listActiveAttributes } from "../../../customers/records/attributeValues.ts";
import { getAppointmentsTableColumns } from "./getAppointmentsTableColumns.tsx";

/** With a column for each of these attributes that is active. */
export function useBookingColumns(attributes?: readonly CustomAttributeDefinition[]) {
  const { t } = useTranslation();
  const { timeZone, evalutedTimeFormat: timeFormat } = useTimeZone();
  const locale = useDateLanguage();
  // The columns keep their identity until an input changes. A caller that builds a new
  // `attributes` array on each render therefore gets new columns each time.
  return useMemo(() => {
    const bookingAttributes = listActiveAttributes(attributes ?? []);
    return getAppointmentsTableColumns({ t, locale, timeZone, timeFormat, bookingAttributes });
  }, [t, locale, timeZone, timeFormat, attributes]);
}
