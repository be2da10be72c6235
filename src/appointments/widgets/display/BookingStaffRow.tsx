/*
 * Shows the staff of a booking as chips with avatar and name, looked up among the members by the
 * booking's `staffIds`.
 */
import type { Booking } from "../../../../contracts/records/Booking.ts";
import { getMemberName } from "../../../../rules/getMemberName.ts";
import { UserAvatar } from "../../../design-system/avatars/UserAvatar.tsx";
import { Text } from "../../../design-system/typography/Text.tsx";
import { useMembers } from "../../../team/records/useMembers.ts";
import styles from "./display.module.css";
import { MarkedRow } from "./MarkedRow.tsx";

export interface BookingStaffRowProps {
  event: Booking;
  /**
   * Drops the icon in front of the row; the names stay.
   */
  hideLabel?: boolean;
}

export function BookingStaffRow({ event, hideLabel = false }: BookingStaffRowProps) {
  const members = useMembers().getMembersByIds(event.staffIds ?? []);
  // Tests the members found rather than the ids, so ids that match nobody leave no empty row.
  if (members.length === 0) return null;
  return (
    <MarkedRow iconName={hideLabel ? undefined : "member"}>
      <div className={styles.entries}>
        {members.map((member) => (
          <div key={member.userId} className={styles.chip}>
            <UserAvatar user={member} size="small" />
            <Text>{getMemberName(member)}</Text>
          </div>
        ))}
      </div>
    </MarkedRow>
  );
}
