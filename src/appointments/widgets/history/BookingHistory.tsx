/*
 * Merges the payments, audit entries and messages of a booking into one list of timeline items,
 * narrowed by the selected tab. Audit entries and messages come with the booking itself, while
 * payments are read separately and can therefore fail on their own. The builders in timelineItems
 * give each item a type that equals a tab id, which is what the filter compares.
 */
import { useState } from "react";
import { useTranslation } from "react-i18next";
import { EVENT_TYPE } from "../../../../contracts/bookings.ts";
import type { Booking } from "../../../../contracts/records/Booking.ts";
import { DATE_FORMAT } from "../../../core/time/DATE_FORMAT.ts";
import { type TimeZoneValue, useTimeZone } from "../../../core/time/useTimeZone.ts";
import { ColoredList } from "../../../design-system/display/ColoredList.tsx";
import { EmptyState } from "../../../design-system/display/EmptyState.tsx";
import { Stack } from "../../../design-system/layout/Stack.tsx";
import { Tabs } from "../../../design-system/tabs/Tabs.tsx";
import { ReadingFailure } from "../../../design-system/toasts/ReadingFailure.tsx";
import { Text } from "../../../design-system/typography/Text.tsx";
import { useAuditLookups } from "../../records/useAuditLookups.ts";
import { useRelatedPayments } from "../../records/useRelatedPayments.ts";
import {
  getBookingAuditTimelineItems,
  getBookingCommsTimelineItems,
  getBookingPaymentTimelineItems,
  type TimelineItem,
} from "./timelineItems.tsx";

export interface BookingHistoryProps {
  booking: Booking;
}

/** A blocker has the first two only. */
const TABS = [
  { id: "all", i18nLabel: "All" },
  { id: "audit", i18nLabel: "Updates" },
  { id: "comms", i18nLabel: "Communications" },
  { id: "payment", i18nLabel: "Payments" },
] as const;

/** Changes, messages and payments of a booking, the oldest first. */
export function BookingHistory({ booking }: BookingHistoryProps) {
  const { t } = useTranslation();
  const { formatTime } = useTimeZone();
  const lookups = useAuditLookups();
  const { payments, error, refetch } = useRelatedPayments(booking);
  const [tab, setTab] = useState<(typeof TABS)[number]["id"]>("all");
  // Filter and sort work on the new array, so the booking's own lists keep their order. Items with
  // equal timestamps stay in the order of the spreads: payments, then audit entries, then
  // messages. An item with timestamp 0 comes first.
  const items = [
    ...getBookingPaymentTimelineItems({ payments, t }),
    ...getBookingAuditTimelineItems({ booking, ...lookups }),
    ...getBookingCommsTimelineItems({ booking }),
  ]
    .filter(({ type }) => tab === "all" || type === tab)
    .sort((one, other) => one.timestamp - other.timestamp);
  // The failed read is told on the payments tab alone. There it also holds back the empty state,
  // which would otherwise claim that no payments exist when they could not be read.
  const failure = tab === "payment" ? error : null;
  return (
    <Stack>
      <Tabs
        variant="button"
        size="small"
        items={booking.type === EVENT_TYPE.Blocker ? TABS.slice(0, 2) : TABS}
        selectedItem={tab}
        onItemSelected={setTab}
      />
      <ReadingFailure failure={failure} onRetry={refetch} />
      {items.length > 0 && <ColoredList items={items.map((item) => renderHistoryItem(item, formatTime))} />}
      {items.length === 0 && !failure && (
        <EmptyState variant="small">{t("NoFieldd", { field: t("Histories") })}</EmptyState>
      )}
    </Stack>
  );
}

/**
 * A plain function cannot call hooks, so the component hands in formatTime from useTimeZone.
 */
const renderHistoryItem = (item: TimelineItem, formatTime: TimeZoneValue["formatTime"]) =>
  item.renderer ?? (
    <Stack $size="S_25">
      <Text>{item.title}</Text>
      <Text $preset="subtitle" $colorTheme="subtle">
        {formatTime({ timestamp: item.timestamp, format: DATE_FORMAT.FRIENDLY_DATE })}
      </Text>
      {item.description}
    </Stack>
  );
