/*
 * Shows either an open panel or a narrow rail of buttons that open it at a chosen section.
 * PanelOrRail reads the attention lists once for both forms: the panel gets them whole, the rail
 * shows their counts. The section is local state, while the open flag lives in the calendar store.
 * The outer component decides whether any of this is mounted, and so whether the lists are read.
 */
import clsx from "clsx";
import { memo, useState } from "react";
import { useTranslation } from "react-i18next";
import { IconButton } from "../../../../design-system/buttons/IconButton.tsx";
import { SolidButton } from "../../../../design-system/buttons/SolidButton.tsx";
import { CountBadge } from "../../../../design-system/display/CountBadge.tsx";
import { Icon } from "../../../../design-system/icons/Icon.tsx";
import { CALENDAR_VIEW } from "../../../records/calendar/CALENDAR_VIEW.ts";
import { useCalendarActions, useCalendarStore } from "../AppointmentsCalendarContext.ts";
import { Late } from "./lateParts.ts";
import styles from "./sidePanel.module.css";
import { type AttentionLists, type PanelSection, useAttentionLists } from "./useAttentionLists.ts";

export interface CalendarSidePanelProps {
  /**
   * The current time as a timestamp. The lists are worked out again when it changes.
   */
  now: number;
}

/** The month has none. Once it has been shown it is only hidden, so that a change of view reads no list again. */
export function CalendarSidePanel({ now }: CalendarSidePanelProps) {
  const isShown = useCalendarStore((state) => state.selectedView !== CALENDAR_VIEW.MONTH);
  const [wasShown, setWasShown] = useState(isShown);
  // Setting state while rendering makes React render again at once. The test of wasShown lets this
  // happen a single time; without it the render would loop. A calendar that starts in the month
  // view mounts nothing here until another view is picked.
  if (isShown && !wasShown) setWasShown(true);
  return (
    wasShown && (
      <aside className={clsx(styles.side, !isShown && styles.hidden)}>
        <PanelOrRail now={now} />
      </aside>
    )
  );
}

/**
 * A change of view renders the parent again, but memo skips this part as long as now is the same
 * number.
 */
const PanelOrRail = memo(function PanelOrRail({ now }: CalendarSidePanelProps) {
  const { t } = useTranslation();
  const { onControlSidePanelToggled } = useCalendarActions();
  const isOpen = useCalendarStore((state) => state.isControlSidePanelOpen);
  const lists = useAttentionLists(now);
  const [section, setSection] = useState<PanelSection>("calendar-section");
  // Builds a press handler for one section. The action is a toggle, and it opens the panel because
  // these handlers are used on the rail alone, which is drawn only while the panel is closed.
  const openAt = (target: PanelSection) => () => {
    setSection(target);
    onControlSidePanelToggled();
  };

  if (isOpen) {
    return (
      <div className={styles.panel}>
        <Late.SidePanel lists={lists} section={section} />
      </div>
    );
  }
  return (
    <div className={styles.rail}>
      <SolidButton
        $size="small"
        $color="subtle"
        iconName="chevronRight"
        buttonName={t("OpenSidePanel")}
        onPress={openAt("calendar-section")}
      />
      <IconButton
        extraTouchPadding
        $size="small"
        iconName="date"
        buttonName={t("Calendar")}
        onPress={openAt("calendar-section")}
      />
      <div className={styles.counted} data-count="pending">
        <IconButton
          extraTouchPadding
          $size="small"
          iconName="notification"
          buttonName={t("PendingApproval")}
          onPress={openAt("pending-approval-section")}
        />
        <ListCount list={lists.pending} color="danger" />
      </div>
      <div className={styles.counted}>
        <IconButton
          extraTouchPadding
          $size="small"
          iconName="recent"
          buttonName={t("RecentActivities")}
          onPress={openAt("recent-activities-section")}
        />
        <ListCount list={lists.recent} color="neutral" />
      </div>
    </div>
  );
});

interface ListCountProps {
  /**
   * The recent list is passed here too, so both lists must keep the same shape.
   */
  list: AttentionLists["pending"];
  color: "danger" | "neutral";
}

/** A list that could not be read is not an empty one. */
const ListCount = ({ list: { error, bookings }, color }: ListCountProps) =>
  error ? (
    <Icon iconName="error" size="xsmall" color="danger" />
  ) : (
    <CountBadge variant="inline" color={color} count={bookings.length} />
  );
