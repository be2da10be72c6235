/*
 * Draws a page header whose title is a button that opens and closes the date pop-up, with a date
 * navigator in the actions slot. The store flag isCalendarPopupOpen steers both: while it is false
 * the title is the name of the shown period and the navigator gets no step handler of its own.
 * While it is true, the title is the focused month and steps go to the focused date.
 * CalendarToolbar draws the pop-up from the same flag.
 */
import { DATE_FORMAT } from "../../../../core/time/DATE_FORMAT.ts";
import { useTimeZone } from "../../../../core/time/useTimeZone.ts";
import { IconButton } from "../../../../design-system/buttons/IconButton.tsx";
import { Text } from "../../../../design-system/typography/Text.tsx";
import { PageHeader } from "../../../../shell/header/PageHeader.tsx";
import { useCalendarActions, useCalendarStore } from "../AppointmentsCalendarContext.ts";
import { CalendarDateNavigator } from "./CalendarDateNavigator.tsx";
import styles from "./frame.module.css";
import { usePeriodName } from "./usePeriodName.ts";

/** While the date pop-up is open, the header names and moves the pop-up's month. */
export function CalendarMobileHeader() {
  const { formatZonedDateTime } = useTimeZone();
  const { onCalendarPopupToggled, onCalendarFocusedDateNavigate } = useCalendarActions();
  const isOpen = useCalendarStore((state) => state.isCalendarPopupOpen);
  // The open flag does not promise a focused date, so the title tests both and falls back to the
  // period name.
  const date = useCalendarStore((state) => state.calendarFocusedDate);
  const period = usePeriodName(DATE_FORMAT.FRIENDLY_DATE_W_DAY_2);
  return (
    <PageHeader
      iconName="appointment"
      title={
        <IconButton
          $size="small"
          iconName="chevronUpDown"
          iconPlacement="right"
          aria-expanded={isOpen}
          className={styles.period}
          onPress={onCalendarPopupToggled}
        >
          <Text $preset="h5">
            {isOpen && date ? formatZonedDateTime({ date, format: DATE_FORMAT.FRIENDLY_MONTH }) : period}
          </Text>
        </IconButton>
      }
      actionsSlot={
        <CalendarDateNavigator hideToday onStep={isOpen ? onCalendarFocusedDateNavigate : undefined} />
      }
    />
  );
}
