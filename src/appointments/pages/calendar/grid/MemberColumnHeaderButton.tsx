/*
 * Draws the header of one member's column as a button that opens a small menu, from which the
 * column can be taken out of the day view. The column width from the calendar store decides
 * between an avatar and the written name. Open or closed is local state, and the removal goes to
 * the calendar actions with the member's id, so it works even while the member is null.
 */
import clsx from "clsx";
import { memo, useRef, useState } from "react";
import type { Member } from "../../../../../contracts/records/Member.ts";
import { getMemberName } from "../../../../../rules/getMemberName.ts";
import { UserAvatar } from "../../../../design-system/avatars/UserAvatar.tsx";
import { Skeleton } from "../../../../design-system/loader/Skeleton.tsx";
import { LateMenuList } from "../../../../design-system/popovers/LateMenuList.tsx";
import { MenuPopover } from "../../../../design-system/popovers/MenuPopover.tsx";
import { NARROW_COLUMN_WIDTH } from "../../../records/calendar/calendarSettings.ts";
import { useCalendarActions, useCalendarStore } from "../AppointmentsCalendarContext.ts";
import styles from "./grid.module.css";

export interface MemberColumnHeaderButtonProps {
  memberId: string;
  /** Null until the members are there, and for one who has left. */
  member: Member | null;
}

export const MemberColumnHeaderButton = memo(function MemberColumnHeaderButton(
  props: MemberColumnHeaderButtonProps,
) {
  const { memberId, member } = props;
  const { onDayViewMemberRemoved } = useCalendarActions();
  // This compares the width from the settings, not the wider one to which TimeGrid may stretch its
  // columns. A width equal to NARROW_COLUMN_WIDTH still shows the name.
  const isNarrow = useCalendarStore((state) => state.calendarSettings.columnWidth < NARROW_COLUMN_WIDTH);
  const [isOpen, setOpen] = useState(false);
  // The popover is given this button as its trigger, so the ref has to stay on the button itself.
  const ref = useRef<HTMLButtonElement>(null);
  // Without a member the id serves as the accessible name of button and menu, while a skeleton
  // fills the visible place.
  const name = member ? getMemberName(member) : memberId;
  const remove = () => onDayViewMemberRemoved(memberId);
  // The popover is mounted just while open, so each opening starts with a fresh list that takes
  // the focus.
  return (
    <>
      <button
        ref={ref}
        type="button"
        aria-label={name}
        aria-haspopup="menu"
        aria-expanded={isOpen}
        className={clsx(styles.headerButton, isNarrow && styles.portrait)}
        onClick={() => setOpen(true)}
      >
        {!member && <Skeleton skeletonMinHeight={24} />}
        {member &&
          (isNarrow ? (
            <UserAvatar user={member} size="small" />
          ) : (
            <span className={styles.headerName}>{name}</span>
          ))}
      </button>
      {isOpen && (
        <MenuPopover isOpen setOpen={setOpen} triggerRef={ref} placement="bottom end">
          <LateMenuList
            autoFocus
            aria-label={name}
            $size="small"
            items={[
              { id: "remove", i18nLabel: "Remove", iconName: "delete", color: "danger", onClick: remove },
            ]}
            onClose={() => setOpen(false)}
          />
        </MenuPopover>
      )}
    </>
  );
});
