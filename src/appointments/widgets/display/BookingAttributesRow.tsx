/*
 * Shows a booking's custom attribute values as rows with an emoji or an icon. The definitions come
 * from the configuration of the current business, are narrowed to the active ones meant for
 * summaries, and are then matched with the values on the booking.
 */
import { useTranslation } from "react-i18next";
import type { Booking } from "../../../../contracts/records/Booking.ts";
import { useAppContext } from "../../../core/session/AppContext.ts";
import { getFieldTypeIcon } from "../../../customers/records/attributeTypes.ts";
import { listActiveAttributes, listAttributeTexts } from "../../../customers/records/attributeValues.ts";
import { Skeleton } from "../../../design-system/loader/Skeleton.tsx";
import { Text } from "../../../design-system/typography/Text.tsx";
import { useBookingAttributeConfig } from "../../records/useBookingAttributeConfig.ts";
import { MarkedRow } from "./MarkedRow.tsx";

export interface BookingAttributesRowProps {
  event: Booking;
  rowClassName?: string | undefined;
}

/** The business's own fields that it wants to see at a glance, a row each. The page says if they cannot be read. */
export function BookingAttributesRow({ event, rowClassName }: BookingAttributesRowProps) {
  const { t } = useTranslation();
  const { attributes, isLoading } = useBookingAttributeConfig(useAppContext().business?.businessId);
  // A booking without custom attributes has nothing to wait for, so it gets no placeholder that
  // would vanish again.
  if (isLoading && event.customAttributes) return <Skeleton />;
  // An unset `showInSummary` counts as shown: of undefined, true and false, just the last is
  // dropped.
  const summarised = listActiveAttributes(attributes).filter(({ showInSummary }) => showInSummary !== false);
  return listAttributeTexts(summarised, event.customAttributes, t).map(
    ({ attributeId, emoji, fieldType, label, text }) => (
      <MarkedRow
        key={attributeId}
        className={rowClassName}
        emoji={emoji}
        iconName={getFieldTypeIcon(fieldType)}
      >
        <Text>{`${label}: ${text}`}</Text>
      </MarkedRow>
    ),
  );
}
