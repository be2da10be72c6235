/*
 * Prepares the calendar's filter bar: which properties can be filtered, which values they offer,
 * and the query that is in force. The query lives in the store under the branch's id and falls
 * back to a shared default, which `useCalendarFilterQuery` hands out unchanged. A change in the
 * bar goes back to the store through `onFiltersChanged`.
 */
import { useMemo } from "react";
import { useTranslation } from "react-i18next";
import { BOOKING_STATUS, BOOKING_TYPE, EVENT_TYPE } from "../../../../contracts/bookings.ts";
import { useServices } from "../../../catalogue/records/useServices.ts";
import type { FilterQuery } from "../../../design-system/collection/logic/FilterQuery.ts";
import type { TessaroFilterProps } from "../../../design-system/filter/FilterContext.ts";
import type { FilteringProperty } from "../../../design-system/filter/FilteringProperty.ts";
import { useMembers } from "../../../team/records/useMembers.ts";
import { DEFAULT_CALENDAR_FILTER_QUERY } from "../../records/calendar/calendarFilters.ts";
import { useCalendarActions, useCalendarStore } from "./AppointmentsCalendarContext.ts";

const CHOICE = { inputType: "select", operators: ["=", "!="], defaultOperator: "=" } as const;

/**
 * The keys must equal the `propertyKey` of the options below, which is how a value finds its
 * property. `customerName` is free text and has no options. For `members` the later `operators`
 * replaces the one from `CHOICE`, so "!=" is not offered.
 */
const CALENDAR_FILTERING_PROPERTIES: readonly FilteringProperty[] = [
  { ...CHOICE, key: "status", propertyLabel: "Status" },
  { ...CHOICE, key: "type", propertyLabel: "BookingType" },
  { ...CHOICE, key: "subType", propertyLabel: "BookingSubType" },
  { ...CHOICE, key: "serviceId", propertyLabel: "Service" },
  {
    key: "customerName",
    propertyLabel: "CustomerName",
    inputType: "text",
    operators: ["!:", ":"],
    defaultOperator: ":",
  },
  { ...CHOICE, key: "members", propertyLabel: "Member", operators: ["="] },
];

const { AdminBooking, CustomerBooking, BranchBlocker, PersonalBlocker } = BOOKING_TYPE;

/** Each value is also the key of its text. */
const FIXED_OPTIONS = [
  ["status", Object.values(BOOKING_STATUS)],
  ["type", [EVENT_TYPE.Appointment, EVENT_TYPE.Blocker]],
  ["subType", [AdminBooking, CustomerBooking, BranchBlocker, PersonalBlocker]],
] as const;

/** Each branch has its own. */
export const useCalendarFilterQuery = (): FilterQuery =>
  useCalendarStore(
    ({ branch, branchSpecificFilters }) =>
      branchSpecificFilters[branch?.branchId ?? ""] ?? DEFAULT_CALENDAR_FILTER_QUERY,
  );

export function useCalendarFilterProps(): { filteringProperties: TessaroFilterProps } {
  const { t } = useTranslation();
  const { services } = useServices();
  const { memberOptions } = useMembers();
  const { onFiltersChanged } = useCalendarActions();
  const isOpen = useCalendarStore((state) => state.isFiltersRowOpen);
  const stored = useCalendarFilterQuery();

  // Services and members bring their own labels, and the fixed values are translated, hence `t`
  // among the dependencies. A service without a name gets an empty label.
  const filteringOptions = useMemo(
    () => [
      ...services.map(({ name = "", serviceId }) => ({
        propertyKey: "serviceId",
        label: name,
        value: serviceId,
      })),
      ...memberOptions.map(({ label, value }) => ({ propertyKey: "members", label, value })),
      ...FIXED_OPTIONS.flatMap(([propertyKey, values]) =>
        values.map((value) => ({ propertyKey, label: t(value), value })),
      ),
    ],
    [services, memberOptions, t],
  );

  // The default's label is English.
  const query = useMemo(() => {
    // Compared by identity: a copy of the default, even with equal content, would keep its English
    // label.
    if (stored !== DEFAULT_CALENDAR_FILTER_QUERY) return stored;
    // Copies the query and its tokens, as the default is one object for all callers. Each token
    // gets the same label, so this holds while the default filters by the cancelled status alone.
    return { ...stored, tokens: stored.tokens.map((token) => ({ ...token, valueLabel: t("CANCELLED") })) };
  }, [stored, t]);

  return {
    filteringProperties: {
      variant: "bar",
      isOpen,
      query,
      onChange: onFiltersChanged,
      filteringOptions,
      filteringProperties: CALENDAR_FILTERING_PROPERTIES,
    },
  };
}
