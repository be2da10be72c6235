/*
 * Draws a staff member of a booking with avatar and name, and below them who made the assignment
 * and when. The team's members are searched by id twice: for the one who is assigned and for the
 * one who did it.
 */
import { useTranslation } from "react-i18next";
import type { BookingStaff } from "../../../../contracts/records/Booking.ts";
import { getMemberName } from "../../../../rules/getMemberName.ts";
import { DATE_FORMAT } from "../../../core/time/DATE_FORMAT.ts";
import { useTimeZone } from "../../../core/time/useTimeZone.ts";
import { UserAvatar } from "../../../design-system/avatars/UserAvatar.tsx";
import { Text } from "../../../design-system/typography/Text.tsx";
import { useMembers } from "../../../team/records/useMembers.ts";
import styles from "./pickers.module.css";
import { TileName } from "./TileName.tsx";

export interface BookingStaffTileProps {
  item: BookingStaff;
  href?: string | undefined;
}

export function BookingStaffTile({ item, href }: BookingStaffTileProps) {
  const { staffId, name, assignedBy, assignedAt } = item;
  const { t } = useTranslation();
  const { formatTime } = useTimeZone();
  const { getMemberById } = useMembers();
  // If nobody is found, the tile shows the name that the booking holds, and the avatar gets no
  // user.
  const member = getMemberById(staffId);

  // Called only if both assignedBy and assignedAt are set. Besides "customer" and "bot",
  // assignedBy is taken for a member's id.
  function tellAssignment(): string {
    const date = formatTime({ timestamp: assignedAt, format: DATE_FORMAT.SHORT_FRIENDLY_DATE_TIME });
    if (assignedBy === "customer") return t("RequestedBy", { name: t("customer"), date });
    const assigner = assignedBy === "bot" ? t("bot") : getMemberName(getMemberById(assignedBy));
    return t("AssignedBy", { name: assigner, date });
  }
  return (
    <div className={styles.staffTile}>
      <UserAvatar user={member ?? undefined} size="small" />
      <div>
        <TileName href={href}>{member ? getMemberName(member) : name}</TileName>
        {Boolean(assignedBy && assignedAt) && (
          <Text $preset="subtitle" $colorTheme="subtle">
            {tellAssignment()}
          </Text>
        )}
      </div>
    </div>
  );
}
