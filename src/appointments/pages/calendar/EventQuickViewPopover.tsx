/*
 * Shows a short card for the tile that was pressed, with the booking's facts on one side and its
 * actions on the other. The same card goes into a drawer on small screens and into a popover
 * elsewhere, so only the surroundings differ. The popover is not modal, which leaves closing it to
 * the cover behind it and to the Escape key. The actions come from the booking menu, and those
 * that cannot be used are dropped before the icons are drawn.
 */
import { useMemo } from "react";
import { useTranslation } from "react-i18next";
import { useTessaroScreenBreakpoint } from "../../../core/device/useTessaroScreenBreakpoint.ts";
import { useAppContext } from "../../../core/session/AppContext.ts";
import { DATE_FORMAT } from "../../../core/time/DATE_FORMAT.ts";
import { useTimeZone } from "../../../core/time/useTimeZone.ts";
import { LinkButton } from "../../../design-system/buttons/LinkButton.tsx";
import { AriaDialog } from "../../../design-system/overlays/AriaDialog.tsx";
import { Drawer } from "../../../design-system/overlays/Drawer.tsx";
import { Popover, type PopoverProps } from "../../../design-system/popovers/Popover.tsx";
import { PopoverCard } from "../../../design-system/popovers/PopoverCard.tsx";
import { ReadingFailure } from "../../../design-system/toasts/ReadingFailure.tsx";
import { describeTile, type EventTileProps } from "../../records/calendar/eventTiles.ts";
import { useBookingAttributeConfig } from "../../records/useBookingAttributeConfig.ts";
import { DateText } from "../../widgets/display/DateText.tsx";
import { BookingActionIcons } from "./BookingActionIcons.tsx";
import { BookingFacts } from "./BookingFacts.tsx";
import styles from "./cards.module.css";
import { type BookingMenuItem, useBookingMenu } from "./useBookingMenu.ts";

export interface EventQuickViewPopoverProps {
  /**
   * Names the dialog, and supplies the event for both the facts and the actions.
   */
  tile: EventTileProps;
  /** The tile that was pressed. */
  anchor: HTMLElement;
  /**
   * Wanted side, given up for "bottom" when neither side of the tile is wide enough.
   */
  placement: PopoverProps["placement"];
  /**
   * The owner has to stop drawing this component, as both surroundings are drawn as open.
   */
  onClose(): void;
}

/** Beside its tile, or in a drawer on phones. */
export function EventQuickViewPopover({ tile, anchor, placement, onClose }: EventQuickViewPopoverProps) {
  const { isSmallScreen } = useTessaroScreenBreakpoint();
  // The popover expects a ref but the tile is a plain element, so it is wrapped. The wrapper stays
  // the same object until another tile is the anchor.
  const triggerRef = useMemo(() => ({ current: anchor }), [anchor]);
  const card = <EventQuickViewCard tile={tile} />;
  if (isSmallScreen)
    return (
      <Drawer isOpen setOpen={onClose} aria-label={describeTile(tile)}>
        {card}
      </Drawer>
    );
  // A modal popover makes the page inert, and the browser then works out the style of every tile again.
  // A cover and the dialog's own hold on the focus do the same for a person.
  return (
    <>
      <div aria-hidden className={styles.cover} onClick={onClose} />
      <Popover
        isOpen
        isNonModal
        triggerRef={triggerRef}
        placement={hasRoomBeside(anchor) ? placement : "bottom"}
      >
        <PopoverCard className={styles.quickView} onKeyDown={({ key }) => key === "Escape" && onClose()}>
          <AriaDialog aria-label={describeTile(tile)}>{card}</AriaDialog>
        </PopoverCard>
      </Popover>
    </>
  );
}

/** The card's width and its distances, in px. */
const ROOM = 424;

/**
 * True if the card fits on at least one side. In a window of 1280 px, a tile from 500 to 700
 * leaves 500 and 580, which is enough. One from 300 to 900 leaves 300 and 380, both under 424, so
 * the card goes below.
 */
function hasRoomBeside(anchor: HTMLElement): boolean {
  // Measured against the window and read during the draw, so it reflects where the tile is at that
  // moment.
  const { left, right } = anchor.getBoundingClientRect();
  return Math.max(left, window.innerWidth - right) >= ROOM;
}

function EventQuickViewCard({ tile }: { tile: EventTileProps }) {
  const { t } = useTranslation();
  const { formatTime } = useTimeZone();
  // Asked for here only to report a failed reading and offer another try. The rows themselves are
  // drawn either way.
  const fields = useBookingAttributeConfig(useAppContext().business?.businessId);
  // `details` is kept out of the icons, because it has a labelled button of its own below the
  // facts.
  const { details, edit, contact, checkout, share, copy, remove } = useBookingMenu(tile.event);
  // The icons appear in this order.
  const actions: BookingMenuItem[] = [edit, contact, checkout, share, copy, remove];
  // Disabled actions are filtered out here and hidden ones in BookingActionIcons, so an icon needs
  // to pass both tests.
  return (
    <div className={styles.split} data-quick-view>
      <div className={styles.facts}>
        <DateText>
          {formatTime({ timestamp: tile.event.startTime, format: DATE_FORMAT.FRIENDLY_DATE })}
        </DateText>
        <BookingFacts tile={tile} />
        <ReadingFailure failure={fields.error} onRetry={fields.refetch} />
        <LinkButton
          $size="small"
          $color="neutral"
          $removePaddings
          iconName="chevronRight"
          iconPlacement="right"
          className={styles.more}
          onPress={details.onClick}
        >
          {t(details.i18nLabel)}
        </LinkButton>
      </div>
      <div className={styles.actions}>
        <BookingActionIcons actions={actions.filter(({ disabled }) => !disabled)} />
      </div>
    </div>
  );
}
