/*
 * Splits the events of one day into columns by member and hands them to TimeGrid. The picked ids
 * come from the store, where each branch has its own, and their order is the order of the columns.
 * A member's header is a button, while the last column carries its name and the menu that adds
 * members. A choice there changes the picked ids, from which the columns are built anew.
 */
import { useMemo } from "react";
import { useTranslation } from "react-i18next";
import { getMemberName } from "../../../../../rules/getMemberName.ts";
import { CALENDAR_VIEW } from "../../../records/calendar/CALENDAR_VIEW.ts";
import { splitByMember } from "../../../records/calendar/calendarDays.ts";
import { useAppointmentsCalendarContext, useCalendarStore } from "../AppointmentsCalendarContext.ts";
import type { CalendarViewProps } from "../useCalendarDays.ts";
import { useVisibleDate } from "../useVisibleDate.ts";
import { AddDayViewMemberSelect } from "./AddDayViewMemberSelect.tsx";
import type { GridColumn } from "./GridColumn.ts";
import styles from "./grid.module.css";
import { MemberColumnHeaderButton } from "./MemberColumnHeaderButton.tsx";
import { TimeGrid } from "./TimeGrid.tsx";

/**
 * One fixed array, so that the selector returns the same reference each time. A new empty array
 * would look like a change and make useMemo build the columns again.
 */
const NOBODY: string[] = [];

/** One column for each picked member, and a last one for everybody else. */
export function DayView(props: CalendarViewProps) {
  const { t } = useTranslation();
  const { getMemberById } = useAppointmentsCalendarContext();
  const date = useVisibleDate("day");
  const events = props.days.getDay(date);
  const picked = useCalendarStore(
    (state) => state.branchSpecificSelectedDayViewMemberIds[state.branch?.branchId ?? ""] ?? NOBODY,
  );
  const columns = useMemo(
    () =>
      splitByMember(events, picked).map((own, place): GridColumn => {
        // The last list lies one past the end of picked, so its id is undefined. With two picked,
        // places 0 and 1 are members and place 2 is "Others"; with none picked, place 0 is "All".
        const userId = picked[place];
        if (userId === undefined) {
          const isAll = picked.length === 0;
          // There is no member here, which is what drawHeader goes by. CreateEventPlaceholder
          // draws its mark at half width for the memberId "all".
          return { date, events: own, memberId: isAll ? "all" : "others", name: t(isAll ? "All" : "Others") };
        }
        const member = getMemberById(userId);
        const name = member ? getMemberName(member) : userId;
        // A picked id that getMemberById does not find keeps its column, with the id as its name.
        // The bare member lets a press in that column still carry the userId.
        return { date, events: own, memberId: userId, member: member ?? { userId }, name };
      }),
    [date, events, picked, getMemberById, t],
  );
  return (
    <TimeGrid
      {...props}
      view={CALENDAR_VIEW.DAY}
      columns={columns}
      drawHeader={({ member, name }) =>
        member ? (
          <MemberColumnHeaderButton memberId={member.userId} member={getMemberById(member.userId)} />
        ) : (
          <>
            <span className={styles.headerName}>{name}</span>
            <AddDayViewMemberSelect picked={picked} />
          </>
        )
      }
    />
  );
}
