/*
 * Chooses the icon and colour for a type of notification, with a placeholder where there is none.
 */
import type { NotificationType } from "../../../contracts/notifications.ts";
import { isKnownNotificationType } from "../../core/notifications/notificationTypes.ts";
import { Icon, type IconProps } from "../../design-system/icons/Icon.tsx";
import { IconPlaceholder } from "../../design-system/icons/IconPlaceholder.tsx";

/**
 * The entries are optional by type, so the compiler does not ask for an icon when NotificationType
 * gains a member: that type shows the placeholder until it has a line here.
 */
const ICONS: { [Type in NotificationType]?: Pick<IconProps, "iconName" | "color"> } = {
  NEW_BOOKING: { iconName: "calendarAdd", color: "success" },
  EDITED_BOOKING: { iconName: "calendarAdd", color: "warning" },
  BOOKING_PENDING_APPROVAL: { iconName: "calendarDot", color: "warning" },
  BOOKING_APPROVED: { iconName: "appointment", color: "success" },
  BOOKING_REJECTED: { iconName: "calendarRemove", color: "danger" },
  CANCEL_BOOKING: { iconName: "calendarRemove", color: "danger" },
  TEST: { iconName: "hello", color: "brand" },
};

export type NotificationTypeIconProps = Pick<IconProps, "size" | "downSize"> & { type: string | undefined };

export function NotificationTypeIcon({ type, ...size }: NotificationTypeIconProps) {
  // Two cases end in the placeholder: a type that is missing or unknown, and a known one without
  // an entry above. The size settings go to icon and placeholder alike.
  const icon = isKnownNotificationType(type) ? ICONS[type] : undefined;
  return icon ? <Icon {...icon} {...size} /> : <IconPlaceholder {...size} />;
}
