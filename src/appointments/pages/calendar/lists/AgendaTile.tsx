/*
 * Shows one booking of the agenda as a card that can be opened. Which card is open is not kept
 * here but in the calendar store as the focused event, so opening one closes another. While open,
 * the card is followed by a drawer that gets its actions from useBookingMenu and arranges them by
 * screen size.
 */
import clsx from "clsx";
import { memo } from "react";
import { useTranslation } from "react-i18next";
import { useTessaroScreenBreakpoint } from "../../../../core/device/useTessaroScreenBreakpoint.ts";
import { PressArea } from "../../../../design-system/behaviour/PressArea.tsx";
import { Button } from "../../../../design-system/buttons/Button.tsx";
import { Chevron } from "../../../../design-system/buttons/Chevron.tsx";
import { SolidButton } from "../../../../design-system/buttons/SolidButton.tsx";
import { Text } from "../../../../design-system/typography/Text.tsx";
import { describeTile, type EventTileProps } from "../../../records/calendar/eventTiles.ts";
import { keyOfBooking } from "../../../records/calendar/expandRecurringEvent.ts";
import { BookingCustomersRow } from "../../../widgets/display/BookingCustomersRow.tsx";
import { BookingStaffRow } from "../../../widgets/display/BookingStaffRow.tsx";
import { BookingTileBadges } from "../../../widgets/display/BookingTileBadges.tsx";
import { TimeText } from "../../../widgets/display/TimeText.tsx";
import { useCalendarActions, useCalendarStore } from "../AppointmentsCalendarContext.ts";
import { BookingActionIcons } from "../BookingActionIcons.tsx";
import cards from "../cards.module.css";
import { edgeOfTile } from "../tileLooks.ts";
import { type BookingMenuItem, useBookingMenu } from "../useBookingMenu.ts";
import styles from "./lists.module.css";

export interface AgendaTileProps {
  tile: EventTileProps;
}

/** A press opens the booking's actions below its card, and a second one closes them. */
export const AgendaTile = memo(function AgendaTile({ tile }: AgendaTileProps) {
  const { event, timeStr, allServicesName, bigTitleName } = tile;
  const { onEventFocused } = useCalendarActions();
  // Compared by key and not by reference, so the card stays open when the booking's object is
  // replaced by a newer one with the same key. The null check has to come first, as there is no
  // key to take from an empty focus.
  const isOpen = useCalendarStore(
    ({ focusedEvent }) => focusedEvent !== null && keyOfBooking(focusedEvent) === tile.key,
  );
  // The drawer is a sibling of the press area, so a press on an action does not also toggle the
  // card. It is mounted just while open, which spares closed cards the work of building their
  // menu. An empty allServicesName falls back to the title, so that a card without services still
  // has a heading.
  return (
    <div className={styles.agendaTile}>
      <PressArea
        aria-label={describeTile(tile)}
        className={clsx(cards.card, cards.facts)}
        style={edgeOfTile(tile)}
        onPress={() => onEventFocused(isOpen ? null : event)}
      >
        <div className={cards.line}>
          <TimeText className={styles.time}>{timeStr}</TimeText>
          <div className={styles.badges}>
            <BookingTileBadges event={event} />
          </div>
          <Chevron isOpen={isOpen} />
        </div>
        <Text $preset="h5" $clampTextRow={1}>
          {allServicesName || bigTitleName}
        </Text>
        <div className={cards.line}>
          <BookingCustomersRow event={event} />
          <BookingStaffRow event={event} />
        </div>
      </PressArea>
      {isOpen && <ActionDrawer tile={tile} />}
    </div>
  );
});

/**
 * Takes the whole tile but works on its booking alone.
 */
function ActionDrawer({ tile }: AgendaTileProps) {
  const { t } = useTranslation();
  const { isSmallScreen } = useTessaroScreenBreakpoint();
  const { details, copy, contact, share, remove, checkout, edit } = useBookingMenu(tile.event);
  // A small screen gets all seven actions as icons, with the order changed to suit the row. On a
  // larger one checkout and edit are missing from the icons because they follow as labelled
  // buttons; an action added to the menu has to be placed in both lists.
  const icons: BookingMenuItem[] = isSmallScreen
    ? [remove, copy, contact, share, checkout, details, edit]
    : [details, copy, contact, share, remove];
  // The two buttons treat their state differently: a hidden checkout leaves no button at all,
  // while a disabled edit stays visible but cannot be pressed.
  return (
    <div className={styles.drawer}>
      <BookingActionIcons actions={icons} />
      {!isSmallScreen && !checkout.hidden && (
        <SolidButton $size="small" $expand iconName={checkout.iconName} onPress={checkout.onClick}>
          {t(checkout.i18nLabel)}
        </SolidButton>
      )}
      {!isSmallScreen && (
        <Button
          $size="small"
          $expand
          iconName={edit.iconName}
          isDisabled={edit.disabled}
          onPress={edit.onClick}
        >
          {t(edit.i18nLabel)}
        </Button>
      )}
    </div>
  );
}
